import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import subsetFont from 'subset-font';
import { darker, fill, gradient, lighter, newId, outlineColor, stroke, transform } from './draw';

const brush = '@fontsource/ma-shan-zheng/files/ma-shan-zheng-chinese-simplified-400-normal.woff2';

/** Words in brush letters, centred on the origin, from a golden top to a darker foot. */
export async function paintWords(text: string, size: number, color: string): Promise<string> {
  const letters = await lettersAt(text, size, 500, 500 + size * 0.34, 'middle');
  const id = newId();
  const painted = stroke(letters, outlineColor, size * 0.2) + fill(letters, `url(#${id})`);
  return gradient(id, [lighter(color, 0.8), color, darker(color, 0.2)]) + transform(painted, 'translate(-500 -500)');
}

/** Their paths, in brush letters. The rasteriser knows these, but reads fonts from files only. */
export async function lettersAt(text: string, size: number, x: number, y: number, anchor = 'start'): Promise<string> {
  const folder = mkdtempSync(join(tmpdir(), 'letters-'));
  const file = join(folder, 'brush.ttf');
  const font = readFileSync(createRequire(import.meta.url).resolve(brush));
  writeFileSync(file, await subsetFont(font, text, { targetFormat: 'sfnt' }));
  const words = `<text x="${x}" y="${y}" text-anchor="${anchor}" font-size="${size}" font-family="Ma Shan Zheng">${text}</text>`;
  const page = `<svg xmlns="http://www.w3.org/2000/svg" width="1000" height="1000">${words}</svg>`;
  const paths = new Resvg(page, { font: { fontFiles: [file], loadSystemFonts: false } }).toString();
  rmSync(folder, { recursive: true });
  return [...paths.matchAll(/ d="([^"]+)"/g)].map(([, path]) => path).join('');
}

/** Puts a drawing that is centred on the origin where it belongs. */
export const placed = (drawing: string, x: number, y: number) => transform(drawing, `translate(${x} ${y})`);
