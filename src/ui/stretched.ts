import { NineSliceSprite } from 'pixi.js';
import type { PackedPicture } from './library';

/** About as many as the fullest screen shows. */
const mostIdle = 300;
const idle: NineSliceSprite[] = [];

/**
 * A picture whose corners keep their size. The renderer works out sixteen points and three buffers for each new one, and
 * screens are made of them: so they are used again.
 */
export function takeStretched({ texture, slice }: PackedPicture): NineSliceSprite {
  const [topHeight, rightWidth, bottomHeight, leftWidth] = slice!;
  const known = idle.pop();
  if (!known) return new NineSliceSprite({ texture, topHeight, rightWidth, bottomHeight, leftWidth });
  return Object.assign(known, { texture, topHeight, rightWidth, bottomHeight, leftWidth });
}

export function returnStretched(view: NineSliceSprite): void {
  if (idle.length >= mostIdle) {
    view.destroy();
    return;
  }
  view.removeFromParent();
  idle.push(view);
}
