import { GameDBCfg } from '../data/tables';
import { BaseDialog } from '../framework/dialog';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import { Amount } from './amount';
import { showItem } from './itemCell';

/** The screen's controls. */
const part = {
  close: 'n4',
  item: 'n5',
  name: 'n6',
  amount: 'n13',
  least: 'n20',
  less: 'n16',
  more: 'n14',
  most: 'n18',
  use: 'n17',
} as const;

/** Asks how many of a stack to use. */
export class DialogQuickUse extends BaseDialog<'Common.DIalogpiliangshiyong'> {
  private item?: Msg.itemdb;
  private amount!: Amount;

  onInit() {
    super.onInit();
    this.getControl(part.item).visible = false;
    this.getControl(part.close).onClick(this.close, this);
    this.amount = new Amount(this.getControl(part.amount), {
      least: this.getControl(part.least),
      less: this.getControl(part.less),
      more: this.getControl(part.more),
      most: this.getControl(part.most),
    });
    this.getControl(part.use).onClick(this.confirm, this);
  }

  onResume(item: Msg.itemdb) {
    super.onResume(item);
    this.item = item;
    this.amount.show(1, item.num);
    const row = GameDBCfg.Instance.getItemCfg(item.id);
    if (!row) return;
    showItem(this.getControl(part.item), { id: item.id });
    this.getControl(part.name).text = row.name;
    this.getControl(part.item).visible = true;
  }

  private confirm() {
    send(new Msg.shiyongwuping({ oid: this.item!.oid, num: this.amount.value }));
    this.close();
  }
}
