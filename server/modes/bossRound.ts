import { mapBosses } from '../../content/art/catalogue';

/** The numbers are those of the client. */
export enum BossState {
  away,
  killable,
  invincible,
}

/** Somebody who has hurt the boss, and how much in this round. */
export interface Contender {
  oid: string;
  name: string;
  job: number;
  damage: number;
}

const usualHealth = 15_000_000;
/** While invincible, the boss measures how strong everybody is. Then it gets so many times that damage as health. */
const endurance = 4;
/** The damage of all together that each level of inspiration needs, and the attack that it gives to everybody. */
const inspirations = [
  { from: 1_000_000, attack: 1000 },
  { from: 3_000_000, attack: 3000 },
  { from: 10_000_000, attack: 10_000 },
];

/** One appearance of the boss. It knows neither a clock nor players. */
export class BossRound {
  readonly contenders = new Map<string, Contender>();
  readonly look: (typeof mapBosses)[number];
  fullHealth = usualHealth;
  health = usualHealth;

  /** `count` decides which boss it is, beginning with the strongest. */
  constructor(
    count: number,
    public state: BossState,
  ) {
    this.look = mapBosses.at(-1 - (count % mapBosses.length))!;
  }

  private get allDamage() {
    return [...this.contenders.values()].reduce((sum, { damage }) => sum + damage, 0);
  }

  get inspiration() {
    return inspirations.filter(({ from }) => this.allDamage >= from).length;
  }

  get lentAttack() {
    return inspirations[this.inspiration - 1]?.attack ?? 0;
  }

  /** Of everybody, or of one job only. */
  ranking(job?: number): Contender[] {
    const all = [...this.contenders.values()].filter((one) => !job || one.job === job);
    return all.sort((a, b) => b.damage - a.damage);
  }

  /** From now on the boss can be beaten. */
  becomeKillable() {
    this.state = BossState.killable;
    this.fullHealth = Math.max(this.allDamage * endurance, usualHealth);
    this.health = this.fullHealth;
  }

  /** Returns whether the boss has fallen. */
  hurt({ oid, name, job }: Omit<Contender, 'damage'>, damage: number): boolean {
    if (this.state === BossState.away) return false;
    const done = this.state === BossState.killable ? Math.min(damage, this.health) : damage;
    this.contenders.set(oid, { oid, name, job, damage: (this.contenders.get(oid)?.damage ?? 0) + done });
    if (this.state === BossState.killable) this.health -= done;
    return this.health <= 0;
  }
}
