import { ItemBaseType, ItemId } from '../../src/constants/items';
import type { Table, WeaponOutfitRow } from '../../src/data/rows';
import { ancientWeapons } from '../art/catalogue';
import type { Thing } from './items';

/** The level of the weapon at which each look is found again, in their order. */
export const levelsOfLooks = [1, 6, 15, 25];
export const highestWeapon = 40;

export const weaponRows = Object.fromEntries(
  ancientWeapons.map(({ id, name }, i) => [i + 1, { id: i + 1, name, featureid: id }]),
) satisfies Table<WeaponOutfitRow>;

const findable = { QuickGo: 1 };

// biome-ignore format: one item a line
export const weaponGoods: Record<number, Thing[]> = {
  [ItemBaseType.weaponMaterial]: [
    [ItemId.armsEssence, '兵装精粹', 'anvil-impact', '#ffb07a', 4, '古代炉火的余温。离兵装近了，它会微微发亮。', findable],
    [ItemId.gauntletShard, '臂铠残片', 'mailed-fist', '#9ac8e8', 4, '刻着半句誓言，另外半句在谁的手上？', findable],
    [ItemId.plateShard, '胸甲残片', 'broken-shield', '#ffcf7a', 4, '挡下过一整个冬天的箭。', findable],
    [ItemId.bootShard, '战靴残片', 'greaves', '#c8a0e0', 4, '走过的路比地图还长。', findable],
    [ItemId.starTear, '星泪', 'star-swirl', '#a8c8ff', 5, '星星打哈欠时掉下来的，能请动天上的庇护。', findable],
  ],
};
