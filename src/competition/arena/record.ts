import { headOf } from '../../common/portraits';
import { DataPlayer } from '../../data/player/player';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import type { Msg } from '../../net/messages';

const [won, lost] = ['ui://JJCDanren/s', 'ui://JJCDanren/f'];

/** The player's last fights in the arena, including those that others began. */
export class DialogSoloRecord extends BaseDialog<'JJCDanren.Dialogduizhanjilu'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
  }

  onResume(duels: Msg.rizhijilv[] = []) {
    super.onResume(duels);
    this.getControl('none').visible = duels.length === 0;
    const player = model(DataPlayer);
    this.getControl('duels').fill(duels, (row, duel) => {
      const hasWon = duel.shengli === 1;
      row.getChild('head').url = headOf(player);
      row.getChild('name').text = player.roleName;
      row.getChild('result').url = hasWon ? won : lost;
      row.getChild('points').text = duel.jifen;
      row.getChild('otherResult').url = hasWon ? lost : won;
      row.getChild('otherHead').url = headOf(duel);
      row.getChild('otherName').text = duel.duishou;
    });
  }
}
