import { gameClock } from '../engine/clock';
import { BaseData, model } from './data';
import { DialogMgr, type ScreenName, type ShownWith, show } from './dialogs';
import { EventSystem, SystemEventType } from './events';
import { SceneMgr } from './scenes';

/** Kinds of celebrations, in the order in which they show. */
export enum Moment {
  done,
  obtained,
  improved,
  opened,
  /** Shows on the main screen, so it waits until no window covers that. */
  levelUp,
}

interface Scheduled {
  kind: Moment;
  show: () => unknown;
  isShown: () => boolean;
}

/** Milliseconds between two checks. */
const checkPeriod = 100;

/** Shows celebrations in the middle of the screen one by one, except in fights and during scene changes. */
class Moments extends BaseData {
  private waiting: Scheduled[] = [];
  private shown?: Scheduled;
  private isPlaying = false;

  add(moment: Scheduled) {
    this.waiting.push(moment);
    this.waiting.sort((a, b) => a.kind - b.kind);
    if (!this.isPlaying) void this.play();
  }

  /** Also waits before the first one, as the messages that belong together may arrive in any order. */
  private async play() {
    this.isPlaying = true;
    do {
      do await gameClock.wait(checkPeriod, this);
      while (this.shown?.isShown() || isAway() || this.isHeldBack);
      this.shown = this.waiting.shift();
      if (this.shown) await attempt(this.shown);
    } while (this.shown);
    this.isPlaying = false;
    EventSystem.Instance.UIEvent.dispatch(SystemEventType.uncovered);
  }

  private get isHeldBack() {
    return this.waiting[0]?.kind === Moment.levelUp && DialogMgr.Instance.coversScene;
  }

  /** A new level needs no more than a glance, so it counts only while something else waits for its end. */
  get isCelebrating() {
    const current = this.shown?.isShown() ? [this.shown] : [];
    const next = Math.min(...[...current, ...this.waiting].map(({ kind }) => kind));
    return this.isPlaying && !isAway() && next !== Moment.levelUp;
  }

  clear() {
    gameClock.clearAll(this);
    this.waiting = [];
    this.shown = undefined;
    this.isPlaying = false;
  }
}

async function attempt({ show }: Scheduled) {
  try {
    await show();
  } catch (error) {
    reportError(error);
  }
}

/** Whether the player is in a fight, or on the way to another place. */
export const isAway = () => SceneMgr.Instance.loading || SceneMgr.Instance.curSceneName === 'BattleScene';

/** Whether something is being celebrated now. What waits for the end of a fight doesn't count, nor does a new level. */
export const isCelebrating = () => model(Moments).isCelebrating;

/** Shows a celebration when it is its turn. The next one waits until `isShown` returns false. */
export function inTurn(kind: Moment, show: () => unknown, isShown = () => false): void {
  model(Moments).add({ kind, show, isShown });
}

/** The same for a screen: `showInTurn(Moment.obtained, 'Dialogtongyonghuode', items)`. */
export function showInTurn<N extends ScreenName>(kind: Moment, name: N, ...data: ShownWith<N>): void {
  inTurn(
    kind,
    () => show(name, ...data),
    () => DialogMgr.Instance.dialogVisiable(name),
  );
}
