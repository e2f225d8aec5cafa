import { readFileSync } from 'node:fs';
import { Grid } from '../../src/actors/ground/grid';
import { readMapFile } from '../../src/actors/ground/mapFile';
import type { Point } from '../../src/engine/point';
import { Msg } from '../../src/net/messages';
import type { Game, Player } from '../framework/game';

/** What players are told about somebody on their map. */
enum News {
  left,
  came,
  moved,
  changed,
  /** Only about the player's own hero: the server has put it elsewhere. */
  placed,
}

type Looks = Partial<Pick<Msg.fanweimubiao, 'yifu' | 'wuqi' | 'ma' | 'ylid' | 'titile' | 'gname' | 'sudu'>>;
/** Looks that hold on one map only, over the usual ones. */
export type Guise = Looks & Partial<Pick<Msg.fanweimubiao, 'zcZY' | 'zcCar'>>;

/** Runs a map with rules of its own. Only its host brings townspeople there. */
export interface Host {
  /** Where the player arrives, perhaps on another map. Nothing if they may not come; the host has told them why. */
  admit(player: Player): (Point & { mapid?: number }) | undefined;
  guise?(player: Player): Guise;
  /** Called when the player sees the others, and is seen. */
  welcome?(player: Player, map: WalkedMap): void;
  /** Called when the player has walked to another cell. */
  follow?(player: Player, cell: Point): void;
  /** Called when the player has left, for a fight or another place. */
  part?(player: Player): void;
}

const hosts = new WeakMap<Game, Map<number, Host>>();

export function hostMap(game: Game, id: number, host: Host): void {
  hosts.set(game, new Map(hosts.get(game)).set(id, host));
}

export const hostOf = (game: Game, id: number) => hosts.get(game)?.get(id);

const looks = new WeakMap<Player, Looks>();
const places = new WeakMap<Player, WalkedMap>();
/** The map of each player, also if they are alone there. */
const ids = new WeakMap<Player, number>();

/** A map on which players see each other. */
export class WalkedMap {
  readonly people = new Map<string, Msg.fanweimubiao>();
  readonly visitors = new Map<string, Player>();
  readonly grid: Grid;
  /** Called when the last player has left. */
  onDeserted = () => {};

  constructor(
    readonly id: number,
    private readonly host?: Host,
  ) {
    const flags = readMapFile(readFileSync(`out/public/resources/map/${id}/${id}.bin`));
    this.grid = new Grid(flags.length, flags[0].length);
    flags.forEach((column, x) => column.forEach((flag, y) => this.grid.setWalkable(x, y, (flag & 1) === 1)));
  }

  /** The client has to hear of its own hero first. */
  enter(player: Player, x: number, y: number) {
    const { oid, name, job, sex } = player.role;
    const record = new Msg.fanweimubiao({ oid, name, job, sex, sudu: 100, ...this.looksOf(player), x, y });
    for (const one of [record, ...this.people.values()]) player.send(news(News.came, one));
    this.come(record);
    this.visitors.set(oid, player);
    places.set(player, this);
    this.host?.welcome?.(player, this);
  }

  private looksOf(player: Player): Guise {
    return { ...looks.get(player), ...this.host?.guise?.(player) };
  }

  /** The client says that the hero has walked there. */
  walk(player: Player, x: number, y: number) {
    this.move(player.role.oid, x, y);
    this.host?.follow?.(player, { x, y });
  }

  /** Puts the hero elsewhere, whatever the client was doing. */
  place(player: Player, { x, y }: Point) {
    const { oid } = player.role;
    this.move(oid, x, y);
    player.send(news(News.placed, new Msg.fanweimubiao({ oid, x, y })));
  }

  come(one: Msg.fanweimubiao) {
    this.tell(News.came, one);
    this.people.set(one.oid, one);
  }

  move(oid: string, x: number, y: number) {
    const one = this.people.get(oid);
    if (one) this.tell(News.moved, Object.assign(one, { x, y }));
  }

  leave(oid: string) {
    const one = this.people.get(oid);
    const visitor = this.visitors.get(oid);
    this.visitors.delete(oid);
    this.people.delete(oid);
    if (one) this.tell(News.left, one);
    if (visitor) this.host?.part?.(visitor);
    if (visitor && this.visitors.size === 0) this.onDeserted();
  }

  change(oid: string, guise: Guise) {
    const one = this.people.get(oid);
    if (one) this.tell(News.changed, Object.assign(one, guise));
  }

  /** Shows everybody how the hero looks now. */
  dress(player: Player) {
    this.change(player.role.oid, this.looksOf(player));
  }

  private tell(what: News, one: Msg.fanweimubiao) {
    for (const [oid, visitor] of this.visitors) {
      const knows = what === News.moved && oid === one.oid;
      if (!knows) visitor.send(news(what, one));
    }
  }
}

const news = (leixing: News, mubiao: Msg.fanweimubiao) => new Msg.playmoveRet({ leixing, mubiao });

export const mapOf = (player: Player) => places.get(player);

/** Whether the server has let the player go there. */
export const isOnMap = (player: Player, id: number) => ids.get(player) === id;

export const goToMap = (player: Player, id: number) => ids.set(player, id);

export function leaveMap(player: Player) {
  ids.delete(player);
  places.get(player)?.leave(player.role.oid);
  places.delete(player);
}

/** Keeps a player's looks for this map and all later ones. */
export function changeLooks(player: Player, change: Looks) {
  looks.set(player, { ...looks.get(player), ...change });
  places.get(player)?.dress(player);
}
