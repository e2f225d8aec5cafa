import { DataSkyAdventure } from '../../data/modes/sky';
import { model } from '../../framework/data';
import { BasePanel } from '../../framework/panel';

/** The die tumbles until the server says how it fell. */
export class PanelAdventureRandom extends BasePanel<'Tianjietanxian.Comshaizi'> {
  onInit() {
    super.onInit();
    this.root.fullScreen();
  }

  onResume(data?: unknown) {
    super.onResume(data);
    const { event } = model(DataSkyAdventure);
    this.on(DataSkyAdventure.refreshRandomData, this.showFace, event);
    this.on(DataSkyAdventure.moveToTargetEnd, this.hide, event);
    this.getControl('n7').visible = true;
    this.getControl('n2').url = '';
  }

  private showFace() {
    this.getControl('n7').visible = false;
    this.getControl('n2').url = `ui://Tianjietanxian/icon${model(DataSkyAdventure).randomData!.num}`;
  }
}
