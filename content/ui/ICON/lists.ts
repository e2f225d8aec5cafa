import { sexes } from '../../art/catalogue';
import { fashionPortrait } from '../../art/fashion/portrait';
import { fashionItem, fashions } from '../../tables/fashions';
import { itemIcons } from '../../tables/items';
import { drawing } from '../build/drawings';
import type { Named } from '../build/fromLists';
import { paintedGlyph } from '../build/glyphs';

export const pictures = (): Named[] => [
  ...Object.entries(itemIcons).map(([id, [glyph, color]]): Named => [`itemicon_${id}`, paintedGlyph(glyph, color)]),
  ...sexes.flatMap((sex) =>
    fashions.map((_, i): Named => [`itemicon_${fashionItem(i + 1, sex)}`, drawing(fashionPortrait(i + 1, sex))]),
  ),
];
