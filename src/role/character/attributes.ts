/*
 * Shows attribute values in two panels: one for the hero or the second role, the other for sums
 * handed to it by its opener. The first panel reads the player model afresh whenever it is resumed
 * or an event reports a change, and a single flag decides whose numbers, name and portrait appear.
 * It also shows the title, either as a still picture or as an animation that is built on first
 * need and then kept. The end of the file gives the title event its payload type.
 */
import { createMovingTitle, movingTitle } from '../../actors/titles';
import { GameCommonFunc } from '../../common/game';
import { attributeNames } from '../../common/names';
import { bustOf } from '../../common/portraits';
import { GameEventType } from '../../constants/events';
import { DataPlayer } from '../../data/player/player';
import type { FrameAnimation } from '../../engine/animation';
import { model } from '../../framework/data';
import { show } from '../../framework/dialogs';
import { BasePanel } from '../../framework/panel';

/** The attributes of the hero or of the second role. */
export class PanelAttribute extends BasePanel<'BAG.Dialogshuxing'> {
  private readonly player = model(DataPlayer);
  private isMain = true;
  private star?: FrameAnimation;

  onInit() {
    this.root.fullScreen();
    this.getControl('close').onClick(this.hide, this);
    this.getControl('change').onClick(() => void show('DIalogChenghao'), this);
    this.getControl('values').itemRenderer = (index, cell) => {
      // Rows count from 0 and attribute ids from 1, so row 0 shows attribute 1 with the icon
      // attribute_1. An attribute missing from the map is shown as 0.
      const id = index + 1;
      cell.getChild('icon').url = `ui://Common/attribute_${id}`;
      cell.getChild('name').text = GameCommonFunc.getAttributeDisplayName(id);
      cell.getChild('value').text = String(this.attributes.get(id) ?? 0);
    };
  }

  onResume(isMain = true) {
    this.isMain = isMain;
    this.on(DataPlayer.refreshAttribute, this.onRefreshAtribute, this.player.event);
    // The feature event is used only as a signal here, so the title is read from the player at
    // that moment. The title event below carries the new title itself.
    this.on(DataPlayer.refreshFeature, () => this.refreshchenghao(this.player.title), this.player.event);
    this.on(GameEventType.changechenghao, ({ currentchenghao }) => this.refreshchenghao(currentchenghao));
    this.getControl('role').text = isMain ? this.player.roleName : `${this.player.roleName}的随从`;
    this.getControl('bust').url = bustOf(isMain ? this.player.looks : this.player.looksOfSecondRole);
    this.getControl('change').enabled = isMain;
    this.onRefreshAtribute();
    this.refreshchenghao(this.player.title);
  }

  /**
   * Looked up at each use, so the rows follow the flag set by the latest onResume.
   */
  private get attributes() {
    return this.isMain ? this.player.attributes : this.player.secondRoleAttributes;
  }

  private onRefreshAtribute() {
    // The row count comes from the table of names, not from the values held, so attributes without
    // a value still get a row.
    this.getControl('values').numItems = Object.keys(attributeNames).length;
  }

  private refreshchenghao(title: number) {
    // There are three cases: 0 shows the control for no title, movingTitle shows the animation,
    // and any other number shows the picture ch_ with that number.
    const isStill = !!title && title !== movingTitle;
    this.getControl('none').visible = !title;
    this.getControl('title').visible = isStill;
    this.getControl('title').url = isStill ? `actor/chenghao/ch_${title}.png` : '';
    if (title === movingTitle) this.refreshStarAni();
    else if (this.star) this.star.visible = false;
  }

  private refreshStarAni() {
    const place = this.getControl('title');
    // The animation is made once. It goes under the parent of the title control because the copied
    // x and y are relative to that parent.
    if (!this.star) {
      this.star = createMovingTitle();
      this.star.position.set(place.x, place.y);
      place.parent!.node.addChild(this.star);
    }
    this.star.visible = true;
  }
}

/** Lists sums by attribute. */
export class PanelTotalAttributes extends BasePanel<'BAG.Dialogzong'> {
  onInit() {
    this.root.fullScreen();
    this.getControl('close').onClick(this.hide, this);
  }

  /**
   * Lines follow the insertion order of the map. An empty map shows the control for nothing, while
   * a missing map leaves the panel as it was.
   */
  onResume(totals?: ReadonlyMap<number, number>) {
    if (!totals) return;
    const lines = [...totals].map(([id, value]) => `${GameCommonFunc.getAttributeDisplayName(id)}:${value}`);
    this.getControl('text').text = lines.join('<br/>');
    this.getControl('none').visible = lines.length === 0;
  }
}

declare module '../../framework/events' {
  interface Payloads {
    [GameEventType.changechenghao]: { currentchenghao: number };
  }
}
