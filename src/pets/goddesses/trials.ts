import { GameCommonFunc } from '../../common/game';
import { showItems } from '../../common/itemCell';
import { goToFight } from '../../common/travel';
import { TrialRequest } from '../../constants/goddesses';
import { BaseDialog } from '../../framework/dialog';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

/** The screen's controls. */
const part = { tries: 'n25', rewards: 'n15', trials: 'n23' } as const;
const inRow = { level: 'n1', reward: 'n7', challenge: 'n5', sweep: 'n6' } as const;
/** Of each goddess: her tab, and her picture. */
const tabs = ['n16', 'n21', 'n18', 'n19', 'n22'] as const;
const views = ['n7', 'n8', 'n9', 'n10', 'n11'] as const;

/** Fights for the shards of a goddess whom the player chooses. */
export class DialogNvShenFuBen extends BaseDialog<'nvshenfuben.DialogNvShenfuben'> {
  private state?: Msg.lilisiRet;
  /** The chosen one, from 1; 0 until the player or the first answer has chosen. */
  private goddess = 0;

  onInit() {
    super.onInit();
    this.getControl('n1').onClick(this.close, this);
    for (const controls of [tabs, views]) {
      controls.forEach((name, i) => this.getControl(name).onClick(() => this.choose(i + 1), this));
    }
    this.getControl(part.tries).text = '';
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('lilisiRet', this.draw);
    send(new Msg.lilisi({ type: TrialRequest.look }));
  }

  private choose(goddess: number) {
    this.goddess = goddess;
    this.getControl(tabs[goddess - 1]).selected = true;
  }

  private draw(state: Msg.lilisiRet) {
    this.state = state;
    const { surplusNum, maxNum, surplusBuyNum, maxBuyNum, rewardArr, itemArr, fragmentIndex } = state;
    this.getControl(part.tries).text = `挑战次数:${surplusNum}/${maxNum} VIP购买次数:${surplusBuyNum}/${maxBuyNum}`;
    showItems(this.getControl(part.rewards), rewardArr, { count: '' });
    this.getControl(part.trials).fill(itemArr, (row, item) => this.drawRow(row, item));
    if (!this.goddess) this.choose(tabs[fragmentIndex - 1] ? fragmentIndex : 1);
  }

  private drawRow(row: Component<'nvshenfuben.TrialRow'>, trial: Msg.rightItem) {
    row.getChild(inRow.level).text = `等级${trial.lv}`;
    row.getChild(inRow.reward).text = `获得${trial.fragmentNum}个女神碎片`;
    const [challenge, sweep] = [row.getChild(inRow.challenge), row.getChild(inRow.sweep)];
    challenge.enabled = trial.challengeBtn === 1;
    sweep.enabled = trial.saodangBtn === 1;
    challenge.onlyClick(() => this.spend(trial, TrialRequest.challenge), this);
    sweep.onlyClick(() => this.spend(trial, TrialRequest.sweep), this);
  }

  /** Uses one of the day's tries, or offers to buy another. */
  private spend({ levelId }: Msg.rightItem, type: TrialRequest) {
    const { surplusNum = 0, surplusBuyNum = 0 } = this.state ?? {};
    const request = new Msg.lilisi({ type, nvshenId: this.goddess, challengeIndex: levelId });
    if (surplusNum > 0) this.go(request);
    else if (surplusBuyNum > 0) {
      GameCommonFunc.showDialogAlert({
        alertContent: '是否使用50钻石兑换1次挑战?',
        callBack: () => this.go(request),
      });
    }
  }

  private go(request: Msg.lilisi) {
    if (request.type === TrialRequest.challenge) goToFight(request);
    else send(request);
    this.close();
  }
}
