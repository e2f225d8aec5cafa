import { showItems } from '../../common/itemCell';
import { ArtifactRequest } from '../../constants/collections';
import { GameEventType } from '../../constants/events';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import type { Msg } from '../../net/messages';
import { askRelics } from './requests';

/** Says until the answer comes that fragments are being counted. */
const counting = 'n22';

/** The bag of artifact fragments. */
export class Dialogsuipian extends BaseDialog<'Kaogu.Dialogsuipian'> {
  onInit() {
    super.onInit();
    this.getControl('n20').onClick(this.backToHall, this);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(GameEventType.getShengqiBagData, this.refresh);
    askRelics(ArtifactRequest.fragments);
  }

  private refresh({ bg }: Msg.shenqisuipianbaoguoret) {
    this.getControl(counting).visible = false;
    this.getControl('none').visible = bg.length === 0;
    showItems(this.getControl('n19'), bg, { tip: true });
  }

  private backToHall() {
    this.hide();
    show('DialogZhanShi');
  }
}
