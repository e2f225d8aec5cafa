import { fill, oval, points, round, sin, stroke } from '../draw';

/** A small cloud to stand on; one that flies to the right leaves wisps behind. */
export function drawCloud(phase: number, flies = false) {
  const puffs = points`-24,3 -9,8 10,8 25,3 0,1`.map(([x, y], i) => [
    x,
    y + 1.5 * sin(phase + i * 70),
    i === 4 ? 17 : 12,
  ]);
  const all = (grow: number, lift: number) =>
    puffs.map(([x, y, size]) => oval(x, y - lift, size * grow, size * grow * 0.72)).join('');
  const wisps = flies ? stroke(`M-42 ${round(4 + 3 * sin(phase))}h-14M-38 12h-18`, '#ffffff', 4, 0.8) : '';
  return wisps + fill(all(1.2, 0), '#6f7fb0') + fill(all(1, 0), '#d4e0f6') + fill(all(0.82, 3), '#ffffff');
}
