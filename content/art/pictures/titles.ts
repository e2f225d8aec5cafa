import type { Files } from '../../jobs';
import { type TitleLook, titles } from '../catalogue';
import {
  cos,
  curve,
  darker,
  fill,
  light,
  lighter,
  limb,
  outlineColor,
  oval,
  points,
  polygon,
  range,
  round,
  sin,
  stroke,
  transform,
} from '../draw';
import { paintWords, placed } from '../lettering';
import { reel } from '../sheets';
import type { Still } from './still';

const size = { width: 200, height: 64 };

const edged = (path: string, color: string, line = 2.5) => fill(path, color) + stroke(path, outlineColor, line);

/** What holds the ribbon on its right side; the left one mirrors it. */
const ornaments: Record<TitleLook['ornament'], (color: string) => string> = {
  leaves: (color) => {
    const twig = points`66,16 80,12 88,2 90,-12`;
    const leaf = (i: number, way: number) => {
      const [x, y] = twig[i];
      return edged(
        oval(x + way * 6, y - 5, 8, 4, way > 0 ? -40 - i * 14 : -120 + i * 6),
        i % 2 ? color : lighter(color),
        2,
      );
    };
    return (
      stroke(curve(twig, false), outlineColor, 4) + range(4, (i) => leaf(i, 1) + (i < 3 ? leaf(i, -1) : '')).join('')
    );
  },
  wings: (color) => edged('M56-4q18-22 32-20-4 8 0 14 8-2 12 2-8 6-6 12-18 6-38 2z', lighter(color)),
  blades: (color) => {
    const blade = polygon(points`58,20 62,24 96,-12 98,-26 86,-20`);
    const guard = limb(points`56,12 70,26`, [5, 5]);
    return (
      edged(blade, '#eef4fb') +
      stroke(polygon(points`62,20 94,-20`, false), '#a9bcd4', 2) +
      edged(guard, color, 2) +
      edged(oval(55, 27, 4), color, 2)
    );
  },
  horns: (color) => {
    const horn = limb(points`66,8 84,8 93,-4 90,-22`, [17, 14, 9, 1]);
    const rings = points`78,9 87,3`.map(([x, y]) =>
      stroke(
        polygon(
          [
            [x - 3, y - 7],
            [x + 3, y + 6],
          ],
          false,
        ),
        darker(color),
        2,
      ),
    );
    return edged(horn, lighter(color, 0.6)) + rings.join('');
  },
  flames: (color) =>
    edged(curve(points`62,18 88,16 98,0 90,4 96,-16 84,-6 82,-26 72,-10 64,-16`, true, 0.16), color) +
    fill(curve(points`66,14 84,12 90,2 82,4 80,-10 72,0 66,-6`, true, 0.16), lighter(color, 0.7)),
  stars: (color) =>
    points`78,4 91,-12 92,14`
      .map(([x, y], i) => {
        const far = i ? 7 : 12;
        return edged(
          polygon(
            range(10, (ray) => [
              x + (ray % 2 ? far / 2 : far) * sin(ray * 36),
              y - (ray % 2 ? far / 2 : far) * cos(ray * 36),
            ]),
          ),
          i ? lighter(color) : color,
          2,
        );
      })
      .join(''),
};

/** Only the great ones have a crown. */
const crown = (color: string) =>
  edged(polygon(points`-15,-14 -19,-29 -8,-22 0,-31 8,-22 19,-29 15,-14`), color, 2.2) +
  points`-19,-28 0,-29 19,-28`.map(([x, y]) => edged(oval(x, y, 2.4), '#fff6dc', 1.4)).join('');

/** A ribbon in the colour of its rank, and what its wearer is known for at both ends. */
function ribbon(words: string, { color, ornament, isGreat }: Pick<TitleLook, 'color' | 'ornament' | 'isGreat'>) {
  const band = polygon(points`-70,-14 70,-14 78,2 70,18 -70,18 -78,2`);
  const sides = [1, -1].map((way) => transform(ornaments[ornament](color), `scale(${way} 1)`));
  const face = fill(band, darker(color, 0.82)) + stroke(band, outlineColor, 6) + stroke(band, color, 2.5);
  const gleam = fill(polygon(points`-66,-10 66,-10 68,-5 -68,-5`), lighter(color), 0.22);
  const top = isGreat ? crown(color) : '';
  return placed(light(0, 0, 60, color, 0.6) + sides.join('') + top + face + gleam + placed(words, 0, 2), 100, 33);
}

const titlePictures: Still[] = titles.map(({ id, name, ...look }) => ({
  address: `actor/chenghao/ch_${id}.png`,
  ...size,
  draw: async () => ribbon(await paintWords(name, 27, lighter(look.color, 0.2)), look),
}));

const golden = { color: '#ffc93c', ornament: 'wings', isGreat: false } as const;

/** Over the statues of those who lead the rankings. */
const honours: Still[] = Object.entries({ zzzw: '至尊之王', szry: '神之荣耀', zqlz: '最强领主', ylzw: '英灵之王' }).map(
  ([file, name]) => ({
    address: `res/Chenghao/${file}.png`,
    ...size,
    draw: async () => ribbon(await paintWords(name, 28, golden.color), golden),
  }),
);

export const titleStills = [...titlePictures, ...honours];

/** The highest title is on fire with light. */
export async function movingTitle(address: string): Promise<Files> {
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
    const look = { color: '#ffb52e', ornament: 'wings', isGreat: true } as const;
    return glow + ribbon(words, look) + placed(glint.join(''), 100, 32);
  };
  return reel(address, size, range(8, draw), { scale: 1.5, soft: true });
}
