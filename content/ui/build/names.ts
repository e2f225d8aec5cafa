import type { ComponentData } from '../../../src/ui/format';
import type { Size } from './layout';
import type { Library, Source } from './library';
import type { Element } from './parse';
import { fillColors, inkTags, looks } from './tokens';

/** What a component holds, its size aside. */
export type Inside = Pick<ComponentData, 'children' | 'flow' | 'transitions'>;

/** Where an element stands, and how the boxes in it are laid out. */
export interface Context {
  source: Source;
  library: Library;
  compileBox(box: Element, size: Size, context: Context): Inside;
}

/** Finds what an element's attributes name, and tells what there is not. */
export class Names {
  constructor(
    private readonly element: Element,
    private readonly context: Context,
  ) {}

  /** "Package/picture", or nothing. */
  picture(name = ''): string {
    const { library, source } = this.context;
    return (name && library.findPicture(name, source, this.element.place)?.address) || '';
  }

  /** A picture's name becomes "ui://Package/name"; what holds a slash is the address of a file already. */
  url(name = ''): string {
    if (name.includes('/')) return name;
    const picture = this.picture(name);
    return picture && `ui://${picture}`;
  }

  color(text?: string): string | undefined {
    const { problems } = this.context.library;
    return text && fillColors(text, (name) => problems.add(this.element.place, `There is no colour $${name}`));
  }
}

/** Turns the markup's short tags into the colour tags that the kit reads. */
export function inkText(text: string, look = 'body'): string {
  const ground = looks[look].stroke ? 1 : 0;
  return text
    .replace(/<(\w+)>/g, (whole, tag: string) => (inkTags[tag] ? `[color=${inkTags[tag][ground]}]` : whole))
    .replace(/<\/(\w+)>/g, (whole, tag: string) => (inkTags[tag] ? '[/color]' : whole))
    .replace(/<br>/g, '<br/>');
}

export const numberOf = (text?: string) => (text === undefined ? undefined : Number(text));
export const flag = (text?: string) => text === '1' || undefined;

/** Across and along a list's direction. */
export function gaps(text = '0'): [across: number, along: number] {
  const [across, along = across] = text.split(' ').map(Number);
  return [across, along];
}
