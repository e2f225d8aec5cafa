/*
 * Runs a skill's effects on timers that all count from the call of playSkill, and reports the end
 * of the skill once the hit has been shown. The effects lie on the scene and not on the fighter,
 * so they use stage coordinates and stay put when the fighter moves on. They come from one
 * EffectSet, filled on first use, while loadSkillAsync only fetches the files ahead. The scene
 * must exist before the component is constructed.
 */
import { GameEventType } from '../../constants/events';
import { DataBattle } from '../../data/battle';
import type { SkillRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import type { Point } from '../../engine/point';
import { tween } from '../../engine/tween';
import { model } from '../../framework/data';
import { Com } from '../../framework/entity';
import { EventSystem } from '../../framework/events';
import { SceneMgr } from '../../framework/scenes';
import type { Msg } from '../../net/messages';
import { FightDataCom } from '../records';
import { type Effect, EffectSet } from './effect';
import { later } from './later';

enum SkillType {
  melee = 1,
  ranged = 2,
  beam = 3,
}

const flightTime = 300;
const beamLength = 200;
/** The left end of the beam's picture. */
const beamStart = { x: -100, y: 10 };
/**
 * Pauses before the end is reported: the first counts from the end of the hit effect, the second
 * from the moment when a missing one would have begun.
 */
const afterHit = 500;
const withoutHit = 1000;
const lastingHit = 10000;
const { BattleEvent } = EventSystem.Instance;

/** Shows a skill's effects: at the attacker, in flight, and at the target. */
export class PlaySkillCom extends Com {
  private fightData!: FightDataCom;
  private readonly parent = SceneMgr.Instance.curScene!;
  private readonly effects = new EffectSet();

  onAwake() {
    this.fightData = this.entity.getCom(FightDataCom)!;
    BattleEvent.addListener(GameEventType.playOnHitEffect, this.playOnHitEffect, this);
  }

  async loadSkillAsync(skillIDs: readonly number[]) {
    const rows = skillIDs.map((id) => GameDBCfg.Instance.getSkillCfg(id)).filter((row) => !!row);
    // Skills may share effects, and the set asks for each id once.
    const ids = new Set(rows.flatMap(({ StartID, ProjectileID, HitID }) => [StartID, ProjectileID, HitID]));
    await Promise.all([...ids].map(EffectSet.preload));
  }

  playSkill(step: Msg.AttackReturn, skill: SkillRow, aim: Point) {
    this.playStartEffect(skill, aim);
    later(skill.Delay2, this, () => this.playFlyEffect(skill, aim));
    later(skill.Delay3, this, () => this.playSkillHitEffect(step, skill, aim));
  }

  private playStartEffect(skill: SkillRow, aim: Point) {
    const effect = this.effects.get(skill.StartID);
    if (!effect) return;
    const { gameObject } = this.entity;
    // A target straight above or below is treated as level too, where wayTo would give a quarter
    // turn.
    const isLevel = skill.Type === SkillType.melee || aim.x === gameObject.x;
    const { angle } = isLevel ? { angle: 0 } : wayTo(gameObject, aim, this.dir);
    later(skill.Delay1, this, () => {
      // The place is read only after Delay1, so the effect appears where the fighter is by then,
      // while the angle was settled at the call.
      const { x, y } = this.entity.gameObject;
      const { bindOffsetX = 0, bindOffsetY = 0 } = this.fightData;
      effect.angle = angle;
      effect.scale.set(effect.size * this.dir, effect.size);
      effect.position.set(x + bindOffsetX + skill.OffsetX1 * this.dir, y - bindOffsetY + skill.OffsetY1);
      effect.playOnce(this.parent);
    });
  }

  private get dir() {
    return this.fightData.dir ?? 1;
  }

  private playFlyEffect(skill: SkillRow, aim: Point) {
    const flies = skill.Type === SkillType.ranged || skill.Type === SkillType.beam;
    const effect = flies && this.effects.get(skill.ProjectileID);
    if (!effect) return;
    const { x, y } = this.entity.gameObject;
    const { bindOffsetX = 0, bindOffsetY = 0 } = this.fightData;
    const start = { x: x + (bindOffsetX + skill.OffsetX1) * this.dir, y: y - bindOffsetY + skill.OffsetY1 };
    // Measured from the point where the shot leaves, offsets included, so that it really leads to
    // the aim.
    const { angle, side, distance } = wayTo(start, aim, this.dir);
    effect.angle = angle;
    effect.position.copyFrom(start);
    effect.scale.set(effect.size * side, effect.size);
    effect.playOnce(this.parent);
    // A beam stays until its clip is over. A shot is taken away when it arrives, even if its clip
    // would run longer.
    if (skill.Type === SkillType.beam) stretch(effect, distance);
    else tween(effect, aim, flightTime, { replace: true, onEnd: () => effect.finish() });
  }

  private playSkillHitEffect(step: Msg.AttackReturn, skill: SkillRow, aim: Point) {
    const effect = this.effects.get(skill.HitID);
    const end = (pause: number) => later(pause, this, () => this.dispatchSkillEnd(step.paposition, skill.id));
    if (!effect) {
      end(withoutHit);
      return;
    }
    effect.position.copyFrom(aim);
    effect.scale.set(effect.size * this.dir, effect.size);
    // If the clip never completes, Effect ends it after 3000, and the report follows 500 later.
    effect.playOnce(this.parent, () => end(afterHit));
  }

  /** Frees the skill buttons. Only the hero and the second role have any. */
  private dispatchSkillEnd(AttackPos: number, skillID: number) {
    // Without fight data the hero's place is undefined and matches no attacker.
    const battle = model(DataBattle);
    const own = [battle.getFightData()?.weizhi, battle.getSecondRolePos()];
    if (own.includes(AttackPos)) {
      BattleEvent.dispatch(GameEventType.playSkillEnd, { AttackPos, skillID });
    }
  }

  /** Stays at the place where blows land. */
  playOnHitEffect() {
    // The event names no fighter, so whoever has this component and is still listening answers it.
    const { x, y } = this.entity.gameObject;
    const { bindOffsetX = 0, bindOffsetY = 0 } = this.fightData;
    const effect = this.effects.get(lastingHit);
    effect?.position.set(x + bindOffsetX, y - bindOffsetY);
    effect?.playOn(this.parent);
  }

  onDestroy() {
    super.onDestroy();
    BattleEvent.removeListener(GameEventType.playOnHitEffect, this.playOnHitEffect, this);
    // Timers go before the effects, so that no delayed step can touch an effect that is already
    // destroyed.
    gameClock.clearAll(this);
    this.effects.destroy();
  }
}

function stretch(beam: Effect, distance: number) {
  // With the pivot on its left end the beam starts at the attacker and grows only towards the
  // target. At size 1, a distance of 300 gives a scale of 300 / 200 = 1.5. The scale must be set
  // afresh before this, or it would multiply from shot to shot.
  beam.pivot.copyFrom(beamStart);
  beam.scale.x *= distance / beamLength;
}

/** How to turn a picture that points to the right so that it points at the target. On the left it is mirrored first. */
export function wayTo(from: Point, to: Point, dir: number) {
  const dx = to.x - from.x;
  const dy = to.y - from.y;
  // Straight up or down has no side of its own, so the way the attacker faces decides.
  const side = Math.sign(dx) || dir;
  // The absolute dx keeps the angle within 90 degrees either way, and the side turns its sign for
  // the mirrored picture. For dx -300 and dy -300, -45 becomes 45.
  const angle = (side * Math.atan2(dy, Math.abs(dx)) * 180) / Math.PI;
  return { angle, side, distance: Math.hypot(dx, dy) };
}
