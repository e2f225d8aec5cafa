import { resourceSites } from '../../content/tables/plunder';
import { gradeOf } from '../../src/constants/plunder';
import type { Point } from '../../src/engine/point';
import type { Msg } from '../../src/net/messages';
import type { Fields } from '../../src/net/schema';
import { minute, second, secondsBetween } from '../framework/clock';
import { draw } from '../framework/random';

/**
 * A place that was just won can't be attacked for this long. Then come the times to load the first cart, by grade, and
 * to hold the place.
 */
const protection = 30 * second;
const gathering = [10, 14, 18].map((seconds) => seconds * second);
const holding = 15 * minute;

/** Packs lie about in the last two of every ten minutes. */
const round = 10 * minute;
const calm = 8 * minute;
const packsARound = 18;
const packKinds = [7, 7, 7, 8, 8, 9, 10, 10, 10, 11, 11, 12];

export const gatheringTime = (kind: number) => gathering[gradeOf(kind)];

export interface Holder {
  oid: string;
  name: string;
}

/** A place that yields timber or stone, and who holds it. */
export class Site {
  holder?: Holder;
  until = 0;
  safeUntil = 0;
  private since = 0;
  private fight?: { oid: string; until: number };

  constructor(
    readonly oid: string,
    readonly type: number,
    readonly x: number,
    readonly y: number,
  ) {}

  take(holder: Holder, since: number, until = since + holding): void {
    this.holder = { oid: holder.oid, name: holder.name };
    this.since = since;
    this.until = until;
    this.defend(since);
  }

  defend(now: number): void {
    if (this.holder) this.safeUntil = now + protection;
  }

  /** Prolongs the holder's time by whole terms, until after `now`. */
  stay(now: number): void {
    this.until += holding * (1 + Math.floor((now - this.until) / holding));
  }

  free(): void {
    this.holder = undefined;
    this.until = this.since = this.safeUntil = 0;
  }

  /** After a while the contest is over by itself, in case the challenger has left. */
  contest(oid: string, now: number): void {
    this.fight = { oid, until: now + 3 * minute };
  }

  /** The id of whoever fights for it now. */
  challenger(now: number): string | undefined {
    return this.fight && this.fight.until > now ? this.fight.oid : undefined;
  }

  endContest(oid: string): void {
    if (this.fight?.oid === oid) this.fight = undefined;
  }

  record(now: number): Fields<Msg.ziyuanqiangduodb> {
    const { oid, type, x, y, holder } = this;
    const loading = gatheringTime(type);
    return {
      ...{ oid, type, x, y, pname: holder?.name ?? '', poid: holder?.oid ?? '' },
      baohucd: secondsBetween(now, this.safeUntil),
      zhanlingcd: secondsBetween(now, this.until),
      caijicd: secondsBetween(now, this.since + loading),
      maxtime: loading / second,
      zhuangtai: this.challenger(now) ? 1 : 0,
    };
  }
}

export interface Pack extends Point {
  oid: string;
  type: number;
}

/** Things are at least so many cells apart, so that a tap means only one of them. */
const apart = { x: 2, y: 5 };

/** All that can be taken on the plain. It knows neither players nor a clock. */
export class PlunderField {
  readonly sites = new Map(resourceSites.map(([type, x, y], i) => [`${i + 1}`, new Site(`${i + 1}`, type, x, y)]));
  readonly packs = new Map<string, Pack>();
  private lastRound = 0;

  isFree({ x, y }: Point): boolean {
    const isClear = (one: Point) => Math.abs(one.x - x) > apart.x || Math.abs(one.y - y) > apart.y;
    return [...this.sites.values(), ...this.packs.values()].every(isClear);
  }

  /** Brings the packs of a new round and removes the old ones. Returns the ids of those that are gone. */
  blow(now: number, random: () => number, placeFor: () => Point): string[] {
    const current = Math.floor(now / round);
    const isCalm = now % round < calm;
    if (!isCalm && this.lastRound === current) return [];
    const gone = [...this.packs.keys()];
    this.packs.clear();
    if (isCalm) return gone;
    this.lastRound = current;
    for (let i = 0; i < packsARound; i++) {
      const oid = `${current}-${i}`;
      const type = draw(packKinds, random);
      this.packs.set(oid, { oid, type, ...placeFor() });
    }
    return gone;
  }

  /** Seconds until the next packs come; 0 while there are any. */
  untilSurge(now: number): number {
    if (this.packs.size > 0) return 0;
    const next = now - (now % round) + calm;
    return secondsBetween(now, next > now ? next : next + round);
  }

  records(now: number): Fields<Msg.ziyuanqiangduodb>[] {
    return [...[...this.sites.values()].map((site) => site.record(now)), ...this.packs.values()];
  }
}
