import { camps, mines } from '../../src/constants/battleground';
import type { Person } from '../data/people';
import { cellHeight, cellWidth, distance } from '../data/walks';

/** A cell. */
interface Place {
  x: number;
  y: number;
}

/** Somebody who takes part. Times are the server's. */
export interface Digger {
  readonly person: Person;
  readonly side: number;
  cell: Place;
  /** What the ore in the cart is worth; 0 without a cart. */
  load: number;
  score: number;
  kills: number;
  /** The opponent in the present fight. */
  foe?: Digger;
  /** After a defeat, the digger has to stay in the camp until then. */
  restsUntil: number;
  /** Until then there is no other fight. */
  safeUntil: number;
}

export const placesASide = 15;
export const sides = [1, 2];
export const otherSide = (side: number) => 3 - side;

const rest = 20_000;
const truce = 12_000;
/** Ore from the far side of the pit is worth more, as the way home is longer. */
const worth = { near: 10, far: 15 };

const campReach = 330;
/** Generous, as the client tells only now and then how far it has walked. */
const digReach = 170;
const robReach = 115;
const pit = { middle: { x: 38, y: 35.5 }, width: 600, depth: 400 };

export const isInCamp = (side: number, cell: Place) => distance(camps[side], cell) <= campReach;

/** Nobody can be robbed in the pit. */
function isInPit({ x, y }: Place) {
  const { middle, width, depth } = pit;
  return Math.hypot(((x - middle.x) * cellWidth) / width, ((y - middle.y) * cellHeight) / depth) <= 1;
}

/** One battle, from the moment when players may come to its end. It knows no clock and no map. */
export class BattlefieldRound {
  readonly diggers = new Map<string, Digger>();
  readonly scores: Record<number, number> = { 1: 0, 2: 0 };

  constructor(
    readonly opensAt: number,
    readonly endsAt: number,
  ) {}

  join(person: Person, side: number): Digger {
    const digger = { person, side, cell: camps[side], load: 0, score: 0, kills: 0, restsUntil: 0, safeUntil: 0 };
    this.diggers.set(person.oid, digger);
    return digger;
  }

  of(side: number): Digger[] {
    return [...this.diggers.values()].filter((digger) => digger.side === side);
  }

  /** Returns whether there was ore in reach. */
  load(digger: Digger): boolean {
    const mine = mines.find((one) => distance(one, digger.cell) <= digReach);
    if (mine)
      digger.load =
        distance(mine, camps[digger.side]) < distance(mine, camps[otherSide(digger.side)]) ? worth.near : worth.far;
    return !!mine;
  }

  unload(digger: Digger): void {
    this.count(digger, digger.load);
    digger.load = 0;
  }

  count(digger: Digger, points: number): void {
    digger.score += points;
    this.scores[digger.side] += points;
  }

  /** Carts can be robbed by anybody of the other side without one, outside the pit and the camps. */
  canRob(robber: Digger, owner: Digger, now: number): boolean {
    const isFree = robber.side !== owner.side && !robber.load && owner.load > 0 && !robber.foe && !owner.foe;
    const isReady = robber.restsUntil <= now && Math.max(robber.safeUntil, owner.safeUntil) <= now;
    if (!isFree || !isReady || distance(robber.cell, owner.cell) > robReach) return false;
    return !isInPit(owner.cell) && !isInCamp(owner.side, owner.cell);
  }

  /** The winner gets the cart, and the loser has to rest in the camp. */
  settle(winner: Digger, loser: Digger, now: number): void {
    winner.kills++;
    winner.load ||= loser.load;
    winner.safeUntil = now + truce;
    Object.assign(loser, { load: 0, cell: camps[loser.side], restsUntil: now + rest, safeUntil: now + rest + truce });
  }

  ranking(): Digger[] {
    return [...this.diggers.values()].sort((a, b) => honourOf(b) - honourOf(a) || b.score - a.score);
  }
}

export const honourOf = ({ score, kills }: Pick<Digger, 'score' | 'kills'>) => Math.floor(score / 5) + 3 * kills;
