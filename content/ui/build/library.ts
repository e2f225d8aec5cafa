/*
 * Reads the packages of screens, pictures and clips from their folders and resolves the names that
 * markup uses. Sources and laid-out components are made on first demand and then kept in maps. A
 * look-up goes through find, which yields an address and the thing itself; components are then
 * laid out by compile, which gets this library and can call back into it for nested ones. Mistakes
 * are gathered in problems instead of being thrown, so a run can go on and report several.
 */
import { readFileSync } from 'node:fs';
import type { ComponentData } from '../../../src/ui/format';
import { compile } from './compile';
import { type Clip, type Drawing, readDrawings } from './drawings';
import { fromLists } from './fromLists';
import { glyphAddress } from './glyphAddress';
import { glyphNames, paintedGlyph } from './glyphs';
import { type Element, parse } from './parse';
import { type Place, Problems } from './problems';
import { iconPackage, packageNames, screensOf } from './sources';
import { componentName } from './vocabulary';

/** A package as its folder describes it: a screen a file, with its cells in it, and pictures. */
export interface Source {
  name: string;
  /** By name: the screens and components as written. */
  definitions: Map<string, Element>;
  /**
   * Starts as a copy of the common package's templates, to which the package's own are added.
   */
  templates: Map<string, Element>;
  pictures: Map<string, Drawing>;
  clips: Map<string, Clip>;
}

export interface Found<T> {
  /** "Package/name" */
  address: string;
  it: T;
}

/** Holds the common look. */
const shared = 'Common';

/** All packages; reads and lays out only what is asked for. */
export class Library {
  readonly problems = new Problems();
  private readonly sources = new Map<string, Source>();
  /**
   * A key whose value is undefined marks a component that is being laid out right now.
   */
  private readonly compiled = new Map<string, ComponentData>();
  /**
   * Maps an element with children to the name of the definition that addExtras made for it, so
   * that it is made once.
   */
  private readonly withExtras = new Map<Element, string>();

  constructor(private readonly root = 'content/ui') {}

  get names(): string[] {
    return packageNames(this.root);
  }

  source(name: string): Source {
    let source = this.sources.get(name);
    if (!source) {
      source = this.read(name);
      this.sources.set(name, source);
    }
    return source;
  }

  /** Every component of a package. Laying out adds those that were made for one place. */
  compileAll(name: string): Record<string, ComponentData> {
    const { definitions } = this.source(name);
    // The keys are copied because laying out may add definitions to the map. The line below reads
    // the keys anew and so includes the additions.
    for (const key of [...definitions.keys()]) this.component(`${name}/${key}`);
    return Object.fromEntries([...definitions.keys()].map((key) => [key, this.component(`${name}/${key}`)!]));
  }

  /** Undefined while it is being laid out: a component cannot hold itself. */
  component(address: string): ComponentData | undefined {
    // Asks has and not get, since an undefined value means "in progress" and must not start a
    // second layout.
    if (!this.compiled.has(address)) {
      const [pack, name] = address.split('/');
      const source = this.source(pack);
      // Has to be set before compile: a component that reaches itself then gets undefined instead
      // of recursing without end.
      this.compiled.set(address, undefined as unknown as ComponentData);
      this.compiled.set(address, compile(name, source, this));
    }
    return this.compiled.get(address);
  }

  /** What an element such as `<button look="jade">` or `<ItemCell>` stands for. */
  componentOf(element: Element, from: Source): Found<ComponentData> | undefined {
    const name = this.withExtras.get(element) ?? componentName(element);
    if (!name) return undefined;
    // An element without children uses the named component as it is. One with children comes here
    // a second time, after its variety is registered, and that ends the recursion below.
    if (element.children.length === 0 || this.withExtras.has(element))
      return this.findComponent(name, from, element.place);
    const found = this.find(name, from, element.place, 'component', (source) => source.definitions);
    if (!found) return undefined;
    this.withExtras.set(element, this.addExtras(found.it, element, from));
    return this.componentOf(element, from);
  }

  findComponent(name: string, from: Source, place: Place): Found<ComponentData> | undefined {
    const found = this.find(name, from, place, 'component', (source) => source.definitions);
    const it = found && this.component(found.address);
    // The name was found but its layout is still in progress, which means the component is inside
    // itself.
    if (found && !it) this.problems.add(place, `${name} holds itself`);
    return it && { address: found.address, it };
  }

  findPicture(name: string, from: Source, place: Place): Found<Drawing> | undefined {
    if (name.startsWith('gi:')) return this.findGlyph(name, place);
    return this.find(name, from, place, 'picture', (source) => source.pictures);
  }

  findClip(name: string, from: Source, place: Place): Found<Clip> | undefined {
    return this.find(name, from, place, 'movie clip', (source) => source.clips);
  }

