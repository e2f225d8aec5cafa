import { at, type Deed, type Mark } from '../../content/tables/deeds';
import { deeds } from '../../content/tables/skills';
import { tables } from '../../content/tables/tables';
import type { Msg } from '../../src/net/messages';
import type { Fields } from '../../src/net/schema';
import { type Fighter, fullRage } from './fighter';
import { lengthOf } from './pace';

type Entry = {
  -readonly [Name in keyof Fields<Msg.AttackMemberInformation>]: Fields<Msg.AttackMemberInformation>[Name];
};

/** One fighter's action as the client plays it, and how long that takes at speed 1, in milliseconds. */
export interface Step {
  action: Omit<Fields<Msg.AttackReturn>, 'beushu'>;
  lasts: number;
}

export enum Answer {
  unknownSkill = 0,
  accepted = 1,
  tooLittleRage = 2,
  coolingDown = 3,
}

/** The client's cool-down may run out a little before ours. */
const impatience = 500;
/** Each time this has passed, blows become harder: no fight goes on for ever. */
const round = 90_000;
/** How much health a blow takes of whoever has no defence, for each point of attack. */
const force = 2.6;
const rageFor = { acting: 100, beingHit: 300 };

/** The rules of a fight. It knows no player and no clock: the same fighters and the same chance give the same fight. */
export class Fight {
  /** What the steps so far have taken, in milliseconds. */
  time = 0;
  /** Who used a skill on demand in the last step. */
  private hasPushed?: Fighter;
  private readonly wishes = new Map<Fighter, number>();
  private entries = new Map<Fighter, Entry>();

  constructor(
    readonly fighters: readonly Fighter[],
    private readonly random: () => number,
  ) {}

  /** The side that is left, once there is only one. */
  get winner(): number | undefined {
    const sides = new Set(this.alive.map(({ side }) => side));
    return sides.size > 1 ? undefined : [...sides][0];
  }

  private get alive() {
    return this.fighters.filter(({ isAlive }) => isAlive);
  }

  private get severity() {
    return 1 + Math.floor(this.time / round);
  }

  /**
   * An accepted skill is the next step and takes the place of its fighter's next turn. It waits while he can't move, and
   * between two skills of his somebody else has a turn.
   */
  wish(fighter: Fighter, id: number): Answer {
    const row = tables.skillJson[id];
    if (!row || !fighter.isAlive || !fighter.recruit.skills.includes(id)) return Answer.unknownSkill;
    if (-row.Cost > fighter.rage) return Answer.tooLittleRage;
    if ((fighter.cooling.get(id) ?? 0) > this.time + impatience) return Answer.coolingDown;
    this.wishes.set(fighter, id);
    return Answer.accepted;
  }

  /** Nothing when whoever is next can't move. */
  step(): Step | undefined {
    const fighter = this.nextFighter();
    const borne = fighter.marks;
    const isStunned = fighter.has('stunned');
    this.entries = new Map();
    this.hasPushed = this.wishes.has(fighter) ? fighter : undefined;
    fighter.turn += fighter.pause;
    const step = isStunned ? undefined : this.act(fighter, this.wishes.get(fighter) ?? this.choose(fighter));
    fighter.outlast(borne);
    return step && this.finish(step);
  }

  private nextFighter() {
    const mayPush = (fighter: Fighter) =>
      this.wishes.has(fighter) && fighter !== this.hasPushed && !fighter.has('stunned');
    const eager = this.alive.find(mayPush);
    return eager ?? this.alive.reduce((first, other) => (other.turn < first.turn ? other : first));
  }

  private choose({ recruit, cooling }: Fighter) {
    const [ordinary, ...special] = recruit.skills;
    const ready = recruit.isLed ? undefined : special.find((id) => (cooling.get(id) ?? 0) <= this.time);
    return ready ?? ordinary;
  }

