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
import type { Component } from '../ui/component';
import { CompletionMovie } from './completed';
import { goTo } from './goTo';

type Bounty = Msg.xuanshangDB;

const colors = ['#FFFFFF', '#1bd103', '#05a1db', '#ae00ce', '#F49111'];
const priceOfDeal = '2';
/** What a note shows, by the way that it points: a land, the function that waits there, and who may ask for it. */
const pictures: Record<string, { land: number; func: FuncOpen; people: number[] }> = {
  1: { land: 2, func: FuncOpen.campaign, people: [10014, 10001, 10033, 10028, 10015] },
  2: { land: 5, func: FuncOpen.make, people: [10005, 10030, 10006, 10011, 10010] },
  3: { land: 6, func: FuncOpen.barracks, people: [10026, 10031, 10016, 10029, 10024] },
};

/** The bounties of the day. One is followed at a time. */
export class DialogReward extends BaseDialog<'xuanshang.DIalogxuanshang'> {
  private movie!: CompletionMovie;
  private bounties: Bounty[] = [];

  onInit() {
    super.onInit();
    this.movie = new CompletionMovie(this.root!);
    this.getControl('n6').onClick(this.close, this);
    this.getControlByPath('n15.title2').text = priceOfDeal;
    this.getControl('n15').onClick(() => this.pay('立刻刷新需要消费2钻石', BountyRequest.dealAnew), this);
    this.getControl('n13').onClick(() => this.pay('是否消耗68钻石完成今日所有悬赏任务', BountyRequest.finishAll), this);
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.bountiesChange, this.refresh);
    this.on(GameEventType.rewardFinishMovie, () => this.movie.play());
    this.ask(BountyRequest.show);
  }

  private ask(type: BountyRequest, weizhi?: number) {
    ask(new Msg.xuanshang({ type, weizhi }), 'xuanshangmianbanRet');
  }

  private pay(question: string, wish: BountyRequest, weizhi?: number) {
    const callBack = () => this.ask(wish, weizhi);
    GameCommonFunc.showDialogdanxuanAlert({ alertContent: question, alertNoNotice: '下次不再提示', callBack });
  }

  private refresh({ yizuo, zuigao, sj }: Msg.xuanshangmianbanRet) {
    this.tellClaimed(sj);
    const isOver = yizuo >= zuigao;
    this.getControl('n8').text = `今日可领取悬赏次数：${yizuo}/${zuigao}`;
    for (const name of ['n13', 'n15'] as const) this.getControl(name).enabled = !isOver;
    for (const name of ['n10', 'n11', 'n12'] as const) this.getControl(name).visible = !isOver;
    const isBusy = sj.some(({ zhuangtai }) => zhuangtai === BountyState.taken);
    this.getControl('n9').fill(sj, (row, bounty, i) => {
      this.illustrate(row, bounty, sj.slice(0, i));
      this.render(row, bounty, isOver || isBusy);
    });
  }

  private tellClaimed(now: Bounty[]) {
    const isClaimed = (bounty?: Bounty) => bounty?.zhuangtai === BountyState.claimed;
    const before = this.bounties;
    this.bounties = now;
    if (now.some((bounty, i) => before[i] && isClaimed(bounty) && !isClaimed(before[i]))) {
      raise(GameEventType.rewardFinishMovie);
    }
  }

  /** Whoever asks here asks on no other note. */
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
    row.getChild('n1').text = text;
    if (colors[pingzhi - 1]) row.getChild('n1').color = colors[pingzhi - 1];
    row.getChild('n3').text = `${text}(${tiaojianwancheng}/${tiaojiannum})`;
    row.getChild('n6').text = huoqu[0]?.num ?? 0;
    row.getChild('n9').text = huoqu[1]?.num ?? 0;

    const isTaken = zhuangtai === BountyState.taken;
    const isDone = isTaken && tiaojianwancheng >= tiaojiannum;
    const isOpen = !isTaken && zhuangtai !== BountyState.claimed;
    row.getChild('n1').visible = !isTaken;
    row.getChild('n3').visible = isTaken;
    const buttons = {
      n14: [isOpen, () => this.ask(BountyRequest.take, weizhi)],
      n15: [isTaken && !isDone, () => this.go(Number(cfg?.goto))],
      n13: [isTaken && !isDone, () => this.pay('立刻完成需要消费20钻石', BountyRequest.finish, weizhi)],
      n11: [isTaken && !isDone, () => this.ask(BountyRequest.giveUp, weizhi)],
      n12: [isDone, () => this.ask(BountyRequest.claim, weizhi)],
    } as const;
    for (const name of ['n14', 'n15', 'n13', 'n11', 'n12'] as const) {
      const [isShown, act] = buttons[name];
      const button = row.getChild(name);
      button.visible = isShown;
      button.onlyClick(act, this);
    }
    row.getChild('n14').enabled = !isBusy;
    row.getChild('n10').visible = zhuangtai === BountyState.claimed;
  }

  private go(goto: number) {
    void goTo('bounty', goto);
    this.close();
  }
}
