import { GameCommonFunc } from '../../common/game';
import { Patience } from '../../common/patience';
import { DataBag } from '../../data/bag/bag';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { showFace } from '../relics/relicCell';
import { canDraw, once, type Price, showPrice, tenTimes } from './price';

const cells = ['n9', 'n10', 'n11', 'n12', 'n13', 'n14', 'n15', 'n16'] as const;

type Result = 'Dialoghuojiang' | 'Dialoghuojiang1';

/** The dragon's chest: one draw or ten, for tickets or diamonds. What it gives is shown on a screen of its own. */
export class DialogMolong extends BaseDialog<'Molongbaoxiang.DialogMolong'> {
  /** The second tap of a hasty two doesn't mean that he has seen enough. */
  private readonly patience = new Patience(300);
  /** Opens as soon as the chest has. */
  private result?: Result;

  onInit() {
    super.onInit();
    this.rest();
    cells.forEach((name, i) => this.showPrize(name, GameCommonFunc.getMolongBoxShow(i)));
    this.getControl('n4').onClick(() => this.draw(once, 'Dialoghuojiang'), this);
    this.getControl('n3').onClick(() => this.draw(tenTimes, 'Dialoghuojiang1'), this);
    this.getControl('n23').onClick(() => show('Dialoggailv'), this);
    this.getControl('n27').onClick(this.close, this);
    this.getControl('n25').onClick(() => this.patience.accepts() && this.give(), this);
  }

  private showPrize(name: (typeof cells)[number], id: number | undefined) {
    const cell = this.getControl(name);
    cell.visible = !!id;
    if (!id) return;
    showFace(cell, id);
    cell.getChild('n15').visible = false;
    cell.onClick(() => show('DialogshengqiTIPS1', id), this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(DataBag.refreshBag, this.showPrices, model(DataBag).event);
    this.showPrices();
  }

  private showPrices() {
    const control = this.getControl.bind(this);
    showPrice({ gem: control('n8'), price: control('n7'), ticket: control('n20'), tickets: control('n19') }, once);
    showPrice({ gem: control('n6'), price: control('n5'), ticket: control('n22'), tickets: control('n21') }, tenTimes);
  }

  private draw(price: Price, result: Result) {
    if (!canDraw(price)) {
      GameCommonFunc.confrimGoShop();
      return;
    }
    this.patience.accepts();
    this.result = result;
    this.getControl('n25').visible = true;
    this.getControl('n28').visible = false;
    this.getControl('n24').visible = true;
    this.getControl('n24').playOnce();
    this.root!.getTransition('t1').play({ onEnd: () => this.getControl('n26').flash(() => this.give()) });
  }

  /** At the end of the show, or at a tap of who has seen it often enough. */
  private give() {
    const { result } = this;
    if (!result) return;
    this.result = undefined;
    show(result);
    this.rest();
  }

  private rest() {
    this.root!.getTransition('t1').rest();
    this.getControl('n26').stop();
    for (const name of ['n25', 'n24', 'n26'] as const) this.getControl(name).visible = false;
    this.getControl('n28').visible = true;
  }
}
