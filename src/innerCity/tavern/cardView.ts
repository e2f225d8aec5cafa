import { GameCommonFunc } from '../../common/game';
import { DataPub } from '../../data/innerCity/pub';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';

const cardsOfSet = 4;

/** One card of the set, large; its neighbours follow in a circle. */
export class DialogChaKan extends BaseDialog<'Jiuguan.Dialogchankan'> {
  private index = 0;

  onInit() {
    super.onInit();
    this.getControl('n14').onClick(this.hide, this);
    this.getControl('n10').onClick(() => this.show(this.index + cardsOfSet - 1), this);
    this.getControl('n11').onClick(() => this.show(this.index + 1), this);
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
    this.getControl('n13').text = `Lv${card.lv}${row.name}`;
    this.getControl('n12').text = GameCommonFunc.getCardLevelDes(row, card.lv);
    this.getControl('n9').url = `ui://Jiuguan/${row.BigPicture}`;
    this.getControl('n8').url = `ui://Jiuguan/${row.Quality}`;
  }
}
