// biome-ignore-all format: points belong in pairs

/** What people of the town stand beside, so that their trades are plain from afar. The origin is the middle of the foot. */
import { darker, fill, light, lighter, limb, outlineColor, oval, polygon, range, round, stroke, transform } from '../art/draw';
import { Ink } from '../art/ink';
import { drawRoof } from './buildings';
import { dots, flat, shadow } from './shapes';

/**
 * Shared by most of the wooden things below. The lids in remedies write the same value out, so a
 * new shade has to be set there too.
 */
const wood = '#b57a4a';
const paper = '#fff3d6';
const iron = '#6a6f80';

/** Open to the street, with the fire in its back and the anvil before it. */
export function forge() {
  const ink = new Ink().at(0).shape('M-104-8v-150h208v150z', '#8f7a70', { line: 3, shade: [0, -12], inside: stroke('M-104-40h208M-104-72h208M-104-104h208M-60-8v-32M20-8v-32M-20-40v-32M60-40v-32M-70-72v-32', '#75625c', 4) });
  // Painted from back to front: the dark hearth, its glow, the orange flame and last the yellow
  // one, which would vanish under the orange if they changed places.
  ink.detail(fill('M-84-14v-56q40-50 80 0v56z', '#3d2a34') + light(-44, -40, 70, '#ff9a3a', 0.95)
    + fill('M-72-14q-4-30 14-46q0 14 8 18q4-22 16-30q-2 22 12 30q8 12 0 28z', '#ff8a2e') + fill('M-58-14q0-18 12-28q8 12 14 28z', '#ffe07a'));
  // Each tool hangs 8 lower than the one before. The first handle runs from -112 to -78 and its
  // head is centred at -76, so the head covers the handle's end; both use the same i * 8 to stay
  // joined.
  ink.detail([46, 64, 82].map((x, i) => stroke(`M${x}-112v${34 + i * 8}`, iron, 6) + fill(oval(x, -76 + i * 8, 9, 6), '#c9d2e0')).join(''));
  ink.at(1).shape('M-112 0v-166h14v166zM98 0v-166h14v166z', '#8a4a3a', { line: 2.5, shade: 0 });
  ink.at(2).shape('M-70-190v-74h36v74z', '#9c8a84', { line: 2.5, shade: [-6, 0] });
  // The roof is drawn into the same ink, and -158 is the upper edge of the wall, which starts at
  // -8 and rises 150. A taller wall needs this number changed with it.
  drawRoof(ink.at(3), -158, 214, 66, '#6a7388');
  ink.at(4).shape('M26 0l6-18h-10q-18-2-22-20h72q-2 12-18 20h-8l6 18z', iron, { line: 2.5, shade: [0, -8] });
  const smoke = [[-40, -290, 20], [-22, -322, 26], [-48, -362, 32]].map(([x, y, size]) => fill(oval(x, y, size, size * 0.8), '#fff6ea', 0.5));
  // Scaling happens about the origin, so the foot stays on the ground while the 208 wide wall
  // shrinks to about 179. All numbers above are sizes before scaling. Shadow and firelight come
  // first in the string and so lie beneath the building, the smoke last and over the roof.
  return transform(shadow(124, 26) + fill(oval(-30, 4, 120, 26), '#ffb45a', 0.35) + ink.svg(8) + smoke.join(''), 'scale(0.86)');
}

