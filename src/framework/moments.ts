import { gameClock } from '../engine/clock';
import { BaseData, model } from './data';
import { DialogMgr, type ScreenName, type ShownWith, show } from './dialogs';
import { Log } from './log';
import { SceneMgr } from './scenes';

/** What a deed brings about, in the order in which the player sees it. */
export enum Moment {
  done,
  obtained,
  improved,
  opened,
  levelUp,
}

interface Scheduled {
  kind: Moment;
  show: () => unknown;
  isShown: () => boolean;
}

const beat = 100;

/** Whatever is celebrated in the middle of the screen. A fight or a way elsewhere comes first, and a relogin drops it. */
class Moments extends BaseData {
  private waiting: Scheduled[] = [];
  isPlaying = false;

  add(moment: Scheduled) {
    this.waiting.push(moment);
    this.waiting.sort((a, b) => a.kind - b.kind);
    if (!this.isPlaying) void this.play();
    return () => {
      this.waiting = this.waiting.filter((other) => other !== moment);
    };
  }

  /** The first one waits a beat, too: the messages of one deed come in any order. */
  private async play() {
    this.isPlaying = true;
    for (let shown: Scheduled | undefined; ; ) {
      do await gameClock.wait(beat, this);
      while (shown?.isShown() || isAway());
      shown = this.waiting.shift();
      if (!shown) break;
      try {
        await shown.show();
      } catch (error) {
        Log.error(error);
      }
    }
    this.isPlaying = false;
  }

  clear() {
    gameClock.clearAll(this);
    this.waiting = [];
    this.isPlaying = false;
  }
}

const isAway = () => SceneMgr.Instance.loading || SceneMgr.Instance.curSceneName === 'BattleScene';

/** Small news can be left out meanwhile, and pointers wait. What is put off until after a fight disturbs nobody in it. */
export const isCelebrating = () => model(Moments).isPlaying && !isAway();

/**
 * Shows something once the middle of the screen is free, and keeps it free for it until `isShown` says no. Answers how to
 * take it back before.
 */
export function inTurn(kind: Moment, show: () => unknown, isShown = () => false): () => void {
  return model(Moments).add({ kind, show, isShown });
}

/**
 * The same for a screen, until it is closed: `showInTurn(Moment.obtained, 'Dialogtongyonghuode', items)`. Answers how to take
 * it back, also once it shows.
 */
export function showInTurn<N extends ScreenName>(kind: Moment, name: N, ...data: ShownWith<N>): () => void {
  // What shows before its turn is somebody else's.
  let hasCome = false;
  const drop = inTurn(
    kind,
    () => {
      hasCome = true;
      return show(name, ...data);
    },
    () => DialogMgr.Instance.dialogVisiable(name),
  );
  return () => {
    if (hasCome) DialogMgr.Instance.destroyDialog(name);
    else drop();
  };
}
