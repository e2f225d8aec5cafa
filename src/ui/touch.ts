import type { FederatedPointerEvent } from 'pixi.js';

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

// Ahead of every control.
window.addEventListener('pointerdown', (event) => scrolling.delete(event.pointerId), { capture: true });
