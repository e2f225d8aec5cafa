import { attributeLines } from '../../common/attributeLines';
import { BaseDialog } from '../../framework/dialog';
import type { Msg } from '../../net/messages';

const indent = '&nbsp;'.repeat(6);

/** What a title is good for, as it is written in both screens. */
export const linesOf = (gains: readonly Msg.shxuingDB[]) =>
  attributeLines(gains, (name, value) => `${indent}${name}${indent}+ ${value}`);

/** What all titles together add. */
export class Dialogzongjiacheng extends BaseDialog<'Common.Dialogzongjiacheng'> {
  onInit() {
    super.onInit();
    this.getControl('n30').onClick(this.close, this);
  }

  onResume(gains: readonly Msg.shxuingDB[]) {
    super.onResume();
    this.getControl('none').visible = !gains.length;
    this.getControl('n10').text = linesOf(gains);
  }
}
