import { fill, light, outlineColor, oval, points, polygon, stroke } from '../draw';
import { paintGlyph } from './glyphs';
import type { Still } from './still';

const chest = (wood: string, metal: string) => {
  const edge = (path: string, color: string) => fill(path, color) + stroke(path, outlineColor, 3);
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
};

const titles: [id: number, text: string, color: string][] = [
  [80001, 'laurel-crown', '#ffd34f'],
  [80002, 'crown', '#ff9a5a'],
  [80003, 'dragon-head', '#ff6a5a'],
];

const sign = (glyph: string, color: string) => {
  const board = polygon(points`6,6 78,6 78,62 50,62 42,74 34,62 6,62`);
  return fill(board, '#fff3d4') + stroke(board, '#8a5a34', 4) + paintGlyph(glyph, color, 20, 12, 44);
};

const ribbon = (glyph: string, color: string) => {
  const band = polygon(
    points`6,24 30,24 30,14 130,14 130,24 154,24 142,37 154,50 124,50 124,44 36,44 36,50 6,50 18,37`,
  );
  return (
    light(80, 30, 70, color, 0.5) +
    fill(band, '#8f2f3a') +
    stroke(band, '#f2c04a', 3) +
    paintGlyph(glyph, color, 60, 6, 42)
  );
};

const shadow = fill(oval(40, 14, 38, 12), '#1f2f3a', 0.16) + fill(oval(40, 14, 30, 9), '#1f2f3a', 0.2);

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
  ...titles.map(([id, glyph, color]) => ({
    address: `actor/chenghao/ch_${id}.png`,
    width: 160,
    height: 60,
    draw: () => ribbon(glyph, color),
  })),
];
