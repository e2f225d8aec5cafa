/*
 * Ties three selection boxes to fields of `DataAstrolog`. A change is written to its field at once
 * and every resume reads the fields back, so closing needs no confirmation.
 */
import { DataAstrolog } from '../../data/collections/astrolog';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';

/**
 * Pairs a control with the field that stores its `selectedIndex`; both loops rely on these pairs.
 */
const choices = [
  ['n67', 'autoAstrologGold'],
  ['n69', 'autoAstrologSale'],
  ['n71', 'autoAstrologCompose'],
] as const;

/** The settings for drawing stars automatically. */
export class DialogAutoAstrologSetting extends BaseDialog<'Zhanxing.Diaglogzidongzhanxing'> {
  private readonly astrolog = model(DataAstrolog);

  onInit() {
    super.onInit();
    for (const [name, field] of choices) {
      const box = this.getControl(name);
      box.onChange(() => {
        this.astrolog[field] = box.selectedIndex;
      }, this);
    }
    this.getControl('n16').onClick(this.close, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    for (const [name, field] of choices) this.getControl(name).selectedIndex = this.astrolog[field];
  }
}
