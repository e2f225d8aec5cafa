/*
 * Names the pictures of the guild: technologies, wishes, crest, activities, callings and offices.
 * Their numbers are positions in the lists plus one, so a new entry in the middle renames all
 * after it.
 */
import { heroLook, jobs } from '../../art/human/people';
import { paintCrest } from '../../art/pictures/crest';
import { wishes, wishSize } from '../../art/pictures/wishes';
import { portrait } from '../../art/portraits';
import { technologies } from '../../tables/guild';
import type { Named } from '../build/fromLists';
import { paintedGlyph } from '../build/glyphs';
import { painting } from '../build/painted';

/**
 * The order gives the name: 'campfire' becomes activity_1, 'dragon-head' activity_3.
 */
const activities: [glyph: string, family: string][] = [
  ['campfire', 'rose'],
  ['anvil', 'steel'],
  ['dragon-head', 'jade'],
];
/**
 * Spread into paintedGlyph like the activities, but with 40 as a third argument.
 */
const offices: [glyph: string, family: string][] = [
  ['crown', 'gold'],
  ['laurel-crown', 'steel'],
  ['quill-ink', 'hide'],
];

export const pictures = (): Named[] => [
  ...technologies.map(({ glyph, family }, i): Named => [String(i + 1), paintedGlyph(glyph, family)]),
  ...wishes.map((paint, i): Named => [`wish_${i + 1}`, painting(wishSize.width, wishSize.height, paint, 1.5)]),
  ['crest', painting(100, 114, paintCrest)],
  ...activities.map((glyph, i): Named => [`activity_${i + 1}`, paintedGlyph(...glyph)]),
  // Of members, by their calling.
  ...jobs.map((job, i): Named => {
    // `style` comes after the spread, so it wins over the style that heroLook may bring.
    const face = () => portrait({ ...heroLook(job, 1, 1), style: 'short' });
    return [`calling_${i + 1}`, painting(96, 96, face, 1.5)];
  }),
  ...offices.map((glyph, i): Named => [`office_${i + 1}`, paintedGlyph(...glyph, 40)]),
];
