import { GameCommonFunc } from '../../common/game';
import { DataBag } from '../../data/bag/bag';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { waitFor } from '../../net/engine';
import { mark, showFace } from '../relics/relicCell';
import { canDraw, once, type Price, showPrice, tenTimes } from './price';

const cells = ['n9', 'n10', 'n11', 'n12', 'n13', 'n14', 'n15', 'n16'] as const;

type Result = 'Dialoghuojiang' | 'Dialoghuojiang1';

/** The screen's controls. */
const part = {
  drawOnce: 'n4',
  drawTenTimes: 'n3',
  odds: 'n23',
  veil: 'n25',
  dragonAsleep: 'n28',
  dragonAwake: 'n24',
  burst: 'n26',
} as const;

/** The dragon's chest: one draw or ten, for tickets or diamonds. Another screen draws and shows the prizes. */
export class DialogMolong extends BaseDialog<'Molongbaoxiang.DialogMolong'> {
  onInit() {
    super.onInit();
    this.rest();
    cells.forEach((name, i) => this.showPrize(name, GameCommonFunc.getMolongBoxShow(i)));
    this.getControl(part.drawOnce).onClick(() => this.draw(once, 'Dialoghuojiang'), this);
    this.getControl(part.drawTenTimes).onClick(() => this.draw(tenTimes, 'Dialoghuojiang1'), this);
    this.getControl(part.odds).onClick(() => show('Dialoggailv'), this);
    this.getControl('n27').onClick(this.close, this);
  }

  private showPrize(name: (typeof cells)[number], id: number | undefined) {
    const cell = this.getControl(name);
    cell.visible = !!id;
    if (!id) return;
    showFace(cell, id);
    cell.getChild(mark.redPoint).visible = false;
    cell.onClick(() => show('DialogshengqiTIPS1', id), this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(DataBag.refreshBag, this.showPrices, model(DataBag).event);
    this.showPrices();
    // A draw whose screen was closed too early may still take the tickets that are shown here.
    waitFor(['molongbaoxiangret'], [this.getControl(part.drawOnce), this.getControl(part.drawTenTimes)]);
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
    this.getControl(part.veil).visible = true;
    this.getControl(part.dragonAsleep).visible = false;
    this.getControl(part.dragonAwake).visible = true;
    this.getControl(part.dragonAwake).playOnce();
    this.root!.getTransition('t1').play({ onEnd: () => this.getControl(part.burst).flash(() => this.give(result)) });
  }

  private give(result: Result) {
    show(result);
    this.rest();
  }

  private rest() {
    this.root!.getTransition('t1').rest();
    this.getControl(part.burst).stop();
    for (const name of [part.veil, part.dragonAwake, part.burst]) this.getControl(name).visible = false;
    this.getControl(part.dragonAsleep).visible = true;
  }
}
