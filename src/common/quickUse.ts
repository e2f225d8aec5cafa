import { GameDBCfg } from '../data/tables';
import { BaseDialog } from '../framework/dialog';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import { Amount } from './amount';
import { showItem } from './itemCell';

/** Asks how many of a stack to use. */
export class DialogQuickUse extends BaseDialog<'Common.DIalogpiliangshiyong'> {
  private item?: Msg.itemdb;
  private amount!: Amount;

  onInit() {
    super.onInit();
    this.getControl('n5').visible = false;
    this.getControl('n4').onClick(this.close, this);
    this.amount = new Amount(this.getControl('n13'), {
      least: this.getControl('n20'),
      less: this.getControl('n16'),
      more: this.getControl('n14'),
      most: this.getControl('n18'),
    });
    this.getControl('n17').onClick(this.confirm, this);
  }

  onResume(item: Msg.itemdb) {
    super.onResume(item);
    this.item = item;
    this.amount.show(1, item.num);
    const row = GameDBCfg.Instance.getItemCfg(item.id);
    if (!row) return;
    showItem(this.getControl('n5'), { id: item.id });
    this.getControl('n6').text = row.name;
    this.getControl('n5').visible = true;
  }

  private confirm() {
    send(new Msg.shiyongwuping({ oid: this.item!.oid, num: this.amount.value }));
    this.close();
  }
}
