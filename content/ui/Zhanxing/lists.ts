import { planets } from '../../tables/luck';

const looks = [
  ['青苗星', 22, 40],
  ['远航星', 202, 8],
  ['金环星', 382, 34],
  ['梦晶星', 562, 6],
  ['赤阳星', 744, 32],
] as const;

/** The planets with their prices, as the buttons n45 to n49. */
export function markup(): string {
  const buttons = looks.map(
    ([title, x, y], i) =>
      `<planet id="n${45 + i}" pic="planet${i + 1}" title="${title}" price="${planets[i].price}" x="${x}" y="${y}"/>`,
  );
  return `<parts><template name="planets">${buttons.join('')}</template></parts>`;
}
