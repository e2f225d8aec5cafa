/*
 * Gives several drawings the same plain style, ground shadow and dots; the latter two return
 * markup.
 */
import { fill, oval } from '../art/draw';

export const flat = { line: 0, shade: 0 } as const;

export const shadow = (width: number, height = width * 0.36, x = 10) =>
  fill(oval(x, -2, width, height), '#2c4a3a', 0.28);

export const dots = (places: number[][], size: number, color: string) =>
  places.map(([x, y]) => fill(oval(x, y, size), color)).join('');
