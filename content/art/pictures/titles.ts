import type { Files } from '../../jobs';
import { titles } from '../catalogue';
import { fill, light, lighter, outlineColor, points, polygon, range, round, stroke, transform } from '../draw';
import { paintWords, placed } from '../lettering';
import { reel } from '../sheets';
import type { Still } from './still';

const size = { width: 200, height: 64 };

/** A ribbon between two wings, in the colour of its rank. */
function ribbon(words: string, color: string) {
  const wing = 'M-66-4q-18-22-32-20 4 8 0 14-8-2-12 2 8 6 6 12 18 6 38 2z';
  const band = polygon(points`-70,-14 70,-14 78,2 70,18 -70,18 -78,2`);
  const wings = [1, -1].map((way) =>
    transform(fill(wing, lighter(color)) + stroke(wing, outlineColor, 2.5), `scale(${way} 1)`),
  );
  const face = fill(band, '#5a2340') + stroke(band, outlineColor, 6) + stroke(band, color, 2.5);
  return placed(light(0, 0, 60, color, 0.6) + wings.join('') + face + placed(words, 0, 1), 100, 32);
}

const titlePictures: Still[] = titles.map(({ id, name, color }) => ({
  address: `actor/chenghao/ch_${id}.png`,
  ...size,
  draw: async () => ribbon(await paintWords(name, 28, color), color),
}));

/** Over the statues of those who lead the rankings. */
const honours: Still[] = Object.entries({ zzzw: '至尊之王', szry: '神之荣耀', zqlz: '最强领主', ylzw: '英灵之王' }).map(
  ([file, name]) => ({
    address: `res/Chenghao/${file}.png`,
    ...size,
    draw: async () => ribbon(await paintWords(name, 28, '#ffc93c'), '#ffc93c'),
  }),
);

export const titleStills = [...titlePictures, ...honours];

/** The highest title is on fire with light. */
export async function movingTitle(): Promise<Files> {
  const words = await paintWords('破晓之光', 30, '#ffb52e');
  const draw = (frame: number) => () => {
    const glint = range(3, (i) => {
      const x = ((frame * 30 + i * 67) % 200) - 100;
      const height = 10 + 6 * Math.sin((frame + i) * 1.4);
      return fill(
        polygon(
          points`${x},${-height} ${x + 3},-3 ${x + height},0 ${x + 3},3 ${x},${height} ${x - 3},3 ${x - height},0 ${x - 3},-3`,
        ),
        '#fffbe0',
        0.95,
      );
    });
    const pulse = 0.95 + 0.06 * Math.sin((frame / 8) * Math.PI * 2);
    const glow = transform(light(0, 0, 96, '#ffb03a', 0.9), `translate(100 32) scale(${round(pulse * 10) / 10} 0.33)`);
    return glow + ribbon(words, '#ffb52e') + placed(glint.join(''), 100, 32);
  };
  return reel('actor/chenghao/ch_88001-0.atlas', size, range(8, draw), { scale: 1.5, soft: true });
}
