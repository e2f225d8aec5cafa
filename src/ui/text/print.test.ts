import { expect, test, vi } from 'vitest';
import { TextView } from './textView';

test('a text drawn before its font is there is drawn again', async () => {
  document.fonts.add(new FontFace('Late', 'url(resources/res/fonts/digits.woff2)'));
  const view = new TextView();
  view.show('1234567890', () => [{ text: '1234567890' }], {
    look: { font: 'Late, monospace', size: 40, fill: '#ffffff' },
  });
  const before = view.layout.width;
  expect(before).toBeGreaterThan(0);
  await vi.waitFor(() => expect(view.layout.width).not.toBe(before));
});
