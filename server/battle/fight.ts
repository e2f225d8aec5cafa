import type { Deed } from '../../content/tables/deeds';
import { deeds, returnToSelf, takeShape } from '../../content/tables/skills';
import { tables } from '../../content/tables/tables';
import type { Msg } from '../../src/net/messages';
import type { Fields } from '../../src/net/schema';
import { type Fighter, fullAwakening, fullFaith } from '../data/fighter';
import { Doing } from './deeds';
import { lengthOf } from './pace';
import { Tally } from './tally';

/** One fighter's action as the client plays it, and how long that takes at speed 1, in milliseconds. */
export interface Step {
  action: Omit<Fields<Msg.AttackReturn>, 'beushu'>;
  lasts: number;
}

export enum Answer {
  unknownSkill = 0,
  accepted = 1,
  tooLittleRage = 2,
  notYet = 3,
}

interface Wish {
  fighter: Fighter;
  skill: number;
}

/** A skill is accepted this much early, as the client's cool-down may run out a little before ours. */
const impatience = 500;
/** Each time this has passed, blows become harder, so that every fight ends. */
const round = 90_000;
const rageOfTurn = 100;
const awakeningOfTurn = { usual: 300, transformed: -500 };
const faithOfStep = 6;

/**
 * The rules of a fight. It knows no player and no clock: the same fighters and the same random numbers give the same
 * fight.
 */
export class Fight {
  /** What the steps so far have taken, in milliseconds. */
  time = 0;
  private wishes: Wish[] = [];
  /** The fighter who used a wished skill in the last step. */
  private indulged?: Fighter;

  constructor(
    readonly fighters: readonly Fighter[],
    private readonly random: () => number,
  ) {}

  /** The side that is left, once there is only one. */
  get winner(): number | undefined {
    const sides = new Set(this.standing.map(({ side }) => side));
    return sides.size > 1 ? undefined : [...sides][0];
  }

  private get standing() {
    return this.fighters.filter(({ isAlive, recruit }) => isAlive && !recruit.isAside);
  }

  /** By what factor blows have become harder. */
  private get severity() {
    return 1 + Math.floor(this.time / round);
  }

  /**
   * Asks for a skill. If it is accepted, it is the next step and takes the place of the fighter's next turn. It waits
   * while the fighter can't move, and after it somebody else has a turn before the fighter's next wish.
   */
  wish(fighter: Fighter, skill: number): Answer {
    const row = tables.skillJson[skill];
    const isRune = (fighter.runes.get(skill) ?? 0) > 0;
    if (!row || !fighter.isAlive || !(isRune || fighter.skills.includes(skill))) return Answer.unknownSkill;
    if (-row.Cost > fighter.rage) return Answer.tooLittleRage;
    // Runes have no cool-down, but only a few uses.
    const isCooling = !isRune && (fighter.cooling.get(skill) ?? 0) > this.time + impatience;
    if (isCooling || this.wishes.some((wish) => wish.fighter === fighter && !isChange(wish.skill)))
      return Answer.notYet;
    this.wishes.push({ fighter, skill });
    return Answer.accepted;
  }

  /** A fully awakened hero takes on the shape of the pet, or gives it up again. */
  transform(fighter: Fighter, into: boolean): void {
    const isAble = into ? fighter.awakening >= fullAwakening : fighter.isTransformed;
    if (!isAble || !fighter.isAlive || into === fighter.isTransformed) return;
    if (!this.wishes.some(({ skill }) => isChange(skill))) {
      this.wishes.push({ fighter, skill: into ? takeShape : returnToSelf });
    }
  }

  /** Returns nothing if the fighter whose turn it is can't move. */
  step(): Step | undefined {
    this.wishes = this.wishes.filter(({ fighter }) => fighter.isAlive);
    const wish = this.wishes.find(({ fighter }) => fighter !== this.indulged && !fighter.has('stunned'));
    const fighter = wish?.fighter ?? this.nextInTurn();
    this.wishes = this.wishes.filter((other) => other !== wish);
    this.indulged = wish?.fighter;
    const borne = fighter.marks;
    fighter.turn += fighter.pause;
    fighter.isWary = fighter.has('stunned');
    const step = fighter.isWary ? undefined : this.act(fighter, wish?.skill ?? this.choose(fighter));
    fighter.outlast(borne);
    return step;
  }

