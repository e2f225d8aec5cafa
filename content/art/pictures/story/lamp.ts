/*
 * Paints the room at the top of the tower, with the great lamp unlit in the middle, as one SVG
 * string. The window and the lamp are separate functions because the lit version of the room uses
 * them too. The lamp is drawn at fixed coordinates, so whoever wants it elsewhere must transform
 * the whole drawing. Walls, floor and ceiling come first, then the lamp and the furniture, and the
 * dust, fog and dusk lie over all of it.
 */
import { scenery } from '../../../maps/scenery';
import { darker, fill, gradient, light, lighter, newId, oval, points, range, round, seeded, stroke } from '../../draw';
import { dusk, fog, put, sky, star } from './parts';

const [wood, brass] = ['#5c4460', '#c8944c'];

/** A round window, and the mist behind it. */
export function porthole(x: number, y: number, size: number) {
  // The radii of the glass: at a size of 0.6 they are 55.2 and 67.2. The rims scale along with
  // them, but the bars and the glow keep fixed widths, so a small window has relatively heavier
  // bars.
  const [wide, high] = [92 * size, 112 * size];
  const bars = `M${x} ${y - high}v${2 * high}M${x - wide} ${y}h${2 * wide}`;
  const id = newId();
  return [
    gradient(id, ['#2c4470', '#6c8cac', '#a4bccc']),
    fill(oval(x, y, 112 * size, 132 * size), '#2c1c34'),
    fill(oval(x, y, 106 * size, 126 * size), brass),
    fill(oval(x, y, wide, high), `url(#${id})`),
    light(x + 20, y + 34, 80, '#dcecf4', 0.5),
    stroke(bars, '#2c1c34', 11) + stroke(bars, brass, 5),
    stroke(oval(x, y, 98 * size, 118 * size), lighter(brass, 0.5), 3, 0.7),
  ].join('');
}

/** The lamp of the morning star, cold; it stands at 768, 452. */
export function greatLamp() {
  const id = newId();
  // Symmetrical about 768, from 653 to 883, because t mirrors the first curve. The same path fills
  // the glass and, after the things inside are drawn, is stroked twice as a brass frame that
  // covers the edge of the fill.
  const bell = 'M653 380V214q0-94 115-94t115 94v166z';
  return [
    fill('M600 452l24-40h288l24 40z', brass) +
      stroke('M600 452l24-40h288l24 40z', '#2c1c34', 5) +
      fill('M636 412l18-32h228l18 32z', darker(brass, 0.2)) +
      stroke('M636 412l18-32h228l18 32z', '#2c1c34', 5) +
      stroke('M612 446h312', lighter(brass, 0.6), 4, 0.8),
    gradient(id, ['#3c5474', '#223454', '#3c4c6c']) + fill(bell, `url(#${id})`, 0.94),
    ...[-70, -24, 24, 70].map((dx) => stroke(`M${768 + dx} 380V${150 + Math.abs(dx) * 0.25}`, '#8cacc8', 2.5, 0.35)),
    stroke('M672 350V220q4-62 60-78', '#e4f4ff', 9, 0.5) + stroke('M694 336v-70', '#e4f4ff', 6, 0.4),
    fill('M738 380l8-34h44l8 34z', brass) +
      stroke('M738 380l8-34h44l8 34z', '#2c1c34', 4) +
      stroke('M768 346v-18', '#1c1028', 6),
    stroke(bell, '#2c1c34', 15) +
      stroke(bell, brass, 9) +
      stroke('M653 206h230', '#2c1c34', 11) +
      stroke('M653 206h230', brass, 6),
    fill('M716 124q52-34 104 0l-12-26h-80z', brass) + stroke('M716 124q52-34 104 0l-12-26h-80z', '#2c1c34', 5),
    star(768, 76, 26, '#e4b45c'),
  ].join('');
}

/** At the top of the tower. The glass is dark: the flame comes later. */
export function paintLamp() {
  const random = seeded(31);
  const windows = points`300,0.82 520,0.88 1016,0.88 1236,0.82`.map(([x, size]) => porthole(x, 246, size));
  // Spaced 70 apart at the wall and 190 at the lower edge, so their lines would meet at y 260,
  // behind the lamp.
  const boards = range(25, (i) =>
    stroke(`M${768 + (i - 12) * 70} 400L${768 + (i - 12) * 190} 640`, '#2c1c34', 3.5, 0.7),
  );
  // The rafters spread from a point 190 above the picture, so only their lower part shows: 330
  // apart at y 96 and about 219 at the upper edge. The wider dark stroke leaves a rim of 5 on each
  // side.
  const beams = range(
    7,
    (i) =>
      stroke(`M768 -190L${round(768 + (i - 3) * 330)} 96`, '#2c1c34', 30) +
      stroke(`M768 -190L${round(768 + (i - 3) * 330)} 96`, '#6c4c5c', 20),
  );
  return [
    sky(['#2c2444', '#4c3c5c', '#3c2c4c'], 420),
    ...range(17, (i) => stroke(`M${i * 96} 80v330`, '#2c1c38', 3, 0.6)),
    ...windows,
    fill('M0 396h1536v244H0z', wood) +
      boards.join('') +
      fill('M0 384h1536v18H0z', '#7c5c64') +
      stroke('M0 402h1536', '#2c1c34', 4),
    fill('M0 0h1536v74Q768 120 0 74z', '#2c2040'),
    ...beams,
    fill('M0 74Q768 120 1536 74v20Q768 140 0 94z', '#7c5c64'),
    stroke('M0 94Q768 140 1536 94', '#2c1c34', 4),
    fill(oval(768, 470, 250, 42), '#1c1028', 0.55),
    greatLamp(),
    put(scenery.crates.svg, 1090, 452, 0.9),
    put(scenery.barrels.svg, 1190, 470, 1),
    put(scenery.mapTable.svg, 450, 462, 1.15),
    ...range(50, () => fill(oval(random() * 1536, random() * 440, 1 + random() * 2), '#dcecf4', 0.35)),
    fog(430, '#8ca4c4', 0.22, random, 6),
    dusk('#120c20', 0.72),
  ].join('');
}
