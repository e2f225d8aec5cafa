import { travel } from '../../common/travel';
import { MapId } from '../../constants/maps';
import { BaseDialog } from '../../framework/dialog';

/** Tells what is fought for on the contested plain, and leads there. */
export class DialogEnterResBattle extends BaseDialog<'PlunderResources.DialogJRziyuan'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('enter').onClick(this.enter, this);
  }

  private enter() {
    travel({ mapid: MapId.mine });
    this.close();
  }
}
