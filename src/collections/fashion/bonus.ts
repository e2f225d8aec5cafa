import { attributeLines } from '../../common/attributeLines';
import { BaseDialog } from '../../framework/dialog';
import type { Msg } from '../../net/messages';

/** Space below the last line. */
const margin = 16;

/** The attributes that all fashions add together. Opens beside the button that was tapped. */
export class Dialogshizhuangshuxing extends BaseDialog<'Common.Dialogshizhuangshuxing'> {
  onInit() {
    super.onInit();
    this.getControl('n10').text = '';
    this.getControl('n32').onClick(this.close, this);
  }

  onResume({ indexX, indexY, data }: { indexX: number; indexY: number; data: readonly Msg.attributeItem[] }) {
    super.onResume();
    this.root!.setPosition(indexX, indexY);
    const text = this.getControl('n10');
    text.text = attributeLines(data.map(({ id, num }) => ({ shuxingid: id, shuxingnum: num }))) || '还没有时装';
    this.getControl('ground').height = text.y + text.textHeight + margin;
  }
}
