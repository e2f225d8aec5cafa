/** Where dye is cooked: three devices of one inventor, each prouder than the last. */
import { fill, light, lighter, outlineColor, oval, range, stroke, transform } from '../draw';
import { Ink } from '../ink';

export const stillSize = { width: 240, height: 190 };

const copper = '#d98a4a';
const glass = '#d4f0ee';

/**
 * Each place is x, y and radius. The white glint has 0.3 of the radius and sits up and to the left
 * by as much.
 */
const bubbles = (color: string, places: number[][]) =>
  places
    .map(
      ([x, y, size]) =>
        fill(oval(x, y, size), color, 0.85) + fill(oval(x - size * 0.3, y - size * 0.3, size * 0.3), '#ffffff', 0.9),
    )
    .join('');

/**
 * The flame stands on the table top at 158 and rises to 126, so it must be painted before the
 * vessel over it.
 */
const burner = (x: number) =>
  light(x, 148, 34, '#ffb45a', 0.9) +
  fill(`M${x - 12} 158q-4-16 6-26 2 8 8 8 2-8 0-14 16 12 8 32z`, '#ff8a2e') +
  fill(`M${x - 4} 158q-2-8 4-13 7 6 4 13z`, '#ffe07a');

/**
 * The copper ends at 150 and hides all but the lowest 8 of the flame. Through the round window the
 * dye shows from 108 down, half full.
 */
function kettle(dye: string) {
  const ink = new Ink().at(0).shape('M52 150v-44q0-40 48-40t48 40v44z', copper, {
    line: 3,
    shade: [-8, -5],
    inside: stroke('M46 96h110M46 130h110', '#a8602e', 6),
  });
  ink
    .at(1)
    .shape('M88 70v-24h24v24z', '#c9783c', { line: 3, shade: 0 })
    .shape(oval(100, 108, 18), glass, { line: 3, shade: 0, inside: fill('M80 108h40v24h-40z', dye) });
  // The pipe ends at (176, 92). The flask there has its mouth at 148 - 64 = 84, so the pipe
  // reaches 8 into the neck; the flask is painted last, over it.
  const pipe = 'M100 48q0-26 36-26t40 44v26';
  return stroke(pipe, outlineColor, 17) + stroke(pipe, copper, 10) + ink.svg(6) + flask(176, dye, 1);
}

function flask(x: number, dye: string, size: number) {
  const ink = new Ink().at(0).shape('M-8-64h16v24q24 10 24 32 0 20-32 20t-32-20q0-22 24-32z', glass, {
    line: 3,
    shade: 0,
    inside: fill('M-36-20q18-8 36 0t36 0v36h-72z', dye),
  });
  ink.detail(
    stroke('M-12-64h24', outlineColor, 6) +
      stroke('M-20-10q0-14 10-20', '#ffffff', 4, 0.8) +
      bubbles(lighter(dye, 0.5), [
        [6, -4, 4],
        [-6, 2, 3],
      ]),
  );
  return transform(ink.svg(5), `translate(${x} 148) scale(${size})`);
}

function retorts(dye: string) {
  // Four loops, each 12 lower and 22 or 24 further right, lead from (64, 82) in the first flask's
  // neck to (156, 130) behind the last flask. Outline, glass and dye are strokes of 12, 7 and 3 on
  // this one path.
  const coil = `M64 82${range(4, (i) => `q20-22 28 0t-${i % 2 ? 4 : 6} 12`).join('')}`;
  return (
    burner(62) +
    stroke(coil, outlineColor, 12) +
    stroke(coil, glass, 7) +
    stroke(coil, dye, 3) +
    flask(62, dye, 1.15) +
    flask(124, lighter(dye, 0.35), 0.85) +
    flask(182, dye, 1.15)
  );
}

