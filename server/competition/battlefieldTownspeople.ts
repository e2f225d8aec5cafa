/*
 * Drives townspeople through a battlefield round as a loop of timed walks. goOn picks the next
 * errand from the digger's state, and the errand's callback or pause leads back to goOn. The map
 * record doubles as the digger's cell, so the round measures its distances from where the walk has
 * brought them. Loads and points change through the round, and guiseOf turns the result into what
 * the map shows.
 */
import { camps, mines } from '../../src/constants/battleground';
import { Msg } from '../../src/net/messages';
import type { WalkedMap } from '../data/maps';
import { Walks } from '../data/walks';
import type { Game } from '../framework/game';
import { draw } from '../framework/random';
import { type BattlefieldRound, type Digger, isInCamp, otherSide } from './battlefieldRound';

/** How often a townsperson would rather rob than dig. */
const boldness = 0.18;
/**
 * Chance that a trip goes to a mine on the digger's own half; the other trips cross x = 38.
 */
const prefersNear = 0.7;
/** Places before the other camp's gate, where its carts come by. */
const ambushes: Record<number, { x: number; y: number }[]> = {
  1: [
    { x: 22, y: 36 },
    { x: 24, y: 34 },
    { x: 24, y: 38 },
  ],
  2: [
    { x: 54, y: 36 },
    { x: 52, y: 34 },
    { x: 52, y: 38 },
  ],
};
const pace = 100;
const paceWithCart = 80;

/** How others see a digger. */
export const guiseOf = ({ side, load }: Digger) => ({
  ...{ zcZY: side, zcCar: load > 0 ? 1 : 0, ma: 0, sudu: load > 0 ? paceWithCart : pace },
});

/** Moves the townspeople of both camps: they dig, bring their ore home, or lie in wait. */
export class DiggingTownspeople {
  private readonly walks: Walks;

  constructor(
    private readonly game: Game,
    private readonly map: WalkedMap,
    private readonly round: BattlefieldRound,
  ) {
    this.walks = new Walks(game, map);
  }

  /** The townsperson appears on the map and goes on with what they were doing. */
  come(digger: Digger): void {
    const { oid, name, job, sex, looks } = digger.person;
    const { x, y } = this.walks.spotsNear(digger.cell, 5)[0];
    const { yifu, wuqi } = looks;
    const record = new Msg.fanweimubiao({ ...{ oid, name, job, sex, yifu, wuqi, x, y }, ...guiseOf(digger) });
    this.map.come(record);
    // The record moves with the townsperson.
    digger.cell = record;
    // The random delay spreads the first steps of those who come at the same moment.
    this.walks.later(record, this.upTo(4000), () => this.goOn(digger, record));
  }

  /** After a fight the winner goes on from the same place, and the loser from the camp. */
  resume(digger: Digger): void {
    const record = this.map.people.get(digger.person.oid);
    // A defeat replaces the loser's cell with the camp's, so the map record is still the cell of
    // the winner alone. The loser is taken off the map and comes anew.
    if (record && record === digger.cell) {
      this.map.change(record.oid, guiseOf(digger));
      this.goOn(digger, record);
    } else {
      this.leave(digger);
      this.come(digger);
    }
  }

  leave(digger: Digger): void {
    this.walks.leave(digger.person.oid);
  }

  disperse(): void {
    this.walks.disperse();
  }

  private upTo = (most: number) => Math.floor(this.game.random() * most);

  /**
   * Resting and waiting for the opening go first. A full cart comes before the choice between
   * robbing and digging, so whoever has won one heads home with it.
   */
  private goOn(digger: Digger, record: Msg.fanweimubiao): void {
    const { clock } = this.game;
    const wait = Math.max(digger.restsUntil, this.round.opensAt) - clock.now();
    if (wait > 0) this.walks.later(record, wait + this.upTo(3000), () => this.goOn(digger, record));
    else if (digger.load > 0) this.bringHome(digger, record);
    else if (this.game.random() < boldness) this.lieInWait(digger, record);
    else this.dig(digger, record);
  }

  private pause(digger: Digger, record: Msg.fanweimubiao, ms: number): void {
    // Waits from ms to almost twice that: 2000 means two to four seconds.
    this.walks.later(record, ms + this.upTo(ms), () => this.goOn(digger, record));
  }

  private dig(digger: Digger, record: Msg.fanweimubiao): void {
    // Compares two booleans: for side 2, near means x >= 38.
    const isNear = ({ x }: { x: number }) => x < 38 === (digger.side === 1);
    const wantsNear = this.game.random() < prefersNear;
    const mine = draw(
      mines.filter((one) => isNear(one) === wantsNear),
      this.game.random,
    );
    const isThere = this.walks.go(record, this.beside(mine), () => {
      this.walks.later(record, 1500 + this.upTo(2500), () => {
        // The round checks the reach itself. Without ore in reach the load stays 0, and goOn
        // simply chooses again.
        this.round.load(digger);
        this.map.change(record.oid, guiseOf(digger));
        this.goOn(digger, record);
      });
    });
    if (!isThere) this.pause(digger, record, 2000);
  }

  private beside({ x, y }: { x: number; y: number }) {
    return this.map.grid.nearestWalkable({ x: x + (this.game.random() < 0.5 ? -1 : 1), y: y + this.upTo(3) - 1 });
  }

  private bringHome(digger: Digger, record: Msg.fanweimubiao): void {
    const isThere = this.walks.go(record, this.walks.near(camps[digger.side], 3), () => {
      // If the walk ended outside the camp's reach, the cart stays full and goOn tries the way
      // home again after the pause.
      if (isInCamp(digger.side, record)) this.round.unload(digger);
      this.map.change(record.oid, guiseOf(digger));
      this.pause(digger, record, 5000);
    });
    if (!isThere) this.pause(digger, record, 2000);
  }

  private lieInWait(digger: Digger, record: Msg.fanweimubiao): void {
    // The list is keyed by the camp whose carts come by, so side 1 waits at ambushes[2].
    const spot = draw(ambushes[otherSide(digger.side)], this.game.random);
    if (!this.walks.go(record, spot, () => this.pause(digger, record, 6000))) this.pause(digger, record, 2000);
  }
}
