/*
 * Applies damage and healing to the fighters at once and notes the amounts, so that one step can
 * be told to the client as a whole; a fresh tally is needed for each step.
 */
import type { Msg } from '../../src/net/messages';
import type { Fields } from '../../src/net/schema';
import type { Fighter } from '../data/fighter';

interface Suffered {
  damage?: number;
  treatment?: number;
  shleixing?: number;
  xishoushanghai?: number;
}

/** Collects what one step does to each fighter it touches. */
export class Tally {
  private readonly entries = new Map<Fighter, Suffered>();

  of(fighter: Fighter): Suffered {
    const entry = this.entries.get(fighter) ?? {};
    this.entries.set(fighter, entry);
    return entry;
  }

  hurt(fighter: Fighter, amount: number): void {
    // Even a blow of 0.3 costs one point.
    const damage = Math.max(Math.round(amount), 1);
    const entry = this.of(fighter);
    entry.damage = (entry.damage ?? 0) + damage;
    fighter.lose(damage);
  }

  heal(fighter: Fighter, amount: number): void {
    // What gain returns is noted, not the amount asked for.
    const treatment = fighter.gain(Math.round(amount));
    this.of(fighter).treatment = treatment;
  }

  get someoneFell() {
    return [...this.entries.keys()].some(({ isAlive }) => !isAlive);
  }

  /** How each of them stands after the step. */
  get told(): Fields<Msg.AttackMemberInformation>[] {
    // Reads the fighters' present state, so it must come after all deeds of the step.
    return [...this.entries].map(([fighter, entry]) => ({ ...fighter.state, ...entry }));
  }
}
