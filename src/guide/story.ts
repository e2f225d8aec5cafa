import { GuideEventType } from '../constants/events';
import type { GuideRow } from '../data/rows';
import { gameClock } from '../engine/clock';
import { BaseDialog } from '../framework/dialog';
import { EventSystem } from '../framework/events';

const { GuideEvent } = EventSystem.Instance;

const beforeFlame = 200;
const afterFlame = 2000;

/** The pictures of the opening story. Each step of the guide moves them on. */
export class DialogGuidePlot extends BaseDialog<'Chuqibiaoxian.Dialogyindao'> {
  onResume(data?: unknown) {
    super.onResume(data);
    // Hides the enemy in the picture, who has been beaten by now.
    this.root!.getTransition('calm').play();
    this.on(GuideEventType.PlayPlot, this.onGuideEvent, GuideEvent);
  }

  private onGuideEvent({ cfg: { ID, Target } }: { cfg: GuideRow }) {
    this.root!.getTransition(Target).play({ onEnd: () => report(ID) });
  }
}

/** The top of the tower, where the great lamp is lit. */
export class DialogGuideInner extends BaseDialog<'Chuqibiaoxian.Dialogyindao1'> {
  onResume(data?: unknown) {
    super.onResume(data);
    this.getControl('n3').stop();
    this.on(GuideEventType.PlayPlot, this.onGuideEvent, GuideEvent);
  }

  private async onGuideEvent({ cfg: { ID, Target } }: { cfg: GuideRow }) {
    await gameClock.wait(beforeFlame, this);
    this.getControl('n3').play();
    await new Promise<void>((onEnd) => this.root!.getTransition(Target).play({ onEnd }));
    await gameClock.wait(afterFlame, this);
    report(ID);
  }

  onDestroy() {
    super.onDestroy();
    gameClock.clearAll(this);
  }
}

const report = (guideid: number) => GuideEvent.dispatch(GuideEventType.OneGuideComplete, { guideid });