/** Sheets pinned on a board under a little roof. */
export function noticeBoard() {
  // Each entry is left, top, width and colour; the height is 34 for all. The lowest sheet ends at
  // -44, just inside the board's edge at -42. The const assertion keeps numbers and colours apart
  // for the type checker, which the sums below rely on.
  const notes = [[-46, -118, 34, '#fff3d6'], [-6, -124, 28, '#ffd9a0'], [28, -116, 30, '#fff3d6'], [-40, -78, 28, '#f7c0b0'], [2, -84, 40, '#fff3d6']] as const;
  const ink = new Ink().at(0).shape('M-66 0v-150h12v150zM54 0v-150h12v150z', '#8a5a3a', { line: 2, shade: 0 });
  ink.shape('M-62-136h124v94h-124z', wood, { line: 3, shade: [-4, -6], inside: notes.map(([x, y, size, color]) =>
    fill(`M${x} ${y}h${size}v34h${-size}z`, color) + stroke(`M${x + 6} ${y + 12}h${size - 12}M${x + 6} ${y + 22}h${size - 16}`, '#a08070', 2.5) + fill(oval(x + size / 2, y + 3, 3.5), '#e8452f')).join('') });
  ink.at(1).shape('M-84-136l16-34h136l16 34z', '#b8564a', { line: 3, shade: [0, -8] });
  return shadow(76, 14) + ink.svg(6);
}

export function flowerCart() {
  const ink = new Ink().at(0).shape('M-74-52h148l-12 34h-124z', '#c98f5a', { line: 3, shade: [0, -8] });
  // Rows of nine, the third with only eight, each 15 higher than the one before. Odd blooms sit 5
  // higher, so bloom 0 is at -62 and bloom 9 at -82. Stepping through the five colours by three
  // gives neighbours in a row different ones.
  const blooms = range(26, (i) => {
    const [x, y] = [-64 + (i % 9) * 16, -62 - Math.floor(i / 9) * 15 - (i % 2) * 5];
    const color = ['#f79ac0', '#ffffff', '#ffc93c', '#f0705a', '#b98ae0'][(i * 3) % 5];
    return fill(oval(x, y + 7, 9, 7), '#5f9a4a') + fill(oval(x, y, 8.5), color) + fill(oval(x, y, 3), '#fff3b0');
  });
  // The blooms were made from the lowest row upwards. Turned round, the back rows are painted
  // first and the front ones overlap them.
  ink.detail(blooms.reverse().join(''));
  for (const x of [-44, 44]) ink.at(1).shape(oval(x, -16, 19), '#94603f', { line: 2.5, shade: 0, inside: fill(oval(x, -16, 11), '#dcb07c') + stroke(`M${x - 18} -16h36M${x} -34v36`, '#94603f', 4) });
  return shadow(84, 16) + ink.at(2).shape('M66-50l44-14v8l-40 18z', wood, { line: 2, shade: 0 }).svg(6);
}

/** A half finished picture of the town's roofs. */
export function easel() {
  // The picture is 68 by 50 and the sheet 76 by 58, which leaves a border of 4 all round. Sky
  // comes first, then hill, house and sun, each over the last.
  const view = fill('M-34-112h68v50h-68z', '#bfe6f2') + fill('M-34-62v-18q20-22 40-8t28-4v30z', '#8fc860') + fill('M-14-74l14-16 16 16v10h-30z', '#d9604a') + fill(oval(20, -100, 7), '#ffc93c');
  const ink = new Ink().at(0).shape('M-34 2l28-132h8l-26 132zM34 2l-28-132h-8l26 132z', wood, { line: 2, shade: 0 });
  ink.shape('M-38-116h76v58h-76z', paper, { line: 3, shade: 0, inside: view });
  return shadow(46, 10) + ink.svg(5) + dots([[52, -4]], 11, '#c98f5a') + dots([[48, -7]], 3.4, '#e8452f') + dots([[55, -6]], 3.4, '#4f92c8') + dots([[52, 0]], 3.4, '#ffc93c');
}

/** A long zither on its stand. */
export function zither() {
  const ink = new Ink().at(0).shape('M-56 0l8-30h10l-6 30zM44 0l-6-30h10l8 30z', '#7d4a36', { line: 2, shade: 0 });
  // Strings lie 4 apart from -44 to -28. The six dots below repeat the heights -40, -36 and -32,
  // so each sits on one of the middle strings.
  const strings = range(5, (i) => stroke(`M-70 ${-44 + i * 4}h140`, '#fff3d6', 1.6));
  ink.shape('M-80-50q80-14 160 0l-4 24q-76-10-152 0z', '#9a4f36', { line: 3, shade: [0, -7], inside: strings.join('') + dots(range(6, (i) => [-50 + i * 20, -40 + (i % 3) * 4]), 3, '#f5c04f') });
  return shadow(80, 13) + ink.svg(6);
}

