/*
 * Shows a talk in a dialog and reports its end to the guide. `onResume` starts the `Talk` on the
 * dialog's controls, one button moves it on, and both the other button and the talk's own end lead
 * to `end`.
 */
import { SpeechDialog } from '../common/speech';
import { Talk } from '../common/talk';
import { GuideEventType } from '../constants/events';
import { EventSystem } from '../framework/events';

/** A conversation of the story. A step of the guide may wait for its end. */
export class DialogPlot extends SpeechDialog<'Guide.juqingyindao'> {
  private talk?: Talk;
  private step?: number;

  onInit() {
    super.onInit();
    this.getControl('n6').onClick(() => this.talk?.next(), this);
    this.getControl('n9').onClick(this.end, this);
  }

  onResume({ plotid, guideid }: { plotid: number; guideid?: number }) {
    super.onResume();
    // Overwritten on each opening, so a talk without a step does not report the former one.
    this.step = guideid;
    const pictures = { left: this.getControl('n1'), right: this.getControl('n2'), scene: this.getControl('scene') };
    const view = { ...pictures, name: this.getControl('n3'), text: this.getControl('n4') };
    this.talk = new Talk(plotid, view, () => this.end());
  }

  private end() {
    this.close();
    // Without a step the dialog only closes.
    if (this.step) EventSystem.Instance.GuideEvent.dispatch(GuideEventType.OneGuideComplete, { guideid: this.step });
  }
}
