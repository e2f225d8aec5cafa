import { mapBosses } from '../../content/art/catalogue';

/** As the client is told of it. */
export enum BossState {
  away,
  killable,
  invincible,
}

/** Who has hurt the boss, and how much since he came. */
export interface Contender {
  oid: string;
  name: string;
  job: number;
  damage: number;
}

const usualHealth = 15_000_000;
/** How many times over the boss can bear what was done to him while he was invincible. */
const endurance = 4;
/** What all together must have done for the next level of inspiration, and the attack that it lends to everybody. */
const inspirations = [
  { from: 1_000_000, attack: 1000 },
  { from: 3_000_000, attack: 3000 },
  { from: 10_000_000, attack: 10_000 },
];

/** The boss from his coming to his end. He knows no clock and no players. */
export class BossRound {
  readonly contenders = new Map<string, Contender>();
  readonly look: (typeof mapBosses)[number];
  fullHealth = usualHealth;
  health = usualHealth;

  /** The strongest of them comes first. */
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

  /** Without a calling, of all. */
  ranking(job?: number): Contender[] {
    const all = [...this.contenders.values()].filter((one) => !job || one.job === job);
    return all.sort((a, b) => b.damage - a.damage);
  }

  /** The trial is over: he can be felled now. */
  becomeKillable() {
    this.state = BossState.killable;
    this.fullHealth = Math.max(this.allDamage * endurance, usualHealth);
    this.health = this.fullHealth;
  }

  /** Answers whether that was the last blow. */
  hurt({ oid, name, job }: Omit<Contender, 'damage'>, damage: number): boolean {
    if (this.state === BossState.away) return false;
    const done = this.state === BossState.killable ? Math.min(damage, this.health) : damage;
    this.contenders.set(oid, { oid, name, job, damage: (this.contenders.get(oid)?.damage ?? 0) + done });
    if (this.state === BossState.killable) this.health -= done;
    return this.health <= 0;
  }
}
