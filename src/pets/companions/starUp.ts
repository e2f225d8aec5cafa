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
/** How many helpers there is room for, and how far one is from the next. */
const [mostHelpers, step] = [3, 84];

/** The screen's controls. `rising` shows what the next star brings; `full` takes its place at the last one. */
const part = { rising: 'n38', helpers: 'n38.n12', rise: 'n38.n7', full: 'n37', copies: 'n19' } as const;
/** The controls of `rising`; `full` has only the monster and its attributes. */
const inView = { monster: 'n8', next: 'n9', attributes: 'n13', nextAttributes: 'n14' } as const;
const inCell = { chosen: 'n13', missing: 'n14' } as const;

/** A monster gains a star when others of its kind help. */
export class DialogGuaiGuaiStarUp extends BaseDialog<'Guaiguai.Dialogjinhua'> {
  private readonly companions = model(DataGuaiGuai);
  private monster?: Msg.guaiguaidb;
  /** In the order in which they were chosen. */
  private readonly chosen = new Map<string, Msg.guaiguaijichudb>();
  /** The helpers' x when their places are all needed. With fewer they are centred. */
  private left = 0;

  /** How many must help; 0 once the monster has all its stars. */
  private get needed() {
    return this.monster?.sxxh ?? 0;
  }

  onInit() {
    super.onInit();
    this.getControl('n1').onClick(this.close, this);
    this.getControlByPath(part.rise).onClick(this.rise, this);
    this.left = this.getControlByPath(part.helpers).x;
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
    const [rising, full] = [this.getControl(part.rising), this.getControl(part.full)];
    rising.visible = isKnown && this.needed > 0;
    full.visible = isKnown && this.needed === 0;
    const { id, xlv, shuxing, xjxingjishuxing } = monster;
    showMonster(rising.getChild(inView.monster), monster);
    showMonster(rising.getChild(inView.next), { id, xlv: xlv + 1 });
    showAttributes(rising.getChild(inView.attributes), shuxing);
    showAttributes(rising.getChild(inView.nextAttributes), xjxingjishuxing);
    showMonster(full.getChild(inView.monster), monster);
    showAttributes(full.getChild(inView.attributes), shuxing);
  }

  private showCopies() {
    const { oid: own, id } = this.monster ?? {};
    const copies = this.companions.aryMonsterItems.filter(
      (other) => other.oid !== own && other.id === id && other.xlv === 1,
    );
    const list = this.getControl(part.copies);
    list.itemRenderer = (i, cell) => {
      const copy = copies[i];
      showMonster(cell, copy);
      cell.getChild(inCell.chosen).visible = !!copy && this.chosen.has(copy.oid);
      cell.offClick();
      if (copy) cell.onClick(() => this.toggle(copy, cell), this);
    };
    list.numItems = Math.max(leastRows, Math.ceil(copies.length / columns)) * columns;
  }

  private toggle(copy: Msg.guaiguaijichudb, cell: Button<'Guaiguai.MonsterChoice'>) {
    if (this.needed === 0) TipsManager.Instance.addTips('怪怪已满星');
    if (this.chosen.delete(copy.oid)) cell.getChild(inCell.chosen).visible = false;
    else if (this.chosen.size < this.needed) {
      this.chosen.set(copy.oid, copy);
      cell.getChild(inCell.chosen).visible = true;
    } else TipsManager.Instance.addTips('添加怪怪数量到达升级上限');
    this.showChosen();
  }

  /** Shows the chosen helpers, and an empty place for each that is still missing. */
  private showChosen() {
    const copies = [...this.chosen.values()];
    const list = this.getControlByPath(part.helpers);
    list.itemRenderer = (i, place) => {
      showMonster(place, copies[i]);
      place.getChild(inCell.missing).visible = !copies[i];
    };
    list.numItems = Math.max(this.needed, copies.length);
    list.x = this.left + ((mostHelpers - list.numItems) * step) / 2;
  }

  private rise() {
    const oidtab = [...this.chosen.keys()];
    wishForChosen(GuaiGuaiSendMsgType.StarUpGuaiGuai, { oidtab }, this.getControl(part.rising));
  }
}
