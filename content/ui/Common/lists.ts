import { sexes } from '../../art/catalogue';
import { jobs } from '../../art/human/people';
import { head } from '../build/figures';
import type { Named } from '../build/fromLists';
import { paintedGlyph } from '../build/glyphs';

/** What the shops take. */
const currencies: Record<string, [glyph: string, family: string]> = {
  mian_zuanshi: ['cut-diamond', 'sky'],
  'icon-cz': ['emerald', 'lilac'],
  icon_youqing: ['hearts', 'rose'],
  itemicon_9: ['laurels', 'gold'],
  YB: ['token', 'hide'],
  self: ['star-medal', 'gold'],
};

/** Of all that makes a hero strong, in the order of their numbers. */
const attributes: [glyph: string, family: string][] = [
  ['biceps', 'amber'],
  ['breastplate', 'steel'],
  ['spell-book', 'lilac'],
  ['heart-organ', 'rose'],
  ['rally-the-troops', 'gold'],
  ['fist', 'amber'],
  ['shield-reflect', 'jade'],
  ['broadsword', 'steel'],
  ['checked-shield', 'steel'],
  ['magic-swirl', 'lilac'],
  ['magic-shield', 'lilac'],
  ['crossed-claws', 'rose'],
  ['arrow-scope', 'sky'],
  ['bordered-shield', 'gold'],
  ['heart-plus', 'rose'],
  ['barracks', 'hide'],
  ['meditation', 'jade'],
];

export const pictures = (): Named[] => [
  ...jobs.flatMap((job, at) =>
    sexes.flatMap((sex): Named[] => [
      [`touxiang_${at + 1}_${sex}`, head(job, sex, 2)],
      [`touxiangxiao_${at + 1}_${sex}`, head(job, sex, 1)],
    ]),
  ),
  ...Object.entries(currencies).map(([name, glyph]): Named => [name, paintedGlyph(...glyph)]),
  ['disuo', paintedGlyph('padlock', 'gold')],
  ...attributes.map((glyph, i): Named => [`attribute_${i + 1}`, paintedGlyph(...glyph, 32)]),
];
