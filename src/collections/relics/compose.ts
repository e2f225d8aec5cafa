import { ArtifactRequest } from '../../constants/collections';
import { BaseDialog } from '../../framework/dialog';
import { showFace, showStars } from './relicCell';
import { askRelics } from './requests';

/** An artifact comes together: once for each time the screen is opened. */
export class Dialoghecheng extends BaseDialog<'Kaogu.Dialoghecheng'> {
  private hasAsked = false;

  onInit() {
    super.onInit();
    this.getControl('n13').onClick(this.takeIn, this);
    this.root!.getTransition('t0').play();
  }

  onResume(id: number) {
    super.onResume(id);
    const cell = this.getControl('n12');
    showFace(cell, id);
    showStars(cell, 1);
    cell.getChild('n15').visible = cell.getChild('n16').visible = false;
    if (this.hasAsked) return;
    this.hasAsked = true;
    // Until the hall knows of it, the next tap there would raise what has just come together.
    askRelics(ArtifactRequest.upgrade, { id }, 'shengqisuoyoushujuret');
  }

  private takeIn() {
    askRelics(ArtifactRequest.all);
    this.close();
  }
}
