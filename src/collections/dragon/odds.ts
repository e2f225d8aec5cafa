import { BaseDialog } from '../../framework/dialog';

/** How likely each prize is. */
export class Dialoggailv extends BaseDialog<'Molongbaoxiang.Dialoggailv'> {
  onInit() {
    super.onInit();
    this.getControl('n6').onClick(this.hide, this);
  }
}