  private act(fighter: Fighter, id: number): Step {
    const { does, level } = deeds[id];
    const { CoolDown, Cost } = tables.skillJson[id];
    this.wishes.delete(fighter);
    fighter.cooling.set(id, this.time + CoolDown * 1000);
    fighter.rage = Math.min(fighter.rage + (Cost < 0 ? Cost : rageFor.acting), fullRage);
    this.ail(fighter);
    const targets = this.targetsOf(fighter, does as Deed);
    for (const target of targets) this.apply(fighter, target, does as Deed, level);
    this.entryOf(fighter);
    return {
      action: {
        magid: id,
        paposition: fighter.position,
        gongjiweizhi: targets.map(({ position }) => position),
        gongjibeishu: this.severity,
        zdkaishitime: Math.floor(this.time / 1000),
      },
      lasts: lengthOf(
        id,
        fighter.isHero,
        [...this.entries.keys()].some(({ isAlive }) => !isAlive),
      ),
    };
  }

  /** Fire and poison hurt, but never kill. */
  private ail(fighter: Fighter) {
    const harm = Math.min(fighter.ailing, fighter.health - 1);
    if (harm > 0) this.hurt(fighter, harm);
  }

  /** The foremost enemy is struck first. */
  private targetsOf(fighter: Fighter, { on }: Deed): Fighter[] {
    const friends = this.alive.filter(({ side }) => side === fighter.side);
    const enemies = this.alive.filter(({ side }) => side !== fighter.side);
    const hurt = ({ health, recruit }: Fighter) => health / recruit.strength.health;
    switch (on) {
      case 'self':
        return [fighter];
      case 'friends':
        return [fighter, ...friends.filter((friend) => friend !== fighter)];
      case 'weakest friend':
        return [friends.reduce((weakest, other) => (hurt(other) < hurt(weakest) ? other : weakest))];
      case 'enemies':
        return enemies;
      case 'enemy':
        return enemies.slice(0, 1);
    }
  }

  private apply(fighter: Fighter, target: Fighter, deed: Deed, level: number) {
    const { harm, heal, leaves, amount, turns = 1 } = deed;
    if (harm) this.strike(fighter, target, at(harm, level), deed.always);
    if (heal) this.heal(target, (fighter.attack * at(heal, level)) / 100);
    if (leaves && target.isAlive) {
      const share = at(amount, level);
      target.mark(leaves, inHealth.includes(leaves) ? (fighter.attack * share) / 100 : share, turns);
    }
    this.entryOf(target);
  }

  private strike(fighter: Fighter, target: Fighter, percent: number, always?: Deed['always']) {
    const { attack } = fighter;
    const defence = always === 'piercing' ? 0 : target.recruit.strength.defence;
    const isCritical = always === 'critical' || this.random() < fighter.recruit.strength.luck;
    const chance = (0.9 + 0.2 * this.random()) * (isCritical ? 1.5 : 1);
    const guard = 1 - target.amountOf('guarded') / 100;
    const blow = (force * attack * percent * attack) / (attack + defence) / 100;
    const arriving = blow * chance * guard * this.severity;
    const through = target.shield(arriving);
    const entry = this.entryOf(target);
    entry.xishoushanghai = Math.round(arriving - through);
    entry.shleixing = isCritical ? 1 : 0;
    if (through > 0) this.hurt(target, through);
  }

  private hurt(target: Fighter, amount: number) {
    const damage = Math.max(Math.round(amount), 1);
    const entry = this.entryOf(target);
    entry.damage = (entry.damage ?? 0) + damage;
    target.health = Math.max(target.health - damage, 0);
    const share = damage / target.recruit.strength.health;
    target.rage = Math.min(target.rage + Math.round(rageFor.beingHit * share), fullRage);
  }

  private heal(target: Fighter, amount: number) {
    const missing = target.recruit.strength.health - target.health;
    const treatment = Math.min(Math.round(amount), missing);
    target.health += treatment;
    this.entryOf(target).treatment = treatment;
  }

  private entryOf(fighter: Fighter): Entry {
    const entry = this.entries.get(fighter) ?? {};
    this.entries.set(fighter, entry);
    return entry;
  }

  /** How everybody stands is told as it is when the step is over. */
  private finish({ action, lasts }: Step): Step {
    this.time += lasts;
    const Attackdata = [...this.entries].map(([fighter, entry]) => ({ ...fighter.state, ...entry }));
    return { action: { ...action, Attackdata }, lasts };
  }
}

/** Marks whose amount is told in health. */
const inHealth: Mark[] = ['shielded', 'burning', 'poisoned'];
