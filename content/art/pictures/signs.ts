/*
 * Draws small interface pictures as SVG: treasure chests, signboards for numbered entries, glyphs
 * for board cells, a few marks and a shadow. Little builders share the shapes, and tables supply
 * the glyphs and colours. The list at the end joins them with addresses and sizes, and each
 * picture is made when its draw is called. Two marks have to wait for painted words, so the result
 * of draw may be a promise.
 */
import { fill, light, outlineColor, oval, points, polygon, stroke } from '../draw';
import { paintWords, placed } from '../lettering';
import { paintGlyph } from './glyphs';
import type { Still } from './still';

const chest = (wood: string, metal: string) => {
  const edge = (path: string, color: string) => fill(path, color) + stroke(path, outlineColor, 3);
  // The order builds the chest up: box, lid, shine, then the metal bands over both and the lock
  // over the bands. Small and large chests differ only in their colours.
  return [
    fill(oval(60, 100, 50, 12), '#1f2f3a', 0.25),
    edge('M14 58h92v36q0 8-8 8h-76q-8 0-8-8z', wood),
    edge('M14 58q0-34 46-34t46 34z', wood),
    fill('M20 54q4-24 40-25-26 8-28 25z', '#ffffff', 0.25),
    edge('M12 54h96v10h-96z', metal),
    edge('M26 30l10-4v76h-10zM84 26l10 4v72h-10z', metal),
    edge('M50 50h20v24q-10 10-20 0z', metal),
    fill(oval(60, 62, 4, 5), outlineColor),
  ].join('');
};

const npcSigns: Record<string, [glyph: string, color: string]> = {
  1: ['crossed-swords', '#ffd27a'],
  2: ['shop', '#ffb45a'],
  3: ['scroll-unfurled', '#fff0c0'],
  4: ['anvil', '#cfdcec'],
  5: ['trophy-cup', '#ffcf5a'],
  6: ['treasure-map', '#f0c890'],
  7: ['castle', '#bcd4f0'],
  8: ['horse-head', '#e0a878'],
  9: ['linked-rings', '#ffc0d0'],
  10: ['winged-emblem', '#b8e0ff'],
  11: ['calendar', '#ffb08a'],
  12: ['angel-outfit', '#ffe08a'],
  13: ['paw-print', '#b4e08a'],
  14: ['rolling-dices', '#a8d8ff'],
};

const sign = (glyph: string, color: string) => {
  // A board with its point at 42, 74, in the middle of the lower edge. The glyph, 44 wide from x
  // 20, is centred on the same line.
  const board = polygon(points`6,6 78,6 78,62 50,62 42,74 34,62 6,62`);
  return fill(board, '#fff3d4') + stroke(board, '#8a5a34', 4) + paintGlyph(glyph, color, 20, 12, 44);
};

/** What awaits the piece on the cells of the board in the sky. */
const boardSigns: [glyph: string, color: string][] = [
  ['open-treasure-chest', '#ffc93c'],
  ['crossed-swords', '#ff8a5a'],
  ['perspective-dice-six-faces-random', '#8fd4ff'],
  ['fluffy-wing', '#a8f0d0'],
  ['tornado', '#b0a4e8'],
  ['cut-diamond', '#8af0e0'],
  ['laurel-crown', '#ffd23c'],
];

/** It stands on its cell's plate. */
const onPlate = (glyph: string, color: string) =>
  [
    light(39, 32, 36, '#ffffff', 0.9),
    fill(oval(39, 57, 24, 7), outlineColor, 0.25),
    paintGlyph(glyph, color, 11, 1, 56),
  ].join('');

const marks: Still[] = [
  {
    address: 'sprites/guaiguaisenlin/icon-dz.png',
    width: 90,
    height: 52,
    // The stretch turns the round light into a wide one and moves its centre as well: 26.5 * 1.7
    // is about 45, the middle of the 90 points.
    draw: () =>
      `<g transform="scale(1.7 1)">${light(26.5, 26, 26, '#ffd86a', 0.9)}</g>${paintGlyph('swap-bag', '#ffb84a', 20, 0, 50)}`,
  },
  {
    address: 'sceneactor/ziyuanqiangduo/image-zdz.png',
    width: 130,
    height: 50,
    draw: async () => placed(await paintWords('战斗中', 34, '#ff7a4a'), 65, 25),
  },
  {
    address: 'sceneactor/ziyuanqiangduo/msz-xzz.png',
    width: 130,
    height: 50,
    draw: async () => placed(await paintWords('闲置中', 34, '#9ad0f0'), 65, 25),
  },
];

/**
 * Made once, as it never changes. Where the two ovals overlap their opacities combine to about
 * 0.33, against 0.16 at the rim, which softens the edge.
 */
const shadow = fill(oval(40, 14, 38, 12), '#1f2f3a', 0.16) + fill(oval(40, 14, 30, 9), '#1f2f3a', 0.2);

/**
 * Signboards take their number from the key in the table, but board cells from their place in the
 * list, counted from 1, so moving an entry there gives its glyph to another cell.
 */
export const signs: Still[] = [
  { address: 'sprites/Public/shadow.png', width: 80, height: 28, scale: 1, draw: () => shadow },
  { address: 'res/suijibaoxiang/xiaobaoxiang_1.png', width: 120, height: 116, draw: () => chest('#b5773f', '#e0c9a0') },
  { address: 'res/suijibaoxiang/dabaoxiang_1.png', width: 120, height: 116, draw: () => chest('#a83f4a', '#ffcf4f') },
  ...Object.entries(npcSigns).map(([id, [glyph, color]]) => ({
    address: `sprites/Hud/${id}.png`,
    width: 84,
    height: 78,
    draw: () => sign(glyph, color),
  })),
  ...boardSigns.map(([glyph, color], i) => ({
    address: `sprites/Tianjie/${i + 1}.png`,
    width: 78,
    height: 68,
    soft: true,
    draw: () => onPlate(glyph, color),
  })),
  ...marks,
];