export function weaponRack() {
  const ink = new Ink().at(0).shape('M-62 0v-84h10v84zM52 0v-84h10v84zM-70-66h140v10h-140zM-70-26h140v10h-140z', '#8a5a3a', { line: 2, shade: 0 });
  // Every second spear has the paler shaft and a point 10 lower. The shaft ends at -104, just past
  // the base of the blade at -102, and the red tassel is painted last to cover that joint.
  [-38, -12, 14, 40].forEach((x, i) => {
    ink.at(1).shape(`M${x - 3} 0v-104h6v104z`, i % 2 ? wood : '#9a4f36', { line: 1.6, shade: 0 });
    ink.shape(polygon([[x - 8, -102], [x, -142 + (i % 2) * 10], [x + 8, -102]]), '#dfe7f0', { line: 2, shade: [-3, 0] });
    ink.detail(fill(oval(x, -98, 6, 5), '#e8452f'));
  });
  return shadow(74, 13) + ink.svg(6);
}

/** It has taken many blows. */
export function dummy() {
  const ink = new Ink().at(0).shape('M-5 0v-60h10v60zM-44-80h88v10h-88z', '#8a5a3a', { line: 2, shade: 0 });
  // The body reaches from -95 to -37, so it hides the top of the post at -60. The head below ends
  // at -91 and overlaps the body by 4, leaving no gap at the neck.
  ink.at(1).shape(oval(0, -66, 23, 29), '#e3bd68', { line: 2.5, shade: [-5, -5], inside: stroke('M-22-74h44M-22-58h44', '#a87a38', 5) });
  ink.shape(oval(0, -108, 17), '#e3bd68', { line: 2.5, shade: [-4, -4] });
  return shadow(34, 10) + ink.detail(stroke('M-9-112l6 6m0-6l-6 6M3-112l6 6m0-6l-6 6', outlineColor, 2.5) + stroke('M30-96l-36 44', '#fff', 3, 0.7)).svg(6);
}

/** Maps, a globe and a magnifying glass. */
export function mapTable() {
  const ink = new Ink().at(0).shape('M-66 0v-44h10v44zM56 0v-44h10v44z', '#7d4a36', { line: 2, shade: 0 });
  ink.shape('M-76-58h152l-6 18h-140z', wood, { line: 3, shade: [0, -5] });
  // The red route ends at 2, -66, right beside the cross that marks its goal, so the two have to
  // be moved together.
  ink.at(1).shape('M-60-74l70-6 14 20-78 4z', paper, { line: 2, shade: 0, inside: stroke('M-46-66q14 6 26-2t22 2', '#e8452f', 3) + stroke('M2-70l7 6m0-6l-7 6', '#e8452f', 3) });
  // The globe's middle at -86 and its radius of 20 put its lowest point at -66, exactly on top of
  // its foot. A new radius needs a new middle.
  ink.shape('M40-60h20v-6h-20z', '#8a5a3a', { line: 2, shade: 0 }).shape(oval(50, -86, 20), '#69bfd8', { line: 2.5, shade: [-4, -4], inside: fill(oval(44, -90, 9, 7), '#9fd070') + fill(oval(58, -78, 7, 6), '#9fd070') });
  return shadow(82, 15) + ink.svg(6);
}

