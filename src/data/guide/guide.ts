import { GameEventType, GuideEventType } from '../../constants/events';
import { StepType, storyEnd } from '../../constants/guide';
import { model } from '../../framework/data';
import { DialogMgr, show } from '../../framework/dialogs';
import { EventSystem, raise, SystemEventType } from '../../framework/events';
import { Log } from '../../framework/log';
import { whenQuiet } from '../../framework/moments';
import { SceneMgr } from '../../framework/scenes';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { DataPlayer } from '../player/player';
import type { GuideRow } from '../rows';
import { GameDBCfg } from '../tables';
import { checkCondition } from './conditions';

/** How a step stands before the player. One that has gone without being done is shown again. */
export interface Sign {
  readonly isThere: boolean;
  remove(): void;
}

const firstStepOutside = 17;
/** The steps that a newbie battle follows. */
const battles: Record<number, number> = { 4: 10001, 9: 10002, 15: 10003 };
/** By the step that puts them on the bar, for each job. */
const guideSkills: Record<number, number[]> = { 5: [711], 10: [711, 811], 16: [711, 811] };

const { GuideEvent, GameEvent, UIEvent } = EventSystem.Instance;

/** Leads a new player by the hand: through the story, and then to the first use of each feature. */
export class GuideMgr {
  private static instance?: GuideMgr;

  static get Instance() {
    GuideMgr.instance ??= new GuideMgr();
    return GuideMgr.instance;
  }

  /** Puts a pointer on the screen that the step names. The room `guide` knows how. */
  pointAt: (row: GuideRow) => Sign | undefined = () => undefined;

  private readonly completeGuide = new Set<number>();
  private readonly showingGuide = new Map<number, Sign>();

  /** Whatever may bring a step's time runs the check. Features call `checkGuide` without knowing the guide. */
  init() {
    model(DataPlayer).event.addListener(DataPlayer.refreshLv, this.triggerGudide, this);
    GuideEvent.addListener(GuideEventType.OneGuideComplete, this.onOneGuideComplete, this);
    UIEvent.addListener(SystemEventType.onDialogOpen, this.triggerGudide, this);
    GameEvent.addListener(SystemEventType.sceneChanged, this.triggerGudide, this);
    GameEvent.addListener(GameEventType.zhuxianrenwu, this.onHook, this);
    globalThis.checkGuide = () => this.onHook();
  }

  private onHook() {
    Log.error('任务完成，触发引导');
    this.triggerGudide();
  }

  /** Shows the first step whose time has come, and no more than that one. */
  triggerGudide() {
    if (SceneMgr.Instance.loading) return;
    this.dropLost();
    for (const key of GameDBCfg.Instance.getAllGuideKeys()) {
      const id = Number(key);
      if (this.completeGuide.has(id) || this.showingGuide.has(id)) continue;
      const row = GameDBCfg.Instance.getGuideCfg(id);
      if (!row || !this.isDue(row)) continue;
      if (interrupts(row)) {
        this.showWhenQuiet(row);
        continue;
      }
      this.showGuide(row);
      return;
    }
  }

  private dropLost() {
    for (const [id, sign] of this.showingGuide) {
      if (sign.isThere) continue;
      this.showingGuide.delete(id);
      sign.remove();
    }
  }

  /** A row that nobody can read counts as done, so that those behind it go on. */
  private isDue({ ID, conditions }: GuideRow): boolean {
    try {
      return checkCondition(conditions!, (step) => this.guideComplete(step));
    } catch (error) {
      Log.error(`引导条件错误  ${ID}  ${error}`);
      this.completeGuide.add(ID);
      return false;
    }
  }

  /** What the same deed brings about may still be on its way. */
  private showWhenQuiet(row: GuideRow) {
    const { ID } = row;
    this.showingGuide.set(ID, soon);
    whenQuiet(
      () => {
        if (this.showingGuide.get(ID) !== soon) return;
        this.showingGuide.delete(ID);
        if (this.isDue(row)) this.showGuide(row);
      },
      () => DialogMgr.Instance.dialogVisiable('DialogPlot'),
    );
  }

  private showGuide(row: GuideRow) {
    const { ID } = row;
    // What it opens runs the next check, which must not show it again.
    this.showingGuide.set(ID, { isThere: true, remove() {} });
    const sign = this.tryToDisplay(row);
    if (!this.guideComplete(ID)) this.showingGuide.set(ID, sign);
    Log.error(`弹出引导   ${ID}`);
  }

