import { gameClock } from '../engine/clock';
import { loader } from '../engine/loader';
import { Wind } from '../framework/clouds';
import { BaseDialog } from '../framework/dialog';
import { show } from '../framework/dialogs';
import { SystemEventType } from '../framework/events';
import { SceneMgr } from '../framework/scenes';

/** The main city still places its people when it opens; the clouds stay closed so long. */
const cityDelay = 800;
/** So long after the clouds begin to part, the ground can be seen and takes taps. */
const untilTaps = 500;

/** Where the pictures of all maps lie, and those before which somebody speaks. What people wear may come later. */
const grounds = ['map/', 'sprites/Story/'];

const closed = 'closed';

/** Covers the stage at once. For scenes, before all else that they prepare: they part the clouds themselves. */
export function closeClouds(): void {
  void show('DialogTransition', closed);
}

/** Clouds that part over a scene which has just been entered, once its ground is there. */
export class DialogTransition extends BaseDialog<'Loding.Dialogyun'> {
  private isParting = false;

  onInit() {
    super.onInit();
    new Wind([this.getControl('n1'), this.getControl('n2')]).blow();
  }

  onResume(sceneName?: string) {
    super.onResume(sceneName);
    this.on(SystemEventType.startScene, this.close);
    this.on(SystemEventType.sceneChanged, this.onSceneChanged);
    this.isParting = sceneName !== closed;
    if (this.isParting) gameClock.once(sceneName === 'MainCityScene' ? cityDelay : 0, this, this.part);
  }

  private async part() {
    await Promise.all(grounds.map((folder) => loader.picturesCame(folder)));
    if (!this.root?.parent) return;
    this.root.getTransition('T1.6').play({ onEnd: () => this.close() });
    gameClock.once(untilTaps, this, () => (this.getControl('n0').touchable = false));
  }

  /** Some scenes begin without clouds, and some fail. */
  private onSceneChanged() {
    if (!this.isParting && !SceneMgr.Instance.loading) this.close();
  }

  onPause() {
    super.onPause();
    gameClock.clearAll(this);
    this.root!.getTransition('T1.6').stop();
  }
}
