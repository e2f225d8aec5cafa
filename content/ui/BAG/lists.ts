import { sexes } from '../../art/catalogue';
import { heroLook, type JobName, jobs, type Sex } from '../../art/human/people';
import { wholeBody } from '../../art/portraits';
import type { Drawing } from '../build/drawings';
import type { Named } from '../build/fromLists';
import { paintedGlyph } from '../build/glyphs';

/** By the attribute that a tattoo raises most. */
const tattoos: [glyph: string, family: string][] = [
  ['wolf-head', 'rose'],
  ['turtle-shell', 'steel'],
  ['owl', 'lilac'],
  ['bear-head', 'jade'],
  ['lion', 'gold'],
];

export const pictures = (): Named[] => [
  ...tattoos.map((tattoo, i): Named => [`wenshenicon_${i + 1}`, paintedGlyph(...tattoo)]),
  ...jobs.flatMap((job, at) => sexes.map((sex): Named => [`body_${at + 1}_${sex}`, body(job, sex)])),
];

/** On which tattoos show. */
function body(job: JobName, sex: Sex): Drawing {
  const svg = () =>
    `<svg width="230" height="360" viewBox="-74 -222 148 232">${wholeBody(heroLook(job, sex, 0))}</svg>`;
  return { width: 230, height: 360, bleed: 0, density: 1.5, svg };
}
