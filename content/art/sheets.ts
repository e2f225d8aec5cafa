import type { Files } from '../jobs';
import { packAtlas } from './atlas';
import { range } from './draw';
import type { Effect } from './effects/shapes';
import type { Canvas } from './raster';

/** One clip of a character: its drawings, each shown for `hold` frames, and the names it is played by. */
export interface Drawings {
  names: string[];
  loop: boolean;
  hold?: number;
  frames: (() => string)[];
}

export interface Sheet {
  /** Half the canvas: the feet stand in its middle. */
  reach: [width: number, height: number];
  /** Milliseconds a frame. */
  interval: number;
  /** Pixels a point. */
  scale: number;
}

/** Writes a description file with its atlas. */
export async function character(address: string, { reach, interval, scale }: Sheet, clips: Drawings[]): Promise<Files> {
  const canvas: Canvas = { width: reach[0] * 2, height: reach[1] * 2, originX: reach[0], originY: reach[1] };
  const atlas = address.replace('.json', '.atlas');
  const named = clips.flatMap(({ names, frames, hold = 1 }) =>
    frames.flatMap((draw, i) =>
      Array.from({ length: hold }, (_, repeat) => ({ name: frameName(names[0], i * hold + repeat + 1), draw })),
    ),
  );
  const description = {
    interval,
    width: canvas.width,
    height: canvas.height,
    atlas: [atlas],
    clips: clips.flatMap(({ names, loop, frames, hold = 1 }) =>
      names.map((clip) => ({ clip, loop, frames: frames.length * hold, pre: names[0] })),
    ),
  };
  return { [address]: JSON.stringify(description), ...(await packAtlas(atlas, canvas, scale, named)) };
}

export const frameName = (clip: string, number: number) => `${clip}_${String(number).padStart(5, '0')}`;

/** Frames without a description: the client plays them one after the other, from the canvas's top left corner. */
export function reel(
  atlas: string,
  canvas: Canvas,
  frames: (() => string)[],
  { hold = 1, scale = 1, soft = false } = {},
) {
  const held = frames.flatMap((draw) => Array.from({ length: hold }, () => draw));
  return packAtlas(
    atlas,
    canvas,
    scale,
    held.map((draw, i) => ({ name: frameName('play', i + 1), draw })),
    soft,
  );
}

const effectCanvas: Canvas = { width: 300, height: 300, originX: 150, originY: 150 };

/** An effect: one clip "play" round the local origin. */
export async function effect(
  address: string,
  atlas: string,
  { frames, interval = 60, draw }: Effect,
  canvas = effectCanvas,
): Promise<Files> {
  const named = range(frames, (i) => ({ name: frameName('play', i + 1), draw: () => draw((i + 0.5) / frames, i) }));
  const clips = [{ clip: 'play', loop: false, frames, pre: 'play' }];
  const description = { interval, width: canvas.width, height: canvas.height, atlas: [atlas], clips };
  return { [address]: JSON.stringify(description), ...(await packAtlas(atlas, canvas, 1, named, true)) };
}
