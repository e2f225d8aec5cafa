import { GameCommonFunc } from '../common/game';
import { bustOfNpc } from '../common/portraits';
import { GameEventType } from '../constants/events';
import { FuncOpen } from '../constants/functions';
import { BountyRequest, BountyState } from '../constants/quests';
import { GameDBCfg } from '../data/tables';
import { BaseDialog } from '../framework/dialog';
import { raise } from '../framework/events';
import { ask } from '../net/engine';
import { Msg } from '../net/messages';
import type { Waiting } from '../net/requests';
import type { Component } from '../ui/component';
import { CompletionMovie } from './completed';
import { goTo } from './goTo';

type Bounty = Msg.xuanshangDB;

const colors = ['#FFFFFF', '#1bd103', '#05a1db', '#ae00ce', '#F49111'];
const priceOfDeal = '2';
/** What a note shows, by the `goto` of its bounty: a landscape, the icon of a function, and who may ask for it. */
const pictures: Record<string, { land: number; func: FuncOpen; people: number[] }> = {
  1: { land: 2, func: FuncOpen.campaign, people: [10014, 10001, 10033, 10028, 10015] },
  2: { land: 5, func: FuncOpen.make, people: [10005, 10030, 10006, 10011, 10010] },
  3: { land: 6, func: FuncOpen.barracks, people: [10026, 10031, 10016, 10029, 10024] },
};

/** The board's controls. */
const part = {
  count: 'n8',
  notes: 'n9',
  finishAll: 'n13',
  dealAnew: 'n15',
  hint: 'n12',
  hintIcon: 'n11',
  hintGround: 'n10',
} as const;
/** The controls of a note. */
const note = {
  goal: 'n1',
  goalWithProgress: 'n3',
  exp: 'n6',
  gold: 'n9',
  take: 'n14',
  go: 'n15',
  finish: 'n13',
  giveUp: 'n11',
  claim: 'n12',
  done: 'n10',
} as const;

/** The bounties of the day. The player follows one at a time. */
export class DialogReward extends BaseDialog<'xuanshang.DIalogxuanshang'> {
  private movie!: CompletionMovie;
  /** The place of the bounty that the player has claimed or paid for, until it counts as done. */
  private finishing?: number;

  /** All that changes with the whole board. It takes no taps while the answer is under way. */
  private get board() {
    return [part.notes, part.dealAnew, part.finishAll].map((name) => this.getControl(name));
  }

