/** What grows and lives at home: crops in their stages, animals, cats and what cats like. */
import {
  cos,
  curve,
  darker,
  fill,
  gradient,
  light,
  lighter,
  newId,
  outlineColor,
  oval,
  type Point,
  polygon,
  range,
  sin,
  stroke,
  transform,
} from './draw';

/**
 * The stroke lies on top of the fill here, so its full width shows.
 */
const line = (path: string, color: string, width = 2.4) => fill(path, color) + stroke(path, outlineColor, width);
/**
 * Gives the id together with the gradient's markup, because the caller has to place the markup and
 * also refer to it by id.
 */
const soft = (color: string) => {
  const id = newId();
  return [id, gradient(id, [lighter(color, 0.35), color, darker(color, 0.2)])] as const;
};
/**
 * For the rounded main shapes: like line, but shaded from light to dark. The gradient travels with
 * the path, so the result can be put anywhere in a drawing.
 */
const body = (path: string, color: string) => {
  const [id, paint] = soft(color);
  return `${paint}<path d="${path}" fill="url(#${id})" stroke="${outlineColor}" stroke-width="2.6" stroke-linejoin="round"/>`;
};

/**
 * The size scales the open eyes, the cheeks and the distances between them. A closed eye is 6 wide
 * at any size, so a small sleeping face has relatively larger lids.
 */
function face(x: number, y: number, size = 1, asleep = false) {
  // The side mirrors the eye's place but not its white glint, which sits 0.8 to the right in both,
  // as if lit from one direction.
  const eye = (side: number) =>
    asleep
      ? stroke(`M${x + side * 7 * size - 3} ${y}q3 3 6 0`, outlineColor, 2)
      : fill(oval(x + side * 7 * size, y, 2.4 * size, 3.2 * size), outlineColor) +
        fill(oval(x + side * 7 * size + 0.8, y - 1.2, 0.9), '#fff');
  const cheek = (side: number) => fill(oval(x + side * 12 * size, y + 5 * size, 3 * size, 2 * size), '#ff7a8a', 0.5);
  return eye(-1) + eye(1) + cheek(-1) + cheek(1);
}
const smile = (x: number, y: number) => stroke(`M${x - 3} ${y}q3 3 6 0`, outlineColor, 1.8);

/**
 * The stem is at 0, 0 and the tip at -24, so a leaf turns and grows about its stem, which then
 * moves to x, y. A positive angle leans it to the right.
 */
const leaf = (x: number, y: number, angle: number, size: number, color = '#6cc04a') =>
  transform(line('M0 0Q-7 -12 0 -24Q7 -12 0 0Z', color, 1.8), `translate(${x} ${y}) rotate(${angle}) scale(${size})`);

/**
 * Three shoots at 32, 54 and 76, the same places where the ripe crop will stand.
 */
const sprout = () =>
  range(
    3,
    (i) =>
      stroke(`M${32 + i * 22} 84v-12`, '#4a8a3a', 3) +
      leaf(32 + i * 22, 73, -38, 0.55) +
      leaf(32 + i * 22, 73, 38, 0.55),
  ).join('');
/**
 * Five leaves fan out from -60 to 60 degrees, the middle one largest at 1.05 and the outer ones
 * 0.85. Neighbours alternate between the plain and a darker shade so that they stay apart to the
 * eye.
 */
const bush = (color = '#6cc04a') =>
  range(3, (i) =>
    range(5, (k) =>
      leaf(32 + i * 22, 86, (k - 2) * 30, 1.05 - Math.abs(k - 2) * 0.1, k % 2 ? color : darker(color, 0.14)),
    ).join(''),
  ).join('');

