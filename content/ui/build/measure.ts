import advances from './advances.json' with { type: 'json' };
import { looks } from './tokens';

/** Widths of the printable ASCII characters, as shares of the font's size; measured once in a browser. */
const tables = { title: advances.title, body: advances.body, logo: advances.logo };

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

function widthOf(line: string, look: string) {
  const { font } = looks[look];
  const { a, cjk } = font.includes('Ma Shan') ? tables.logo : font.includes('KuaiLe') ? tables.title : tables.body;
  let width = 0;
  for (const character of line) width += character < '\x7f' ? (a[character.charCodeAt(0) - 32] ?? 0) : cjk;
  return width;
}
