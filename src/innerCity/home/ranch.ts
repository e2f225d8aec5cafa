/*
 * Runs the ranch's screen: it builds the pens, asks the server for their state on each resume, and
 * hands every answer to the pens, the owner's badge and the counter. Adding an animal goes through
 * the shared `DataRanch` model: the bag panel stores the pick there and sends an event, the screen
 * then shows its two buttons, and a tap on the first sends the request. The last message is kept
 * in the same model, where the small panel with the count reads it.
 */
import { tellTotal } from '../../common/attributeBonus';
import { Total } from '../../constants/buildings';
import { RanchRequest } from '../../constants/home';
import { ItemBaseType } from '../../constants/items';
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

/** The screen's controls. */
const part = {
  close: 'n61',
  owner: 'n57',
  penCount: 'n100',
  pasture: 'n399',
  empty: 'none',
  bag: 'n42',
  store: 'n40',
  workshop: 'n41',
  farm: 'n56',
  collectAll: 'n104',
  total: 'n230',
  totalPlace: 'n299',
  add: 'n99',
  cancelAdd: 'n86',
} as const;

/** Where the pens stand on the pasture. */
// biome-ignore format: places belong in pairs
const pens = [[4, 237], [113, 310], [219, 381], [308, 337], [423, 268], [297, 182], [207, 119], [130, 174]];

/**
 * Three records with an animal out of eight give `3/8`. The second number is how many records the
 * server sent, not how many pens are drawn; before the first message the text is empty.
 */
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
    // The order of `pens` matters: the pen at index i shows record i of the server's list.
    this.animals = pens.map(([x, y]) => {
      const pen = createFromUrl('ui://muchang/Component2') as Component<'muchang.Component2'>;
      pen.setPosition(x, y);
      return new RanchAnimal(this.getControl(part.pasture).addChild(pen));
    });
    this.root!.addChild(this.getControl(part.add));
    // The two buttons for adding stay hidden until something has been picked from the bag.
    this.showPick(false);
    this.getControl(part.penCount).getChild('title1').text = '';
    showHead(this.getControl(part.owner));
    this.bindButtons();
  }

  private bindButtons() {
    this.getControl(part.close).onClick(this.close, this);
    this.getControl(part.penCount).onClick(() => this.showPanel('PanelRanchTips'), this);
    this.getControl(part.bag).onClick(() => this.showPanel('PanelRanchBag'), this);
    this.getControl(part.add).onClick(this.addAnimal, this);
    this.getControl(part.cancelAdd).onClick(this.dropPick, this);
    this.getControl(part.farm).onClick(this.goToFarm, this);
    this.getControl(part.store).onClick(() => show('DialogHomeStore'), this);
    this.getControl(part.workshop).onClick(() => show('DialogMagicFactroy'), this);
    this.getControl(part.collectAll).onClick(() => askRanch(RanchRequest.collectAll), this);
    this.getControl(part.total).onClick(() => tellTotal(Total.home, this.getControl(part.totalPlace)), this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    // The bag panel has no link to this screen, so the choice arrives as an event of the model.
    this.on(DataRanch.selectAnimal, () => this.showPick(true), this.ranch.event);
    this.hear('muchangmianbandakai', this.onRanch);
    // The pasture as a whole is given as the waiting control, since no pen is known to be current
    // before this answer.
    askRanch(RanchRequest.open, {}, this.getControl(part.pasture));
  }

  /**
   * Answers to opening, feeding, selling and the rest all arrive here, each with the full state,
   * so nothing is patched pen by pen.
   */
  private onRanch(msg: Msg.muchangmianbandakai) {
    this.ranch.msg = msg;
    showOwner(this.getControl(part.owner), msg);
    this.getControl(part.penCount).getChild('title1').text = penCount(msg);
    // Also true for an empty list, as `every` holds when there is nothing to check.
    this.getControl(part.empty).visible = msg.td.every(({ zuowu }) => zuowu === 0);
    // When there are fewer records than pens, the rest get `undefined` and are emptied.
    this.animals.forEach((animal, i) => void animal.setInfo(msg.td[i]));
  }

  private showPick(on: boolean) {
    this.getControl(part.add).visible = this.getControl(part.cancelAdd).visible = on;
  }

  private dropPick() {
    // The pick has to be forgotten along with the buttons; otherwise it would stay in the model
    // after the player has cancelled.
    this.ranch.nowSelectAnimal = undefined;
    this.showPick(false);
  }

  private addAnimal() {
    // The pick stays after a request, so further taps ask for the same `oid` again until the
    // player cancels or picks something else.
    const { nowSelectAnimal: pick } = this.ranch;
    // Each tap adds another animal, so none waits for the answer to the one before.
    if (pick) send(new Msg.muchang({ leixing: RanchRequest.add, dongwuid: pick.oid }), 'muchangmianbandakai');
  }

  private async goToFarm() {
    // The 1 takes the place of the ranch's open state that the yard passes to the farm: whoever
    // comes from the ranch has it open.
    await show('DialogFarm', 1);
    this.close();
  }

  onPause() {
    super.onPause();
    // Stops the clocks and walks of all pens while the screen is away. `onResume` asks for the
    // state again, and its answer sets them going.
    for (const animal of this.animals) animal.clear();
  }
}

/** The animals in the bag. */
class PanelRanchBag extends StockPanel<'muchang.PanlCangku'> {
  /**
   * Decides which goods `StockPanel` lists from the bag.
   */
  protected readonly kind = ItemBaseType.pastureGoods;

  protected choose(animal: Msg.itemdb) {
    const ranch = model(DataRanch);
    // Stored before the event goes out, so that whoever hears it finds the new pick in the model.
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

  /**
   * Read once on opening; a message that arrives while the panel is open doesn't change the text.
   */
  onResume() {
    this.getControl('n41').text = penCount(model(DataRanch).msg);
  }
}
