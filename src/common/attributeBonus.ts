import type { Total } from '../constants/buildings';
import { GameEventType } from '../constants/events';
import { BaseDialog } from '../framework/dialog';
import { DialogMgr, show } from '../framework/dialogs';
import { Log } from '../framework/log';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import type { Control } from '../ui/control';
import { attributeLines } from './attributeLines';

/** Free space below the last line. */
const margin = 16;

/** Opens the panel at a marker of another screen. */
export function tellTotal(type: Total, { x: indexX, y: indexY }: Control): void {
  void show('Dialogshuxingjiacheng', { indexX, indexY, type });
}

/** What one kind of building or collection adds to the player's attributes, beside the button that opened it. */
export class Dialogshuxingjiacheng extends BaseDialog<'Common.Dialogshuxingjiacheng'> {
  onInit() {
    super.onInit();
    this.getControl('n10').text = '';
    this.getControl('n32').onClick(() => DialogMgr.Instance.destroyDialog(this.dlgName, false), this);
  }

  onResume(data: { indexX: number; indexY: number; type: Total }) {
    super.onResume(data);
    this.root!.setPosition(data.indexX, data.indexY);
    this.on(GameEventType.totalShuxing, this.showBonus);
    send(new Msg.zongshuxing({ type: data.type }));
  }

  /** One line for each attribute, in the reverse order of the answer. */
  private showBonus(msg: Msg.zongshuxing_ret) {
    Log.info(JSON.stringify(msg));
    const text = this.getControl('n10');
    text.text = attributeLines(msg.allatr);
    this.getControl('ground').height = text.y + text.textHeight + margin;
  }
}
