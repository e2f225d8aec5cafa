import { GameCommonFunc } from '../../common/game';
import { RuneRequest } from '../../constants/troops';
import { DataPlayer } from '../../data/player/player';
import type { SkillRow } from '../../data/rows';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Button } from '../../ui/button';

export type SlotButton = Button<'Zhandou.SkillButton'>;

/** What a slot shows: the cooldown, a mask while the bar is locked, and how often a rune can still be used. */
const part = { icon: 'icon', cooldown: 'n6', mask: 'n7', uses: 'n10' } as const;

/** One slot of a bar. Taps go through the bar, which sends one request at a time. */
abstract class SlotItem {
  /** The skill or rune in the slot, 0 for none. */
  id = 0;
  protected row?: SkillRow;
  private isCooling = false;

  constructor(
    readonly button: SlotButton,
    onTap: (item: SlotItem) => void,
  ) {
    this.clearData();
    button.onClick(() => onTap(this), this);
  }

  abstract get isReady(): boolean;
  abstract request(): void;

  protected get isRested() {
    return this.id !== 0 && !this.isCooling;
  }

  protected hold(id: number, icon: (row: SkillRow) => string) {
    this.id = id;
    this.row = GameDBCfg.Instance.getSkillCfg(id);
    const picture = this.button.getChild(part.icon);
    picture.url = this.row && icon(this.row);
    picture.visible = !!this.row;
    this.button.alpha = Number(!!this.row);
  }

  /** A cooldown goes on unseen: it belongs to the slot, not to the skill in it. */
  clearData() {
    this.id = 0;
    this.row = undefined;
    for (const name of [part.icon, part.cooldown, part.mask]) this.button.getChild(name).visible = false;
    this.button.getChild(part.icon).grayed = false;
    // Transparent, not hidden: the guide may point at the slot before it is filled.
    this.button.alpha = 0;
  }

  lock(locked: boolean) {
    this.button.touchable = !locked;
    this.button.getChild(part.mask).visible = locked && this.id !== 0;
  }

  doCDAnimation() {
    if (!this.row) return;
    const { CoolDown } = this.row;
    const sweep = this.button.getChild(part.cooldown);
    this.isCooling = true;
    sweep.visible = true;
    sweep.setRange(0, CoolDown, CoolDown);
    sweep.tweenTo(0, CoolDown * 1000, () => this.endCooling());
  }

  protected endCooling() {
    const sweep = this.button.getChild(part.cooldown);
    sweep.value = 0;
    sweep.visible = false;
    this.isCooling = false;
  }
}

export type { SlotItem };

/** A skill of the hero, of the second role, or of the hero in the companion's shape. */
export class BtnSkillItem extends SlotItem {
  private isShape = false;
  private rage = -1;

  constructor(
    button: SlotButton,
    onTap: (item: SlotItem) => void,
    private readonly isSecondRole = false,
  ) {
    super(button, onTap);
  }

  setData(id: number) {
    const { job, secondRoleJob } = model(DataPlayer);
    this.isShape = false;
    this.hold(id, ({ ICON }) => GameCommonFunc.getSkillIconURL(this.isSecondRole ? secondRoleJob : job, ICON));
    this.refreshSkillState(this.rage);
  }

  setShapeSkill(id: number) {
    this.isShape = true;
    this.hold(id, () => `res/Skillicon/yingling/${id}.png`);
  }

  /** Until the first value has arrived no skill can be used. */
  refreshSkillState(rage: number) {
    this.rage = rage;
    this.button.getChild(part.icon).grayed = !this.hasRage;
  }

  /** The same for a skill of the companion's shape, which is paid for with awakening. */
  refreshPetSkillState(awakening: number) {
    if (this.isShape) this.button.getChild(part.icon).grayed = awakening < -(this.row?.Cost ?? 0);
  }

  private get hasRage() {
    return this.isShape || (this.rage >= 0 && this.rage >= -(this.row?.Cost ?? 0));
  }

  get isReady() {
    return this.isRested && this.hasRage;
  }

  request() {
    send(this.isSecondRole ? new Msg.toplayReleaseSkills({ id: this.id }) : new Msg.ReleaseSkills({ id: this.id }));
  }
}

/** A rune can be used a few times in a fight. */
export class BtnRuneItem extends SlotItem {
  private remainTime = 0;

  setData(id: number) {
    this.hold(id, ({ ICON }) => GameCommonFunc.getItemIconURL(ICON));
    this.requestRuneUseTime();
  }

  requestRuneUseTime() {
    send(new Msg.fuwenmianban({ type: RuneRequest.askUses, id: this.id }));
  }

  setRemainingTimes(times: number) {
    if (this.id === 0) return;
    this.remainTime = times;
    this.button.getChild(part.uses).text = times;
    this.button.getChild(part.icon).grayed = times <= 0;
    if (times <= 0) this.endCooling();
  }

  /** A rune is limited by its uses, not by a cooldown. */
  get isReady() {
    return this.id !== 0 && this.remainTime > 0;
  }

  request() {
    send(new Msg.ReleaseSkills({ id: this.id }));
  }

  doCDAnimation() {
    super.doCDAnimation();
    this.requestRuneUseTime();
  }
}
