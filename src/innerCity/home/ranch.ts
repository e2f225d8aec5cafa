import { tellTotal } from '../../common/attributeBonus';
import { Total } from '../../constants/buildings';
import { RanchRequest } from '../../constants/home';
import { ItemBaseType } from '../../constants/items';
import { DataBag } from '../../data/bag/bag';
import { DataRanch } from '../../data/innerCity/home';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { BasePanel } from '../../framework/panel';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';
import { createFromUrl } from '../../ui/packages';
import { showHead, showOwner } from './owner';
import { askRanch, RanchAnimal } from './pen';
import { StockPanel } from './stock';

// biome-ignore format: places belong in pairs
const pens = [[4, 237], [113, 310], [219, 381], [308, 337], [423, 268], [297, 182], [207, 119], [130, 174]];

const penCount = (msg?: Msg.muchangmianbandakai) =>
  msg ? `${msg.td.filter(({ zuowu }) => zuowu !== 0).length}/${msg.td.length}` : '';

/** Eight pens on the pasture. */
export class DialogRanch extends BaseDialog<'muchang.DialogMuchang'> {
  private readonly ranch = model(DataRanch);
  private animals: RanchAnimal[] = [];

  onInit() {
    super.onInit();
    this.registerPanel('PanelRanchBag', 'ui://muchang/PanlCangku', PanelRanchBag);
    this.registerPanel('PanelRanchTips', 'ui://muchang/Dialogmuchangtips', PanelRanchTips);
    this.animals = pens.map(([x, y]) => {
      const pen = createFromUrl('ui://muchang/Component2') as Component<'muchang.Component2'>;
      pen.setPosition(x, y);
      return new RanchAnimal(this.getControl('n399').addChild(pen));
    });
    this.root!.addChild(this.getControl('n99'));
    this.showPick(false);
    this.getControl('n100').getChild('title1').text = '';
    showHead(this.getControl('n57'));
    this.bindButtons();
  }

  private bindButtons() {
    this.getControl('n61').onClick(this.close, this);
    this.getControl('n100').onClick(() => this.showPanel('PanelRanchTips'), this);
    this.getControl('n42').onClick(() => this.showPanel('PanelRanchBag'), this);
    this.getControl('n99').onClick(this.addAnimal, this);
    this.getControl('n86').onClick(this.dropPick, this);
    this.getControl('n56').onClick(this.goToFarm, this);
    this.getControl('n40').onClick(() => show('DialogHomeStore'), this);
    this.getControl('n41').onClick(() => show('DialogMagicFactroy'), this);
    this.getControl('n104').onClick(() => askRanch(RanchRequest.collectAll), this);
    this.getControl('n230').onClick(() => tellTotal(Total.home, this.getControl('n299')), this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(DataRanch.selectAnimal, () => this.showPick(true), this.ranch.event);
    this.hear('muchangmianbandakai', this.onRanch);
    askRanch(RanchRequest.open);
  }

  private onRanch(msg: Msg.muchangmianbandakai) {
    this.ranch.msg = msg;
    showOwner(this.getControl('n57'), msg);
    this.getControl('n100').getChild('title1').text = penCount(msg);
    this.getControl('none').visible = msg.td.every(({ zuowu }) => zuowu === 0);
    this.animals.forEach((animal, i) => void animal.setInfo(msg.td[i]));
    this.forgetUsedUp();
  }

  /** Of the last one of its kind nothing is left to move in. */
  private forgetUsedUp() {
    const { nowSelectAnimal: pick } = this.ranch;
    const isLeft =
      pick &&
      model(DataBag)
        .getItemsByType(ItemBaseType.pastureGoods)
        .some(({ oid }) => oid === pick.oid);
    if (pick && !isLeft) this.dropPick();
  }

  private showPick(on: boolean) {
    this.getControl('n99').visible = this.getControl('n86').visible = on;
  }

  private dropPick() {
    this.ranch.nowSelectAnimal = undefined;
    this.showPick(false);
  }

  private addAnimal() {
    const { nowSelectAnimal: pick } = this.ranch;
    // Two taps let two move in.
    if (pick) send(new Msg.muchang({ leixing: RanchRequest.add, dongwuid: pick.oid }));
  }

  private async goToFarm() {
    await show('DialogFarm', 1);
    this.close();
  }

  onPause() {
    super.onPause();
    for (const animal of this.animals) animal.clear();
  }
}

/** The animals in the bag. */
class PanelRanchBag extends StockPanel<'muchang.PanlCangku'> {
  protected readonly kind = ItemBaseType.pastureGoods;

  protected choose(animal: Msg.itemdb) {
    const ranch = model(DataRanch);
    ranch.nowSelectAnimal = animal;
    ranch.event.dispatch(DataRanch.selectAnimal);
    this.hide();
  }
}

/** How many pens are taken. */
class PanelRanchTips extends BasePanel<'muchang.Dialogmuchangtips'> {
  onInit() {
    this.root.fullScreen();
    this.getControl('n39').onClick(this.hide, this);
  }

  onResume() {
    this.getControl('n41').text = penCount(model(DataRanch).msg);
  }
}
