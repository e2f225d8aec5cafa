import { SpeechDialog } from './speech';
import { Talk } from './talk';

/** A talk with an NPC. A tap anywhere shows the next line. */
export abstract class TalkDialog extends SpeechDialog<'wabao.Dialogduihua'> {
  private talk?: Talk;

  onInit() {
    super.onInit();
    this.getControl('n6').onClick(() => this.talk?.next(), this);
  }

  protected tell(plotid: number, onEnd: () => void) {
    const busts = { left: this.getControl('n1'), right: this.getControl('n2') };
    this.talk = new Talk(plotid, { ...busts, name: this.getControl('n3'), text: this.getControl('n4') }, onEnd);
  }
}
