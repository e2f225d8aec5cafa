// biome-ignore-all format: points belong in pairs

/** What people hold. The origin is the hand; whoever holds it looks to the right. */
import { darker, fill, light, lighter, limb, oval, range, stroke } from '../draw';
import { Ink, type ShapeOptions } from '../ink';

/**
 * Shared by the poles and handles below; stick also derives its knob and notches from it with
 * lighter and darker, so a new tone here carries over to them.
 */
const wood = '#a86a40';
const flat: ShapeOptions = { line: 1.6, shade: 0 };
/**
 * Starts at the lower left corner and walks up, across and down again. y grows downwards, so top
 * must be the smaller number: pole(-34, 40) gives M-2.5 40v-74h5v74z, a bar 74 long with the hand
 * at y 0. It returns a new Ink, to which the caller chains heads, hooks and knobs.
 */
const pole = (top: number, foot: number, width = 5, color = wood) => new Ink().at(0).shape(`M${-width / 2} ${foot}v${top - foot}h${width}v${foot - top}z`, color, flat);

/**
 * Each entry is a function, so each call draws a new Ink and no two people share one. heldBy looks
 * the entry up by name, calls it and moves the result to the hand, which is why the coordinates
 * here are relative to (0, 0).
 */
export const tools = {
  // limb takes one width for each point, so both lists must stay equally long. The hook starts at
  // y -32, two points below the top of the pole at -34, which leaves no gap at the joint.
  cane: () => pole(-34, 40).at(1).shape(limb([[0, -32], [4, -46], [16, -46], [15, -36]], [6, 7, 7, 5]), wood, flat),
  purse: () => new Ink().at(0).shape('M-13 6q-6 26 13 27t13-27q-8-8-26 0z', '#c98a3a', { shade: [-3, -3] }).shape('M-8 6q8 4 16 0l4-8h-24z', '#e0a850', flat).detail(fill(oval(0, 20, 5), '#ffe27a')),
  herbs: () => new Ink().at(0).shape('M-20 4h40q-2 24-20 24t-20-24z', '#c98f5a', { shade: [-3, -3], inside: stroke('M-22 12h44M-20 20h40', '#94603f', 2) })
    .at(-1).shape(limb([[-8, 6], [-14, -16]], [8, 5]), '#6fae58', flat).shape(limb([[2, 6], [2, -22]], [9, 5]), '#86c060', flat).shape(limb([[10, 6], [18, -12]], [8, 5]), '#5f9a4a', flat).detail(fill(oval(2, -22, 4), '#f7a8d0')),
  hammer: () => new Ink().at(0).shape('M-3 12v-46h6v46z', wood, flat).at(1).shape('M-15-50h30v20h-30z', '#9aa2b4', { shade: [-2, -5] }),
  halberd: () => pole(-92, 42).at(1).shape('M0-124l7 30h-14z', '#dfe7f0', { shade: [-2, 0] }).shape('M3-96q24-4 24 14t-24 14z', '#c9d2e0', { shade: [-3, -3] }).shape('M-4-62l-14 22 10 2 6-16z', '#e8452f', flat),
  map: () => new Ink().at(0).shape('M-20-16q20 6 44-2v30q-24 8-44 2z', '#fff0cc', { shade: [-2, -3], inside: stroke('M-12-4q12 10 18 2t14 4', '#e8452f', 2.4) + stroke('M14 4l5 5m0-5l-5 5', '#e8452f', 2.4) }),
  wateringCan: () => new Ink().at(0).shape(limb([[10, 22], [26, 10], [34, 2]], [6, 5, 5], false), '#6a9ab0', flat).shape('M-12 8h26v24h-26z', '#7fb0c4', { shade: [-3, -3] }).shape('M30-4l10 6-5 7-9-7z', '#6a9ab0', flat)
    .detail(stroke('M38 10l3 12M42 8l6 11M34 10l0 10', '#bfe6f2', 2)),
  // The ribs fan out from the grip at (0, 4) to x -24 for i = 0 and x 26 for i = 5. The minus of
  // -44 also separates the two numbers, as in L6-44; a positive y would need a space, or both
  // would run together. The ribs end above the curved edge, which peaks near y -35.
  fan: () => new Ink().at(0).shape('M0 4L-24-26Q0-46 28-24z', '#ffd9e4', { shade: 0, inside: range(6, (i) => stroke(`M0 4L${-24 + i * 10}-44`, '#e0708f', 1.6)).join('') + fill(oval(0, -22, 6), '#f08aa8') }),
  scroll: () => new Ink().at(0).shape('M-12-34h28v52h-28z', '#fff3d6', { shade: [-2, 0], inside: stroke('M-6-24h16M-6-15h16M-6-6h12', '#a08070', 2) }).shape('M-16-38h36v7h-36zM-16 15h36v7h-36z', '#b8564a', flat).detail(fill(oval(10, 6, 4), '#e8452f')),
  letter: () => new Ink().at(0).shape('M-10-20h32v22h-32z', '#fffaf0', { shade: 0, inside: stroke('M-10-20l16 13 16-13', '#c98f7a', 2) }).detail(fill(oval(6, -7, 4.5), '#e8452f')),
  horn: () => new Ink().at(0).shape(limb([[-10, 2], [8, -2], [24, -10], [36, -22]], [5, 8, 13, 24], false), '#f0c04a', { shade: [-2, -3] }).at(-1).shape('M2 2h20v22l-10-6-10 6z', '#4f78b8', flat),
  flag: () => pole(-72, 22).at(1).shape('M3-70h40l-10 14 10 14h-40z', '#e8452f', { shade: [0, -4], inside: fill(oval(16, -56, 6), '#ffe27a') }),
  foldingFan: () => new Ink().at(0).shape('M0 2L-20-22Q4-40 26-18z', '#fff6e0', { shade: 0, inside: range(6, (i) => stroke(`M0 2L${-20 + i * 9}-40`, '#b0905a', 1.5)).join('') + stroke('M-8-20q8-8 22-2', '#4f8f8a', 3) }),
  // The lash begins at (0, -30), the top of the pole, so both numbers must change together.
  whip: () => pole(-30, 10, 4.5, '#7d4a36').detail(stroke('M0-30q-10-26-24-12t-12 26', '#5a3a34', 3)),
  lantern: () => new Ink().at(0).detail(light(4, 24, 42, '#ffc45a', 0.8) + stroke('M0 0v10', '#5a3a34', 3)).shape('M-10 12h28v26h-28z', '#ffe08a', { shade: 0, inside: fill('M0 34q-4-12 4-18 8 6 4 18z', '#ff9a3a') }).shape('M-13 8h34l-6-7h-22zM-12 37h32v5h-32z', '#8a4a3a', flat),
  // The holes step 3 down for each 8 to the right, close to the slope of the tube, 20 on 52, so
  // they stay on its middle line.
  flute: () => new Ink().at(0).shape('M-26-22l52 20-2 6-52-20z', '#8fb86a', flat).detail(range(4, (i) => fill(oval(-4 + i * 8, -10 + i * 3, 1.6), '#3f5a2a')).join('') + stroke('M26 4v14', '#e8452f', 2.5)),
  // Glow, stem and flame depend on each other: the stem ends at y -26, where the flame begins, and
  // the glow is centred at -34, halfway up the flame.
  candle: () => new Ink().at(0).detail(light(0, -34, 22, '#fff0a0', 0.9)).shape('M-12-2q12 10 24 0l-4-10h-16z', '#f7a8c4', { shade: [-2, -2] }).shape('M-4-10v-16h8v16z', '#fffaf0', flat).detail(fill('M0-42q8 10 0 16-8-6 0-16z', '#ff9a3a')),
  stick: () => pole(-48, 40, 6).detail(fill(oval(0, -48, 5), lighter(wood)) + stroke('M-3-30l6 5M-3-22l6 5', darker(wood), 2)),
  // The line starts at the tip of the rod, (44, -82), and its relative curve of 6 and 92 ends at
  // (50, 10), exactly where the float sits.
  rod: () => new Ink().at(0).shape(limb([[-8, 8], [14, -34], [44, -82]], [5.5, 4, 2]), '#c9a05a', flat).detail(stroke('M44-82q14 40 6 92', '#fffaf0', 1.6) + fill(oval(50, 10, 4), '#e8452f')),
  // The rows mix numbers and strings, so + and String only settle the types for the compiler. The
  // last blossom, at (0, 3), overlaps its neighbours.
  flowers: () => new Ink().at(0).shape('M-19 4h38q-2 24-19 24t-19-24z', '#dcb07c', { shade: [-3, -3], inside: stroke('M-20 12h40M-18 20h36', '#a8744a', 2) })
    .detail([[-14, 0, '#f08aa8'], [-5, -5, '#ffc93c'], [5, -4, '#ffffff'], [14, 0, '#f0705a'], [0, 3, '#b98ae0']].map(([x, y, color]) => fill(oval(+x, +y, 6.5), String(color)) + fill(oval(+x, +y, 2.2), '#fff3b0')).join('')),
  bundle: () => new Ink().at(0).shape('M-18 6q-6 30 18 30t18-30q-16-8-36 0z', '#4f8f8a', { shade: [-3, -4], inside: stroke('M-16 22q16 6 34-2', '#f0d08a', 4) }).shape('M-10 6l-8-10 14 4 4-8 4 8 12-6-6 12z', '#5fa09a', flat),
  crook: () => pole(-44, 40).at(1).shape(limb([[0, -40], [-2, -62], [12, -70], [22, -58], [14, -50]], [6, 7, 7, 6, 4]), wood, flat),
  brush: () => new Ink().at(0).shape(limb([[-8, 10], [12, -18]], [4, 4], false), wood, flat).shape(limb([[11, -16], [20, -30]], [8, 2]), '#5a8ae0', flat),
  spyglass: () => new Ink().at(0).shape(limb([[-12, 4], [8, -6]], [8, 9], false), '#8a5a3a', flat).shape(limb([[6, -5], [30, -17]], [13, 15], false), '#f0c04a', { shade: [-1, -3] }),
  crystal: () => new Ink().at(0).detail(light(0, -14, 44, '#c98aff', 0.9)).shape(oval(0, -14, 15), '#b9a0f4', { shade: [-3, -3] }).detail(fill(oval(-5, -19, 4.5), '#ffffff', 0.9) + stroke('M4-8l5-6M6-16l3-3', '#fff6dc', 2)),
};

/**
 * Follows the keys above, so a new tool needs no second entry, and removing one makes the compiler
 * point at typed uses of its name.
 */
export type Tool = keyof typeof tools;
