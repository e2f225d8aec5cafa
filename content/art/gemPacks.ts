/*
 * Draws six packs of gems, from a loose handful to a laden ship, as SVG markup without the
 * surrounding svg element. For each pack the shadow comes first, then what stands behind the heap,
 * the gems, what holds them, and the sparkles, so the order of joining alone decides what covers
 * what. The holders are built once on loading, while shadow, heap and sparkles are made when a
 * pack's function is called. The index of a pack sets its shadow, its sparkles and the seed of its
 * heap.
 */
import { darker, lighter, outlineColor, polygon, range, round, seeded } from './draw';

export const packWidth = 200;
export const packHeight = 140;

/**
 * `wood` and `gold` must stand above `packs`: that list calls `pouch`, `lid`, `box` and the others
 * while the module loads, and they read these two at once.
 */
const wood = '#b9743c';
const gold = '#ffcf5a';
const gemTones = ['#b56cff', '#dc7cff', '#8f66ff', '#ff82d2'];

/** Each larger than the one before, on 200 by 140 points: what lies behind the gems, the gems, what holds them. */
const packs: { behind?: string; heap: Heap; front?: string }[] = [
  { heap: { count: 6, x: 100, y: 110, wide: 44, high: 34, size: 20 } },
  { heap: { count: 12, x: 100, y: 62, wide: 30, high: 26, size: 15 }, front: pouch() },
  {
    behind: lid(58, 84, 30),
    heap: { count: 18, x: 100, y: 80, wide: 36, high: 28, size: 15 },
    front: box(52, 78, 96, 42),
  },
  {
    behind: lid(44, 112, 44),
    heap: { count: 28, x: 100, y: 74, wide: 51, high: 38, size: 16 },
    front: box(36, 72, 128, 54),
  },
  { heap: { count: 40, x: 100, y: 66, wide: 65, high: 46, size: 16 }, front: wagon() },
  { behind: rigging(), heap: { count: 40, x: 100, y: 84, wide: 70, high: 26, size: 14 }, front: hull() },
];

export const gemPacks = packs.map(({ behind = '', heap, front = '' }, i) => () => {
  // The shadow widens with the pack, from a half width of 52 for the first to 87 for the sixth.
  const ground = `<ellipse cx="100" cy="127" rx="${52 + i * 7}" ry="8" fill="#120903" opacity=".3"/>`;
  return ground + behind + pile(heap, i) + front + sparkles(i);
});

interface Heap {
  count: number;
  /** The middle of its foot, and how far it reaches. */
  x: number;
  /**
   * The foot of the heap; gems are piled upwards from here, towards smaller y.
   */
  y: number;
  wide: number;
  high: number;
  size: number;
}

/** Those below lie over those above, as they would have rolled. */
function pile({ count, x, y, wide, high, size }: Heap, seed: number): string {
  // Each pack has its own seed. The calls of `random` are taken in turn, so one more or one fewer
  // changes every gem after it.
  const random = seeded(seed + 5);
  const gems = range(count, (i) => {
    // Runs from near 0 at the top to near 1 at the foot, so later gems are lower and lie over
    // earlier ones. For six gems it goes from 0.083 to 0.917.
    const height = (i + 0.5) / count;
    // The root makes the heap round instead of pointed: with `wide` 44 the first of six gems may
    // lie 12.7 from the middle, the last 42.1.
    const reach = wide * Math.sqrt(height);
    // Steps of 0.618, wrapped at 1, spread neighbours far apart without a visible pattern. The
    // first three shares are 0, -0.764 and 0.472 of the reach.
    const across = ((0.5 + i * 0.618) % 1) * 2 - 1;
    return gem(x + across * reach, y - high * (1 - height), size * (0.85 + 0.3 * random()), random() * 70 - 35, i);
  });
  return gems.join('');
}

/**
 * The gem is drawn round 0,0 and then turned and moved, so it turns about its own middle. `size`
 * is half its width.
 */
function gem(x: number, y: number, size: number, angle: number, i: number): string {
  const tone = gemTones[i % gemTones.length];
  const [w, h] = [size, size * 0.92];
  // The widest line lies above the middle, since y grows downwards: for size 20 it is at -4.6,
  // between -18.4 and 18.4.
  const girdle = -h * 0.25;
  const outline = polygon([
    [-w * 0.55, -h],
    [w * 0.55, -h],
    [w, girdle],
    [0, h],
    [-w, girdle],
  ]);
  const facet = (color: string, ...corners: [number, number][]) => `<path d="${polygon(corners)}" fill="${color}"/>`;
  return `<g transform="translate(${round(x)} ${round(y)}) rotate(${round(angle)})">
    <path d="${outline}" fill="${tone}" stroke="${outlineColor}" stroke-width="2.4" stroke-linejoin="round"/>
    ${facet(darker(tone, 0.3), [w * 0.4, girdle], [w, girdle], [0, h])}
    ${facet(lighter(tone, 0.25), [-w, girdle], [-w * 0.4, girdle], [0, h])}
    ${facet(lighter(tone, 0.5), [-w * 0.55, -h], [w * 0.55, -h], [w * 0.4, girdle], [-w * 0.4, girdle])}</g>`;
}

/**
 * One sparkle more for each pack: the first shows one, the sixth all six. A seventh pack would
 * need another place here.
 */
function sparkles(i: number): string {
  const places = [
    [62, 50],
    [146, 34],
    [100, 18],
    [40, 84],
    [168, 70],
    [120, 8],
  ];
  return places
    .slice(0, 1 + i)
    .map(([x, y], at) => {
      const r = at % 2 ? 5 : 8;
      // Four curves, each bent towards the middle, give a star with four thin points.
      return `<path d="M${x} ${y - r}Q${x} ${y} ${x + r} ${y}Q${x} ${y} ${x} ${y + r}Q${x} ${y} ${x - r} ${y}Q${x} ${y} ${x} ${y - r}Z" fill="#fff"/>`;
    })
    .join('');
}

