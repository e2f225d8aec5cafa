import { plainClock } from '../engine/clock';
import { giveFiles, squares } from '../engine/fixtures';
import { stage } from '../engine/stage';
import type { Control } from './control';
import type { ComponentData, ControlData, Four, PackageFile } from './format';
import { loadPackage } from './packages';
import { uiRoot } from './root';

/** For tests: a stage as large as the page, with an empty root of the kit on it. */
export async function openStage(): Promise<void> {
  const place = document.createElement('div');
  place.style.cssText = 'position: fixed; left: 0; top: 0; width: 1136px; height: 640px';
  document.body.append(place);
  await stage.start(place);
  stage.root.addChild(uiRoot.fullScreen().node);
}

/** A package "Test" with these components, and the pictures "red" and "blue" of 10 × 10 points. */
export async function givePackage(components: Record<string, Partial<ComponentData>>): Promise<void> {
  const file: PackageFile = {
    name: 'Test',
    atlas: 'Test.atlas',
    pictures: {},
    clips: { blink: { width: 10, height: 10, fps: 10, frames: ['Test/red', 'Test/blue'] } },
    looks: { body: { font: 'sans-serif', size: 20, fill: '#ffffff' } },
    components: Object.fromEntries(
      Object.entries(components).map(([name, data]) => [name, { width: 100, height: 40, children: [], ...data }]),
    ),
  };
  const frame = { y: 0, w: 10, h: 10 };
  await giveFiles({
    'Test.txt': file,
    'Test.png': await squares('#ff0000', '#0000ff'),
    'Test.atlas': {
      image: 'Test.png',
      scale: 1,
      frames: [
        { ...frame, filename: 'red', x: 0 },
        { ...frame, filename: 'blue', x: 10 },
      ],
    },
  });
  await loadPackage('Test');
}

export function use(id: string, component: string, box: Four = [0, 0, 100, 40]): ControlData {
  return { type: 'use', id, component: `Test/${component}`, box };
}

export function text(id: string, box: Four = [0, 0, 100, 40]): ControlData {
  return { type: 'text', id, look: 'Test/body', box };
}

interface Point {
  x: number;
  y: number;
}

export function middleOf(control: Control): Point {
  return control.localToStage(control.width / 2, control.height / 2);
}

/** A finger that comes down, moves on by the given steps, and leaves. */
export async function touch(from: Point, ...steps: Point[]): Promise<void> {
  await nextPicture();
  let at = from;
  send('pointerdown', at);
  for (const { x, y } of steps) {
    at = { x: at.x + x, y: at.y + y };
    send('pointermove', at);
    await nextPicture();
  }
  send('pointerup', at);
}

/** Taps a control after a pause, so that it doesn't count as the second of two quick taps. */
export function tap(control: Control): Promise<void> {
  plainClock.now += 1000;
  return touch(middleOf(control));
}

/** Taps land by the places of the picture that was drawn last. */
export function nextPicture(): Promise<void> {
  return new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(() => done())));
}

function send(type: string, { x, y }: Point): void {
  const canvas = document.querySelector('canvas')!;
  const { left, top } = canvas.getBoundingClientRect();
  const finger = { clientX: left + x, clientY: top + y, pointerId: 1, pointerType: 'touch', isPrimary: true };
  canvas.dispatchEvent(new PointerEvent(type, { ...finger, bubbles: true, cancelable: true }));
}
