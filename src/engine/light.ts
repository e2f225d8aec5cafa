import {
  type BatchableElement,
  type BatchableSprite,
  BatcherPipe,
  Container,
  colorBitGl,
  compileHighShaderGlProgram,
  DefaultBatcher,
  ExtensionType,
  extensions,
  generateTextureBatchBitGl,
  roundPixelsBitGl,
  type Sprite,
  type WebGLRenderer,
} from 'pixi.js';
import { grayMatrix } from './colorMatrix';

/**
 * Lets the shader that draws all pictures also brighten them or turn them grey, since a filter would take fifty times as
 * long. The value travels in the same number as PixiJS's flag `roundPixels`: 0 or 1 is the flag alone, up to 256 it also
 * brightens, and above 256 the picture is grey.
 */
const light = {
  name: 'light',
  vertex: {
    header: 'out float vLight; out float vGray;',
    main: `
      vGray = step(256.5, aTextureIdAndRound.x);
      vLight = max(aTextureIdAndRound.x - 1. - 256. * vGray, 0.) / 255.;
    `,
  },
  fragment: {
    header: 'in float vLight; in float vGray;',
    end: `
      finalColor.rgb = mix(finalColor.rgb, vec3(dot(finalColor.rgb, vec3(0.3086, 0.6094, 0.082))), vGray);
      finalColor.rgb = min(finalColor.rgb + finalColor.a * vLight, finalColor.a);
    `,
  },
};

/** Adds the code above to the shader that all batchers share. */
class LightSystem {
  static readonly extension = { type: [ExtensionType.WebGLSystem], name: 'light' } as const;

  constructor(private readonly renderer: WebGLRenderer) {}

  contextChange(): void {
    const maxTextures = this.renderer.limits.maxBatchableTextures;
    const batcher = new DefaultBatcher({ maxTextures });
    batcher.shader.glProgram = compileHighShaderGlProgram({
      name: 'pictures',
      bits: [colorBitGl, generateTextureBatchBitGl(maxTextures), roundPixelsBitGl, light],
    });
    batcher.destroy();
    // After the loss of the graphics card PixiJS binds only 16 textures anew, and takes the others for bound.
    this.renderer.texture.resetState();
  }

  destroy(): void {}
}

extensions.add(LightSystem);

const wholePixels = 1;
const gray = 256;

/** The number that makes the shader do the same as the 4 × 5 matrix, or nothing if it can't. */
export function lightOf(matrix: readonly number[]): number | undefined {
  if (matrix === grayMatrix) return wholePixels + gray;
  const [red, green, blue] = [matrix[3], matrix[8], matrix[13]];
  const onlyAdds = matrix.every((value, i) => i % 5 === 3 || value === (i % 6 === 0 ? 1 : 0));
  if (!onlyAdds || matrix[18] !== 1 || red !== green || red !== blue || red < 0 || red > 1) return undefined;
  return red > 0 ? wholePixels + Math.round(red * 255) : 0;
}

/** Call `onViewUpdate` of the sprite afterwards. */
export function lightUp(sprite: Sprite, light: number): void {
  sprite._roundPixels = light as 0 | 1;
  for (const drawn of Object.values(sprite._gpuData) as BatchableSprite[]) drawn.roundPixels = light as 0 | 1;
}

/** True while the renderer collects what lies in a grey node. */
let isHolderGray = false;

/** Takes the place of a node's `collectRenderables` to draw the node and everything in it in grey. */
export function collectGray(this: Container, ...args: Parameters<Container['collectRenderables']>): void {
  const outer = isHolderGray;
  isHolderGray = true;
  try {
    Container.prototype.collectRenderables.apply(this, args);
  } finally {
    isHolderGray = outer;
  }
}

const { addToBatch } = BatcherPipe.prototype;

BatcherPipe.prototype.addToBatch = function (
  element: BatchableElement & { renderable?: Sprite; roundPixels?: number },
  instructions,
) {
  const own = element.renderable?._roundPixels ?? 0;
  element.roundPixels = isHolderGray ? wholePixels + gray : own;
  addToBatch.call(this, element, instructions);
};
