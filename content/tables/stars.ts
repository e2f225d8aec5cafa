/*
 * Turns a list of stars, grouped by quality, into the rows that `tables.ts` passes on as
 * `starJson`. The list is flattened once into `stars`, where a star's place becomes its `kind`. An
 * id packs kind and level into one number, and the functions that take an id unpack it to find the
 * star again. Worth, food and the experience for the next level are computed from quality and
 * level.
 */
import type { AttributeColumns, StarRow, Table } from '../../src/data/rows';

/** How a star is drawn: `content/art/stars.ts` knows the shapes. */
export type StarShape = 'ember' | 'round' | 'point' | 'moon' | 'comet' | 'ringed' | 'crystal' | 'flower' | 'twin' | 'spiral';

export interface Star {
  /** The id of its first level. */
  kind: number;
  name: string;
  /**
   * From 1 to 6, the key of its group in `sky`. It also indexes `food`, so a seventh quality needs
   * an entry there.
   */
  quality: number;
  shape: StarShape;
  color: string;
  /** What it gives the hero who wears it; the plainest only feed others. */
  gives?: keyof AttributeColumns;
}

// biome-ignore format: a table
const attributeWords: Partial<Record<keyof AttributeColumns, [name: string, worth: number]>> = {
  Power: ['力量', 2], Armor: ['护甲', 2], Intellect: ['智力', 2], Physique: ['体质', 2], Captain: ['统帅', 1], Live: ['生命', 30],
  Attack: ['物理攻击', 3], MagicAttack: ['魔法攻击', 3], Defence: ['物理防御', 3], MagicDefence: ['魔法防御', 3],
  ForceHit: ['暴击', 1], Penetrate: ['穿透', 1], Parry: ['格挡', 1], Strength: ['强度', 1], Tenacity: ['韧性', 1],
};

type Listed = [name: string, shape: StarShape, color: string, gives?: keyof AttributeColumns];

/** Forty lights of the night sky, from what falls off the hearth to what ships steer by. */
// biome-ignore format: one star a line
const sky: Record<number, Listed[]> = {
  1: [['灶火星', 'ember', '#ffb27a'], ['萤尾星', 'ember', '#c8f08a'], ['露珠星', 'ember', '#9ad8f0']],
  2: [
    ['牧童星', 'round', '#9fdf7a', 'Live'], ['磨坊星', 'point', '#e8d27a', 'Power'], ['篱笆星', 'round', '#8fd0a0', 'Armor'], ['书签星', 'point', '#8ac8e0', 'Intellect'],
    ['面包星', 'moon', '#e8b880', 'Physique'], ['弹弓星', 'point', '#b8d070', 'Attack'], ['铃铛星', 'round', '#d8e08a', 'MagicAttack'],
  ],
  3: [
    ['渔火星', 'comet', '#7ac0ff', 'Attack'], ['归帆星', 'moon', '#8fd8f8', 'Live'], ['铁砧星', 'crystal', '#9ab0e0', 'Defence'], ['井底星', 'round', '#70b0e8', 'MagicDefence'],
    ['风车星', 'flower', '#8ae0e0', 'MagicAttack'], ['渡鸦星', 'moon', '#7a90d8', 'ForceHit'], ['石桥星', 'ringed', '#90b8d8', 'Parry'], ['桂枝星', 'flower', '#a0d8c0', 'Physique'],
  ],
  4: [
    ['夜莺星', 'flower', '#c88aff', 'MagicAttack'], ['铁蹄星', 'comet', '#b07af0', 'Power'], ['观星者', 'ringed', '#a890ff', 'Intellect'], ['影舞星', 'twin', '#d08af0', 'ForceHit'],
    ['紫藤星', 'flower', '#d8a0ff', 'Live'], ['守门星', 'crystal', '#a080e0', 'Defence'], ['镜湖星', 'moon', '#b8a8ff', 'MagicDefence'], ['长矛星', 'point', '#c07ae8', 'Penetrate'],
  ],
  5: [
    ['将军星', 'point', '#ffb03a', 'Captain'], ['金乌星', 'comet', '#ffc04a', 'Attack'], ['麦浪星', 'flower', '#ffd060', 'Live'], ['盾心星', 'ringed', '#ffa850', 'Defence'],
    ['晨钟星', 'twin', '#ffd27a', 'MagicAttack'], ['落羽星', 'spiral', '#ffb870', 'ForceHit'], ['不倒翁', 'round', '#ffc880', 'Parry'], ['破军星', 'crystal', '#ff9a40', 'Penetrate'],
  ],
  6: [
    ['破晓星', 'spiral', '#ff7a6a', 'Power'], ['深海之眼', 'ringed', '#ff6a8a', 'Intellect'], ['不灭之灯', 'comet', '#ff8a5a', 'Live'],
    ['双生王', 'twin', '#ff6a6a', 'Attack'], ['龙息星', 'spiral', '#ff5a5a', 'MagicAttack'], ['万星之母', 'flower', '#ff8aa0', 'Captain'],
  ],
};

