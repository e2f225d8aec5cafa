import { cos, fill, oval, type Point, points, range, round, sin, stroke, transform } from '../draw';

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

/** What stays of a monster: a puff that bursts and is gone, in three drawings. */
export function drawPuff(step: number, size: number, x: number) {
  const reach = [32, 42, 50][step];
  const thick = [21, 15, 7][step];
  const balls = range(
    8,
    (i): Point => [reach * 1.15 * sin(i * 45 + 20), -26 - step * 7 + reach * 0.72 * cos(i * 45 + 20)],
  );
  const all = (grow: number, lift: number) => {
    const heart = step === 0 ? oval(-lift * 0.5, -28 - lift, 32 * grow, 25 * grow) : '';
    return heart + balls.map(([x, y]) => oval(x - lift, y - lift * 1.4, thick * grow)).join('');
  };
  const drawing = fill(all(1.16, 0), '#8a7a8a') + fill(all(1, 0), '#f4ecdc') + fill(all(0.6, thick * 0.2), '#ffffff');
  return transform(drawing, `translate(${round(x * size)} 0) scale(${size})`);
}
