import { GuaiGuaiSendMsgType } from '../../constants/companions';
import { GameEventType } from '../../constants/events';
import { DataGuaiGuai } from '../../data/pets/companions';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { TipsManager } from '../../framework/tips';
import type { Msg } from '../../net/messages';
import type { Button } from '../../ui/button';
import { wishForChosen } from './request';
import { showAttributes, showMonster } from './views';

const columns = 5;
const leastRows = 6;
/** Room for so many helpers, and how far one stands from the next. */
const [mostHelpers, step] = [3, 84];

/** A monster gains a star when others of its kind help. */
export class DialogGuaiGuaiStarUp extends BaseDialog<'Guaiguai.Dialogjinhua'> {
  private readonly companions = model(DataGuaiGuai);
  private monster?: Msg.guaiguaidb;
  /** In the order in which they were chosen. */
  private readonly chosen = new Map<string, Msg.guaiguaijichudb>();
  /** Where the helpers stand when there are as many as can be. */
  private left = 0;

  /** How many must help; nobody once it has all its stars. */
  private get needed() {
    return this.monster?.sxxh ?? 0;
  }

  onInit() {
    super.onInit();
    this.getControl('n1').onClick(this.close, this);
    this.getControl('n38').getChild('n7').onClick(this.rise, this);
    this.left = this.getControl('n38').getChild('n12').x;
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(GameEventType.refreshSingleGuaiguai, this.show);
    this.on(GameEventType.refreshMonsterList, this.showCopies);
    this.show(this.companions.currentSelectMonster);
    this.showCopies();
  }

  private show(monster?: Msg.guaiguaidb) {
    if (!monster) return;
    const { monster: former } = this;
    if (former?.oid === monster.oid && monster.xlv > former.xlv) {
      this.close();
      return;
    }
    this.monster = monster;
    this.chosen.clear();
    this.showChosen();
    this.showCopies();
    const isKnown = !!GameDBCfg.Instance.getGuaiGuaiCfg(monster.id);
    const [rising, full] = [this.getControl('n38'), this.getControl('n37')];
    rising.visible = isKnown && this.needed > 0;
    full.visible = isKnown && this.needed === 0;
    const { id, xlv, shuxing, xjxingjishuxing } = monster;
    showMonster(rising.getChild('n8'), monster);
    showMonster(rising.getChild('n9'), { id, xlv: xlv + 1 });
    showAttributes(rising.getChild('n13'), shuxing);
    showAttributes(rising.getChild('n14'), xjxingjishuxing);
    showMonster(full.getChild('n8'), monster);
    showAttributes(full.getChild('n13'), shuxing);
  }

  private showCopies() {
    const { oid: own, id } = this.monster ?? {};
    const copies = this.companions.aryMonsterItems.filter(
      (other) => other.oid !== own && other.id === id && other.xlv === 1,
    );
    const list = this.getControl('n19');
    list.itemRenderer = (i, cell) => {
      const copy = copies[i];
      showMonster(cell, copy);
      cell.getChild('n13').visible = !!copy && this.chosen.has(copy.oid);
      cell.offClick();
      if (copy) cell.onClick(() => this.toggle(copy, cell), this);
    };
    list.numItems = Math.max(leastRows, Math.ceil(copies.length / columns)) * columns;
  }

  private toggle(copy: Msg.guaiguaijichudb, cell: Button<'Guaiguai.MonsterChoice'>) {
    if (this.needed === 0) TipsManager.Instance.addTips('怪怪已满星');
    if (this.chosen.delete(copy.oid)) cell.getChild('n13').visible = false;
    else if (this.chosen.size < this.needed) {
      this.chosen.set(copy.oid, copy);
      cell.getChild('n13').visible = true;
    } else TipsManager.Instance.addTips('添加怪怪数量到达升级上限');
    this.showChosen();
  }

  /** With a place for each one that is still missing. */
  private showChosen() {
    const copies = [...this.chosen.values()];
    const list = this.getControl('n38').getChild('n12');
    list.itemRenderer = (i, place) => {
      showMonster(place, copies[i]);
      place.getChild('n14').visible = !copies[i];
    };
    list.numItems = Math.max(this.needed, copies.length);
    list.x = this.left + ((mostHelpers - list.numItems) * step) / 2;
  }

  private rise() {
    wishForChosen(GuaiGuaiSendMsgType.StarUpGuaiGuai, { oidtab: [...this.chosen.keys()] });
  }
}
