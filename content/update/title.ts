import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import subsetFont from 'subset-font';
import { fill, gradient, light, outlineColor, stroke, transform } from '../art/draw';

const name = '破晓之湾';
const brush = '@fontsource/ma-shan-zheng/files/ma-shan-zheng-chinese-simplified-400-normal.woff2';

export const titleSize = { width: 560, height: 190 };

/** The game's name in gold, over the rising sun. */
export async function paintTitle(): Promise<string> {
  const letters = await outline(name, 34, 140, 124);
  return [
    `<defs>${gradient('gold', ['#fffbe6', '#ffe08a', '#f2a93c', '#c4641c'])}</defs>`,
    transform(light(0, 0, 270, '#fff0b8', 0.5), 'translate(280 96) scale(1 0.34)'),
    stroke(letters, '#4a1f3a', 17, 0.9),
    stroke(letters, '#8f2f3a', 9),
    fill(letters, 'url(#gold)'),
    stroke('M60 172H232M328 172H500', '#ffe7ae', 2, 0.9),
    fill('M280 160l12 12-12 12-12-12z', '#ffe7ae') + stroke('M280 160l12 12-12 12-12-12z', outlineColor, 1),
  ].join('');
}

/** The rasteriser knows how to turn letters into paths, but reads fonts from files only. */
async function outline(text: string, x: number, y: number, size: number): Promise<string> {
  const folder = mkdtempSync(join(tmpdir(), 'title-'));
  const file = join(folder, 'brush.ttf');
  const font = readFileSync(createRequire(import.meta.url).resolve(brush));
  writeFileSync(file, await subsetFont(font, text, { targetFormat: 'sfnt' }));
  const page = `<svg xmlns="http://www.w3.org/2000/svg" width="999" height="999"><text x="${x}" y="${y}" font-size="${size}" font-family="Ma Shan Zheng">${text}</text></svg>`;
  const paths = new Resvg(page, { font: { fontFiles: [file], loadSystemFonts: false } }).toString();
  rmSync(folder, { recursive: true });
  return [...paths.matchAll(/ d="([^"]+)"/g)].map(([, path]) => path).join('');
}
