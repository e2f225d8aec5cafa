// biome-ignore-all format: one fashion a line
import { AttributeType } from '../../src/constants/items';
import { fashionNames } from '../art/fashion/catalogue';
import type { Doing } from './doings';

const { hp, physicalAttack: attack, magicAttack: magic, physicalDefense: armour, magicDefense: ward, criticalStrike: strike, pierceThrough: pierce, block } = AttributeType;

interface Fashion {
  quality: number;
  /** Where it comes from, as the player reads it. */
  how: string;
  does?: Doing;
  times?: number;
  /** Bolts of brocade that the tailor takes for it. */
  brocade?: number;
  gives: readonly (readonly [attribute: AttributeType, more: number])[];
}

/** In the order of their numbers. */
export const fashions: Fashion[] = [
  { quality: 2, how: '升到8级，登船报到', does: 'levelUp', times: 8, gives: [[hp, 150]] },
  { quality: 2, how: '收获30次农作物', does: 'harvest', times: 30, gives: [[armour, 20], [ward, 20]] },
  { quality: 3, how: '迎来3位猫客人', does: 'welcomeCat', times: 3, gives: [[strike, 12]] },
  { quality: 3, how: '登上通天塔15层', does: 'towerFloor', times: 15, gives: [[hp, 400]] },
  { quality: 3, how: '用6匹云锦裁制，商城有售', brocade: 6, gives: [[attack, 30], [magic, 30]] },
  { quality: 4, how: '在城外寻宝25次', does: 'dig', times: 25, gives: [[pierce, 16], [hp, 300]] },
  { quality: 4, how: '用12匹云锦裁制，商城有售', brocade: 12, gives: [[attack, 50], [magic, 50]] },
  { quality: 4, how: '完成30个悬赏', does: 'bounty', times: 30, gives: [[block, 16], [armour, 50]] },
  { quality: 5, how: '占星80次', does: 'drawStar', times: 80, gives: [[hp, 900], [ward, 80]] },
  { quality: 6, how: '升到60级，用20匹云锦裁制', does: 'levelUp', times: 60, brocade: 20, gives: [[hp, 1500], [attack, 120], [magic, 120]] },
];

/** For him and for her; the picture is of somebody who wears it. */
export const fashionItem = (fashion: number, sex: number) => 690_000 + 50 * (sex - 1) + fashion;

/** A kind of item without a name among the others. */
const garment = 23;

export const fashionItems = [1, 2].flatMap((sex) =>
  fashions.map(({ quality, how }, i) => {
    const ID = fashionItem(i + 1, sex);
    return { ID, name: fashionNames[i], Discribe: how, Icon: ID, Quality: quality, Type: garment, price: 0 };
  }),
);
