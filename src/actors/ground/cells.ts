import { CommonCfg } from '../../constants/config';
import type { Point } from '../../engine/point';

/** Where one stands in a cell: at its lower right corner. */
export function placeOfCell({ x, y }: Point): Point {
  return { x: x * CommonCfg.gridSizeWidth, y: y * CommonCfg.gridSizeHeight };
}

export function cellAt({ x, y }: Point): Point {
  return { x: Math.ceil(x / CommonCfg.gridSizeWidth), y: Math.ceil(y / CommonCfg.gridSizeHeight) };
}