/** Ripe, in the order of the crops. Three stand on a plot. */
const fruits: ((x: number) => string)[] = [
  (x) =>
    stroke(`M${x} 88Q${x - 2} 60 ${x} 40`, '#c8963a', 3) +
    range(4, (i) => line(oval(x + (i % 2 ? 5 : -5), 34 + i * 7, 4, 6), '#ffd45a', 1.6)).join('') +
    line(oval(x, 27, 4, 7), '#ffe07a', 1.6),
  (x) =>
    leaf(x, 70, 30, 0.8) +
    body(oval(x, 76, 13, 12), '#9ad85a') +
    stroke(`M${x - 6} 66q-4 10 0 20M${x + 6} 66q4 10 0 20`, '#4a8a3a', 2, 0.7) +
    face(x, 75, 0.7) +
    smile(x, 80),
  (x) =>
    range(5, (k) => leaf(x, 88, (k - 2) * 26, 1.25, '#8fe07a')).join('') +
    range(3, (k) => fill(oval(x + (k - 1) * 8, 58 + Math.abs(k - 1) * 5, 3.4), '#f0e0ff')).join(''),
  (x) =>
    leaf(x - 4, 66, -50, 0.8) +
    leaf(x + 4, 66, 50, 0.8) +
    body(`M${x} 92Q${x - 15} 80 ${x - 11} 68Q${x} 60 ${x + 11} 68Q${x + 15} 80 ${x} 92Z`, '#ff5a6a') +
    face(x, 74, 0.6) +
    range(4, (k) => fill(oval(x - 6 + k * 4, 84 - (k % 2) * 3, 0.9), '#ffe8a0')).join(''),
  (x) =>
    stroke(`M${x} 62q2 -8 8 -9`, '#4a8a3a', 4) +
    body(
      `M${x} 92Q${x - 19} 92 ${x - 17} 76Q${x - 14} 62 ${x} 64Q${x + 14} 62 ${x + 17} 76Q${x + 19} 92 ${x} 92Z`,
      '#ff9a3a',
    ) +
    stroke(`M${x - 7} 66q-5 12 0 25M${x + 7} 66q5 12 0 25`, '#c8602a', 1.8, 0.7) +
    face(x, 77, 0.75) +
    smile(x, 83),
  (x) =>
    stroke(`M${x} 90V50`, '#4a8a3a', 3.6) +
    leaf(x, 78, -55, 0.9) +
    leaf(x, 72, 55, 0.9) +
    range(10, (k) =>
      transform(line('M0 0Q-4 -8 0 -15Q4 -8 0 0Z', '#ffd02a', 1.4), `translate(${x} 40) rotate(${k * 36})`),
    ).join('') +
    line(oval(x, 40, 8.5), '#a8642a', 1.8) +
    face(x, 39, 0.5),
  (x) =>
    light(x, 50, 22, '#d8c0ff', 0.9) +
    stroke(`M${x} 90V60`, '#5a8a9a', 3) +
    leaf(x, 82, -50, 0.8, '#7ab0a8') +
    range(5, (k) =>
      transform(
        line('M0 0Q-7 -12 0 -24Q7 -12 0 0Z', k % 2 ? '#e8dcff' : '#c4a8ff', 1.6),
        `translate(${x} 62) rotate(${(k - 2) * 34})`,
      ),
    ).join('') +
    face(x, 52, 0.5, true),
];

/**
 * The kind counts from 0 to 6 and picks both the colour of the bush and the ripe drawing, so the
 * two lists must keep one order. A stage other than 1 or 2 counts as ripe.
 */
export const crop = (kind: number, stage: number) => {
  if (stage === 1) return sprout();
  if (stage === 2) return bush(['#b8c84a', '#6cc04a', '#7ad06a', '#5ab04a', '#5ca83e', '#6cb04a', '#7ab0a8'][kind]);
  // The middle plant is painted last and set 5 lower, so it stands in front of its neighbours.
  return [32, 76, 54].map((x, i) => transform(fruits[kind](x), i === 2 ? 'translate(0 5)' : '')).join('');
};

/**
 * One leg for each x, hanging from y. The animals draw them first, so that the body covers their
 * upper ends.
 */
const legs = (xs: readonly number[], y: number, color: string) =>
  xs.map((x) => line(`M${x - 4} ${y}h8v12q-4 3 -8 0Z`, color, 2)).join('');

