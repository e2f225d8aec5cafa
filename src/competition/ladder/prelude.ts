/*
 * Sets the figures of the own player and the rival opposite each other and plays their meeting. It
 * neither closes itself nor starts the fight: the rival's row that opened it does both when its
 * time is up.
 */
import { DataPlayer } from '../../data/player/player';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { figureOf } from './views';

/** The player and the challenged rival, face to face before the fight. */
export class DialogPKqianzou extends BaseDialog<'Qianrenzhidi.DialogPKqianzou'> {
  onInit() {
    super.onInit();
    const figure = this.getControlByPath('rival.figure');
    figure.setPivot(0.5, 0.5);
    // Mirrors the rival to face the player. The pivot in the middle, set before, keeps the figure
    // in its place.
    figure.scaleX = -1;
  }

  onResume(rival: { jobNum: number; sexNum: number }) {
    super.onResume(rival);
    const { job, sex } = model(DataPlayer);
    this.getControl('me').url = figureOf(job, sex);
    this.getControlByPath('rival.figure').url = figureOf(rival.jobNum, rival.sexNum);
    this.root!.getTransition('meet').play();
  }
}
