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
}

interface Made {
  file: string;
  bytes: Uint8Array;
  css: string;
}

/**
 * Cuts each font to the characters of the game's own texts: one file for the way into the game, one for the rest. What
 * players write may need further ones, which are named in a style sheet of their own, since that is long.
 */
export async function cutFonts({ all, first }: Characters): Promise<Files> {
  const others = [...all].filter((character) => !first.includes(character)).join('');
  const body = { family: 'Noto Sans SC', weight: 700, source: 'noto-sans-sc' };
  const title = { family: 'ZCOOL KuaiLe', weight: 400, source: 'zcool-kuaile' };
  const fonts: Font[] = [
    { ...body, file: 'body-first', characters: first },
    { ...body, file: 'body', characters: others },
    { ...title, file: 'title-first', characters: withoutLatin(first) },
    { ...title, file: 'title', characters: withoutLatin(others) },
    { family: 'Noto Digits', weight: 900, source: 'noto-sans-sc', file: 'digits', characters: digits },
  ];
  const own = await Promise.all(fonts.map(cut));
  const known = new Set([...all, ...first]);
  const further = [...slicesOf({ ...body, file: 'body' }, known), ...slicesOf({ ...title, file: 'title' }, known)];
  return {
    ...Object.assign({}, ...[...own, ...further].map(({ file, bytes }) => ({ [`res/fonts/${file}.woff2`]: bytes }))),
    'res/fonts/fonts.css': own.map(({ css }) => css).join(''),
    'res/fonts/players.css': further.map(({ css }) => css).join(''),
  };
}

/** The titles' font has digits and Latin letters that are hard to read; the texts' font steps in. */
const withoutLatin = (characters: string) => characters.replace(/[!-~]/g, '');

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

async function cut(font: Font): Promise<Made> {
  const whole = wholeOf(font.source, font.weight);
  const bytes = await kept(`${whole} ${font.characters}`, () =>
    subsetFont(readFileSync(whole), font.characters, { targetFormat: 'woff2' }),
  );
  const points = [...font.characters].map((character) => character.codePointAt(0)!);
  return { file: font.file, bytes, css: face(font, font.file, points) };
}

/** The font's own division into small files, as far as the game's texts don't have their characters already. */
function slicesOf(font: Omit<Font, 'characters'>, known: ReadonlySet<string>): Made[] {
  const ranges = JSON.parse(readFileSync(`${packages}/${font.source}/unicode.json`, 'utf8')) as Record<string, string>;
  return Object.entries(ranges).flatMap(([name, range]) => {
    const slice = name.replace(/[[\]]/g, '');
    const points = range.split(',').flatMap(pointsIn);
    const rest = points.filter((point) => !known.has(String.fromCodePoint(point)));
    if (rest.length === 0) return [];
    const bytes = readFileSync(`${packages}/${font.source}/files/${font.source}-${slice}-${font.weight}-normal.woff2`);
    const file = `${font.file}-${slice}`;
    return [{ file, bytes, css: face(font, file, rest) }];
  });
}

function face({ family, weight }: Pick<Font, 'family' | 'weight'>, file: string, points: number[]): string {
  return `@font-face{font-family:"${family}";font-weight:${weight};src:url(${file}.woff2) format("woff2");unicode-range:${rangeOf(points)}}\n`;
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
