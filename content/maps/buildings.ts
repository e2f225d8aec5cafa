// biome-ignore-all format: points belong in pairs

/** Houses, walls, and what stands in the streets. The origin is the middle of the foot. */
import { darker, fill, light, lighter, outlineColor, oval, polygon, range, round, stroke, transform } from '../art/draw';
import { Ink } from '../art/ink';
import { dots, flat, shadow } from './shapes';

/**
 * Widths are those before `house` enlarges them. Below about 187 the windows run into the door,
 * and with two floors, whose upper one has a third window in the middle, below about 227 they run
 * into each other.
 */
interface HouseLook {
  width: number;
  roof: string;
  wall: string;
  shop?: boolean;
  floors?: 1 | 2;
}

/**
 * The height of one storey's wall. Roofs, the upper floor and the shop sign are all placed by it.
 */
const storey = 118;

export function house({ width, roof, wall, shop = false, floors = 1 }: HouseLook) {
  const ink = new Ink();
  drawStorey(ink.at(0), 0, width, wall, true);
  // A roof is set 8 below the top of its wall, and its eaves hang 12 lower still, so they cover
  // the upper 20 of the wall and no gap shows. A roof with a floor above it is kept low.
  drawRoof(ink.at(1), -storey + 8, width, floors > 1 ? 64 : 112, roof);
  if (floors > 1) {
    // The upper floor's foot is at -162, while the lower roof's ridge is at -174. So it stands 12
    // deep in that roof, and must be drawn at a greater depth to hide the ridge behind it.
    drawStorey(ink.at(2), -storey - 44, width * 0.74, wall, false);
    drawRoof(ink.at(3), -2 * storey - 36, width * 0.76, 104, roof);
  }
  if (shop) drawShopFront(ink.at(4), width);
  const ground = fill(`M${-width / 2} -8h${width + 34}l-20 34h${-width}z`, '#2c4a3a', 0.3);
  // Scaling is about the origin, so the foot stays in place while a storey of 118 becomes 147.5
  // high.
  return transform(ground + ink.svg(7), 'scale(1.25)');
}

/**
 * `y` is the foot of the wall, and everything is measured upwards from it, so the same code serves
 * a ground floor at 0 and an upper one at -162. The gate sets a storey on its wall in this way
 * too.
 */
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
  // Later pieces cover earlier ones: the shade beneath the eaves goes first, then the stone base,
  // and the door comes last because it must interrupt that base.
  const inside = [
    fill(`M${-width / 2} ${y - storey}h${width}v34h${-width}z`, darker(wall, 0.4), 0.55),
    fill(`M${-width / 2} ${y - 16}h${width}v16h${-width}z`, '#a89a92'),
    pane(-width * 0.31),
    pane(width * 0.31),
    atGround ? door : pane(0),
  ].join('');
  const walls = polygon([[-width / 2, y], [-width / 2, y - storey], [width / 2, y - storey], [width / 2, y]]);
  ink.shape(walls, wall, { ...flat, inside });
  // The outer posts straddle the corners: on a wall 200 wide they reach from 91 to 105, 5 beyond
  // its edge. That is why they are added as detail and not as part of `inside`.
  for (const share of [-0.49, -0.16, 0.16, 0.49]) {
    const x = share * width;
    const edges = `M${round(x - 7)} ${y - storey}v${storey}M${round(x + 7)} ${y - storey}v${storey}`;
    ink.detail(fill(`M${round(x - 7)} ${y - storey}h14v${storey}h-14z`, '#b5473a') + stroke(edges, outlineColor, 2.5));
  }
}

/**
 * `y` lies near the eaves, whose lower edge is at `y + 12` and whose tips turn up to `y - 26`;
 * `height` is counted from `y` to the ridge. A width of 200 gives a ridge 144 wide and eaves 252
 * wide. Below a width of about 102 the two lower corners would cross.
 */
