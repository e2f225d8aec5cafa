import type { Handler, MessageName } from '../src/net/dispatch';
import { Msg } from '../src/net/messages';
import type { Message } from '../src/net/schema';
import type { Role } from './accounts';
import type { Clock } from './clock';

type Answer<Name extends MessageName> = (player: Player, msg: Parameters<Handler<Name>>[0]) => unknown;

/** A hero who is in the game. */
export class Player {
  constructor(
    readonly role: Role,
    readonly send: (message: Message) => void,
    readonly disconnect: () => void,
  ) {}

  /** A line that floats up the player's screen, mostly the reason for a refusal. */
  tip(text: string): void {
    this.send(new Msg.cuowutishi({ text }));
  }
}

/** Where the features meet: each adds its answers, and what it tells a player who enters. */
export class Game {
  /** By the ids of their roles. */
  readonly players = new Map<string, Player>();
  /** How many others stroll about each map on which players meet. */
  crowd = 12;

  private readonly answers = new Map<string, Answer<never>>();
  /** Told once each, for whoever builds the next feature. */
  private readonly unanswered = new Set<string>();
  private readonly greetings: ((player: Player) => void)[] = [];
  private readonly farewells: ((player: Player) => void)[] = [];
  private readonly beginnings: ((player: Player) => void)[] = [];

  constructor(
    readonly clock: Clock,
    /** From 0 to below 1; the same again with the same seed. */
    readonly random: () => number,
  ) {
    this.on('sceneready', (player) => this.beginnings.forEach((begin) => begin(player)));
  }

  /** One answer a message. It may take its time: the player's next request waits for it. */
  on<Name extends MessageName>(name: Name, answer: Answer<Name>): void {
    if (this.answers.has(name)) throw new Error(`Two features answer ${name}`);
    this.answers.set(name, answer);
  }

  /** Called in the order in which the features are listed, before the client builds its first scene. */
  onEnter(greet: (player: Player) => void): void {
    this.greetings.push(greet);
  }

  /** The scene is there that the player was led to: a map, or a fight. */
  onSceneReady(begin: (player: Player) => void): void {
    this.beginnings.push(begin);
  }

  onLeave(part: (player: Player) => void): void {
    this.farewells.push(part);
  }

  /** A hero is in the game once: who enters last stays. */
  enter(player: Player): void {
    const former = this.players.get(player.role.oid);
    if (former) {
      this.leave(former);
      former.disconnect();
    }
    this.players.set(player.role.oid, player);
    for (const greet of this.greetings) greet(player);
  }

  leave(player: Player): void {
    if (this.players.get(player.role.oid) !== player) return;
    this.players.delete(player.role.oid);
    for (const part of this.farewells) part(player);
  }

  async answer(player: Player, message: Message): Promise<void> {
    const { name } = message.$type;
    const answer = this.answers.get(name);
    if (answer) await answer(player, message as never);
    else if (!this.unanswered.has(name)) {
      this.unanswered.add(name);
      console.warn(`The stand-in server has no answer to ${name} yet`);
    }
  }
}

/**
 * What a feature keeps about each hero; it is saved with his account. What an older save does not hold yet starts as for
 * a new hero.
 */
export function share<T extends object>(name: string, start: (role: Role) => T): (player: Pick<Player, 'role'>) => T {
  const known = new WeakMap<Role, T>();
  return ({ role }) => {
    let kept = known.get(role);
    if (!kept) {
      kept = { ...start(role), ...role.shares[name] };
      role.shares[name] = kept;
      known.set(role, kept);
    }
    return kept;
  };
}

/** The same for what begins anew at midnight. */
export function shareOfDay<T extends object>(name: string, start: () => T): (player: Player, game: Game) => T {
  const days = share(name, () => ({ day: 0, ...start() }));
  return (player, { clock }) => {
    const kept = days(player);
    const day = new Date(clock.now()).setHours(0, 0, 0, 0);
    return kept.day === day ? kept : Object.assign(kept, start(), { day });
  };
}