export function carriage() {
  const ink = new Ink().at(0).shape('M-86-42h172l-10 22h-152z', '#8a4a3a', { line: 3, shade: [0, -6] });
  ink.shape('M-72-42v-62h144v62z', '#c2564a', { line: 3, shade: [-8, 0], inside: fill('M-50-94h36v34h-36zM14-94h36v34h-36z', '#ffe3a0') + stroke('M-50-94h36v34h-36zM14-94h36v34h-36z', '#7d3a30', 4) });
  // The roof starts at -102, 2 below the top of the body, so no gap shows between them. It stands
  // out 20 on both sides, and the lamps hang under its tips at 92.
  ink.at(1).shape('M-92-102q20-44 92-46q72 2 92 46z', '#4f8f8a', { line: 3, shade: [-8, -8] });
  for (const x of [-54, 54]) ink.at(2).shape(oval(x, -20, 25), '#7d4a36', { line: 3, shade: 0, inside: fill(oval(x, -20, 16), '#dcb07c') + stroke(`M${x - 22} -20h44M${x} -42v44M${x - 15} -35l30 30M${x + 15} -35l-30 30`, '#7d4a36', 3.5) });
  ink.detail(dots([[-92, -84], [92, -84]], 9, '#ffb45a'));
  return shadow(106, 18) + ink.svg(7);
}

/**
 * Mane, tail and two of the legs are shades of the coat, so another colour passed in changes the
 * whole animal to match.
 */
export function horse(coat = '#b9774a') {
  const mane = darker(coat, 0.5);
  const ink = new Ink().at(0);
  // The two inner legs are darker, so that they seem to stand further off. All four start at -46,
  // inside the belly that is drawn over them afterwards and hides their upper ends.
  for (const x of [-40, -22, 26, 42]) ink.shape(limb([[x, -46], [x + 1, -4]], [15, 9], false), x === -22 || x === 26 ? darker(coat, 0.25) : coat, { line: 2, shade: 0 });
  ink.at(1).shape(limb([[-58, -72], [-76, -54], [-72, -20]], [8, 15, 4]), mane, { line: 2, shade: 0 });
  ink.at(2).shape(oval(0, -64, 58, 26), coat, { line: 2.5, shade: [-4, -8] });
  ink.at(3).shape(limb([[40, -72], [58, -104], [66, -120]], [36, 26, 22]), coat, { line: 2.5, shade: [-5, 0] });
  ink.shape(limb([[60, -120], [78, -112], [92, -102]], [25, 21, 16]), coat, { line: 2.5, shade: [-2, -5] });
  ink.shape('M54-126l4-20 10 14z', coat, { line: 2, shade: 0 });
  ink.at(4).shape(limb([[62, -138], [44, -118], [32, -86]], [10, 16, 6]), mane, { line: 2, shade: 0 });
  return shadow(76, 15) + ink.detail(fill(oval(73, -118, 3.4, 4.4), outlineColor) + stroke('M-26-90q26 14 52 0v24q-26 12-52 0z', '#e8452f', 7)).svg(6);
}

export function sheep() {
  const ink = new Ink().at(0);
  for (const x of [-22, -10, 12, 24]) ink.shape(`M${x - 4}-18h8v18h-8z`, '#5a4a50', { line: 1.5, shade: 0 });
  const wool = [[-24, -32, 17], [-8, -44, 18], [14, -44, 18], [28, -30, 16], [4, -28, 24]];
  for (const [x, y, size] of wool) ink.at(1).shape(oval(x, y, size, size * 0.92), '#fffaf0', flat);
  // A grey oval and a smaller white one, set higher, leave a soft crescent of shade at the bottom
  // of each tuft. At size 24 the grey reaches 19.2 below the middle and the white 14.8, both
  // inside the outline at about 22.
  ink.detail(wool.map(([x, y, size]) => fill(oval(x + 2, y + size * 0.3, size * 0.8, size * 0.5), '#e6dcd8') + fill(oval(x, y - 2, size * 0.82, size * 0.7), '#fffaf0')).join(''));
  ink.at(2).shape(oval(40, -40, 13, 15), '#f2c9a8', { line: 2, shade: [-2, -3] }).shape(oval(34, -52, 11, 8), '#fffaf0', flat);
  return shadow(44, 11) + ink.detail(dots([[44, -42]], 2.8, outlineColor) + fill(oval(41, -34, 4, 2.6), '#f79a90', 0.8)).svg(5);
}

