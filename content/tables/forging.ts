import { ComposeType, ItemId, type RewardId } from '../../src/constants/items';
import type { ComposeRow, PurifyRow, SpecialEffectRow, Table } from '../../src/data/rows';
import { workshopRecipes } from './home';
import { equipmentId, gemKinds, guardsTier, highestJewel, jewelId, kindsOfPieces, tierLevel } from './items';
import { petGearRecipes } from './petGear';
import { contractRecipes } from './petGoods';
import { rows } from './rows';

const { ore, silver, crystal, ink, goldenInk, drill } = ItemId;
const { luckyStone: lucky, washStone: wash, blessedStone: blessed } = ItemId;
const [warrior, archer, mage] = [1, 2, 3];
const tiers = 6;
const jewelsForNext = 3;

type Material = [id: RewardId, count: number];

export type RecipeDraft = [id: number, type: ComposeType, product: number, materials: Material[], gold: number, level?: number];

function recipe(...[ID, Type, NewMaterial, materials, NeedGold, NeedLevel = 1]: RecipeDraft): ComposeRow {
  const [a = [0, 0], b = [0, 0], c = [0, 0], d = [0, 0]] = materials;
  return {
    ID, Type, NewMaterial, NeedLevel, NeedGold,
    Material1: a[0], Count1: a[1], Material2: b[0], Count2: b[1], Material3: c[0], Count3: c[1], Material4: d[0], Count4: d[1],
  };
}

/**
 * The guide knows each calling's first weapon by its number: 1 for mages, 5 for archers, 9 for warriors. It is better than the
 * one that he has. Half of the ore comes back when a piece is taken apart.
 */
const firstPieces = [mage, archer, warrior].flatMap((job, at) =>
  [guardsTier, 1, 1, 1].map((tier, i) =>
    recipe(at * 4 + i + 1, ComposeType.equip, equipmentId(job, i + 1, tier), [[ore, tier === guardsTier ? 8 : 4]], 200),
  ),
);

/** Each piece is forged from the one before it. */
const finerPieces = Array.from({ length: tiers - 1 }, (_, i) => i + 2).flatMap((tier) =>
  [warrior, archer, mage].flatMap((job) =>
    Array.from({ length: kindsOfPieces }, (_, i) => {
      const id = tier * 100 + job * 10 + i + 1;
      const metal: Material[] = tier > 3 ? [[ore, tier * 6], [silver, tier * 2 - 6]] : [[ore, tier * 6]];
      const materials: Material[] = [[equipmentId(job, i + 1, tier - 1), 1], ...metal];
      return recipe(id, ComposeType.equip, equipmentId(job, i + 1, tier), materials, 400 * 2 ** tier, tierLevel(tier));
    }),
  ),
);

const props: [product: number, materials: Material[], gold: number][] = [
  [silver, [[ore, 10]], 300],
  [wash, [[crystal, 5]], 200],
  [lucky, [[crystal, 3], [ore, 2]], 200],
  [blessed, [[lucky, 5], [silver, 1]], 1000],
  [drill, [[silver, 2], [ore, 5]], 500],
  [goldenInk, [[ink, 3]], 500],
  // What a grown hero has too much of becomes what he lacks.
  [crystal, [[ore, 12]], 300],
  [ItemId.armsEssence, [[silver, 8]], 2000],
];

const jewels = Array.from({ length: gemKinds }, (_, kind) => kind).flatMap((kind) =>
  Array.from({ length: highestJewel - 1 }, (_, i) => i + 2).map((level) =>
    recipe(2000 + kind * 10 + level, ComposeType.jewel, jewelId(kind, level), [[jewelId(kind, level - 1), jewelsForNext]], 100 * 2 ** level),
  ),
);

const workshop = workshopRecipes.map(([id, isTea, product, materials, gold]) =>
  recipe(id, isTea ? ComposeType.magicWorkShopMilkTea : ComposeType.magicWorkShopBox, product, materials, gold),
);

export const recipes: Table<ComposeRow> = rows([
  ...workshop,
  ...firstPieces,
  ...finerPieces,
  ...props.map(([product, materials, gold], i) => recipe(1001 + i, ComposeType.props, product, materials, gold)),
  ...jewels,
  ...[...contractRecipes, ...petGearRecipes].map((draft) => recipe(...draft)),
]);

/** What washing may bring out in a piece, by the attribute's number, with its value at one to five stars. */
// biome-ignore format: one attribute a line
const washable: [attribute: number, name: string, atOneStar: number][] = [
  [1, '力量', 4], [2, '护甲', 4], [3, '智力', 4], [4, '体质', 4],
  [8, '物理攻击', 12], [9, '物理防御', 8], [10, '魔法攻击', 12], [11, '魔法防御', 8],
  [12, '暴击', 5], [13, '穿透', 5], [14, '格挡', 5], [15, '生命', 120],
];

export const washAttributes: Table<PurifyRow> = Object.fromEntries(
  washable.map(([id, Name, worth]) => [id, { Name, Value: [1, 2, 3, 4, 5].map((stars) => worth * stars).join(',') }]),
);

/** Fine pieces may have one of them. */
export const effectsOfPieces: { words: string; attribute: number; more: number }[] = [
  { words: '晨光：总在天亮前先亮起来，生命', attribute: 15, more: 300 },
  { words: '疾风：比对手的眨眼还快一分，暴击', attribute: 12, more: 15 },
  { words: '磐石：穿着它打瞌睡也站得稳，物理防御', attribute: 9, more: 40 },
  { words: '星辉：夜里照亮回家的路，魔法攻击', attribute: 10, more: 40 },
];
export const pieceEffects: Table<SpecialEffectRow> = rows(
  effectsOfPieces.map(({ words, more }) => ({ detail: `${words}+${more}` })),
);
