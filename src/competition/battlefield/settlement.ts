import { BaseDialog } from '../../framework/dialog';
import type { Msg } from '../../net/messages';
import { fillRow } from './ranking';

/** The end of a battle: the honour that the player has won, and the final ranking. */
export class DialogZCjiesuan extends BaseDialog<'zhanchang.DialogZCjiesuan'> {
  private ranking: readonly Msg.PHBItem[] = [];

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('list').itemRenderer = (index, row) => fillRow(row, index, this.ranking[index]);
  }

  onResume(settlement?: Msg.zcEndPanelRet) {
    super.onResume(settlement);
    if (!settlement) return;
    if (Object.hasOwn(settlement, 'honour')) this.getControl('honour').text = settlement.honour;
    this.ranking = settlement.phbAry;
    this.getControl('list').numItems = this.ranking.length;
  }
}
