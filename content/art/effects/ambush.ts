import type { Files } from '../../jobs';
import { fill, outlineColor, points, polygon, range, round, stroke, transform } from '../draw';
import { paintWords } from '../lettering';
import { effect } from '../sheets';
import { during, easeOut } from './shapes';

/**
 * "Enemies are coming": a ribbon sweeps in from the left, halts for a moment and sweeps out. The origin is at the screen's
 * left edge.
 */
export async function ambushBanner(): Promise<Files> {
  const words = await paintWords('敌人来袭', 56, '#ffd25a');
  const band = polygon(points`-214,-32 226,-38 206,0 218,34 -222,38 -204,2`);
  const tails = polygon(points`-236,-18 236,-22 216,4 232,30 -236,32 -218,6`);
  const glints = range(5, (i) => stroke(`M${-190 + i * 84} ${i % 2 ? 25 : -25}h${60 - i * 6}`, '#ff9a7a', 3, 0.8));
  const ribbon = [
    fill(tails, '#6f1426') + stroke(tails, outlineColor, 4),
    fill(band, '#c92a34') + stroke(band, outlineColor, 7) + stroke(band, '#ffc85a', 3),
    ...glints,
    transform(words, 'translate(0 1)'),
  ].join('');
  const draw = (time: number) => {
    const arrival = 1 - easeOut(during(time, 0, 0.2));
    const leaving = during(time, 0.82, 1) ** 2;
    const shown = (1 - arrival) * (1 - leaving);
    const beat = 0.58 + 0.08 * Math.sin(during(time, 0.18, 0.34) * Math.PI);
    // The hero's name is right below; to the right, on a narrow screen, are the first buttons.
    const place = `translate(${round(506 - 120 * arrival + 120 * leaving)} 5)`;
    return shown > 0.04
      ? transform(ribbon, `${place} scale(${round(100 * beat) / 100} ${round(100 * beat * shown) / 100})`)
      : '';
  };
  const canvas = { width: 1600, height: 130, originX: 800, originY: 65 };
  const atlas = 'res/atlas/sprites/Guaji/direnlaixi.atlas';
  return effect('Anim/Guaji/direnlaixi.ani', atlas, { frames: 24, interval: 60, draw }, canvas);
}
