import { gradeOf } from '../../src/constants/plunder';
import type { Point } from '../../src/engine/point';
import { Msg } from '../../src/net/messages';
import type { WalkedMap } from '../data/maps';
import { outfitOf, type Townsperson, townspeople } from '../data/townspeople';
import { distance, Walks } from '../data/walks';
import { minute, second } from '../framework/clock';
import type { Game } from '../framework/game';
import { gatheringTime, type Holder, type Pack, type PlunderField, type Site } from './plunderField';

/** Beginners stay away. */
const contenders = townspeople.filter(({ lv }) => lv >= 30);
const longestFight = 8 * second;
/** A rival challenges others who are up to so many times as strong. */
const courage = 1.25;
/** Picks one of so many nearest aims. */
const choices = 4;

/** What the rivals have to know about heroes. */
interface Heroes {
  powerOf(oid: string): number;
  /** Heroes who are elsewhere lose nothing, as they couldn't see it. */
  isHere(oid: string): boolean;
  robbed(site: Site, by: Holder): void;
  picked(pack: Pack): void;
}

/** Moves the townspeople who compete with the heroes for packs and places. */
export class PlunderRivals {
  private readonly walks: Walks;

  constructor(
    private readonly game: Game,
    private readonly map: WalkedMap,
    private readonly field: PlunderField,
    private readonly heroes: Heroes,
  ) {
    this.walks = new Walks(game, map);
  }

  /** The better a free place, the stronger the townsperson who gets it. */
  static settle(field: PlunderField, now: number, random: () => number): void {
    const sites = [...field.sites.values()].sort((a, b) => gradeOf(a.type) - gradeOf(b.type));
    const holders = townspeople.slice(-sites.length);
    sites.forEach((site, i) => {
      if (!site.holder) site.take(holders[i], now - minute, now + (1 + random() * 14) * minute);
    });
  }

  /** Brings more rivals to the plain until there are `count`, some of them near the arriving hero. */
  gather(count: number, around: Point): void {
    const away = contenders.filter(({ oid }) => !this.walks.has(oid));
    while (this.walks.count < count && away.length > 0) {
      const [person] = away.splice(this.upTo(away.length), 1);
      this.come(person, this.game.random() < 0.4 ? around : this.anySite());
    }
  }

  /** Whoever held a place that they fought for keeps it. */
  disperse(): void {
    for (const site of this.field.sites.values()) {
      const challenger = site.challenger(this.game.clock.now());
      if (challenger && this.walks.has(challenger)) site.endContest(challenger);
    }
    this.walks.disperse();
  }

  private come(person: Townsperson, around: Point) {
    const { oid, name, job, sex, guild } = person;
    const { x, y } = this.walks.near(around, 7);
    const one = new Msg.fanweimubiao({ oid, name, job, sex, gname: guild, ...outfitOf(person), sudu: 100, x, y });
    this.map.come(one);
    this.rest(person, one);
  }

  private rest(person: Townsperson, one: Msg.fanweimubiao, ms = 0) {
    this.walks.later(one, ms + second + this.upTo(6 * second), () => this.setOut(person, one));
  }

  private setOut(person: Townsperson, one: Msg.fanweimubiao) {
    const { packs, sites } = this.field;
    const aims = packs.size > 0 ? [...packs.values()] : [...sites.values()].filter((site) => this.dares(person, site));
    const near = aims.sort((a, b) => distance(a, one) - distance(b, one)).slice(0, choices);
    const aim = near[this.upTo(near.length)];
    const goal = this.walks.near(aim ?? this.anySite(), aim ? 2 : 7);
    const arrive = () => {
      if (aim && 'holder' in aim) this.challenge(person, one, aim);
      else if (aim) this.pick(person, one, aim);
      else this.rest(person, one);
    };
    if (!this.walks.go(one, goal, arrive)) this.rest(person, one);
  }

  private dares({ oid, power }: Townsperson, site: Site): boolean {
    const now = this.game.clock.now();
    const { holder } = site;
    if (site.safeUntil > now || site.challenger(now) || holder?.oid === oid) return false;
    return !holder || (this.heroes.isHere(holder.oid) && this.powerOf(holder.oid) <= power * courage);
  }

  private powerOf = (oid: string) => townspeople.find((one) => one.oid === oid)?.power ?? this.heroes.powerOf(oid);

  private pick(person: Townsperson, one: Msg.fanweimubiao, pack: Pack) {
    if (this.field.packs.delete(pack.oid)) this.heroes.picked(pack);
    this.rest(person, one);
  }

  private challenge(person: Townsperson, one: Msg.fanweimubiao, site: Site) {
    if (!this.dares(person, site)) this.rest(person, one);
    else if (!site.holder) this.take(person, one, site);
    else {
      site.contest(person.oid, this.game.clock.now());
      this.walks.later(one, longestFight, () => this.decide(person, one, site));
    }
  }

  /** Decides the fight for a place, unless the holder has begun to fight for it, or has left and can't. */
  private decide(person: Townsperson, one: Msg.fanweimubiao, site: Site) {
    const { holder } = site;
    const isStillOn =
      site.challenger(this.game.clock.now()) === person.oid && (!holder || this.heroes.isHere(holder.oid));
    site.endContest(person.oid);
    const own = person.power ** 2;
    const other = holder ? this.powerOf(holder.oid) ** 2 : 0;
    if (isStillOn && this.game.random() < own / (own + other)) this.take(person, one, site);
    else this.rest(person, one);
  }

  private take(person: Townsperson, one: Msg.fanweimubiao, site: Site) {
    this.heroes.robbed(site, person);
    site.take(person, this.game.clock.now());
    this.rest(person, one, gatheringTime(site.type));
  }

  private anySite(): Point {
    const sites = [...this.field.sites.values()];
    return sites[this.upTo(sites.length)];
  }

  private upTo = (count: number) => Math.floor(this.game.random() * count);
}
