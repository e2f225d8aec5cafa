import { Patience } from '../common/patience';
import { DataOffice } from '../data/innerCity/office';
import { clearTweens, tween } from '../engine/tween';
import { model } from '../framework/data';
import { SceneMgr } from '../framework/scenes';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import type { DialogMain } from './hub';

const outside = -350;

/** Slides in while the player is in the inner city and one of its buildings can be upgraded at once. */
export class UpgradeStrip {
  private readonly office = model(DataOffice);
  /** The answer may put another building under the finger. A quick second tap must not upgrade that one. */
  private readonly patience = new Patience();

  constructor(private readonly hub: DialogMain) {
    this.strip.x = outside;
    this.strip.visible = false;
    hub.getControlByPath('n5.upgrade.go').onClick(this.onClickUpgradeBuilding, this);
  }

  private get strip() {
    return this.hub.getControlByPath('n5.upgrade');
  }

  refreshCanUpgradeBuilding() {
    const { levelUpData } = this.office;
    if (SceneMgr.Instance.curSceneName !== 'InnerScene') {
      this.slide(outside);
      return;
    }
    if (!levelUpData?.buildId) return;
    this.hub.getControlByPath('n5.upgrade.text').text = levelUpData.str;
    this.strip.visible = true;
    this.slide(0);
  }

  private onClickUpgradeBuilding() {
    const { levelUpData } = this.office;
    if (!levelUpData || !this.patience.accepts()) return;
    send(new Msg.askBuildingMsg({ type: levelUpData.buildId }));
    this.slide(outside);
  }

  private slide(x: number) {
    this.stop();
    const onEnd = () => {
      if (x === outside) this.strip.visible = false;
    };
    tween(this.strip, { x }, 1000, { onEnd });
  }

  stop() {
    clearTweens(this.strip);
  }
}
