import { BaseDialog } from '../framework/dialog';

/** A purchase without goods: it can only be closed. */
export class DIaloggoumaigouzi extends BaseDialog<'goumai.DIaloggoumaigouzi'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.hide, this);
  }
}
