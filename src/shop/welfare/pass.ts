import { showItem, showItems } from '../../common/itemCell';
import { timeLeft } from '../../common/timeLeft';
import { GameEventType } from '../../constants/events';
import { PassRequest } from '../../constants/welfare';
import { DataZhanling } from '../../data/shop/welfare';
import { Countdown } from '../../framework/countdown';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

const [taken, ready] = [1, 0];

/** The season's pass: rewards for each level, and more of them with the gold pass. */
export class DialogZhanling extends BaseDialog<'Zhanling.DialogZhanling'> {
  private pass?: Msg.zhanlingRet;
  private readonly countdown = new Countdown((left) => {
    this.getControl('left').text = timeLeft(left);
  });

  onInit() {
    super.onInit();
    this.getControl('track').setVirtual();
    this.getControl('track').itemRenderer = (index, cell) => this.renderListItem(index, cell);
    this.getControl('hint').text = '点击战令等级按钮可以购买且提升至此等级';
    this.getControl('claim').onClick(this.claim, this);
    this.getControl('advance').onClick(() => show('Dialoghuangjinzhanling'), this);
    this.getControl('close').onClick(this.close, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(GameEventType.refreshZhanLing, this.onRefreshUI);
    send(new Msg.zhanling({ type: PassRequest.look }), 'zhanlingRet');
  }

  private onRefreshUI(pass: Msg.zhanlingRet) {
    const isFirst = !this.pass;
    this.pass = pass;
    this.getControl('level').text = `等级${pass.lv}`;
    this.getControl('exp').max = pass.maxExp;
    this.getControl('exp').value = pass.exp;
    this.getControl('track').numItems = pass.sliverTab.length;
    if (isFirst) this.getControl('track').scrollTo(Math.max(pass.lv - 2, 0));
    this.getControl('claim').enabled = pass.btnState !== 0;
    this.getControl('mask').visible = pass.goldState === 0;
    this.countdown.start(pass.remainderTime);
  }

  private renderListItem(index: number, cell: Component<'Zhanling.PassStep'>) {
    const silver = this.pass?.sliverTab[index];
    const gold = this.pass?.goldTab[index];
    if (!silver || !gold) return;
    const [level, isReached] = [cell.getChild('level'), index < this.pass!.lv];
    level.title = `${index + 1}级`;
    level.getChild('reached').visible = isReached;
    cell.getChild('road').visible = isReached;
    level.onlyClick(() => show('Dialogdengjimai', index), this);
    cell.getChild('mask').visible = this.pass?.goldState === 0;
    showPrize(cell.getChild('silver'), silver.id, silver.num, silver.flag);
    showPrize(cell.getChild('gold1'), gold.id1, gold.num1, gold.flag1);
    showPrize(cell.getChild('gold2'), gold.id2, gold.num2, gold.flag2);
  }

  private claim() {
    ask(new Msg.zhanling({ type: PassRequest.claim }), 'zhanlingRet', this.getControl('claim'));
  }

  onPause() {
    super.onPause();
    this.countdown.stop();
  }
}

function showPrize(cell: Component<'Zhanling.Prize'>, id: number, num: number, flag: number) {
  cell.visible = id !== 0;
  showItem(cell, id ? { id, num } : undefined, { tip: true });
  cell.getChild('taken').visible = flag === taken;
  cell.getChild('glow').visible = flag === ready;
}

const priceOfLevel = 10;

/** Buys levels of the pass, up to the tapped one. The level and the price shown are those of the level before it. */
export class Dialogdengjimai extends BaseDialog<'Zhanling.Dialogdengjimai'> {
  private index = 0;

  onInit() {
    super.onInit();
    this.getControl('buy').onClick(this.buy, this);
    this.getControl('close').onClick(this.close, this);
  }

  onResume(index: number) {
    super.onResume(index);
    this.index = index;
    this.getControl('level').text = `${index}级`;
    this.getControl('price').text = index * priceOfLevel;
  }

  private buy() {
    const request = new Msg.zhanling({ type: PassRequest.buyLevels, index: this.index + 1 });
    ask(request, 'zhanlingRet', this.getControl('buy'));
  }
}

/** Sells the gold pass, and shows its rewards. */
export class Dialoghuangjinzhanling extends BaseDialog<'Zhanling.Dialoghuangjinzhanling'> {
  onInit() {
    super.onInit();
    this.getControl('rewards').numItems = 0;
    this.getControl('price').text = '3400';
    this.getControl('buy').onClick(this.buy, this);
    this.getControl('close').onClick(this.close, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('zhikanbulingRet', ({ rewardArr }) => showItems(this.getControl('rewards'), rewardArr, { tip: true }));
    this.on(GameEventType.refreshZhanLing, this.showState);
    this.showState(model(DataZhanling).getData());
    send(new Msg.zhanling({ type: PassRequest.preview }));
  }

  private buy() {
    ask(new Msg.zhanling({ type: PassRequest.buyGold }), 'zhanlingRet', this.getControl('buy'));
  }

  /** The gold pass can be bought only once. */
  private showState(pass?: Msg.zhanlingRet) {
    this.getControl('buy').enabled = !pass?.goldState;
  }
}
