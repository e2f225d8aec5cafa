import { expect, test } from 'vitest';
import { addFonts, loadFont } from './fonts';

test('a text gets the font that a style sheet names', async () => {
  await addFonts('res/fonts/fonts.css');
  await loadFont('700 20px "Noto Sans SC"', '登录');
  expect([...document.fonts].filter(({ status }) => status === 'loaded')).toHaveLength(1);
});
