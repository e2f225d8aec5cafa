import { Rectangle, Texture, type TextureSource } from 'pixi.js';

/** The index file beside a picture that holds many; written by the content build. */
export interface AtlasIndex {
  image: string;
  /** Pixels a point. */
  scale: number;
  /** The canvas that all frames share, in points; without it each frame is its own canvas. */
  width?: number;
  height?: number;
  frames: readonly AtlasFrame[];
}

interface AtlasFrame {
  filename: string;
  x: number;
  y: number;
  w: number;
  h: number;
  /** Place on the canvas, in points. */
  dx?: number;
  dy?: number;
  /** Pixels a point, where the frame is coarser than the rest. */
  scale?: number;
}

/** Its textures know their place on the canvas, so that whoever draws them need not care. */
export class Atlas {
  readonly frames: readonly Texture[];
  private readonly byName = new Map<string, Texture>();

  constructor(
    index: AtlasIndex,
    readonly source: TextureSource,
  ) {
    source.resolution = index.scale;
    this.frames = index.frames.map((frame) => this.cut(frame, index));
    index.frames.forEach((frame, i) => {
      this.byName.set(frame.filename, this.frames[i]);
    });
  }

  find(filename: string): Texture | undefined {
    return this.byName.get(filename);
  }

  private cut(frame: AtlasFrame, { scale, width, height }: AtlasIndex): Texture {
    const w = frame.w / scale;
    const h = frame.h / scale;
    const larger = scale / (frame.scale ?? scale);
    return new Texture({
      source: this.source,
      frame: new Rectangle(frame.x / scale, frame.y / scale, w, h),
      orig: new Rectangle(0, 0, width ?? w * larger, height ?? h * larger),
      trim: new Rectangle(frame.dx ?? 0, frame.dy ?? 0, w * larger, h * larger),
    });
  }
}
