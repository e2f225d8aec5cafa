/** Trees, houses and whatever else stands on a map, each drawn once and used many times. The origin is the foot. */
import {
  curve, darker, fill, lighter, limb, outlineColor, oval, polygon, range, round, stroke, transform,
} from '../art/draw';
import { Ink } from '../art/ink';

const flat = { line: 0, shade: 0 } as const;
const shadow = (width: number, height = width * 0.36, x = 10) => fill(oval(x, -2, width, height), '#2c4a3a', 0.28);

/** Round clumps of leaves with one outline and a lit top. */
function leaves(ink: Ink, color: string, clumps: number[][]) {
  for (const [x, y, size] of clumps) ink.shape(oval(x, y, size, size * 0.88), color, flat);
  const shading = clumps.map(([x, y, size]) => {
    const under = fill(oval(x + size * 0.05, y + size * 0.22, size * 0.98, size * 0.7), darker(color, 0.2));
    const body = fill(oval(x - size * 0.08, y - size * 0.12, size * 0.86, size * 0.7), color);
    return under + body + fill(oval(x - size * 0.25, y - size * 0.4, size * 0.45, size * 0.3), lighter(color, 0.28));
  });
  return ink.detail(shading.join(''));
}

const dots = (places: number[][], size: number, color: string) =>
  places.map(([x, y]) => fill(oval(x, y, size), color)).join('');

function tree(color: string, fruit?: string) {
  const ink = new Ink().at(0).shape(limb([[0, -4], [-3, -40], [4, -90]], [34, 22, 26], false), '#94603f', { shade: [-6, 0] });
  const crown = [[-52, -112, 46], [50, -108, 48], [0, -92, 46], [-26, -158, 46], [30, -154, 44], [2, -186, 34]];
  leaves(ink.at(1), color, crown);
  if (fruit) ink.detail(dots([[-60, -120], [-20, -170], [24, -120], [58, -112], [34, -164], [-24, -110], [4, -196]], 7, fruit));
  return shadow(86) + ink.svg(8);
}

function pine(color: string, snow = false) {
  const ink = new Ink().at(0).shape(limb([[0, -2], [0, -50]], [24, 20], false), '#85573f', { shade: [-5, 0] });
  [[-34, 78, 74], [-84, 64, 70], [-134, 48, 72]].forEach(([y, width, height], i) => {
    // biome-ignore format: from the left tip over the top to the right and back
    const boughs = curve([[-width, y], [-width * 0.45, y - height * 0.45], [0, y - height - 14], [width * 0.45, y - height * 0.45],
      [width, y], [width * 0.5, y + 6], [0, y + 12], [-width * 0.5, y + 6]], true, 0.1);
    const cover = curve([[-width * 0.62, y - height * 0.32], [0, y - height - 20], [width * 0.62, y - height * 0.32], [width * 0.2, y - height * 0.42], [-width * 0.2, y - height * 0.36]]);
    ink.at(i + 1).shape(boughs, color, { line: 3, shade: [-14, -9], inside: snow ? fill(cover, '#ffffff', 0.92) : '' });
  });
  return shadow(72) + ink.svg(8);
}

function bamboo() {
  const ink = new Ink();
  [[-34, 190, -12], [-8, 236, -2], [20, 206, 8], [44, 168, 18]].forEach(([x, height, bend], i) => {
    const joints = [0.2, 0.4, 0.6, 0.8].map((share) => stroke(`M${x - 12} ${round(-height * share)}h34`, '#6f9a44', 3)).join('');
    const cane = limb([[x, 0], [x + bend * 0.3, -height * 0.5], [x + bend, -height]], [13, 12, 8]);
    ink.at(i).shape(cane, '#a5cf62', { line: 1.5, shade: [-3, 0], inside: joints });
    for (let leaf = 0; leaf < 5; leaf++) {
      const y = -height * (0.5 + leaf * 0.12);
      const side = leaf % 2 ? 1 : -1;
      ink.shape(polygon([[x + bend * 0.7, y], [x + side * 24, y - 18], [x + side * 52, y - 4], [x + side * 24, y - 3]]), '#7fba50', flat);
    }
  });
  return shadow(70) + ink.svg(5);
}

