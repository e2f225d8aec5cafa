import { showItems } from '../common/itemCell';
import { GameEventType } from '../constants/events';
import { VipRequest } from '../constants/shop';
import { GameDBCfg } from '../data/tables';
import { BaseDialog } from '../framework/dialog';
import { show } from '../framework/dialogs';
import { ask, send } from '../net/engine';
import { Msg } from '../net/messages';
import { showStanding } from './standing';

const lastPage = 15;

/** The privileges and gifts of every VIP level, a page each; it opens at the player's own. */
export class DialogVip extends BaseDialog<'vip.DialogVip'> {
  private data?: Msg.vipmianbanret;
  /** The levels by their pages. Kept, because a later reply may carry fewer of them. */
  private readonly dicshujuItems = new Map<number, Msg.vipshujudb>();
  private currentPage = 0;

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('recharge').onClick(() => void show('Dialogchongzhi'), this);
    this.getControl('prev').onClick(() => this.turn(-1), this);
    this.getControl('next').onClick(() => this.turn(1), this);
    this.getControl('claim').onClick(() => this.take(VipRequest.gift, 'claim'), this);
    this.getControl('claimDaily').onClick(() => this.take(VipRequest.dailyGift, 'claimDaily'), this);
    for (const name of ['claim', 'claimDaily'] as const) this.getControl(name).enabled = false;
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.refreshVIP, this.refresh);
    send(new Msg.vipmianban({ type: VipRequest.look }), 'vipmianbanret');
  }

  private refresh(data: Msg.vipmianbanret) {
    this.data = data;
    showStanding(this.getControl('standing'), data);
    for (const [page, level] of data.sj.entries()) this.dicshujuItems.set(page, level);
    this.showPage(Math.min(data.lv, lastPage));
  }

  private turn(pages: number) {
    const page = this.currentPage + pages;
    if (this.data && page >= 0 && page <= lastPage) this.showPage(page);
  }

  private showPage(page: number) {
    const { lv, meirilingqu } = this.data!;
    const level = this.dicshujuItems.get(page);
    this.currentPage = page;
    this.getControl('prev').enabled = page > 0;
    this.getControl('next').enabled = page < lastPage;
    this.getControl('emblem').text = page;
    this.getControl('page').text = `VIP${page}`;
    this.getControlByPath('giftOf.page').text = `VIP${page}`;
    this.getControl('privileges').text = GameDBCfg.Instance.getVIPCfg(page)?.explain ?? '';
    showItems(this.getControl('gift'), level?.libao ?? []);
    showItems(this.getControl('daily'), level?.meirilibao ?? []);

    const isTaken = level?.lingqu === 1;
    this.getControl('claim').title = isTaken ? '已领取' : '领取';
    this.getControl('claim').enabled = !!level && !isTaken && lv >= page;
    this.getControl('claimDaily').title = page === lv && meirilingqu ? '已领取' : '领取';
    this.getControl('claimDaily').enabled = !!level && page === lv && !meirilingqu;
  }

  private take(type: VipRequest, button: 'claim' | 'claimDaily') {
    ask(new Msg.vipmianban({ type, lv: this.currentPage }), 'vipmianbanret', this.getControl(button));
  }
}
