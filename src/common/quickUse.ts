import { GameDBCfg } from '../data/tables';
import { BaseDialog } from '../framework/dialog';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import { showItem } from './itemCell';

/** Asks how many of a stack to use. */
export class DialogQuickUse extends BaseDialog<'Common.DIalogpiliangshiyong'> {
  private item?: Msg.itemdb;
  private count = 1;

  onInit() {
    super.onInit();
    this.getControl('n5').visible = false;
    this.getControl('n4').onClick(this.close, this);
    this.getControl('n16').onClick(() => this.setCount(this.count - 1), this);
    this.getControl('n14').onClick(() => this.setCount(this.count + 1), this);
    this.getControl('n20').onClick(() => this.setCount(1), this);
    this.getControl('n18').onClick(() => this.setCount(this.most), this);
    this.getControl('n17').onClick(this.confirm, this);
  }

  onResume(item: Msg.itemdb) {
    super.onResume(item);
    this.item = item;
    const row = GameDBCfg.Instance.getItemCfg(item.id);
    if (!row) return;
    showItem(this.getControl('n5'), { id: item.id });
    this.getControl('n6').text = row.name;
    this.getControl('n5').visible = true;
    this.setCount(1);
  }

  private get most() {
    return this.item?.num ?? 1;
  }

  private setCount(count: number) {
    this.count = Math.min(Math.max(count, 1), this.most);
    this.getControl('n13').text = String(this.count);
    const canLower = this.count > 1;
    // A stack of one leaves them alive: the player sees that they have nothing to do.
    const canRaise = !canLower || this.count < this.most;
    this.getControl('n16').enabled = canLower;
    this.getControl('n20').enabled = canLower;
    this.getControl('n14').enabled = canRaise;
    this.getControl('n18').enabled = canRaise;
  }

  private confirm() {
    send(new Msg.shiyongwuping({ oid: this.item!.oid, num: this.count }));
    this.close();
  }
}