/** Awake, asleep or looking the other way. */
export function animal(kind: number, pose: number): string {
  // Pose 2 sleeps and pose 3 is mirrored further down; other values give the plain waking animal.
  const asleep = pose === 2;
  // The size changes the head alone; the body, beak and face keep their places.
  const bird = (coat: string, beak: string, size: number) =>
    legs([52, 64], 84, beak) +
    body(
      curve([
        [30, 66],
        [40, 50],
        [62, 48],
        [84, 58],
        [92, 48],
        [90, 72],
        [72, 88],
        [46, 88],
      ]),
      coat,
    ) +
    body(oval(40, 44, 17 * size), coat) +
    line('M22 46L12 50L22 54Z', beak, 2) +
    fill('M56 62q14 -4 22 4q-10 12 -24 6z', darker(coat, 0.12)) +
    face(38, 42, 0.8, asleep);
  // Nine circles stand 40 degrees apart around 64, 62 and are joined into one path, so they share
  // a gradient. The plain oval after them covers the outlines inside the ring and leaves the
  // scalloped rim.
  const wool = (coat: string, skin: string) =>
    legs([42, 56, 74, 86], 80, skin) +
    body(
      range(9, (i): Point => [64 + cos(i * 40) * 33, 62 + sin(i * 40) * 24])
        .map(([x, y]) => oval(x, y, 13))
        .join(''),
      coat,
    ) +
    fill(oval(64, 62, 33, 24), coat) +
    body(oval(34, 54, 15, 17), skin) +
    fill(oval(34, 40, 11, 7), coat) +
    line(oval(18, 50, 6, 3.4, 20), skin, 2) +
    line(oval(50, 50, 6, 3.4, -20), skin, 2) +
    face(34, 54, 0.75, asleep) +
    smile(34, 62);
  // The last argument chooses horns or pointed ears. Either is drawn before the head, which hides
  // where they begin.
  const beast = (coat: string, patch: string, snout: string, horns: boolean) =>
    legs([44, 58, 80, 92], 80, darker(coat, 0.15)) +
    stroke('M100 56q12 6 6 20', outlineColor, 4) +
    body(
      curve([
        [34, 60],
        [46, 44],
        [84, 42],
        [104, 54],
        [102, 80],
        [70, 88],
        [42, 84],
      ]),
      coat,
    ) +
    fill(oval(78, 56, 14, 9, 20), patch) +
    fill(oval(56, 74, 9, 6), patch) +
    (horns
      ? line('M20 36q-6 -10 2 -14q2 8 6 12ZM46 36q6 -10 -2 -14q-2 8 -6 12Z', '#f4e2b4', 2)
      : line('M20 36L14 22L30 30ZM46 36L52 22L36 30Z', darker(coat, 0.1), 2)) +
    body(oval(33, 50, 19, 18), coat) +
    line(oval(33, 60, 12, 8), snout, 2) +
    fill(oval(29, 60, 1.8, 2.4), outlineColor) +
    fill(oval(37, 60, 1.8, 2.4), outlineColor) +
    face(33, 47, 0.85, asleep);
  // Functions rather than finished drawings, so only the chosen animal is built and takes gradient
  // ids. The kind must be from 0 to 4.
  const drawn = [
    () => bird('#ffe06a', '#ff9a3a', 1),
    () => bird('#fbf6ea', '#ffb03a', 1),
    () => wool('#fbf4e8', '#8a6a5a'),
    () => beast('#fbf4ec', '#6a4a44', '#ffc0b8', true),
    () => beast('#ffb8c0', '#ff9aa8', '#ff9aa8', false),
  ][kind]();
  const zs = asleep
    ? `<text x="86" y="30" font-family="ZCOOL KuaiLe" font-size="22" fill="#fff" stroke="${outlineColor}" stroke-width="4" paint-order="stroke">z</text>`
    : '';
  // The mirror turns x into 120 - x, so a head at 40 moves to 80. The shadow stays outside it and
  // keeps its place under the animal.
  return (
    fill(oval(64, 95, 42, 7), '#2a3a1a', 0.25) +
    (pose === 3 ? transform(drawn, 'translate(120 0) scale(-1 1)') : drawn) +
    zs
  );
}

/**
 * Coat and belly for each level, in order; cat takes level - 1 as the index, so levels run from 1
 * to 5.
 */
const coats = [
  ['#f0a85a', '#fff0d8'],
  ['#9aa4b4', '#f0f4f8'],
  ['#fbf6ec', '#ffe0c0'],
  ['#4a4458', '#d8d0e0'],
  ['#ffd88a', '#fff8e0'],
];

