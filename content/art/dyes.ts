import { basename } from 'node:path';
import sharp from 'sharp';
import type { Files } from '../jobs';
import { darker, lighter, mix, outlineColor } from './draw';
import { type Picture, toSharp } from './raster';

/** A cloth's colour, and what it is dyed. */
export type Dye = readonly [from: string, to: string];

/**
 * The same figure in other colours, without drawing it again: its files under other addresses, and its picture dyed. What
 * has one of the other colours keeps it.
 */
export async function dyed(files: Files, from: string, to: string, dyes: readonly Dye[], others: readonly string[]) {
  const [name, newName] = [from, to].map((address) => basename(address).split('.')[0]);
  const entries = Object.entries(files).map(async ([address, content]) => {
    const place = address.replaceAll(name, newName);
    if (typeof content === 'string') return [place, content.replaceAll(name, newName)];
    return [place, await inOtherColours(content, dyes, others)];
  });
  return Object.fromEntries(await Promise.all(entries)) as Files;
}

async function inOtherColours(picture: Uint8Array, dyes: readonly Dye[], others: readonly string[]) {
  const { data, info } = await sharp(picture).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  const change = dyeing(dyes, others);
  const known = new Map<number, number>();
  const pixels = new Uint32Array(data.buffer, data.byteOffset, data.length / 4);
  for (let i = 0; i < pixels.length; i++) {
    const pixel = pixels[i];
    let color = known.get(pixel);
    if (color === undefined) known.set(pixel, (color = change(pixel)));
    pixels[i] = color;
  }
  const sheet: Picture = { width: info.width, height: info.height, pixels: data };
  return toSharp(sheet).webp({ lossless: true, effort: 4 }).toBuffer();
}

/** In every face. */
const eyeWhites = ['#ffffff', '#fffaf2'];

type Rgb = readonly [number, number, number];

const rgb = (color: string): Rgb => {
  const value = Number.parseInt(color.slice(1), 16);
  return [value >> 16, (value >> 8) & 255, value & 255];
};

/** A cloth in the light, in the shade and at its bright edge. */
const shadesOf = (color: string) => [color, darker(color), mix(color, lighter(color, 0.6), 0.75)].map(rgb);

/** Where two colours meet, the picture has what lies between them: mostly something on the way to the outline. */
function dyeing(dyes: readonly Dye[], others: readonly string[]) {
  const line = rgb(outlineColor);
  const dyedOnes = new Set(dyes.map(([from]) => from));
  const kept = [...eyeWhites, ...others.filter((color) => !dyedOnes.has(color))];
  const ways = [
    ...dyes.flatMap(([from, to]) => shadesOf(from).map((shade, i) => [shade, shadesOf(to)[i]] as const)),
    ...kept.flatMap((color) => shadesOf(color).map((shade) => [shade, shade] as const)),
  ];
  return (pixel: number) => {
    const color = [pixel & 255, (pixel >> 8) & 255, (pixel >> 16) & 255];
    let [nearest, result] = [Number.POSITIVE_INFINITY, color];
    for (const [from, to] of ways) {
      const way = from.map((value, i) => line[i] - value);
      const length = way.reduce((sum, part) => sum + part * part, 0);
      const along = color.reduce((sum, value, i) => sum + (value - from[i]) * way[i], 0) / length;
      const share = Math.min(Math.max(along, 0), 1);
      const rest = color.map((value, i) => value - from[i] - share * way[i]);
      const far = Math.hypot(...rest);
      if (far >= nearest) continue;
      nearest = far;
      result = to.map((value, i) => value + share * (line[i] - value) + rest[i]);
    }
    const [red, green, blue] = result.map((value) => Math.min(Math.max(Math.round(value), 0), 255));
    return ((pixel & 0xff000000) | (blue << 16) | (green << 8) | red) >>> 0;
  };
}
