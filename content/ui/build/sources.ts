import { existsSync, readdirSync, readFileSync } from 'node:fs';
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

/** Where a package makes what follows from the game's own lists. */
export const listsOf = (name: string) => `content/ui/${name}/lists.ts`;

const builders = ['content/ui/build/library.ts', 'content/ui/build/package.ts'];

/** Everything that decides how a package turns out. */
export function sourcesOf(name: string): string[] {
  const own = existsSync(listsOf(name)) ? [...builders, listsOf(name)] : builders;
  if (name === iconPackage) return [...own, glyphsFile];
  const names = packageNames();
  const markup = screensOf(name).map((file) => readFileSync(file, 'utf8'));
  const mentioned = new Set(markup.join('').match(/\b\w+(?=\.\w)/g));
  const needed = names.filter((other) => [name, 'Common'].includes(other) || mentioned.has(other));
  return [...own, ...needed.map((other) => `content/ui/${other}`)];
}