export function drawRoof(ink: Ink, y: number, width: number, height: number, color: string) {
  const eaves = width * 0.63;
  const ridge = width * 0.36;
  const path = [
    `M${-ridge} ${y - height}Q${-ridge - 14} ${y - height * 0.32} ${-eaves} ${y - 26}`,
    `Q${-eaves + 26} ${y + 12} ${-eaves + 64} ${y + 12}L${eaves - 64} ${y + 12}`,
    `Q${eaves - 26} ${y + 12} ${eaves} ${y - 26}Q${ridge + 14} ${y - height * 0.32} ${ridge} ${y - height}Z`,
  ].join('');
  // The nineteen rows run from share -1 to 1, evenly spread along ridge and eaves alike. The
  // middle one is straight. At width 200 the last goes from x 72 to 126, bending near 76, so that
  // it follows the hollow slope.
  const rows = range(19, (i) => {
    const share = (i - 9) / 9;
    const bend = `${round(share * ridge * 1.06)} ${round(y - height * 0.4)}`;
    return stroke(`M${round(share * ridge)} ${y - height}Q${bend} ${round(share * eaves)} ${y + 12}`, darker(color, 0.42), 4);
  });
  const sheen = fill(`M${-ridge - 30} ${y - height}h${2 * ridge + 60}v${height * 0.3}h${-2 * ridge - 60}z`, lighter(color, 0.3), 0.35);
  ink.shape(path, color, { line: 0, shade: [0, -16], inside: rows.join('') + sheen });
  // The cap is drawn after the roof and hides where the rows begin. Its ends rise 14 above the
  // ridge, so a roof takes up that much more than `height`.
  const cap = [
    `M${-ridge - 22} ${y - height - 14}Q${-ridge} ${y - height + 2} 0 ${y - height}`,
    `Q${ridge} ${y - height + 2} ${ridge + 22} ${y - height - 14}L${ridge + 14} ${y - height + 12}L${-ridge - 14} ${y - height + 12}Z`,
  ].join('');
  ink.shape(cap, darker(color, 0.3), flat);
}

function drawShopFront(ink: Ink, width: number) {
  // The board spans -104 to -70 and thus overlaps the top of the door, which is at -84. It must
  // therefore be drawn after the ground floor.
  ink.shape(`M-62 ${-storey + 14}h124v34h-124z`, '#8a3f34', {
    line: 3,
    shade: 0,
    inside: dots([[-36, -storey + 31], [0, -storey + 31], [36, -storey + 31]], 9, '#f7cf6a'),
  });
  for (const side of [-1, 1]) {
    const x = side * width * 0.47;
    ink.shape(oval(x, -72, 17, 20), '#e8452f', { line: 3, inside: fill(oval(x, -72, 7, 18), '#ff9a5a') });
    ink.detail(stroke(`M${round(x)} -52v16`, '#f5c04f', 5));
  }
}

export function stall(color: string) {
  const ink = new Ink().at(0).shape('M-70-44h140v40h-140z', '#b57a4a', { line: 3, shade: [0, -10] });
  const goods = [-50, -25, 0, 25, 50].map((x, i) =>
    fill(oval(x, -50, 12, 10), ['#e8503f', '#f5b93c', '#8fc04f'][i % 3]),
  );
  ink.detail(goods.join('')).shape('M-74-44h8v-80h-8zM66-44h8v-80h-8z', '#8a5a3a', { line: 2, shade: 0 });
  // Six scallops of 30 make 180, which is the top edge of 140 plus 20 of slant on either side. If
  // one of these changes, so must the others, or the awning closes crookedly.
  const awning = `M-70-166h140l20 50${'q-15 16-30 0'.repeat(6)}z`;
  const stripes = [-62, -20, 22, 62].map((x) =>
    fill(polygon([[x - 8, -168], [x + 11, -168], [x + 14, -100], [x - 12, -100]]), '#fff3dc'),
  );
  ink.at(1).shape(awning, color, { line: 3, shade: 0, inside: stripes.join('') });
  return shadow(86, 18) + ink.svg(7);
}

export function fountain() {
  const basin = 'M-110-34a110 44 0 0 1 220 0v26a110 44 0 0 1-220 0z';
  const water =
    fill(oval(0, -36, 92, 33), '#69bfd8') +
    stroke(oval(0, -36, 92, 33), outlineColor, 3) +
    stroke(oval(-8, -34, 56, 17), '#c9f0f7', 4);
  const jets = 'M-40-100q-20 10-24 50M40-100q20 10 24 50M0-112q-4-34-16-30M0-112q4-34 16-30';
  const ink = new Ink()
    .at(0)
    .shape(basin, '#c9bfb4', { line: 3, shade: [-8, -14] })
    .detail(water);
  // The column has a greater depth than basin and water, so it stands in the water and not behind
  // it.
  ink.at(1).shape('M-16-30l4-78h24l4 78z', '#b8aca2', { line: 3 });
  ink.shape('M-50-110q50 34 100 0q-6 26-50 28q-44-2-50-28z', '#d8cfc4', { line: 3 }).detail(stroke(jets, '#dff6fb', 7));
  return shadow(120, 34) + ink.svg(8);
}

export function lamp() {
  const ink = new Ink().at(0).shape('M-5 0v-110h10v110z', '#7d4a36', { line: 2, shade: 0 });
  ink.shape(oval(0, -122, 20, 23), '#e8452f', { line: 3, inside: fill(oval(0, -122, 8, 21), '#ffb45a') });
  return shadow(20, 7, 5) + ink.svg(6) + light(0, -122, 54, '#ffd27a', 0.6);
}