  private nextInTurn(): Fighter {
    const goddess = this.fighters.find(({ faith }) => faith >= fullFaith);
    const waiting = this.fighters.filter((fighter) => this.hasTurns(fighter));
    return goddess ?? waiting.reduce((first, other) => (other.turn < first.turn ? other : first));
  }

  /** A companion fights as long as its master stands and has not taken on its shape. */
  private hasTurns({ isAlive, recruit, side }: Fighter) {
    if (!recruit.isAside) return isAlive;
    const master = this.fighters.find((other) => other.side === side && other.position === recruit.looks.masterwz);
    return !!master?.isAlive && !master.isTransformed;
  }

  /** Fighters whom no player leads use the first skill that is ready. */
  private choose({ recruit, skills, cooling, rage }: Fighter) {
    const [ordinary, ...special] = skills;
    const isReady = (id: number) => (cooling.get(id) ?? 0) <= this.time && -tables.skillJson[id].Cost <= rage;
    return (recruit.isLed ? undefined : special.find(isReady)) ?? ordinary;
  }

  private act(fighter: Fighter, skill: number): Step {
    const tally = new Tally();
    const { CoolDown, Cost } = tables.skillJson[skill];
    fighter.cooling.set(skill, this.time + CoolDown * 1000);
    const uses = fighter.runes.get(skill);
    if (uses) fighter.runes.set(skill, uses - 1);
    fighter.excite(Cost < 0 ? Cost : rageOfTurn);
    if (fighter.ailing > 0) tally.hurt(fighter, fighter.ailing);
    this.stir(fighter, skill, tally);

    const { does, level } = deeds[skill];
    const doing = new Doing(fighter, does as Deed, level, this.severity, this.random, tally);
    const targets = this.targetsOf(fighter, does as Deed);
    for (const target of targets) doing.to(target);
    return this.tell(fighter, skill, targets, tally);
  }

  /** Changes what each step adds to: the hero's awakening and the goddesses' faith. */
  private stir(fighter: Fighter, skill: number, tally: Tally) {
    tally.of(fighter);
    if (isChange(skill)) fighter.isTransformed = skill === takeShape;
    else fighter.awaken(fighter.isTransformed ? awakeningOfTurn.transformed : awakeningOfTurn.usual);
    for (const goddess of this.fighters.filter(({ recruit }) => recruit.isGoddess)) {
      goddess.faith = goddess === fighter ? 0 : Math.min(goddess.faith + faithOfStep, fullFaith);
      tally.of(goddess);
    }
  }

  /** Of single enemies, the foremost is struck. */
  private targetsOf(fighter: Fighter, { on }: Deed): Fighter[] {
    const friends = this.standing.filter(({ side }) => side === fighter.side);
    const enemies = this.standing.filter(({ side }) => side !== fighter.side);
    const left = ({ health, recruit }: Fighter) => health / recruit.strength.health;
    switch (on) {
      case 'self':
        return [fighter];
      case 'friends':
        return friends;
      case 'weakest friend':
        return [friends.reduce((weakest, other) => (left(other) < left(weakest) ? other : weakest))];
      case 'enemies':
        return enemies;
      case 'enemy':
        return [...enemies.filter(({ recruit }) => !recruit.isBehind), ...enemies].slice(0, 1);
    }
  }

  private tell(fighter: Fighter, magid: number, targets: Fighter[], tally: Tally): Step {
    const action = {
      magid,
      paposition: fighter.position,
      gongjiweizhi: targets.map(({ position }) => position),
      gongjibeishu: this.severity,
      zdkaishitime: Math.floor(this.time / 1000),
      Attackdata: tally.told,
    };
    const lasts = lengthOf(magid, fighter.isHero, tally.someoneFell);
    this.time += lasts;
    return { action, lasts };
  }
}

const isChange = (skill: number) => skill === takeShape || skill === returnToSelf;
