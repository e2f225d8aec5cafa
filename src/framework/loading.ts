import { GameEventType } from '../constants/events';
import { Wind } from './clouds';
import { BaseDialog } from './dialog';
import { DialogMgr } from './dialogs';

/** Covers the stage while the game starts, logs in or loads a scene. `refreshGameProgress` events move its bar. */
export class DialogLoading extends BaseDialog<'Loding.DialogLoding'> {
  private wind!: Wind;

  onInit(): void {
    super.onInit();
    this.wind = new Wind([this.getControl('left'), this.getControl('right')]);
  }

  onResume(): void {
    this.wind.blow();
    this.showProgress(0);
    this.on(GameEventType.refreshGameProgress, this.showProgress);
  }

  private showProgress(percent: number): void {
    this.getControl('n0').value = percent;
  }

  onPause(): void {
    super.onPause();
    this.wind.rest();
    this.getControl('greeting').visible = false;
  }
}

/** The veil: an invisible screen that blocks taps until another one has loaded. */
export class DialogLoadingDlg extends BaseDialog<'DuahuakuangLoding.DialogDuahuakuangLoding'> {
  onInit(): void {
    super.onInit();
    this.root!.alpha = 0;
  }

  onResume(): void {
    this.showProgress(0);
    this.on(DialogMgr.refreshUIProgress, this.showProgress);
  }

  private showProgress(percent: number): void {
    this.getControl('n0').value = percent;
    this.root!.touchable = percent < 100;
  }
}
