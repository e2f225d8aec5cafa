/** The board in the sky: five isles, one for each season and the last for the gate, with bridges of light between them. */
import {
  curve,
  darker,
  fill,
  gradient,
  light,
  lighter,
  mix,
  oval,
  type Point,
  polygon,
  range,
  round,
  seeded,
  stroke,
} from '../art/draw';
import { Ink } from '../art/ink';
import { drawRoof } from './buildings';
import type { Layout } from './layout';
import { flat } from './shapes';

/**
 * One piece of the board. Layout scatters the kinds named in trees and small around the cells,
 * which stand in the order of the way.
 */
export interface Isle {
  grass: string;
  trees: string[];
  small: string[];
  cells: Point[];
}

/**
 * A kind named twice is drawn twice as often, since scatter() picks by index: two of three trees
 * in the first isle are peaches. The number of entries sets the number of isles, and the order is
 * that of the way.
 */
const seasons: Omit<Isle, 'cells'>[] = [
  { grass: '#a8dc84', trees: ['peach', 'peach', 'apple'], small: ['redFlowers', 'whiteFlowers', 'tuft', 'bush'] },
  { grass: '#84cc7c', trees: ['bamboo', 'oak', 'oak'], small: ['yellowFlowers', 'tuft', 'berries', 'whiteFlowers'] },
  { grass: '#ecc46c', trees: ['maple', 'redMaple'], small: ['dryTuft', 'yellowFlowers', 'pebble', 'mushrooms'] },
  { grass: '#eaf2fc', trees: ['snowPine'], small: ['snowBush', 'whiteFlowers', 'pebble'] },
  { grass: '#d8c4f4', trees: ['peach'], small: ['whiteFlowers', 'redFlowers', 'whiteFlowers'] },
];

/** Cells of a bridge between two isles. */
const bridge = 2;

/** The board's cells on their isles; those on the bridges belong to none. */
export function islesOf(cells: Point[]): Isle[] {
  // Adding one bridge more than there are makes all parts alike, an isle and the bridge after it.
  // With 43 cells a share is 45 / 5 = 9: seven cells of isle and two of bridge.
  const share = (cells.length + bridge) / seasons.length;
  return seasons.map((season, i) => {
    const from = Math.round(i * share);
    // The end is measured back from the rounded start of the next isle, so a bridge keeps its two
    // cells even when shares are uneven. With 40 cells the share is 8.4, and the first isles take
    // cells 0 to 5 and 8 to 14. The board must be long enough to give each isle a cell, as
    // drawHeaven() reads the first and last of them.
    return { ...season, cells: cells.slice(from, Math.round((i + 1) * share) - bridge) };
  });
}

/**
 * Taken in turn by the cell's number, so cell 1 is rose and cell 5 the plain one. Two equal names
 * side by side, or at both ends of the list, would make neighbours alike.
 */
const plates = ['plate', 'rosePlate', 'goldPlate', 'jadePlate', 'lilacPlate'];
/** Neighbours never look alike. */
export const plateOf = (cell: number) => (cell === 0 ? 'startPlate' : plates[cell % plates.length]);

/** From the middle of an isle to its edge. */
export const shore = 230;

/** Too far away for any way. */
const islets: Point[][] = [
  [
    [2420, 1090],
    [2620, 1090],
  ],
  [
    [500, 530],
    [740, 530],
  ],
];