function solid(path: string, fill: string, width = 3): string {
  return `<path d="${path}" fill="${fill}" stroke="${outlineColor}" stroke-width="${width}" stroke-linejoin="round"/>`;
}

function pouch(): string {
  const cloth = '#d96a5a';
  return (
    solid('M72 66Q40 84 44 108Q48 128 100 128Q152 128 156 108Q160 84 128 66Q100 78 72 66Z', cloth) +
    `<path d="M58 92Q54 108 66 118" stroke="${lighter(cloth)}" stroke-width="6" stroke-linecap="round" fill="none"/>` +
    `<path d="M140 88Q150 104 136 120Q120 126 100 126Q132 116 140 88Z" fill="${darker(cloth)}" opacity=".6"/>` +
    solid('M68 62Q100 76 132 62L134 71Q100 86 66 71Z', gold, 2.5) +
    solid('M94 78L84 98L93 96L100 82L110 100L116 94L106 78Z', gold, 2.5)
  );
}

/** Open, behind what lies in the chest. */
function lid(x: number, width: number, height: number): string {
  // The lid rises `height` above 74 but reaches down to 78. A chest whose top lies lower than 78
  // would leave a gap between the two.
  const [right, top] = [x + width, 74 - height];
  const arch = `M${x} 78V${top + 14}Q${x} ${top} ${x + 14} ${top}H${right - 14}Q${right} ${top} ${right} ${top + 14}V78Z`;
  const inside = `M${x + 8} 78V${top + 18}Q${x + 8} ${top + 8} ${x + 18} ${top + 8}H${right - 18}Q${right - 8} ${top + 8} ${right - 8} ${top + 18}V78Z`;
  return `${solid(arch, gold)}<path d="${inside}" fill="${darker(wood, 0.55)}"/>`;
}

/**
 * The lock and its keyhole stand at a fixed 100 across, so `x` and `width` must centre the chest
 * there, as 52 with 96 and 36 with 128 do.
 */
function box(x: number, y: number, width: number, height: number): string {
  // A band is 12 wide, so starting the second 22 before the right edge leaves the same 10 outside
  // it as on the left.
  const band = (at: number) => solid(`M${at} ${y}H${at + 12}V${y + height}H${at}Z`, gold, 2);
  const plank = `<path d="M${x + 2} ${y + height * 0.55}H${x + width - 2}" stroke="${darker(wood)}" stroke-width="3"/>`;
  const lock = solid(`M91 ${y - 3}H109V${y + 15}Q100 ${y + 22} 91 ${y + 15}Z`, lighter(gold), 2.5);
  return (
    solid(`M${x} ${y}H${x + width}L${x + width - 4} ${y + height}H${x + 4}Z`, wood) +
    `<path d="M${x + 3} ${y + 3}H${x + width - 3}V${y + 9}H${x + 3}Z" fill="${lighter(wood)}"/>` +
    plank +
    band(x + 10) +
    band(x + width - 22) +
    lock +
    `<circle cx="100" cy="${y + 7}" r="3" fill="${outlineColor}"/>`
  );
}

function wagon(): string {
  const iron = '#8fa0b8';
  const wheel = (x: number) =>
    `<circle cx="${x}" cy="117" r="13" fill="${darker(iron, 0.5)}" stroke="${outlineColor}" stroke-width="3"/>` +
    `<circle cx="${x}" cy="117" r="5" fill="${gold}" stroke="${outlineColor}" stroke-width="2"/>`;
  const rivet = (x: number) => `<circle cx="${x}" cy="73" r="2.6" fill="${darker(iron, 0.6)}"/>`;
  // The wheels come last and overlap the lower edge of the wagon.
  return (
    solid('M24 66H176L160 112H40Z', iron) +
    `<path d="M30 84H170L164 102H36Z" fill="${darker(iron, 0.3)}"/>` +
    solid('M18 64H182V80H18Z', lighter(iron)) +
    range(7, (i) => rivet(31 + i * 23)).join('') +
    wheel(62) +
    wheel(138)
  );
}

function rigging(): string {
  const sail = '#fff3dc';
  // The mast reaches down to 92, below the rim of the hull, which is drawn later and hides its
  // foot.
  return (
    solid('M97 4H103V92H97Z', wood, 2.5) +
    solid('M106 10Q150 22 154 58Q128 50 106 54Z', sail) +
    solid('M94 14Q60 26 52 56Q74 50 94 54Z', lighter('#f2a0b8')) +
    solid('M103 2L126 -2L118 7L103 10Z', '#e0604a', 2)
  );
}

function hull(): string {
  // The waves are drawn last and cover the bottom of the hull, so that the ship lies in the water.
  return (
    solid('M12 78Q100 96 188 70Q182 112 150 126H54Q22 116 12 78Z', wood) +
    `<path d="M18 92Q100 110 184 85" stroke="${darker(wood)}" stroke-width="3" fill="none"/>` +
    `<path d="M12 78Q100 96 188 70L186 80Q100 105 15 88Z" fill="${gold}" stroke="${outlineColor}" stroke-width="2.5" stroke-linejoin="round"/>` +
    range(
      4,
      (i) =>
        `<circle cx="${64 + i * 25}" cy="112" r="5" fill="${darker(wood, 0.6)}" stroke="${gold}" stroke-width="2"/>`,
    ).join('') +
    '<path d="M6 128Q20 118 34 128T62 128T90 128T118 128T146 128T174 128T196 126V138H6Z" fill="#5ac0e8" stroke="#2f7fb0" stroke-width="2"/>'
  );
}
