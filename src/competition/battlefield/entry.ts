import { travel } from '../../common/travel';
import { MapId } from '../../constants/maps';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';

/** The way onto the battlefield. Once the player is let in, it closes by itself. */
export class DialogJRzhanchang extends BaseDialog<'zhanchang.DialogJRzhanchang'> {
  onInit() {
    super.onInit();
    this.getControl('close').onClick(this.close, this);
    this.getControl('rules').onClick(() => show('DialogZhanchangguize'), this);
    this.getControl('enter').onClick(() => travel({ mapid: MapId.battleground }), this);
  }
}
