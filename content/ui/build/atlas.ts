import { createHash } from 'node:crypto';
import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';
import { pack } from '../../art/packing';
import { type Picture, toSharp } from '../../art/raster';
import type { Files } from '../../jobs';
import type { Drawing } from './drawings';
import { titleFont } from './fonts';
import { kept } from './kept';
import type { Problems } from './problems';
import { fillColors } from './tokens';

/** Pixels a point of all but the coarser pictures. */
const scale = 2;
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

/** Paints the pictures and packs them into one. */
export async function packPictures(
  address: string,
  pictures: Map<string, Drawing>,
  problems: Problems,
): Promise<Files> {
  const frames = await Promise.all(
    [...pictures].map(async ([filename, drawing]) => ({
      filename,
      picture: await paint(filename, drawing, problems),
      also: { scale: drawing.density === scale ? undefined : drawing.density },
    })),
  );
  // Compression leaves stains, which would show where the middle of a picture is stretched.
  const exact = [...pictures.values()].some(({ slice }) => slice);
  return pack(address, { scale }, frames, gap, (sheet) => {
    const { width, pixels } = sheet;
    return kept(`${exact} ${width} ${createHash('sha256').update(pixels).digest('hex')}`, () =>
      toSharp(sheet)
        .webp(exact ? { lossless: true, effort: 3 } : { quality: 90, alphaQuality: 95, effort: 4 })
        .toBuffer(),
    );
  });
}

async function paint(name: string, { svg, density }: Drawing, problems: Problems): Promise<Picture> {
  const page = fillColors(toPage(svg()), (color) => problems.add(`Picture ${name}`, `there is no colour $${color}`));
  const png = await kept(`${density} ${page}`, async () => {
    const fontFiles = page.includes('<text') ? [await titleFont(page)] : [];
    const zoom = { mode: 'zoom' as const, value: density };
    return new Resvg(page, { fitTo: zoom, font: { loadSystemFonts: false, fontFiles } }).render().asPng();
  });
  const { data, info } = await sharp(png).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  return { width: info.width, height: info.height, pixels: data };
}

function toPage(svg: string) {
  return svg.replace(/<svg\b([^>]*)>/, `<svg xmlns="http://www.w3.org/2000/svg"$1><defs>${materials}</defs>`);
}
