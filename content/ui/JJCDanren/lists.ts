import { type Drawing, drawing } from '../build/drawings';
import type { Named } from '../build/fromLists';

/** From the champion's to the newcomer's: the metal, and how many stars it bears. */
const crests: [family: string, stars: number][] = [['gold', 3]];

export const pictures = (): Named[] => crests.map(([family, stars], i) => [`crest_${i + 1}`, crest(i, family, stars)]);

const wing = 'M30 44Q12 34 4 40Q6 50 14 54Q6 56 6 62Q12 70 22 70Q18 74 20 78Q28 84 38 78Z';
const crown = 'M42 24L38 6L49 14L60 2L71 14L82 6L78 24Z';
const shield = 'M60 22L92 31V62Q92 88 60 106Q28 88 28 62V31Z';

function crest(rank: number, family: string, stars: number): Drawing {
  const color = (step: number) => `$${family}${step}`;
  const outline = `stroke="${color(4)}" stroke-width="4" stroke-linejoin="round"`;
  const wings = [1, -1].map(
    (way) => `<path d="${wing}" transform="translate(${way < 0 ? 120 : 0} 0) scale(${way} 1)"/>`,
  );
  const swords = [1, -1].map(
    (way) =>
      `<g transform="translate(60 62) scale(${way} 1) rotate(45)"><path d="M-4 16V-25L0-32L4-25V16Z"/><path d="M-11 14H11V19H-11ZM-3 19H3V30H-3Z"/></g>`,
  );
  return drawing(`<svg width="120" height="112">
    <defs><linearGradient id="c" x1=".2" x2=".7" y2="1"><stop offset="0" stop-color="${color(1)}"/>
      <stop offset=".5" stop-color="${color(2)}"/><stop offset="1" stop-color="${color(3)}"/></linearGradient></defs>
    ${rank < 3 ? `<g fill="url(#c)" ${outline}>${wings.join('')}</g>` : ''}
    <path d="${shield}" fill="url(#c)" ${outline}/>
    <path d="M60 31L84 38V62Q84 82 60 96Q36 82 36 62V38Z" fill="${color(4)}" opacity=".72"/>
    <g fill="$paper1" stroke="${color(4)}" stroke-width="2.5" stroke-linejoin="round">${swords.join('')}</g>
    <path d="M60 22L92 31V44Q76 34 60 34T28 44V31Z" fill="#fff" opacity=".28"/>
    <g fill="$gold1" stroke="${color(4)}" stroke-width="3" stroke-linejoin="round">
      ${Array.from({ length: stars }, (_, i) => star(60 + (i - (stars - 1) / 2) * 19, 97)).join('')}</g>
    ${rank === 0 ? `<path d="${crown}" fill="url(#gold)" stroke="$gold4" stroke-width="4" stroke-linejoin="round"/>` : ''}</svg>`);
}

function star(x: number, y: number) {
  const corners = Array.from({ length: 10 }, (_, i) => {
    const [radius, angle] = [i % 2 ? 4.5 : 10, (i * Math.PI) / 5 - Math.PI / 2];
    return `${(x + radius * Math.cos(angle)).toFixed(1)},${(y + radius * Math.sin(angle)).toFixed(1)}`;
  });
  return `<polygon points="${corners.join(' ')}"/>`;
}
