import type { Texture } from 'pixi.js';
import type { Atlas } from '../engine/atlas';
import type { Control } from './control';
import type { ComponentData, Four, PackageFile, TextLook } from './format';

/** Creates the control with that address ("ui://Package/name"), if there is one. */
export type Create = (url: string) => Control | undefined;

/** A picture of an atlas, with what is needed to draw it. */
export interface PackedPicture {
  readonly texture: Texture;
  /** Margins of a nine-slice, which keep their size: top, right, bottom, left. */
  readonly slice?: Four;
  /** How far the picture, mostly its shadow, reaches beyond its control. */
  readonly bleed: number;
}

export interface PackedClip {
  readonly width: number;
  readonly height: number;
  readonly fps: number;
  readonly frames: readonly Texture[];
}

interface Package {
  readonly file: PackageFile;
  readonly atlas?: Atlas;
}

const packages = new Map<string, Package>();
/** Caches `findPicture`, as the same few pictures fill hundreds of cells. */
const pictures = new Map<string, PackedPicture | undefined>();

export function addPackage(file: PackageFile, atlas?: Atlas): void {
  packages.set(file.name, { file, atlas });
  pictures.clear();
}

// The address is "Package/name" in all of these.

export function findComponent(address: string): ComponentData | undefined {
  const [pack, name] = split(address);
  return pack?.file.components[name];
}

export function findLook(address: string): TextLook | undefined {
  const [pack, name] = split(address);
  return pack?.file.looks[name];
}

export function findPicture(address: string): PackedPicture | undefined {
  if (!pictures.has(address)) pictures.set(address, readPicture(address));
  return pictures.get(address);
}

function readPicture(address: string): PackedPicture | undefined {
  const [pack, name] = split(address);
  const texture = pack?.atlas?.find(name);
  return texture && { texture, bleed: 0, ...pack?.file.pictures[name] };
}

export function findClip(address: string): PackedClip | undefined {
  const [pack, name] = split(address);
  const clip = pack?.file.clips[name];
  const frames = clip?.frames.map((frame) => findPicture(frame)?.texture).filter((texture) => texture !== undefined);
  return clip && { ...clip, frames: frames ?? [] };
}

function split(address: string): [Package | undefined, string] {
  const slash = address.indexOf('/');
  return [packages.get(address.slice(0, slash)), address.slice(slash + 1)];
}
