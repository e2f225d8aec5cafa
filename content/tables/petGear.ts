/*
 * Spreads short tables of pet gear and jewels into item rows and the recipes that lead from one to
 * the next. A piece's place in its list is its step, and the step picks its level, worth and
 * quality. Gear rows and gear recipes both take their number from recipeOf, so an item points at
 * the recipe that uses it up. petPiece reads the same lists to pick one piece by turn and level.
 */
import { ComposeType, ItemId, JewelType } from '../../src/constants/items';
import type { AttributeColumns } from '../../src/data/rows';
import type { RecipeDraft } from './forging';
import type { Thing } from './items';

interface Part {
  position: number;
  glyph: string;
  gives(worth: number): AttributeColumns;
  /** From the plainest to the finest. */
  pieces: readonly (readonly [id: number, name: string, color: string, text: string])[];
}

// biome-ignore format: one piece a line
const parts: readonly Part[] = [
  { position: 13, glyph: 'earrings', gives: (worth) => ({ Attack: worth, MagicAttack: worth }), pieces: [
    [5605, '草籽耳坠', '#b8d88a', '孩子们编的，一边大一边小。'],
    [5601, '晨露耳环', '#9ae0ff', '英灵戴上它，能听见很远的风声。'],
    [5606, '听风耳环', '#c8a8ff', '风说了什么，它都记得。'],
    [5607, '星语耳环', '#ffd25a', '星星掉下来的时候，它会先响。'],
  ] },
  { position: 14, glyph: 'belt', gives: (worth) => ({ Defence: worth, MagicDefence: worth }), pieces: [
    [5608, '麻绳腰带', '#c8a878', '结实，就是有点扎。'],
    [5602, '守誓腰带', '#e0b07a', '扣上之后，英灵站得更直了。'],
    [5609, '远行腰带', '#8fb8f0', '上面挂满了去过的地方。'],
    [5610, '磐石腰带', '#ffb46a', '系上它，谁也推不动。'],
  ] },
  { position: 15, glyph: 'tribal-mask', gives: (worth) => ({ Live: worth * 13 }), pieces: [
    [5611, '小木牌', '#d8b080', '背面刻着“捡到请送回家”。'],
    [5612, '平安护符', '#8fe0b0', '奶奶求来的，很灵。'],
    [5603, '归魂护符', '#c89aff', '无论走多远，都找得到回家的路。'],
    [5613, '长明护符', '#ffdc8a', '灯不灭，英灵就不会累。'],
  ] },
  { position: 16, glyph: 'crystal-wand', gives: (worth) => ({ Attack: worth * 1.5, MagicAttack: worth * 1.5, Live: worth * 8 }), pieces: [
    [5614, '旧铃铛', '#d0c0a0', '摇一摇，英灵就知道该吃饭了。'],
    [5615, '萤火灯', '#b8f08a', '里面住着三只不肯走的萤火虫。'],
    [5616, '月光号角', '#a8c8ff', '吹响它，月亮会偏过头来听。'],
    [5604, '破晓神器', '#ffe08a', '第一缕晨光凝成的神器。'],
  ] },
];

const plainest = 2;
/**
 * One entry a step, like the four worths below and the pieces of each part: a fifth piece needs a
 * fifth entry in both.
 */
const levels = [1, 10, 25, 45];
const worthOf = (step: number) => [12, 20, 34, 58][step];
/**
 * The last two digits must differ between pieces: 5605 has recipe 3005, and a piece 5705 would
 * claim it too.
 */
const recipeOf = (piece: number) => 3000 + (piece % 100);

export const petGear = parts.flatMap(({ position, glyph, gives, pieces }) =>
  pieces.map(([id, name, color, text], step): Thing => {
    // At step 2 the worth is 34, so the part at position 16 gives 51, 51 and 272.
    const gains = Object.entries(gives(worthOf(step))).map(([column, worth]) => [column, Math.round(worth)]);
    const advance = step < pieces.length - 1 ? { Pram1: recipeOf(id) } : {};
    const needs = { position, NeedLevel: levels[step], Job: '99' };
    return [id, name, glyph, color, plainest + step, text, { ...needs, ...advance, ...Object.fromEntries(gains) }];
  }),
);

/** One of the finest pieces for a pet whose master has that level; a different one each turn. */
export function petPiece(turn: number, lv: number): number {
  const { pieces } = parts[turn % parts.length];
  // Level 30 finds index 2, as 25 is the last level not above it. Below level 1 the index is -1
  // and there is no piece to read, so lv must be at least 1.
  return pieces[levels.findLastIndex((level) => level <= lv)][0];
}

interface Soul {
  ids: readonly number[];
  name: string;
  color: string;
  says: string;
  gives(level: number): AttributeColumns;
}

const souls: readonly Soul[] = [
  { ids: [ItemId.spiritPearl, 5104, 5204], name: '灵魄珠', color: '#ffd0e8', says: '生命', gives: (worth) => ({ Live: worth * 12 }) },
  {
    ids: [5005, 5105, 5205],
    name: '战魄珠',
    color: '#ffb08a',
    says: '双攻',
    gives: (worth) => ({ Attack: worth, MagicAttack: worth }),
  },
  {
    ids: [5006, 5106, 5206],
    name: '甲魄珠',
    color: '#b0d0ff',
    says: '双防',
    gives: (worth) => ({ Defence: worth, MagicDefence: worth }),
  },
];

export const petJewels = souls.flatMap(({ ids, name, color, says, gives }) =>
  ids.map((id, i): Thing => {
    const gains = gives([20, 42, 88][i]);
    // The first gain speaks for all, which holds while the columns of a jewel share one value. The
    // third 灵魄珠 says 88 * 12 = 1056.
    const text = `镶嵌后英灵${says}+${Object.values(gains)[0]}`;
    return [id, `${['', '明', '耀'][i]}${name}`, 'pearl-necklace', color, 3 + i, text, { SonType: JewelType.petJewel, ...gains }];
  }),
);

const soulsForNext = 3;

/** A piece becomes the next finer one of its sort, and three jewels become one. */
export const petGearRecipes: RecipeDraft[] = [
  ...parts.flatMap(({ pieces }) =>
    pieces.slice(1).map(([to], i): RecipeDraft => {
      // slice(1) moves the count by one, so pieces[i] is the piece just before `to`.
      const [from] = pieces[i];
      const materials: [number, number][] = [
        [from, 1],
        [ItemId.silver, 2 * 2 ** i],
      ];
      // 5605 becomes 5601 by recipe 3005 with 2 silver, then 2000 and level 10, which is also the
      // NeedLevel of 5601.
      return [recipeOf(from), ComposeType.servantEquipAdvance, to, materials, 2000 * 2 ** i, levels[i + 1]];
    }),
  ),
  ...souls.flatMap(({ ids }) =>
    ids.slice(1).map((to, i): RecipeDraft => {
      // 5104 gets recipe 1304 and 5204 gets 1404.
      return [1200 + (to % 1000), ComposeType.props, to, [[ids[i], soulsForNext]], 1000 * 2 ** i];
    }),
  ),
];
