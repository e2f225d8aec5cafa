/*
 * Checks that a view which is already showing a text gets a new texture without another call of
 * show, first after a font has loaded and then after the resolution has changed.
 */
import { expect, test, vi } from 'vitest';
import { display } from '../../engine/display';
import { openStage } from '../fixtures';
import { TextView } from './textView';

test('a text drawn before its font is there is drawn again', async () => {
  document.fonts.add(new FontFace('Late', 'url(resources/res/fonts/digits.woff2)'));
  const view = new TextView();
  view.show('1234567890', () => [{ text: '1234567890' }], {
    look: { font: 'Late, monospace', size: 40, fill: '#ffffff' },
  });
  expect(view.layout.width).toBeGreaterThan(0);
  // Not its width: the machine's own font may be as wide.
  const picture = () => view.texture;
  const before = picture();
  // The new texture arrives when redraw has replaced the one in the print and called printed on
  // the view.
  await vi.waitFor(() => expect(picture()).not.toBe(before));
});

test('texts are sharp after a phone was turned', async () => {
  await openStage();
  const view = new TextView();
  view.show('Turn', () => [{ text: 'Turn' }], { look: { font: 'monospace', size: 20, fill: '#ffffff' } });
  const before = display.resolution;
  Object.assign(document.querySelector('canvas')!.parentElement!.style, { width: '2272px', height: '1280px' });
  await vi.waitFor(() => expect(display.resolution).toBe(2 * before));
  // The text is far smaller than the largest texture, so draw doesn't lower the resolution.
  expect(view.texture.source.resolution).toBe(2 * before);
});
