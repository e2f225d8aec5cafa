import { ArtifactRequest } from '../../constants/collections';
import { GameEventType } from '../../constants/events';
import { BaseDialog } from '../../framework/dialog';
import { TipsManager } from '../../framework/tips';
import type { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import { showFace, showStars } from './relicCell';
import { askRelics } from './requests';

/** An artifact comes together: once for each time the screen is opened. Whether it has, only the list of all tells. */
export class Dialoghecheng extends BaseDialog<'Kaogu.Dialoghecheng'> {
  private id = 0;

  onInit() {
    super.onInit();
    this.getControl('n13').onClick(this.takeIn, this);
    this.getControl('halo').visible = false;
  }

  onResume(id: number) {
    super.onResume(id);
    this.on(GameEventType.getShengqiData, this.onArtifacts);
    if (this.id) return;
    this.id = id;
    const cell = this.getControl('n12');
    showFace(cell, id);
    showStars(cell, 0);
    cell.getChild('n15').visible = cell.getChild('n16').visible = false;
    // Until the hall knows of it, the next tap there would raise what has just come together.
    askRelics(ArtifactRequest.upgrade, { id }, 'shenqisuipianbaoguoret');
    askRelics(ArtifactRequest.all);
  }

  private onArtifacts({ sqshuju }: Msg.shengqisuoyoushujuret) {
    if (sqshuju.some(({ id, lv }) => id === this.id && lv > 0)) this.celebrate();
    // A list from before doesn't count.
    else if (!isAwaited('shenqisuipianbaoguoret')) {
      TipsManager.Instance.addTips('神器没有合成');
      this.close();
    }
  }

  private celebrate() {
    showStars(this.getControl('n12'), 1);
    this.getControl('halo').visible = true;
    this.root!.getTransition('t0').play();
  }

  private takeIn() {
    askRelics(ArtifactRequest.all);
    this.close();
  }
}
