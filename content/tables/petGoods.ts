/*
 * Builds the item rows for pets and groups them by base type, with the recipes that turn shards
 * into contracts. A kind is known here only by its index, which has to mean the same pet in kinds,
 * petKinds and tales. From that index come the item numbers, the name, the colour and the price in
 * shards, so one new kind needs a row in all three lists.
 */
import { ComposeType, ItemBaseType, ItemId } from '../../src/constants/items';
import { petKinds } from '../art/pets';
import type { RecipeDraft } from './forging';
import type { Thing } from './items';
import { petGear, petJewels } from './petGear';
import { kinds } from './pets';

/**
 * Eight kinds take 5511 to 5518 for shards and 5531 to 5538 for contracts. The gap holds twenty
 * kinds; the shard of a twenty-first would fall on 5531, the first contract.
 */
export const shardOf = (kind: number) => 5511 + kind;
export const contractOf = (kind: number) => 5531 + kind;
/** So many shards make a pet, by its quality. */
const shardsFor = (kind: number) => [0, 0, 10, 15, 25, 40, 60][kinds[kind].quality];


/** What is told of each kind, in their order, and the colour of its light. */
const tales: readonly (readonly [color: string, ofShard: string, ofContract: string])[] = [
  ['#ff9a4a', '碎片摸上去暖暖的，冬天可以揣在怀里。', '念出它的名字，记得先把容易烧着的东西收好。'],
  ['#9ac8ff', '碎片冰得粘手，别舔。', '在雪夜念出它的名字，远处会有一声回答。'],
  ['#a8e07a', '碎片上长着一片不会枯的小叶子。', '在林边念出它的名字，然后装作没在等它。'],
  ['#8fe8f8', '碎片软软的，捏一下会“啵”地响。', '在下雨天念出它的名字，它会从水洼里探出头。'],
  ['#e8ffe0', '碎片闻起来像清晨的铃兰花田。', '轻轻念出它的名字。声音太大会吓到它。'],
  ['#ffe05a', '碎片会噼啪响，头发也会竖起来。', '打雷的时候念出它的名字，最好别站在树下。'],
  ['#b89aff', '碎片放在暗处就找不到了，它就喜欢这样。', '念出它的名字。它听见了，来不来要看心情。'],
  ['#ffd88a', '碎片里封着一小段日出。', '天亮前念出它的名字，第一缕光会先落在它身上。'],
];

/**
 * Takes the name of the first form, so shards and contracts are called after the pet before it has
 * grown.
 */
const [nameOf, colorOf] = [(kind: number) => petKinds[kind][0].name, (kind: number) => tales[kind][0]];

const shards = kinds.map(({ quality }, kind): Thing => {
  // The number told here and the number the recipe takes both come from shardsFor, so they change
  // together: quality 3 means 15 shards in both.
  const text = `${tales[kind][1]}集齐${shardsFor(kind)}片，可在锻造中合成灵契。`;
  return [shardOf(kind), `${nameOf(kind)}魂片`, 'crystal-cluster', colorOf(kind), quality, text];
});

const contracts = kinds.map(({ quality }, kind): Thing => {
  const text = `${tales[kind][2]}使用后获得英灵【${nameOf(kind)}】。`;
  return [contractOf(kind), `灵契·${nameOf(kind)}`, 'tied-scroll', colorOf(kind), quality, text, { Isuse: 1 }];
});

// biome-ignore format: one book a line
const books: Thing[] = [
  [ItemId.spiritBook, '英灵秘典·百兽', 'spell-book', '#e8c48a', 3, '所有英灵都读得懂。字很小，配图很多。'],
  [5702, '英灵秘典·炎', 'spell-book', '#ff8a4a', 4, '火系英灵的秘传。翻快了会冒烟。'],
  [5703, '英灵秘典·潮', 'spell-book', '#6ac8f4', 4, '水系英灵的秘传。书页永远晾不干。'],
  [5704, '英灵秘典·雷', 'spell-book', '#ffe05a', 4, '电系英灵的秘传。请先摸一下木头再翻开。'],
  [5705, '英灵秘典·岚', 'spell-book', '#8fe0a8', 4, '风系英灵的秘传。它总是自己翻页。'],
  [5706, '英灵秘典·影', 'spell-book', '#a88ae8', 5, '暗系英灵的秘传。黑纸黑字，关了灯才看得见。'],
  [5707, '英灵秘典·曦', 'spell-book', '#fff0a0', 5, '光系英灵的秘传。合上它，屋里就暗了。'],
];

/** By their kinds, as they stand beside the other items. */
export const petGoods: Record<number, Thing[]> = {
  [ItemBaseType.jewel]: petJewels,
  [ItemBaseType.petGorwConsume]: [
    [ItemId.beastFruit, '灵兽果', 'shiny-apple', '#ff8a6a', 3, '英灵吃了会长资质，人吃了只会牙酸。'],
    [ItemId.spiritBead, '凝神珠', 'frozen-orb', '#c8b8ff', 4, '英灵静下心来时凝成的珠子，进阶时要用。'],
    ...shards,
  ],
  [ItemBaseType.consumable]: contracts,
  [ItemBaseType.petEquip]: petGear,
  [ItemBaseType.petSkillBook]: books,
};

export const contractRecipes = kinds.map(({ quality }, kind): RecipeDraft => {
  // Kind 0 has quality 3: recipe 1101 takes 15 of item 5511, gives 5531, and ends with 1500.
  return [1101 + kind, ComposeType.props, contractOf(kind), [[shardOf(kind), shardsFor(kind)]], 500 * quality];
});
