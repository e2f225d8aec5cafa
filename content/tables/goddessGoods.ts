/*
 * Makes the item entries for the goddesses' shards and the prayer flower, all under one item type,
 * with each shard's number counted up from 5801 by its place in the list.
 */
import { ItemBaseType, ItemId } from '../../src/constants/items';
import type { Thing } from './items';

/** Of the goddesses, in their order. */
export const shardOfGoddess = (kind: number): ItemId => 5801 + kind;


// biome-ignore format: one shard a line
const shards: [name: string, glyph: string, color: string, text: string][] = [
  ['晓音', 'lantern-flame', '#ffc94a', '从她灯里落下的一点火星。她总是第一个醒来，也第一个犯困。'],
  ['素弦', 'lyre', '#c4d0ff', '断了的琴弦还在轻轻地响。没人听的时候，她也会弹错。'],
  ['青萝', 'falling-leaf', '#8fe06a', '不会枯的叶子。凑近了，能听见两棵老树在说闲话。'],
  ['绯焱', 'fire-gem', '#ff7a4a', '摸上去还烫手。据说撒谎的人握着它会打喷嚏。'],
  ['澜汐', 'oyster-pearl', '#8fe8f0', '贴在耳边是海的声音，偶尔夹着一句走调的歌。'],
];

export const goddessGoods: Record<number, Thing[]> = {
  [ItemBaseType.petGorwConsume]: [
    ...shards.map(([name, glyph, color, text], kind): Thing => {
      // The third shard has kind 2 and so number 5803; a shard inserted before it would shift that
      // number.
      return [shardOfGoddess(kind), `女神碎片·${name}`, glyph, color, 5, text];
    }),
    [ItemId.prayerFlower, '祈愿花', 'lotus', '#ffb0d0', 3, '把愿望系在花茎上，女神收到就更有精神。'],
  ],
};
