import type { Atlas } from '../engine/atlas';
import { loader } from '../engine/loader';
import { logError } from '../engine/log';
import { create } from './build';
import type { Control } from './control';
import type { PackageFile } from './format';
import { addPackage } from './library';
import type { Created } from './types';

const loading = new Map<string, Promise<boolean>>();

/** Answers whether the package is there. From then on its pictures stay in memory. What failed is tried again next time. */
export async function loadPackage(address: string, onProgress?: (fraction: number) => void): Promise<boolean> {
  const loaded = loading.get(address) ?? load(address);
  loading.set(address, loaded);
  if (!(await loaded)) loading.delete(address);
  onProgress?.(1);
  return loaded;
}

async function load(address: string): Promise<boolean> {
  const text = await loader.load<string>(`${address}.txt`);
  const file = text && readPackage(address, text);
  if (!file) return false;
  if (file.atlas) loader.keep(file.atlas);
  const others = neighboursIn(text, file.name).map((name) => loadPackage(`res/ui/${name}`));
  const atlas = file.atlas ? await loader.load<Atlas>(file.atlas) : undefined;
  addPackage(file, atlas);
  // Its screens open without pictures; the next one that needs the package asks for them again.
  if (file.atlas && !atlas) loading.delete(address);
  return (await Promise.all(others)).every((loaded) => loaded);
}

/** Some networks answer every request with a page of their own. That must not stay in the loader. */
function readPackage(address: string, text: string): PackageFile | undefined {
  try {
    return JSON.parse(text);
  } catch (error) {
    logError(`Could not read ${address}.txt`, error);
    loader.drop(`${address}.txt`);
    return undefined;
  }
}

/**
 * Names the packages whose components this one uses. Those that are loading already are left out, as two may use each other,
 * and so are the common ones, which the start loads.
 */
function neighboursIn(text: string, own: string): string[] {
  const names = [...text.matchAll(/"(?:component|cell)":"(?!Common|ICON)(\w+)\//g)].map(([, name]) => name);
  return [...new Set(names)].filter((name) => name !== own && !loading.has(`res/ui/${name}`));
}

/**
 * Creates a component or movie clip of a loaded package. Although the type says otherwise, it returns nothing if the package
 * is missing, or if a name from a table is wrong.
 */
export function createComponent<P extends string, N extends string>(pack: P, name: N): Created<`${P}.${N}`> {
  const control = create(`${pack}/${name}`);
  if (!control) logError(`There is no component ${pack}/${name}`);
  return control as Created<`${P}.${N}`>;
}

/** Creates a component, movie clip or picture by its address, "ui://Package/name". */
export function createFromUrl(url: string): Control | undefined {
  return create(url);
}
