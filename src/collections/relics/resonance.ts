import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { showStars } from './relicCell';

const pairs = 53;

/** What artifacts do for one another. No way leads here yet. */
export class DialogGongming extends BaseDialog<'Kaogu.DialogGongming'> {
  onInit() {
    super.onInit();
    this.getControl('n2').onClick(this.hide, this);
  }
}

export class DialogGongmingtujian extends BaseDialog<'Kaogu.DialogGongmingtujian'> {
  onInit() {
    super.onInit();
    this.getControl('n2').onClick(this.backToHall, this);
    this.getControl('n19').itemRenderer = (_, row) => {
      const list = row.getChild('n5');
      list.itemRenderer = (_index, cell) => {
        showStars(cell, 0);
        for (const mark of ['n15', 'n16'] as const) cell.getChild(mark).visible = false;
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
