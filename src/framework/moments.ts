import { gameClock } from '../engine/clock';
import { BaseData, model } from './data';
import { DialogMgr, type ScreenName, type ShownWith, show } from './dialogs';
import { SceneMgr } from './scenes';
import { TipsManager } from './tips';

/** What a deed brings about, in the order in which the player sees it. */
export enum Moment {
  done,
  obtained,
  improved,
  opened,
  /** On the main screen itself: it waits until no window covers that. */
  levelUp,
}

interface Scheduled {
  kind: Moment;
  show: () => unknown;
  isShown: () => boolean;
}

type Unasked = Omit<Scheduled, 'kind'>;

const beat = 100;
/** Who has just closed one window may be about to open the next. */
const quietTime = 500;

/** Whatever is celebrated in the middle of the screen. A fight or a way elsewhere comes first, and a relogin drops it. */
class Moments extends BaseData {
  private waiting: Scheduled[] = [];
  private shown?: Scheduled;
  private isPlaying = false;
  private unasked: Unasked[] = [];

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
    do {
      do await gameClock.wait(beat, this);
      while (this.shown?.isShown() || isAway() || this.isHeldBack);
      this.shown = this.waiting.shift();
      if (this.shown) await attempt(this.shown);
    } while (this.shown);
    this.isPlaying = false;
  }

  private get isHeldBack() {
    return this.waiting[0]?.kind === Moment.levelUp && DialogMgr.Instance.coversScene;
  }

  get isCelebrating() {
    return this.isPlaying && !isAway() && (!this.isHeldBack || !!this.shown?.isShown());
  }

  addUnasked(one: Unasked) {
    if (this.unasked.push(one) === 1) void this.playUnasked();
  }

  private async playUnasked() {
    for (let next: Unasked | undefined; (next = this.unasked[0]); this.unasked.shift()) {
      await this.quiet();
      await attempt(next);
      while (next.isShown()) await gameClock.wait(beat, this);
    }
  }

  private async quiet() {
    for (let since = gameClock.now; gameClock.now - since < quietTime; ) {
      await gameClock.wait(beat, this);
      const isBusy = this.isPlaying || isAway() || DialogMgr.Instance.coversScene || TipsManager.Instance.isSpeaking;
      if (isBusy) since = gameClock.now;
    }
  }

  clear() {
    gameClock.clearAll(this);
    this.waiting = [];
    this.shown = undefined;
    this.isPlaying = false;
    this.unasked = [];
  }
}

async function attempt({ show }: Unasked) {
  try {
    await show();
  } catch (error) {
    reportError(error);
  }
}

const isAway = () => SceneMgr.Instance.loading || SceneMgr.Instance.curSceneName === 'BattleScene';

/** Small news can be left out meanwhile, and pointers wait. What is put off until after a fight disturbs nobody in it. */
export const isCelebrating = () => model(Moments).isCelebrating;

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

/** What comes by itself and has time: one thing after the other, when nothing is celebrated and no window is open. */
export function whenQuiet(show: () => unknown, isShown: () => boolean): void {
  model(Moments).addUnasked({ show, isShown });
}

/** The same for a screen, until it is closed. */
export function showWhenQuiet<N extends ScreenName>(name: N, ...data: ShownWith<N>): void {
  whenQuiet(
    () => show(name, ...data),
    () => DialogMgr.Instance.dialogVisiable(name),
  );
}
