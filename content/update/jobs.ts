/*
 * Lists the jobs for what is shown while the game loads: a sheet of pictures, a logo, the papers
 * and the screen with two small settings files. The sheet is drawn as one SVG, and its atlas says
 * where each picture lies. The screen finds its pictures by the same address and file names, so a
 * name has to change in both places.
 */
import type { Prefab } from '../../src/engine/prefab';
import { fill, light, oval, polygon, range, stroke, transform } from '../art/draw';
import { raster, toPng, toWebp } from '../art/raster';
import { beginningOf, type Files, type Job } from '../jobs';
import { height, paintBay, width } from './painting';
import { writePapers } from './papers';
import { paintTitle, titleSize } from './title';

const sources = ['content/update/jobs.ts'];
const address = 'res/atlas/Update.atlas';
/**
 * Pixels to a point, for every picture on the sheet without a density of its own.
 */
const scale = 1.5;

/** What is seen before anything else is loaded. */
export default function jobs(): Job[] {
  return [
    { id: 'update/pictures', addresses: [beginningOf(address)], sources, make: paintSheet },
    {
      id: 'update/login-logo',
      addresses: ['res/login/com.'],
      sources,
      make: async () => ({ 'res/login/com.torvane.velmor.png': await toPng(raster(await paintTitle(), titleSize, 2)) }),
    },
    {
      id: 'update/papers',
      addresses: ['res/login/agreement.', 'res/login/privacy.'],
      sources,
      make: writePapers,
    },
    {
      id: 'update/screen',
      addresses: ['prefabs/DialogUpdate.', 'version.', 'fileconfig.'],
      sources,
      // `screen` is read only when the job runs, by which time the constant at the end has been
      // set.
      make: () => ({
        'prefabs/DialogUpdate.json': JSON.stringify(screen),
        'version.json': '{}',
        'fileconfig.json': JSON.stringify({ packs: ['packs/tables.pack'] }),
      }),
    },
  ];
}

/** All pictures on one sheet, drawn in one go. The bay is soft enough for fewer pixels, as the one behind the login. */
async function paintSheet(): Promise<Files> {
  // The bay has density 1 and so fills 640 pixels; the second row starts at 650, with ten left
  // free between them.
  const below = height + 10;
  // x and y are pixels on the sheet, sizes are points. The compass takes 72 * 1.5 = 108 pixels,
  // from 900 to 1008, so the petal at 1050 is clear of it. The title has to end before 900.
  const pictures = [
    { filename: 'Update/1.jpg', x: 0, y: 0, size: [width, height], density: 1, drawing: paintBay() },
    {
      filename: 'Update/logo.png',
      x: 0,
      y: below,
      size: [titleSize.width, titleSize.height],
      drawing: await paintTitle(),
    },
    { filename: 'Update/progress.png', x: 900, y: below, size: [72, 72], drawing: compass() },
    { filename: 'Update/petal.png', x: 1050, y: below, size: [24, 24], drawing: petal() },
    { filename: 'Update/glow.png', x: 1140, y: below, size: [128, 128], drawing: light(64, 64, 64, '#ffffff') },
  ];
  // JSON leaves out an undefined scale, so only the bay carries one of its own, 1.
  const frames = pictures.map(({ filename, x, y, size, density }) => {
    const [w, h] = size.map((points) => points * (density ?? scale));
    return { filename, x, y, w, h, scale: density };
  });
  // Each in a frame of its own, which cuts off what the drawing has beyond its edges.
  const sheet = pictures.map(
    ({ x, y, size, drawing }, i) =>
      `<svg x="${x}" y="${y}" width="${frames[i].w}" height="${frames[i].h}" viewBox="0 0 ${size.join(' ')}">${drawing}</svg>`,
  );
  // The title sets the height of the second row, so nothing beside it may be taller. The glow
  // already takes 128 * 1.5 = 192 pixels.
  const whole = { width, height: below + titleSize.height * scale };
  return {
    [address]: JSON.stringify({ image: 'Update.webp', scale, frames }),
    'res/atlas/Update.webp': await toWebp(raster(sheet.join(''), whole, 1), 85),
  };
}

/** Turns while it loads. */
function compass(): string {
  // Two halves meet along the line from the tip to the centre, one coloured and one pale, which
  // makes the needle look folded. It points up before it is turned.
  const needle = (angle: number, length: number, color: string) =>
    `<g transform="rotate(${angle})">${fill(
      polygon([
        [0, -length],
        [6, -6],
        [0, 0],
      ]),
      color,
    )}${fill(
      polygon([
        [0, -length],
        [-6, -6],
        [0, 0],
      ]),
      '#fff3c2',
    )}</g>`;
  // Later parts cover earlier ones: the dark ring shows as a rim on both sides of the gold one,
  // the long needles lie over the short ones, and the hub hides where they meet.
  const drawing = [
    light(0, 0, 36, '#ffe7ae', 0.5),
    stroke(oval(0, 0, 26), '#4a1f3a', 7),
    stroke(oval(0, 0, 26), '#ffd27a', 3.5),
    ...range(4, (i) => needle(45 + i * 90, 17, '#d9784e')),
    ...range(4, (i) => needle(i * 90, 30, '#f2a93c')),
    fill(oval(0, 0, 4), '#8f2f3a'),
  ];
  // Drawn around 0, 0 and moved to the middle of its 72 points, so that it does not wobble when
  // turned about its anchor of 0.5.
  return transform(drawing.join(''), 'translate(36 36)');
}

/** White, so that the code can give it any colour. */
function petal(): string {
  // Fills the 24 points from top to bottom, with one point left at either end.
  const leaf = 'M12 1C19 5 21 14 12 23C3 14 5 5 12 1Z';
  return fill(leaf, '#ffffff') + stroke('M12 6V18', '#d8d8e8', 1, 0.6);
}

/** Its own middle is the middle of the stage, however wide that is. */
const screen: Prefab = {
  kind: 'picture',
  src: `${address}#Update/1.jpg`,
  anchorX: 0.5,
  children: [
    { kind: 'picture', src: `${address}#Update/logo.png`, anchorX: 0.5, anchorY: 0.5, y: 160 },
    { kind: 'label', name: 'LabProgress', size: 22, stroke: 2, strokeColor: '#1b2a52', centred: true, y: 566 },
    { kind: 'picture', name: 'imgProgress', src: `${address}#Update/progress.png`, anchorX: 0.5, anchorY: 0.5, y: 510 },
  ],
};
