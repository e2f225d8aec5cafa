import { GameEventType, GuideEventType } from '../../constants/events';
import { StepType, storyEnd } from '../../constants/guide';
import { gameClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { DialogMgr, show } from '../../framework/dialogs';
import { EventSystem, raise, SystemEventType } from '../../framework/events';
import { Log } from '../../framework/log';
import { isCelebrating } from '../../framework/moments';
import { SceneMgr } from '../../framework/scenes';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { DataPlayer } from '../player/player';
import type { GuideRow } from '../rows';
import { GameDBCfg } from '../tables';
import { checkCondition } from './conditions';

/** A step on the screen. If it is no longer there but isn't done, the step is shown again. */
export interface Sign {
  readonly isThere: boolean;
  remove(): void;
}

const firstStepOutside = 17;
/** The fight that follows each of these steps. */
const battles: Record<number, number> = { 4: 10001, 9: 10002, 15: 10003 };
/** The skills that a step puts on the bar. The job's number comes before them. */
const guideSkills: Record<number, number[]> = { 5: [711], 10: [711, 811], 16: [711, 811] };

const { GuideEvent, GameEvent, UIEvent } = EventSystem.Instance;

/** Leads new players through the story, and then to the first use of each feature. */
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

  /** Runs the check after everything that may make a step due. Other features run it by `checkGuide`. */
  init() {
    model(DataPlayer).event.addListener(DataPlayer.refreshLv, this.triggerGudide, this);
    GuideEvent.addListener(GuideEventType.OneGuideComplete, this.onOneGuideComplete, this);
    UIEvent.addListener(SystemEventType.onDialogOpen, this.triggerGudide, this);
    UIEvent.addListener(SystemEventType.uncovered, this.talkSoon, this);
    GameEvent.addListener(SystemEventType.sceneChanged, this.triggerGudide, this);
    GameEvent.addListener(GameEventType.zhuxianrenwu, this.onHook, this);
    globalThis.checkGuide = () => this.onHook();
  }

  private onHook() {
    // The steps are logged in red, which makes them easy to follow in the console.
    Log.error('任务完成，触发引导');
    this.triggerGudide();
  }

  /** The check: shows the first step that is due, and only that one. */
  triggerGudide() {
    this.showFirst((row) => !interrupts(row));
    this.talkSoon();
  }

  /** In the next frame, as what has happened may bring more news, or open the next window. */
  private talkSoon() {
    gameClock.frameOnce(1, this, this.talk);
  }

  /** Talks on the main screen let windows and celebrations go first. When those are over, this runs again. */
  private talk() {
    if (!DialogMgr.Instance.coversScene && !isCelebrating()) this.showFirst(interrupts);
  }

  private showFirst(isMeant: (row: GuideRow) => boolean) {
    if (SceneMgr.Instance.loading) return;
    this.dropLost();
    for (const key of GameDBCfg.Instance.getAllGuideKeys()) {
      const id = Number(key);
      if (this.completeGuide.has(id) || this.showingGuide.has(id)) continue;
      const row = GameDBCfg.Instance.getGuideCfg(id);
      if (!row || !this.isDue(row) || !isMeant(row)) continue;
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

  /** A step whose conditions can't be read counts as done, so that it doesn't hold up later ones. */
  private isDue({ ID, conditions }: GuideRow): boolean {
    try {
      return checkCondition(conditions!, (step) => this.guideComplete(step));
    } catch (error) {
      Log.error(`引导条件错误  ${ID}  ${error}`);
      this.completeGuide.add(ID);
      return false;
    }
  }

  private showGuide(row: GuideRow) {
    const { ID } = row;
    // The screen that opens here runs the next check, which must not show the same step again.
    this.showingGuide.set(ID, { isThere: true, remove() {} });
    const sign = this.tryToDisplay(row);
    if (!this.guideComplete(ID)) this.showingGuide.set(ID, sign);
    Log.error(`弹出引导   ${ID}`);
  }

  /** A step that can't be shown counts as done, too. */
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

  /** A step may be reported as done several times. Only the first report counts. */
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

  /** The story is saved as a whole at its end. A player who leaves before begins it again. */
  private save(step: number) {
    if (step < storyEnd) return;
    const steps = step === storyEnd ? Array.from({ length: storyEnd }, (_, i) => i + 1) : [step];
    for (const id of steps) send(new Msg.yindaowancheng({ id, type: 1 }));
  }

  /** Comes at the login, and whenever a step is outdated. */
  onGuideSaveRet(msg: Msg.yindaowanchengRet) {
    for (const id of msg.yiwancheng) {
      this.completeGuide.add(id);
      this.showingGuide.get(id)?.remove();
      this.showingGuide.delete(id);
    }
  }

  /** A step is on the screen and waits for the player. */
  get isPointing() {
    return [...this.showingGuide.values()].some(({ isThere }) => isThere);
  }

  guideComplete(id: number) {
    return this.completeGuide.has(id);
  }

  guideComplete2(ids: readonly number[]) {
    return ids.every((id) => this.guideComplete(id));
  }

  guideCheck(_data?: unknown) {
    this.triggerGudide();
  }

  /** The story is over, and the first step in the city isn't done yet. */
  get isArriving() {
    return this.guideComplete(storyEnd) && !this.guideComplete(firstStepOutside);
  }

  /** Called at a relogin. */
  clear() {
    gameClock.clearAll(this);
    for (const sign of this.showingGuide.values()) sign.remove();
    this.showingGuide.clear();
    this.completeGuide.clear();
  }
}

/** A step that has nothing on the screen. */
const lost: Sign = { isThere: false, remove() {} };

/** Talks on the main screen, except the one that ends the story. */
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
