import type { Files } from '../../jobs';
import { raster, toJpeg, toPng, toWebp } from '../raster';

/** A picture that doesn't move, by its size in points. */
export interface Still {
  address: string;
  width: number;
  height: number;
  /** Pixels a point: more than 1 only where the screen gives the picture its size. */
  scale?: number;
  /** Has soft lights or many colours, which a palette would tear into bands. */
  soft?: boolean;
  draw(): string | Promise<string>;
}

export async function paintStill({ address, width, height, scale = 1, soft, draw }: Still): Promise<Files> {
  const picture = raster(await draw(), { width, height }, scale);
  const encode = address.endsWith('.jpg') ? toJpeg : soft ? toWebp : toPng;
  return { [address]: await encode(picture) };
}
