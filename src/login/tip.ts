import { BaseDialog } from '../framework/dialog';
import { DialogMgr } from '../framework/dialogs';

/** Advice for those who can't log in. */
export class DialogLoginTip extends BaseDialog<'denglu.Comdenglutishi'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(() => DialogMgr.Instance.destroyDialog(this.dlgName), this);
  }
}
