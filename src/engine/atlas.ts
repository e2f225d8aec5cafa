import { Rectangle, Texture, type TextureSource } from 'pixi.js';

/** The index file of an atlas: one image that holds many pictures. The content build writes it. */
export interface AtlasIndex {
  image: string;
  /** Pixels per point. */
  scale: number;
  /** Size of the canvas that all frames share, in points. Without it each frame is as large as its picture. */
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
  /** Position on the canvas, in points. */
  dx?: number;
  dy?: number;
  /** Pixels per point, if the frame is stored smaller than the others. */
  scale?: number;
}

/** Each texture carries its position on the canvas, so all frames of a figure can be drawn at the same place. */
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
    // The renderer's pools hold on to sources that are no longer shown. Without listeners these don't hold the textures.
    source.removeAllListeners('resize');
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
