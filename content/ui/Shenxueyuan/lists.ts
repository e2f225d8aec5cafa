import { technologies } from '../../tables/seminary';
import type { Named } from '../build/fromLists';
import { paintedGlyph } from '../build/glyphs';

export const pictures = (): Named[] => technologies.map(({ id, glyph }) => [`keji_${id}`, paintedGlyph(...glyph)]);
