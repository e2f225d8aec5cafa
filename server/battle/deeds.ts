import { at, type Deed, type Mark } from '../../content/tables/deeds';
import type { Fighter } from '../data/fighter';
import type { Tally } from './tally';

/** How much health each point of attack takes from somebody without defence. */
const force = 2.6;
const critical = 1.5;
/** The amounts of these marks are in points of health, those of the others in percent. */
const inHealth: Mark[] = ['shielded', 'burning', 'poisoned'];

/** Does one skill's deed to one target after the other. */
export class Doing {
  constructor(
    private readonly fighter: Fighter,
    private readonly deed: Deed,
    private readonly level: number,
    /** Makes all blows harder as a fight goes on. */
    private readonly severity: number,
    private readonly random: () => number,
    private readonly tally: Tally,
  ) {}

  to(target: Fighter): void {
    const { harm, heal, leaves } = this.deed;
    this.tally.of(target);
    if (harm) this.strike(target, at(harm, this.level));
    if (heal) this.tally.heal(target, (this.fighter.attack * at(heal, this.level)) / 100);
    if (leaves && target.isAlive) this.leave(target, leaves);
  }

  private strike(target: Fighter, percent: number) {
    const { attack, recruit } = this.fighter;
    const { always } = this.deed;
    const defence = always === 'piercing' ? 0 : target.defence;
    const isCritical = always === 'critical' || this.random() < recruit.strength.luck;
    const chance = (0.9 + 0.2 * this.random()) * (isCritical ? critical : 1);
    const guard = 1 - target.amountOf('guarded') / 100;
    const blow = ((force * attack * percent) / 100) * (attack / (attack + defence)) * chance * guard * this.severity;
    const through = target.shield(blow);
    const entry = this.tally.of(target);
    entry.shleixing = isCritical ? 1 : 0;
    entry.xishoushanghai = Math.round(blow - through);
    if (through > 0) this.tally.hurt(target, through);
  }

  private leave(target: Fighter, mark: Mark) {
    const { amount, turns = 1 } = this.deed;
    const share = at(amount, this.level);
    target.mark(mark, inHealth.includes(mark) ? (this.fighter.attack * share) / 100 : share, turns);
  }
}
