import { readFileSync } from 'node:fs';
import { Grid } from '../../src/actors/ground/grid';
import { readMapFile } from '../../src/actors/ground/mapFile';
import type { Point } from '../../src/engine/point';
import { Msg } from '../../src/net/messages';
import type { Game, Player } from '../framework/game';

/** What a player hears of somebody on his map. */
enum News {
  left,
  came,
  moved,
  changed,
  /** Only ever of himself: he can't be where he has gone. */
  placed,
}

type Looks = Partial<Pick<Msg.fanweimubiao, 'yifu' | 'wuqi' | 'ma' | 'ylid' | 'titile' | 'gname' | 'sudu'>>;
/** What he is on one map only, over his looks. */
export type Guise = Looks & Partial<Pick<Msg.fanweimubiao, 'zcZY' | 'zcCar'>>;

/** Runs a map where more happens than that people meet. Nobody strolls there of himself. */
export interface Host {
  /** Where he arrives, perhaps on another map. Nothing: he may not come, and has been told why. */
  admit(player: Player): (Point & { mapid?: number }) | undefined;
  guise?(player: Player): Guise;
  /** He sees the others now, and they see him. */
  welcome?(player: Player, map: WalkedMap): void;
  /** He has come to another cell. */
  follow?(player: Player, cell: Point): void;
  /** He is gone, into a fight or to another place. */
  part?(player: Player): void;
}

const hosts = new WeakMap<Game, Map<number, Host>>();

export function hostMap(game: Game, id: number, host: Host): void {
  hosts.set(game, new Map(hosts.get(game)).set(id, host));
}

export const hostOf = (game: Game, id: number) => hosts.get(game)?.get(id);

const looks = new WeakMap<Player, Looks>();
const places = new WeakMap<Player, WalkedMap>();
/** Also those on which a player is alone. */
const ids = new WeakMap<Player, number>();

/** A map on which players see each other. */
export class WalkedMap {
  readonly people = new Map<string, Msg.fanweimubiao>();
  readonly visitors = new Map<string, Player>();
  readonly grid: Grid;
  /** Nobody is left who could see the others. */
  onDeserted = () => {};

  constructor(
    readonly id: number,
    private readonly host?: Host,
  ) {
    const flags = readMapFile(readFileSync(`out/public/resources/map/${id}/${id}.bin`));
    this.grid = new Grid(flags.length, flags[0].length);
    flags.forEach((column, x) => column.forEach((flag, y) => this.grid.setWalkable(x, y, (flag & 1) === 1)));
  }

  /** He hears of himself first, then of the others. */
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

  /** The player himself has gone there. */
  walk(player: Player, x: number, y: number) {
    this.move(player.role.oid, x, y);
    this.host?.follow?.(player, { x, y });
  }

  /** Takes him elsewhere, whatever he was about. */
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

  /** All see him as he is now. */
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

/** Where the server has let him go. */
export const isOnMap = (player: Player, id: number) => ids.get(player) === id;

export const goToMap = (player: Player, id: number) => ids.set(player, id);

export function leaveMap(player: Player) {
  ids.delete(player);
  places.get(player)?.leave(player.role.oid);
  places.delete(player);
}

/** What others see of a player, and he himself; kept for every map that he comes to. */
export function changeLooks(player: Player, change: Looks) {
  looks.set(player, { ...looks.get(player), ...change });
  places.get(player)?.dress(player);
}
