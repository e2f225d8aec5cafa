// biome-ignore-all format: one car a line
import { Currency, ItemId, type RewardId } from '../../src/constants/items';

interface Car {
  minutes: number;
  /** How often the yard sends it, against the others. */
  chance: number;
  /** Gold for each level of the hero, and what else it carries. */
  gold: number;
  goods: readonly [id: RewardId, num: number];
}

/** From the handcart to the golden coach. */
export const cars: readonly Car[] = [
  { minutes: 10, chance: 32, gold: 100, goods: [ItemId.ore, 10] },
  { minutes: 15, chance: 28, gold: 200, goods: [ItemId.washStone, 20] },
  { minutes: 20, chance: 22, gold: 350, goods: [ItemId.crystal, 20] },
  { minutes: 25, chance: 12, gold: 600, goods: [ItemId.silver, 20] },
  { minutes: 30, chance: 6, gold: 1000, goods: [ItemId.mysteryChest, 20] },
];

export const cargoOf = (level: number, lv: number) => {
  const { gold, goods: [id, num] } = cars[level - 1];
  return [{ id: Currency.gold as RewardId, num: gold * lv }, { id, num }];
};
