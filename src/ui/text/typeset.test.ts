/*
 * Checks where typeset breaks lines, using widths measured with the machine's own font so that the
 * results don't depend on it.
 */
import { expect, test } from 'vitest';
import { parseMarkup } from './markup';
import { measure, typeset } from './typeset';

const look = { font: 'monospace', size: 20, fill: '#ffffff' };
/** Four Chinese characters, in whatever font this machine has for them. */
const four = measure('一', '400 20px monospace') * 4.1;
const two = four / 2;

function linesOf(text: string, wrapAt?: number, align?: 'center'): string[] {
  const { spans } = typeset(parseMarkup(text), { look, wrapAt, align });
  // Spans in one font and size share a baseline when they are on one line, so it serves as the
  // key.
  const lines = new Map<number, string>();
  for (const span of spans) lines.set(span.baseline, (lines.get(span.baseline) ?? '') + span.text);
  return [...lines.values()];
}

test('lines break as Chinese is read, also between two colours', () => {
  // The comma is what overflows, but it may not begin a line, so the character before it moves
  // down too.
  expect(linesOf('一二三四，五六', four)).toEqual(['一二三', '四，五六']);
  expect(linesOf('一二三[color=#ff0000]四[/color]，五（六）', four)).toEqual(['一二三', '四，五', '（六）']);
  expect(linesOf('一二三(完成)', four)).toEqual(['一二三', '(完成)']);
  expect(linesOf('ab cdefg hi', measure('ab cdef', '400 20px monospace'))).toEqual(['ab ', 'cdefg ', 'hi']);
});

test('lines in the middle are about as long as each other', () => {
  // The limit of 8.2 characters shrinks to 6.15 and then 5.125, as two lines still suffice. About
  // 4.6 would take three and is rejected.
  expect(linesOf('一二三四五六七八九', two * 4, 'center')).toEqual(['一二三四五', '六七八九']);
  expect(linesOf('一二三四五六七八九', two * 4)).toEqual(['一二三四五六七八', '九']);
});

test('a word that is too long breaks, and runs of blanks stay', () => {
  const broken = linesOf('a'.repeat(30), 100);
  expect(broken.length).toBeGreaterThan(3);
  expect(broken.join('')).toBe('a'.repeat(30));
  expect(linesOf('力    量\n  b')).toEqual(['力    量', '  b']);
});
