import { BatchTextureArray } from 'pixi.js';

/** How many pictures a batch takes in before it starts a new list. A new one each time would slow the drawing down. */
const longestList = 256;

const { clear } = BatchTextureArray.prototype;

/**
 * The renderer fills the same batches again and again, and each would keep a place for every picture that was ever in it:
 * memory would grow as long as somebody plays.
 */
BatchTextureArray.prototype.clear = function (this: BatchTextureArray & { taken?: number }) {
  this.taken = (this.taken ?? 0) + this.count;
  clear.call(this);
  if (this.taken < longestList) return;
  this.taken = 0;
  this.ids = Object.create(null);
};
