import {
  clamp,
  cos,
  fill,
  lighter,
  limb,
  outlineColor,
  oval,
  type Point,
  type Point3,
  polygon,
  range,
  sin,
  stroke,
} from '../draw';
import type { View } from '../human/human';

/** What an animal's flanks show: a tiger's stripes, scales, signs that shine, or the seams between plates of iron. */
export interface Marks {
  kind: 'stripes' | 'scales' | 'signs' | 'plates';
  color: string;
}

/** A trunk lying along its spine, as thick as `girth` everywhere. */
interface Trunk {
  length: number;
  girth: number;
  /** Height of its middle. */
  middle: number;
}

/** To be cut off at the trunk's edge by whoever draws that. */
export function drawMarks(
  { kind, color }: Marks,
  { length, girth, middle }: Trunk,
  project: (place: Point3) => Point3,
  { heading, pitch }: View,
): string {
  const radius = girth * 0.74;
  /** A place on the skin: how far to the front, and how high round the flank; 0 is its right side, 90 the back. */
  const at = (along: number, angle: number): Point => {
    const [x, y] = project([along * length, radius * cos(angle), middle + radius * sin(angle)]);
    return [x, y];
  };
  const isSeen = (angle: number) => cos(angle) * cos(heading) * cos(pitch) + sin(angle) * sin(pitch) > 0;
  const ring = (along: number, from: number, to: number) =>
    range(9, (i) => from + ((to - from) * i) / 8)
      .filter(isSeen)
      .map((angle) => at(along, angle));

  if (kind === 'stripes') {
    return [-0.42, -0.25, -0.08, 0.09, 0.26]
      .flatMap((along, i) => [ring(along, i % 2 ? -15 : 5, 84), ring(along, i % 2 ? 195 : 175, 96)])
      .filter((line) => line.length > 2)
      .map((line) =>
        fill(
          limb(
            line,
            line.map((_, i) => 2 + 5 * sin(clamp(i / (line.length - 1)) * 180)),
          ),
          color,
        ),
      )
      .join('');
  }
  if (kind === 'plates') {
    const seams = [-0.34, -0.02, 0.3].map((along) => ring(along, -40, 220)).filter((line) => line.length > 1);
    const rivets = [-0.24, -0.12, 0.08, 0.2].flatMap((along) =>
      [20, 160].filter(isSeen).map((side) => at(along, side)),
    );
    return (
      seams.map((line) => stroke(polygon(line, false), outlineColor, 2.2, 0.75)).join('') +
      rivets.map(([x, y]) => fill(oval(x, y, 2.4), color) + fill(oval(x - 0.6, y - 0.8, 1), '#ffffff', 0.9)).join('')
    );
  }
  if (kind === 'scales') {
    const places = range(6, (row) => range(7, (i): Point => [-0.5 + i * 0.16 + (row % 2) * 0.08, 4 + row * 32]));
    return places
      .flat()
      .filter(([, angle]) => isSeen(angle))
      .map(([along, angle]) => at(along, angle))
      .map(([x, y]) => stroke(`M${x - 4.5} ${y - 1}q4.5 6.5 9 0`, color, 1.7, 0.95))
      .join('');
  }
  // Signs: a wave, a ring and a fork on either side.
  const signs: Point[][] = [
    [
      [-0.4, 36],
      [-0.32, 2],
      [-0.24, 30],
      [-0.18, 0],
    ],
    [
      [0, 40],
      [0.08, 20],
      [0, 0],
      [-0.08, 20],
      [0, 40],
    ],
    [
      [0.18, 40],
      [0.25, 16],
      [0.25, -8],
      [0.25, 16],
      [0.33, 40],
    ],
  ];
  return [0, 180]
    .filter((side) => isSeen(side + (side ? -20 : 20)))
    .flatMap((side) => signs.map((sign) => sign.map(([along, angle]) => at(along, side ? side - angle : angle))))
    .map((line) => polygon(line, false))
    .map((path) => stroke(path, color, 5.5, 0.45) + stroke(path, lighter(color, 0.7), 2.2))
    .join('');
}
