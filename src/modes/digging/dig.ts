import { GameEventType } from '../../constants/events';
import { DigRequest } from '../../constants/modes';
import { CommonFunc } from '../../framework/common';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { raise } from '../../framework/events';
import { TipsManager } from '../../framework/tips';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';

/** Cells of the main city where the player may be sent to dig. */
// biome-ignore format: cells belong in pairs
const places = [
  [100, 73], [110, 90], [125, 102], [130, 108], [116, 112], [107, 121], [96, 121], [88, 116], [90, 130], [82, 134],
  [72, 134], [85, 135], [100, 129], [114, 134], [120, 140], [74, 135], [55, 120], [39, 112], [48, 103], [34, 100],
];

/** Shows how many digs are left today, and starts one at a random place in the city. */
export class Dialogwabao extends BaseDialog<'wabao.Dialogwabao'> {
  private panel?: Msg.wabaomianban;

  onInit() {
    super.onInit();
    this.getControl('n3').onClick(this.hide, this);
    this.getControl('n14').onClick(() => show('Dialogjiangliyulan'), this);
    this.getControl('n16').onClick(this.dig, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('wabaomianban', this.refresh);
    send(new Msg.wabaokaishi({ type: DigRequest.panel }), 'wabaomianban', this.getControl('n16'));
  }

  private refresh(panel: Msg.wabaomianban) {
    this.panel = panel;
    this.getControl('n17').text = `${this.left}/${panel.maxnum}`;
    const dig = this.getControl('n16');
    dig.touchable = true;
    dig.grayed = this.left === 0;
  }

  private get left() {
    return this.panel ? this.panel.maxnum - this.panel.num : 0;
  }

  private dig() {
    if (!this.panel) return;
    if (this.left === 0) {
      this.getControl('n16').enabled = false;
      TipsManager.Instance.addTips('今日挖宝次数已满');
      return;
    }
    const [gridX, gridY] = places[CommonFunc.randomInt(0, places.length - 1)];
    raise(GameEventType.wrapTOPositon, { gridX, gridY });
    this.close();
    void show('Dialogwabaoloding');
  }
}
