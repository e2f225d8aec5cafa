/*
 * Runs the skill panel for one role at a time. Opening it or pressing the switch sends a request,
 * and the answer, which arrives as an event, sets the shown role and redraws the head, points and
 * tree. The bar is drawn separately, when the shortcut events bring its contents. The dialogs for
 * single skills don't touch the bar themselves: they raise events, and this panel applies them to
 * the shown role's slots. Leaving the panel hands over the shortcut settings of both roles and
 * stops the glows.
 */
import { GameCommonFunc } from '../../common/game';
import { headOf } from '../../common/portraits';
import { GameEventType } from '../../constants/events';
import { DataPlayer } from '../../data/player/player';
import type { SkillRow } from '../../data/rows';
import { DataSkill } from '../../data/troops/skills';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { BasePanel } from '../../framework/panel';
import { TipsManager } from '../../framework/tips';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import { SkillNode } from './node';
import { BarSlot } from './slot';

const roots = [1, 2, 3] as const;
/**
 * Each of these needs a way control beside its skill control, such as way4 with skill4.
 */
const followers = [4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15] as const;
const slots = [1, 2, 3, 4, 5] as const;
const [main, second] = [1, 2];
/** About a skill of the role that is shown. */
const tips = ['DialogJNTIPS', 'DialogXiexia'];
/**
 * Indexed by the job number, so job 2 gives bow-arrow.
 */
const emblems = ['', 'crossed-swords', 'bow-arrow', 'wizard-staff'];
const lastLevelOfHint = 20;

/** The skill tree of one of the player's two roles, and the bar of skills that this role has in battle. */
export class DialogJineng extends BasePanel<'budui.DialogJineng'> {
  private readonly skills = model(DataSkill);
  private readonly player = model(DataPlayer);
  /**
   * Changes when an answer arrives, not when the switch is pressed, so the panel keeps showing the
   * old role until then.
   */
  private shownRole = main;
  private nodes!: Map<number, SkillNode>;
  private bar!: Map<number, BarSlot>;

  onInit() {
    this.nodes = new Map([
      ...roots.map((at) => [at, new SkillNode(this.getControl(`skill${at}`), at)] as const),
      ...followers.map((at) => {
        return [at, new SkillNode(this.getControl(`skill${at}`), at, this.getControl(`way${at}`))] as const;
      }),
    ]);
    this.bar = new Map(slots.map((slot) => [slot, new BarSlot(this.getControl(`slot${slot}`), slot)]));
    this.getControl('points').text = '';
    this.getControl('hint').visible = this.player.lv <= lastLevelOfHint;
    this.getControl('reset').onClick(this.askForReset, this);
    // The arrow function reads shownRole at the time of the click; a value taken here would stay
    // at the first role.
    this.getControl('switch').onClick(() => this.askFor(this.shownRole === main ? second : main), this);
  }

  onResume() {
    this.on(GameEventType.hadLearnedSkills, this.drawRole);
    this.on(GameEventType.skillLevelUpgrade, this.onUpgrade);
    this.on(GameEventType.skillShortCutSetting, this.drawBar);
    this.on(GameEventType.secondRolekillShortCutSetting, this.drawBar);
    this.on(GameEventType.setSingleSkill, this.putOnBar);
    this.on(GameEventType.equipOutSkill, this.takeOffBar);
    // Comes after the listeners, which the answer needs in order to be drawn.
    this.askFor(this.shownRole);
  }

  private askFor(type: number) {
    ask(new Msg.tianfuhuoqushuju({ type }), 'tianfuhuoqushujuRet', this.root);
  }

  private get job() {
    return this.shownRole === main ? this.player.job : this.player.secondRoleJob;
  }

  private drawRole({ type, dianshu }: Msg.tianfuhuoqushujuRet) {
    const { player } = this;
    // Must compare before shownRole is overwritten. An open dialog would otherwise go on about a
    // skill of the role just left.
    if (type !== this.shownRole) for (const tip of tips) DialogMgr.Instance.destroyDialog(tip);
    this.shownRole = type === main ? main : second;
    const isMain = this.shownRole === main;
    // The getter depends on shownRole, so it is read after the assignment.
    const { job } = this;
    this.getControl('switch').enabled = player.isHaveSecondRole;
    this.getControl('main').visible = isMain;
    this.getControl('second').visible = !isMain;
    this.getControl('head').url = headOf(isMain ? player.looks : player.looksOfSecondRole);
    this.getControl('emblem').url = emblems[job] && `ui://ICON/${emblems[job]}.gold`;
    this.getControl('points').text = dianshu;
    for (const node of this.nodes.values()) node.draw(job);
    this.skills.getSkillShortCutSetting(this.shownRole, this.root);
    if (isMain) globalThis.checkGuide?.();
  }

  private drawBar(bar: ReadonlyMap<number, number>) {
    // A slot that the map lacks gets id 0, which empties it and makes it untouchable.
    for (const [slot, place] of this.bar) place.hold(bar.get(slot) ?? 0, this.job);
  }

  private putOnBar(row?: SkillRow) {
    if (!row) return;
    const places = [...this.bar];
    if (places.some(([, place]) => place.row?.id === row.id)) {
      TipsManager.Instance.addTips('该技能已配置');
      return;
    }
    // Slots are tried in ascending order. Their numbers start at 1, so a free one is always truthy
    // and undefined means that the bar is full.
    const [free] = places.find(([, place]) => !place.row) ?? [];
    TipsManager.Instance.addTips(free ? '配置成功' : '技能栏已满');
    if (free) this.skills.addSetting(free, row.id);
  }

  private takeOffBar(slot: number) {
    if (this.bar.has(slot)) this.skills.equipOutSetting(slot);
  }

  private onUpgrade({ type, dianshu }: Msg.tianfushengjiRet) {
    if (type !== this.shownRole) return;
    this.getControl('points').text = dianshu;
    // All nodes are redrawn, since a new level may meet a requirement of other skills and make
    // them glow.
    for (const node of this.nodes.values()) node.draw(this.job);
  }

  private askForReset() {
    // The role is fixed when the alert opens. The answer is of the same type as for askFor, so it
    // needs no handling of its own.
    const reset = new Msg.tianfuchongzhi({ type: this.shownRole });
    GameCommonFunc.showDialogAlert({
      alertContent: '该操作将使技能点数变为初始状态',
      callBack: () => ask(reset, 'tianfuhuoqushujuRet', this.root),
    });
  }

  onPause() {
    // Both roles, as the player may have switched and changed either bar.
    this.skills.setSkillShortCutSetting(main);
    this.skills.setSkillShortCutSetting(second);
    for (const node of this.nodes.values()) node.stopGlow();
  }
}
