import type { Doing } from '../../content/tables/doings';
import type { ProductRow } from '../../src/data/rows';
import type { Handler, MessageName } from '../../src/net/dispatch';
import { Msg } from '../../src/net/messages';
import type { Message } from '../../src/net/schema';
import type { Role } from './accounts';
import type { Clock } from './clock';

type Answer<Name extends MessageName> = (player: Player, msg: Parameters<Handler<Name>>[0]) => unknown;

type Watcher = (player: Player, what: Doing, times: number, which?: number) => void;

/** `product` is the number of its row. */
type Seller = (player: Player, product: number, row: ProductRow) => void;

/** A hero who is in the game. */
export class Player {
  constructor(
    readonly role: Role,
    readonly send: (message: Message) => void,
    readonly disconnect: () => void,
  ) {}

  /**
   * To be called for what the player has just done: how often, and with whom or what if that matters, such as the
   * number of an NPC. Quests, tasks, achievements and chests listen with `onDoing`.
   */
  did: (what: Doing, times?: number, which?: number) => void = () => {};

  /** A line that floats up the player's screen, mostly to say why something is refused. */
  tip(text: string): void {
    this.send(new Msg.cuowutishi({ text }));
  }

  /** Looks the same as `tip`, but is for news, not for refusals. */
  tellNews(text: string): void {
    this.send(new Msg.tongyongtishi({ text }));
  }
}

/** Connects the features: each adds its answers to messages, and what it does when players enter, act or leave. */
export class Game {
  /** By the ids of their roles. */
  readonly players = new Map<string, Player>();
  /** How many townspeople stroll about each map on which players meet. */
  crowd = 12;

  /** The roles of all heroes, also of those who are away. */
  roles: () => Iterable<Role> = () => [...this.players.values()].map(({ role }) => role);
  /** Saves a hero's account. To be called after changing a hero who may be away. */
  keep: (role: Role) => void = () => {};

  /** What `shareOfWorld` keeps, by the names of the features. */
  world: Record<string, object> = {};
  /** Saves `world`. To be called after changing it without a player's request. */
  keepWorld: () => void = () => {};

  private readonly answers = new Map<string, Answer<never>>();
  /** Messages without an answer, each of which is logged once. */
  private readonly unanswered = new Set<string>();
  private readonly greetings: ((player: Player) => void)[] = [];
  private readonly farewells: ((player: Player) => void)[] = [];
  private readonly beginnings: ((player: Player) => void)[] = [];
  private readonly watchers: Watcher[] = [];
  private readonly sellers: Seller[] = [];
  private readonly lookers: ((player: Player) => void)[] = [];
  private midnight = 0;

  constructor(
    readonly clock: Clock,
    /** From 0 to below 1; the same numbers for the same seed. */
    readonly random: () => number,
  ) {
    this.on('sceneready', (player) => this.beginnings.forEach((begin) => begin(player)));
  }

  /**
   * Sets the answer to a message. If it is a promise, the player's next request waits for it. If several features share
   * a message, each answers its own `types`.
   */
  on<Name extends MessageName>(name: Name, answer: Answer<Name>, types?: readonly number[]): void {
    for (const key of types?.map((type) => `${name} ${type}`) ?? [name]) {
      if (this.answers.has(key)) throw new Error(`Two features answer ${key}`);
      this.answers.set(key, answer);
    }
  }

  /** Called in the order of the features, before the client builds its first scene. */
  onEnter(greet: (player: Player) => void): void {
    this.greetings.push(greet);
  }

  /** Called when the client has built a scene: a map or a fight. */
  onSceneReady(begin: (player: Player) => void): void {
    this.beginnings.push(begin);
  }

  onLeave(part: (player: Player) => void): void {
    this.farewells.push(part);
  }

  onDoing(watch: Watcher): void {
    this.watchers.push(watch);
  }

  /** Called once for each order that was paid with money. The feature that offers the product hands it over. */
  onSale(hand: Seller): void {
    this.sellers.push(hand);
  }

  sell(...sale: Parameters<Seller>): void {
    for (const hand of this.sellers) hand(...sale);
  }

  /**
   * Called whenever something may have changed for a player: after entering, after each answer and heartbeat, and when
   * a day begins.
   */
  onAnyChange(look: (player: Player) => void): void {
    this.lookers.push(look);
  }

  /** To be called when something has changed by itself, such as a crop that is ripe. */
  look(player: Player): void {
    for (const look of this.lookers) look(player);
  }

  private awaitMidnight(): void {
    const next = new Date(this.clock.now()).setHours(24, 0, 0, 0);
    if (this.midnight === next) return;
    this.midnight = next;
    this.clock.once(next - this.clock.now(), () => {
      for (const player of this.players.values()) this.look(player);
      if (this.players.size > 0) this.awaitMidnight();
    });
  }

  /** The player of a hero who may be away. Whatever is sent to those who are away is lost. */
  heroOf(role: Role): Player {
    return this.players.get(role.oid) ?? new Player(role, ignore, ignore);
  }

  /** A hero who is already in the game on another connection leaves there first. */
  enter(player: Player): void {
    const former = this.players.get(player.role.oid);
    if (former) {
      this.leave(former);
      former.disconnect();
    }
    this.players.set(player.role.oid, player);
    player.did = (what, times = 1, which) => this.watchers.forEach((watch) => watch(player, what, times, which));
    for (const greet of this.greetings) greet(player);
    player.did('enter');
    this.look(player);
    this.awaitMidnight();
  }

  /** False once the hero has come in on another connection; what the old one still sends is ignored. */
  has(player: Player): boolean {
    return this.players.get(player.role.oid) === player;
  }

  leave(player: Player): void {
    if (!this.has(player)) return;
    this.players.delete(player.role.oid);
    for (const part of this.farewells) part(player);
  }

  async answer(player: Player, message: Message): Promise<void> {
    const { name } = message.$type;
    const answer = this.answers.get(name) ?? this.answers.get(`${name} ${(message as { type?: number }).type}`);
    if (answer) {
      await answer(player, message as never);
      this.look(player);
      this.keepWorld();
    } else if (!this.unanswered.has(name)) {
      this.unanswered.add(name);
      console.warn(`The stand-in server has no answer to ${name} yet`);
    }
  }
}

const ignore = () => {};
