import { GameCommonFunc } from '../common/game';
import { Patience } from '../common/patience';
import { CommonCfg } from '../constants/config';
import { GameEventType } from '../constants/events';
import { GuideMgr } from '../data/guide/guide';
import { DataZhuXianRenWu } from '../data/quests/quests';
import type { QuestRow } from '../data/rows';
import { GameDBCfg } from '../data/tables';
import { gameClock } from '../engine/clock';
import { model } from '../framework/data';
import { DialogMgr } from '../framework/dialogs';
import { raise } from '../framework/events';
import { isCelebrating } from '../framework/moments';
import { ask } from '../net/engine';
import { Msg } from '../net/messages';
import { tellRewards } from '../quests/completed';
import { goTo } from '../quests/goTo';
import type { DialogMain } from './hub';

type Step = Msg.zhuxianrenwuRet['sj'][number];

const betweenTaps = 300;
const hintAfter = 20;

/** The line of the main quest. A tap leads to where its step is done, or claims a finished one. */
export class QuestLine {
  private questCfg?: QuestRow;
  /** The step that the player has claimed last, until the server counts it among the finished ones. */
  private claimed?: Step;
  private readonly toGo = new Patience(betweenTaps);
  private readonly toFinish = new Patience(betweenTaps);
  private countDownTime = 0;

  constructor(private readonly hub: DialogMain) {
    this.line.getChild('go').onClick(this.onbtnGotoZhuXian, this);
    this.line.getChild('finish').onClick(this.onbtnFinishZhuXian, this);
    hub.getControlByPath('n5.tracker.finish.title').color = '#1bd103';
    this.refreshZhuxian();
  }

  private get line() {
    return this.hub.getControlByPath('n5.tracker');
  }

  private get step(): Step | undefined {
    return model(DataZhuXianRenWu).getData()?.sj[0];
  }

  refreshZhuxian() {
    const { step, claimed, line } = this;
    if (claimed && model(DataZhuXianRenWu).taskComplete(claimed.id)) {
      this.claimed = undefined;
      this.celebrate(claimed);
    }
    this.questCfg = step && GameDBCfg.Instance.getQuestCfg(step.id);
    line.visible = !!this.questCfg;
    if (!step || !this.questCfg) return;
    const { name, target } = this.questCfg;
    const isDone = step.wc >= step.wcn;
    line.getChild('name').text = name;
    line.getChild('go').title = target;
    line.getChild('finish').title = `${target}(完成)`;
    line.getChild('go').visible = !isDone;
    line.getChild('finish').visible = isDone;
    this.startHint();
  }

  private onbtnGotoZhuXian() {
    if (!this.questCfg || !this.toGo.accepts()) return;
    this.startHint();
    DialogMgr.Instance.hideDialog('DialogRenwuMian');
    void goTo('tracker', this.questCfg.proceedtype);
  }

  private onbtnFinishZhuXian() {
    const { step } = this;
    if (!step || !this.toFinish.accepts()) return;
    this.countDownTime = hintAfter;
    this.claimed = step;
    ask(new Msg.zhuxianrenwuwancheng({ id: step.id }), 'zhuxianrenwuRet');
  }

  /** Runs when the server has paid the reward, not at the tap. */
  private celebrate({ id, item }: Step) {
    raise(GameEventType.completeMainQuest, id);
    // The reward's window would cover what the guide points at.
    if (GuideMgr.Instance.guideComplete(CommonCfg.lastGuidID)) GameCommonFunc.showRewardEffect(item);
    else tellRewards(item);
  }

  private get hand() {
    return this.hub.getControlByPath('n5.tracker.hand');
  }

  private startHint() {
    this.countDownTime = hintAfter;
    this.hand.visible = false;
    gameClock.clear(this.hand, this.pointOut);
    gameClock.loop(1000, this, this.countDown);
  }

  /** Shows the hand when the quest has not moved on for a while. */
  private readonly countDown = () => {
    if (--this.countDownTime >= 0) return;
    gameClock.clear(this, this.countDown);
    gameClock.frameLoop(1, this.hand, this.pointOut);
    this.pointOut();
  };

  /** The hand hides while something is celebrated, a window is open or the guide shows its own pointer. */
  private readonly pointOut = () => {
    this.hand.visible = !isCelebrating() && !DialogMgr.Instance.coversScene && !GuideMgr.Instance.isPointing;
  };

  /** Lets a hand that was shown go on. A countdown that was cut short starts again with the next quest message. */
  resume() {
    if (this.countDownTime < 0) gameClock.frameLoop(1, this.hand, this.pointOut);
  }

  stop() {
    gameClock.clear(this, this.countDown);
    gameClock.clear(this.hand, this.pointOut);
  }
}
