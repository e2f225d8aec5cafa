import { GameEventType } from '../../constants/events';
import { levelsPerLook } from '../../constants/mounts';
import { GameDBCfg } from '../../data/tables';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';
import type { Button } from '../../ui/button';
import { MountFigure, standInCell } from './figure';

/** Looks that come with levels are shown up to the next one that will come. */
export const isAvailable = (levelOfLook: number, level: number) =>
  levelOfLook <= Math.ceil(level / levelsPerLook) * levelsPerLook;

/** Drives one cell of the list of looks for as long as it lives, whatever it shows. */
export class MountItem {
  private readonly figure: MountFigure;
  private look = 0;
  private tab = 0;

  constructor(private readonly cell: Button<'zuoqi.MountCell'>) {
    this.figure = new MountFigure(cell.getChild('n4'), standInCell);
    cell.onClick(() => {
      raise(GameEventType.xuanzhongMount, { currentID: this.look, rootItem: cell, mountType: this.tab });
    }, this);
  }

  onRefresh(looks: readonly Msg.zuoqidb[], index: number, worn: number, level: number, tab: number) {
    const { cell } = this;
    const { id, sudu, jihuo } = looks[index];
    const row = GameDBCfg.Instance.getMountCfg(id);
    const isShown = isAvailable(row?.Lv ?? 0, level);
    const isActive = isShown && jihuo === 1;
    this.look = id;
    this.tab = tab;
    if (isShown) void this.figure.show(id);
    this.figure.visible = isShown;
    for (const name of ['n3', 'n5'] as const) cell.getChild(name).visible = isShown;
    cell.getChild('n3').text = row?.Name ?? '';
    cell.getChild('n5').text = `移速加成:${sudu}%`;
    cell.getChild('n2').visible = isShown && !isActive;
    cell.getChild('n6').visible = !isActive;
    cell.getChild('n1').visible = id === worn;
    cell.getChild('n7').visible = false;
    cell.enabled = isActive;
  }
}
