import { clothes, riding, titles, weapons } from '../../content/art/catalogue';
import { pets } from '../../content/art/pets';
import { tables } from '../../content/tables/tables';
import type { Point } from '../../src/actors/ground/cells';
import { Msg } from '../../src/net/messages';
import type { WalkedMap } from '../data/maps';
import { townGuilds } from '../data/townspeople';
import { Walks } from '../data/walks';
import type { Game } from '../framework/game';

/** Some have none. */
const guilds = [...Object.keys(townGuilds), '', ''];
const ordinary = 100;
const mounted = 140;

/** Players who are none, and stroll about a map as long as somebody is there to meet them. */
export class Strollers {
  private readonly walks: Walks;
  private met = 0;

  constructor(
    private readonly game: Game,
    private readonly map: WalkedMap,
    private readonly sights: readonly Point[],
  ) {
    this.walks = new Walks(game, map);
  }

  /** Most are about where the player arrives. */
  gather(count: number, around: Point) {
    while (this.walks.count < count) this.come(this.walks.near(around, 16));
  }

  disperse() {
    this.walks.disperse();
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

  private rest(one: Msg.fanweimubiao) {
    this.walks.later(one, 1000 + this.upTo(7000), () => this.setOut(one));
  }

  /** Now and then one has seen enough, and somebody new comes in his place. */
  private setOut(one: Msg.fanweimubiao) {
    const goal = this.goal();
    if (this.game.random() < 0.1) {
      this.walks.leave(one.oid);
      this.come(goal);
    } else if (!this.walks.go(one, goal, () => this.rest(one))) this.rest(one);
  }

  /** Where others are there is more to see than anywhere else. */
  private goal(): Point {
    const players = [...this.map.visitors.keys()].map((oid) => this.map.people.get(oid)!);
    const places = players.length > 0 && this.game.random() < 0.7 ? players : this.sights;
    return this.walks.near(places[this.upTo(places.length)], 9);
  }
}
