import { BaseDialog } from '../framework/dialog';

/** Advice for those who can't log in. */
export class DialogLoginTip extends BaseDialog<'denglu.Comdenglutishi'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
  }
}
