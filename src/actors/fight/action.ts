/*
 * Turns the server's decisions into movement, clips and numbers for one fighter. A strike goes
 * from `doAttack` through `cast` to a run if the skill asks for one, then to the strike clip, and
 * from there home to the idle clip. A blow enters by `doOnHit`, which splits it into hits that
 * make the fighter flinch or die. Both paths share one movement and one pending clip end, so
 * whatever starts last replaces what was under way. `isDead` in the fight data keeps steps
 * scheduled earlier from starting a strike or a flinch.
 */
import { CommonCfg } from '../../constants/config';
import { GameEventType } from '../../constants/events';
import { AnimationClipType, EntityType } from '../../constants/figures';
import type { SkillRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import type { Point } from '../../engine/point';
import { type Tween, tween } from '../../engine/tween';
import { Com, type Entity } from '../../framework/entity';
import { EventSystem } from '../../framework/events';
import type { Msg } from '../../net/messages';
import { GameAnimation } from '../animation';
import type { AvatarRender } from '../avatar';
import { MonsterRenderCom } from '../monster';
import { DamageType, FightDataCom } from '../records';
import { findAttakPos, getHitDistance } from './aim';
import { later } from './later';
import { FightNvShenRenderCom, FightPlayerRenderCom, YLRenderCom } from './looks';
import { BUffCom, HitEffectCom, PrepareEffectCom, SkillIconCom } from './marks';
import { PlaySkillCom } from './playSkill';

const { idle, hold, run, onHit: beaten, die, sucess } = AnimationClipType;

/** Where both sides meet. */
const middle = { x: 564, y: 435 };
const knockOut = 200;
const knockIn = 100;
/** How much lighter a fighter is for a while after a hit. */
const glow = 0.2;
const glowTime = 500;
const fadeTime = 250;
/** A clip counts as ended after this time, so that the fight goes on if the figure lacks it. */
const longestClip = 3000;

/**
 * Which render component `onAwake` looks up for each kind of figure. A new kind of fighter needs
 * an entry here.
 */
const looks: Record<number, new () => AvatarRender & Com> = {
  [EntityType.Player]: FightPlayerRenderCom,
  [EntityType.SecondRole]: FightPlayerRenderCom,
  [EntityType.Monster]: MonsterRenderCom,
  [EntityType.Pet]: MonsterRenderCom,
  [EntityType.YL]: YLRenderCom,
  [EntityType.NvShen]: FightNvShenRenderCom,
};

/** Plays a fighter's part in what the server has decided. */
export class ActionCom extends Com {
  private fightData!: FightDataCom;
  private playSkill!: PlaySkillCom;
  private avatarRender!: AvatarRender;

  /** A skill is ready and waits for its turn. */
  private onHold = false;
  /** The fighter is running or striking. */
  private acting = false;
  /** Where the fighter returns after being knocked back while it strikes. Otherwise it returns home. */
  private post?: Point;
  /**
   * The current movement. Starting another one stops it.
   */
  private leg?: Tween;
  /**
   * What follows the current clip. It runs once, on the clip's end or after `longestClip`,
   * whichever comes first.
   */
  private clipEnd?: () => void;

  /**
   * The entity's `enType` must be set by now, as it decides which render component is looked up.
   */
  onAwake() {
    this.fightData = this.entity.getCom(FightDataCom)!;
    this.playSkill = this.entity.getCom(PlaySkillCom)!;
    this.avatarRender = this.entity.getCom(looks[this.entity.enType!])!;
    this.avatarRender.onEvent(GameAnimation.complete, this, this.onClipEnd);
  }

  /** The server has accepted a skill: its icon shows above the hero until the skill is played. */
  doPrepare(skillID: number) {
    if (this.fightData.isDead) return;
    this.onHold = true;
    // A fighter that is busy keeps its clip and changes to the waiting one later, in `doIdle`.
    if (this.avatarRender.getNowClip() === idle) this.act(hold);
    const icon = this.entity.getCom(SkillIconCom);
    const skill = GameDBCfg.Instance.getSkillCfg(skillID);
    if (!icon || !skill) return;
    icon.setIcon(skill.ICON, skill.Career);
    icon.showSkillIcon(true);
  }

  doAttack(step: Msg.AttackReturn, skill: SkillRow, fighters: ReadonlyMap<number, Entity>) {
    if (this.fightData.isDead) return;
    const { BattleEvent } = EventSystem.Instance;
    const { enType } = this.entity;
    if (enType === EntityType.Player || enType === EntityType.SecondRole) {
      this.prepare(skill);
      // Heroes first show their preparation and strike after this delay. The other kinds strike at
      // once.
      later(CommonCfg.prepareSkillTime, this, () => this.cast(step, skill, fighters));
      return;
    }
    if (enType === EntityType.NvShen) {
      BattleEvent.dispatch(GameEventType.showNvShenTeXie, { id: this.fightData.nvShenID });
    }
    this.cast(step, skill, fighters);
    if (enType === EntityType.Monster) {
      BattleEvent.dispatch(GameEventType.monsterAttackTalk, { com: this.fightData, skillId: skill.id });
    }
  }

  private prepare(skill: SkillRow) {
    this.entity.getCom(SkillIconCom)?.showSkillIcon(false);
    // Cleared before the strike, so that `doIdle` returns to the waiting clip only if another
    // skill has been accepted meanwhile.
    this.onHold = false;
    const isHero = this.entity.enType === EntityType.Player;
    const begun = isHero ? GameEventType.prepareEffectStart : GameEventType.secondRolePrepareEffectStart;
    EventSystem.Instance.BattleEvent.dispatch(begun, skill);
    this.entity.getCom(PrepareEffectCom)?.play();
  }

  private cast(step: Msg.AttackReturn, skill: SkillRow, fighters: ReadonlyMap<number, Entity>) {
    // Checked again because a hero may have died during the preparation.
    if (this.fightData.isDead) return;
    const { at, feet } = findAttakPos(step, skill, fighters);
    const strike = () => {
      this.acting = true;
      // The end of the strike clip sends the fighter home. Until then `acting` keeps a knock-back
      // from ending in the idle clip.
      this.act(skill.ActionID, () => this.moveToOrPosition());
      this.playSkill.playSkill(step, skill, at);
    };
    // 1 strikes on the spot, 2 runs up to the target first, and 3 runs to the middle. With any
    // other value nothing is played.
    if (skill.CastPosition === 1) strike();
    // Stops short of the target on the fighter's own side: with the feet at x 800 and a distance
    // of 100, it stops at 700 if `dir` is 1 and at 900 if it is -1.
    if (skill.CastPosition === 2) this.runTo({ x: feet.x - this.dir * skill.Distance, y: feet.y }, strike);
    if (skill.CastPosition === 3) this.runTo(middle, strike);
  }

  private get dir() {
    return this.fightData.dir ?? 1;
  }

  /**
   * Without a recorded place, the fighter counts as being at home wherever it stands.
   */
  private get home(): Point {
    const { x, y } = this.entity.gameObject;
    return { x: this.fightData.posX ?? x, y: this.fightData.posY ?? y };
  }

  private runTo(place: Point, end: () => void) {
    this.acting = true;
    // From now on a knock-back ends here and not at home, so the strike goes on at the right
    // place.
    this.post = place;
    this.act(run);
    this.move(place, CommonCfg.skillMoveTime, end);
  }

  private moveToOrPosition() {
    const { home } = this;
    const { x, y } = this.entity.gameObject;
    // After a strike on the spot there is no way back to run.
    if (x === home.x && y === home.y) this.doIdle();
    else this.runTo(home, () => this.doIdle());
  }

  private doIdle() {
    if (this.fightData.isDead) return;
    this.acting = false;
    this.post = undefined;
    this.act(this.onHold ? hold : idle);
  }

  /** Plays a clip. If the last one had an `end` that hasn't run yet, it never will. */
  private act(clip: string, end?: () => void) {
    this.clipEnd = end;
    this.avatarRender.play(clip, 0);
    // The time limit calls the same handler as the clip's end. A clip without an `end` needs no
    // limit, so the one left from the clip before is removed.
    if (end) gameClock.once(longestClip, this, this.onClipEnd);
    else gameClock.clear(this, this.onClipEnd);
  }

  private readonly onClipEnd = () => {
    const end = this.clipEnd;
    // Clips without a follow-up, such as the idle one, also report their end.
    if (!end) return;
    // Both are cleared before `end` runs, because `end` may start a clip with an end and a limit
    // of its own, which clearing afterwards would wipe out.
    this.clipEnd = undefined;
    gameClock.clear(this, this.onClipEnd);
    end();
  };

  /**
   * Coordinates left out of `to` aren't changed: a knock-back outwards gives only x.
   */
  private move(to: Partial<Point>, ms: number, onEnd: () => void) {
    this.leg?.stop();
    this.leg = tween(this.entity.gameObject, to, ms, { onEnd });
  }

  doSucess() {
    // Removes the body's listeners, so the end of a clip no longer leads to a next step.
    this.avatarRender.offAll();
    this.avatarRender.play(sucess);
  }

  addBuff(told: Msg.AttackMemberInformation) {
    this.entity.getCom(BUffCom)?.excute(told);
  }

  /** One blow may land in several hits, each with a number of its own. */
  doOnHit(told: Msg.AttackMemberInformation, skill: SkillRow) {
    const pauses = String(skill.InjureInterval).split('+');
    // With a delay of 300, pauses "100+200" and three hits, they land after 300, 400 and 600. A
    // missing pause counts as 0.
    let delay = injureDelay(skill);
    for (let i = 0; i < skill.HitCount; i++) {
      if (i > 0) delay += Number(pauses[i - 1]) || 0;
      later(delay, this, () => this.onHit(told, skill, i === 0));
    }
  }

  private onHit(told: Msg.AttackMemberInformation, skill: SkillRow, isFirst: boolean) {
    const { BattleEvent } = EventSystem.Instance;
    // Only the first hit, so that a monster speaks once for a whole blow.
    if (isFirst && this.entity.enType === EntityType.Monster) {
      BattleEvent.dispatch(GameEventType.monsterinjureTalk, this.fightData);
    }
    const average = Math.round(told.damage / skill.HitCount);
    // Varies each hit by up to 5 percent: 1000 damage in 4 hits averages 250 and shows 237 to 262.
    // The numbers needn't add up to the damage; the health sent along is the server's.
    this.showNumber(told, skill, DamageType.damage, Math.floor(average * (0.95 + Math.random() * 0.1)));
    if (skill.CameraShake) BattleEvent.dispatch(GameEventType.shakeScreen, skill.ShakeRange);
    // Later hits of a deadly blow still show their numbers and shake the screen, but the fallen
    // fighter no longer reacts.
    if (this.fightData.isDead) return;
    // `nhp` is the health after the whole blow, so a deadly one kills with its first hit.
    if (told.nhp > 0) this.flinch(told, skill);
    else this.die(told, skill);
  }

  private showNumber(told: Msg.AttackMemberInformation, skill: SkillRow, type: DamageType, num: number) {
    if (skill.NeedHitEffect === 1) this.entity.getCom(HitEffectCom)?.play(skill.InjureEffect);
    // The number appears at the recorded place, shifted by the offsets, even while the figure is
    // away from it.
    const { posIndex: pos = 0, posX = 0, posY = 0, bindOffsetX = 0, bindOffsetY = 0 } = this.fightData;
    EventSystem.Instance.BattleEvent.dispatch(GameEventType.showDamage, {
      pos,
      x: posX + bindOffsetX,
      y: posY - bindOffsetY,
      type,
      crit: told.shleixing === 1,
      num,
      nowHP: told.nhp,
      maxHP: told.maxhp,
    });
  }

  private flinch(told: Msg.AttackMemberInformation, skill: SkillRow) {
    const clip = this.avatarRender.getNowClip();
    // A strike clip isn't interrupted: `act` would drop its follow-up, and the fighter would never
    // run home.
    if (clip === idle || clip === hold) this.reel(skill);
    // A running fighter isn't knocked back: it would never reach its target.
    if (clip !== run) {
      this.knockBack(told, () => {
        // A striking fighter is left alone here, as the end of its clip decides what comes next.
        if (!this.acting) this.doIdle();
      });
    }
    this.avatarRender.addColor(glow, glow, glow);
    gameClock.once(glowTime, this, this.resetColor);
  }

  private reel({ UnitShake }: SkillRow) {
    this.act(beaten);
    if (UnitShake === 1) this.avatarRender.shake();
  }

  private knockBack(told: Msg.AttackMemberInformation, end: () => void) {
    const back = this.post ?? this.home;
    // Backwards is against `dir`: from x 300 with a distance of 40, a fighter with `dir` 1 is
    // pushed to 260 and then returns to its post.
    const x = this.entity.gameObject.x - this.dir * getHitDistance(told);
    this.move({ x }, knockOut, () => this.move(back, knockIn, end));
  }

  /** The fighter falls where it stands. A skill that it had begun isn't finished. */
  private die(told: Msg.AttackMemberInformation, skill: SkillRow) {
    const { x, y } = this.entity.gameObject;
    // A runner's post is its destination, and the knock-back would carry it there. This has to
    // come before `reel`, which replaces the running clip.
    if (this.avatarRender.getNowClip() === run) this.post = { x, y };
    // Set before the clips below, so a strike still waiting for its preparation is given up.
    this.fightData.isDead = true;
    this.entity.getCom(SkillIconCom)?.showSkillIcon(false);
    this.reel(skill);
    this.knockBack(told, () => this.act(die, () => this.leave()));
  }

  /** Monsters and troops fade away. Heroes stay lying on the field. */
  private leave() {
    const { enType, gameObject } = this.entity;
    if (enType !== EntityType.Monster && enType !== EntityType.Pet) return;
    // Reported only once the figure has faded out completely.
    const onEnd = () => EventSystem.Instance.BattleEvent.dispatch(GameEventType.actorDie, this.fightData.posIndex ?? 0);
    tween(gameObject, { alpha: 0 }, fadeTime, { onEnd });
  }

  private readonly resetColor = () => this.avatarRender.addColor(0, 0, 0);

  doTreat(told: Msg.AttackMemberInformation, skill: SkillRow) {
    // Healing shows as one number, whatever the skill's hit count.
    later(injureDelay(skill), this, () => this.showNumber(told, skill, DamageType.heal, told.treatment));
  }

  onDestroy() {
    super.onDestroy();
    gameClock.clearAll(this);
    // A step of the fight that is still being played may address it.
    this.fightData.isDead = true;
  }
}

/** Several are joined by "+": the first one counts. */
function injureDelay({ InjureDelay }: SkillRow) {
  // "300+150" gives 300, and text that doesn't begin with a number gives 0.
  return Number.parseInt(String(InjureDelay), 10) || 0;
}
