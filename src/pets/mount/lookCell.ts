/*
 * Draws one cell of a list of mounts and reports clicks on it. `onRefresh` stores the look and the
 * tab that the cell now stands for, and the click handler, attached once in the constructor, reads
 * them at the moment of the click. What the cell shows follows from two flags: whether the look is
 * within reach of the mount's level, and whether it is active as well.
 */
import { GameEventType } from '../../constants/events';
import { levelsPerLook } from '../../constants/mounts';
import { GameDBCfg } from '../../data/tables';
import { raise } from '../../framework/events';
import type { Msg } from '../../net/messages';
import type { Button } from '../../ui/button';
import { MountFigure, standInCell } from './figure';

export const inCell = {
  figure: 'n4',
  name: 'n3',
  speed: 'n5',
  notActive: 'n2',
  lock: 'n6',
  worn: 'n1',
  chosen: 'n7',
} as const;

/** Of the looks that come with levels, those that the mount has and the next one are shown. */
export const isAvailable = (levelOfLook: number, level: number) =>
  levelOfLook <= Math.ceil(level / levelsPerLook) * levelsPerLook;

/** Draws a cell of the list of looks. Each cell keeps its own as long as it lives. */
export class MountItem {
  private readonly figure: MountFigure;
  private look = 0;
  private tab = 0;

  constructor(private readonly cell: Button<'zuoqi.MountCell'>) {
    this.figure = new MountFigure(cell.getChild(inCell.figure), standInCell);
    cell.onClick(() => {
      raise(GameEventType.xuanzhongMount, { currentID: this.look, rootItem: cell, mountType: this.tab });
    }, this);
  }

  onRefresh(looks: readonly Msg.zuoqidb[], index: number, worn: number, level: number, tab: number) {
    const { cell } = this;
    const { id, sudu, jihuo } = looks[index];
    const row = GameDBCfg.Instance.getMountCfg(id);
    // A look without a row counts as level 0, which is available from level 0 on.
    const isShown = isAvailable(row?.Lv ?? 0, level);
    const isActive = isShown && jihuo === 1;
    this.look = id;
    this.tab = tab;
    // A look out of reach is not loaded. Hiding the figure also covers the mount that a reused
    // cell showed before.
    if (isShown) void this.figure.show(id);
    this.figure.visible = isShown;
    for (const name of [inCell.name, inCell.speed] as const) cell.getChild(name).visible = isShown;
    cell.getChild(inCell.name).text = row?.Name ?? '';
    cell.getChild(inCell.speed).text = `移速加成:${sudu}%`;
    cell.getChild(inCell.notActive).visible = isShown && !isActive;
    cell.getChild(inCell.lock).visible = !isActive;
    cell.getChild(inCell.worn).visible = id === worn;
    // A refresh clears the mark, since the cell may now stand for another look.
    cell.getChild(inCell.chosen).visible = false;
    cell.enabled = isActive;
  }
}
