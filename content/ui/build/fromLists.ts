import { existsSync } from 'node:fs';
import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Clip, Drawing } from './drawings';
import { listsOf, packageNames } from './sources';

/** Without a drawing the icon set lacks the glyph. */
export type Named = [name: string, drawing: Drawing | undefined];
/** A movie clip with the pictures of its frames. */
export type NamedClip = [name: string, clip: Clip, frames: Drawing[]];

/** What the `lists.ts` of a package may make of the game's own lists. */
interface FromLists {
  pictures?(): Named[];
  clips?(): NamedClip[];
  /** Read like one more file of the package. */
  markup?(): string;
}

const files = packageNames().map((name) => [name, resolve(listsOf(name))] as const);
const modules = files
  .filter(([, file]) => existsSync(file))
  .map(async ([name, file]) => [name, (await import(pathToFileURL(file).href)) as FromLists] as const);

/** By package. */
export const fromLists = new Map(await Promise.all(modules));