function rock(size: number, color = '#b3aca6') {
  const outline = [[-44, 0], [-50, -22], [-26, -50], [8, -56], [38, -36], [48, -6], [30, 4], [-20, 5]];
  const path = polygon(outline.map(([x, y]) => [x * size, y * size]));
  return shadow(48 * size, 17 * size) + new Ink().at(0).shape(path, color, { line: 0, shade: [-10, -12] }).svg(7);
}

function bush(color: string, berries?: string) {
  const ink = leaves(new Ink().at(0), color, [[-30, -20, 26], [28, -20, 28], [0, -32, 32]]);
  if (berries) ink.detail(dots([[-30, -28], [6, -44], [32, -24], [-4, -18]], 6, berries));
  return shadow(52, 15) + ink.svg(7);
}

const flowers = (color: string) =>
  [[-30, 0], [-6, -16], [20, 2], [38, -14], [4, 14]]
    .map(([x, y]) => stroke(`M${x} ${y + 10}v-8`, '#5f9a4a', 3) + fill(oval(x, y - 3, 6.5), color) + fill(oval(x, y - 3, 2.6), '#fff3b0'))
    .join('');

const tuft = (color: string) => stroke('M-14 0q-2-12-8-18M-4 0q0-14 2-24M6 0q3-10 10-18', color, 4.5);

interface HouseLook {
  width: number;
  roof: string;
  wall: string;
  shop?: boolean;
  floors?: 1 | 2;
}

const storey = 118;

function house({ width, roof, wall, shop = false, floors = 1 }: HouseLook) {
  const ink = new Ink();
  drawStorey(ink.at(0), 0, width, wall, true);
  drawRoof(ink.at(1), -storey + 8, width, floors > 1 ? 64 : 112, roof);
  if (floors > 1) {
    drawStorey(ink.at(2), -storey - 44, width * 0.74, wall, false);
    drawRoof(ink.at(3), -2 * storey - 36, width * 0.76, 104, roof);
  }
  if (shop) drawShopFront(ink.at(4), width);
  const ground = fill(`M${-width / 2} -8h${width + 34}l-20 34h${-width}z`, '#2c4a3a', 0.3);
  return transform(ground + ink.svg(7), 'scale(1.25)');
}

function drawStorey(ink: Ink, y: number, width: number, wall: string, atGround: boolean) {
  const frame = (x: number) => `M${x - 26} ${y - 92}h52v46h-52z`;
  const bars = (x: number) => `M${x - 9} ${y - 92}v46M${x + 9} ${y - 92}v46M${x - 26} ${y - 69}h52`;
  const pane = (x: number) => fill(frame(x), '#ffe3a0') + stroke(frame(x) + bars(x), '#7d4a36', 4);
  const door = [
    fill(`M-32 ${y}v-84h64v84z`, '#7d4433'),
    stroke(`M-32 ${y}v-84h64v84M0 ${y}v-84`, outlineColor, 4),
    fill(oval(-8, y - 40, 3.5), '#f5c04f'),
    fill(oval(8, y - 40, 3.5), '#f5c04f'),
  ].join('');
  const inside = [
    fill(`M${-width / 2} ${y - storey}h${width}v34h${-width}z`, darker(wall, 0.4), 0.55),
    fill(`M${-width / 2} ${y - 16}h${width}v16h${-width}z`, '#a89a92'),
    pane(-width * 0.31),
    pane(width * 0.31),
    atGround ? door : pane(0),
  ].join('');
  const walls = polygon([[-width / 2, y], [-width / 2, y - storey], [width / 2, y - storey], [width / 2, y]]);
  ink.shape(walls, wall, { ...flat, inside });
  for (const share of [-0.49, -0.16, 0.16, 0.49]) {
    const x = share * width;
    const edges = `M${round(x - 7)} ${y - storey}v${storey}M${round(x + 7)} ${y - storey}v${storey}`;
    ink.detail(fill(`M${round(x - 7)} ${y - storey}h14v${storey}h-14z`, '#b5473a') + stroke(edges, outlineColor, 2.5));
  }
}

