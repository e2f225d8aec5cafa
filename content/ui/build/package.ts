/*
 * Gathers one package's pictures, clips and compiled components and turns them into the texts and
 * atlas that the build writes. The description comes first, since the package text, the samples
 * and the type declarations are all made from that one object. Samples stay in the object until it
 * is written, so `samplesOf` has to work on the object and not on the written text.
 */
import type { ClipData, ControlData, PackageFile, PictureData, SampleData, SampleFile } from '../../../src/ui/format';
import type { Files } from '../../jobs';
import { packPictures } from './atlas';
import { glyphsFile, readInventory } from './inventory';
import { type Library, paintGlyph, type Source } from './library';
import { iconPackage } from './sources';
import { looks } from './tokens';
import { writeTypes } from './types';
import { pathsOf, type Sampled } from './uses';

/** Everything that the game, the gallery and the compiler need of one package. */
export async function buildPackage(name: string, library: Library): Promise<Files> {
  const source = library.source(name);
  // Has to run before the size of `pictures` is read: the glyphs go into that same map, and it
  // decides whether there is an atlas.
  if (name === iconPackage) addGlyphs(source);
  const { pictures } = source;
  const atlas = `res/ui/${name}.atlas`;
  const file = describePackage(source, library, pictures.size > 0 ? atlas : undefined);
  return {
    [`res/ui/${name}.txt`]: writePackage(file),
    [`res/ui/${name}.samples.txt`]: JSON.stringify(samplesOf(file, library)),
    [`types/ui/${name}.d.ts`]: writeTypes(file, library),
    ...(pictures.size > 0 && (await packPictures(atlas, pictures, library.problems))),
  };
}

export function describePackage(source: Source, library: Library, atlas?: string): PackageFile {
  const { name } = source;
  return {
    name,
    atlas,
    pictures: picturesOf(source),
    clips: clipsOf(source),
    looks: name === 'Common' ? looks : {},
    components: library.compileAll(name),
  };
}

export function writePackage(file: PackageFile): string {
  // `JSON.stringify` leaves out a key whose value is undefined, at any depth. That drops the
  // samples here, and also `atlas` when a package has no pictures.
  return JSON.stringify(file, (key, value) => (key === 'sample' ? undefined : value));
}

/** The painted icons that the markup of all packages names. */
function addGlyphs({ pictures }: Source) {
  for (const address of readInventory<string[]>(glyphsFile)) {
    const painted = paintGlyph(address);
    // The key loses its prefix, so "gi:sword" is stored as "sword". An address for which nothing
    // is painted adds no picture.
    if (painted) pictures.set(address.slice('gi:'.length), painted);
  }
}

/** Only what is more than a plain picture. */
function picturesOf({ pictures }: Source): Record<string, PictureData> {
  // A picture with neither slice nor bleed gets no entry. A bleed of 0 beside a slice becomes
  // undefined and so vanishes from the JSON.
  const special = [...pictures].filter(([, { slice, bleed }]) => slice || bleed);
  return Object.fromEntries(special.map(([name, { slice, bleed }]) => [name, { slice, bleed: bleed || undefined }]));
}

function clipsOf({ name, clips }: Source): Record<string, ClipData> {
  return Object.fromEntries(
    [...clips].map(([clip, { width, height, fps, frames }]) => {
      // Frames count from 0: a clip "spin" of 3 frames in a package "Fx" gives Fx/spin.0,
      // Fx/spin.1 and Fx/spin.2.
      const names = Array.from({ length: frames }, (_, i) => `${name}/${clip}.${i}`);
      return [clip, { width, height, fps, frames: names }];
    }),
  );
}

/** Of components that stand in one place several times, each begins with another value. */
function samplesOf({ name, components }: PackageFile, library: Library): SampleFile {
  const samples: SampleFile = {};
  for (const [component, data] of Object.entries(components)) {
    const entries: Record<string, SampleData> = {};
    // Counts how often each component was used so far, at any depth, and starts anew for every
    // outer component.
    const turns = new Map<string, number>();
    const add = (children: ControlData[], before: string, turn: number) => {
      for (const control of children as Sampled[]) {
        if (!control.id) continue;
        const path = before + control.id;
        const values = control.sample?.split('|');
        if (values)
          entries[path] = {
            type: control.type,
            values: rotate(values, turn),
            ...(control.type === 'list' && { cell: control.cell }),
          };
        // A box is no use of its own, so what is in it keeps the turn of its surroundings.
        if (control.type === 'box') add(control.component.children, `${path}.`, turn);
        if (control.type !== 'use') continue;
        const next = turns.get(control.component) ?? 0;
        turns.set(control.component, next + 1);
        // The first use gets turn 0, the second turn 1, so equal components side by side begin
        // with different values.
        add(library.component(control.component)?.children ?? [], `${path}.`, next);
      }
    };
    add(data.children, '', 0);
    // Comes after `add`, because both build the same dotted paths and only finished entries can be
    // taken out.
    for (const [path] of pathsOf(data, library)) if (isSetByMarkup(data, path)) delete entries[path];
    if (Object.keys(entries).length > 0) samples[component] = entries;
  }
  return name ? samples : {};
}

/**
 * The index wraps round, so a turn may exceed the number of values: a, b, c with turn 4 gives b,
 * c, a.
 */
const rotate = (values: string[], turn: number) => values.map((_, i) => values[(i + turn) % values.length]);

/** What the markup sets from outside (`icon.url="…"`) is seen instead of the sample. */
function isSetByMarkup({ children }: { children: ControlData[] }, path: string): boolean {
  const [id, ...rest] = path.split('.');
  const control = children.find((child) => child.id === id);
  if (!control || rest.length === 0) return false;
  if (control.type === 'box') return isSetByMarkup(control.component, rest.join('.'));
  if (control.type !== 'use') return false;
  // The first use on the way decides. For "slot.item.count" the settings of `slot` are searched
  // for "item.count", whichever property they set.
  const inside = rest.join('.');
  const { set = [], text, icon } = control;
  return set.some(([target]) => target === inside) || (inside === 'title' && !!text) || (inside === 'icon' && !!icon);
}
