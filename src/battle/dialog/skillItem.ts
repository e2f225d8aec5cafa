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

/** One place on a bar. What is asked of it goes through the bar, which waits for one answer at a time. */
abstract class SlotItem {
  /** What the place holds, 0 for nothing. */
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
    const picture = this.button.getChild('icon');
    picture.url = this.row && icon(this.row);
    picture.visible = !!this.row;
    this.button.alpha = Number(!!this.row);
  }

  clearData() {
    this.id = 0;
    this.row = undefined;
    for (const part of ['icon', 'n6', 'n7'] as const) this.button.getChild(part).visible = false;
    this.button.getChild('icon').grayed = false;
    // A place that holds nothing isn't seen, though a lesson may name it before it is filled.
    this.button.alpha = 0;
  }

  lock(locked: boolean) {
    this.button.touchable = !locked;
    this.button.getChild('n7').visible = locked && this.id !== 0;
  }

  doCDAnimation() {
    if (!this.row) return;
    const { CoolDown } = this.row;
    const sweep = this.button.getChild('n6');
    this.isCooling = true;
    sweep.visible = true;
    sweep.setRange(0, CoolDown, CoolDown);
    sweep.tweenTo(0, CoolDown * 1000, () => this.endCooling());
  }

  protected endCooling() {
    const sweep = this.button.getChild('n6');
    sweep.value = 0;
    sweep.visible = false;
    this.isCooling = false;
  }
}

export type { SlotItem };

/** A skill of the hero, of the second role, or of the hero in the shape of his companion. */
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

  /** Before the first word of it no skill can be used. */
  refreshSkillState(rage: number) {
    this.rage = rage;
    this.button.getChild('icon').grayed = !this.hasRage;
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
    this.button.getChild('n10').text = times;
    this.button.getChild('icon').grayed = times <= 0;
    if (times <= 0) this.endCooling();
  }

  /** Its uses are what limits it: it need not rest. */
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
