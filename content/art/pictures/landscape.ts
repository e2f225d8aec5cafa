import { scenery } from '../../maps/scenery';
import {
  curve,
  darker,
  fill,
  gradient,
  light,
  lighter,
  mix,
  newId,
  oval,
  type Point,
  range,
  round,
  seeded,
  stroke,
  transform,
  tuples,
} from '../draw';

/** As large as the widest stage; narrower ones show the middle. */
export const view = { width: 1536, height: 640 };

/** A battle shows its ground this much larger than the picture is. */
const battleZoom = 1.4;
/** Blows shake the field, and its edges must not show. */
const beyondStage = 1.05;

/** What a battlefield is drawn as. */
export const battleView = { ...view, scale: beyondStage / battleZoom };

export interface Landscape {
  seed: number;
  /** Colours from top to bottom. */
  sky: string[];
  ground: string[];
  /** Colours of the hills, the farthest first. */
  hills: string[];
  /** Light patches on the ground. */
  patch: string;
  sun: string;
  clouds?: string;
  /** Blades of grass in the foremost corners. */
  blades: string;
  /** What stands in a row at the horizon, and what lies about before it. */
  row: string[];
  small: string[];
  bushes?: boolean;
  /** A great sight in front of the hills. */
  sight?: () => string;
}

const horizon = 250;

/** A field to fight on, with its horizon in the upper half. */
export function paintLandscape(look: Landscape) {
  const random = seeded(look.seed);
  return [
    paintSky(look.sky, look.sun, [1060, 90], random, look.clouds),
    ...look.hills.map((color, i) => hillside(color, 130 - i * 38, 95 - i * 12, random)),
    look.sight?.() ?? '',
    distantRow(look, random),
    paintGround(look, random),
    litter(look, random),
    foreground(look, random),
  ].join('');
}

type Random = () => number;

export function paintSky(colors: string[], sun: string, [x, y]: Point, random: Random, clouds?: string) {
  const id = newId();
  const open = 190;
  const flock = range(7, (i) => {
    const along = (i + 0.2 + random() * 0.6) * (view.width / 7);
    const beside = Math.abs(along - x) < open ? x + Math.sign(along - x) * open : along;
    return cloud(beside, 30 + random() * 100, 0.6 + random() * 0.7, clouds);
  });
  const disc = light(x, y, 230, sun) + fill(oval(x, y, 42), sun);
  return gradient(id, colors) + fill(`M0 0h${view.width}v${view.height}H0z`, `url(#${id})`) + disc + flock.join('');
}

/** Its flat foot is darker than its round top. */
export function cloud(x: number, y: number, size: number, color = '#ffffff') {
  const puffs = tuples`0,0,46 46,7,34 -44,9,30 14,-15,32 -20,-9,28`;
  const shape = (shift: number, share: number) =>
    puffs
      .map(([dx, dy, radius]) => oval(x + dx * size, y + (dy + shift) * size, radius * size, radius * size * share))
      .join('');
  return fill(shape(4, 0.5), mix(color, '#b9a8d4', 0.35), 0.4) + fill(shape(0, 0.46), color, 0.75);
}

export function place(name: string, x: number, y: number, size: number) {
  return transform(scenery[name].svg, `translate(${round(x)} ${round(y)}) scale(${Math.round(size * 100) / 100})`);
}

function hillside(color: string, height: number, step: number, random: Random) {
  const crest: Point[] = [];
  for (let x = -80; x <= view.width + 100; x += step) crest.push([x, horizon - height * (0.35 + random() * 0.75)]);
  const shape = curve([[-90, 400], ...crest, [view.width + 110, 400]], true, 0.14);
  return fill(shape, color) + stroke(shape, lighter(color, 0.25), 2.5, 0.6);
}

/** A far row in the haze, then a near one. */
function distantRow({ row, hills, bushes }: Landscape, random: Random) {
  const line = (depth: number, step: number) => {
    let drawn = '';
    for (let x = 0; x < view.width; x += step * (0.7 + random() * 0.8)) {
      const name = row[Math.floor(random() * row.length)];
      drawn += place(name, x, horizon - 2 + depth * 24 + random() * 4, depth * (0.85 + random() * 0.35));
    }
    return drawn;
  };
  const id = newId();
  const veil = `<stop stop-color="${hills[0]}" stop-opacity="0"/><stop offset="1" stop-color="${hills[0]}" stop-opacity=".75"/>`;
  const haze = `<linearGradient id="${id}" x2="0" y2="1">${veil}</linearGradient>${fill(`M0 110h${view.width}v170H0z`, `url(#${id})`)}`;
  const hedge = bushes
    ? range(30, (i) => place('bush', i * 52 + random() * 30, horizon + 18, 0.4 + random() * 0.25))
    : [];
  return line(0.26, 38) + haze + line(0.42, 72) + hedge.join('');
}

function paintGround({ ground, patch }: Landscape, random: Random) {
  const id = newId();
  const edge = `M0 ${horizon + 18}Q380 ${horizon - 6} 768 ${horizon + 10}T${view.width} ${horizon + 8}`;
  const patches = range(34, (i) => {
    const near = random();
    const shape = oval(random() * view.width, horizon + 40 + near * 340, 60 + near * 150, 6 + near * 16);
    return fill(shape, i % 3 ? patch : darker(ground[1], 0.12), 0.38);
  });
  return [
    gradient(id, ground),
    fill(`${edge}V${view.height}H0z`, `url(#${id})`),
    stroke(edge, lighter(ground[0], 0.5), 5),
    ...patches,
  ].join('');
}

/** Stones and flowers, few where the fighters stand. */
function litter({ small }: Landscape, random: Random) {
  const spots = range(60, () => [random() * view.width, horizon + 34 + random() ** 0.8 * 350, random()]);
  return spots
    .filter(([x, y, luck]) => y < 310 || y > 590 || x < 260 || x > 1276 || luck < 0.2)
    .sort((a, b) => a[1] - b[1])
    .map(([x, y, luck]) => place(small[Math.floor(luck * small.length)], x, y, 0.35 + (y - horizon) / 620))
    .join('');
}

function foreground({ blades, ground }: Landscape, random: Random) {
  const blade = (root: number, height: number, bend: number, haze: number) => {
    const outline: Point[] = [
      [root - 12, 660],
      [root + bend * 0.4 - 7, 650 - height * 0.6],
      [root + bend, 650 - height],
      [root + bend * 0.5 + 9, 650 - height * 0.55],
      [root + 13, 660],
    ];
    return fill(curve(outline), mix(blades, ground[1], haze));
  };
  const corner = (x: number, way: number) =>
    range(11, (i) =>
      blade(x + way * i * 22, (150 - i * 11) * (0.7 + random() * 0.5), way * (14 + random() * 46), i % 3 ? 0.12 : 0.35),
    ).join('');
  return corner(-14, 1) + corner(view.width + 14, -1);
}
