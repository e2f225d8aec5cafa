import { BaseDialog } from '../../framework/dialog';

/** What whoever enters the battlefield should know. */
export class DialogZhanchangguize extends BaseDialog<'zhanchang.DialogZhanchangguize'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
  }
}
