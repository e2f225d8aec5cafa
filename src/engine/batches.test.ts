import { BatchTextureArray, TextureSource } from 'pixi.js';
import { expect, test } from 'vitest';
import './batches';

test('a batch that is filled again and again forgets the pictures of long ago', () => {
  const batch = new BatchTextureArray();
  for (let i = 0; i < 2000; i++) {
    const source = new TextureSource();
    batch.clear();
    batch.ids[source.uid] = batch.count;
    batch.textures[batch.count++] = source;
  }
  expect(Object.keys(batch.ids).length).toBeLessThan(300);
});
