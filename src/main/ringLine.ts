/*
 * Draws the current ring errand in the tracker and lets the player pursue it or report it as done.
 * `showHuanreu` rebuilds the line from the quest in the data model and keeps its table row for the
 * tap that leads on. Folding flips a flag and draws again. Nothing here listens for messages, so
 * the caller has to run `showHuanreu` after the quest or the scene has changed.
 */
import { GameCommonFunc } from '../common/game';
import { QuestRequest } from '../constants/quests';
import { DataRenWu } from '../data/quests/quests';
import type { RingQuestRow } from '../data/rows';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { SceneMgr } from '../framework/scenes';
import { ask } from '../net/engine';
import { Msg } from '../net/messages';
import { goOnErrand } from '../quests/goTo';
import type { DialogMain } from './hub';

/** The line of the ring quest. Its errands lead through the main city, so it shows only there. */
export class RingLine {
  private huanCfg?: RingQuestRow;
  private isFolded = false;
  /** The errand that was reported as done, until the server sends the next one. */
  private reported?: Msg.questhuanrenwu;

  constructor(private readonly hub: DialogMain) {
    this.line.getChild('go').onClick(this.ongotoHuanrenwu, this);
    this.line.getChild('finish').onClick(this.onfinishHuanrenwu, this);
    hub.getControlByPath('n5.ring.finish.title').color = '#00FF00';
    hub.getControlByPath('n5.ring.fold').onClick(this.fold, this);
  }

  private get line() {
    return this.hub.getControlByPath('n5.ring');
  }

  showHuanreu() {
    const quest = model(DataRenWu).gethuanQuestRet();
    const { reported } = this;
    // Object identity tells an answer from a mere redraw. A new object with the same id and
    // `huanshu` just drops the mark; another id or count, or no quest at all, shows the reward of
    // the reported errand.
    if (reported && reported !== quest) {
      this.reported = undefined;
      if (quest?.id !== reported.id || quest.huanshu !== reported.huanshu) GameCommonFunc.showRewardEffect(reported.jl);
    }
    // The id 0 means that no errand is taken.
    this.huanCfg = quest?.id ? GameDBCfg.Instance.getHuanRenwuCfg(quest.id) : undefined;
    this.line.visible = !!this.huanCfg && SceneMgr.Instance.curSceneName === 'MainCityScene';
    if (!quest || !this.huanCfg) return;
    const { name, target } = this.huanCfg;
    this.line.getChild('name').text = `${name}(${quest.huanshu}/${quest.zonghuanshu})`;
    this.line.getChild('go').title = target;
    this.line.getChild('finish').title = target;
    const isDone = quest.num >= quest.maxnum;
    this.line.getChild('go').visible = !isDone && !this.isFolded;
    this.line.getChild('finish').visible = isDone && !this.isFolded;
    this.line.height = this.isFolded ? 30 : 70;
  }

  private fold() {
    this.isFolded = !this.isFolded;
    this.hub.getControlByPath('n5.ring.fold.arrow').rotation = this.isFolded ? 90 : -90;
    this.showHuanreu();
  }

  private ongotoHuanrenwu() {
    if (this.huanCfg) goOnErrand(this.huanCfg);
  }

  private onfinishHuanrenwu() {
    const quest = model(DataRenWu).gethuanQuestRet();
    // Reads the quest afresh, since the button may lag behind the data: at 2 of 3 nothing is sent.
    if (!quest || quest.num < quest.maxnum) return;
    // Keeps the object itself, because `showHuanreu` compares by reference.
    this.reported = quest;
    ask(new Msg.questmianban({ type: QuestRequest.reportRing, id: quest.id }), 'questhuanrenwu');
  }
}