/** A round tent of midnight blue, full of stars. */
export function starTent() {
  // Ten corners, 0.628 or about a tenth of a full turn apart, lie by turns at the full size and at
  // 0.45 of it. A star of size 12 starts with a point 12 straight up and has its first notch at
  // 5.4.
  const star = (x: number, y: number, size: number) => fill(polygon(range(10, (i) => {
    const reach = i % 2 ? size * 0.45 : size;
    return [x + reach * Math.sin(i * 0.628), y - reach * Math.cos(i * 0.628)];
  })), '#ffd66a');
  const sky = star(-62, -70, 12) + star(-20, -118, 9) + star(64, -58, 13) + star(38, -104, 8) + star(-84, -28, 8);
  const ink = new Ink().at(0).shape('M-106 0q4-90 106-172q102 82 106 172z', '#4a4a8f', { line: 3, shade: [-12, -6], inside: sky });
  ink.shape('M-30 0q2-60 30-92q28 32 30 92z', '#2a2348', { line: 3, shade: 0, inside: light(0, -16, 44, '#b98aff', 0.9) });
  return shadow(118, 24) + ink.at(1).shape(oval(0, -178, 12), '#ffd66a', { line: 2.5, shade: [-3, -3] }).svg(7);
}

export function signpost() {
  const ink = new Ink().at(0).shape('M-6 0v-126h12v126z', '#8a5a3a', { line: 2, shade: 0 });
  // Both boards begin 10 beyond the middle on the side away from their tips, so they cross the
  // whole post, which is 12 wide. The upper ends at -92 and the lower starts at -86.
  ink.at(1).shape('M-10-118h62l16 13-16 13h-62z', '#dcb07c', { line: 2.5, shade: [0, -5] }).shape('M10-86h-58l-16 13 16 13h58z', '#c99a68', { line: 2.5, shade: [0, -5] });
  return shadow(22, 8) + ink.detail(stroke('M4-105h36M-38-73h34', '#8a5a3a', 4) + fill(oval(0, -2, 22, 9), '#6fa04a')).svg(5);
}

/** Packed for the heights, with furs and a lantern. */
export function sledge() {
  const ink = new Ink().at(0).shape('M-74-6h128q20-2 22-26h8q0 32-30 34h-128z', '#94603f', { line: 2, shade: 0 });
  ink.shape('M-62-20h112v10h-112z', wood, { line: 2, shade: 0 });
  ink.at(1).shape('M-58-20q-8-40 28-42h26v42z', '#7aa0c8', { line: 2.5, shade: [-5, -5] }).shape('M-4-20v-34h50v34z', '#c98f5a', { line: 2.5, shade: [-5, -4], inside: stroke('M-4-37h50M20-54v34', '#7d4a36', 4) });
  // The roll comes after the two loads and lies from -76 to -52, so it covers their upper edges
  // and the place where they meet.
  ink.shape(oval(-6, -64, 34, 12), '#f4ead8', { line: 2.5, shade: [-2, -4] });
  return shadow(80, 12) + ink.svg(6);
}

/** A goddess of white stone in a ring of candles. */
export function goddess() {
  const ink = new Ink().at(0).shape('M-46 0v-24h92v24zM-36-24v-16h72v16z', '#d8d0c8', { line: 2.5, shade: [-8, -4] });
  // The wings are one shape with the sign of x turned round; a change to one belongs in both. They
  // are drawn before the robe, which hides their roots.
  ink.at(1).shape(limb([[-14, -128], [-52, -150], [-66, -112]], [12, 30, 6]), '#fffdf6', { line: 2.5, shade: [-3, -5] });
  ink.shape(limb([[14, -128], [52, -150], [66, -112]], [12, 30, 6]), '#fffdf6', { line: 2.5, shade: [-3, -5] });
  ink.at(2).shape('M-28-40q10-50 10-92q18-10 36 0q0 42 10 92z', '#f4efe8', { line: 2.5, shade: [-8, 0], inside: stroke('M-8-42q4-30 2-60M10-42q-2-30 0-56', '#c9c0c4', 3) });
  ink.shape(oval(0, -150, 16, 18), '#f8f4ee', { line: 2.5, shade: [-4, -3] });
  // Each candle is its glow, then wax, then flame. For y 6 the wax stands from 6 up to -8 and the
  // flame from there to -18. The inner two are set lower, which bends the row into the front of a
  // ring.
  const candles = [[-62, 6], [-34, 14], [34, 14], [62, 6]].map(([x, y]) => light(x, y - 18, 22, '#ffc45a', 0.8) + fill(`M${x - 4} ${y}v-14h8v14z`, '#fff3d6') + fill(oval(x, y - 19, 3, 5), '#ff9a3a'));
  return light(0, -100, 130, '#fff2b0', 0.7) + shadow(60, 14) + ink.detail(stroke(oval(0, -176, 15, 5), '#f5c04f', 4)).svg(6) + candles.join('');
}

