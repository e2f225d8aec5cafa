// biome-ignore-all format: points belong in pairs

/** A city without a name, and the wind that always comes from the left. The origin is the middle of the foot. */
import { cos, curve, darker, fill, lighter, limb, outlineColor, oval, type Point, polygon, range, round, seeded, sin, stroke } from '../art/draw';
import { Ink } from '../art/ink';
import { type Scenery, scenery } from './scenery';
import { flat, shadow } from './shapes';

const stone = '#d9cec6';
const worn = '#c4b8b4';
const moss = '#9fb46a';

/** Fluted, and broken off where the weather has had enough of it. */
export function column(height: number) {
  // The broken edge moves right by 10 + 13 + 11 + 12 + 8 = 54, from -27 to 27, so the shaft closes
  // upright. Its highest tooth stands 23 above `height`: a column of 190 is really 213 tall.
  const top = `M-27-20V${-height}l10-14 13 8 11-17 12 13 8-6V-20z`;
  const flutes = [-16, -5, 6, 17].map((x) => stroke(`M${x}-24V${-height + 6}`, darker(stone, 0.22), 4)).join('');
  const ink = new Ink().at(0).shape('M-40 0v-13h80v13z', worn, { line: 2.5, shade: [0, -5] }).shape('M-33-13v-12h66v12z', stone, { line: 2.5, shade: [-4, -3] });
  ink.at(1).shape(top, stone, { line: 3, shade: [-11, 0], inside: flutes + stroke(`M-27 ${round(-height * 0.55)}l20 9 12-6 22 8`, darker(stone, 0.4), 3) });
  return shadow(52, 15) + ink.svg(7) + fill(oval(-22, -2, 20, 7), moss) + fill(oval(20, 1, 14, 5), lighter(moss, 0.2));
}

/** It fell long ago; birds like to sit on it. */
export function drums() {
  const ink = new Ink();
  // Middle and radius of each drum, lying on its side with its end face to the right. Their
  // outlines overlap a little: the first ends at -66 + 32 = -34, and the rounded back of the
  // second begins at -2 - 38 = -40.
  [[-66, 32], [-2, 30], [58, 27]].forEach(([x, size], i) => {
    ink.at(i).shape(`M${x - 26} ${-size * 2}h46v${size * 2}h-46a12 ${size} 0 0 1 0 ${-size * 2}z`, stone, { line: 2.5, shade: [0, -10], inside: stroke(`M${x - 34} ${-size * 0.7}h60M${x - 34} ${-size * 1.3}h60`, darker(stone, 0.22), 4) });
    ink.shape(oval(x + 20, -size, 12, size), lighter(stone, 0.4), { line: 2.5, shade: 0, inside: stroke(oval(x + 20, -size, 5, size * 0.45), worn, 3) });
  });
  // The bird is placed by fixed numbers: its belly at -65 just clears the first drum, whose top is
  // at -64. Another radius for that drum needs another place for the bird.
  const bird = fill(oval(-62, -74, 13, 9), '#6a86b0') + fill(oval(-51, -82, 6.5), '#6a86b0') + fill('M-46-83l9 3-9 2z', '#f5a93c') + fill('M-74-76l-13-5 3 9z', '#4f6a94') + fill(oval(-50, -83, 1.6), outlineColor);
  return shadow(104, 16) + ink.svg(7) + bird;
}

/** One half of the gate still holds. */
export function brokenArch() {
  // One set of courses serves both piers, at -34, -72, -110, -148 and -186. The right pier breaks
  // off at about -164, so the topmost course lies outside it and counts on `inside` showing
  // nothing beyond the outline.
  const blocks = range(5, (i) => stroke(`M-150 ${-34 - i * 38}h60M88 ${-34 - i * 38}h60`, darker(stone, 0.25), 3.5)).join('');
  const ink = new Ink().at(0).shape('M92 0v-150l18-10 14 12 22-16V0z', stone, { line: 3, shade: [-10, -6], inside: blocks });
  ink.at(1).shape('M-146 0v-214q14-86 116-92l66 10-10 20 14 14-34 10q-76-10-96 50V0z', stone, { line: 3, shade: [-12, -9], inside: blocks + stroke('M-92-218l-52-14M-64-254l-34-38M-22-262l-6-44', darker(stone, 0.25), 3.5) });
  ink.at(2).shape('M-158 0v-18h80v18zM80 0v-18h80v18z', worn, { line: 2.5, shade: [0, -5] });
  const ivy = [[-140, -196], [-132, -168], [-142, -140], [-128, -118], [136, -134], [128, -110]].map(([x, y], i) => fill(oval(x, y, 15, 12), i % 2 ? moss : lighter(moss, 0.25)));
  return shadow(170, 22) + ink.svg(8) + ivy.join('');
}

