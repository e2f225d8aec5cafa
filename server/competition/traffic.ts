import { drawFrom } from '../../content/tables/luck';
import { cargoOf, cars } from '../../content/tables/transport';
import type { Reward } from '../data/rewards';
import { townspeople } from '../data/townspeople';
import { minute } from '../framework/clock';
import { seededRandom } from '../framework/random';

/** The time from one car of a townsperson to the next. */
const rhythm = 50 * minute;
const levels = cars.map(({ chance }, i) => [i + 1, chance] as const);

/** A car on its way. */
export interface Trip {
  level: number;
  begun: number;
  cargo: Reward[];
}

export interface Carrier extends Trip {
  /** The owner's name and the time of departure, so that nobody robs the same car twice. */
  key: string;
  name: string;
}

export const lastsFor = ({ level }: Pick<Trip, 'level'>) => cars[level - 1].minutes * minute;
export const arrivalOf = (trip: Trip) => trip.begun + lastsFor(trip);

/**
 * The townspeople's cars that are on the road at that moment. Times and levels differ, but are always the same for the
 * same moment.
 */
export function neighboursOnRoad(now: number): (Carrier & { power: number })[] {
  return townspeople.flatMap(({ name, power, lv }, i) => {
    const shift = ((i * 7919) % 50) * minute;
    const round = Math.floor((now + shift) / rhythm);
    const level = drawFrom(levels, seededRandom(round * 1009 + i * 9176 + 1));
    const trip = { level, begun: round * rhythm - shift, cargo: cargoOf(level, lv) };
    return arrivalOf(trip) > now ? [{ ...trip, key: `${name} ${trip.begun}`, name, power }] : [];
  });
}

/** The same people, those of about that power first. */
export const alike = <T extends { power: number }>(people: readonly T[], power: number) =>
  [...people].sort((a, b) => Math.abs(a.power - power) - Math.abs(b.power - power));
