import { SceneType } from '../../src/constants/battles';
import { Msg } from '../../src/net/messages';
import { type Outcome, startFight } from '../battle/battles';
import { openBattlefield } from '../competition/battlefield';
import { monstersFor } from '../data/recruits';
import type { Clock } from '../framework/clock';
import type { Game } from '../framework/game';
import type { Connection } from '../net/connection';
import type { Network } from '../net/network';

/** A frame of a type that no client knows. */
const unknownFrame = Buffer.from('\x01\x07nosuchx');

/** A length below zero. */
const nonsense = Buffer.alloc(4, 0xff);

/** What a test can do to a running server: `do('delay', 200)`, or from a page "/publisher/control/delay?200". */
export class Control {
  private readonly orders: Record<string, (value: number) => void>;

  constructor(clock: Clock, network: Network, game: Game, connections: ReadonlyMap<Connection, unknown>) {
    this.orders = {
      advance: (ms) => clock.advance(ms),
      hold: () => clock.hold(),
      delay: (ms) => {
        network.delay = ms;
      },
      cut: (on) => {
        network.cutsAtRandom = on === 1;
      },
      // Each message comes twice.
      repeat: (on) => {
        network.repeats = on === 1;
      },
      // Sends only what any server has to send.
      terse: (on) => {
        network.isTerse = on === 1;
      },
      crowd: (count) => {
        game.crowd = count;
      },
      // A battle begins in that many seconds.
      battlefield: (seconds) => openBattlefield(game, seconds),
      // Every player who is in the game gets an easy fight of that kind.
      fight: (kind) => {
        const enemies = monstersFor(300, ['slime', 'bee'], 1);
        const resultOf = (outcome: Outcome) => new Msg.dixiamigongtiaozhanjieshu(outcome);
        const ending = kind === SceneType.maze ? { resultOf } : {};
        for (const player of game.players.values()) {
          startFight(player, game, { kind, stage: 1, map: 1, enemies, ...ending });
        }
      },
      // Takes every player to that map, as if they had asked for it.
      travel: (mapid) => {
        for (const player of game.players.values()) void game.answer(player, new Msg.mapmove({ mapid }));
      },
      flee: () => {
        for (const player of game.players.values()) void game.answer(player, new Msg.playtuichuzhandou());
      },
      drop: () => {
        for (const connection of connections.keys()) connection.drop();
      },
      sendUnknown: () => {
        for (const connection of connections.keys()) connection.sendFrame(unknownFrame);
      },
      sendNonsense: () => {
        for (const connection of connections.keys()) connection.sendBytes(nonsense);
      },
    };
  }

  /** Returns whether there is such an order. */
  do(order: string, value = 0): boolean {
    if (!Object.hasOwn(this.orders, order)) return false;
    this.orders[order](value);
    return true;
  }
}
