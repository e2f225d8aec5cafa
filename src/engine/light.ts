import {
  type BatchableSprite,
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

/**
 * A picture can shine: the same light is added to all its colours. The shader that draws every picture does it, since a
 * filter would take fifty times as long. PixiJS leaves room beside the flag that asks for whole pixels: what lies above 1
 * there is light.
 */
const light = {
  name: 'light',
  vertex: {
    header: 'out float vLight;',
    main: 'vLight = max(aTextureIdAndRound.x - 1., 0.) / 255.;',
  },
  fragment: {
    header: 'in float vLight;',
    end: 'finalColor.rgb = min(finalColor.rgb + outColor.a * vColor.a * vLight, finalColor.a);',
  },
};

/** All renderers share one such shader. */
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
  }

  destroy(): void {}
}

extensions.add(LightSystem);

/** `share` of a full channel, from 0 to 1. The sprite must be drawn anew afterwards. */
export function lightUp(sprite: Sprite, share: number): void {
  const flag = (share > 0 ? 1 + Math.round(share * 255) : 0) as 0 | 1;
  sprite._roundPixels = flag;
  for (const drawn of Object.values(sprite._gpuData) as BatchableSprite[]) drawn.roundPixels = flag;
}

/** How much light a 4 × 5 matrix adds, when that is all it does. */
export function lightOf(matrix: readonly number[]): number | undefined {
  const [red, green, blue] = [matrix[3], matrix[8], matrix[13]];
  const onlyAdds = matrix.every((value, i) => i % 5 === 3 || value === (i % 6 === 0 ? 1 : 0));
  return onlyAdds && matrix[18] === 1 && red === green && red === blue && red >= 0 && red <= 1 ? red : undefined;
}