  onInit() {
    super.onInit();
    this.movie = new CompletionMovie(this.root!);
    const { dealAnew, finishAll } = part;
    this.getControl('n6').onClick(this.close, this);
    this.getControl(dealAnew).getChild('title2').text = priceOfDeal;
    this.getControl(dealAnew).onClick(
      () => this.pay('立刻刷新需要消费2钻石', BountyRequest.dealAnew, this.board),
      this,
    );
    this.getControl(finishAll).onClick(
      () => this.pay('是否消耗68钻石完成今日所有悬赏任务', BountyRequest.finishAll, this.board),
      this,
    );
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.bountiesChange, this.refresh);
    this.on(GameEventType.rewardFinishMovie, () => this.movie.play());
    this.ask(BountyRequest.show);
  }

  private ask(type: BountyRequest, changing?: Waiting, weizhi?: number) {
    this.finishing = type === BountyRequest.claim || type === BountyRequest.finish ? weizhi : undefined;
    ask(new Msg.xuanshang({ type, weizhi }), 'xuanshangmianbanRet', changing);
  }

  private pay(question: string, wish: BountyRequest, changing: Waiting, weizhi?: number) {
    const callBack = () => this.ask(wish, changing, weizhi);
    GameCommonFunc.showDialogdanxuanAlert({ alertContent: question, alertNoNotice: '下次不再提示', callBack });
  }

  private refresh({ yizuo, zuigao, sj }: Msg.xuanshangmianbanRet) {
    this.tellFinished(sj);
    const isOver = yizuo >= zuigao;
    this.getControl(part.count).text = `今日可领取悬赏次数：${yizuo}/${zuigao}`;
    for (const name of [part.finishAll, part.dealAnew]) this.getControl(name).enabled = !isOver;
    for (const name of [part.hint, part.hintIcon, part.hintGround]) this.getControl(name).visible = !isOver;
    const isBusy = sj.some(({ zhuangtai }) => zhuangtai === BountyState.taken);
    this.getControl(part.notes).fill(sj, (row, bounty, i) => {
      this.illustrate(row, bounty, sj.slice(0, i));
      // At the end of the day every note is the same again, but can't be taken.
      this.render(row, isOver ? { ...bounty, zhuangtai: BountyState.open } : bounty, isOver || isBusy);
    });
  }

  private tellFinished(bounties: Bounty[]) {
    const bounty = bounties.find(({ weizhi }) => weizhi === this.finishing);
    if (bounty?.zhuangtai !== BountyState.claimed) return;
    this.finishing = undefined;
    raise(GameEventType.rewardFinishMovie);
  }

  /** Notes with the same `goto` show different people. */
  private illustrate(row: Component<'xuanshang.BountyNote'>, { id }: Bounty, before: readonly Bounty[]) {
    const wayOf = (bounty: number) => GameDBCfg.Instance.getXuanShangCfg(bounty)?.goto ?? '';
    const { land, func, people } = pictures[wayOf(id)] ?? pictures[1];
    const alike = before.filter((other) => wayOf(other.id) === wayOf(id)).length;
    row.getChild('land').url = `sprites/BG/${land}.jpg`;
    row.getChild('asker').url = bustOfNpc(people[alike % people.length]);
    row.getChild('deed').url = GameDBCfg.Instance.getFuncOpenCfg(func)?.Icon ?? '';
  }

  private render(row: Component<'xuanshang.BountyNote'>, bounty: Bounty, isBusy: boolean) {
    const { id, pingzhi, zhuangtai, tiaojianwancheng, tiaojiannum, huoqu, weizhi } = bounty;
    const cfg = GameDBCfg.Instance.getXuanShangCfg(id);
    const text = cfg?.Discription ?? '';
    row.getChild(note.goal).text = text;
    if (colors[pingzhi - 1]) row.getChild(note.goal).color = colors[pingzhi - 1];
    row.getChild(note.goalWithProgress).text = `${text}(${tiaojianwancheng}/${tiaojiannum})`;
    row.getChild(note.exp).text = huoqu[0]?.num ?? 0;
    row.getChild(note.gold).text = huoqu[1]?.num ?? 0;

    const isTaken = zhuangtai === BountyState.taken;
    const isDone = isTaken && tiaojianwancheng >= tiaojiannum;
    const isOpen = !isTaken && zhuangtai !== BountyState.claimed;
    const buttons = {
      take: [isOpen, () => this.ask(BountyRequest.take, row, weizhi)],
      go: [isTaken && !isDone, () => this.go(Number(cfg?.goto))],
      finish: [isTaken && !isDone, () => this.pay('立刻完成需要消费20钻石', BountyRequest.finish, row, weizhi)],
      giveUp: [isTaken && !isDone, () => this.ask(BountyRequest.giveUp, row, weizhi)],
      claim: [isDone, () => this.ask(BountyRequest.claim, row, weizhi)],
    } as const;
    for (const name of ['take', 'go', 'finish', 'giveUp', 'claim'] as const) {
      const [isShown, act] = buttons[name];
      const button = row.getChild(note[name]);
      button.visible = isShown;
      button.onlyClick(act, this);
    }
    row.getChild(note.take).enabled = !isBusy;
    row.getChild(note.done).visible = zhuangtai === BountyState.claimed;
  }

  private go(goto: number) {
    if (goTo('bounty', goto)) this.close();
  }
}
