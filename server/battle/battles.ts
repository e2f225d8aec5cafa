import { Result, type SceneType } from '../../src/constants/battles';
import { FuncOpen } from '../../src/constants/functions';
import { Msg } from '../../src/net/messages';
import type { Message } from '../../src/net/schema';
import { mourn } from '../data/army';
import { Fighter, fullRage, type Recruit } from '../data/fighter';
import { leaveMap } from '../data/maps';
import { changeRunes, tellRunes } from '../data/runes';
import { isOpenTo } from '../data/unlocking';
import type { Game, Player } from '../framework/game';
import { seededRandom } from '../framework/random';
import { share } from '../framework/shares';
import { companyOf, ownSide } from './company';
import { Answer, Fight } from './fight';

interface Challenge {
  kind: SceneType;
  /** The stage's row in its table, which decides the background. */
  stage: number;
  /** Decides whether the client offers speed and automatic battle. */
  map: number;
  /** At most eight: the field has no more places. */
  enemies: readonly Recruit[];
  /** Is added to the hero's attack in this fight. */
  lentAttack?: number;
  /** However it ends, no soldier is lost. */
  sparesSoldiers?: boolean;
  /** Called before the player hears the result, with the health that the enemies have lost. */
  onEnd?(outcome: Outcome, damage: number): void;
  /** Only for kinds of fight whose result is a message of its own. */
  resultOf?(outcome: Outcome): Message;
}

/** Its fields are named as in the messages that carry it. */
export interface Outcome {
  guanka: Result;
  /** How many soldiers fell, and the courage that they left. */
  num1: number;
  num2: number;
}

const otherSide = 2;
const firstOfOthers = 9;
const runeUses = 6;

const battles = new WeakMap<Player, Battle>();
const chosen = share('battle', () => ({ speed: 1 }));

/**
 * Every fight of a player begins here: their team against these enemies. They leave the map on which they stood, and a
 * fight of theirs that still runs is called off.
 */
export function startFight(player: Player, game: Game, challenge: Challenge): void {
  leaveMap(player);
  battles.get(player)?.stop();
  const battle = new Battle(player, game, challenge);
  battles.set(player, battle);
  battle.announce();
}

/** On a slow line the same request may come again up to this much later. */
const longestDelay = 15_000;
/** A request for a fight that comes so soon after the last one only repeats it. */
export const hasJustBegun = (player: Player) => (battles.get(player)?.age ?? longestDelay) < longestDelay;

/**
 * Gives the player's fight a result that was decided elsewhere. The fight ends at once, or as soon as the client has
 * built the field.
 */
export const decideFight = (player: Player, hasWon: boolean) => battles.get(player)?.decide(hasWon);

/** A fight that a player watches. Each step is sent when the client has played the one before. */
class Battle {
  readonly hero: Fighter;
  readonly secondRole?: Fighter;
  readonly fight: Fight;
  private readonly fighters: Fighter[];
  private speed: number;
  /** When the next step is due. */
  private due = 0;
  private callOff = () => {};
  private isRunning = false;
  private verdict?: boolean;
  private readonly begun: number;

  constructor(
    private readonly player: Player,
    private readonly game: Game,
    private readonly challenge: Challenge,
  ) {
    this.begun = game.clock.now();
    this.speed = chosen(player).speed;
    const enemies = challenge.enemies.map((enemy, i) => new Fighter(firstOfOthers + i, otherSide, enemy));
    this.fighters = [...companyOf(player, challenge.kind), ...enemies];
    [this.hero] = this.fighters;
    const { recruit } = this.hero;
    recruit.strength.attack += challenge.lentAttack ?? 0;
    this.secondRole = this.fighters.find(({ side, recruit }) => side === ownSide && recruit.looks.istoplay);
    this.fight = new Fight(this.fighters, seededRandom(game.random() * 2 ** 31));
  }

  get age() {
    return this.game.clock.now() - this.begun;
  }

  announce(): void {
    const { kind, stage, map } = this.challenge;
    // The client draws later fighters in front, and a companion stands close behind its master.
    const fromBehind = [...this.fighters].sort((a, b) => Number(!!b.recruit.isAside) - Number(!!a.recruit.isAside));
    const shujutab = fromBehind.map(({ position, side, recruit: { looks, skills, strength } }) => ({
      jineng: skills,
      ...looks,
      position,
      zy: side,
      maxhp: strength.health,
    }));
    const { position } = this.hero;
    this.player.send(
      new Msg.tiaozhanguankaRet({ guankaleixing: kind, guanka: stage, mapid: map, weizhi: position, shujutab }),
    );
  }

