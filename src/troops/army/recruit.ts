import { GameEventType } from '../../constants/events';
import { DataBuDui } from '../../data/troops/troops';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { TipsManager } from '../../framework/tips';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import { roomForSoldiers } from './card';

/** Tips, by `er` of the answer. */
const results = ['未找到部队', '招募成功', '超过招募数量', '金币不足'];
const done = 1;

/** Asks how many soldiers to recruit. */
export class Dialogzhaomu extends BaseDialog<'budui.Dialogzhaomu'> {
  private readonly data = model(DataBuDui);
  private troop?: Msg.buduiDB;
  private most = 0;
  private hasAsked = false;

  onInit() {
    super.onInit();
    for (const name of ['close', 'cancel'] as const) this.getControl(name).onClick(this.hide, this);
    this.getControl('slider').onChange(this.onSlide, this);
    this.getControl('count').onChange(this.onType, this);
    this.getControl('confirm').onClick(this.recruit, this);
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.buduiZhaoMuSuccess, this.onRecruited);
    this.hasAsked = false;
    const { currentZhaoMuMsg, buduiDB, chuZhanId } = this.data;
    // A quest opens this screen without a chosen troop.
    this.troop = currentZhaoMuMsg ?? buduiDB.get(chuZhanId) ?? [...buduiDB.values()][0];
    this.most = roomForSoldiers();
    this.getControl('head').url = this.troop ? `ui://budui/${this.troop.id}` : '';
    this.getControl('confirm').enabled = !!this.troop;
    this.getControl('slider').fraction = 1;
    this.setCount(this.most);
  }

  private get count() {
    return Number(this.getControl('count').text);
  }

  private setCount(count: number) {
    this.getControl('count').text = count;
    this.showPrice();
  }

  private showPrice() {
    this.getControl('gold').text = this.count * (this.troop?.zhaomujiage ?? 0);
  }

  private onSlide() {
    this.setCount(Math.ceil(this.getControl('slider').fraction * this.most));
  }

  private onType() {
    this.getControl('slider').fraction = this.most ? Math.min(this.count / this.most, 1) : 0;
    this.showPrice();
  }

  private recruit() {
    if (!this.troop) return;
    this.hasAsked = true;
    ask(new Msg.buduizhaomu({ id: this.troop.id, num: this.count }), 'buduizhaomuRet', this.getControl('confirm'));
  }

  private onRecruited({ er, budui }: Msg.buduizhaomuRet) {
    // It may tell of another troop, or that soldiers were sent home.
    if (budui && (budui.id !== this.troop?.id || (er === done && !budui.zhaomu))) return;
    if (results[er]) TipsManager.Instance.addTips(results[er]);
    if (!budui?.zhaomu) return;
    send(new Msg.buduihuoqushuju());
    // The window may have been opened anew since.
    if (this.hasAsked && !isAwaited('buduizhaomuRet')) this.hide();
  }
}
