import type { Texture } from 'pixi.js';
import type { Atlas } from './atlas';

export interface Clip {
  readonly frames: readonly Texture[];
  readonly loop: boolean;
}

export type Clips = ReadonlyMap<string, Clip>;

/** The description file of a figure (".json") or an effect (".ani"). */
export interface Description {
  /** Milliseconds a frame. */
  interval: number;
  atlas: readonly string[];
  clips: readonly ClipRecord[];
  /** Address of a sound that plays at the start of each clip. */
  sound?: string;
}

interface ClipRecord {
  clip: string;
  loop: boolean;
  frames: number;
  /** Frame n is the picture `pre`_0000n.png. */
  pre: string;
}

/** The clips of each file, shared by all animations that play it. They are freed together with their atlas. */
const built = new WeakMap<Atlas, Map<string, Clips>>();

export function clipsOf(address: string, atlases: readonly Atlas[], description?: Description): Clips {
  const known = built.get(atlases[0]) ?? new Map<string, Clips>();
  built.set(atlases[0], known);
  const clips = known.get(address) ?? (description ? describedClips(description, atlases) : strip(atlases[0]));
  known.set(address, clips);
  return clips;
}

function describedClips({ clips }: Description, atlases: readonly Atlas[]): Clips {
  return new Map(clips.map((record) => [record.clip, { loop: record.loop, frames: framesOf(record, atlases) }]));
}

/** Leaves out pictures that are missing. */
function framesOf({ pre, frames }: ClipRecord, atlases: readonly Atlas[]): Texture[] {
  return Array.from({ length: frames }, (_, i) => `${pre}_${String(i + 1).padStart(5, '0')}.png`)
    .map((name) => atlases.findLast((atlas) => atlas.find(name))?.find(name))
    .filter((texture) => texture !== undefined);
}

/** All pictures of a bare atlas as one clip without a name. */
function strip(atlas: Atlas): Clips {
  return new Map([['', { loop: true, frames: atlas.frames }]]);
}