  /** Neither may one that can't be shown hold up the others. */
  private tryToDisplay(row: GuideRow): Sign {
    try {
      return this.display(row);
    } catch (error) {
      Log.error(`引导无法显示  ${row.ID}  ${error}`);
      this.completeGuide.add(row.ID);
      return lost;
    }
  }

  private display(row: GuideRow): Sign {
    const { ID, Type, Target, conditions } = row;
    const { Instance } = DialogMgr;
    if (Type === StepType.talk) return openTalk(ID, Number(Target));
    if (Type === StepType.fight) {
      lendSkills(ID);
      GuideEvent.dispatch(GuideEventType.ShowFightGuide, { cfg: row });
      return lost;
    }
    if (Type === StepType.story) {
      GuideEvent.dispatch(GuideEventType.PlayPlot, { cfg: row });
      return {
        get isThere() {
          return Instance.dialogVisiable(conditions?.Dlg ?? '');
        },
        remove() {},
      };
    }
    if (Type in StepType) return this.pointAt(row) ?? lost;
    this.completeGuide.add(ID);
    return lost;
  }

  /** Each step is done once, however often that is told. */
  private async onOneGuideComplete({ guideid }: { guideid: number }) {
    if (this.guideComplete(guideid)) return;
    this.save(guideid);
    Log.error(`单步引导完成  ${guideid}`);
    this.completeGuide.add(guideid);
    this.showingGuide.delete(guideid);
    if (guideid === 13) {
      DialogMgr.Instance.hideDialog('DialogGuidePlot');
      await show('DialogGuideInner');
    }
    if (guideid === 15) DialogMgr.Instance.destroyDialog('DialogGuideInner');
    if (battles[guideid]) send(new Msg.xinshouzhandou({ id: battles[guideid] }));
    else this.triggerGudide();
  }

  /** The story counts as a whole: whoever leaves before its end begins it anew. */
  private save(step: number) {
    if (step < storyEnd) return;
    const steps = step === storyEnd ? Array.from({ length: storyEnd }, (_, i) => i + 1) : [step];
    for (const id of steps) send(new Msg.yindaowancheng({ id, type: 1 }));
  }

  /** At the login, and whenever something is no news any more. */
  onGuideSaveRet(msg: Msg.yindaowanchengRet) {
    for (const id of msg.yiwancheng) {
      this.completeGuide.add(id);
      this.showingGuide.get(id)?.remove();
      this.showingGuide.delete(id);
    }
  }

  /** The player has something to read, or to tap. */
  get isPointing() {
    return [...this.showingGuide.values()].some(({ isThere }) => isThere);
  }

  guideComplete(id: number) {
    return this.completeGuide.has(id);
  }

  /** The story is over, and the city has not greeted him yet. */
  get isArriving() {
    return this.guideComplete(storyEnd) && !this.guideComplete(firstStepOutside);
  }

  /** For the next login. */
  clear() {
    for (const sign of this.showingGuide.values()) sign.remove();
    this.showingGuide.clear();
    this.completeGuide.clear();
  }
}

/** Nothing stands before the player. */
const lost: Sign = { isThere: false, remove() {} };

/** It has its turn when nothing else asks for the player's attention. */
const soon: Sign = { isThere: true, remove() {} };

/** Who speaks to the player on the main screen. The story's end stands there before the clouds part. */
const interrupts = ({ Type, conditions }: GuideRow) =>
  Type === StepType.talk && conditions!.Dlg === 'DialogMain' && !GuideMgr.Instance.isArriving;

function openTalk(guideid: number, plotid: number): Sign {
  let isOpening = true;
  void show('DialogPlot', { plotid, guideid }).then(() => {
    isOpening = false;
  });
  return {
    get isThere() {
      return isOpening || DialogMgr.Instance.dialogVisiable('DialogPlot');
    },
    remove() {},
  };
}

function lendSkills(step: number) {
  const skills = guideSkills[step];
  if (!skills) return;
  const { job } = model(DataPlayer);
  raise(GameEventType.skillShortCutSetting, new Map(skills.map((skill, i) => [i + 1, job * 10_000 + skill])));
}

declare global {
  var checkGuide: (() => void) | undefined;
}
