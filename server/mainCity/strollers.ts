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

/** Somebody who stands there hides the other, or has his title lie on him. */
const hides = ({ x, y }: Point, other: Point) => Math.abs(x - other.x) <= 2 && y >= other.y - 2 && y <= other.y + 5;

/** On what he rides, who follows him and what he is called: always the same, and nothing for some. */
function companyOf({ oid }: Townsperson) {
  const number = Number(oid);
  const one = (kinds: readonly { id: number }[], oneOf: number) =>
    number % oneOf === 0 ? kinds[(number / oneOf) % kinds.length].id : 0;
  const ma = one(riding, 3);
  return { ma, ylid: one(pets, 2), titile: one(titles, 4), sudu: ma ? mounted : ordinary };
}

/** The townspeople stroll about a map as long as somebody is there to meet them. */
export class Strollers {
  private readonly walks: Walks;

  constructor(
    private readonly game: Game,
    private readonly map: WalkedMap,
    private readonly sights: readonly Point[],
    /** Those whom players look for. */
    private readonly hosts: readonly Point[],
    /** Whoever is on any map already: nobody is in two places. */
    private readonly out: Set<string>,
  ) {
    this.walks = new Walks(game, map);
  }

  /** Most are about where the player arrives. */
  gather(count: number, around: Point) {
    while (this.walks.count < count && this.come(this.spotNear(around, 16)));
  }

  disperse() {
    for (const oid of this.map.people.keys()) this.out.delete(oid);
    this.walks.disperse();
  }

  /** Answers whether there was somebody who could. */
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

  /** Now and then one has seen enough, and somebody new comes in his place. */
  private setOut(one: Msg.fanweimubiao) {
    const goal = this.goal();
    if (this.game.random() < 0.1) {
      this.walks.leave(one.oid);
      this.come(goal);
      this.out.delete(one.oid);
    } else if (!this.walks.go(one, goal, () => this.rest(one), this.isPolite)) this.rest(one);
  }

  /** Where others are there is more to see than anywhere else. */
  private goal(): Point {
    const { players } = this;
    const places = players.length > 0 && this.game.random() < 0.7 ? players : this.sights;
    return this.spotNear(places[this.upTo(places.length)], 11);
  }

  private get players(): Point[] {
    return [...this.map.visitors.keys()].map((oid) => this.map.people.get(oid)!);
  }

  /** Where he is in nobody's light, if there is such a place. */
  private spotNear(place: Point, reach: number): Point {
    const others = [...this.hosts, ...this.players];
    const spots = this.walks.spotsNear(place, reach);
    return spots.find((spot) => !others.some((other) => hides(spot, other))) ?? spots[0];
  }

  /** He walks across no player, but may leave one who has come to him. */
  private readonly isPolite = (route: readonly Point[]) =>
    !this.players.some((player) =>
      route.some((cell, i) => i > 0 && hides(cell, player) && !hides(route[i - 1], player)),
    );
}
