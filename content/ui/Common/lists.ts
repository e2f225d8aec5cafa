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

export const pictures = (): Named[] => [
  ...jobs.flatMap((job, at) =>
    sexes.flatMap((sex): Named[] => [
      [`touxiang_${at + 1}_${sex}`, head(job, sex, 2)],
      [`touxiangxiao_${at + 1}_${sex}`, head(job, sex, 1)],
    ]),
  ),
  ...Object.entries(currencies).map(([name, glyph]): Named => [name, paintedGlyph(...glyph)]),
  ['disuo', paintedGlyph('padlock', 'gold')],
];
