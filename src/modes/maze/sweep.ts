import { MazeRequest } from '../../constants/modes';
import { BasePanel } from '../../framework/panel';
import type { Msg } from '../../net/messages';
import { wish } from './wishes';

/** Sweeps the floors that the hero has reached before, one by one or all at once. */
export class PanelSaoDang extends BasePanel<'dixiamigong.Dialogsaodangtishi'> {
  private run?: Msg.dixiamigongmianbanDB;

  /** Also that of the screen below, which still tells of a floor that is cleared by now. */
  private get buttons() {
    return [this.getControl('n21'), this.dlg.getControl('n43')];
  }

  onInit() {
    this.root.fullScreen();
    this.getControl('n19').onClick(this.hide, this);
    this.getControl('n21').onClick(() => this.run && wish(MazeRequest.sweep, this.run.nandu, this.buttons), this);
    this.getControl('n22').onClick(this.sweepAll, this);
  }

  onResume({ data, cost }: { data?: Msg.dixiamigongmianbanDB; cost: number }) {
    this.run = data;
    this.getControl('n23').text = cost;
  }

  private sweepAll() {
    if (!this.run) return;
    wish(MazeRequest.sweepAll, this.run.nandu, this.buttons);
    this.hide();
  }
}
