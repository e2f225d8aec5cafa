import { showItem } from '../common/itemCell';
import { GameDBCfg } from '../data/tables';
import { BaseDialog } from '../framework/dialog';
import { DialogMgr } from '../framework/dialogs';
import type { Msg } from '../net/messages';

interface Chest {
  /** The chest's place in its tab. */
  indexX: number;
  indexY: number;
  dataHYD: Msg.questmianbanret;
  index: number;
}

/** Shows what is in a chest that can't be opened yet. */
export class Dialogbaoxiangtips extends BaseDialog<'Renwu.Dialogbaoxiangtips'> {
  onInit() {
    super.onInit();
    this.getControl('n30').onClick(this.hide, this);
    this.getControlByPath('n41.n2').text = '打开宝箱可以获得以下奖励';
  }

  onResume(chest: Chest) {
    super.onResume(chest);
    const rewards = chest.dataHYD.hyd[chest.index]?.jl ?? [];
    this.getControlByPath('n41.n3').fill(rewards, (cell, reward) => {
      showItem(cell, reward);
      const name = cell.getChild('n12');
      name.text = GameDBCfg.Instance.getItemCfg(reward.id)?.name ?? '';
      name.visible = true;
    });
    this.place(chest);
  }

  /** Puts the tip under the chest, and keeps it inside the screen. */
  private place({ indexX, indexY }: Chest) {
    const tab = DialogMgr.Instance.getElemenmt('DialogRenwuMian', undefined, 'n12');
    const tip = this.getControl('n41');
    const { x, y } = tab?.localToStage(indexX + 44, indexY + 112) ?? { x: indexX, y: indexY };
    tip.x = Math.min(Math.max(x - tip.width / 2, 8), this.root!.width - tip.width - 8);
    tip.y = y;
  }
}
