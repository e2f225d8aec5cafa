import type { Node } from '../engine/node';

/** One kind of thing to look at. Each file in `sections/` has one as its default export. */
export interface Section {
  title: string;
  entries(): Promise<Entry[]> | Entry[];
  /** Fills the empty stage, or the sheet, which covers it. A function that it gives back runs before the next entry. */
  show(entry: Entry, place: Place): unknown;
}

export interface Entry {
  /** Unique in its section; also part of the page's address. */
  id: string;
  label: string;
  /** Neighbours of the same group stand under one heading. */
  group?: string;
}

export interface Place {
  root: Node;
  width: number;
  height: number;
  /** For what the browser shows best itself. */
  sheet: HTMLElement;
}

/** The addresses of all content, in their order. */
export async function contentFiles(pattern: RegExp): Promise<string[]> {
  const files: string[] = await fetch('content-index.json').then((answer) => answer.json());
  return files.filter((address) => pattern.test(address));
}

export function byFolder(address: string): Entry {
  const cut = address.lastIndexOf('/');
  return { id: address, group: address.slice(0, cut), label: address.slice(cut + 1) };
}
