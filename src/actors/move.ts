import { GameCommonFunc } from '../common/game';
import { AnimationClipType, EntityType, type MoveDir } from '../constants/figures';
import { gameClock, plainClock } from '../engine/clock';
import type { Point } from '../engine/point';
import { type Tween, tween } from '../engine/tween';
import { Com } from '../framework/entity';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import type { LayeredRender } from './avatar';
import { cellAt, placeOfCell } from './ground/cells';
import { WalkableMonsterRenderCom } from './monster';
import { MainCityPlayerRenderCom, WalkablePlayerRenderCom } from './walker';

/** Bits of a map cell's word. */
const seeThrough = 16;
const reportEvery = 200;

const looks: Record<number, new () => LayeredRender> = {
  [EntityType.AutoFightPlayer]: WalkablePlayerRenderCom,
  [EntityType.MainCityPlayer]: MainCityPlayerRenderCom,
  [EntityType.AutoFightMonster]: WalkableMonsterRenderCom,
};

/** Moves a walker in straight lines, facing the way it goes. */
export class MoveCom extends Com {
  /** Reports each new cell to the server. Only the player's own walker does so. */
  needSync = false;
  /** In percent of the ordinary walk. The scene sets it from what the server tells. */
  speedModifier = 1;
  gridFlag?: readonly ArrayLike<number>[];

  private render?: LayeredRender;
  private tween?: Tween;
  private end?: () => void;
  private moveDir: MoveDir = 0 as MoveDir;
  private index = 0;
  private lastGridX = -1;
  private lastGridY = -1;
  private lastSyncTime = 0;

  onAwake() {
    const look = looks[this.entity.enType ?? 0];
    if (look) this.render = this.entity.getCom(look);
  }

  /** Cell by cell, at a speed in points a second. */
  moveToPosWithPath(points: readonly Point[], speed: number, first = false, end?: () => void) {
    this.walk(points, placeOfCell, (target) => (1000 * this.distanceTo(target)) / speed, first, end);
  }

  /** Point by point, each in the same time. */
  moveToPosWithByArray(points: readonly Point[], time: number, first = false, end?: () => void) {
    this.walk(
      points,
      (point) => point,
      () => time,
      first,
      end,
    );
  }

  private walk(
    points: readonly Point[],
    placeOf: (point: Point) => Point,
    timeOf: (target: Point) => number,
    first: boolean,
    end?: () => void,
  ) {
    if (first) {
      this.tween?.stop();
      this.index = 0;
    }
    if (this.index >= points.length) {
      this.index = 0;
      return;
    }
    const target = placeOf(points[this.index]);
    this.go(target, timeOf(target), this.onMove, () => {
      this.index++;
      if (this.index < points.length) {
        this.walk(points, placeOf, timeOf, false, end);
        return;
      }
      this.index = 0;
      this.onMove();
      this.moveEnd();
      end?.();
    });
  }

  /** Straight to a cell. */
  moveToBySpeed(x: number, y: number, speed: number) {
    const target = placeOfCell({ x, y });
    this.go(target, (1000 * this.distanceTo(target)) / speed, this.onMove, () => this.moveEnd());
  }

  /** Straight to a point. Resolves after `duration`. */
  async moveToPos(targetPos: Point, duration: number, caller: object, update?: () => void, end?: () => void) {
    this.end = end;
    this.go(targetPos, duration, update, () => this.moveEnd());
    await gameClock.wait(duration, caller);
  }

  async moveByTime(moveDir: MoveDir, distance: number, duration: number, caller: object) {
    const { gameObject } = this.entity;
    const way = GameCommonFunc.getVector2ByDir(moveDir, distance);
    this.moveDir = moveDir;
    this.render?.play(this.clip(AnimationClipType.run), 0);
    this.start({ x: gameObject.x + way.x, y: gameObject.y + way.y }, duration, undefined, () => this.moveEnd());
    await gameClock.wait(duration, caller);
  }

  private go(target: Point, duration: number, update: (() => void) | undefined, end: () => void) {
    const { gameObject } = this.entity;
    // A move of no length has no direction: the walker keeps facing the same way.
    if (!this.moveDir || this.distanceTo(target) > 0) this.moveDir = GameCommonFunc.getDirByPos(gameObject, target);
    const run = this.clip(AnimationClipType.run);
    if (this.render && this.render.getNowClip() !== run) this.render.play(run, 0);
    this.start(target, duration, update, end);
  }

  private start({ x, y }: Point, duration: number, onUpdate: (() => void) | undefined, onEnd: () => void) {
    this.tween = tween(this.entity.gameObject, { x, y }, duration, { replace: true, onUpdate, onEnd });
  }

  private distanceTo({ x, y }: Point) {
    const { gameObject } = this.entity;
    return Math.hypot(x - gameObject.x, y - gameObject.y);
  }

  private clip(action: AnimationClipType) {
    return action + GameCommonFunc.getDirName(this.moveDir);
  }

  /** Handles the cell under the walker if it has changed. */
  private readonly onMove = () => {
    if (!this.render) return;
    const { x, y } = cellAt(this.entity.gameObject);
    if (x === this.lastGridX && y === this.lastGridY) return;
    if (this.render.destroyed) return;
    const flag = this.gridFlag?.[x]?.[y];
    if (!flag) return;
    this.showThrough(flag);
    this.lastGridX = x;
    this.lastGridY = y;
    if (this.needSync) this.syncPosition(x, y);
  };

  /** Makes the walker half transparent behind a house or a tree. `flag` is the word of the cell under it. */
  showThrough(flag = 0) {
    this.render?.setAlpha(flag & seeThrough ? 0.5 : 1);
  }

  private syncPosition(x: number, y: number) {
    if (plainClock.now - this.lastSyncTime < reportEvery) return;
    this.lastSyncTime = plainClock.now;
    send(new Msg.playmove({ x, y }));
  }

  stop() {
    if (!this.tween) return;
    this.tween.stop();
    this.moveEnd();
  }

  private moveEnd() {
    const { end } = this;
    this.end = undefined;
    this.tween = undefined;
    this.render?.play(this.clip(AnimationClipType.idle), 0);
    end?.();
  }

  onDestroy() {
    super.onDestroy();
    this.tween?.stop();
    this.render = undefined;
  }
}
