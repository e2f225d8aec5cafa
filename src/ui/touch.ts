import type { FederatedPointerEvent } from 'pixi.js';
import { plainClock } from '../engine/clock';
import type { PointerInfo } from '../engine/node';

/** A control that looks pressed while a finger is on it. */
export interface Pressable {
  release(): void;
}

/** All events by which a finger may leave a control. */
export const liftEvents = ['pointerup', 'pointerupoutside', 'pointercancel'] as const;

/** Pointers that scroll a list. Until they come down again, nothing they do counts as a tap. */
const scrolling = new Set<number>();
/** The buttons under a finger, each with its pointer. */
const pressed = new Map<Pressable, number>();

/** The button is released when the finger lifts or scrolls, wherever the button is by then. */
export function press({ pointerId }: FederatedPointerEvent, control: Pressable): void {
  pressed.set(control, pointerId);
}

function release(pointerId: number): void {
  for (const [control, pointer] of pressed) {
    if (pointer !== pointerId) continue;
    pressed.delete(control);
    control.release();
  }
}

export function startScroll({ pointerId }: FederatedPointerEvent): void {
  scrolling.add(pointerId);
  release(pointerId);
}

export function isScrolling(event: FederatedPointerEvent): boolean {
  return scrolling.has(event.pointerId);
}

/** Milliseconds in which nobody can see a change and tap in response to it. */
const reactionTime = 400;
/** Two taps nearer to each other than so many points are aimed at the same place. */
const samePlace = 40;

/** The last tap that counted: what it hit, what that showed, and until when the next tap is compared with it. */
let last: PointerInfo & { target?: object; face: string; at: number; until: number } = {
  x: 0,
  y: 0,
  face: '',
  at: 0,
  until: 0,
};

/**
 * Returns whether the player meant to tap what the tap has hit. The second of two quick taps at one place was meant for what
 * was there at the first, so it counts only if the same control is still there and shows the same.
 */
export function isMeant({ x, y }: PointerInfo, target: object, face = ''): boolean {
  const { now } = plainClock;
  const isSecond = now < last.until && Math.hypot(x - last.x, y - last.y) < samePlace;
  if (isSecond && (target !== last.target || face !== last.face)) return false;
  last = { x, y, target, face, at: now, until: now + reactionTime };
  plainClock.frameOnce(1, showOutcome, showOutcome);
  return true;
}

/** The player sees what a tap has changed only in the next frame, which may be late if a whole screen opens. */
function showOutcome(): void {
  const wait = Math.min(plainClock.now - last.at, reactionTime);
  last.until = Math.max(last.until, last.at + wait + reactionTime);
}

/** Call this when the control that the player tapped last now does something else, but looks the same. */
export function changeUnderFinger(): void {
  last.target = undefined;
  holdLastTap(reactionTime);
}

/** For so long, another tap at the same place may still be meant for what was there before. */
export function holdLastTap(ms: number): void {
  last.until = Math.max(last.until, plainClock.now + ms);
}

// Ahead of every control.
window.addEventListener('pointerdown', (event) => scrolling.delete(event.pointerId), { capture: true });
for (const event of ['pointerup', 'pointercancel'] as const) {
  window.addEventListener(event, ({ pointerId }) => release(pointerId));
}