/** A finer cat for finer furniture. */
export function cat(level: number): string {
  const [coat, belly] = coats[level - 1];
  // The same path is stroked twice, 13 wide in the outline colour and 8 wide in the coat, which
  // leaves a rim of 2.5. It comes before the body, which covers its root.
  const tail =
    stroke('M88 84q26 -4 18 -34q-3 -9 -11 -4', outlineColor, 13) + stroke('M88 84q26 -4 18 -34q-3 -9 -11 -4', coat, 8);
  // Level 5 wears a crown and level 3 a small pink drop at the neck. It is added last so that
  // nothing covers it.
  const crown =
    level === 5
      ? line('M42 16L46 2L54 11L61 0L68 11L76 2L80 16Z', '#ffc83a', 2)
      : level === 3
        ? line(oval(61, 66, 5), '#ff8a9a', 2)
        : '';
  // From back to front: the ears go before the head, which hides their lower edges, and the paws
  // go over the body. Level 2 is the one that sleeps.
  return (
    fill(oval(62, 106, 40, 7), '#2a1a1a', 0.22) +
    tail +
    body(
      curve([
        [34, 104],
        [30, 78],
        [46, 58],
        [76, 58],
        [92, 78],
        [88, 104],
      ]),
      coat,
    ) +
    fill(oval(61, 88, 16, 16), belly) +
    line('M30 34L26 8L48 20ZM92 34L96 8L74 20Z', coat) +
    fill('M32 26L30 15L41 21ZM90 26L92 15L81 21Z', '#ff9aa8') +
    body(oval(61, 40, 33, 27), coat) +
    fill(oval(61, 52, 15, 10), belly) +
    face(61, 38, 1.5, level === 2) +
    line('M58 47h6l-3 4z', '#ff8a9a', 1.5) +
    stroke('M61 51q-4 5 -8 2M61 51q4 5 8 2M24 44l14 2M24 52l14 -2M98 44l-14 2M98 52l-14 -2', outlineColor, 1.7) +
    line(oval(48, 102, 9, 6), belly, 2) +
    line(oval(74, 102, 9, 6), belly, 2) +
    crown
  );
}

/**
 * One colour for each style, counted from 1; the trim is a lighter shade of the same colour.
 */
const cloths = ['#c8a070', '#8fb8d8', '#f0a0a8', '#b48ae0', '#ffd88a'];

/** Five corners of the room, each in five styles. */
export function furniture(corner: number, style: number): string {
  const color = cloths[style - 1];
  const trim = lighter(color, 0.5);
  // Styles 4 and 5 get three sparkles, starting at 30, 72 and 114, with the middle one 12 lower.
  const shine =
    style > 3
      ? range(3, (i) =>
          fill(`M${30 + i * 42} ${22 + (i % 2) * 12}l3 8l8 3l-8 3l-3 8l-3 -8l-8 -3l8 -3z`, '#fff6c8', 0.85),
        ).join('')
      : '';
  // Held as functions, so one call builds a single piece. The order is the numbering of the
  // corners from 1 to 5.
  const things = [
    () =>
      body('M14 88Q20 70 72 68Q124 70 130 88Q124 108 72 110Q20 108 14 88Z', color) +
      stroke('M26 88Q34 78 72 77Q110 78 118 88', trim, 4) +
      line(oval(14, 94, 6), trim, 2) +
      line(oval(130, 94, 6), trim, 2),
    () =>
      line('M64 28h14v74H64Z', '#d8b080') +
      range(6, (i) => stroke(`M64 ${36 + i * 11}h14`, '#a87a4a', 3)).join('') +
      body(oval(71, 106, 46, 9), color) +
      body(oval(71, 28, 34, 9), color) +
      body(oval(98, 66, 24, 7), color) +
      stroke('M42 30v20', outlineColor, 2) +
      line(oval(42, 55, 6), trim, 2),
    () =>
      body('M20 108V66L72 28L124 66V108Z', color) +
      line('M8 70L72 20L136 70L126 78L72 36L18 78Z', darker(color, 0.25)) +
      fill(oval(72, 88, 22, 20), '#4a3040') +
      line(oval(72, 104, 24, 7), trim, 2) +
      line('M66 52a6 6 0 0 1 6 -4a6 6 0 0 1 6 4q0 5 -6 9q-6 -4 -6 -9z', trim, 1.8),
    () =>
      body(oval(50, 88, 24), color) +
      stroke('M30 78Q50 92 70 78M28 92Q50 104 72 94M42 66Q56 88 46 111', trim, 3) +
      stroke('M72 98Q92 112 104 100T128 104', color, 4) +
      stroke('M100 96L112 40', '#a87a4a', 4) +
      line(
        curve([
          [112, 42],
          [98, 26],
          [108, 14],
          [124, 22],
          [122, 38],
        ]),
        trim,
        2,
      ),
    () =>
      body('M34 82H110L102 108H42Z', color) +
      line(oval(72, 82, 38, 9), '#b07a4a') +
      range(6, (i) => line(oval(50 + i * 9, 79 - (i % 2) * 4, 5, 4), '#e8b070', 1.5)).join('') +
      stroke('M66 98l12 0M72 92v12', trim, 3),
  ];
  // The shadow goes beneath the piece and the sparkles above it.
  return fill(oval(72, 112, 56, 8), '#2a1a1a', 0.2) + things[corner - 1]() + shine;
}

