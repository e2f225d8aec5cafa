import { type Mark, marks } from '../../content/tables/deeds';
import type { Msg } from '../../src/net/messages';
import type { Fields } from '../../src/net/schema';

export interface Strength {
  attack: number;
  defence: number;
  health: number;
  /** 100 is usual. Faster fighters have more turns. */
  speed: number;
  /** The chance of a critical blow, from 0 to 1. */
  luck: number;
}

/** Describes a fighter: looks, strength and skills. The ordinary blow is the first skill. */
export interface Recruit {
  looks: Omit<Fields<Msg.tiaozhanguankashuju>, 'position' | 'zy' | 'maxhp'>;
  strength: Strength;
  skills: readonly number[];
  /** The player chooses the skills; otherwise there are only ordinary blows. */
  isLed?: boolean;
  /** The pet's shape: its skills, and how much stronger the hero is in it; 1 is no stronger. */
  shape?: { actor: number; skills: readonly number[]; strength: number };
  /** How often each rune can be used in a fight. */
  runes?: ReadonlyMap<number, number>;
  /** A hero's soldiers. */
  isTroop?: boolean;
  /** Stands in the second line: blows at a single enemy hit the first line while anybody stands there. */
  isBehind?: boolean;
  /** Can't be struck, and doesn't count when the fight is decided. */
  isAside?: boolean;
  /** A goddess acts only when her faith is full. */
  isGoddess?: boolean;
}

interface Mantle {
  /** In percent; for burning, poison and shields in points of health. */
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

/** One fighter during a fight. */
export class Fighter {
  health: number;
  rage = 100;
  awakening = 0;
  faith = 0;
  isTransformed = false;
  /** Has just lost a turn, and can't be stunned again before the next one. */
  isWary = false;
  /** When the next turn is due; a usual fighter has one every 10. */
  turn: number;
  /** From when on each skill can be used again. */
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

  /** A player's hero or second role. The client plays a wind-up before their blows. */
  get isHero() {
    const { waiguan, istoplay } = this.recruit.looks;
    return !!waiguan?.name || !!istoplay;
  }

  get skills(): readonly number[] {
    const { skills, shape } = this.recruit;
    return this.isTransformed ? [skills[0], ...shape!.skills] : skills;
  }

  /** The time from one turn to the next. */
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

  /** Returns how much health that was, as nobody gains more than they had lost. */
  gain(health: number): number {
    const gained = Math.min(health, this.recruit.strength.health - this.health);
    this.health += gained;
    return gained;
  }

  excite(rage: number): void {
    this.rage = Math.min(Math.round(this.rage + rage), fullRage);
  }

  /** Only heroes with a pet awaken. When all is used up, they take on their own shape again. */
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

  /** The loss by burning and poison in one turn, which never kills. */
  get ailing() {
    const harm = stacking.reduce((sum, mark) => sum + this.amountOf(mark) * (this.bears.get(mark)?.stacks ?? 0), 0);
    return Math.min(harm, this.health - 1);
  }

  /** Returns how much of a blow goes through the shield. The shield breaks when it has taken its amount. */
  shield(blow: number): number {
    const shield = this.bears.get('shielded');
    if (!shield) return blow;
    const taken = Math.min(shield.amount, blow);
    shield.amount -= taken;
    if (shield.amount <= 0) this.bears.delete('shielded');
    return blow - taken;
  }

  /** Shortens, after a turn, the marks that were there when it began. */
  outlast(borne: readonly Mark[]): void {
    for (const mark of borne) {
      const mantle = this.bears.get(mark);
      if (mantle && --mantle.turns <= 0) this.bears.delete(mark);
    }
  }

  /** As the messages of a fight tell it. */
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
