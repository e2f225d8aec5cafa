/*
 * Builds small SVG faces by gluing ready-made strings together. Eyes, mouths and extras are drawn
 * once when the module loads, and a mood picks one of each plus a body colour. The face function
 * lays them over the slime's body, so a part must fit the same 64 by 64 grid. The exported stills
 * look their mood up by the catalogue's name and draw it on demand, while the asking picture uses
 * a fixed mood, enlarged over a shadow.
 */
import { faces } from '../catalogue';
import { fill, outlineColor, oval, points, polygon, stroke } from '../draw';
import type { Still } from './still';

const ink = (path: string, width = 3) => stroke(path, outlineColor, width);
/**
 * The two places lie 11 points either side of 32, the middle of the face. The shape is repeated,
 * not mirrored.
 */
const pair = (draw: (x: number) => string) => draw(21) + draw(43);

/**
 * Whatever must mirror is written out for both sides instead of going through the pair helper: the
 * tight eyes start at 15 and 49, which add up to 64, and so do the ends of the angry brows.
 */
const eyes = {
  open: pair((x) => fill(oval(x, 32, 4.5, 6), outlineColor) + fill(oval(x - 1.5, 29.5, 1.7), '#ffffff')),
  wide: pair((x) => fill(oval(x, 31, 7), '#ffffff') + ink(oval(x, 31, 7), 2.2) + fill(oval(x, 31, 2.6), outlineColor)),
  happy: pair((x) => ink(`M${x - 6} 33q6-9 12 0`)),
  closed: pair((x) => ink(`M${x - 6} 31q6 6 12 0`)),
  tight: ink('M15 27l10 5-10 5M49 27l-10 5 10 5'),
  wink: fill(oval(21, 32, 4.5, 6), outlineColor) + fill(oval(19.5, 29.5, 1.7), '#ffffff') + ink('M37 33q6-8 12 0'),
  angry: pair((x) => fill(oval(x, 33, 4.5, 5), outlineColor)) + ink('M13 23l13 6M51 23l-13 6', 3.4),
  hearts: pair((x) => fill(`M${x} 39q-10-7-7-13 4-4 7 1 3-5 7-1 3 6-7 13z`, '#ff4a5e')),
  stars: pair((x) =>
    fill(
      polygon(points`${x},23 ${x + 2},29 ${x + 8},31 ${x + 2},33 ${x},39 ${x - 2},33 ${x - 8},31 ${x - 2},29`),
      '#ffc21e',
    ),
  ),
  dizzy: pair((x) => ink(`M${x - 5} 27l10 10m0-10l-10 10`)),
  cool: fill('M10 26h44v6q-2 9-11 9-8 0-10-9h-2q-2 9-10 9-9 0-11-9z', '#33283c') + ink('M17 29l5 0M39 29l5 0', 1.6),
};

/**
 * Centred on x 32. Where a mouth has both a filling and an outline of the same shape, the outline
 * comes later so the filling can't eat into it.
 */
const mouths = {
  smile: ink('M25 44q7 7 14 0'),
  laugh:
    fill('M21 42h22q-1 13-11 13t-11-13z', '#8c2f3a') +
    fill('M26 51q6-4 12 0-6 7-12 0z', '#ff8a8a') +
    ink('M21 42h22q-1 13-11 13t-11-13z', 2.4),
  flat: ink('M26 46h12'),
  sad: ink('M25 49q7-7 14 0'),
  small: fill(oval(32, 47, 3.6, 4.6), '#8c2f3a') + ink(oval(32, 47, 3.6, 4.6), 2),
  teeth: fill('M22 43h20v8h-20z', '#ffffff') + ink('M22 43h20v8h-20zM28 43v8M36 43v8', 2.2),
  tongue: ink('M25 44q7 6 14 0') + fill('M29 47h8v5q-4 5-8 0z', '#ff7a8a'),
};

const extras = {
  none: '',
  blush: fill(oval(13, 42, 5, 3), '#ff6a7a', 0.6) + fill(oval(51, 42, 5, 3), '#ff6a7a', 0.6),
  tears: fill('M15 38h8v18q-4 4-8 0zM41 38h8v18q-4 4-8 0z', '#8fe0ff', 0.95),
  drop: fill('M53 12q8 11 0 14-8-3 0-14z', '#8fd8ff') + ink('M53 12q8 11 0 14-8-3 0-14z', 1.8),
  sleep: ink('M44 8h8l-8 9h8M55 1h5l-5 6h5', 2.4),
  vein: ink('M46 11q5 1 4-5M58 12q-5-1-4-6M46 15q5 0 4 5M58 16q-5 0-4 4', 2.4),
  steam: fill(oval(6, 12, 6, 4), '#ffffff', 0.9) + fill(oval(58, 12, 6, 4), '#ffffff', 0.9),
};

type Mood = [eyes: keyof typeof eyes, mouth: keyof typeof mouths, extra: keyof typeof extras, color: string];

const blue = '#7fd0f0';
/**
 * The key is the name in the catalogue, and the compiler doesn't compare the two. A name without a
 * row here makes the face throw when it is drawn, not when the module loads.
 */
const moods: Record<string, Mood> = {
  微笑: ['open', 'smile', 'blush', blue],
  大笑: ['happy', 'laugh', 'blush', blue],
  眨眼: ['wink', 'tongue', 'blush', blue],
  喜欢: ['hearts', 'laugh', 'blush', '#ffb0c8'],
  崇拜: ['stars', 'small', 'blush', '#ffe08a'],
  得意: ['cool', 'smile', 'none', blue],
  害羞: ['closed', 'smile', 'blush', '#ffc0cc'],
  惊讶: ['wide', 'small', 'drop', blue],
  无语: ['closed', 'flat', 'drop', '#b8c8d8'],
  难过: ['open', 'sad', 'drop', '#8fb8e0'],
  大哭: ['tight', 'laugh', 'tears', '#8fb8e0'],
  生气: ['angry', 'sad', 'vein', '#ff9a7a'],
  怒吼: ['angry', 'teeth', 'steam', '#ff7a5a'],
  晕倒: ['dizzy', 'small', 'none', '#c4e08a'],
  睡觉: ['closed', 'small', 'sleep', '#b8b0e8'],
  加油: ['tight', 'teeth', 'blush', '#ffc25a'],
};

/** A slime in a mood, on 64 by 64 points. */
function face([look, mouth, extra, color]: Mood) {
  const body = 'M32 5c18 0 28 17 28 33 0 14-8 21-28 21S4 52 4 38C4 22 14 5 32 5z';
  const gleam = fill(oval(19, 15, 6, 3.5, -35), '#ffffff', 0.8);
  // The gleam goes under the outline and the features over it. Extras come last, so tears, which
  // begin at y 38, run over the cheeks and the mouth.
  return fill(body, color) + gleam + stroke(body, outlineColor, 3.4) + eyes[look] + mouths[mouth] + extras[extra];
}

/** It sits on the ground and looks at the player, on 112 by 108 points. */
export const asking = () =>
  fill(oval(56, 100, 46, 7), '#2c1a0e', 0.28) +
  `<g transform="translate(5 2) scale(1.6)">${face(['open', 'small', 'blush', blue])}</g>`;

export const faceStills: Still[] = faces.map(({ id, name }) => ({
  address: `sprites/Emoji/${id}.png`,
  width: 64,
  height: 64,
  scale: 0.625,
  draw: () => face(moods[name]),
}));