export function drawHeaven({ width, height, plan, isles, paths }: Layout) {
  // A generator of its own, so painting takes nothing from the layout's. Clouds, rocks and lawns
  // share it, and one more call anywhere changes all that is painted after it.
  const random = seeded(plan.seed + 3);
  // Takes the first path, while boardCells() looks for the first of stone. The road must therefore
  // head the plan's lines.
  const [{ steps }] = paths;
  const [goalX, goalY] = steps[steps.length - 1];
  // Leaving out the first isle shifts the index: here i is the isle before the bridge, and end is
  // the first cell of the isle behind it.
  const bridges = isles.slice(1).map(({ cells: [end] }, i) => {
    const start = isles[i].cells[isles[i].cells.length - 1];
    // indexOf compares by identity. It works because boardCells() and islesOf() pass on the very
    // points of steps; copied or rounded cells would not be found. The + 1 keeps the end itself in
    // the piece.
    return curve(steps.slice(steps.indexOf(start), steps.indexOf(end) + 1), false);
  });
  const way = bridges.join('');
  // Later entries cover earlier ones. All rocks come before the bridges and all meadows after
  // them, so the grass hides the ends of the bridges. The six colours narrow by 24 from 176 to 56,
  // which leaves 12 of each showing on either side of the next.
  return [
    gradient('sky', ['#fff0c4', '#ffd0d4', '#d4b4f0', '#98a4ec', '#7094e0']),
    fill(`M0 0h${width}v${height}H0z`, 'url(#sky)'),
    light(goalX, goalY - 200, 1500, '#fffbe0', 0.95),
    rays(goalX, goalY - 260),
    ...range(46, () => puffs(random() * width, random() * height, 1.6 + random() * 2.2, '#ffffff', 0.3, random)),
    ...range(60, () => puffs(random() * width, random() * height, 0.8 + random() * 1.2, '#ffffff', 0.5, random)),
    ...islets.flatMap((islet) => [rock(islet, '#a8dc84', random, 0.5), lawn(islet, '#a8dc84', random, 0.5)]),
    ...isles.map(({ cells, grass }) => rock(cells, grass, random)),
    stroke(way, '#ffffff', 210, 0.28),
    ...['#ff9cb4', '#ffc88c', '#fff0a0', '#b4f0b4', '#a4d8ff', '#ccb0ff'].map((color, i) =>
      stroke(way, color, 176 - i * 24, 0.9),
    ),
    stroke(way, '#fffaf0', 40, 0.75),
    ...isles.map((isle) => meadow(isle, random)),
  ].join('');
}

function rays(x: number, y: number) {
  const beams = range(18, (i) => {
    // Eighteen beams, 20 degrees apart. Each is 0.12 radians wide, about 7 degrees, so the gaps
    // are wider than the beams.
    const angle = (i * Math.PI) / 9;
    const end = (way: number): Point => [x + 3600 * Math.cos(angle + way), y + 3600 * Math.sin(angle + way)];
    return polygon([[x, y], end(-0.06), end(0.06)]);
  });
  return fill(beams.join(''), '#fffbe0', 0.2);
}

function puffs(x: number, y: number, size: number, color: string, alpha: number, random: () => number) {
  // Six ovals in a row, the middle ones largest: before size and chance they reach 54.5 in the
  // middle and 32.5 at the ends. Every second one sits 22 higher.
  const heap = range(6, (i) => {
    const reach = (60 - Math.abs(i - 2.5) * 11) * size * (0.8 + random() * 0.4);
    return oval(x + (i - 2.5) * 52 * size, y - (i % 2 ? 22 : 0) * size, reach, reach * 0.66);
  });
  return fill(heap.join(''), color, alpha);
}

/** Layer under layer, narrower the deeper it lies, with mist at its foot. */
function rock(cells: Point[], grass: string, random: () => number, size = 1) {
  const wide = 2 * shore * size;
  const line = (down: number) => trace(cells.map(([x, y]): Point => [x, y + down * size]));
  // The deepest layer is painted first, 214 down and 58 percent as wide as the isle. The last lies
  // 24 down at full width, so each covers the upper part of the one before.
  const layers = range(9, (i) => {
    const depth = 1 - i / 8;
    const color = mix('#c4a8d4', '#64549c', depth);
    return stroke(line(24 + depth * 190), color, wide * (1 - depth * 0.42));
  });
  // Falls hang from the second of every three cells, such as 1 and 4 of seven, and from none of
  // the small islets.
  const falls = cells
    .filter((_, i) => i % 3 === 1 && size === 1)
    .map(([x, y]) => {
      // Begins 14 inside the shore, where the grass painted later covers its upper end, and widens
      // from 52 to 76.
      const path = `M${round(x - 26)} ${round(y + shore - 14)}q26 14 52 0l12 190h-76z`;
      return (
        fill(path, '#e4f8ff', 0.85) +
        stroke(
          `M${round(x - 8)} ${round(y + shore + 10)}v150M${round(x + 12)} ${round(y + shore)}v170`,
          '#a4dcf4',
          7,
          0.8,
        )
      );
    });
  const mist = cells.flatMap(([x, y]) => [
    puffs(x, y + (shore + 190) * size, 1.4 + random() * 0.5, '#ffffff', 0.75, random),
    puffs(x + 100, y + (shore + 230) * size, 1.1 + random() * 0.5, '#fff4fc', 0.9, random),
  ]);
  // The darkened grass lies 26 below the lawn and just as wide, so it shows as the lawn's thick
  // lower edge.
  return layers.join('') + stroke(line(26), darker(grass, 0.35), wide) + falls.join('') + mist.join('');
}

