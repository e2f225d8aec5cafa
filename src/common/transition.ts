import { BaseDialog } from '../framework/dialog';
import { SystemEventType } from '../framework/events';

/** The main city still places its people when it opens; the clouds stay closed so long. */
const cityDelay = 800;

/** Clouds that part over a scene which has just been entered. */
export class DialogTransition extends BaseDialog<'Loding.Dialogyun'> {
  onResume(sceneName?: string) {
    super.onResume(sceneName);
    this.on(SystemEventType.startScene, this.close);
    const delay = sceneName === 'MainCityScene' ? cityDelay : 0;
    this.root!.getTransition('T1.6').play({ delay, onEnd: () => this.close() });
  }

  onPause() {
    super.onPause();
    this.root!.getTransition('T1.6').stop();
  }
}
