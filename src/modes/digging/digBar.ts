import { isUnderWay } from '../../common/travel';
import { DigRequest } from '../../constants/modes';
import { type Tween, tweenValue } from '../../engine/tween';
import { BaseDialog } from '../../framework/dialog';
import { show } from '../../framework/dialogs';
import { SystemEventType } from '../../framework/events';
import { ask, send } from '../../net/engine';
import { Msg } from '../../net/messages';

const digTime = 2000;
/** A chest is opened at once. The finds with lower numbers begin with a talk. */
const chest = 4;

/** The bar that fills while the player digs. Then the server says what was found. */
export class Dialogwabaoloding extends BaseDialog<'wabao.Dialogwabaoloding'> {
  private digging?: Tween;

  onResume(data?: unknown) {
    super.onResume(data);
    this.hear('wabaofanhuishijian', this.onFind);
    this.on(SystemEventType.startScene, this.close);
    this.showDigging(true);
    const bar = this.getControlByPath('n2.n1');
    const fill = (value: number) => {
      bar.value = value;
    };
    this.digging = tweenValue(0, 100, digTime, fill, { onEnd: () => this.askForFind() });
  }

  private askForFind() {
    ask(new Msg.wabaokaishi({ type: DigRequest.dig }), 'wabaofanhuishijian');
    this.showDigging(false);
  }

  private showDigging(on: boolean) {
    this.getControl('n2').visible = on;
    this.getControl('n3').visible = on;
  }

  /** Whoever has gone on by then leaves what would begin with a talk. */
  private onFind({ shijiantype }: Msg.wabaofanhuishijian) {
    if (shijiantype === chest) send(new Msg.wabaokaishi({ type: DigRequest.outcome }));
    else if (shijiantype > 0 && shijiantype < chest && !isUnderWay()) void show('Dialogduihua', shijiantype);
    this.close();
  }

  onPause() {
    super.onPause();
    this.digging?.stop();
  }
}
