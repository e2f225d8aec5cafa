/*
 * Shows the stars on offer in pages and starts an exchange from a row. Opening the screen asks for
 * the offers; `refresh` sorts the answer, stores the score in `DataAstrolog` and hands the list to
 * `Pages`, which calls back into `showOffers` with the offers to show. A row's driver holds the
 * offer last given to `setData`, and its click handlers read that field. `exchange` then leads
 * either to the screen for an amount or to a confirmation of a single star.
 */
import { GameCommonFunc } from '../../common/game';
import { Pages } from '../../common/pages';
import { AstrologSendMsgType as Ask } from '../../constants/collections';
import { GameEventType } from '../../constants/events';
import { DataAstrolog } from '../../data/collections/astrolog';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { raise } from '../../framework/events';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { driverOf } from '../../ui/driver';
import { askSky, exchangeStar } from './requests';
import { StarView } from './starView';

const singlePageItems = 6;
/** Stars up to this id can be exchanged several at once. */
const lastPlain = 3;

/** The screen's controls. */
const part = { score: 'n8', offers: 'n10', previous: 'n11', page: 'n14', next: 'n12' } as const;
/** The controls of an offer's row. */
const inRow = { star: 'n1', name: 'n2', effect: 'n3', price: 'n5', exchange: 'n4' } as const;

/** Offers stars for points, the finest first. */
export class DialogStarExChange extends BaseDialog<'Zhanxing.Dialogzhanxingduihua'> {
  private pages!: Pages<Msg.zhanxingduihuanDB>;

  onInit() {
    super.onInit();
    this.getControl('n4').onClick(this.close, this);
    this.getControl('n9').onClick(this.close, this);
    const arrows = {
      previous: this.getControl(part.previous),
      next: this.getControl(part.next),
      page: this.getControl(part.page),
    };
    this.pages = new Pages(singlePageItems, arrows, (offers) => this.showOffers(offers));
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.getControl(part.offers).numItems = 0;
    // Listening starts before the request goes out, so the answer finds its handler.
    this.hear('zhanxingjifenduihuanRet', this.refresh);
    askSky(Ask.openExChangePanel);
  }

  private refresh(msg: Msg.zhanxingjifenduihuanRet) {
    // A star without a table row counts as quality 0 and so sinks to the end of the list.
    const qualityOf = ({ id }: Msg.zhanxingduihuanDB) => GameDBCfg.Instance.getStarItemCfg(id)?.Profile ?? 0;
    // Sorts the message's own array in place: qualities 1, 4, 0 become 4, 1, 0. Offers of equal
    // quality keep the order in which they came.
    msg.sj.sort((a, b) => qualityOf(b) - qualityOf(a));
    this.getControl(part.score).text = msg.jifen;
    model(DataAstrolog).currentScore = msg.jifen;
    this.pages.show(msg.sj);
  }

  private showOffers(offers: readonly Msg.zhanxingduihuanDB[]) {
    this.getControl(part.offers).fill(offers, (cell, offer) => {
      driverOf(cell, () => new ListStarShopItem(cell)).setData(offer);
    });
  }

  close() {
    super.close();
    // The event carries no score. `refresh` has already put the latest one into `DataAstrolog`.
    raise(GameEventType.refreshScore);
  }
}

/** Drives a row, whichever offer it shows. */
class ListStarShopItem {
  private readonly view: StarView;
  private offer!: Msg.zhanxingduihuanDB;

  constructor(private readonly row: Component<'Zhanxing.OfferRow'>) {
    const star = row.getChild(inRow.star);
    this.view = new StarView(star.getChild('icon'), {
      name: row.getChild(inRow.name),
      frame: star.getChild('iconpinzhi'),
    });
    star.getChild('n8').text = '';
    // The offer is read at the tap. Here in the constructor it isn't set yet, and `setData`
    // replaces it later.
    star.onClick(() => showOffered(this.offer.id), this);
    row.getChild(inRow.exchange).onClick(this.exchange, this);
  }

  setData(offer: Msg.zhanxingduihuanDB) {
    this.offer = offer;
    const star = this.view.show(offer.id);
    this.row.getChild(inRow.effect).text = star?.describe ?? '';
    this.row.getChild(inRow.price).text = star ? `${offer.jifen}积分` : '';
  }

  private exchange() {
    const { offer } = this;
    const { id, jifen } = offer;
    const star = GameDBCfg.Instance.getStarItemCfg(id);
    if (!star) return;
    if (id <= lastPlain) show('DialogExChangeStar', { starData: offer });
    else {
      // The callback keeps the offer that was tapped, so the confirmed star stays the same even if
      // this row shows another offer by then. Nothing is sent before the callback runs.
      GameCommonFunc.showDialogAlert({
        alertContent: `是否花费${jifen}积分兑换星运 [${star.TemplateName}]`,
        callBack: () => exchangeStar(offer, 1),
      });
    }
  }
}

/** Tells about a star that the player doesn't own yet. */
export function showOffered(id: number) {
  // The star is made up for display, without an `oid`. The empty `arrayType` leaves the tips
  // without action buttons, while `isCanSell` lets the price line show.
  const starData = new Msg.zhanxingxinghunDB({ id, exp: 0 });
  show('DialogStarTips', { starData, arrayType: [], isCanSell: true });
}