function drawRoof(ink: Ink, y: number, width: number, height: number, color: string) {
  const eaves = width * 0.63;
  const ridge = width * 0.36;
  const path = [
    `M${-ridge} ${y - height}Q${-ridge - 14} ${y - height * 0.32} ${-eaves} ${y - 26}`,
    `Q${-eaves + 26} ${y + 12} ${-eaves + 64} ${y + 12}L${eaves - 64} ${y + 12}`,
    `Q${eaves - 26} ${y + 12} ${eaves} ${y - 26}Q${ridge + 14} ${y - height * 0.32} ${ridge} ${y - height}Z`,
  ].join('');
  const rows = range(19, (i) => {
    const share = (i - 9) / 9;
    const bend = `${round(share * ridge * 1.06)} ${round(y - height * 0.4)}`;
    return stroke(`M${round(share * ridge)} ${y - height}Q${bend} ${round(share * eaves)} ${y + 12}`, darker(color, 0.42), 4);
  });
  const sheen = fill(`M${-ridge - 30} ${y - height}h${2 * ridge + 60}v${height * 0.3}h${-2 * ridge - 60}z`, lighter(color, 0.3), 0.35);
  ink.shape(path, color, { line: 0, shade: [0, -16], inside: rows.join('') + sheen });
  const cap = [
    `M${-ridge - 22} ${y - height - 14}Q${-ridge} ${y - height + 2} 0 ${y - height}`,
    `Q${ridge} ${y - height + 2} ${ridge + 22} ${y - height - 14}L${ridge + 14} ${y - height + 12}L${-ridge - 14} ${y - height + 12}Z`,
  ].join('');
  ink.shape(cap, darker(color, 0.3), flat);
}

function drawShopFront(ink: Ink, width: number) {
  ink.shape(`M-62 ${-storey + 14}h124v34h-124z`, '#8a3f34', { line: 3, shade: 0, inside: dots([[-36, -storey + 31], [0, -storey + 31], [36, -storey + 31]], 9, '#f7cf6a') });
  for (const side of [-1, 1]) {
    const x = side * width * 0.47;
    ink.shape(oval(x, -72, 17, 20), '#e8452f', { line: 3, inside: fill(oval(x, -72, 7, 18), '#ff9a5a') });
    ink.detail(stroke(`M${round(x)} -52v16`, '#f5c04f', 5));
  }
}

function stall(color: string) {
  const ink = new Ink().at(0).shape('M-70-44h140v40h-140z', '#b57a4a', { line: 3, shade: [0, -10] });
  const goods = [-50, -25, 0, 25, 50].map((x, i) => fill(oval(x, -50, 12, 10), ['#e8503f', '#f5b93c', '#8fc04f'][i % 3]));
  ink.detail(goods.join('')).shape('M-74-44h8v-80h-8zM66-44h8v-80h-8z', '#8a5a3a', { line: 2, shade: 0 });
  const awning = `M-70-166h140l20 50${'q-15 16-30 0'.repeat(6)}z`;
  const stripes = [-62, -20, 22, 62].map((x) => fill(polygon([[x - 8, -168], [x + 11, -168], [x + 14, -100], [x - 12, -100]]), '#fff3dc'));
  ink.at(1).shape(awning, color, { line: 3, shade: 0, inside: stripes.join('') });
  return shadow(86, 18) + ink.svg(7);
}

function fountain() {
  const basin = 'M-110-34a110 44 0 0 1 220 0v26a110 44 0 0 1-220 0z';
  const water = fill(oval(0, -36, 92, 33), '#69bfd8') + stroke(oval(0, -36, 92, 33), outlineColor, 3) + stroke(oval(-8, -34, 56, 17), '#c9f0f7', 4);
  const jets = 'M-40-100q-20 10-24 50M40-100q20 10 24 50M0-112q-4-34-16-30M0-112q4-34 16-30';
  const ink = new Ink().at(0).shape(basin, '#c9bfb4', { line: 3, shade: [-8, -14] }).detail(water);
  ink.at(1).shape('M-16-30l4-78h24l4 78z', '#b8aca2', { line: 3 });
  ink.shape('M-50-110q50 34 100 0q-6 26-50 28q-44-2-50-28z', '#d8cfc4', { line: 3 }).detail(stroke(jets, '#dff6fb', 7));
  return shadow(120, 34) + ink.svg(8);
}

function lamp() {
  const ink = new Ink().at(0).shape('M-5 0v-110h10v110z', '#7d4a36', { line: 2, shade: 0 });
  ink.shape(oval(0, -122, 20, 23), '#e8452f', { line: 3, inside: fill(oval(0, -122, 8, 21), '#ffb45a') });
  return shadow(20, 7, 5) + ink.svg(6);
}

