import { round, transform } from './draw';
import { bosses, drawMonster } from './monsters/monsters';
import { warriors } from './monsters/warriors';
import { dayPictures } from './pictures/days';

/** Where a day of the week leads, from Monday on. On 300 by 210 points. */
export const dayPicture = (day: number) => dayPictures[day - 1]();

/** They stand on all fours. */
const beasts = new Set(['fox', 'wolf', 'boar']);

/** Who guards a floor of the tower, on 150 by 160 points. */
export function guardPicture(art: string) {
  const isWide = beasts.has(art) || bosses.includes(art);
  const size = warriors[art] ? 1 : isWide ? 0.92 : 1.05;
  return transform(drawMonster(art, 'stand', 0, size), `translate(75 ${round(150)})`);
}

/** Three monsters as for a portrait, the last one in front; on 302 by 200 points. */
export function together(left: string, right: string, middle: string) {
  const places: [string, string][] = [
    [left, 'translate(62 172) scale(.9)'],
    [right, 'translate(238 172) scale(-.9 .9)'],
    [middle, 'translate(150 190) scale(1.15)'],
  ];
  return places.map(([art, place]) => transform(drawMonster(art, 'stand', 0, 1), place)).join('');
}
