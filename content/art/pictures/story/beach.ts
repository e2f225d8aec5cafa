/*
 * Paints a shore at dusk as one SVG string, layered from the sky and the far tower through sea and
 * sand to the things lying on it. The hut, the wreck and the tower are functions of their own
 * because other scenes place them again. One seeded generator runs through the stars, the cliff,
 * the waves, the fog and the sand, so the order of the array entries also fixes what each of them
 * looks like.
 */
import { scenery } from '../../../maps/scenery';
import { curve, fill, gradient, light, newId, oval, points, range, round, seeded, stroke, transform } from '../../draw';
import { cliff, dusk, fog, lantern, put, type Random, sky, stars, tower, veiled } from './parts';

/** The fisherman's, with somebody at home. */
export function hut(x: number, y: number, size: number) {
  // The panes are added after the cottage is veiled, so they keep their full glow. Each is a 48
  // point square around its light: for 117 it spans 93 to 141 across and -116 to -68 down.
  const panes = [-117, 117].map(
    (side) =>
      light(side, -92, 180, '#ffb45a', 0.8) +
      fill(`M${side - 24}-116h48v48h-48z`, '#ffe9a0') +
      stroke(`M${side}-116v48M${side - 24}-92h48`, '#7d4a36', 5),
  );
  return put(veiled(scenery.cottage.svg, '#28304c', 0.4) + panes.join(''), x, y, size);
}

/** What the sea has left of the ship; it lies at 950, 430. */
export function wreck() {
  // Each rib is stroked twice along the same path, 15 wide in dark and 9 wide in brown, which
  // leaves a dark rim of 3 on either side. The keel follows later and hides their feet.
  const ribs = range(
    6,
    (i) =>
      stroke(`M${870 + i * 30} ${428 - i * 2}q${-16 + i * 2}-60 ${6 + i * 3}-${94 - i * 9}`, '#2c1c34', 15) +
      stroke(`M${870 + i * 30} ${428 - i * 2}q${-16 + i * 2}-60 ${6 + i * 3}-${94 - i * 9}`, '#94705c', 9),
  );
  const keel = 'M836 420q110 30 230-8l-8 18q-110 34-226 6z';
  const [mast, rag] = ['M1060 428l-14-130 7-2 18 132z', 'M1046 306q50 20 74 74q-40-14-62-10z'];
  return [
    ...ribs,
    fill(keel, '#7c5c54') + stroke(keel, '#2c1c34', 4),
    fill(mast, '#7c5c54') + stroke(mast, '#2c1c34', 3.5),
    fill(rag, '#d8c4c0') + stroke(rag, '#2c1c34', 3.5),
  ].join('');
}

/** Dark, across the water, which is at 410. */
export const farTower = (random: Random) =>
  veiled(
    cliff(
      points`1120,350 1140,262 1190,214 1260,196 1340,212 1400,240 1560,230 1860,240`,
      410,
      { lit: '#5c6894', shade: '#343c6c', top: '#4c7484' },
      random,
    ) + put(tower(false, ['#a4a8cc', '#6c74a4', '#4c5484']), 1254, 204, 0.43),
    '#8c84b4',
    0.25,
  );

/** Where the wreck was washed ashore. */
export function paintBeach() {
  const random = seeded(12);
  // Left open on purpose: the ground fill extends it down to 660, below the picture's foot, while
  // the two foam lines stroke the bare edge.
  const sand = curve(points`-60,430 200,420 480,404 800,392 1100,402 1600,380`, false, 0.17);
  const id = newId();
  // The lower side is 14 shorter than the upper, 7 at each end: a plank of 120 runs from -60 to 60
  // above and from -53 to 53 below. It is drawn around 0, 0 so that it turns about its middle.
  const plank = (x: number, y: number, long: number, turn: number) =>
    put(
      fill(`M${-long / 2}-8h${long}l-7 16h${14 - long}z`, '#8a6454') +
        stroke(`M${-long / 2}-8h${long}l-7 16h${14 - long}zM${-long / 3}-1h${long / 2}`, '#2c1c34', 3.5),
      x,
      y,
      1,
      turn,
    );
  return [
    sky(['#1c2858', '#4c5c9c', '#a48cb4', '#ffc4a0'], 400),
    stars(random, 170, 70),
    light(820, 350, 420, '#ffd8a8', 0.8),
    farTower(random),
    gradient(id, ['#ffd0ac', '#8c94c0', '#4c6498']) + fill('M0 346h1536v120H0z', `url(#${id})`),
    ...range(60, () =>
      stroke(
        `M${round(random() * 1536)} ${round(352 + random() * 46)}h${round(20 + random() * 70)}`,
        '#fff0e0',
        2,
        0.5,
      ),
    ),
    fog(340, '#e4d4e4', 0.5, random),
    (() => {
      const ground = newId();
      return gradient(ground, ['#c4a898', '#8c7484', '#54486c']) + fill(`${sand}V660H-60z`, `url(#${ground})`);
    })(),
    stroke(sand, '#ffffff', 9, 0.75) + transform(stroke(sand, '#e4ecf8', 4, 0.45), 'translate(0 13)'),
    ...range(50, () =>
      fill(
        oval(random() * 1536, 430 + random() * 200, 3 + random() * 26, 1.5 + random() * 4),
        random() < 0.5 ? '#e4c8b0' : '#5c4c6c',
        0.35,
      ),
    ),
    put(veiled(scenery.pine.svg, '#28304c', 0.5), 130, 424, 0.9),
    put(veiled(scenery.pine.svg, '#28304c', 0.5), 60, 440, 1.05),
    hut(330, 408, 0.72),
    put(veiled(scenery.nets.svg, '#28304c', 0.35), 520, 424, 0.7),
    put(veiled(scenery.dinghy.svg, '#28304c', 0.35), 610, 436, 0.8, -6),
    wreck(),
    plank(700, 470, 120, -9),
    plank(1130, 462, 150, 12),
    plank(560, 500, 90, 16),
    put(veiled(scenery.barrels.svg, '#28304c', 0.3), 1180, 440, 0.9),
    lantern(768, 428, 1),
    dusk('#141434', 0.6),
  ].join('');
}
