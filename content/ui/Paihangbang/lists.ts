import { drawing } from '../build/drawings';
import type { Named } from '../build/fromLists';

/** Over those who lead: each heads a ranking. */
const honours: [words: string, family: string][] = [
  ['至尊之王', 'gold'],
  ['英灵之王', 'jade'],
  ['神之荣耀', 'rose'],
  ['最强领主', 'sky'],
  ['星辰之子', 'lilac'],
];
const metals = ['gold', 'steel', 'hide'];

export const pictures = (): Named[] => [
  ...honours.map(([words, family], i): Named => [`title_${i + 1}`, ribbon(words, family)]),
  ...metals.map((family, i): Named => [`icon-${i + 1}`, rosette(i + 1, family)]),
  ...[...metals, 'paper'].map((family, i): Named => [i < metals.length ? `k${i + 1}` : 'dk2', ground(family)]),
];

function ribbon(words: string, family: string) {
  const band = 'M24 10H156L150 26L156 44H24L30 26Z';
  const tail = 'M30 18H4L14 34L4 50H36V44H26Z';
  return drawing(`<svg width="180" height="56">
    <g fill="$${family}3" stroke="$${family}4" stroke-width="3" stroke-linejoin="round">
      <path d="${tail}"/><path d="${tail}" transform="translate(180 0) scale(-1 1)"/></g>
    <path d="${band}" fill="$${family}2" stroke="$${family}4" stroke-width="3" stroke-linejoin="round"/>
    <path d="M29 14H151L149 20H31Z" fill="#fff" opacity=".35"/>
    <g font-family="ZCOOL KuaiLe" font-size="26" text-anchor="middle">
      <text x="90" y="36" stroke="$${family}4" stroke-width="5" stroke-linejoin="round">${words}</text>
      <text x="90" y="36" fill="$cream">${words}</text></g></svg>`);
}

function rosette(place: number, family: string) {
  return drawing(`<svg width="56" height="58" bleed="1">
    <path d="M14 30L8 55L18 51L25 57L28 36L31 57L38 51L48 55L42 30Z" fill="$rose2" stroke="$rose4" stroke-width="2.5" stroke-linejoin="round"/>
    <circle cx="28" cy="24" r="22" fill="$${family}4"/><circle cx="28" cy="24" r="20" fill="$${family}2"/>
    <circle cx="28" cy="24" r="15" fill="none" stroke="$${family}1" stroke-width="2.5"/>
    <path d="M10 20A18 18 0 0 1 46 20Q28 10 10 20Z" fill="#fff" opacity=".4"/>
    <text x="28" y="33" font-family="ZCOOL KuaiLe" font-size="25" text-anchor="middle" fill="$${family}4">${place}</text></svg>`);
}

/** Of a row, like the card of other lists. */
function ground(family: string) {
  const [rim, face] = family === 'paper' ? ['$paper4', 'url(#paper)'] : [`$${family}3`, 'url(#f)'];
  return drawing(`<svg width="96" height="48" slice="18" bleed="2">
    <defs><linearGradient id="f" x2="0" y2="1"><stop offset="0" stop-color="$${family}1"/><stop offset="1" stop-color="$paper2"/></linearGradient></defs>
    <rect x="3" y="5" width="90" height="42" rx="11" fill="$wood3" opacity=".35" filter="url(#b1)"/>
    <rect x="2" y="2" width="92" height="44" rx="12" fill="${rim}"/><rect x="4" y="4" width="88" height="40" rx="10" fill="${face}"/></svg>`);
}
