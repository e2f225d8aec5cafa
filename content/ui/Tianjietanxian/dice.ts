import { type Drawing, drawing } from '../build/drawings';

interface Look {
  light: string;
  dark: string;
  side: string;
  edge: string;
  pip: string;
}

const ivory: Look = { light: '#fffdf4', dark: '#f3dfbc', side: '#c9a274', edge: '#5f4028', pip: '#5a3a24' };
const amethyst: Look = { light: '#e8d4ff', dark: '#a87ae8', side: '#6a42b0', edge: '#35205f', pip: '#fff6c8' };

const pairs = [
  [-22, -20],
  [22, 20],
  [22, -20],
  [-22, 20],
  [-22, 0],
  [22, 0],
];

/** As it lies after the roll: seen from above and a little from the front. */
export function die(pips: number, { light, dark, side, edge, pip } = ivory): Drawing {
  const places = [...pairs.slice(0, pips - (pips % 2)), ...(pips % 2 ? [[0, 0]] : [])];
  const [size, color] = pips === 1 ? [14, '#d8452f'] : [9, pip];
  const dots = places.map(([x, y]) => `<ellipse cx="${64 + x}" cy="${54 + y}" rx="${size}" ry="${size - 0.6}"/>`);
  return drawing(`<svg width="128" height="128">
    <defs><linearGradient id="f" x2=".6" y2="1"><stop offset="0" stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></linearGradient></defs>
    <ellipse cx="64" cy="114" rx="50" ry="10" fill="#120903" opacity=".3"/>
    <rect x="15" y="9" width="98" height="108" rx="24" fill="${edge}"/><rect x="19" y="13" width="90" height="100" rx="21" fill="${side}"/>
    <rect x="19" y="13" width="90" height="84" rx="21" fill="url(#f)"/><rect x="28" y="18" width="72" height="10" rx="5" fill="#fff" opacity=".7"/>
    <g fill="${color}">${dots.join('')}</g></svg>`);
}

export const magicDie = die(5, amethyst);
