import { type Mark, marks } from '../../content/tables/deeds';
import type { Msg } from '../../src/net/messages';
import type { Fields } from '../../src/net/schema';

export interface Strength {
  attack: number;
  defence: number;
  health: number;
  /** 100 for an ordinary fighter; who is faster has more turns. */
  speed: number;
  /** How often a blow is critical, from 0 to 1. */
  luck: number;
}

/** Who a fighter is: how the client shows him, how strong he is and what he can do. His ordinary blow comes first. */
export interface Recruit {
  looks: Omit<Fields<Msg.tiaozhanguankashuju>, 'position' | 'zy' | 'maxhp'>;
  strength: Strength;
  skills: readonly number[];
  /** A player tells him which skill to use; left alone, he only strikes. */
  isLed?: boolean;
  /** What he can do in the shape of his pet, and how much stronger he is in it: 1 for no more than himself. */
  shape?: { actor: number; skills: readonly number[]; strength: number };
  /** Runes with the times that each can be used in a fight. */
  runes?: ReadonlyMap<number, number>;
  /** Soldiers whom a hero leads. */
  isTroop?: boolean;
  /** Stands in the second line: single blows strike the first, as long as there is one. */
  isBehind?: boolean;
  /** Stands beside the fight: nobody strikes him, and alone he can't win it. */
  isAside?: boolean;
  /** A goddess waits until her side believes in her enough. */
  isGoddess?: boolean;
}

interface Mantle {
  /** In percent; in health for what burns or poisons each turn, and for what a shield still takes. */
  amount: number;
  turns: number;
  stacks: number;
}

export const fullRage = 1000;
const rageWhenHurt = 300;
export const fullAwakening = 3000;
const awakeningWhenHurt = 1500;
export const fullFaith = 100;

const mostStacks = 2;
const stacking: Mark[] = ['burning', 'poisoned'];

/** One fighter as he stands in a fight. */
export class Fighter {
  health: number;
  rage = 100;
  awakening = 0;
  faith = 0;
  isTransformed = false;
  /** Who has lost a turn can't be stunned again before he has had one. */
  isWary = false;
  /** His next turn, on the scale on which an ordinary fighter has one every 10. */
  turn: number;
  /** Skill to the time from which it can be used again. */
  readonly cooling = new Map<number, number>();
  readonly runes: Map<number, number>;
  private readonly bears = new Map<Mark, Mantle>();

  constructor(
    readonly position: number,
    readonly side: number,
    readonly recruit: Recruit,
  ) {
    this.health = recruit.strength.health;
    this.turn = this.pause;
    this.runes = new Map(recruit.runes);
  }

  get isAlive() {
    return this.health > 0;
  }

  /** A player's hero or second role, who gathers himself before he strikes. */
  get isHero() {
    const { waiguan, istoplay } = this.recruit.looks;
    return !!waiguan?.name || !!istoplay;
  }

  get skills(): readonly number[] {
    const { skills, shape } = this.recruit;
    return this.isTransformed ? [skills[0], ...shape!.skills] : skills;
  }

  /** From one turn to the next. */
  get pause() {
    return 1000 / (this.recruit.strength.speed * this.changed('swift', 'slow'));
  }

  get attack() {
    return this.recruit.strength.attack * this.changed('strong', 'weak') * this.grown;
  }

  get defence() {
    return this.recruit.strength.defence * this.grown;
  }

  private get grown() {
    return this.isTransformed ? this.recruit.shape!.strength : 1;
  }

  private changed(better: Mark, worse: Mark) {
    return 1 + (this.amountOf(better) - this.amountOf(worse)) / 100;
  }

  lose(damage: number): void {
    const share = Math.min(damage / this.recruit.strength.health, 1);
    this.health = Math.max(this.health - damage, 0);
    this.excite(rageWhenHurt * share);
    this.awaken(awakeningWhenHurt * share);
  }

  /** Answers how much of it he had lost. */
  gain(health: number): number {
    const gained = Math.min(health, this.recruit.strength.health - this.health);
    this.health += gained;
    return gained;
  }

  excite(rage: number): void {
    this.rage = Math.min(Math.round(this.rage + rage), fullRage);
  }

  /** Only who has a companion awakens; once he has spent it all he is himself again. */
  awaken(amount: number): void {
    if (!this.recruit.shape) return;
    this.awakening = Math.min(Math.max(Math.round(this.awakening + amount), 0), fullAwakening);
    if (this.awakening === 0) this.isTransformed = false;
  }

  has = (mark: Mark) => this.bears.has(mark);
  amountOf = (mark: Mark) => this.bears.get(mark)?.amount ?? 0;

  get marks(): Mark[] {
    return [...this.bears.keys()];
  }

  mark(mark: Mark, amount: number, turns: number): void {
    if (mark === 'stunned' && this.isWary) return;
    const before = this.bears.get(mark);
    const stacks = before && stacking.includes(mark) ? Math.min(before.stacks + 1, mostStacks) : 1;
    this.bears.set(mark, { amount: Math.max(amount, before?.amount ?? 0), turns, stacks });
  }

  /** What he loses by fire and poison in one turn. They never kill. */
  get ailing() {
    const harm = stacking.reduce((sum, mark) => sum + this.amountOf(mark) * (this.bears.get(mark)?.stacks ?? 0), 0);
    return Math.min(harm, this.health - 1);
  }

  /** Answers how much of a blow goes through his shield, which breaks when it has taken its fill. */
  shield(blow: number): number {
    const shield = this.bears.get('shielded');
    if (!shield) return blow;
    const taken = Math.min(shield.amount, blow);
    shield.amount -= taken;
    if (shield.amount <= 0) this.bears.delete('shielded');
    return blow - taken;
  }

  /** Whatever he bore when his turn began lasts one turn less. */
  outlast(borne: readonly Mark[]): void {
    for (const mark of borne) {
      const mantle = this.bears.get(mark);
      if (mantle && --mantle.turns <= 0) this.bears.delete(mark);
    }
  }

  /** As the client hears of him. */
  get state(): Fields<Msg.AttackMemberInformation> {
    const { recruit, position, health, rage, awakening, isTransformed, faith } = this;
    return {
      position,
      nhp: health,
      maxhp: recruit.strength.health,
      nuqi: rage,
      juexingzhi: awakening,
      ylbiansheng: isTransformed ? recruit.shape!.actor : 0,
      buff: [...this.bears].map(([mark, { stacks }]) => ({ id: marks[mark], diejia: stacks })),
      ...(recruit.isGoddess && { xingyangzhi: faith, maxxingyangzhi: fullFaith }),
    };
  }
}
