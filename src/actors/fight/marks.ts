/*
 * Hangs animations and an icon on the fighter's own node, so they move with it and their positions
 * are relative to it. The offsets come from FightDataCom, which is filled when the fighter is set
 * up, and count as 0 until then. Effects are kept and reused: one that ends only leaves the stage,
 * and it is destroyed together with its component.
 */
import { GameCommonFunc } from '../../common/game';
import { GameDBCfg } from '../../data/tables';
import { Node } from '../../engine/node';
import { Picture } from '../../engine/picture';
import { tween } from '../../engine/tween';
import { Com } from '../../framework/entity';
import type { Msg } from '../../net/messages';
import { FightDataCom } from '../records';
import { Effect, EffectSet } from './effect';

// Pictures and effects that are attached to a fighter.

const flash = { path: 'Anim/Skill/flash.ani', atlas: 'res/atlas/sprites/Skill/flash.atlas' };

/** The flash with which a hero begins an attack. */
export class PrepareEffectCom extends Com {
  /**
   * Made along with the component, because an Effect starts to load as soon as it is constructed.
   */
  private readonly pEffect = new Effect(flash.path, flash.atlas);

  play() {
    const { bindOffsetX = 0, bindOffsetY = 0 } = this.entity.getCom(FightDataCom)!;
    this.pEffect.position.set(bindOffsetX, -bindOffsetY);
    this.pEffect.playOnce(this.entity.gameObject);
  }

  onDestroy() {
    super.onDestroy();
    // Between two plays the flash has no parent, so it has to be destroyed by hand.
    this.pEffect.destroy();
  }
}

const iconSize = 30;
const popIn = 200;

/** The icon of the skill that a hero holds ready, above the head. */
export class SkillIconCom extends Com {
  private readonly holder = new Node();
  private readonly icon = new Picture();

  onAwake() {
    this.holder.position.set(0, -140);
    this.holder.visible = false;
    // Centred on the holder's origin, so that the scaling in showSkillIcon works from the icon's
    // middle.
    this.icon.anchor.set(0.5);
    this.icon.width = iconSize;
    this.icon.height = iconSize;
    this.holder.addChild(this.icon);
    this.entity.gameObject.addChild(this.holder);
  }

  setIcon(iconID: number, job: number) {
    this.icon.src = GameCommonFunc.getSkillIconURL(job, iconID);
  }

  showSkillIcon(show: boolean) {
    this.holder.visible = show;
    if (!show) return;
    // The icon shrinks into place from three times its size, 90 for a width of 30. The start
    // values are set anew so that a second showing repeats the whole movement.
    this.holder.alpha = 0;
    this.holder.scale.set(3);
    tween(this.holder, { alpha: 1, scaleX: 1, scaleY: 1 }, popIn, { replace: true });
  }
}

/** The effect on a fighter who is hit. */
export class HitEffectCom extends Com {
  private readonly hitEffects = new EffectSet();

  play(hitEffect = 0) {
    // An id of 0, or one without a row, gives no effect.
    const effect = this.hitEffects.get(hitEffect);
    if (!effect) return;
    const { bindOffsetX = 0, bindOffsetY = 0 } = this.entity.getCom(FightDataCom)!;
    effect.position.set(bindOffsetX, -bindOffsetY);
    effect.playOnce(this.entity.gameObject);
  }

  onDestroy() {
    super.onDestroy();
    this.hitEffects.destroy();
  }
}

/** The lasting effects that a hero is under, as each step of the fight lists them. */
export class BUffCom extends Com {
  private readonly buffs = new Map<number, Effect>();

  /**
   * The list is taken as complete: with 3 and 5 running, a list of 5 and 7 ends 3, leaves 5 alone
   * and starts 7. Ended effects stay in the map for the next time.
   */
  excute({ buff }: Msg.AttackMemberInformation) {
    const listed = new Set(buff.map(({ id }) => id));
    for (const [id, effect] of this.buffs) if (!listed.has(id)) effect.finish();
    for (const id of listed) this.show(id);
  }

  private show(id: number) {
    const effect = this.buffs.get(id) ?? this.create(id);
    // Having a parent means that it is still running, and it must not start over at each step.
    if (effect && !effect.parent) effect.playOn(this.entity.gameObject);
  }

  private create(id: number) {
    const buff = GameDBCfg.Instance.getBuff(id);
    const row = buff?.Effect ? GameDBCfg.Instance.getSkillEffectCfg(buff.Effect) : undefined;
    if (!row) return undefined;
    const effect = new Effect(row.Path, row.AtlasPath, row.Scale);
    // Effect only remembers the size it is given, so it is applied here.
    effect.scale.set(row.Scale);
    this.buffs.set(id, effect);
    return effect;
  }

  onDestroy() {
    super.onDestroy();
    for (const effect of this.buffs.values()) effect.destroy();
  }
}
