import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';
import type { Files } from '../../jobs';
import type { Drawing } from './drawings';
import { titleFont } from './fonts';
import { kept } from './kept';
import type { Problems } from './problems';
import { fillColors } from './tokens';

/** Pixels a point of all but the coarser pictures. */
const scale = 2;
const largest = 4096;
/** So that neighbours do not shine into each other when drawn smaller. */
const gap = 3;

const step = (at: number, color: string) => `<stop offset="${at}" stop-color="${color}"/>`;
const fade = (id: string, ...steps: string[]) =>
  `<linearGradient id="${id}" x2="0" y2="1">${steps.join('')}</linearGradient>`;
const blur = (size: number) =>
  `<filter id="b${size}" x="-40%" y="-40%" width="180%" height="180%"><feGaussianBlur stdDeviation="${size}"/></filter>`;

/** What every drawing may use: materials lit from above, and blurs for shadows. */
const materials = [
  fade('gold', step(0, '$gold1'), step(0.35, '$gold2'), step(0.75, '$gold3'), step(1, '$gold4')),
  fade('goldr', step(0, '$gold3'), step(0.6, '$gold4'), step(1, '$gold2')),
  fade('wood', step(0, '$wood1'), step(0.25, '$wood2'), step(1, '$wood3')),
  fade('woodd', step(0, '$wood3'), step(1, '$wood4')),
  fade('paper', step(0, '$paper1'), step(1, '$paper2')),
  ...[1, 2, 4, 8].map(blur),
].join('');

interface Placed {
  name: string;
  width: number;
  height: number;
  density: number;
  png: Buffer;
}

/** Paints the pictures and packs them into one, in the engine's atlas format. */
export async function packPictures(
  address: string,
  pictures: Map<string, Drawing>,
  problems: Problems,
): Promise<Files> {
  const painted = await Promise.all([...pictures].map(([name, picture]) => paint(name, picture, problems)));
  const { width, height, rects } = arrange(unique(painted));
  if (height > largest) throw new Error(`${address}: the pictures need more than ${largest} by ${largest} pixels`);
  const image = `${address.split('/').pop()?.replace('.atlas', '')}.webp`;
  const frames = painted.map(({ name, png, density }) => {
    const { x, y, width: w, height: h } = rects.find((rect) => rect.png.equals(png))!;
    return { filename: name, x, y, w, h, scale: density === scale ? undefined : density };
  });
  // Compression leaves stains, which would show where the middle of a picture is stretched.
  const exact = [...pictures.values()].some(({ slice }) => slice);
  const sheet = await kept(
    JSON.stringify([exact, width, height, frames, rects.map(({ png }) => png.toString('base64'))]),
    () =>
      sharp({ create: { width, height, channels: 4, background: '#0000' } })
        .composite(rects.map(({ png, x, y }) => ({ input: png, left: x, top: y })))
        .webp(exact ? { lossless: true, effort: 3 } : { quality: 90, alphaQuality: 95, effort: 4 })
        .toBuffer(),
  );
  return {
    [address]: JSON.stringify({ image, scale, frames }),
    [address.replace(/[^/]+$/, image)]: sheet,
  };
}

/** Movie clips hold still for some frames, which then share one picture. */
function unique(pictures: Placed[]) {
  return [...new Map(pictures.map((picture) => [picture.png.toString('latin1'), picture])).values()];
}

/** Rows of pictures, the highest first, in a sheet that is about square. */
function arrange(pictures: Placed[]) {
  const order = [...pictures].sort((a, b) => b.height - a.height || b.width - a.width);
  const area = order.reduce((sum, picture) => sum + (picture.width + gap) * (picture.height + gap), 0);
  const width = Math.min(
    largest,
    Math.max(...order.map((picture) => picture.width), Math.ceil(Math.sqrt(area) * 1.03)),
  );
  let [x, y, row] = [0, 0, 0];
  const rects = order.map((picture) => {
    if (x + picture.width > width) [x, y, row] = [0, y + row, 0];
    const rect = { ...picture, x, y };
    x += picture.width + gap;
    row = Math.max(row, picture.height + gap);
    return rect;
  });
  return { width, height: y + row, rects };
}

async function paint(name: string, { svg, density }: Drawing, problems: Problems): Promise<Placed> {
  const page = fillColors(toPage(svg()), (color) => problems.add(`Picture ${name}`, `there is no colour $${color}`));
  const png = await kept(`${density} ${page}`, async () => {
    const fontFiles = page.includes('<text') ? [await titleFont(page)] : [];
    const zoom = { mode: 'zoom' as const, value: density };
    return new Resvg(page, { fitTo: zoom, font: { loadSystemFonts: false, fontFiles } }).render().asPng();
  });
  return { name, width: png.readUInt32BE(16), height: png.readUInt32BE(20), density, png };
}

function toPage(svg: string) {
  return svg.replace(/<svg\b([^>]*)>/, `<svg xmlns="http://www.w3.org/2000/svg"$1><defs>${materials}</defs>`);
}
