/*
 * Builds the eyes, mouths and cheeks the creatures share, as drawing strings that the caller puts
 * inside a head or lays over it. Nothing is kept between calls.
 */
import { curve, fill, moved, outlineColor, oval, points, polygon, stroke } from '../draw';
import type { Motion } from './motion';

/** An eye that looks to the right. */
export function eye(x: number, y: number, size: number, { hurt }: Motion, iris = outlineColor, angry = true) {
  if (hurt) {
    return stroke(
      polygon(moved(points`${-size},${-size * 0.8} ${size * 0.5},0 ${-size},${size * 0.8}`, x, y), false),
      outlineColor,
      2.4,
    );
  }
  const ball = oval(x, y, size, size * 1.2);
  const brow = polygon(moved(points`${-size * 1.1},${-size * 1.75} ${size * 1.1},${-size * 1.1}`, x, y), false);
  // Order matters: iris over ball, glint over iris. The iris ends at 0.3 + 0.62 = 0.92 of the
  // size, still within the white.
  return [
    fill(ball, '#fffdf4'),
    stroke(ball, outlineColor, 1.6),
    fill(oval(x + size * 0.3, y + size * 0.1, size * 0.62, size * 0.85), iris),
    fill(oval(x + size * 0.05, y - size * 0.35, size * 0.28), '#ffffff'),
    angry ? stroke(brow, outlineColor, 2.6) : '',
  ].join('');
}

export function mouth(x: number, y: number, width: number, { mouth: open }: Motion, fangs = true) {
  const depth = 2 + open * width * 0.7;
  // A shut mouth sags in the middle and so smiles; above 0.3 the upper edge is nearly flat and
  // depth does the rest: width 6 at open 1 gives 6.2.
  const lip = open > 0.3 ? 0 : 2.5;
  const path = curve(
    moved(points`${-width},-1 0,${lip} ${width},-2 ${width * 0.5},${depth} ${-width * 0.5},${depth}`, x, y),
  );
  const fang = (at: number) => {
    const tooth = polygon(moved(points`${at * width - 2.4},0 ${at * width},6 ${at * width + 2.4},0`, x, y));
    return fill(tooth, '#fffdf4') + stroke(tooth, outlineColor, 1);
  };
  return fill(path, '#8c2f3a') + stroke(path, outlineColor, 1.8) + (fangs ? fang(-0.5) + fang(0.55) : '');
}

export const cheek = (x: number, y: number, width = 5, height = 3.5) =>
  fill(oval(x, y, width, height), '#ff8a78', 0.45);
