import { BaseDialog } from '../../framework/dialog';

/** The rules of the battlefield. */
export class DialogZhanchangguize extends BaseDialog<'zhanchang.DialogZhanchangguize'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
  }
}