/**
 * Integer keys come out in ascending order, so kinds run on through the qualities: 1 to 3, then 4
 * to 10, up to 40. A star put in the middle shifts the kinds, ids and picture addresses of those
 * behind it.
 */
export const stars: Star[] = Object.entries(sky)
  .flatMap(([quality, list]) => list.map((listed) => ({ listed, quality: Number(quality) })))
  .map(({ listed: [name, shape, color, gives], quality }, i) => ({ kind: i + 1, name, quality, shape, color, gives }));

export const highestStar = 10;
/** What is worn or fed carries its kind and its level in one number. */
const starId = (kind: number, level: number) => (level === 1 ? kind : level * 100 + kind);
/**
 * Holds while kinds stay below 100: 1040 is kind 40 at level 10, but a kind of 100 would come out
 * as 0.
 */
export const kindOf = (id: number) => id % 100;
/**
 * A bare kind has no hundreds and would give 0; the maximum makes it level 1.
 */
export const levelOf = (id: number) => Math.max(Math.floor(id / 100), 1);

/** What a star gives that is eaten, besides what it has gathered itself. */
const food = [0, 10, 20, 50, 120, 300, 800];
/**
 * Doubles with each quality: quality 3 at level 2 needs 20 × 4 × 2 = 160.
 */
const needed = (quality: number, level: number) => 20 * 2 ** (quality - 1) * level;
/**
 * The base of its quality plus what each level below its own cost. Id 311 is kind 11, quality 3,
 * at level 3: 50 + 80 + 160 = 290.
 */
export function foodOf(id: number): number {
  const { quality } = stars[kindOf(id) - 1];
  let gathered = food[quality];
  for (let level = 1; level < levelOf(id); level++) gathered += needed(quality, level);
  return gathered;
}

export const starAddress = (kind: number) => `res/atlas/sprites/Xingyun/${kind}.atlas`;

/** The amount of its one attribute. */
export function worthOf(id: number): number {
  const { quality, gives } = stars[kindOf(id) - 1];
  // Kind 5 has quality 2 and gives Power, worth 2: 2 × 1 × 2 = 4 at level 1, and 22 at level 10.
  return gives ? attributeWords[gives]![1] * (quality - 1) * (levelOf(id) + 1) : 0;
}

function rowOf(star: Star, level: number): StarRow {
  const { kind, name, quality, gives } = star;
  const id = starId(kind, level);
  // A star without an attribute has a single row, so `UPid` must be 0 there too, or it would point
  // to an absent row.
  const isLast = !gives || level === highestStar;
  return {
    Icon: starAddress(kind),
    TemplateName: name,
    Level: level,
    Profile: quality,
    xingyunzhi: gives ? quality * level : 0,
    describe: gives ? `${attributeWords[gives]![0]} +${worthOf(id)}` : `喂给别的星运，可得经验 ${foodOf(id)}`,
    UpExp: isLast ? 0 : needed(quality, level),
    UPid: isLast ? 0 : starId(kind, level + 1),
    Sell: quality < 6 ? 1 : 0,
    SellGold: quality < 6 ? 400 * 2 ** (quality - 1) * level : 0,
  };
}

export const starRows: Table<StarRow> = Object.fromEntries(
  stars.flatMap((star) =>
    Array.from({ length: star.gives ? highestStar : 1 }, (_, i) => [starId(star.kind, i + 1), rowOf(star, i + 1)]),
  ),
);
