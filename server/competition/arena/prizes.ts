/*
 * Turns a place in the arena into the honour of a day or the diamonds of a week, both read from
 * the same table row.
 */
import { Currency } from '../../../src/constants/items';
import type { Reward } from '../../data/rewards';

interface Prize {
  /** The last place that gets it. */
  upTo: number;
  /** Honour. */
  day: number;
  /** Diamonds. */
  week: number;
}

/**
 * Rows must rise by `upTo`, because the first that fits wins: place 4 is past 3 and gets the row
 * of 10, so 60 and 150.
 */
const prizes: Prize[] = [
  { upTo: 1, day: 100, week: 300 },
  { upTo: 2, day: 85, week: 240 },
  { upTo: 3, day: 75, week: 200 },
  { upTo: 10, day: 60, week: 150 },
  { upTo: 20, day: 45, week: 100 },
  { upTo: 30, day: 30, week: 60 },
  { upTo: Number.POSITIVE_INFINITY, day: 15, week: 30 },
];

const prizeOf = (place: number) => prizes.find(({ upTo }) => place <= upTo)!;

export const prizeOfDay = (place: number): Reward => ({ id: Currency.honour, num: prizeOf(place).day });
export const prizeOfWeek = (place: number): Reward => ({ id: Currency.diamond, num: prizeOf(place).week });