/** What waits behind each door of the yard, in a view of 160 by 140. */
export const doorViews = {
  // The views are functions because they use outdoors and flame, constants set further down.
  // Building them while the module loads would fail, as those have no value yet.
  farm: () =>
    outdoors('#a8e0f8', '#9ad45e') +
    transform(plot(true) + crop(5, 3), 'translate(-6 10) scale(0.92)') +
    transform(plot(true) + crop(4, 3), 'translate(52 -2) scale(1.08)'),
  ranch: () =>
    outdoors('#c8ecf8', '#b0dc70') +
    transform(animal(2, 1), 'translate(34 14)') +
    transform(animal(0, 3), 'translate(-4 66) scale(0.66)'),
  fire: () =>
    outdoors('#2c2c66', '#3c5a48') +
    range(12, (i) => fill(oval(10 + ((i * 53) % 142), 8 + ((i * 29) % 52), 1.5), '#fff6dc')).join('') +
    light(80, 88, 74, '#ffa040', 0.8) +
    line('M42 112L112 98L118 108L48 122ZM118 122L48 98L42 108L112 122Z', '#8a5a34') +
    flame('#e8432c', 1) +
    flame('#ff8f2e', 0.74) +
    flame('#ffd34f', 0.46),
  cat: () =>
    outdoors('#f0cfa0', '#d88a90') +
    transform(furniture(1, 3), 'translate(8 28)') +
    transform(cat(1), 'translate(22 4) scale(0.94)'),
};
/**
 * Fills the whole 160 by 140 view, the ground rising in a low curve over the sky, so it has to
 * come first in every view.
 */
const outdoors = (sky: string, ground: string) =>
  fill('M0 0h160v140h-160z', sky) + fill('M0 84Q70 62 160 80V140H0Z', ground);
/**
 * The foot of the flame is at 0, 0, so flames of different sizes share the point 80, 112 and nest:
 * at 1, 0.74 and 0.46 they are about 88, 65 and 40 high. The largest must come first.
 */
const flame = (color: string, size: number) =>
  transform(
    fill(
      'M0 0C-34 0 -38 -34 -22 -50C-20 -38 -14 -36 -12 -40C-16 -62 0 -70 4 -88C10 -70 26 -62 24 -40C28 -42 28 -48 28 -52C42 -30 34 0 0 0Z',
      color,
    ),
    `translate(80 112) scale(${size})`,
  );

/** A small wooden sign: this ground can be had next. */
export const sign = () =>
  line('M52 62h8v30h-8Z', '#8a5a34') +
  body('M26 34H86V66H26Z', '#c8905a') +
  `<text x="56" y="58" font-family="ZCOOL KuaiLe" font-size="21" text-anchor="middle" fill="#fff3d0" stroke="#5a341a" stroke-width="4" paint-order="stroke">待开垦</text>`.replace(
    'font-size="21"',
    'font-size="18"',
  );
/**
 * Stands at the same three places as the sprouts; at -80 degrees its leaf hangs almost level.
 */
export const withered = () =>
  range(
    3,
    (i) =>
      stroke(`M${32 + i * 22} 88q-2 -16 6 -24q8 -6 10 2`, '#8a7a4a', 4) + leaf(34 + i * 22, 76, -80, 0.6, '#b09a5a'),
  ).join('');

/** Tilled earth in ridges, or grass that nobody has touched. */
export function plot(isOwned: boolean): string {
  // Corners of a diamond seen from above at a slant. The rows of ridges follow its sides, so their
  // steps have to change with it.
  const [top, right, bottom, left]: Point[] = [
    [56, 50],
    [110, 78],
    [56, 106],
    [2, 78],
  ];
  // The two front sides of the diamond repeated 8 lower, walked out along the upper line and back
  // along the lower, which gives the ground its thickness.
  const edge = polygon([left, bottom, right, [110, 86], [56, 114], [2, 86]]);
  const ground = line(polygon([top, right, bottom, left]), isOwned ? '#6a4429' : '#8fc45a', 2.2);
  return fill(edge, isOwned ? '#452a1a' : '#4a7a34') + ground + (isOwned ? ridges() : blades());
}