  /** A component that is used with children has them on top of its own: a variety that only this place needs. */
  private addExtras(base: Element, { attributes, children, place }: Element, { definitions }: Source) {
    // A place such as "…/Town/Inn.xml:2" gives "Inn", so a button with the id 1 becomes "Inn_1".
    // Underscores are appended while the name is taken.
    const file = place.slice(place.lastIndexOf('/') + 1).split('.')[0];
    let name = `${file}_${attributes.id ?? base.attributes.name}`;
    while (definitions.has(name)) name += '_';
    // The variety is stored in the package that uses it, even when its base comes from another
    // one. The base element is copied, not changed.
    definitions.set(name, { ...base, children: [...base.children, ...children] });
    return name;
  }

  private findGlyph(address: string, place: Place): Found<Drawing> | undefined {
    const it = paintGlyph(address);
    if (it) return { address: `${iconPackage}/${address.slice(3)}`, it };
    // Suggestions compare the glyph's name alone: for "gi:envelope.gold@32" that is "envelope".
    this.problems.unknown(place, 'The icon set has no picture', address.slice(3).split('.')[0], glyphNames());
    return undefined;
  }

  /** "name" in the own package, then in those that everybody uses; "Other.name" in that package. */
  private find<T>(name: string, from: Source, place: Place, what: string, listOf: (source: Source) => Map<string, T>) {
    const dot = name.indexOf('.');
    // A dot marks another package only when the part before it is a package's name. Frames of a
    // clip have names like "clip.0", which must stay whole.
    const other = dot > 0 && this.names.includes(name.slice(0, dot)) ? name.slice(0, dot) : undefined;
    const plain = other ? name.slice(dot + 1) : name;
    // The order is the precedence: a package's own definition hides a common one of the same name.
    // With a package named outright, no other is searched.
    const sources = other ? [this.source(other)] : [from, this.source(shared), this.source(iconPackage)];
    for (const source of sources) {
      const it = listOf(source).get(plain);
      if (it) return { address: `${source.name}/${plain}`, it };
    }
    this.problems.unknown(
      place,
      `There is no ${what}`,
      name,
      sources.flatMap((source) => [...listOf(source).keys()]),
    );
    return undefined;
  }

  private read(name: string): Source {
    const folder = `${this.root}/${name}`;
    const lists = fromLists.get(name);
    const { pictures, clips } = readDrawings(folder);
    for (const [picture, drawing] of lists?.pictures?.() ?? []) {
      if (drawing) pictures.set(picture, drawing);
      else this.problems.add(folder, `The icon set lacks what ${picture} is painted from`);
    }
    for (const [clip, data, frames] of lists?.clips?.() ?? []) {
      clips.set(clip, data);
      // Each frame can also be used as a picture, under the clip's name and its index from 0.
      for (const [i, frame] of frames.entries()) pictures.set(`${clip}.${i}`, frame);
    }
    // The common package must start empty: it is not yet in the sources here, so asking for it
    // would read it again without end. The others get a copy, so their own templates do not leak
    // into it.
    const templates = name === shared ? new Map<string, Element>() : new Map(this.source(shared).templates);
    const source: Source = { name, definitions: new Map(), templates, pictures, clips };
    if (name === iconPackage) return source;
    const written = lists?.markup?.();
    // Markup made from lists comes before the files, so a file that repeats one of its component
    // names is reported and replaces it.
    if (written) this.readScreen(written, `${folder}/lists.xml`, source);
    for (const file of screensOf(name, this.root)) this.readScreen(readFileSync(file, 'utf8'), file, source);
    return source;
  }

  /** The file's own element is the screen; definitions in it are its cells and parts. */
  private readScreen(markup: string, file: string, source: Source) {
    const top = parse(markup, file, this.problems);
    if (!top) return;
    const parts = new Set(['component', 'template', 'pics']);
    for (const part of top.children) if (parts.has(part.tag)) this.define(part, part.attributes.name, source);
    const body = { ...top, children: top.children.filter(({ tag }) => !parts.has(tag)) };
    if (top.tag === 'screen' || top.tag === 'component') {
      // Without a name attribute the file's name serves, less the four characters of ".xml":
      // "…/Town/Inn.xml" gives "Inn".
      this.define(body, top.attributes.name ?? file.slice(file.lastIndexOf('/') + 1, -4), source);
    } else if (top.tag !== 'parts')
      this.problems.unknown(top.place, 'A file holds no', top.tag, ['screen', 'component', 'parts']);
  }

  private define(element: Element, name: string | undefined, { definitions, templates }: Source) {
    if (element.tag === 'pics') return;
    if (!name) return this.problems.add(element.place, `The ${element.tag} needs a name`);
    const known = element.tag === 'template' ? templates : definitions;
    // A template may replace one of the same name, such as a common one. A second component is
    // reported, yet still takes the place of the first.
    if (known.has(name) && element.tag !== 'template')
      this.problems.add(element.place, `There are two components ${name}`);
    known.set(name, element);
  }
}

/** "gi:envelope.gold@32" */
export function paintGlyph(address: string): Drawing | undefined {
  const [, glyph, family, size] = address.match(glyphAddress) ?? [];
  return glyph ? paintedGlyph(glyph, family, size ? Number(size) : undefined) : undefined;
}
