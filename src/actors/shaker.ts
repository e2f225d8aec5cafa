/*
 * Every frame of the game clock counts the shake time down, and whenever an interval has passed
 * the node jumps to a random offset from its rest.
 */
import { gameClock } from '../engine/clock';
import type { Node } from '../engine/node';

/** Shakes a node about the place where it rests, and puts it back there. */
export class ScreenShaker {
  private target?: Node;
  private restX = 0;
  private restY = 0;
  private remaining = 0;
  private sinceStep = 0;
  private shake = { interval: 0, intensity: 0, x: false, y: false };

  startShake(
    target: Node,
    shakeTime: number,
    interval: number,
    shakeIntensity: number,
    shakeX: boolean,
    shakeY: boolean,
  ) {
    // Must come before the fields change: it puts the former node back using the old axes and
    // rest. Otherwise a second shake of the same node would take a displaced position for its
    // rest.
    this.stop();
    this.target = target;
    this.restX = target.x;
    this.restY = target.y;
    this.remaining = shakeTime;
    this.sinceStep = 0;
    this.shake = { interval, intensity: shakeIntensity, x: shakeX, y: shakeY };
    gameClock.frameLoop(1, this, this.step);
    this.step();
  }

  stop() {
    gameClock.clear(this, this.step);
    if (this.target) this.place(0, 0);
    this.target = undefined;
  }

  private step = () => {
    if (this.remaining <= 0) {
      this.stop();
      return;
    }
    this.remaining -= gameClock.delta;
    this.sinceStep += gameClock.delta;
    if (this.sinceStep < this.shake.interval) return;
    this.sinceStep = 0;
    // Offsets are counted from the rest, not from the last position, so the node can't drift.
    this.place(this.offset(), this.offset());
  };

  private offset() {
    return (Math.random() * 2 - 1) * this.shake.intensity;
  }

  /** An axis that does not shake is never written. */
  private place(x: number, y: number) {
    const { target, shake } = this;
    if (!target || target.destroyed) return;
    if (shake.x) target.x = this.restX + x;
    if (shake.y) target.y = this.restY + y;
  }
}
