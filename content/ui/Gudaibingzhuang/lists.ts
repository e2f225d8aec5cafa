import type { Named } from '../build/fromLists';
import { paintedGlyph } from '../build/glyphs';

/** Gauntlet, breastplate and boot, as men and as women wear them. */
const pieces = [
  ['gauntlet', 'breastplate', 'metal-boot'],
  ['mailed-fist', 'chest-armor', 'fur-boot'],
];
const colors = ['#9ac8e8', '#ffcf7a', '#c8a0e0'];

export const pictures = (): Named[] =>
  pieces.flatMap((glyphs, i) =>
    glyphs.map((glyph, at): Named => [`bujian_${i + 1}_${at + 1}`, paintedGlyph(glyph, colors[at], 96)]),
  );
