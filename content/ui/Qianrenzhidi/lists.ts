import { darker, fill, lighter, range, stroke, transform } from '../../art/draw';
import { paintGlyph } from '../../art/pictures/glyphs';
import { militaryRanks } from '../../tables/militaryRanks';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

/** Bronze, silver, gold and star silver: three ranks each. */
const metals = [
  { metal: '#d08a52', cloth: '#7a4a3a' },
  { metal: '#cfdae8', cloth: '#3a5a8a' },
  { metal: '#ffcf4a', cloth: '#a8303a' },
  { metal: '#d4f0ff', cloth: '#5a3a9a' },
];
const ranksAMetal = 3;

/** At the left side. */
const wing = (metal: string) => paintGlyph('feathered-wing', metal, -14, 12, 52);

const shield = 'M48 10L80 20V50Q80 76 48 90Q16 76 16 50V20Z';
const line = '#3a2230';

/** More stripes with each rank, and with the finer metals laurels, wings and a crown. */
function badge(rank: number) {
  const tier = Math.floor(rank / ranksAMetal);
  const { metal, cloth } = metals[tier];
  const stripes = range((rank % ranksAMetal) + 1, (i) => `M30 ${66 - i * 12}l18 -12l18 12`).join('');
  return [
    tier === 1 ? paintGlyph('laurels', metal, 0, 6, 96) : '',
    tier > 1 ? wing(metal) + mirrored(wing(metal)) : '',
    stroke(shield, line, 9) + fill(shield, metal) + stroke('M20 23L48 14L76 23', lighter(metal, 0.7), 3),
    `<g transform="translate(48 50) scale(.78) translate(-48 -50)">${fill(shield, darker(cloth, 0.15)) + stroke(shield, darker(metal, 0.4), 3)}</g>`,
    stroke(stripes, line, 10) + stroke(stripes, metal, 6) + stroke(stripes, lighter(metal, 0.6), 1.6, 0.9),
    tier === 3 ? paintGlyph('queen-crown', '#ffd87a', 28, -8, 40) : '',
  ].join('');
}

const mirrored = (drawing: string) => transform(drawing, 'translate(96 0) scale(-1 1)');

export const pictures = (): Named[] =>
  militaryRanks.map(
    (_, i): Named => [`x${i + 1}`, painting(128, 128, () => transform(badge(i), 'translate(16 20)'), 1.5)],
  );
