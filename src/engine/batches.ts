import { BatchTextureArray } from 'pixi.js';

/** Textures after which a batch starts a new list. A new list in every frame would slow the drawing down. */
const longestList = 256;

const { clear } = BatchTextureArray.prototype;

/**
 * PixiJS reuses its batches, and each keeps an entry for every texture that was ever in it, so memory would grow as long as
 * the game runs.
 */
BatchTextureArray.prototype.clear = function (this: BatchTextureArray & { taken?: number }) {
  this.taken = (this.taken ?? 0) + this.count;
  clear.call(this);
  if (this.taken < longestList) return;
  this.taken = 0;
  this.ids = Object.create(null);
};
