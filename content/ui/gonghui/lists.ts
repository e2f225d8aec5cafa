import { prayers, technologies } from '../../tables/guild';
import type { Named } from '../build/fromLists';
import { paintedGlyph } from '../build/glyphs';

const wishes: [glyph: string, family: string][] = [
  ['candle-light', 'amber'],
  ['campfire', 'rose'],
  ['fireflake', 'lilac'],
];
const activities: [glyph: string, family: string][] = [
  ['campfire', 'rose'],
  ['anvil', 'steel'],
  ['dragon-head', 'jade'],
];
const offices: [glyph: string, family: string][] = [
  ['crown', 'gold'],
  ['laurel-crown', 'steel'],
  ['quill-ink', 'hide'],
];

export const pictures = (): Named[] => [
  ...technologies.map(({ glyph, family }, i): Named => [String(i + 1), paintedGlyph(glyph, family)]),
  ...prayers.map((_, i): Named => [`wish_${i + 1}`, paintedGlyph(...wishes[i], 96)]),
  ...activities.map((glyph, i): Named => [`activity_${i + 1}`, paintedGlyph(...glyph)]),
  ...offices.map((glyph, i): Named => [`office_${i + 1}`, paintedGlyph(...glyph, 40)]),
];
