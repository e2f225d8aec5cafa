/*
 * A lookup table that gives each of the eight walking directions its clip ending, unit step,
 * opposite and side. Any other key yields undefined, so the reader picks the fallback.
 */
import { Dir, MoveDir } from '../constants/figures';

interface Direction {
  /** Ending of the walkers' clips. */
  clip: string;
  /** Step of one unit; y grows downwards. */
  x: number;
  y: number;
  opposite: MoveDir;
  /**
   * There are only two sides, so straight up counts as right and straight down as left.
   */
  facing: Dir;
}

/**
 * About half the square root of two, which makes a slanting step as long as a straight one:
 * 0.7071² + 0.7071² ≈ 1.
 */
const slant = 0.7071;

export const directions: { readonly [direction: number]: Direction | undefined } = {
  [MoveDir.up]: { clip: '_shang', x: 0, y: -1, opposite: MoveDir.down, facing: Dir.Right },
  [MoveDir.rightUp]: { clip: '_youshang', x: slant, y: -slant, opposite: MoveDir.leftDown, facing: Dir.Right },
  [MoveDir.right]: { clip: '_you', x: 1, y: 0, opposite: MoveDir.left, facing: Dir.Right },
  [MoveDir.rightDown]: { clip: '_youxia', x: slant, y: slant, opposite: MoveDir.leftUp, facing: Dir.Right },
  [MoveDir.down]: { clip: '_xia', x: 0, y: 1, opposite: MoveDir.up, facing: Dir.Left },
  [MoveDir.leftDown]: { clip: '_zuoxia', x: -slant, y: slant, opposite: MoveDir.rightUp, facing: Dir.Left },
  [MoveDir.left]: { clip: '_zuo', x: -1, y: 0, opposite: MoveDir.right, facing: Dir.Left },
  [MoveDir.leftUp]: { clip: '_zuoshang', x: -slant, y: -slant, opposite: MoveDir.rightDown, facing: Dir.Left },
};