/** A window to nowhere. */
export function ruinWall() {
  const outline: Point[] = [[-126, 0], [-126, -132], [-104, -150], [-82, -138], [-60, -176], [-16, -180], [4, -152], [34, -160], [52, -112], [84, -104], [96, -58], [126, -46], [126, 0]];
  // Every odd row has its upright joints moved by 22, about half of the 46 between them, which
  // gives the bond of a brick wall. Each joint runs 30 down from its own course to the one below.
  const courses = range(5, (row) => `M-130 ${-30 - row * 30}h260${range(6, (i) => `M${-112 + i * 46 + (row % 2) * 22} ${-30 - row * 30}v30`).join('')}`).join('');
  const window = 'M-68-56v-46q22-30 44 0v46z';
  // The window is painted over the courses and not cut out, so nothing that stands behind the wall
  // shows through it. Its fill must stay after the courses, or their lines would cross the
  // opening.
  const ink = new Ink().at(0).shape(polygon(outline), worn, { line: 3, shade: [-8, -9], inside: stroke(courses, darker(worn, 0.22), 3.5) + fill(window, '#8f9a74') + stroke(window, darker(worn, 0.5), 6) });
  return shadow(136, 18) + ink.svg(8) + [[-110, 0], [-60, 2], [70, 0], [108, 2]].map(([x, y]) => fill(oval(x, y - 4, 24, 10), moss)).join('');
}

/** Once it looked over the roofs. It dreams. */
export function sleepingHead() {
  const face = 'M-96 0q-26-64-6-118 26-62 96-64 76 2 100 66 16 56-10 116z';
  const lids = 'M-58-84q16 12 34 0M20-84q18 12 36 0';
  const crown = range(5, (i) => `M${-82 + i * 36}-150l12-34 14 30z`).join('');
  const ink = new Ink().at(0).shape(crown, worn, { line: 3, shade: [-4, -4] });
  ink.at(1).shape(face, stone, { line: 3, shade: [-13, -9], inside: fill(oval(-52, -56, 14, 8), '#f0b8a8', 0.55) + fill(oval(52, -56, 14, 8), '#f0b8a8', 0.55) + stroke('M60-180l-12 34 16 22-10 26', darker(stone, 0.45), 4) });
  ink.shape('M-104-126q102-34 204 0l-4 24q-98-32-196 0z', '#c9b488', { line: 2.5, shade: [0, -5] });
  ink.detail(stroke(lids, outlineColor, 5) + stroke('M-6-74q-8 22 8 24M-14-30q14 9 28 0', darker(stone, 0.6), 4.5));
  return shadow(126, 24) + ink.svg(8) + [[-84, 30], [-34, 22], [40, 26], [88, 30]].map(([x, size]) => fill(oval(x, -2, size, size * 0.42), moss) + fill(oval(x - 4, -6, size * 0.7, size * 0.26), lighter(moss, 0.3))).join('');
}

/** Ribbons for the wind to read. */
export function streamers(colors: readonly string[]) {
  const ink = new Ink().at(0).shape('M-5 0v-206h10v206z', '#a06c42', { line: 2.5, shade: 0 }).shape(oval(0, -210, 9), '#f5c04f', { line: 2.5, shade: 0 });
  colors.forEach((color, i) => {
    // Ribbons hang 34 apart from the top, and each ends 10 sooner than the one above. There is
    // room for five: the fifth hangs at -56 and ends at 88, while a sixth would end at 78 and
    // double back behind its third point at 84.
    const y = -192 + i * 34;
    ink.at(1 + i).shape(limb([[4, y], [42, y - 12 + i * 3], [84, y + 4], [128 - i * 10, y - 9]], [20, 18, 15, 5], false), color, { line: 2.5, shade: [0, -5] });
  });
  return shadow(24, 8) + ink.svg(6);
}