export function tent(color: string) {
  const ink = new Ink().at(0).shape(polygon([[-110, 0], [0, -150], [110, 0]]), color, { line: 3, shade: [-14, 0] });
  ink.shape(polygon([[-34, 0], [0, -110], [34, 0]]), darker(color, 0.55), { line: 3, shade: 0 });
  return shadow(120, 26) + ink.detail(stroke('M0-150v-34m0 0l34 8-34 12', '#e8452f', 6)).svg(7);
}

const stone = '#cdbfa8';
const mortar = '#9c8a74';
const lacquer = '#b5473a';

/** Courses of blocks for a wall's face. */
function blocks(left: number, top: number, width: number, height: number) {
  // Rows and joints are rounded up, so a face is filled but may be overshot: a height of 230 gives
  // 9 rows, 234 in all. Odd rows are shifted by 32, half a block. Only 256 by 104, as the town
  // wall has it, comes out even, so the other callers pass the result as `inside`.
  const courses = range(Math.ceil(height / 26), (row) => {
    const y = top + row * 26;
    const joints = range(Math.ceil(width / 64), (i) => `M${left + i * 64 + (row % 2) * 32} ${y}v26`);
    return `M${left} ${y}h${width}${joints.join('')}`;
  });
  return stroke(courses.join(''), mortar, 3.5);
}

/** A piece of the town's wall. Its ends are open, so that pieces join. */
export function townWall() {
  // Battlements are 44 wide with gaps of 20, and 10 are left free at either end of the 256. Pieces
  // set 256 apart therefore continue the pattern, and overlap by 4, since the wall itself is 260
  // wide.
  const crown = range(4, (i) => `M${-128 + i * 64 + 10} -128v-34h44v34`).join('');
  return [
    fill('M-130-8h262l-14 30h-248z', '#2c4a3a', 0.3),
    fill('M-130-128h260v128h-260z', stone),
    fill('M-130-128h260v20h-260z', lighter(stone, 0.5)),
    fill('M-130-30h260v30h-260z', darker(stone, 0.16)),
    blocks(-128, -106, 256, 104),
    fill(crown, lighter(stone, 0.3)),
    stroke(`${crown}M-130 0h260M-130-128h260M-130-108h260`, outlineColor, 5),
  ].join('');
}

export function tower() {
  const ink = new Ink()
    .at(0)
    .shape('M-92 0l8-230h168l8 230z', stone, { line: 3, shade: [-14, 0], inside: blocks(-100, -230, 200, 230) });
  ink.detail(fill('M-16-150v-40q16-22 32 0v40z', '#5a4038') + stroke('M-16-150v-40q16-22 32 0v40z', outlineColor, 4));
  drawRoof(ink.at(1), -232, 190, 96, '#7a8fa8');
  return shadow(120, 30) + ink.svg(8);
}

/** The street runs through the arch in the middle. */
export function gate() {
  const arch = 'M-118 0v-112q0-66 118-66t118 66v112z';
  const ink = new Ink()
    .at(0)
    .shape('M-280 0l10-220h540l10 220z', stone, { line: 3, shade: [-14, 0], inside: blocks(-300, -220, 600, 220) });
  // The arch is painted on the wall, not cut out of it, so nothing drawn behind the gate shows
  // through. The dark vault goes over the pale opening, and the outline over both.
  ink.detail(
    fill(arch, '#8f7a62') +
      fill('M-118-20v-92q0-66 118-66t118 66v92q-40-70-118-70t-118 70z', '#4d3a34', 0.75) +
      stroke(arch, outlineColor, 7),
  );
  ink.shape('M-70-214h140v44h-140z', '#8a3f34', {
    line: 4,
    shade: 0,
    inside: dots([[-40, -192], [0, -192], [40, -192]], 11, '#f7cf6a'),
  });
  // The storey's foot is 2 above the wall's top at -220. Its own top is then at -340, and the roof
  // at -330 hangs over it.
  drawStorey(ink.at(1), -222, 400, '#fff0d6', false);
  drawRoof(ink.at(2), -330, 420, 120, '#b8564a');
  for (const side of [-1, 1]) ink.detail(pennant(side * 200));
  return shadow(300, 40) + ink.svg(8);
}

function pennant(x: number) {
  const cloth = `M${x - 22} -206h44v96l-22-16l-22 16z`;
  return fill(cloth, '#e8452f') + stroke(cloth, outlineColor, 4) + fill(oval(x, -168, 12), '#f7cf6a');
}

