import { clothes, riding, titles, weapons } from '../../content/art/catalogue';
import { pets } from '../../content/art/pets';
import { tables } from '../../content/tables/tables';
import { AStar } from '../../src/actors/ground/astar';
import type { Point } from '../../src/actors/ground/cells';
import { Msg } from '../../src/net/messages';
import type { WalkedMap } from '../data/maps';
import { townGuilds } from '../data/townspeople';
import type { Game } from '../framework/game';

/** Some have none. */
const guilds = [...Object.keys(townGuilds), '', ''];
/** In points, and points a second. */
const cellWidth = 56;
const cellHeight = 40;
const walkingSpeed = 150;
const ordinary = 100;
const mounted = 140;
/** Told cell by cell, others would stop at each. */
const stride = 2;

/** Players who are none, and stroll about a map as long as somebody is there to meet them. */
export class Strollers {
  private readonly astar = new AStar();
  private readonly plans = new Map<string, () => void>();
  private met = 0;

  constructor(
    private readonly game: Game,
    private readonly map: WalkedMap,
    private readonly sights: readonly Point[],
  ) {}

  /** Most are about where the player arrives. */
  gather(count: number, around: Point) {
    while (this.plans.size < count) this.come(this.near(around, 16));
  }

  disperse() {
    for (const [oid, callOff] of this.plans) {
      callOff();
      this.map.leave(oid);
    }
    this.plans.clear();
  }

  private come({ x, y }: Point) {
    const one = this.draw(x, y);
    this.map.come(one);
    this.rest(one);
  }

  private draw(x: number, y: number) {
    const i = this.met++;
    const job = 1 + (i % 3);
    const sex = 1 + (i % 2);
    const names = Object.values(tables.playerNameJson);
    const { firstname } = names[this.upTo(names.length)];
    const { secondnamemale, secondnamefemale } = names[this.upTo(names.length)];
    const own = (outfits: typeof clothes) => outfits.filter(({ id }) => Math.floor(id / 1000) === job)[this.upTo(3)].id;
    const rides = this.game.random() < 0.3;
    return new Msg.fanweimubiao({
      ...{ oid: `stroller${i}`, x, y, job, sex, name: firstname + (sex === 1 ? secondnamemale : secondnamefemale) },
      ...{ yifu: own(clothes), wuqi: own(weapons), ma: rides ? riding[this.upTo(riding.length)].id : 0 },
      ylid: this.game.random() < 0.4 ? pets[this.upTo(pets.length)].id : 0,
      titile: this.game.random() < 0.3 ? titles[this.upTo(titles.length)].id : 0,
      gname: guilds[this.upTo(guilds.length)],
      sudu: rides ? mounted : ordinary,
    });
  }

  private upTo = (count: number) => Math.floor(this.game.random() * count);

  private later(one: Msg.fanweimubiao, ms: number, next: () => void) {
    this.plans.set(one.oid, this.game.clock.once(ms, next));
  }

  private rest(one: Msg.fanweimubiao) {
    this.later(one, 1000 + this.upTo(7000), () => this.setOut(one));
  }

  /** Now and then one has seen enough, and somebody new comes in his place. */
  private setOut(one: Msg.fanweimubiao) {
    const goal = this.goal();
    if (this.game.random() < 0.1) {
      this.plans.delete(one.oid);
      this.map.leave(one.oid);
      this.come(goal);
      return;
    }
    const { grid } = this.map;
    grid.setStartNode(one.x, one.y);
    grid.setEndNode(goal.x, goal.y);
    if (grid.isConnected() && this.astar.findPath(grid)) this.walk(one, this.astar.path);
    else this.rest(one);
  }

  private walk(one: Msg.fanweimubiao, route: Point[]) {
    const next = route[Math.min(stride, route.length - 1)];
    const way = Math.hypot((next.x - one.x) * cellWidth, (next.y - one.y) * cellHeight);
    this.map.move(one.oid, next.x, next.y);
    const rest = route.slice(stride);
    const time = (way / ((walkingSpeed * one.sudu) / 100)) * 1000;
    this.later(one, time, () => (rest.length > 1 ? this.walk(one, rest) : this.rest(one)));
  }

  /** Where others are there is more to see than anywhere else. */
  private goal(): Point {
    const players = [...this.map.visitors.keys()].map((oid) => this.map.people.get(oid)!);
    const places = players.length > 0 && this.game.random() < 0.7 ? players : this.sights;
    return this.near(places[this.upTo(places.length)], 9);
  }

  /** Never in somebody's very place. */
  private near({ x, y }: Point, reach: number) {
    const off = () => (this.game.random() < 0.5 ? -1 : 1) * (2 + this.upTo(reach - 1));
    return this.map.grid.nearestWalkable({ x: x + off(), y: y + off() });
  }
}
