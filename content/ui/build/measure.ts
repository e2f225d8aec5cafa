import advances from './advances.json' with { type: 'json' };
import { looks } from './tokens';

export interface TextSize {
  width: number;
  height: number;
}

/** About as large as the text will be; its lines wrap at `limit`. */
export function measureText(
  text: string,
  look: string,
  size = looks[look].size,
  limit = Number.POSITIVE_INFINITY,
): TextSize {
  const widths = plain(text)
    .split('\n')
    .map((line) => widthOf(line, look) * size);
  const lines = widths.reduce((sum, width) => sum + Math.max(1, Math.ceil(width / limit)), 0);
  return {
    width: Math.min(limit, Math.ceil(Math.max(...widths)) + 2),
    height: Math.round(size * (lines > 1 ? 1.4 * lines : 1.36)),
  };
}

/** Without tags, in the form of a label's text. */
function plain(text: string) {
  return text
    .replace(/<br\s*\/?>/g, '\n')
    .replace(/<img[^>]*>/g, '国')
    .replace(/<[^>]+>|\[\/?(color|size)[^\]]*\]/g, '');
}

/** Shares of the font's size, measured once in a browser. Digits and Latin letters are the body font's in all looks. */
function widthOf(line: string, look: string) {
  const { font } = looks[look];
  const { cjk } = font.includes('KuaiLe') ? advances.title : advances.body;
  let width = 0;
  for (const character of line)
    width += character < '\x7f' ? (advances.body.a[character.charCodeAt(0) - 32] ?? 0) : cjk;
  return width;
}