/** An arch of honour over a street. */
export function archway() {
  const ink = new Ink();
  for (const x of [-150, 150]) {
    ink.at(0).shape(`M${x - 13} 0v-250h26v250z`, lacquer, { line: 2.5, shade: [-6, 0] });
    ink.shape(`M${x - 24} 0v-34h48v34z`, stone, { line: 2.5, shade: [-6, -4] });
  }
  ink.at(1).shape('M-176-236h352v26h-352z', '#c9564a', { line: 3, shade: 0 });
  ink.shape('M-162-196h324v16h-324z', '#4f8f8a', { line: 3, shade: 0 });
  ink.shape('M-58-232h116v46h-116z', '#2f5f70', {
    line: 3,
    shade: 0,
    inside: dots([[-32, -209], [0, -209], [32, -209]], 9, '#f7cf6a'),
  });
  drawRoof(ink.at(2), -242, 320, 54, '#5f9a94');
  // Each post gets a shadow of its own, 10 to the right of it, so that the street between them
  // stays bare.
  return shadow(30, 10, -140) + shadow(30, 10, 160) + ink.svg(7);
}

export function pavilion() {
  const ink = new Ink().at(0).shape('M-170 0l18-34h304l18 34z', stone, { line: 3, shade: [0, -12] });
  ink.shape('M-120-34v-34h240v34z', '#c98f5a', { line: 3, shade: [0, -10] });
  for (const x of [-128, -46, 46, 128]) ink.shape(`M${x - 9} -30v-150h18v150z`, lacquer, { line: 2.5, shade: [-5, 0] });
  drawRoof(ink.at(1), -176, 290, 130, '#5f9a94');
  // The knob is placed by hand: the ridge is at -176 - 130 = -306, and the knob reaches down to
  // -305. Another roof height needs another knob.
  return (
    shadow(190, 40) +
    ink.detail(fill(oval(0, -322, 14, 17), '#f5c04f') + stroke(oval(0, -322, 14, 17), outlineColor, 4)).svg(7)
  );
}

export function bench() {
  const ink = new Ink()
    .at(0)
    .shape('M-58-30h116v12h-116zM-48-20h12v20h-12zM36-20h12v20h-12z', '#b57a4a', { line: 2, shade: [0, -3] });
  return shadow(62, 12) + ink.shape('M-58-58h116v12h-116z', '#c98f5a', { line: 2, shade: 0 }).svg(6);
}

export function crates() {
  const ink = new Ink().at(0).shape('M-60 0v-52h56v52z', '#c98f5a', {
    line: 2.5,
    shade: [-6, -6],
    inside: stroke('M-60-52l56 52M-4-52l-56 52', '#94603f', 5),
  });
  ink.at(1).shape('M4 0q-8-30 0-58h46q8 28 0 58z', '#b57a4a', {
    line: 2.5,
    shade: [-8, 0],
    inside: stroke('M0-44h56M0-14h56', '#7d4a36', 6),
  });
  return shadow(70, 16) + ink.svg(6);
}

/** A cell of a board game, let into the road. */
export function plate(color: string) {
  // Full discs are laid on each other from the largest to the smallest, so only the rim of each is
  // left to see. In another order the large ones would hide the rest.
  const ring = (size: number, tint: string) => fill(oval(0, 0, size, size * 0.62), tint);
  return ring(66, outlineColor) + ring(60, '#f4efe4') + ring(50, color) + ring(36, lighter(color, 0.45)) + ring(14, '#ffffff');
}

/** The paved ring about a statue, which itself is none of the map's business. */
export function plinth() {
  const ring = (size: number, tint: string) => fill(oval(0, -26, size, size * 0.42), tint);
  return ring(98, outlineColor) + ring(92, '#c9b494') + ring(80, '#e6d8bf');
}

export function campfire() {
  const logs = stroke('M-34-4l64-16M34-4l-64-16', '#7d4a36', 13);
  const flames = fill('M-24-14q-10-34 12-54q0 18 10 20q-4-28 14-44q0 26 14 40q10 22-4 38z', '#f28a2e') + fill('M-12-14q-6-20 8-32q2 12 10 12q2-12 8-16q8 24-2 36z', '#ffe27a');
  // These sines are `Math`'s and take radians: 0.785 is an eighth of a turn, so eight stones close
  // the circle. Logs and flames are added later and cover the stones behind them.
  const stones = range(8, (i) => fill(oval(50 * Math.cos(i * 0.785), -6 + 20 * Math.sin(i * 0.785), 13, 9), i % 2 ? '#b3aca6' : '#9a928c'));
  return fill(oval(0, -4, 92, 40), '#ffd27a', 0.35) + stones.join('') + logs + flames;
}

export function banner(color: string) {
  const ink = new Ink().at(0).shape('M-5 0v-190h10v190z', '#7d4a36', { line: 2, shade: 0 });
  ink.shape('M5-184h74l-16 32l16 32h-74z', color, { line: 3, shade: [0, -8], inside: fill(oval(32, -152, 13), '#f7cf6a') });
  return shadow(22, 8, 5) + ink.svg(6);
}
