import type { FederatedPointerEvent } from 'pixi.js';
import { plainClock } from '../engine/clock';
import type { PointerInfo } from '../engine/node';

/** What shows that a finger is on it. */
export interface Pressable {
  release(): void;
}

/** The ways in which a finger leaves a control. */
export const liftEvents = ['pointerup', 'pointerupoutside', 'pointercancel'] as const;

/** Fingers that scroll a list: what they do until they come down again is no tap. */
const scrolling = new Set<number>();
const pressed = new Map<number, Pressable>();

export function press(event: FederatedPointerEvent, control: Pressable): void {
  pressed.set(event.pointerId, control);
}

export function startScroll(event: FederatedPointerEvent): void {
  scrolling.add(event.pointerId);
  pressed.get(event.pointerId)?.release();
  pressed.delete(event.pointerId);
}

export function isScrolling(event: FederatedPointerEvent): boolean {
  return scrolling.has(event.pointerId);
}

/** Nobody sees what has changed, and then taps on it, within so many ms. */
const blink = 400;
/** Points by which two taps of a finger that aims at one place miss each other. */
const spread = 40;

/** The last tap that counted: what it hit, and how that looked. */
let last: PointerInfo & { target?: object; face: string; at: number; until: number } = {
  x: 0,
  y: 0,
  face: '',
  at: 0,
  until: 0,
};

/**
 * Answers whether a tap means what it hits. The second one of two quick taps at one place was meant for what stood there at
 * the first: it counts only if that is still there, and still looks the same.
 */
export function isMeant({ x, y }: PointerInfo, target: object, face = ''): boolean {
  const { now } = plainClock;
  const isSecond = now < last.until && Math.hypot(x - last.x, y - last.y) < spread;
  if (isSecond && (target !== last.target || face !== last.face)) return false;
  last = { x, y, target, face, at: now, until: now + blink };
  plainClock.frameOnce(1, showOutcome, showOutcome);
  return true;
}

/** With the next picture, which may be late where a whole screen opens. */
function showOutcome(): void {
  const wait = Math.min(plainClock.now - last.at, blink);
  last.until = Math.max(last.until, last.at + wait + blink);
}

/** From now on what the player tapped last does something else, whatever it looks like. */
export function changeUnderFinger(): void {
  last.target = undefined;
  holdLastTap(blink);
}

/** So long another tap at the same place may still mean what he saw there at the last one. */
export function holdLastTap(ms: number): void {
  last.until = Math.max(last.until, plainClock.now + ms);
}

// Ahead of every control.
window.addEventListener('pointerdown', (event) => scrolling.delete(event.pointerId), { capture: true });
for (const event of ['pointerup', 'pointercancel'] as const) {
  window.addEventListener(event, ({ pointerId }) => pressed.delete(pointerId));
}
