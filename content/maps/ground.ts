/*
 * Turns a layout into a picture of any part of the map. The ground is one long SVG text, painted
 * in bands from the lawn up to the bridges and kept for each layout, so further parts of the same
 * map reuse it. Things are then set on it as references to shared definitions, and the air, if the
 * plan names one, is laid over everything. Randomness comes from the plan's seed, so the ground of
 * a plan looks the same whenever it is drawn.
 */
import { curve, darker, fill, lighter, outlineColor, type Point, range, round, seeded, stroke } from '../art/draw';
import { type Picture, raster } from '../art/raster';
import { airs } from './air';
import { cornersOf, turn } from './corners';
import { drawHeaven } from './heaven';
import { type Layout, quayWidth, type Way } from './layout';
import { isRoad, patterns, pier, plaza } from './paving';
import type { Colors, Line, LineKind } from './plans';
import { scenery } from './scenery';
import { rails } from './starfall';

const shapes = Object.entries(scenery).map(([kind, { svg }]) => `<g id="${kind}">${svg}</g>`);
export const definitions = `<defs>${shapes.join('')}${patterns}</defs>`;

/**
 * kind has to be a key of scenery, since the reference finds its picture by the id given in
 * shapes.
 */
export const place = (kind: string, x: number, y: number) => `<use href="#${kind}" x="${x}" y="${y}"/>`;

/**
 * Keyed by the layout object itself: an entry can go once nobody holds the layout, but a layout
 * changed in place keeps its old ground.
 */
const grounds = new WeakMap<Layout, string>();

/** A part of the map as a picture. What reaches in from outside is drawn too. */
export function drawPart(layout: Layout, x: number, y: number, width: number, height: number, scale: number): Picture {
  // A thing's y is its foot, so one standing below the part may still rise into it; hence the
  // wider margin of 480 at the bottom. Elsewhere it is at least 320 * 1.4 = 448, and 672 for a
  // radius of 480.
  const shown = layout.things.filter((thing) => {
    const reach = Math.max(thing.radius, 320) * 1.4;
    return Math.abs(thing.x - x - width / 2) < width / 2 + reach && thing.y > y - reach && thing.y < y + height + 480;
  });
  let ground = grounds.get(layout);
  if (!ground) grounds.set(layout, (ground = layout.plan.board ? drawHeaven(layout) : drawGround(layout)));
  const things = shown.map((thing) => place(thing.kind, thing.x, thing.y)).join('');
  const { air } = layout.plan;
  // The whole ground and air are handed over, moved by -x and -y so that the wanted corner comes
  // to the origin.
  return raster(
    definitions + ground + things + (air ? airs[air](layout) : ''),
    { width, height, originX: -x, originY: -y },
    scale,
  );
}

/** Of roads, rivers and bridges. */
export const usual: Colors = {
  road: ['#d6ad74', '#e6c68f'],
  water: ['#ecd79c', '#4f9fc0', '#6cc3dc', '#85d3e6', '#d8f5fa'],
  bridge: ['#c98f5a', '#94603f', '#b5473a'],
};

function drawGround(layout: Layout) {
  const { plan, width, height } = layout;
  const { road, water } = { ...usual, ...plan.colors };
  const [bank, deep, face, shine] = water;
  // patches and waves share this generator and run in that order, so one more number drawn in
  // patches would shift the waves as well.
  const random = seeded(plan.seed + 1);
  // extra is added to the line's own width and may be negative: a dirt road of 120 gets an edge of
  // 154, a surface of 126 and a lighter middle of 84.
  const draw = (lines: Line[], color: string, extra: number, alpha = 1) =>
    lines.map((line) => stroke(curve(line.points, false), color, line.width + extra, alpha)).join('');
  const corners = cornersOf(layout.paths.filter(isRoad));
  const lines = (kind: LineKind, color: string, extra: number, alpha?: number) => {
    const own = plan.lines.filter((line) => line.kind === kind);
    const turns = corners.filter((corner) => corner.kind === kind).map((corner) => fill(turn(corner, extra), color));
    return draw(own, color, extra, alpha) + turns.join('');
  };
  const all = `M0 0h${width}v${height}H0z`;
  const quays = plan.lines.filter(({ quay }) => quay);
  // Later entries cover earlier ones, so bands of one kind go from wide to narrow. Quays lie
  // between the bank and the water, which leaves their inner edge under the river, and bridges
  // come last to cross both water and roads.
  return [
    fill(all, plan.grass),
    patches(layout, random),
    fill(all, 'url(#lawn)'),
    lines('dirt', darker(plan.grass, 0.3), 34),
    lines('dirt', road[0], 6),
    lines('dirt', road[1], -36),
    lines('dirt', 'url(#gravel)', -20),
    lines('water', darker(plan.grass, 0.35), 78),
    lines('water', bank, 50),
    draw(quays, '#a08c70', 2 * quayWidth + 34),
    draw(quays, 'url(#slab)', 2 * quayWidth),
    draw(quays, '#8f8078', 58),
    draw(quays, '#e6dccb', 44),
    lines('water', deep, 8),
    lines('water', face, -14),
    lines('water', shine, -150, 0.8),
    waves(layout, random),
    lines('stone', '#a08c70', 34),
    lines('stone', 'url(#slab)', 0),
    ...(plan.town ? plan.clearings.map(plaza) : []),
    ...plan.lines.filter(({ kind }) => kind === 'pier').map(pier),
    ...layout.paths.filter(({ kind }) => kind === 'rails').map(({ steps }) => rails(steps)),
    bridges(layout),
  ].join('');
}

