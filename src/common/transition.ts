import { gameClock } from '../engine/clock';
import { loader } from '../engine/loader';
import { Wind } from '../framework/clouds';
import { BaseDialog } from '../framework/dialog';
import { show } from '../framework/dialogs';
import { SystemEventType } from '../framework/events';
import { SceneMgr, tapGuardTime } from '../framework/scenes';
import { holdLastTap } from '../ui/touch';

/** The clouds stay closed over the main city until its people have been placed. */
const cityDelay = 800;
/** After this time the parting clouds let taps through to the scene. */
const untilTaps = 500;

/** Folders of the maps and of the pictures behind talks. The clouds wait for these, but not for what people wear. */
const grounds = ['map/', 'sprites/Story/'];

const closed = 'closed';

/** Covers the stage at once. A scene calls it before it loads, and parts the clouds itself when it is ready. */
export function closeClouds(): void {
  void show('DialogTransition', closed);
}

/** Clouds that part over a scene which has just been entered, once its ground has loaded. */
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
    gameClock.once(untilTaps, this, this.letTapsThrough);
  }

  private letTapsThrough() {
    this.getControl('n0').touchable = false;
    holdLastTap(tapGuardTime);
  }

  /** For scenes that don't part the clouds, or fail to load. */
  private onSceneChanged() {
    if (!this.isParting && !SceneMgr.Instance.loading) this.close();
  }

  onPause() {
    super.onPause();
    gameClock.clearAll(this);
    this.root!.getTransition('T1.6').stop();
  }
}
