/*
 * Lists the effects on the hero in a panel. Opening it stores the list it is handed and then sets
 * the number of lines, and the renderer set up in onInit fills each line from the stored entry
 * with the same index.
 */
import { GameCommonFunc } from '../../common/game';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { BasePanel } from '../../framework/panel';
import type { Msg } from '../../net/messages';

const helpful = 1;
/** The controls of a line. */
const line = { icon: 'n2', text: 'n1', stacks: 'n3' } as const;
const colors = { helpful: '#66FF00', harmful: '#F49111' };

/** What helps and harms the hero, as it was when the panel was opened. */
export class PanelBuff extends BasePanel<'Zhandou.ComtanchuBUFF'> {
  private buffs: readonly Msg.buffjiegou[] = [];

  onInit() {
    this.getControl('n3').onClick(this.hide, this);
    this.getControl('n2').itemRenderer = (index, cell) => {
      const { id, diejia } = this.buffs[index];
      const row = GameDBCfg.Instance.getBuff(id);
      cell.getChild(line.icon).url = GameCommonFunc.getSkillIconURL(model(DataPlayer).job, id);
      cell.getChild(line.text).text = row?.Discription ?? '';
      // An id without a row in the table gets an empty text and the harmful colour, as an
      // undefined type isn't 1.
      cell.getChild(line.text).color = row?.Type === helpful ? colors.helpful : colors.harmful;
      cell.getChild(line.stacks).text = diejia;
    };
  }

  onResume(buffs: readonly Msg.buffjiegou[] = []) {
    this.buffs = buffs;
    this.getControl('n2').numItems = buffs.length;
    this.getControl('none').visible = buffs.length === 0;
  }
}