/** Lighter and darker spots, so that no lawn is one flat colour. */
function patches({ plan, width, height }: Layout, random: () => number) {
  // The count follows the size of the map: 29 columns by 20 rows give 100 spots.
  const count = Math.round((plan.columns * plan.rows) / 5.8);
  return range(count, (i) => {
    const [x, y, size] = [random() * width, random() * height, 130 + random() * 260];
    const edge = range(9, (corner): Point => {
      const reach = size * (0.75 + random() * 0.5);
      return [x + reach * 1.5 * Math.cos(corner * 0.698), y + reach * 0.8 * Math.sin(corner * 0.698)];
    });
    return fill(curve(edge), i % 2 ? lighter(plan.grass, 0.3) : darker(plan.grass, 0.1), 0.6);
  }).join('');
}

function waves({ paths, plan }: Layout, random: () => number) {
  const rivers = paths.filter(({ kind }) => kind === 'water');
  const [crest] = (plan.colors?.water ?? usual.water).slice(-1);
  return rivers
    .flatMap(({ width, steps }) =>
      steps
        .filter((_, i) => i % 2)
        .map(([x, y]) => {
          const start = `M${round(x + (random() - 0.5) * width * 0.7)} ${round(y)}`;
          return stroke(`${start}q18-12 36 0t36 0`, crest, 6, 0.8);
        }),
    )
    .join('');
}

/** Planks and railings where a road meets water. */
function bridges({ paths, plan }: Layout) {
  const colors = plan.colors?.bridge ?? usual.bridge;
  const roads = paths.filter(isRoad);
  return paths
    .filter(({ kind }) => kind === 'water')
    .flatMap((river) => roads.flatMap((road) => crossings(river, road).map((at) => bridge(river, road, at, colors))))
    .join('');
}

/** The steps of a road at which it comes to a river, each river bend once. */
function crossings(river: Way, road: Way) {
  const near = ([x, y]: Point) => river.steps.some(([riverX, riverY]) => Math.hypot(riverX - x, riverY - y) < 75);
  // Counts the step where the road comes near, not the ones that stay near: far, near, near, far,
  // near gives [1, 4]. A road that begins at the river has no earlier step to compare and gets no
  // bridge there.
  return road.steps.flatMap((step, i) => (i > 0 && near(step) && !near(road.steps[i - 1]) ? [i] : []));
}

function bridge(river: Way, road: Way, at: number, [wood, joint, paint]: Colors['bridge']) {
  const [x, y] = road.steps[at];
  // At the road's last step the one before gives the direction instead. It exists, since crossings
  // returns no index below 1.
  const [nextX, nextY] = road.steps[at + 1] ?? road.steps[at - 1];
  const angle = (Math.atan2(nextY - y, nextX - x) * 180) / Math.PI;
  const half = road.width / 2 + 14;
  // Half the length of the deck, as half is half its breadth: a river of 200 and a road of 120
  // give 190 and 74, so a deck of 380 by 148.
  const length = river.width / 2 + 90;
  const deck = `h${2 * length}v${2 * half}h${-2 * length}z`;
  const planks = range(Math.floor(length / 20), (i) => stroke(`M${-length + i * 40} ${-half}v${2 * half}`, joint, 5));
  const rails = [-half, half].map((rail) => {
    const path = `M${-length} ${round(rail)}H${length}`;
    return stroke(path, outlineColor, 26) + stroke(path, paint, 16);
  });
  const parts = [
    fill(`M${-length} ${-half + 26}${deck}`, '#2f5f70', 0.35),
    fill(`M${-length} ${-half}${deck}`, wood),
    ...planks,
    ...rails,
  ];
  return `<g transform="translate(${round(x)} ${round(y)}) rotate(${round(angle)})">${parts.join('')}</g>`;
}
