import type { Prefab } from '../../src/engine/prefab';
import { fill, light, oval, polygon, range, stroke } from '../art/draw';
import { raster, toJpeg, toPng } from '../art/raster';
import type { Job } from '../jobs';
import { height, paintBay, width } from './painting';
import { paintTitle, titleSize } from './title';

const sources = ['content/update', 'content/art/draw.ts', 'content/art/raster.ts'];

/** What is seen before anything else is loaded. */
export default function jobs(): Job[] {
  return [
    {
      id: 'update/pictures',
      sources,
      make: async () => ({
        'Update/1.jpg': await toJpeg(raster(paintBay(), { width, height }, 1.5)),
        'Update/logo.png': await toPng(raster(await paintTitle(), titleSize, 1.5)),
        'Update/progress.png': await toPng(raster(compass(), { width: 72, height: 72, originX: 36, originY: 36 }, 1.5)),
      }),
    },
    {
      id: 'update/screen',
      sources,
      make: () => ({
        'prefabs/DialogUpdate.json': JSON.stringify(screen),
        // Filled by the build of a release.
        'version.json': '{}',
        'fileconfig.json': '{}',
      }),
    },
  ];
}

/** Turns while it loads. */
function compass(): string {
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
  return [
    light(0, 0, 36, '#ffe7ae', 0.5),
    stroke(oval(0, 0, 26), '#4a1f3a', 7),
    stroke(oval(0, 0, 26), '#ffd27a', 3.5),
    ...range(4, (i) => needle(45 + i * 90, 17, '#d9784e')),
    ...range(4, (i) => needle(i * 90, 30, '#f2a93c')),
    fill(oval(0, 0, 4), '#8f2f3a'),
  ].join('');
}

/** Its own middle is the middle of the stage, however wide that is. */
const screen: Prefab = {
  kind: 'picture',
  src: 'Update/1.jpg',
  anchorX: 0.5,
  children: [
    { kind: 'picture', src: 'Update/logo.png', anchorX: 0.5, anchorY: 0.5, y: 160 },
    { kind: 'label', name: 'LabProgress', size: 22, stroke: 2, strokeColor: '#1b2a52', centred: true, y: 566 },
    { kind: 'picture', name: 'imgProgress', src: 'Update/progress.png', anchorX: 0.5, anchorY: 0.5, y: 510 },
  ],
};
