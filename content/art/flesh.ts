import { cos, oval, range, round, sin } from './draw';

/** Across, down, radius. */
export type Ball = readonly number[];

/** Balls and all that lies between them, as one path without a seam. */
export function flesh(balls: readonly Ball[]) {
  return balls
    .slice(1)
    .map((ball, i) => capsule(balls[i], ball))
    .join('');
}

/** Drawn clockwise always: two that overlap leave no hole. */
function capsule([x1, y1, r1]: Ball, [x2, y2, r2]: Ball) {
  const far = Math.hypot(x2 - x1, y2 - y1);
  if (far <= Math.abs(r1 - r2) + 0.1) return r1 > r2 ? oval(x1, y1, r1) : oval(x2, y2, r2);
  const ahead = (Math.atan2(y2 - y1, x2 - x1) * 180) / Math.PI;
  const side = (Math.acos((r1 - r2) / far) * 180) / Math.PI;
  const rim = (x: number, y: number, radius: number, angle: number) =>
    `${round(x + radius * cos(angle))} ${round(y + radius * sin(angle))}`;
  const arc = (radius: number, sweep: number, to: string) =>
    `A${round(radius)} ${round(radius)} 0 ${sweep > 180 ? 1 : 0} 1 ${to}`;
  const [first, last] = [rim(x1, y1, r1, ahead - side), rim(x1, y1, r1, ahead + side)];
  const [front, back] = [rim(x2, y2, r2, ahead - side), rim(x2, y2, r2, ahead + side)];
  return `M${first}L${front}${arc(r2, 2 * side, back)}L${last}${arc(r1, 360 - 2 * side, first)}Z`;
}

/** A smooth way through all of these, in any number of dimensions; with so many places for each. */
export function smooth(places: readonly Ball[], steps = 4): number[][] {
  const at = (i: number) => places[Math.min(Math.max(i, 0), places.length - 1)];
  const between = (i: number, share: number) =>
    places[i].map((_, axis) => {
      const [before, from, to, after] = [at(i - 1), at(i), at(i + 1), at(i + 2)].map((place) => place[axis]);
      const [start, end] = [(to - before) / 2, (after - from) / 2];
      const [square, cube] = [share * share, share ** 3];
      return (
        from * (2 * cube - 3 * square + 1) +
        start * (cube - 2 * square + share) +
        to * (3 * square - 2 * cube) +
        end * (cube - square)
      );
    });
  const ways = range(places.length - 1, (i) => range(steps, (step) => between(i, step / steps)));
  return [...ways.flat(), [...places[places.length - 1]]];
}
