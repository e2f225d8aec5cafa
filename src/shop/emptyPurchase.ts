import { BaseDialog } from '../framework/dialog';

/** Where nothing is chosen yet, there is nothing to buy. */
export class DIaloggoumaigouzi extends BaseDialog<'goumai.DIaloggoumaigouzi'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.hide, this);
  }
}
