// biome-ignore-all format: one thing a line
import { AttributeType as Attribute, ItemBaseType, ItemId } from '../../src/constants/items';
import type { Table, WeaponOutfitRow } from '../../src/data/rows';
import { ancientWeapons } from '../art/catalogue';
import type { Thing } from './items';

/** The level of the weapon at which each look is found again, in their order. */
const levelsOfLooks = [1, 6, 15, 25];
export const highestWeapon = 40;

export const weaponRows = Object.fromEntries(
  ancientWeapons.map(({ id, name }, i) => [i + 1, { id: i + 1, name, featureid: id }]),
) satisfies Table<WeaponOutfitRow>;

/** The looks that a hero of that calling (1 to 3) finds again until then. */
export const looksUntil = (level: number, job: number) => {
  const own = ancientWeapons.filter(({ id }) => Math.floor(id / 1000) === job);
  const found = own.filter(({ index }) => levelsOfLooks[index] <= level).map(({ id }) => id);
  return Object.values(weaponRows).filter(({ featureid }) => found.includes(featureid));
};

/** What belongs to the weapon and has levels of its own, though never more than the weapon. */
export interface Bond {
  /** The client has names of its own for the stars. */
  name?: string;
  /** The weapon's level at which it wakes up. */
  from: number;
  material: ItemId;
  /** What each of its levels brings. */
  gains: readonly (readonly [attribute: Attribute, more: number])[];
}

export const weaponParts: Bond[] = [
  { name: '臂铠', from: 1, material: ItemId.gauntletShard, gains: [[Attribute.physicalAttack, 6], [Attribute.criticalStrike, 2]] },
  { name: '胸甲', from: 6, material: ItemId.plateShard, gains: [[Attribute.physicalDefense, 5], [Attribute.magicDefense, 5], [Attribute.hp, 40]] },
  { name: '战靴', from: 12, material: ItemId.bootShard, gains: [[Attribute.block, 3], [Attribute.toughness, 3]] },
];

export const weaponStars: Bond[] = [
  { from: 1, material: ItemId.starTear, gains: [[Attribute.power, 3], [Attribute.intelligence, 3]] },
  { from: 8, material: ItemId.starTear, gains: [[Attribute.armor, 3], [Attribute.constitution, 3]] },
  { from: 16, material: ItemId.starTear, gains: [[Attribute.pierceThrough, 3], [Attribute.criticalStrike, 3]] },
  { from: 24, material: ItemId.starTear, gains: [[Attribute.tongshuai, 3], [Attribute.troopsNum, 3]] },
];


export const weaponGoods: Record<number, Thing[]> = {
  [ItemBaseType.weaponMaterial]: [
    [ItemId.armsEssence, '兵装精粹', 'anvil-impact', '#ffb07a', 4, '古代炉火的余温。离兵装近了，它会微微发亮。'],
    [ItemId.gauntletShard, '臂铠残片', 'mailed-fist', '#9ac8e8', 4, '刻着半句誓言，另外半句在谁的手上？'],
    [ItemId.plateShard, '胸甲残片', 'broken-shield', '#ffcf7a', 4, '挡下过一整个冬天的箭。'],
    [ItemId.bootShard, '战靴残片', 'greaves', '#c8a0e0', 4, '走过的路比地图还长。'],
    [ItemId.starTear, '星泪', 'star-swirl', '#a8c8ff', 5, '星星打哈欠时掉下来的，能请动天上的庇护。'],
  ],
};
