/** Where the tale's fights are fought: its own places, with open ground from 260 down. */
import { scenery } from '../../../maps/scenery';
import {
  curve,
  fill,
  gradient,
  light,
  newId,
  oval,
  type Point,
  points,
  range,
  round,
  seeded,
  stroke,
  transform,
  tuples,
} from '../../draw';
import { farTower, hut, wreck } from './beach';
import { greatLamp, porthole } from './lamp';
import { dusk, fog, put, type Random, sky, stars, tower, veiled } from './parts';

/**
 * The colour that paintShore draws its props towards through veiled, each by its own share; the
 * headland has a bluer one written out in place.
 */
const night = '#28304c';

/** What was drawn to stand at a place stands at another one. */
const resettled = (svg: string, from: [x: number, y: number], to: [x: number, y: number], size: number) =>
  transform(svg, `translate(${to.join(' ')}) scale(${size}) translate(${-from[0]} ${-from[1]})`);

/** The fighters stand in it. */
const pool = (color: string, alpha: number) =>
  transform(light(0, 0, 640, color, alpha), 'translate(768 410) scale(1 .27)');

/**
 * Three numbers are drawn for each stroke, so a different count also changes everything the caller
 * draws afterwards from the same generator.
 */
const ripples = (random: Random, top: number, foot: number, color: string, count = 60) =>
  range(count, () =>
    stroke(
      `M${round(random() * 1536)} ${round(top + random() * (foot - top))}h${round(20 + random() * 60)}`,
      color,
      2,
      0.5,
    ),
  ).join('');

/** Soft spots, larger towards the viewer. */
const patches = (random: Random, colors: string[], count = 60) =>
  range(count, (i) => {
    // One draw sets both depth and size, which keeps the perspective true: 0.5 puts a spot at y
    // 465 with radii of 47 and 6, and 1 would put it on the lower edge at 640.
    const near = random();
    const shape = oval(random() * 1536, 290 + near * 350, 12 + near * 70, 2 + near * 8);
    return fill(shape, colors[i % colors.length], 0.3);
  }).join('');

/**
 * The edge must be an open path that starts at x -60 and ends beyond the right side. The fill then
 * closes it at 660, so neither its sides nor its foot can be seen.
 */
const ground = (edge: string, colors: string[]) => {
  const id = newId();
  return gradient(id, colors) + fill(`${edge}V660H-60z`, `url(#${id})`);
};

/** On the sand before the fisherman's hut. */
export function paintShore() {
  const random = seeded(12);
  const id = newId();
  const sand = curve(points`-60,290 200,282 480,270 800,262 1100,268 1600,256`, false, 0.17);
  // The tower and the wreck carry fixed coordinates, so resettled moves a chosen point of theirs
  // to 0, 0, scales, and then moves it to its new place. The far tower's foot at y 204 lies 206
  // above its waterline of 410, so at 0.6 it lands about 124 above 250.
  return [
    sky(['#1c2858', '#4c5c9c', '#a48cb4', '#ffc4a0'], 236),
    stars(random, 110, 60),
    light(760, 212, 400, '#ffd8a8', 0.8),
    resettled(farTower(random), [1254, 410], [1186, 250], 0.6),
    gradient(id, ['#ffd0ac', '#8c94c0', '#4c6498']) + fill('M0 212h1536v90H0z', `url(#${id})`),
    ripples(random, 216, 262, '#fff0e0'),
    fog(210, '#e4d4e4', 0.4, random),
    ground(sand, ['#d0b4a4', '#9c8898', '#544a74']),
    stroke(sand, '#ffffff', 8, 0.7) + transform(stroke(sand, '#e4ecf8', 4, 0.4), 'translate(0 11)'),
    patches(random, ['#f0d8bc', '#6c5c78']),
    put(veiled(scenery.pine.svg, night, 0.5), 70, 308, 0.8),
    put(veiled(scenery.pine.svg, night, 0.5), 168, 298, 0.7),
    hut(318, 300, 0.5),
    put(veiled(scenery.nets.svg, night, 0.35), 452, 300, 0.46),
    resettled(veiled(wreck(), night, 0.2), [950, 430], [1290, 304], 0.6),
    put(veiled(scenery.barrels.svg, night, 0.3), 1440, 330, 0.8),
    put(veiled(scenery.dinghy.svg, night, 0.3), 150, 420, 1, -6),
    pool('#ffe0b4', 0.5),
    dusk('#141434', 0.5),
  ].join('');
}

