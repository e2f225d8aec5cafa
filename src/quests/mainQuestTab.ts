import { showItems } from '../common/itemCell';
import { bustOf, bustOfNpc } from '../common/portraits';
import { showProgress } from '../common/progress';
import { GameEventType } from '../constants/events';
import { DataPlayer } from '../data/player/player';
import { DataZhuXianRenWu } from '../data/quests/quests';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { BasePanel } from '../framework/panel';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import type { Component } from '../ui/component';
import { CompletionMovie, tellRewards } from './completed';
import { goTo } from './goTo';

type Step = Msg.zhuxianrenwuRet['sj'][number];

/** The main quest in the task book. */
export class PanelZhuXian extends BasePanel<'Renwu.Comzhuxian'> {
  private readonly quests = model(DataZhuXianRenWu);
  private movie!: CompletionMovie;
  /** Claimed, until the server has answered with the next one. */
  private claimed?: Step;

  onInit() {
    this.movie = new CompletionMovie(this.root);
    this.getControl('n0').itemRenderer = (index, cell) => {
      cell.data ??= new ZhuXianRenWu(cell, this);
      (cell.data as ZhuXianRenWu).show(this.steps[index]);
    };
    this.on(GameEventType.zhuxianrenwu, this.refresh);
    this.refresh();
  }

  private get steps(): readonly Step[] {
    return this.quests.getData()?.sj ?? [];
  }

  private refresh() {
    const { claimed, steps } = this;
    if (claimed && claimed.id !== steps[0]?.id) {
      this.claimed = undefined;
      tellRewards(claimed.item);
      this.movie.play();
    }
    this.getControl('n0').numItems = steps.length;
    this.tellStory(steps[0]);
  }

  /** Which part of it this is, and who waits for the hero; on other ways he is seen himself. */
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
    this.dlg.hide();
    void goTo('main', proceedtype);
  }

  claim(step: Step) {
    this.claimed = step;
    send(new Msg.zhuxianrenwuwancheng({ id: step.id }));
  }
}

class ZhuXianRenWu {
  private step!: Step;

  constructor(
    private readonly row: Component<'Renwu.StepRow'>,
    private readonly tab: PanelZhuXian,
  ) {
    row.getChild('n8').onClick(this.go, this);
    row.getChild('n5').onClick(this.claim, this);
  }

  private get cfg() {
    return GameDBCfg.Instance.getQuestCfg(this.step.id);
  }

  show(step: Step) {
    this.step = step;
    const { wc, wcn, item } = step;
    // What is done once is not counted, whatever number the server gives.
    const needed = this.cfg?.shuliang ? wcn : 1;
    const isDone = wc >= needed;
    this.row.getChild('n2').text = this.cfg?.target ?? '';
    showProgress(this.row.getChild('n1'), Math.min(wc, needed), needed);
    this.row.getChild('n8').visible = !isDone;
    this.row.getChild('n5').visible = isDone;
    this.row.getChild('n5').enabled = true;
    this.row.getChild('n6').visible = false;
    showItems(this.row.getChild('n11'), item, { tip: true });
  }

  private go() {
    this.tab.go(this.cfg?.proceedtype ?? 0);
  }

  private claim() {
    this.row.getChild('n5').enabled = false;
    this.tab.claim(this.step);
  }
}
