import { round, transform } from './draw';
import { bosses, drawMonster } from './monsters/monsters';
import { warriors } from './monsters/warriors';
import { battlefields } from './pictures/battlefields';
import { paintGlyph } from './pictures/glyphs';
import { paintLandscape } from './pictures/landscape';

/** Where each day of the week leads, from Monday on. */
const days: [land: number, glyph: string, color: string][] = [
  [7, 'gold-mine', '#ffc93c'],
  [5, 'punching-bag', '#e0954a'],
  [3, 'mine-wagon', '#9ab8d4'],
  [2, 'wood-pile', '#c98f5a'],
  [6, 'soul-vessel', '#9af0e0'],
  [8, 'crystal-growth', '#c99aff'],
  [4, 'well', '#dff4ff'],
];

/** On 300 by 210 points. */
export function dayPicture(day: number) {
  const [land, glyph, color] = days[day - 1];
  const landscape = transform(paintLandscape(battlefields[land]), 'translate(-240 -26) scale(0.5)');
  return landscape + paintGlyph(glyph, color, 82, 34, 136);
}

/** They stand on all fours. */
const beasts = new Set(['fox', 'wolf', 'boar']);

/** Who guards a floor of the tower, on 150 by 160 points. */
export function guardPicture(art: string) {
  const isWide = beasts.has(art) || bosses.includes(art);
  const size = warriors[art] ? 1 : isWide ? 0.92 : 1.05;
  return transform(drawMonster(art, 'stand', 0, size), `translate(75 ${round(150)})`);
}
