import { NineSliceSprite } from 'pixi.js';
import type { PackedPicture } from './library';

/** About as many as the largest screen shows. */
const mostIdle = 300;
const idle: NineSliceSprite[] = [];

/**
 * Returns a nine-slice sprite for the picture. Sprites are reused, as screens need hundreds, and PixiJS sets up three buffers
 * for each new one.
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
