import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { mark, showStars } from './relicCell';

const pairs = 53;

/** The resonances between artifacts. Nothing opens this screen yet. */
export class DialogGongming extends BaseDialog<'Kaogu.DialogGongming'> {
  onInit() {
    super.onInit();
    this.getControl('n2').onClick(this.hide, this);
  }
}

/** The catalogue of resonances, two artifacts in each row. Nothing opens this screen yet. */
export class DialogGongmingtujian extends BaseDialog<'Kaogu.DialogGongmingtujian'> {
  onInit() {
    super.onInit();
    this.getControl('n2').onClick(this.backToHall, this);
    this.getControl('n19').itemRenderer = (_, row) => {
      const list = row.getChild('n5');
      list.itemRenderer = (_index, cell) => {
        showStars(cell, 0);
        for (const name of [mark.redPoint, mark.awake]) cell.getChild(name).visible = false;
      };
      list.numItems = 2;
    };
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.getControl('n19').numItems = pairs;
  }

  private backToHall() {
    this.hide();
    show('DialogZhanShi');
  }
}
