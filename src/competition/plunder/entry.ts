import { isUnderWay, travel } from '../../common/travel';
import { MapId } from '../../constants/maps';
import { BaseDialog } from '../../framework/dialog';

/** Tells what is fought for on the contested plain, and leads there. */
export class DialogEnterResBattle extends BaseDialog<'PlunderResources.DialogJRziyuan'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('enter').onClick(this.enter, this);
  }

  /** Stays open for whoever is on the way to another place already. */
  private enter() {
    if (isUnderWay()) return;
    travel({ mapid: MapId.mine });
    this.close();
  }
}
