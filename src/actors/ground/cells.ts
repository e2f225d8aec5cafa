import { CommonCfg } from '../../constants/config';

/** A cell of a map by column and row, or a place on it in points. */
export interface Point {
  readonly x: number;
  readonly y: number;
}

/** Where one stands in a cell: at its lower right corner. */
export function placeOfCell({ x, y }: Point): Point {
  return { x: x * CommonCfg.gridSizeWidth, y: y * CommonCfg.gridSizeHeight };
}

export function cellAt({ x, y }: Point): Point {
  return { x: Math.ceil(x / CommonCfg.gridSizeWidth), y: Math.ceil(y / CommonCfg.gridSizeHeight) };
}
