import type { Node } from '../engine/node';

/** One kind of content in the gallery. Each file in `sections/` exports one by default. */
export interface Section {
  title: string;
  entries(): Promise<Entry[]> | Entry[];
  /** Fills the empty stage, or the sheet that covers it. If it returns a function, that runs before the next entry. */
  show(entry: Entry, place: Place): unknown;
}

export interface Entry {
  /** Unique in its section, and part of the page's address. */
  id: string;
  label: string;
  /** Entries of the same group share a heading. */
  group?: string;
}

export interface Place {
  root: Node;
  width: number;
  height: number;
  /** For HTML elements. */
  sheet: HTMLElement;
}

/** Returns the sorted addresses of all content files that match. */
export async function contentFiles(pattern: RegExp): Promise<string[]> {
  const files: string[] = await fetch('content-index.json').then((answer) => answer.json());
  return files.filter((address) => pattern.test(address));
}

export function byFolder(address: string): Entry {
  const cut = address.lastIndexOf('/');
  return { id: address, group: address.slice(0, cut), label: address.slice(cut + 1) };
}
