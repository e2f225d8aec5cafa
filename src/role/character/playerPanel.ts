/*
 * Shows the hero's figure, eight equipment slots and a few lines such as level and power.
 * Everything is read from the player model: onResume draws it once and subscribes to the events
 * that redraw the parts concerned. The function for the lines stands outside the class because the
 * refining tab shows the same ones.
 */
import { PaperDoll } from '../../actors/paperDoll';
import { followRedPoints } from '../../common/redPoints';
import { RedPoint } from '../../constants/functions';
import { DataPlayer } from '../../data/player/player';
import { model } from '../../framework/data';
import { show } from '../../framework/dialogs';
import { BasePanel } from '../../framework/panel';
import type { Label } from '../../ui/label';
import { EquipItem } from './slots';

/**
 * The order ties cells to slots: cell 0 belongs to slot 1, and onEquipRefresh relies on the same
 * index.
 */
const slots = [1, 2, 3, 4, 5, 6, 7, 8] as const;

/** The hero's equipment and strength. */
export class PanelPlayer extends BasePanel<'BAG.panljuese'> {
  private readonly player = model(DataPlayer);
  private doll!: PaperDoll;
  private cells: EquipItem[] = [];

  onInit() {
    this.doll = new PaperDoll(this.getControl('doll'), 0.9);
    this.cells = slots.map((slot) => new EquipItem(this.getControl(`slot${slot}`)));
    this.getControl('attributes').onClick(() => this.dlg.showPanel('PanelAttribute'), this);
    this.getControl('vip').onClick(() => void show('DialogVip'), this);
    this.getControl('fashion').onClick(() => void show('DialogShiZhuang'), this);
  }

  onResume() {
    const { player } = this;
    // The player model is shared with the second role's tab, which sets this flag to false. It
    // therefore has to be set again at every resume, not just in onInit.
    player.isShowMainRole = true;
    this.on(DataPlayer.refreshEquip, this.onEquipRefresh, player.event);
    this.on(DataPlayer.refreshAttribute, this.refreshPlayerInfo, player.event);
    this.on(DataPlayer.refreshFeature, this.refreshAnim, player.event);
    this.on(DataPlayer.refreshLv, this.refreshPlayerInfo, player.event);
    this.refreshPlayerInfo();
    this.onEquipRefresh();
    followRedPoints(this, [[this.getControlByPath('fashion.n1'), RedPoint.fashionColthes]]);
  }

  private refreshPlayerInfo() {
    showHero(this, this.player);
  }

  private onEquipRefresh() {
    // A slot without equipment passes undefined, so the cell also learns that something was taken
    // off.
    for (const [i, cell] of this.cells.entries()) cell.setInfo(this.player.equips.get(slots[i]));
    // The figure is drawn from the player's looks, so it is refreshed together with the equipment.
    this.refreshAnim();
  }

  private refreshAnim() {
    void this.doll.show(this.player.looks);
  }
}

/** The lines around the hero's figure. */
export function showHero(
  panel: { getControl(name: 'level' | 'name' | 'guild' | 'power'): Label },
  { lv, roleName, gname, fightNumber }: DataPlayer,
) {
  // The panel is typed by the four labels alone, so any panel that has them can be passed.
  panel.getControl('level').text = `${lv}级`;
  panel.getControl('name').text = roleName;
  // An empty guild name also falls back to the words for having no guild, which ?? would not do.
  panel.getControl('guild').text = gname || '暂无公会';
  panel.getControl('power').text = String(fightNumber);
}
