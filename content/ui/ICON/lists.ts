import { itemIcons } from '../../tables/items';
import type { Named } from '../build/fromLists';
import { paintedGlyph } from '../build/glyphs';

export const pictures = (): Named[] =>
  Object.entries(itemIcons).map(([id, [glyph, color]]) => [`itemicon_${id}`, paintedGlyph(glyph, color)]);