/** Four rows of crumbs, and grass that grows in from the edge. */
function ridges(): string {
  const ridge = (i: number) => {
    // A step in k follows the lower left side of the diamond, 8 across and 4.1 down, and a step in
    // i follows the upper left one, 13.2 across and 6.9 up. The first row runs from 18, 76.5 to
    // 58, 97.
    const crumbs = range(6, (k): Point => [18 + i * 13.2 + k * 8, 76.5 - i * 6.9 + k * 4.1]);
    // A positive lift raises the heap. Three are stacked, dark and low, then brown, then small and
    // light, which reads as a mound lit from above.
    const heap = (size: number, lift: number) =>
      crumbs.map(([x, y], k) => oval(x, y - lift, size + (k % 2), size * 0.62)).join('');
    return fill(heap(7, -1.5), '#4a2c1a') + fill(heap(6, 1), '#8f6040') + fill(heap(3, 3), '#b98a5e');
  };
  const tufts = [10, 34, 78, 102].map((x) => {
    // Follows the front edge, whose slope is 28 / 54, or about 0.52, measured from the nearer
    // corner at 2 or 110. So 10 and 102 both give about 91, and 34 and 78 about 104.
    const y = 87 + (x < 56 ? x - 2 : 110 - x) * 0.52;
    return stroke(`M${x} ${y + 1}l-4 -7m4 7l0 -9m0 9l4 -7`, '#5fa83e', 2.4);
  });
  return range(4, ridge).join('') + tufts.join('');
}

const blades = () =>
  range(5, (i) => stroke(`M${30 + i * 12} ${80 + (i % 3) * 5}l-2 -7m2 7l3 -6`, '#5a9a3a', 2)).join('');

/** Charged day by day until it gives what it has gathered. */
export function wishingTree(isFull: boolean): string {
  // Centre and radius of each round of leaves. The first three also get a bright spot, so the low
  // middle one belongs at the end.
  const crowns: [number, number, number][] = [
    [70, 74, 46],
    [150, 70, 48],
    [110, 58, 50],
    [110, 92, 50],
  ];
  // A full tree turns golden and its fruit yellow. The same flag adds the glow, enlarges the fruit
  // from 5 to 8 and opens the eyes.
  const [dark, leaf, bright, fruit] = isFull
    ? ['#9acc52', '#b8e06a', '#dcf6a0', '#ffe06a']
    : ['#5cb04c', '#7ac860', '#a6e088', '#fff4d0'];
  const wishes: [number, number][] = [
    [52, 104],
    [88, 132],
    [134, 130],
    [172, 100],
  ];
  // The crowns are painted in passes, each over all four: outlined discs, plain discs 2 smaller,
  // then lighter ones raised by 8. Finishing one crown at a time would leave outlines across the
  // middle of the foliage.
  return (
    (isFull ? light(110, 80, 120, '#ffe68a', 0.8) : '') +
    fill(oval(110, 214, 60, 11), '#2a3a1a', 0.25) +
    body('M94 212Q102 160 92 116H130Q120 160 128 212Q111 202 94 212Z', '#a8743e') +
    crowns.map(([x, y, r]) => body(oval(x, y, r), dark)).join('') +
    crowns.map(([x, y, r]) => fill(oval(x, y, r - 2), dark)).join('') +
    crowns.map(([x, y, r]) => fill(oval(x, y - 8, r - 10), leaf)).join('') +
    crowns
      .slice(0, 3)
      .map(([x, y, r]) => fill(oval(x - 6, y - 20, r * 0.38, r * 0.26), bright, 0.7))
      .join('') +
    // Every wish hangs on a ribbon of its own.
    wishes.map(([x, y]) => body(`M${x} ${y}h7l2 24l-5 -5l-6 5Z`, '#e0584a')).join('') +
    range(7, (i) => line(oval(58 + i * 17, 52 + ((i * 37) % 52), isFull ? 8 : 5), fruit, 1.8)).join('') +
    face(111, 148, 1, !isFull) +
    smile(111, 158)
  );
}
