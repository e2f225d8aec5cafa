import { type Tween, tweenValue } from '../../engine/tween';
import { BaseDialog } from '../../framework/dialog';
import { send } from '../../net/engine';
import { Msg } from '../../net/messages';

const gatherer = 10032;
const seconds = 5;

/** Gathers herbs, a step of the ring quest: once the bar is full, the server is told. */
export class Dialogcaijiloding extends BaseDialog<'Huanrenwu.Dialogcaijiloding'> {
  private gathering?: Tween;

  onResume() {
    super.onResume();
    this.gathering?.stop();
    const bar = this.getControlByPath('n2.n1');
    const fill = (value: number) => {
      bar.value = value;
    };
    this.gathering = tweenValue(0, seconds, seconds * 1000, fill, { onEnd: () => this.end() });
  }

  private end() {
    this.close();
    send(new Msg.npcduihua({ npcid: gatherer }));
  }

  onPause() {
    super.onPause();
    this.gathering?.stop();
  }
}
