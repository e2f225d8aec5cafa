/*
 * Draws the main screen once with WebGL and counts the calls of `drawElements`, so that controls
 * that no longer share a batch show up as a failure.
 */
import { WebGLRenderer } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { type AnyComponent, Component } from './component';
import { Label } from './label';
import { createComponent, loadPackage } from './packages';

test('the main screen takes few draw calls, its texts aside', async () => {
  const renderer = new WebGLRenderer();
  await renderer.init({ width: 1136, height: 640 });
  for (const name of ['Common', 'ICON', 'Main']) await loadPackage(`res/ui/${name}`);
  const screen = createComponent('Main', 'DialogMain');
  hideTexts(screen);
  // Set after `init`, which creates `gl`, and before the only `render`.
  const draw = vi.spyOn(renderer.gl, 'drawElements');
  renderer.render(screen.node);
  // Without this, a screen that draws nothing would pass the limit below.
  expect(draw.mock.calls.length).toBeGreaterThan(0);
  expect(draw.mock.calls.length).toBeLessThanOrEqual(10);
});

function hideTexts(component: AnyComponent): void {
  for (const control of component.controls) {
    if (control instanceof Label) control.visible = false;
    if (control instanceof Component) hideTexts(control);
  }
}
