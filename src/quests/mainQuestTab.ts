import { showItems } from '../common/itemCell';
import { bustOf, bustOfNpc } from '../common/portraits';
import { showProgress } from '../common/progress';
import { GameEventType } from '../constants/events';
import { DataPlayer } from '../data/player/player';
import { DataZhuXianRenWu } from '../data/quests/quests';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { BasePanel } from '../framework/panel';
import { ask } from '../net/engine';
import { Msg } from '../net/messages';
import type { Component } from '../ui/component';
import { driverOf } from '../ui/driver';
import { CompletionMovie, tellRewards } from './completed';
import { goTo } from './goTo';

type Step = Msg.zhuxianrenwuRet['sj'][number];

/** The controls of a row in this tab and in that of the achievements. */
export const stepRow = { goal: 'n2', progress: 'n1', rewards: 'n11', go: 'n8', claim: 'n5', done: 'n6' } as const;

/** The main quest in the task book. What a quest opens is announced only for claims on the main screen. */
export class PanelZhuXian extends BasePanel<'Renwu.Comzhuxian'> {
  private readonly quests = model(DataZhuXianRenWu);
  private movie!: CompletionMovie;
  /** The step that the player has claimed last, until the server counts it among the finished ones. */
  private claimed?: Step;

  onInit() {
    this.movie = new CompletionMovie(this.root);
    this.getControl('n0').itemRenderer = (index, cell) => {
      driverOf(cell, () => new ZhuXianRenWu(cell, this)).show(this.steps[index]);
    };
    this.on(GameEventType.zhuxianrenwu, this.refresh);
    this.refresh();
  }

  private get steps(): readonly Step[] {
    return this.quests.getData()?.sj ?? [];
  }

  private refresh() {
    const { claimed, steps } = this;
    if (claimed && this.quests.taskComplete(claimed.id)) {
      this.claimed = undefined;
      tellRewards(claimed.item);
      this.movie.play();
    }
    this.getControl('n0').numItems = steps.length;
    this.tellStory(steps[0]);
  }

  /** Shows the quest's name beside the NPC who waits for the hero, or beside the hero if nobody does. */
  private tellStory(step?: Step) {
    const quest = step && GameDBCfg.Instance.getQuestCfg(step.id);
    const npc = quest && Number(quest.proceed) ? GameDBCfg.Instance.getNpcCfg(Number(quest.proceed)) : undefined;
    this.getControl('story').visible = true;
    this.getControlByPath('story.view').url = 'res/login/stage.jpg';
    this.getControlByPath('story.who').url = npc ? bustOfNpc(npc.ID) : bustOf(model(DataPlayer).looks);
    this.getControlByPath('story.name').text = quest?.name ?? '未完待续';
    this.getControlByPath('story.words').text = !quest
      ? '灯还亮着，故事先讲到这里。'
      : npc
        ? `${npc.Name}在等你`
        : '带上灯，继续往前走';
  }

  go(proceedtype: number) {
    if (goTo('main', proceedtype)) this.dlg.hide();
  }

  claim(step: Step, row: Component<'Renwu.StepRow'>) {
    this.claimed = step;
    ask(new Msg.zhuxianrenwuwancheng({ id: step.id }), 'zhuxianrenwuRet', row.getChild(stepRow.claim));
  }
}

class ZhuXianRenWu {
  private step!: Step;

  constructor(
    private readonly row: Component<'Renwu.StepRow'>,
    private readonly tab: PanelZhuXian,
  ) {
    row.getChild(stepRow.go).onClick(this.go, this);
    row.getChild(stepRow.claim).onClick(this.claim, this);
  }

  private get cfg() {
    return GameDBCfg.Instance.getQuestCfg(this.step.id);
  }

  show(step: Step) {
    this.step = step;
    const { wc, wcn, item } = step;
    // Without a number in its table row a quest is done after one time, whatever number the server gives.
    const needed = this.cfg?.shuliang ? wcn : 1;
    const isDone = wc >= needed;
    this.row.getChild(stepRow.goal).text = this.cfg?.target ?? '';
    showProgress(this.row.getChild(stepRow.progress), Math.min(wc, needed), needed);
    this.row.getChild(stepRow.go).visible = !isDone;
    this.row.getChild(stepRow.claim).visible = isDone;
    this.row.getChild(stepRow.done).visible = false;
    showItems(this.row.getChild(stepRow.rewards), item, { tip: true });
  }

  private go() {
    this.tab.go(this.cfg?.proceedtype ?? 0);
  }

  private claim() {
    this.tab.claim(this.step, this.row);
  }
}
