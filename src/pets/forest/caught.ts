import { GameCommonFunc } from '../../common/game';
import { ObtainedDialog } from '../../common/obtainedDialog';
import { GameDBCfg } from '../../data/tables';
import type { Msg } from '../../net/messages';
import type { Component } from '../../ui/component';

/** The monsters that the player has caught in the forest. */
export class DialogGuaiGuaiHuode extends ObtainedDialog<'Common.Dialogguaiguaihuode', Msg.guaiguaisenlindb> {
  protected readonly delay = 700;

  protected fill(cell: Component<'Common.RewardCell'>, { id }: Msg.guaiguaisenlindb) {
    const row = GameDBCfg.Instance.getGuaiGuaiCfg(id);
    cell.getChild('n8').text = '';
    cell.getChild('icon').url = row ? `${row.touxiangwupin}.png` : '';
    cell.getChild('iconpinzhi').url = row ? GameCommonFunc.getItemQualityIconURL(row.Quality) : '';
  }
}
