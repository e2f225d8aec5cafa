import { attributeLines } from '../../common/attributeLines';
import { BaseDialog } from '../../framework/dialog';
import type { Msg } from '../../net/messages';

const indent = '&nbsp;'.repeat(6);

/** The attributes that titles add, as both screens write them. */
export const linesOf = (gains: readonly Msg.shxuingDB[]) =>
  attributeLines(gains, (name, value) => `${indent}${name}${indent}+ ${value}`);

/** The attributes that all titles add together. */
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
