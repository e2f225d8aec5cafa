import { showItem } from '../../common/itemCell';
import { GiftRequest } from '../../constants/welfare';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

const { look, claim } = GiftRequest;
const canSign = 1;
const days = ['day1', 'day2', 'day3', 'day4', 'day5', 'day6', 'day7'] as const;
/** The days with an additional luxury gift. */
const luxuryDays = [3, 7];

const itemOf = ({ itemid, num }: Msg.commonRewardTab) => new Msg.itemjianlgi({ id: itemid, num });

/** Gifts for seven sign-ins, which need not be in a row. The third and the seventh bring a luxury gift. */
export class DialogWeekSignIn extends BaseDialog<'qiandao.Dialogzhoujiangli'> {
  private cells: WeekRewardItem[] = [];

  onInit() {
    super.onInit();
    this.cells = days.map((name, i) => new WeekRewardItem(i + 1, this.getControl(name)));
    this.getControl('luxury').numItems = 0;
    this.getControl('badge').visible = false;
    this.getControl('sign').onClick(this.sign, this);
    this.getControl('close').onClick(this.close, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('ZQDmianbanRet', this.onWeekSignRet);
    this.hear('ZQDgetReward', this.onRewardRet);
    send(new Msg.ZQDmianban({ type: look }), 'ZQDmianbanRet');
  }

  private onWeekSignRet({ btnEnable, commonTab, zqdnum, luxuryTab }: Msg.ZQDmianbanRet) {
    const isDue = btnEnable === canSign;
    this.getControl('sign').enabled = isDue;
    model(DataPlayer).weekSignInState = isDue ? canSign : 0;
    commonTab.forEach((reward, i) => void this.cells[i]?.setData(reward, zqdnum, isDue));
    this.getControl('luxury').fill(luxuryTab, (cell, gift) => {
      showItem(cell, itemOf(gift), { tip: true });
      cell.getChild('marker').visible = luxuryDays.includes(zqdnum);
    });
    this.getControl('badge').url = zqdnum <= luxuryDays[0] ? 'ui://qiandao/msz' : 'ui://qiandao/dlqt';
    this.getControl('badge').visible = true;
  }

  private onRewardRet({ rewardTab }: Msg.ZQDgetReward) {
    if (rewardTab.length > 0) show('Dialogtongyonghuode', rewardTab.map(itemOf));
  }

  private sign() {
    ask(new Msg.ZQDmianban({ type: claim }), 'ZQDmianbanRet', this.getControl('sign'));
  }
}

/** One of the seven days. */
class WeekRewardItem {
  constructor(
    private readonly day: number,
    private readonly cell: Component<'qiandao.WeekDay'>,
  ) {
    cell.getChild('reward').getChild('vip').visible = false;
    cell.getChild('name').text = `第${day}天`;
    cell.visible = false;
  }

  setData(reward: Msg.commonRewardTab, signed: number, isDue: boolean) {
    const isGot = this.day <= signed;
    showItem(this.cell.getChild('reward'), itemOf(reward), { tip: true });
    this.cell.getChild('thing').text = GameDBCfg.Instance.getItemCfg(reward.itemid)?.name ?? '';
    this.cell.getChild('got').visible = isGot;
    this.cell.getChild('today').visible = isDue && this.day === signed + 1;
    this.cell.getChild('ground').url = isGot ? 'ui://qiandao/k1' : 'ui://qiandao/k2';
    this.cell.visible = true;
  }
}
