import type { DataAlert } from '../../common/alert';
import { BaseDialog } from '../../framework/dialog';

/** Asks for confirmation before something that can't be undone. */
export class DialogGuildTichu extends BaseDialog<'gonghui.DialogTichu'> {
  private question?: DataAlert;

  onInit() {
    super.onInit();
    this.getControl('confirm').onClick(this.confirm, this);
    for (const name of ['cancel', 'close'] as const) this.getControl(name).onClick(this.hide, this);
  }

  onResume(question: DataAlert) {
    super.onResume(question);
    this.question = question;
    this.getControl('title').text = question.alertTitle ?? '';
    this.getControl('content').text = question.alertContent;
  }

  private confirm() {
    const { callBack } = this.question ?? {};
    this.hide();
    callBack?.();
  }

  onPause() {
    super.onPause();
    this.question = undefined;
  }
}