function mill(dye: string) {
  const wheel = new Ink()
    .at(0)
    .shape(oval(78, 92, 50), '#b57a4a', {
      line: 3,
      shade: [-6, -6],
      inside: range(6, (i) => stroke(`M78 92L${78 + 60 * Math.cos(i)} ${92 + 60 * Math.sin(i)}`, '#7d4a36', 6)).join(
        '',
      ),
    })
    .shape(oval(78, 92, 13), '#f0c45a', { line: 3, shade: 0 });
  const tank = new Ink().at(0).shape('M134 156v-96q0-22 36-22t36 22v96z', glass, {
    line: 3,
    shade: 0,
    inside: fill('M130 84q18-8 38 0t40 0v80h-78z', dye) + stroke('M146 62v80', '#ffffff', 5, 0.7),
  });
  tank.shape('M126 150h88v12h-88zM130 52h80v10h-80z', copper, { line: 3, shade: 0 });
  // The pipe goes over the wheel and under the tank, which hides its right end. Bubbles come last,
  // or the dye would cover them.
  return (
    wheel.svg(6) +
    stroke('M120 92h22', outlineColor, 16) +
    stroke('M120 92h22', copper, 9) +
    tank.svg(6) +
    bubbles(lighter(dye, 0.5), [
      [168, 112, 6],
      [184, 132, 4],
      [158, 138, 4],
    ])
  );
}

const table =
  fill('M14 158h212v10H14z', '#b57a4a') +
  fill('M14 168h212v8H14z', '#7d4a36') +
  fill(oval(120, 182, 104, 6), '#2c1a10', 0.25);
const steam = (dye: string) =>
  bubbles(lighter(dye, 0.6), [
    [104, 24, 7],
    [118, 10, 5],
    [92, 8, 4],
  ]);

/**
 * In the order of the devices. Table and flame come first, because the vessels stand before them.
 */
export const stills = [
  () => table + burner(100) + kettle('#5a8ae0') + steam('#5a8ae0'),
  () => table + retorts('#a86ae0') + steam('#a86ae0'),
  () => table + mill('#3fb0a0') + steam('#3fb0a0'),
];

/** Tiles that are easy to wipe, and a lamp on either side of each device. */
export function room({ width, height }: { width: number; height: number }, devices: number): string {
  const floor = height - 38;
  // One lamp more than devices, kept 34 from the walls so that no shade is cut off: a width of 600
  // with 3 devices gives 34, 200, 400 and 566. There must be at least one device, as 0 / 0 is no
  // place.
  const lamps = range(devices + 1, (i) => Math.min(Math.max((i * width) / devices, 34), width - 34));
  // The last row may reach below the wall's end, where the floor, painted later, covers it. The
  // extra column fills the right end of odd rows, which start 22 further left.
  const tiles = range(Math.ceil(floor / 38), (row) =>
    range(Math.ceil(width / 44) + 1, (i) => {
      const path = `M${i * 44 - (row % 2) * 22 + 2} ${row * 38 + 2}h40v34h-40z`;
      // One tile in five is lighter, and the row moves it along: columns 0 and 5 in the first row,
      // 3 in the second, 1 in the third.
      return fill(path, (i * 3 + row) % 5 ? '#b4dcd2' : '#c6e8de');
    }),
  );
  const lamp = (x: number) =>
    light(x, 62, 90, '#fff2b8', 0.85) +
    stroke(`M${x} 0v30`, outlineColor, 4) +
    fill(oval(x, 52, 11), '#fff6cc') +
    fill(`M${x - 26} 50q4-24 26-24t26 24z`, copper) +
    stroke(`M${x - 26} 50q4-24 26-24t26 24z`, outlineColor, 3);
  return [
    fill(`M0 0h${width}v${height}H0z`, '#9ccabf'),
    ...tiles.flat(),
    fill(`M0 ${floor}h${width}v38H0z`, '#8a5a3a'),
    fill(`M0 ${floor}h${width}v7H0z`, '#b57a4a'),
    stroke(`M0 ${floor}h${width}`, outlineColor, 3),
    ...lamps.map(lamp),
  ].join('');
}
