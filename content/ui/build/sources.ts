import { readdirSync, readFileSync } from 'node:fs';
import { glyphsFile } from './inventory';

/** Holds all painted icons, so that no two packages carry the same. */
export const iconPackage = 'ICON';

/** Folders with screens and pictures. */
export function packageNames(root = 'content/ui'): string[] {
  const folders = readdirSync(root, { withFileTypes: true }).filter((entry) => entry.isDirectory());
  return folders.map(({ name }) => name).filter((name) => name !== 'build');
}

export function screensOf(name: string, root = 'content/ui'): string[] {
  const files = readdirSync(`${root}/${name}`).sort();
  return files.filter((file) => file.endsWith('.xml')).map((file) => `${root}/${name}/${file}`);
}

/** What some packages are made from, besides markup: pictures that follow from the game's own lists. */
const lists: Record<string, string[]> = {
  Common: ['content/art/human', 'content/art/portraits.ts', 'content/art/draw.ts'],
  budui: [
    'content/art/human',
    'content/art/monsters',
    'content/art/portraits.ts',
    'content/art/catalogue.ts',
    'content/art/draw.ts',
  ],
  Zhandou: [
    'content/art/human',
    'content/art/goddesses.ts',
    'content/art/catalogue.ts',
    'content/art/draw.ts',
    'content/tables',
  ],
  dixiamigong: [
    'content/art/pictures/halls.ts',
    'content/art/human',
    'content/art/portraits.ts',
    'content/art/draw.ts',
  ],
  Molongbaoxiang: ['content/tables'],
  MeiRi: ['content/art/copies.ts', 'content/art/pictures', 'content/maps', 'content/art/draw.ts'],
  Tianjietanxian: ['content/art/pictures', 'content/maps', 'content/art/draw.ts'],
  babieta: ['content/art/copies.ts', 'content/art/human', 'content/art/monsters', 'content/tables/copies.ts'],
  yinglingfuben: ['content/art/monsters', 'content/art/catalogue.ts'],
  [iconPackage]: ['content/tables/items.ts', 'content/art/draw.ts', glyphsFile],
};

/** Everything that decides how a package turns out. */
export function sourcesOf(name: string): string[] {
  const own = ['content/ui/build', 'src/ui/format.ts', ...(lists[name] ?? [])];
  if (name === iconPackage) return own;
  const names = packageNames();
  const markup = screensOf(name).map((file) => readFileSync(file, 'utf8'));
  const mentioned = new Set(markup.join('').match(/\b\w+(?=\.\w)/g));
  const needed = names.filter((other) => [name, 'Common'].includes(other) || mentioned.has(other));
  return [...own, ...needed.map((other) => `content/ui/${other}`)];
}
