import { riding, titles } from '../../content/art/catalogue';
import { pets } from '../../content/art/pets';
import type { Point } from '../../src/engine/point';
import { Msg } from '../../src/net/messages';
import type { WalkedMap } from '../data/maps';
import { isAbout } from '../data/people';
import { outfitOf, type Townsperson, townspeople } from '../data/townspeople';
import { Walks } from '../data/walks';
import type { Game } from '../framework/game';
import { draw } from '../framework/random';

const ordinary = 100;
const mounted = 140;

/** Whether somebody at the first place would hide somebody at the other, or be covered by their title. */
const hides = ({ x, y }: Point, other: Point) => Math.abs(x - other.x) <= 2 && y >= other.y - 2 && y <= other.y + 5;

/** A townsperson's mount, pet and title. They are always the same, and some have none. */
function companyOf({ oid }: Townsperson) {
  const number = Number(oid);
  const one = (kinds: readonly { id: number }[], oneOf: number) =>
    number % oneOf === 0 ? kinds[(number / oneOf) % kinds.length].id : 0;
  const ma = one(riding, 3);
  return { ma, ylid: one(pets, 2), titile: one(titles, 4), sudu: ma ? mounted : ordinary };
}

/** The townspeople who stroll about a map while there are players on it. */
export class Strollers {
  private readonly walks: Walks;

  constructor(
    private readonly game: Game,
    private readonly map: WalkedMap,
    private readonly sights: readonly Point[],
    /** Where those stand whom players look for. */
    private readonly hosts: readonly Point[],
    /** The ids of all who stroll about any map, so that nobody is in two places. */
    private readonly out: Set<string>,
  ) {
    this.walks = new Walks(game, map);
  }

  /** Most begin near the arriving player. */
  gather(count: number, around: Point) {
    while (this.walks.count < count && this.come(this.spotNear(around, 16)));
  }

  disperse() {
    for (const oid of this.map.people.keys()) this.out.delete(oid);
    this.walks.disperse();
  }

  /** Returns whether there was anybody left to come. */
  private come({ x, y }: Point): boolean {
    const free = townspeople.filter((person) => !this.out.has(person.oid) && isAbout(this.game, person));
    if (free.length === 0) return false;
    const person = draw(free, this.game.random);
    const { oid, name, job, sex, guild: gname } = person;
    const look = { ...outfitOf(person), ...companyOf(person) };
    const one = new Msg.fanweimubiao({ oid, x, y, name, job, sex, gname, ...look });
    this.out.add(oid);
    this.map.come(one);
    this.rest(one);
    return true;
  }

  private upTo = (count: number) => Math.floor(this.game.random() * count);

  private rest(one: Msg.fanweimubiao) {
    this.walks.later(one, 1000 + this.upTo(7000), () => this.setOut(one));
  }

  /** One in ten leaves the map instead, and somebody else comes. */
  private setOut(one: Msg.fanweimubiao) {
    const goal = this.goal();
    if (this.game.random() < 0.1) {
      this.walks.leave(one.oid);
      this.come(goal);
      this.out.delete(one.oid);
    } else if (!this.walks.go(one, goal, () => this.rest(one), this.isPolite)) this.rest(one);
  }

  /** Most go where players are. */
  private goal(): Point {
    const { players } = this;
    const places = players.length > 0 && this.game.random() < 0.7 ? players : this.sights;
    return this.spotNear(places[this.upTo(places.length)], 11);
  }

  private get players(): Point[] {
    return [...this.map.visitors.keys()].map((oid) => this.map.people.get(oid)!);
  }

  /** A place where the stroller hides nobody, if there is one. */
  private spotNear(place: Point, reach: number): Point {
    const others = [...this.hosts, ...this.players];
    const spots = this.walks.spotsNear(place, reach);
    return spots.find((spot) => !others.some((other) => hides(spot, other))) ?? spots[0];
  }

  /** Strollers don't walk in front of players, but may leave one who has come to them. */
  private readonly isPolite = (route: readonly Point[]) =>
    !this.players.some((player) =>
      route.some((cell, i) => i > 0 && hides(cell, player) && !hides(route[i - 1], player)),
    );
}
