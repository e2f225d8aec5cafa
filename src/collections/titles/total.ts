import { attributeLines } from '../../common/attributeLines';
import { BaseDialog } from '../../framework/dialog';
import type { Msg } from '../../net/messages';

/** What all titles together add. */
export class Dialogzongjiacheng extends BaseDialog<'Common.Dialogzongjiacheng'> {
  onInit() {
    super.onInit();
    this.getControl('n30').onClick(this.close, this);
  }

  onResume(gains: readonly Msg.shxuingDB[]) {
    super.onResume();
    this.getControl('none').visible = !gains.length;
    this.getControl('n10').text = attributeLines(gains);
  }
}
