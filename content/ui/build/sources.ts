import { readdirSync, readFileSync } from 'node:fs';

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
  [iconPackage]: ['content/tables/items.ts', 'content/art/draw.ts'],
};

/** Everything that decides how a package turns out. The icons depend on all markup, since any may name one. */
export function sourcesOf(name: string): string[] {
  const names = packageNames();
  const markup =
    name === iconPackage
      ? ''
      : screensOf(name)
          .map((file) => readFileSync(file, 'utf8'))
          .join('');
  const mentioned = new Set(markup.match(/\b\w+(?=\.\w)/g));
  const others = names.filter(
    (other) => [name, 'Common'].includes(other) || name === iconPackage || mentioned.has(other),
  );
  const folders = others.map((other) => `content/ui/${other}`);
  return ['content/ui/build', 'src/ui/format.ts', ...(lists[name] ?? []), ...folders];
}