/** It grew as the wind allowed. */
export function windTree(color: string) {
  const ink = new Ink().at(0).shape(limb([[-14, -2], [-10, -44], [16, -86], [60, -118]], [34, 24, 20, 12], false), '#94603f', { shade: [-5, 0] });
  const clumps = [[20, -120, 34], [62, -138, 40], [104, -130, 34], [74, -106, 30], [140, -122, 23], [168, -116, 14], [34, -146, 28], [92, -162, 28]];
  for (const [x, y, size] of clumps) ink.at(1).shape(oval(x, y, size * 1.15, size * 0.74), color, flat);
  ink.detail(clumps.map(([x, y, size]) => fill(oval(x + 3, y + size * 0.18, size * 1.1, size * 0.56), darker(color, 0.2)) + fill(oval(x - 5, y - size * 0.1, size * 0.95, size * 0.54), color) + fill(oval(x - 12, y - size * 0.28, size * 0.5, size * 0.2), lighter(color, 0.35))).join(''));
  // The shadow is moved 40 to the right because the crown leans that way: its clumps have their
  // middles between 20 and 168, with the foot at -14.
  return shadow(70, 24, 40) + ink.svg(8);
}

/** Silver grass: it bows, and bows again. */
export const plumes = () =>
  [[-26, 60, 0], [-8, 78, 4], [12, 66, 2], [30, 48, 6]].map(([x, height, y]) => {
    // The tip is 0.62 of the height to the right. For the stalk of 78 at -8 that gives [40.36,
    // -74]; since the bend's handle in the next line stays almost above the foot, the stalk rises
    // first and then bows.
    const tip: Point = [x + height * 0.62, y - height];
    return stroke(`M${x} ${y}Q${x + 4} ${y - height * 0.7} ${round(tip[0])} ${round(tip[1])}`, '#a9a262', 4)
      + fill(limb([[tip[0] - 14, tip[1] + 9], [tip[0] + 8, tip[1] - 2], [tip[0] + 32, tip[1] + 5]], [5, 13, 3]), '#fff8e4');
  }).join('');

/** Its sails are rags, but they turn. */
export function windmill() {
  const ink = new Ink().at(0).shape('M-66 0l16-190h100l16 190z', '#e6dac8', { line: 3, shade: [-14, 0], inside: stroke('M-70-50h140M-70-100h140M-70-150h140M-30-50v50M24-50v50M-4-100v50M36-100v50M-30-150v50M14-150v50', '#c4b29c', 4) + fill('M-22 0v-52q22-26 44 0V0z', '#7d4433') });
  ink.at(1).shape('M-66-184q66-92 132 0z', '#a8625a', { line: 3, shade: [-9, -7] });
  const sail = (angle: number, length: number) => {
    // Turns a place on the sail, counted from the hub at [0, -206], into a place in the picture.
    // Angles are degrees and y grows downwards, so they run clockwise: 132 along at 18 degrees
    // lands at about [126, -165].
    const at = (along: number, across: number): Point => [along * cos(angle) - across * sin(angle), -206 + along * sin(angle) + across * cos(angle)];
    ink.at(2).shape(polygon([at(26, 5), at(length, 5), at(length - 8, 32), at(length * 0.7, 26), at(length * 0.55, 36), at(34, 30)]), '#f4ead8', { line: 2.5, shade: [-3, -3] });
    ink.at(3).shape(polygon([at(0, -5), at(length + 8, -5), at(length + 8, 5), at(0, 5)]), '#8a5a3a', { line: 2, shade: 0 });
  };
  [[18, 132], [108, 118], [198, 136], [288, 96]].forEach(([angle, length]) => { sail(angle, length); });
  return shadow(96, 26) + ink.at(4).shape(oval(0, -206, 13), '#f5c04f', { line: 2.5, shade: [-3, -3] }).svg(8);
}

