import { ArtifactRequest } from '../../constants/collections';
import { GameEventType } from '../../constants/events';
import { BaseDialog } from '../../framework/dialog';
import { TipsManager } from '../../framework/tips';
import type { Msg } from '../../net/messages';
import { isAwaited } from '../../net/requests';
import { mark, showFace, showStars } from './relicCell';
import { askRelics } from './requests';

const artifact = 'n12';

/** Composes an artifact, once when it opens. Only the list of all artifacts tells whether that has succeeded. */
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
    const cell = this.getControl(artifact);
    showFace(cell, id);
    showStars(cell, 0);
    cell.getChild(mark.redPoint).visible = cell.getChild(mark.awake).visible = false;
    askRelics(ArtifactRequest.upgrade, { id });
    askRelics(ArtifactRequest.all);
  }

  private onArtifacts({ sqshuju }: Msg.shengqisuoyoushujuret) {
    if (sqshuju.some(({ id, lv }) => id === this.id && lv > 0)) this.celebrate();
    // A list that came before the answer says nothing yet.
    else if (!isAwaited('shenqisuipianbaoguoret')) {
      TipsManager.Instance.addTips('神器没有合成');
      this.close();
    }
  }

  private celebrate() {
    showStars(this.getControl(artifact), 1);
    this.getControl('halo').visible = true;
    this.root!.getTransition('t0').play();
  }

  private takeIn() {
    askRelics(ArtifactRequest.all);
    this.close();
  }
}
