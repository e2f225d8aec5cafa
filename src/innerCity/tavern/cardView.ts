/*
 * Shows one card of the tavern's current set enlarged, with its level, name and effect. The opener
 * passes the card's place, counted from 0; the card is read from DataPub and its texts and
 * pictures from the card table.
 */
import { GameCommonFunc } from '../../common/game';
import { DataPub } from '../../data/innerCity/pub';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';

/** The screen's controls. */
const part = {
  close: 'n14',
  previous: 'n10',
  next: 'n11',
  name: 'n13',
  effect: 'n12',
  picture: 'n9',
  frame: 'n8',
} as const;
const cardsOfSet = 4;

/** One card of the set, enlarged. After the last card comes the first again. */
export class DialogChaKan extends BaseDialog<'Jiuguan.Dialogchankan'> {
  private index = 0;

  onInit() {
    super.onInit();
    this.getControl(part.close).onClick(this.hide, this);
    // Going back adds 3 instead of taking 1 off, so the remainder can't be negative: from place 0
    // it gives 3 % 4 = 3, from place 2 it gives 5 % 4 = 1.
    this.getControl(part.previous).onClick(() => this.show(this.index + cardsOfSet - 1), this);
    this.getControl(part.next).onClick(() => this.show(this.index + 1), this);
  }

  onResume(index: number) {
    super.onResume(index);
    this.show(index);
  }

  private show(index: number) {
    this.index = index % cardsOfSet;
    const card = model(DataPub).getKapaiData(this.index);
    const row = card && GameDBCfg.Instance.getCardCfg(card.id);
    if (!card || !row) return;
    this.getControl(part.name).text = `Lv${card.lv}${row.name}`;
    this.getControl(part.effect).text = GameCommonFunc.getCardLevelDes(row, card.lv);
    this.getControl(part.picture).url = `ui://Jiuguan/${row.BigPicture}`;
    this.getControl(part.frame).url = `ui://Jiuguan/${row.Quality}`;
  }
}
