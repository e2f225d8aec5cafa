/*
 * Runs a doll on two made-up feature rows and two generated one-frame atlases. A layer counts as
 * shown when its texture isn't the empty one, checked after a full look and again after two
 * overlapping calls.
 */
import { Texture } from 'pixi.js';
import { expect, test } from 'vitest';
import { GameDBCfg } from '../data/tables';
import type { FrameAnimation } from '../engine/animation';
import { giveFiles, squares } from '../engine/fixtures';
import { Control } from '../ui/control';
import { PaperDoll } from './paperDoll';

test('a doll shows no weapon that has been put away, and keeps its clothes if the next are unknown', async () => {
  const look = (neiguanrespath: string) => ({ neiguanrespath });
  Object.assign(GameDBCfg.Instance, { featureJson: { 1: look('coat'), 2: look('sword') } });
  const frames = [{ filename: 'stand_00001.png', x: 0, y: 0, w: 10, h: 10 }];
  const folder = 'res/atlas/sprites/NeiGuan/1';
  for (const name of ['coat', 'sword']) {
    const atlas = { image: `${name}.png`, scale: 1, width: 10, height: 10, frames };
    await giveFiles({ [`${folder}/${name}.png`]: await squares('red'), [`${folder}/${name}.atlas`]: atlas });
  }
  const marker = new Control();
  const doll = new PaperDoll(marker);
  // The constructor adds the weapon before the clothes, and no look has reordered them yet.
  const [weapon, clothes] = marker.node.children as FrameAnimation[];
  const seen = () => [clothes, weapon].map(({ texture }) => texture !== Texture.EMPTY);
  const looks = { job: 1, sex: 1, clothes: 1, weapon: 2 };
  await doll.show(looks);
  expect(seen()).toEqual([true, true]);
  void doll.show(looks);
  // The call before is still loading the sword when 0 clears the weapon, so its late result must
  // not bring it back. Row 99 doesn't exist, so the coat stays.
  await doll.show({ ...looks, clothes: 99, weapon: 0 });
  expect(seen()).toEqual([true, false]);
});