  /** Called when the client has built the field. */
  begin(): void {
    if (this.isRunning) return;
    this.isRunning = true;
    if (this.verdict === undefined) this.next();
    else this.end(this.verdict);
  }

  decide(hasWon: boolean): void {
    this.verdict = hasWon;
    if (this.isRunning) this.end(hasWon);
  }

  private next() {
    if (this.fight.winner !== undefined) {
      this.end(this.fight.winner === ownSide);
      return;
    }
    let step = this.fight.step();
    while (!step) step = this.fight.step();
    this.player.send(new Msg.AttackReturn({ ...step.action, beushu: this.speed }));
    this.wait(step.lasts / this.speed);
  }

  private wait(ms: number) {
    this.due = this.game.clock.now() + ms;
    this.callOff = this.game.clock.once(ms, () => this.next());
  }

  end(hasWon: boolean): void {
    const { kind, stage } = this.challenge;
    this.stop();
    battles.delete(this.player);
    const { fallen, courage } = this.countFallen();
    const beaten = this.fighters.filter(({ side, health }) => side === otherSide && health <= 0).length;
    if (beaten > 0) this.player.did('defeat', beaten);
    const outcome = { guanka: hasWon ? Result.won : Result.lost, num1: fallen, num2: courage };
    this.challenge.onEnd?.(outcome, this.damage);
    const result = { ...outcome, guankaleixing: kind, guankaid: stage };
    this.player.send(this.challenge.resultOf?.(outcome) ?? new Msg.tiaozhanguankajiegou(result));
  }

  private countFallen() {
    const troop = this.challenge.sparesSoldiers ? undefined : this.fighters.find(({ recruit }) => recruit.isTroop);
    return troop ? mourn(this.player, troop.health / troop.recruit.strength.health) : { fallen: 0, courage: 0 };
  }

  private get damage() {
    const enemies = this.fighters.filter(({ side }) => side === otherSide);
    return enemies.reduce((sum, { health, recruit }) => sum + recruit.strength.health - health, 0);
  }

  stop(): void {
    this.callOff();
  }

  /** Also changes how long the rest of the present step takes. */
  setSpeed(speed: number): void {
    const left = (this.due - this.game.clock.now()) * (this.speed / speed);
    this.speed = speed;
    if (!this.isRunning) return;
    this.callOff();
    this.wait(Math.max(left, 0));
  }
}

export default (game: Game) => {
  game.onEnter(tellRunes);
  game.onLeave((player) => battles.get(player)?.stop());

  game.onSceneReady((player) => battles.get(player)?.begin());

  const wish = (player: Player, who: 'hero' | 'secondRole', id: number) => {
    const battle = battles.get(player);
    const fighter = battle?.[who];
    return { perror: fighter ? battle.fight.wish(fighter, id) : Answer.unknownSkill, magid: id };
  };

  game.on('ReleaseSkills', (player, { id }) => player.send(new Msg.ReleaseSkillsRet(wish(player, 'hero', id))));

  game.on('toplayReleaseSkills', (player, { id }) => {
    player.send(new Msg.toplayReleaseSkillsRet(wish(player, 'secondRole', id)));
  });

  game.on('yinglingzhandoubiansheng', (player, { leixing }) => {
    const battle = battles.get(player);
    battle?.fight.transform(battle.hero, leixing === 1);
  });

  game.on('PlayNuQi', (player) => {
    player.send(new Msg.PlayNuQiRet({ num: battles.get(player)?.hero.rage ?? 0, maxnum: fullRage }));
  });

  game.on('zhandoukuaisushezhi', (player, { beushu }) => {
    const kept = chosen(player);
    if (beushu === 1 || ([2, 3].includes(beushu) && isOpenTo(player, FuncOpen.battleSpeedUp))) {
      kept.speed = beushu;
      battles.get(player)?.setSpeed(beushu);
      if (beushu > 1) player.did('speedUp');
    }
    player.send(new Msg.zhandousudufanhui({ sudu: kept.speed }));
  });

  /** How often a rune can still be used in this fight. All other requests are about the runes that the hero has. */
  game.on('fuwenmianban', (player, msg) => {
    const { type, id } = msg;
    if (type === runeUses) {
      player.send(new Msg.fuwenjinengshuyucishu({ id, num: battles.get(player)?.hero.runes.get(id) ?? 0 }));
    } else changeRunes(player, type, msg);
  });

  game.on('playtuichuzhandou', (player) => battles.get(player)?.end(false));
};