/** One place is a line too, however short. */
const trace = (places: Point[]) => (places.length > 1 ? curve(places, false) : `M${places[0]}h1`);

/** Grass with a bright rim. */
function lawn(cells: Point[], grass: string, random: () => number, size = 1) {
  const line = trace(cells);
  const spots = cells.flatMap(([x, y]) =>
    range(4, () => {
      // The order of the calls counts: angle, reach, width, then tint, four numbers for a spot.
      const [angle, reach] = [random() * 6.3, random() * 130 * size];
      const wide = (30 + random() * 50) * size;
      return fill(
        oval(x + reach * Math.cos(angle), y + reach * Math.sin(angle), wide * 1.6, wide * 0.8),
        random() < 0.6 ? lighter(grass, 0.35) : darker(grass, 0.08),
        0.6,
      );
    }),
  );
  const wide = 2 * shore * size;
  // The second stroke is 16 narrower, which leaves a rim of 8 on either side. The shading comes
  // last, over the spots.
  return [
    stroke(line, lighter(grass, 0.6), wide),
    stroke(line, grass, wide - 16),
    ...spots,
    stroke(line, 'url(#lawn)', wide - 30),
  ].join('');
}

/** With the paved way across. */
function meadow({ cells, grass }: Isle, random: () => number) {
  // Three strokes on one line make the borders of the paving, 7 and 9 wide on either side.
  const line = curve(cells, false);
  return [
    lawn(cells, grass, random),
    stroke(line, darker(grass, 0.25), 178),
    stroke(line, '#b8a0b4', 164),
    stroke(line, 'url(#slab)', 146),
  ].join('');
}

/** Roofs of gold over a door full of light. */
export function skyGate() {
  const [marble, gold] = ['#fff8f0', '#f4bc4c'];
  const wing = (side: number) =>
    range(7, (i) => {
      // The feathers shorten from 330 to 174, and the tips of the odd ones bend 30 outwards.
      const feather = `M0 0q${70 - i * 4}-${90 - i * 6} ${side * 30 * (i % 2)}-${330 - i * 26}q-${70 - i * 4} ${150 - i * 12} 0 ${330 - i * 26}z`;
      // All feathers of a wing turn about one root, 190 from the middle, from 24 to 102 degrees.
      // The sign of side turns the other wing the opposite way.
      const turn = `translate(${side * 190} -250) rotate(${side * (24 + i * 13)})`;
      return `<g transform="${turn}">${fill(feather, mix('#fff6dc', '#ffcf9c', i / 9))}${stroke(feather, '#c48a5c', 4)}</g>`;
    }).join('');
  const arch = 'M-92 0v-170q0-92 92-92t92 92v170z';
  const ink = new Ink().at(0).shape('M-300 0l26-40h548l26 40z', '#f4e4f0', { line: 3, shade: [0, -12] });
  ink.shape('M-240-40v-262h480v262z', marble, { line: 3, shade: [-16, 0] });
  for (const x of [-214, -128, 128, 214]) {
    ink.shape(`M${x - 20}-40v-262h40v262z`, '#ffe9c4', { line: 3, shade: [-9, 0] });
    ink.detail(fill(`M${x - 26}-58h52v18h-52zM${x - 26}-304h52v16h-52z`, gold));
  }
  // Must follow the wall and the pillars, as the bright doorway is painted over them and not cut
  // out.
  ink.detail(
    fill(arch, '#fffbe0') + stroke(arch, gold, 16) + stroke('M-104 0v-170q0-104 104-104t104 104v170', '#a8643c', 4),
  );
  drawRoof(ink.at(1), -306, 520, 96, gold);
  ink.at(2).shape('M-140-412v-76h280v76z', marble, {
    line: 3,
    shade: [-12, 0],
    inside: range(5, (i) => fill(oval(-104 + i * 52, -448, 13, 20), '#ffd87a')).join(''),
  });
  drawRoof(ink.at(3), -486, 330, 110, gold);
  ink.at(4).shape(oval(0, -622, 22, 26), '#ff9cb4', flat);
  const glow = light(0, -130, 150, '#ffffff', 1) + light(0, -60, 260, '#fff4c0', 0.75);
  // The wide glow and the wings come before the ink, so the wall, which reaches 240 to either
  // side, hides the wings' roots at 190. The glow of the door comes last and spills over the
  // frame.
  return light(0, -330, 560, '#fff8d0', 0.9) + wing(-1) + wing(1) + ink.svg(8) + glow;
}
