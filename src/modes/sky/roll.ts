import { DataSkyAdventure } from '../../data/modes/sky';
import { model } from '../../framework/data';
import { BasePanel } from '../../framework/panel';

/** The panel's controls. */
const part = {
  face: 'n2',
  tumbling: 'n7',
} as const;

/** The die tumbles until the server has sent the number. */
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
    this.getControl(part.tumbling).visible = true;
    this.getControl(part.face).url = '';
  }

  private showFace() {
    this.getControl(part.tumbling).visible = false;
    this.getControl(part.face).url = `ui://Tianjietanxian/icon${model(DataSkyAdventure).randomData!.num}`;
  }
}