function fence() {
  const posts = range(5, (i) => `M${-76 + i * 36} 2v-44l6-8 6 8v44z`).join('');
  const ink = new Ink().at(0).shape('M-84-30h168v8h-168zM-84-14h168v8h-168z', '#c99a68', { line: 2, shade: 0 });
  return ink.shape(posts, '#dcb07c', { line: 2, shade: 0 }).svg(5);
}

function field(color: string) {
  const bed = fill('M-170-120h340v130h-340z', '#b08450') + stroke('M-170-120h340v130h-340z', '#8f6a3c', 5);
  const rows = range(4, (row) => range(9, (i) => {
    const [x, y] = [-150 + i * 37, -92 + row * 30];
    return stroke(`M${x} ${y + 8}v-12m-8 4q8-2 8 8q0-10 8-8`, darker(color, 0.2), 4) + fill(oval(x, y - 8, 6), color);
  }).join(''));
  return bed + rows.join('');
}

function tent(color: string) {
  const ink = new Ink().at(0).shape(polygon([[-110, 0], [0, -150], [110, 0]]), color, { line: 3, shade: [-14, 0] });
  ink.shape(polygon([[-34, 0], [0, -110], [34, 0]]), darker(color, 0.55), { line: 3, shade: 0 });
  return shadow(120, 26) + ink.detail(stroke('M0-150v-34m0 0l34 8-34 12', '#e8452f', 6)).svg(7);
}

export interface Scenery {
  svg: string;
  /** Half width and depth of what nobody can walk through; none for flowers and grass. */
  solid?: [width: number, depth: number];
}

const trunk: [number, number] = [30, 18];

export const scenery: Record<string, Scenery> = {
  oak: { svg: tree('#6fb04a'), solid: trunk },
  apple: { svg: tree('#86bd4c', '#f08a3c'), solid: trunk },
  peach: { svg: tree('#f7a8b4', '#fff0f2'), solid: trunk },
  maple: { svg: tree('#ee9440'), solid: trunk },
  redMaple: { svg: tree('#d9603a'), solid: trunk },
  pine: { svg: pine('#4f9a5c'), solid: trunk },
  youngPine: { svg: pine('#66a956'), solid: trunk },
  snowPine: { svg: pine('#4a8a78', true), solid: trunk },
  bamboo: { svg: bamboo(), solid: [56, 16] },
  rock: { svg: rock(1), solid: [46, 18] },
  darkRock: { svg: rock(1.2, '#8a7f8a'), solid: [54, 20] },
  pebble: { svg: rock(0.5) },
  bush: { svg: bush('#74b04c') },
  berries: { svg: bush('#66a54c', '#e8503f') },
  snowBush: { svg: bush('#dfeaf4') },
  redFlowers: { svg: flowers('#f0705a') },
  whiteFlowers: { svg: flowers('#ffffff') },
  yellowFlowers: { svg: flowers('#ffc93c') },
  tuft: { svg: tuft('#7fb04e') },
  dryTuft: { svg: tuft('#b89a5a') },
  fountain: { svg: fountain(), solid: [115, 44] },
  lamp: { svg: lamp(), solid: [10, 8] },
  fence: { svg: fence(), solid: [84, 10] },
  wheat: { svg: field('#f2c04a'), solid: [170, 60] },
  cabbage: { svg: field('#8fd05a'), solid: [170, 60] },
  tent: { svg: tent('#e9dcc0'), solid: [100, 30] },
  redTent: { svg: tent('#c25a44'), solid: [100, 30] },
  home: { svg: house({ width: 270, roof: '#7a8fa8', wall: '#fff0d6' }), solid: [180, 70] },
  cottage: { svg: house({ width: 300, roof: '#c9764a', wall: '#ffe9c8' }), solid: [200, 70] },
  shop: { svg: house({ width: 340, roof: '#5f9a94', wall: '#fff0d6', shop: true }), solid: [225, 70] },
  inn: { svg: house({ width: 380, roof: '#b8564a', wall: '#fff0d6', shop: true, floors: 2 }), solid: [250, 70] },
  stall: { svg: stall('#e0563f'), solid: [76, 24] },
  blueStall: { svg: stall('#4f92b8'), solid: [76, 24] },
};
