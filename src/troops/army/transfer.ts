import { GameEventType } from '../../constants/events';
import { GameDBCfg } from '../../data/tables';
import { DataBuDui } from '../../data/troops/troops';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { TipsManager } from '../../framework/tips';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { changeUnderFinger } from '../../ui/touch';
import { showTrait, showTraitRules } from './traits';

const [gold, souls] = [1, 2];

/** Two troops exchange their traits. */
export class DialogtexingZhuanHuan extends BaseDialog<'budui.Dialogtexingzhuanhuan'> {
  private troop!: Msg.buduiDB;
  private others: Msg.buduiDB[] = [];
  private selected?: Msg.buduiDB;
  private payment = gold;

  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControlByPath('deal.help').onClick(showTraitRules, this);
    this.getControlByPath('deal.troops').onChange(this.onComboBoxChanged, this);
    this.getControlByPath('deal.gold').onClick(() => this.onClickSelectConsume(gold), this);
    this.getControlByPath('deal.souls').onClick(() => this.onClickSelectConsume(souls), this);
    this.getControlByPath('deal.transfer').onClick(this.onClickTransform, this);
    const tell = (troop?: Msg.buduiDB) => troop && void show('TroopCharacterTips', troop.texingid);
    this.getControlByPath('own.picture').onClick(() => tell(this.troop), this);
    this.getControlByPath('other.picture').onClick(() => tell(this.selected), this);
  }

  onResume(troop: Msg.buduiDB) {
    super.onResume(troop);
    this.on(GameEventType.transformCharacter, this.onTrait);
    this.on(GameEventType.refreshBuduiCharacter, this.onTrait);
    this.refreshUI(troop);
    model(DataBuDui).holdOrders(this.getControl('deal'));
  }

  private onTrait() {
    // The second tap of a hasty two would pay again, and undo what the first has done.
    changeUnderFinger();
    // The news may be about two others.
    this.refreshUI(model(DataBuDui).buduiDB.get(this.troop.id));
  }

  private refreshUI(troop?: Msg.buduiDB | null) {
    if (!troop) return;
    this.troop = troop;
    showSide(this.getControl('own'), troop);
    this.refreshDropDownList();
  }

  private refreshDropDownList() {
    const named = model(DataBuDui)
      .getOpendCharacterTroops(this.troop.id)
      .map((troop) => ({ troop, name: GameDBCfg.Instance.getTroopsCfg(troop.id)?.name }))
      .filter(({ name }) => name);
    this.others = named.map(({ troop }) => troop);
    const list = this.getControlByPath('deal.troops');
    list.items = named.map(({ name }) => name!);
    list.selectedIndex = named.length > 0 ? 0 : -1;
    this.onComboBoxChanged();
  }

  private onComboBoxChanged() {
    this.selected = this.others[this.getControlByPath('deal.troops').selectedIndex];
    const isThere = !!this.selected && showSide(this.getControl('other'), this.selected);
    this.getControl('other').visible = isThere;
    this.getControlByPath('deal.troops').enabled = isThere;
    this.getControlByPath('deal.transfer').grayed = !isThere;
  }

  private onClickSelectConsume(payment: number) {
    this.payment = payment;
  }

  private onClickTransform() {
    if (!this.selected) {
      TipsManager.Instance.addTips('当前没有其他可转换特性的兵种');
      return;
    }
    const [buduiida, buduiidb] = [this.troop.id, this.selected.id];
    const exchange = new Msg.buduitexingjiaohuan({ buduiida, buduiidb, xiaohao: this.payment });
    ask(exchange, 'buduitexingjiaohuanret', this.getControl('deal'));
  }
}

function showSide(card: Component<'budui.TraitCard'>, { id, texingid }: Msg.buduiDB) {
  card.getChild('caption').text = `${GameDBCfg.Instance.getTroopsCfg(id)?.name ?? ''}特性`;
  return !!showTrait(card, texingid);
}
