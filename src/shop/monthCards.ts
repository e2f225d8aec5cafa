/*
 * Shows two cards with their remaining days, texts and prices, and sends the request to buy one.
 * On resume the panel subscribes before it asks for the current state, and `refresh` then passes
 * each card's values to `showCard`. The texts come from the table, while days and price come from
 * the reply.
 */
import { GameEventType } from '../constants/events';
import { GameDBCfg } from '../data/tables';
import { BasePanel } from '../framework/panel';
import { ask, send } from '../net/engine';
import { Msg } from '../net/messages';

/**
 * The request type that is sent on opening; types 1 and 2 buy a card.
 */
const look = 0;

/** Each card's control, the request type that buys it, and its row in the table. */
const cards = [
  { name: 'common', type: 1, id: 1901 },
  { name: 'luxury', type: 2, id: 1902 },
] as const;

/** Cards that bring something every day for a month. */
export class PanelYueKa extends BasePanel<'Shangdian.Com04'> {
  onInit() {
    for (const { name, type } of cards) {
      const buy = this.getControl(name).getChild('buy');
      buy.onClick(() => ask(new Msg.yuekagoumai({ type }), 'yuekagoumaiRet', buy), this);
    }
  }

  onResume() {
    this.on(GameEventType.getyuekaData, this.refresh);
    send(new Msg.yuekagoumai({ type: look }), 'yuekagoumaiRet');
  }

  private refresh({ commonSurplusDay, commonExpendNum, luxurySurplusDay, luxuryExpendNum }: Msg.yuekagoumaiRet) {
    // The first argument is an index into `cards`, so the order there must stay common, then
    // luxury.
    this.showCard(0, commonSurplusDay, commonExpendNum);
    this.showCard(1, luxurySurplusDay, luxuryExpendNum);
  }

  private showCard(index: 0 | 1, days: number, price: number) {
    const { name, id } = cards[index];
    const row = GameDBCfg.Instance.getYuekaCfg(id);
    const card = this.getControl(name);
    card.getChild('days').text = `${days}天`;
    // Without a row in the table the three texts are left empty.
    card.getChild('once').text = row?.getnum ?? '';
    card.getChild('daily').text = row?.paynum ?? '';
    card.getChild('text').text = row?.discribe ?? '';
    card.getChild('buy').title = String(price);
  }
}
