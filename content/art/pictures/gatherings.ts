/** All those who may come along one day, gathered where they live. */
import { fill, gradient, light, newId, oval, range, round, seeded, stroke, transform, tuples } from '../draw';
import { drawMonster } from '../monsters/monsters';
import { petKinds } from '../pets';
import { cloud, place } from './landscape';

export const petsSize = { width: 680, height: 390 };
export const companionsSize = { width: 904, height: 390 };

/** Foot and size of each, the farthest first. */
const petPlaces = tuples`552,236,.72 138,240,.74 424,248,.74 262,252,.76 610,322,.92 92,332,.94 462,340,.92 280,346,.98`;
/**
 * For each place, which kind of pet stands there: the first and farthest place gets kind 5, and
 * kind 0 stands at the sixth. It must stay as long as the list of places, and each number must
 * exist among the kinds.
 */
const petOrder = [5, 4, 3, 2, 1, 0, 6, 7];

export function petsGathered() {
  const { width, height } = petsSize;
  const [sky, grass] = [newId(), newId()];
  // Goes round the three plants in turn, so i = 3 begins again with the white flowers.
  const flower = (i: number) => ['whiteFlowers', 'yellowFlowers', 'tuft'][i % 3];
  const random = seeded(12);
  // Trees come before the grass, which covers their lower ends, and flowers before the pets, so
  // none grows over a pet. Pets right of the middle get a negative size and so look inwards: the
  // one at 552 turns left.
  return [
    gradient(sky, ['#5e74b8', '#a9b4dc', '#ffe2b8']),
    fill(`M0 0h${width}v${height}H0z`, `url(#${sky})`),
    light(340, 190, 250, '#fff6d8', 0.9),
    cloud(110, 62, 0.8),
    cloud(560, 84, 0.9),
    cloud(330, 40, 0.5),
    fill('M0 186Q90 128 210 170T420 150Q560 108 680 172V390H0z', '#8fb8a0'),
    ...[20, 66, 624, 668].map((x, i) => place(i % 2 ? 'peach' : 'oak', x, 214 + (i % 2) * 12, 0.62)),
    gradient(grass, ['#a9d884', '#5a9a63']),
    fill(`M0 214Q170 186 340 204T${width} 200V${height}H0z`, `url(#${grass})`),
    ...range(16, (i) => place(flower(i), 20 + i * 43, 226 + random() * 150, 0.5)),
    ...petPlaces.map(([x, y, size], i) => friend(petKinds[petOrder[i]][0].art, x, y, x > width / 2 ? -size : size)),
  ].join('');
}

/** By their drawings, with foot and size. */
const guests: [art: string, x: number, y: number, size: number][] = [
  ['skyStag', 452, 268, 0.86],
  ['treant', 196, 262, 0.82],
  ['golem', 690, 266, 0.84],
  ['bat', 330, 262, 0.7],
  ['ghost', 580, 266, 0.74],
  ['mushroom', 92, 326, 0.84],
  ['fox', 262, 338, 0.9],
  ['slime', 398, 350, 0.9],
  ['wolf', 540, 346, 0.9],
  ['greenSlime', 672, 350, 0.84],
  ['moonFox', 800, 336, 0.86],
];

export function companionsGathered() {
  const { width, height } = companionsSize;
  const [dusk, moss] = [newId(), newId()];
  // Tops are 30, 38 or 46 wide in turn, and the foot is 58. The feet end at y 270, below the edge
  // of the moss, which is painted later and hides them.
  const trunk = (x: number, i: number) =>
    fill(`M${x} 0h${30 + (i % 3) * 8}l10 270h-58z`, i % 2 ? '#55386e' : '#3c2952');
  // The deeper, darker fringe of leaves goes behind the nearer one. Guests are listed back row
  // first, because later ones overlap earlier ones. The stag at 452 is exactly in the middle and
  // not beyond it, so it looks right. The lights at the end are scattered by a remainder instead
  // of a random number: 110 to 239 down, the same each time.
  return [
    gradient(dusk, ['#2a1f52', '#6a3f78', '#e88a56']),
    fill(`M0 0h${width}v${height}H0z`, `url(#${dusk})`),
    light(452, 210, 330, '#ffc88a', 0.85),
    ...range(13, (i) => trunk(i * 76 - 18, i)),
    leaves(width, 74, '#2b3f40'),
    leaves(width, 44, '#3c5a4a'),
    gradient(moss, ['#6f8f50', '#35503f']),
    fill(`M0 250Q226 214 452 234T${width} 240V${height}H0z`, `url(#${moss})`),
    ...[250, 640].map((x) => lantern(x, 112)),
    ...guests.map(([art, x, y, size]) => friend(art, x, y, x > width / 2 ? -size : size)),
    ...range(14, (i) => fill(oval(40 + i * 63, 110 + ((i * 53) % 130), 2.4), '#f6ffae')),
  ].join('');
}

/** Looks to the right, or with a negative size to the left. */
function friend(art: string, x: number, y: number, size: number) {
  // Only the width may be negative. With the sign in the height as well, the figure would stand on
  // its head.
  const height = Math.abs(size);
  const shadow = fill(oval(x, y, 62 * height, 11 * height), '#2a4a3a', 0.35);
  const how = `translate(${round(x)} ${round(y)}) scale(${size} ${height})`;
  return shadow + transform(drawMonster(art, 'stand', 0, 1), how);
}

function leaves(width: number, depth: number, color: string) {
  const step = 64;
  // Drawn from right to left. A width of 904 needs 15 arcs, which end at -56, past the left edge.
  // The control points lie 14, 26 or 38 lower, so the arcs hang down half of that.
  const arcs = range(Math.ceil(width / step), (i) => `q${-step / 2} ${14 + (i % 3) * 12} ${-step} 0`);
  return fill(`M0 0H${width}V${depth}${arcs.join('')}V0z`, color);
}

/** Somebody has hung them up for whoever comes late. */
function lantern(x: number, y: number) {
  const body = `M${x - 10} ${y - 13}h20l4 11-4 15h-20l-4-15z`;
  // The cord starts at y 40, inside the nearer leaves, and stops at the lantern's top.
  return [
    light(x, y, 74, '#ffe6a8', 0.9),
    stroke(`M${x} 40V${y - 13}`, '#4a2c34', 2.5),
    fill(body, '#ffe08a'),
    stroke(body, '#4a2c34', 3),
  ].join('');
}
