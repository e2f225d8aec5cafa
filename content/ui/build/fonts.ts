import { readFileSync } from 'node:fs';
import subsetFont from 'subset-font';
import type { Files } from '../../jobs';
import type { Characters } from './inventory';
import { kept, keptFile } from './kept';

const packages = 'node_modules/@fontsource';

interface Font {
  family: string;
  weight: number;
  /** Package and file name up to the weight. */
  source: string;
  file: string;
  characters: string;
  /** Whether players' texts may need the rest of the font. */
  slices: boolean;
}

/** Cuts each font to the characters of the game's own texts; what players write loads further slices. */
export async function cutFonts({ all, logo }: Characters): Promise<Files> {
  const fonts: Font[] = [
    { family: 'Noto Sans SC', weight: 700, source: 'noto-sans-sc', file: 'body', characters: all, slices: true },
    { family: 'ZCOOL KuaiLe', weight: 400, source: 'zcool-kuaile', file: 'title', characters: all, slices: true },
    { family: 'Noto Digits', weight: 900, source: 'noto-sans-sc', file: 'digits', characters: digits, slices: false },
    { family: 'Ma Shan Zheng', weight: 400, source: 'ma-shan-zheng', file: 'logo', characters: logo, slices: false },
  ];
  const made = await Promise.all(fonts.filter(({ characters }) => characters).map(cut));
  const files: Files = Object.assign({}, ...made.map(({ files }) => files));
  return { ...files, 'res/fonts/fonts.css': made.map(({ css }) => css).join('') };
}

const digits = ' %+,-./0123456789:万亿';

/** The titles' font as a file, for words that are part of a picture. */
export function titleFont(words: string): Promise<string> {
  const characters = [...new Set(words)].sort().join('');
  return keptFile(`title ${characters}`, () =>
    subsetFont(readFileSync(wholeOf('zcool-kuaile', 400)), characters, { targetFormat: 'sfnt' }),
  );
}

function wholeOf(source: string, weight: number) {
  return `${packages}/${source}/files/${source}-chinese-simplified-${weight}-normal.woff2`;
}

async function cut(font: Font): Promise<{ files: Files; css: string }> {
  const { family, weight, source, file, characters, slices } = font;
  const whole = wholeOf(source, weight);
  const own = await kept(`${whole} ${characters}`, () =>
    subsetFont(readFileSync(whole), characters, { targetFormat: 'woff2' }),
  );
  const face = (name: string, range: string) =>
    `@font-face{font-family:"${family}";font-weight:${weight};src:url(${name}.woff2) format("woff2");unicode-range:${range}}\n`;
  const files: Files = { [`res/fonts/${file}.woff2`]: own };
  let css = face(file, rangeOf([...characters].map((character) => character.codePointAt(0)!)));
  for (const [slice, points] of slices ? slicesOf(source) : []) {
    const rest = points.filter((point) => !characters.includes(String.fromCodePoint(point)));
    if (rest.length === 0) continue;
    files[`res/fonts/${file}-${slice}.woff2`] = readFileSync(
      `${packages}/${source}/files/${source}-${slice}-${weight}-normal.woff2`,
    );
    css += face(`${file}-${slice}`, rangeOf(rest));
  }
  return { files, css };
}

/** The font's own division into small files, each with its characters. */
function slicesOf(source: string): [slice: string, points: number[]][] {
  const ranges = JSON.parse(readFileSync(`${packages}/${source}/unicode.json`, 'utf8')) as Record<string, string>;
  return Object.entries(ranges).map(([name, range]) => [
    name.replace(/[[\]]/g, ''),
    range.split(',').flatMap(pointsIn),
  ]);
}

function pointsIn(range: string): number[] {
  const [first, last = first] = range
    .replace(/U\+/i, '')
    .split('-')
    .map((hex) => Number.parseInt(hex, 16));
  return Array.from({ length: last - first + 1 }, (_, i) => first + i);
}

function rangeOf(points: number[]): string {
  const sorted = [...points].sort((a, b) => a - b);
  const runs: [first: number, last: number][] = [];
  for (const point of sorted) {
    const run = runs.at(-1);
    if (run && point <= run[1] + 1) run[1] = point;
    else runs.push([point, point]);
  }
  const hex = (point: number) => point.toString(16);
  return runs.map(([first, last]) => `U+${hex(first)}${last > first ? `-${hex(last)}` : ''}`).join(',');
}