/** The floor of a hall that had no end of guests. */
export function mosaic() {
  const ring = (size: number, tint: string, alpha = 1) => fill(oval(0, 0, size, size * 0.56), tint, alpha);
  // Each tile fills the first half of its share of the circle: with 24 rays a share is 15 degrees,
  // 7.5 of tile and 7.5 of ground. The middle point, pushed out by 1.01, rounds the outer edge,
  // and 424 * 1.01 = 428 still stays inside the ring of 430.
  const rays = (from: number, to: number, count: number, color: string) => range(count, (i) => {
    const edge = (angle: number, reach: number): Point => [reach * cos(angle), reach * 0.56 * sin(angle)];
    const [start, end] = [(i * 360) / count, ((i + 0.5) * 360) / count];
    return fill(polygon([edge(start, from), edge(start, to), edge((start + end) / 2, to * 1.01), edge(end, to), edge(end, from)]), color);
  }).join('');
  // A fixed seed gives the same patches at each painting. Numbers are drawn in order, so one more
  // call of `random` changes the patches after it.
  const random = seeded(8);
  const gaps = range(26, () => {
    const [angle, reach] = [random() * 360, 150 + random() * 290];
    const [x, y, size] = [reach * cos(angle), reach * 0.56 * sin(angle), 14 + random() * 34];
    return fill(curve(range(7, (i): Point => [x + size * (0.7 + random() * 0.6) * cos(i * 51), y + size * 0.5 * (0.7 + random() * 0.6) * sin(i * 51)])), random() < 0.5 ? '#bdbf80' : '#aeb573', 0.95);
  });
  // Rings are full discs, not hoops: they have to go from the largest to the smallest, since each
  // covers the middle of those before it.
  return ring(470, '#8f8a60', 0.4) + ring(440, '#b5a99c') + ring(430, '#d9cebe') + rays(330, 424, 24, '#c79a84') + ring(330, '#b5a99c') + ring(322, '#e2d8c8')
    + rays(150, 314, 12, '#8fb0b4') + ring(150, '#b5a99c') + ring(142, '#e8c47a') + ring(96, '#d9cebe') + rays(0, 92, 8, '#c2705c') + ring(26, '#e8c47a') + gaps.join('');
}

/** What one sees of the wind: a long pale breath that curls at its end, and perhaps a leaf that goes with it. */
export function breath(length: number, leaf?: string) {
  const curl = length / 11;
  // With a length of 300 the line runs from -150 over [0, -4] to [150, -14]; only then comes the
  // curl, about 27 in scale, which turns back on itself. The `t` mirrors the handle before it, so
  // that both halves meet smoothly.
  const path = `M${-length / 2} 0q${length / 4}-24 ${length / 2}-4t${length / 2}-10c${curl}-4 ${curl}-${curl * 1.5} 0-${curl * 1.4}c-${curl * 0.8} 0-${curl * 0.8} ${curl * 0.9}-2 ${curl * 0.8}`;
  return stroke(path, '#fffdf0', 5, 0.55) + stroke(`M${-length * 0.3} 18q${length / 5}-14 ${length / 2.4}-3`, '#fffdf0', 3.5, 0.4) + (leaf ? fill(oval(length * 0.1, -28, 10, 5, -24), leaf) : '');
}

/**
 * For things as wide at the top as at the foot: the half width of `solid` serves for `cover` too.
 */
const standing = (svg: string, solid: [number, number], height: number): Scenery => ({ svg, solid, cover: [solid[0], height] });

/** Only this plain has them: whoever changes them has only its own pictures painted anew. */
Object.assign(scenery, {
  column: standing(column(190), [40, 16], 180),
  stump: { svg: column(74), solid: [40, 16] },
  drums: { svg: drums(), solid: [96, 16] },
  brokenArch: { svg: brokenArch(), solid: [156, 16], passage: 70, cover: [160, 280] },
  ruinWall: standing(ruinWall(), [128, 16], 150),
  sleepingHead: standing(sleepingHead(), [110, 24], 180),
  streamers: { svg: streamers(['#e8584a', '#f5b84a', '#4f9ac0', '#fff3dc']), solid: [10, 8] },
  skyStreamers: { svg: streamers(['#4f9ac0', '#fff3dc', '#7fb46a']), solid: [10, 8] },
  windTree: { svg: windTree('#a9b860'), solid: [30, 16], cover: [70, 150] },
  goldenWindTree: { svg: windTree('#e0ac4c'), solid: [30, 16], cover: [70, 150] },
  windmill: standing(windmill(), [70, 30], 300),
  plumes: { svg: plumes() },
  mosaic: { svg: mosaic(), room: 330 },
  breath: { svg: breath(300) },
  leafyBreath: { svg: breath(220, '#e8a04a') },
} satisfies Record<string, Scenery>);