/** At the end of the steps, before the door of the tower. */
export function paintHeadland() {
  const random = seeded(23);
  const meadow = curve(points`-60,330 180,296 420,274 768,262 1100,270 1380,288 1600,320`, false, 0.17);
  // From the door in a bend to the viewer's feet.
  const way = range(15, (i) => {
    // The power keeps the far end of the path slow and narrow. Halfway, near is 0.5 and its power
    // about 0.31, so y is 391 and wide about 80; at 1, y is 668, already below the picture. The
    // sine is multiplied by near, so the path starts exactly at 768 and swings out more as it
    // comes closer.
    const near = i / 14;
    return { x: 768 - 150 * Math.sin(near * 4.4) * near, y: 268 + near ** 1.7 * 400, wide: 15 + near ** 1.7 * 210 };
  });
  // Here wide is half the width of the path, as it is added on both sides of the middle.
  const edge = (side: number) => way.map(({ x, y, wide }): Point => [x + side * wide, y]);
  // Down the left edge and back up the right one; without the reversal the outline would cross
  // itself.
  const path = curve([...edge(-1), ...edge(1).reverse()], true, 0.17);
  // The narrow point at the door gets no slabs. Every second row is moved sideways by a fifth of
  // wide, so the joints don't line up.
  const slabs = way
    .slice(1)
    .flatMap(({ x, y, wide }, i) =>
      [-0.62, 0, 0.62].map((side) =>
        fill(oval(x + (side + (i % 2) * 0.2) * wide, y - 4, wide * 0.24, 1.5 + wide * 0.045), '#e4ecf8', 0.4),
      ),
    );
  // The tower goes in before the ground: its foot is at 272 while the meadow's edge there is at
  // 262, so the grass hides the last 10 points. The pool of light and the dusk come last because
  // they must tint everything below them.
  return [
    sky(['#141e44', '#34508c', '#86a4cc'], 340),
    light(470, 96, 270, '#dcecff', 0.7) + fill(oval(470, 96, 34), '#f4f8ff', 0.9),
    stars(random, 180, 70),
    ripples(random, 236, 300, '#d4e4f4'),
    fog(240, '#b4cce0', 0.6, random),
    put(tower(false, ['#b4c4dc', '#7488ac', '#44588c']), 768, 272, 0.62),
    light(768, 262, 110, '#b4d0e4', 0.4),
    ground(meadow, ['#74a08c', '#44746c', '#1c3848']),
    stroke(meadow, '#b4dcc4', 4, 0.7),
    fill(path, '#a4b4cc', 0.6) + stroke(path, '#2c5068', 3, 0.4),
    ...slabs,
    patches(random, ['#98c8a8', '#24504c']),
    ...tuples`80,330,0.95 200,316,0.8 1330,312,0.8 1450,330,0.95`.map(([x, y, size]) =>
      put(veiled(scenery.pine.svg, '#243460', 0.5), x, y, size),
    ),
    ...tuples`690,290,0.34 846,290,0.34 340,332,0.6 1196,332,0.6`.map(([x, y, size]) =>
      put(veiled(scenery.lamp.svg, '#243460', 0.5), x, y, size),
    ),
    ...tuples`130,420,0.9 250,480,1 300,392,0.8 380,560,1 620,316,0.6 930,312,0.6 1180,560,1 1270,404,0.8 1330,492,1 1440,430,0.9`.map(
      ([x, y, size], i) => put(veiled(scenery[i % 3 ? 'tuft' : 'whiteFlowers'].svg, '#243460', 0.4), x, y, size),
    ),
    fog(300, '#b4ccdc', 0.25, random, 6),
    pool('#dcecf4', 0.45),
    dusk('#080e24', 0.55),
  ].join('');
}

/** Round the great lamp, in the light of one small flame. */
export function paintLampRoom() {
  // The boards are 74 apart at the wall and 250 apart at the lower edge, so they all aim at one
  // point near y 106. The middle one, with i at 12, stays upright.
  const boards = range(25, (i) =>
    stroke(`M${768 + (i - 12) * 74} 264L${768 + (i - 12) * 250} 640`, '#2c1c34', 3, 0.45),
  );
  // Drawn in the coordinates of greatLamp, over its wick, and moved together with it below; a
  // change to the lamp's burner has to be followed here.
  const flame =
    fill('M768 352q-34-10-24-44q6-20 22-44q4 24 18 36q20 34-16 52z', '#ff9c3c') +
    fill('M768 350q-18-8-12-26q6-12 12-24q4 14 10 22q8 20-10 28z', '#fff2b0');
  // The lamp's foot goes from 452 to 300 at a size of 0.56, which brings the base of the flame
  // from 352 to 244. The flame is painted after the lamp, since the nearly opaque glass would
  // otherwise hide it.
  return [
    sky(['#3c3054', '#6c5468', '#584058'], 270),
    ...range(17, (i) => stroke(`M${i * 96} 0v270`, '#2c1c38', 3, 0.5)),
    ...points`150,0.6 380,0.64 1156,0.64 1386,0.6`.map(([x, size]) => porthole(x, 146, size)),
    ground('M-60 262H1600', ['#a47c74', '#7c5868', '#48344c']),
    ...boards,
    fill('M0 252h1536v14H0z', '#8c6868') + stroke('M0 267h1536', '#2c1c34', 4),
    fill('M0 0h1536v22Q768 52 0 22z', '#2c2040') + stroke('M0 24Q768 54 1536 24', '#7c5c64', 12),
    fill(oval(768, 306, 160, 24), '#1c1028', 0.5),
    light(768, 210, 380, '#ffb45a', 0.75),
    resettled(greatLamp() + light(768, 310, 190, '#ffd07a', 1) + flame, [768, 452], [768, 300], 0.56),
    put(scenery.mapTable.svg, 220, 322, 0.9),
    put(scenery.crates.svg, 1290, 318, 0.8),
    put(scenery.barrels.svg, 1390, 336, 0.9),
    pool('#ffd89c', 0.7),
    dusk('#120c20', 0.55),
  ].join('');
}