/** Seven roofs, one above the other, up to the clouds. */
export function pagoda() {
  const ink = new Ink().at(0).shape('M-150 0l14-30h272l14 30z', '#cdbfa8', { line: 3, shade: [0, -10] });
  // Every floor starts 84 higher and is 20 narrower than the one below: the first at -28 with 210,
  // the seventh at -532 with 90.
  range(7, (floor) => {
    const [y, width] = [-28 - floor * 84, 210 - floor * 20];
    // The gaps shrink with the floor. On the first the openings start at -73, -10 and 53, on the
    // seventh at -37, -10 and 17, still 7 apart. Only the middle one on the ground floor takes the
    // dark colour, as a door.
    const windows = range(3, (i) => fill(`M${round((i - 1) * width * 0.3 - 10)} ${y - 10}v-34q10-12 20 0v34z`, floor || i !== 1 ? '#ffd98a' : '#7d4433'));
    // Walls take the odd levels and roofs the even ones after them, so a floor always has a higher
    // level than the roof it stands on. Seven floors use 1 to 14, below the 20 kept for the spire.
    ink.at(floor * 2 + 1).shape(`M${-width / 2} ${y}v-76h${width}v76z`, '#fff0d6', { line: 3, shade: [-10, 0], inside: fill(`M${-width / 2} ${y - 76}h${width}v26h${-width}z`, '#b08a80', 0.6) + windows.join('') });
    for (const side of [-1, 1]) ink.detail(fill(`M${side * (width / 2 - 8) - 6} ${y}v-70h12v70z`, '#b5473a'));
    drawRoof(ink.at(floor * 2 + 2), y - 62, width, floor === 6 ? 66 : 40, floor % 2 ? '#4f8f96' : '#5f9a94');
  });
  // The spire begins at -660, which is the last roof's -594 less its 66. It is a fixed number, so
  // another count or height of floors has to move it too.
  ink.at(20).shape('M-6-660v-72h12v72z', '#f5c04f', { line: 2.5, shade: 0 }).shape(oval(0, -706, 17, 12), '#f5c04f', { line: 2.5, shade: [-4, -3] });
  return shadow(170, 44) + ink.svg(8);
}

/** Jars, bundled herbs and a mortar. */
export function remedies() {
  const ink = new Ink().at(0).shape('M-58-34h116v34h-116z', wood, { line: 2.5, shade: [0, -7], inside: stroke('M-20-34v34M20-34v34', '#8a5a3a', 4) });
  // Without a const assertion each entry counts as a mix of text and number, so Number and String
  // are there for the type checker and leave the values as they are.
  [['#7fc4b0', -42], ['#f7a8b4', -16], ['#e3bd68', 10], ['#8fb8e0', 36]].forEach(([color, x]) => {
    // The lid reaches down to -57 and the jar up to -59, so they overlap by 2. The jar's bottom at
    // -33 just dips below the table's edge at -34, so it does not seem to float.
    ink.at(1).shape(oval(Number(x), -46, 11, 13), String(color), { line: 2, shade: [-3, -3] }).shape(`M${Number(x) - 6}-64h12v7h-12z`, lighter('#b57a4a'), { line: 1.5, shade: 0 });
  });
  return shadow(66, 13) + ink.svg(6) + dots([[-56, -6], [-64, 0], [-50, 2]], 8, '#74b04c');
}
