import { GameCommonFunc } from '../common/game';
import { showItem } from '../common/itemCell';
import { showProgress } from '../common/progress';
import { GameEventType } from '../constants/events';
import { QuestRequest } from '../constants/quests';
import { GameDBCfg } from '../data/tables';
import { show } from '../framework/dialogs';
import { BasePanel } from '../framework/panel';
import { ask, send } from '../net/engine';
import { Msg } from '../net/messages';
import type { Component } from '../ui/component';
import { CompletionMovie, tellRewards } from './completed';
import { goTo } from './goTo';

type Task = Msg.questDB;

interface Period {
  list: 'daily' | 'weekly';
  /** The type of its rows in the table of tasks. */
  kind: number;
  /** The requests for the list, and for a chest of it. */
  ask: QuestRequest;
  claimChest: QuestRequest;
  reset: string;
  title?: string;
  icon?: string;
}

/** The tab's controls. */
const part = { tasks: 'n0', activity: 'n16', activityBar: 'n1', title: 'n3', reset: 'n4' } as const;
const chests = ['n6', 'n12', 'n13', 'n14', 'n15'] as const;
const thresholds = [20, 40, 60, 80, 100];
/** What a chest shows, under its number of points. */
const face = { picture: 'n5', halo: 'n0', claimed: 'n4' } as const;
/** The controls of a task's row. */
const rowPart = {
  icon: 'n9',
  goal: 'n2',
  progress: 'n1',
  activity: 'n10',
  reward: 'n4',
  go: 'n8',
  claim: 'n5',
  highlight: 'n7',
  claimed: 'n6',
  locked: 'n13',
} as const;

const isOpen = ({ jihuo }: Task) => jihuo === 1;
const isDone = ({ num, maxnum }: Task) => num >= maxnum;
const isClaimed = ({ type }: Task) => type === 1;
/** Tasks to claim come first, then those under way, claimed ones and locked ones. */
const groupOf = (task: Task) => (!isOpen(task) ? 3 : !isDone(task) ? 1 : isClaimed(task) ? 2 : 0);

/** Tasks of a day or of a week, and the five chests that their activity opens. */
abstract class TaskTab extends BasePanel<'Renwu.Comzhouri'> {
  protected abstract readonly period: Period;

  private reply?: Msg.questmianbanret;
  private tasks: Task[] = [];
  private movie!: CompletionMovie;

  onInit() {
    this.movie = new CompletionMovie(this.root);
    this.getControl(part.reset).text = this.period.reset;
    if (this.period.title) this.getControl(part.title).url = this.period.title;
    this.getControl(part.tasks).itemRenderer = (i, row) => this.renderTask(row, this.tasks[i]);
    for (const [i, name] of chests.entries()) this.getControl(name).onClick(() => this.onClickChest(i), this);
  }

  onResume() {
    this.on(GameEventType.dailyweeklyrenwu, this.refresh);
    send(new Msg.questmianban({ type: this.period.ask }), 'questmianbanret');
  }

  private refresh(reply: Msg.questmianbanret) {
    const isOurs = ({ id }: Task) => GameDBCfg.Instance.getDailyWeeklyQuestCfg(id)?.type === this.period.kind;
    const tasks = reply.qs.filter(isOurs);
    // Both tabs get the same kind of message. This one was meant for the other tab.
    if (tasks.length === 0 && reply.qs.length > 0) return;
    this.tellClaimed(reply);
    this.reply = reply;
    this.tasks = tasks.sort((a, b) => groupOf(a) - groupOf(b) || (groupOf(a) < 2 ? a.quanzhong - b.quanzhong : 0));
    this.getControl(part.activity).text = reply.huoyuedu;
    this.getControl(part.activityBar).value = Math.min(reply.huoyuedu, 100);
    this.getControl(part.tasks).numItems = this.tasks.length;
    for (const i of chests.keys()) this.refreshChest(reply, i);
  }

