import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { replaceFile } from '../../replaceFile';
import { glyphAddress } from './glyphAddress';

export interface Characters {
  all: string;
  /** Those that players may see before they are in the game. */
  first: string;
}

/** What players see before they are in the game. */
export const firstPackages = ['Alert', 'tanchuang', 'DuahuakuangLoding', 'Login', 'denglu', 'Chuangjue'];

const folder = 'out/cache/ui';
export const charactersFile = `${folder}/characters.json`;
export const glyphsFile = `${folder}/glyphs.json`;

/** Where the game's own texts stand. */
const textFolders = ['content/ui', 'content/tables', 'content/art', 'content/maps', 'src', 'server'];
const firstTexts = [
  ...firstPackages.map((name) => `content/ui/${name}`),
  ...['src/login', 'src/app', 'src/shell', 'server/login'],
  // By one of its characters the kit measures how high a line is.
  'src/ui/text/typeset.ts',
];

/**
 * Writes down what all texts and screens together need. Fonts and icons depend on these lists alone, so that a changed
 * screen seldom touches them.
 */
export function takeInventory(): void {
  const texts = textFolders.filter(existsSync).flatMap(textsIn);
  const glyphs = texts.flatMap((text) => text.match(new RegExp(glyphAddress, 'g')) ?? []);
  write(charactersFile, {
    all: each([...texts, printable].join('')),
    first: each([...firstTexts.filter(existsSync).flatMap(textsIn), printable].join('')),
  });
  write(glyphsFile, [...new Set(glyphs)].sort());
}

function write(file: string, content: Characters | string[]) {
  const text = JSON.stringify(content);
  if (!existsSync(file) || readFileSync(file, 'utf8') !== text) replaceFile(file, text);
}

export function readInventory<T extends Characters | string[]>(file: string): T {
  return JSON.parse(readFileSync(file, 'utf8')) as T;
}

function textsIn(place: string): string[] {
  if (place.endsWith('.ts')) return [readFileSync(place, 'utf8')];
  const files = readdirSync(place, { recursive: true, encoding: 'utf8' }).filter((file) => /\.(ts|xml)$/.test(file));
  return files.map((file) => readFileSync(`${place}/${file}`, 'utf8'));
}

/** Each character once and in order, so that the same characters give the same font. */
function each(text: string): string {
  return [...new Set(text.replace(/\p{Cc}/gu, ''))].sort().join('');
}

const ascii = Array.from({ length: 95 }, (_, i) => String.fromCharCode(32 + i)).join('');
const printable = `${ascii}　，。、；：？！…—·“”‘’（）《》【】×`;
