/** The great sights behind some battlefields, between the hills and the row at the horizon. */
import {
  darker,
  fill,
  gradient,
  light,
  lighter,
  mix,
  newId,
  oval,
  range,
  round,
  seeded,
  stroke,
  transform,
  tuples,
} from '../draw';
import { palm, pyramid } from './chapters/desert';
import { palace, rainbow } from './chapters/heaven';
import { cone } from './chapters/volcano';
import { cloud } from './landscape';

/**
 * Scales about the drawing's own origin first and moves it afterwards, so (x, y) is where that
 * origin lands.
 */
const large = (svg: string, x: number, y: number, size: number) =>
  transform(svg, `translate(${x} ${y}) scale(${size})`);

/**
 * The palms are made at height 262, which growing by 1.8 would push down to 471.6. Taking 262 *
 * 1.8 off again puts that height at the `y` of the list, such as 266.
 */
export const pyramids = () =>
  [
    pyramid(250, 262, 150, '#f4cc94', '#cc9c84'),
    pyramid(470, 262, 250, '#ffdc94', '#c4885c'),
    pyramid(1310, 262, 180, '#f8d49a', '#cc9878'),
    ...tuples`80,262,1 130,264,-1 700,262,1 760,266,-1 1130,264,1 1440,262,-1`.map(([x, y, side]) =>
      large(palm(0, 262, side).svg, x, y - 262 * 1.8, 1.8),
    ),
  ].join('');

/** The moon stands at 1060 over the water. */
export function moonlitSea() {
  // A fixed seed gives the same sea at each drawing. Waves and glitter share the sequence, so one
  // more number drawn for a wave changes all that follows.
  const random = seeded(6);
  const id = newId();
  // Between 206 and 256, within the water that is filled from 200 to 270.
  const waves = range(70, () =>
    stroke(`M${round(random() * 1536)} ${round(206 + random() * 50)}h${round(14 + random() * 50)}`, '#c4e0f8', 2, 0.4),
  );
  // The moon's path widens towards the viewer: strokes of 30 to 60 at the top, 90 to 120 in the
  // last row at 255.
  const glitter = range(16, (i) =>
    stroke(
      `M${round(1060 - 30 * random() - i * 3)} ${204 + i * 3.4}h${round(30 + random() * 30 + i * 4)}`,
      '#fffbe4',
      2.5,
      0.9,
    ),
  );
  return (
    gradient(id, ['#5c8cc4', '#2c5490']) + fill('M0 200h1536v70H0z', `url(#${id})`) + waves.join('') + glitter.join('')
  );
}

/**
 * The glow lies behind the cone and the smoke before it. Steps of 2.3 radians throw the puffs from
 * side to side, while their reach grows from 40 to 248.
 */
export const burningMountain = () =>
  [
    light(700, 30, 420, '#ff7a3c', 0.6),
    large(cone(0, 0), 700, 262, 1.55),
    ...range(9, (i) =>
      cloud(
        700 + Math.sin(i * 2.3) * (40 + i * 26),
        22 - (i % 3) * 10,
        0.9 + (i % 4) * 0.2,
        i % 2 ? '#6c3444' : '#4c2438',
      ),
    ),
  ].join('');

/**
 * Fifteen clouds, 112 apart, run from -20 to 1548 and so span the whole width in front of the
 * palace.
 */
export const gardensOfHeaven = () =>
  [
    rainbow(620, 262, 520),
    large(palace(0, 0), 620, 236, 1.5),
    ...range(15, (i) => cloud(i * 112 - 20, 246 - (i % 3) * 10, 1.1 + (i % 4) * 0.2, i % 2 ? '#ffffff' : '#f8e8fc')),
  ].join('');

/** No sky down here: arches in the rock, and the fires of those who were here before. */
export function vaults() {
  const random = seeded(13);
  const [wall, dark] = ['#544a80', '#241e44'];
  const id = newId();
  // Nine arches from 0 to 1536, the outer two cut in half by the edges. The narrower stroke over
  // the wide one leaves a dark rim of 3 on both sides.
  const arches = range(9, (i) => {
    const x = i * 192;
    const bow = `M${x - 62} 266V150q0-84 62-96q62 12 62 96v116z`;
    return (
      fill(bow, dark) +
      light(x, 230, 90, i % 2 ? '#5ad8d0' : '#8a5ae0', 0.4) +
      stroke(bow, darker(dark, 0.4), 17) +
      stroke(bow, mix(wall, '#a89cd8', 0.4), 11)
    );
  });
  // Odd rows shift by 48, half a stone, as in brickwork.
  const joints = range(5, (row) =>
    stroke(
      `${range(17, (i) => `M${i * 96 + (row % 2) * 48} ${row * 52}v52`).join('')}M0 ${row * 52}h1536`,
      dark,
      2.5,
      0.6,
    ),
  );
  // Offset by 96, half the distance between arches, so each fire burns on a pillar.
  const fires = range(
    8,
    (i) =>
      light(i * 192 + 96, 142, 120, '#ffa04a', 0.6) +
      fill(`M${i * 192 + 84} 150h24l-5 16h-14z`, '#2a2040') +
      fill(`M${i * 192 + 86} 150q-6-16 8-34q14 18 10 34z`, '#ff9c3c') +
      fill(oval(i * 192 + 95, 143, 4, 8), '#ffeaa0'),
  );
  // They hang from above the top edge, so their flat ends stay out of sight.
  const stones = range(34, () => {
    const [x, long, wide] = [random() * 1536, 16 + random() * 46, 8 + random() * 14];
    return fill(
      `M${round(x - wide)} -2L${round(x)} ${round(long)}L${round(x + wide)} -2z`,
      random() < 0.5 ? dark : lighter(wall, 0.1),
    );
  });
  return (
    gradient(id, [darker(wall, 0.5), wall]) +
    fill('M0 0h1536v280H0z', `url(#${id})`) +
    joints.join('') +
    arches.join('') +
    fires.join('') +
    stones.join('')
  );
}
