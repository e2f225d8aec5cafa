import { Currency, ItemId, type RewardId } from '../../src/constants/items';
import { artifacts, treasures } from './collectibles';
import { items, jewelId } from './items';

/** Every chance by which stars, relics and the dragon's box are drawn. The odds that a player reads are taken from here. */

/** Where a star is drawn. A planet that has been used goes out, but for the first; with luck the next one lights up. */
export const planets = [
  { price: 1000, points: 1, next: 60, qualities: [58, 32, 9, 1, 0, 0] },
  { price: 2500, points: 2, next: 55, qualities: [40, 36, 19, 5, 0, 0] },
  { price: 6000, points: 5, next: 50, qualities: [20, 36, 30, 12, 2, 0] },
  { price: 12_000, points: 9, next: 45, qualities: [5, 29, 36, 22, 7, 1] },
  { price: 25_000, points: 16, next: 0, qualities: [0, 14, 36, 33, 14, 3] },
];

/** One draw out of parts of a whole, which need not add up to a hundred. */
export function drawFrom<T>(parts: readonly (readonly [what: T, part: number])[], random: () => number): T {
  let at = random() * parts.reduce((sum, [, part]) => sum + part, 0);
  return (parts.find(([, part]) => (at -= part) < 0) ?? parts[0])[0];
}

/** How often a place to dig turns up fragments of each quality, and how many at once. Each dig turns up several things. */
export const findsADig = 4;
export const finds: Record<number, { part: number; least: number; most: number }> = {
  3: { part: 60, least: 2, most: 5 },
  4: { part: 28, least: 1, most: 3 },
  5: { part: 12, least: 1, most: 2 },
};

type Prize = { id: RewardId; num: number };

const legends = artifacts.filter(({ quality }) => quality === 5);
const epics = artifacts.filter(({ quality }) => quality === 4);

/** What the dragon guards, with the parts of a thousand. */
export const boxPrizes: [Prize, part: number][] = [
  ...treasures.map(({ id, quality }): [Prize, number] => [{ id, num: 1 }, quality === 5 ? 3 : 10]),
  ...legends.map(({ fragment }): [Prize, number] => [{ id: fragment, num: 4 }, 21]),
  ...epics.map(({ fragment }): [Prize, number] => [{ id: fragment, num: 5 }, 34]),
  [{ id: ItemId.legendScroll, num: 20 }, 60],
  [{ id: ItemId.epicScroll, num: 25 }, 80],
  [{ id: jewelId(0, 4), num: 1 }, 30],
  [{ id: jewelId(5, 3), num: 1 }, 60],
  [{ id: ItemId.blessedStone, num: 2 }, 80],
  [{ id: ItemId.goldenInk, num: 60 }, 70],
  [{ id: ItemId.mysteryChest, num: 3 }, 110],
  [{ id: ItemId.largeStaminaPotion, num: 2 }, 80],
  [{ id: Currency.gold, num: 30_000 }, 110],
];

/** As the page about them tells it: everything by its name, the rarest first. */
export function boxOdds(): { name: string; quality: number; chance: string }[] {
  const whole = boxPrizes.reduce((sum, [, part]) => sum + part, 0);
  return [...boxPrizes]
    .sort(([, a], [, b]) => a - b)
    .map(([{ id, num }, part]) => ({
      name: num > 1 ? `${items[id].name} ×${num}` : items[id].name,
      quality: items[id].Quality,
      chance: `${((part / whole) * 100).toFixed(1)}%`,
    }));
}