  /** Shows the rewards that the server has paid since its last answer. */
  private tellClaimed({ qs, hyd }: Msg.questmianbanret) {
    const before = this.reply;
    if (!before) return;
    const isNew = (task: Task) => isClaimed(task) && before.qs.some((one) => one.id === task.id && !isClaimed(one));
    const tasks = qs.filter(isNew);
    const chest = hyd.find(({ lingqu }, i) => lingqu === 1 && before.hyd[i]?.lingqu === 0);
    if (chest) GameCommonFunc.showRewardEffect(chest.jl);
    if (tasks.length === 0) return;
    tellRewards(tasks.flatMap(({ jl }) => jl));
    this.movie.play();
  }

  private renderTask(row: Component<'Renwu.TaskRow'>, task: Task) {
    const cfg = GameDBCfg.Instance.getDailyWeeklyQuestCfg(task.id)!;
    const [open, done, claimed] = [isOpen(task), isDone(task), isClaimed(task)];
    if (this.period.icon) row.getChild(rowPart.icon).url = this.period.icon;
    row.getChild(rowPart.goal).text = cfg.target;
    row.getChild(rowPart.activity).text = cfg.Activity;
    showProgress(row.getChild(rowPart.progress), Math.min(task.num, task.maxnum), cfg.number);
    showItem(row.getChild(rowPart.reward), task.jl[0], { tip: true });
    const [go, claim] = [row.getChild(rowPart.go), row.getChild(rowPart.claim)];
    go.visible = open && (!done || claimed);
    go.getChild('n0').url = `ui://Common/${claimed ? 'but-b' : 'but-g'}`;
    claim.visible = open && done && !claimed;
    claim.enabled = true;
    row.getChild(rowPart.highlight).visible = claim.visible;
    row.getChild(rowPart.claimed).visible = claimed;
    row.getChild(rowPart.locked).visible = !open;
    go.onlyClick(() => this.go(cfg.proceedtype), this);
    claim.onlyClick(
      () => ask(new Msg.questmianban({ type: QuestRequest.claimTask, id: task.id }), 'questmianbanret', claim),
      this,
    );
  }

  private go(kind: number) {
    if (goTo(this.period.list, kind)) this.close();
  }

  private refreshChest({ huoyuedu, hyd }: Msg.questmianbanret, i: number) {
    const record = hyd[i];
    if (!record) return;
    const chest = this.getControl(chests[i]);
    const isTaken = record.lingqu === 1;
    const isReached = huoyuedu >= thresholds[i] && !isTaken;
    chest.getChild('title').text = String(thresholds[i]);
    chest.getChild(face.picture).url = `ui://Renwu/${i + 1}`;
    chest.getChild(face.halo).visible = isReached;
    chest.getChild(face.claimed).visible = isTaken;
    chest.touchable = !isTaken;
    if (isReached) chest.getTransition('t0').play();
    else chest.getTransition('t0').rest();
  }

  private onClickChest(index: number) {
    const { reply } = this;
    const record = reply?.hyd[index];
    if (!reply || !record) return;
    if (reply.huoyuedu >= thresholds[index]) {
      const claim = new Msg.questmianban({ type: this.period.claimChest, id: record.biaoqian });
      ask(claim, 'questmianbanret', this.getControl(chests[index]));
    } else {
      const { x, y } = this.getControl(chests[index]);
      void show('Dialogbaoxiangtips', { indexX: x, indexY: y, dataHYD: reply, index });
    }
  }
}

export class PanelRiChang extends TaskTab {
  protected readonly period: Period = {
    list: 'daily',
    kind: 2,
    ask: QuestRequest.tasksOfDay,
    claimChest: QuestRequest.chestOfDay,
    reset: '每日6点重置',
    icon: 'ui://Renwu/icon-rcrw',
  };
}

export class PanelZhouChang extends TaskTab {
  protected readonly period: Period = {
    list: 'weekly',
    kind: 3,
    ask: QuestRequest.tasksOfWeek,
    claimChest: QuestRequest.chestOfWeek,
    reset: '每周一6点重置',
    title: 'ui://Renwu/icon-phrw',
  };
}
