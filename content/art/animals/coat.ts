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
  tuples,
} from '../draw';
import type { Body } from './quadruped';

/** What an animal's flanks show: a tiger's stripes, dapples, scales, signs that shine, or the seams between plates of iron. */
export interface Marks {
  kind: 'stripes' | 'dapples' | 'scales' | 'signs' | 'plates';
  color: string;
}

/** Places on the skin of a trunk: how far to the front, and how far round from the spine to the right. */
export function skin({ trunk, at, view: { heading, pitch } }: Body, off = 1) {
  const on = (forward: number, round: number): Point3 => {
    const [, y, size] = trunk.reduce((best, ball) =>
      Math.abs(ball[0] - forward) < Math.abs(best[0] - forward) ? ball : best,
    );
    return at([forward, size * off * sin(round), y + size * off * cos(round)]);
  };
  const isSeen = (round: number) => sin(round) * cos(heading) * cos(pitch) + cos(round) * sin(pitch) > -0.05;
  /** The visible part of a ring, as far down as that on both sides. */
  const across = (forward: number, from: number, to = -from) =>
    range(13, (i) => from + ((to - from) * i) / 12)
      .filter(isSeen)
      .map((round) => on(forward, round));
  return { on, isSeen, across };
}

/** To be cut off at the trunk's edge by whoever draws that. */
export function drawMarks({ kind, color }: Marks, body: Body): string {
  const { on, isSeen, across } = skin(body);
  const both = (places: number[][]) =>
    [-1, 1].flatMap((side) =>
      places
        .filter(([, round]) => isSeen(side * round))
        .map(([x, round, size]) => [...on(x, side * round).slice(0, 2), size]),
    );
  if (kind === 'stripes') {
    const stripes = [-36, -26, -15, -4, 7, 18, 28].flatMap((forward, i) => {
      const reach = i % 2 ? 62 : 92;
      return [across(forward, 8, reach), across(forward, -8, -reach)];
    });
    return stripes
      .filter((line) => line.length > 2)
      .map((line) =>
        fill(
          limb(
            line,
            line.map((_, i) => 1.5 + 4.5 * sin(clamp(i / (line.length - 1)) * 150 + 20)),
          ),
          color,
        ),
      )
      .join('');
  }
  if (kind === 'dapples') {
    const spots = both(tuples`-34,50,2.4 -27,32,2.8 -25,66,2 -16,44,2.6 -7,28,2.2 -6,58,2 4,42,2.4 14,30,2 18,56,2.4`);
    return spots.map(([x, y, size]) => fill(oval(x, y, size), color, 0.9)).join('');
  }
  if (kind === 'plates') {
    const seams = [-22, 0, 18].map((forward) => across(forward, -150, 150)).filter((line) => line.length > 1);
    const rivets = both(tuples`-26,50,0 -18,50,0 -4,52,0 4,52,0 14,52,0 22,52,0`);
    return (
      seams.map((line) => stroke(polygon(line, false), outlineColor, 1.8, 0.8)).join('') +
      rivets.map(([x, y]) => fill(oval(x, y, 1.9), color) + fill(oval(x - 0.5, y - 0.6, 0.8), '#ffffff', 0.9)).join('')
    );
  }
  if (kind === 'scales') {
    const rows = range(5, (row) => range(12, (i) => [-46 + i * 7 + (row % 2) * 3.5, 18 + row * 20]));
    return both(rows.flat())
      .map(([x, y]) => stroke(`M${x - 3.4} ${y - 1}q3.4 5 6.8 0`, color, 1.5, 0.9))
      .join('');
  }
  // Signs: a wave, a ring and a fork on either side.
  const signs = [
    tuples`-28,50 -23,80 -18,55 -14,85`,
    tuples`0,45 5,65 0,85 -5,65 0,45`,
    tuples`12,45 17,68 17,92 17,68 22,45`,
  ];
  return [-1, 1]
    .filter((side) => isSeen(side * 65))
    .flatMap((side) =>
      signs.map((sign) => sign.map(([forward, round]): Point => [...on(forward, side * round)].slice(0, 2) as Point)),
    )
    .map((line) => polygon(line, false))
    .map((path) => stroke(path, color, 4.5, 0.45) + stroke(path, lighter(color, 0.7), 1.8))
    .join('');
}
