/*
 * Paints the climb to the tower at night as one SVG string. The stairs are computed first, from a
 * list of points that also places the lamps and the lantern, so a change to the curve moves them
 * along. Banks of fog lie between the hills and separate far from near. The steps use no random
 * numbers; the hills, stars and fog share one seeded generator and depend on their order.
 */
import { scenery } from '../../../maps/scenery';
import { fill, lerp, light, oval, type Point, points, polygon, range, round, seeded, stroke, tuples } from '../../draw';
import { cliff, dusk, fog, lantern, put, type Stones, sky, stars, tower, veiled } from './parts';

/** Up through the fog to the door of the tower. */
export function paintSteps() {
  const random = seeded(23);
  // From the door in wide bends down to the viewer's feet.
  const way = range(23, (i) => {
    // Far steps crowd together and near ones spread: step 11 gets about 0.29, so it is 125 wide at
    // y 392, and the last is 330 wide at 642. Here wide is the full width.
    const near = (i / 22) ** 1.8;
    const wide = lerp(42, 330, near);
    return {
      x: 768 + Math.sin((1 - near) * 5 + 0.3) * (40 + near * 130) + (1 - near) * 128,
      y: 292 + near * 350,
      wide,
      riser: 3 + near * 14,
    };
  });
  // Because of the slice, way[i] is the step behind the current one. The list runs from far to
  // near, so a nearer step is painted over the one behind it.
  const steps = way.slice(1).map(({ x, y, wide, riser }, i) => {
    const back = way[i];
    const edge = (step: typeof back, side: number) => step.x + (side * step.wide) / 2;
    // The tread starts at the foot of the riser behind and ends at this step's own front edge.
    const top = polygon([
      [edge(back, -1), back.y + back.riser],
      [edge(back, 1), back.y + back.riser],
      [edge({ ...back, x, wide }, 1), y],
      [x - wide / 2, y],
    ]);
    const front = `M${round(x - wide / 2)} ${round(y)}h${round(wide)}v${round(riser)}h${round(-wide)}z`;
    return (
      fill(top, '#8ca0c0') +
      fill(front, '#3c4c74') +
      stroke(`M${round(x - wide / 2)} ${round(y)}h${round(wide)}`, '#dce8f4', 1.5 + riser / 9, 0.85)
    );
  });
  // The foot at 660 lies below the picture, so the base of the rock never shows.
  const hill = (edge: Point[], colors: Stones) => cliff(edge, 660, colors, random);
  const night = { lit: '#546c90', shade: '#2c3c64', top: '#4c7c80' };
  return [
    sky(['#101a3c', '#2c4470', '#6c8cac'], 640),
    light(430, 110, 480, '#dcecff', 0.35) + light(430, 110, 150, '#dcecff', 0.4),
    fill(oval(430, 110, 34), '#f4f8ff', 0.85),
    stars(random, 240, 60),
    ...range(36, () =>
      stroke(
        `M${round(random() * 620)} ${round(420 + random() * 160)}h${round(20 + random() * 60)}`,
        '#c4dcf0',
        2,
        0.4,
      ),
    ),
    fog(400, '#a4c0d4', 0.5, random),
    hill(points`560,640 600,470 680,380 770,316 860,290 960,284 1060,300 1160,350 1300,360 1600,330`, {
      lit: '#647ca0',
      shade: '#3c5078',
      top: '#5c8c8c',
    }),
    put(tower(false, ['#a8b8d0', '#6c80a4', '#44588c']), 906, 292, 0.6),
    light(906, 270, 120, '#a4c0d4', 0.4),
    fog(330, '#b4ccdc', 0.45, random, 5),
    hill(points`330,660 400,560 520,500 640,470 900,452 1150,460 1330,480 1600,470`, night),
    ...tuples`1120,470,0.9 1250,486,1.1 1400,492,1.2 520,520,0.8`.map(([x, y, size]) =>
      put(veiled(scenery.pine.svg, '#243460', 0.55), x, y, size),
    ),
    fog(470, '#b4ccdc', 0.4, random, 6),
    ...steps,
    ...points`4,-1 9,1 14,-1`.map(([at, side]) => {
      // The lamps stand 14 outside the stairs, on alternate sides, and grow as they come closer:
      // at step 9 the size is 0.4 + 9 / 18, so 0.9.
      const { x, y, wide } = way[at];
      return put(
        veiled(scenery.lamp.svg, '#243460', 0.6),
        round(x + side * (wide / 2 + 14)),
        round(y + 6),
        0.4 + at / 18,
      );
    }),
    lantern(round(way[13].x), round(way[13].y - 18), 0.8),
    fog(560, '#8ca8c4', 0.35, random, 6),
    dusk('#080e24', 0.7),
  ].join('');
}
