// biome-ignore-all format: points belong in pairs

/** What stands where a great monster is fought, and in the camp of those who fight it. The origin is the middle of the foot. */
import { cos, curve, darker, fill, light, lighter, outlineColor, oval, type Point, polygon, range, round, sin, stroke } from '../art/draw';
import { Ink } from '../art/ink';
import { flat, shadow } from './shapes';

const basalt = '#8d8088';
const ember = '#ff8a3a';
const rune = '#ff7a5a';
const bone = '#efe3cc';

/** Cracked ground with fire below it. */
function cracks() {
  // Angles are in degrees. The turns make the line zigzag while it runs outwards, and the last
  // argument leaves it open.
  const way = (angle: number, from: number, length: number) =>
    polygon(
      [0, 2, -0.5, 1.8, -0.8, 0.4].map((turn, i): Point => {
        // Six points over five equal steps, so the last lies exactly at from + length.
        const reach = from + (length * i) / 5;
        return [reach * cos(angle + turn), reach * 0.54 * sin(angle + turn)];
      }),
      false,
    );
  // The angles lie between 4 and 180, the near side of the ring, since y grows downwards. Cracks
  // start at 455, under the stone of 468 that is painted over them, and are 130, 174 or 218 long.
  // A branch 3.4 degrees further on has two fifths of that length.
  const paths = [4, 24, 47, 134, 158, 180].map((angle, i) => {
    const length = 130 + (i % 3) * 44;
    return way(angle, 455, length) + way(angle + 3.4, 500, length * 0.4);
  });
  const path = paths.join('');
  // The same line three times, ever narrower: scorched edge, fire and bright core.
  return stroke(path, '#4d3038', 17) + stroke(path, ember, 7) + stroke(path, '#ffe08a', 2.5);
}

/** A ring of old stone, large enough for a monster and all who challenge it. */
export function arena() {
  // All circles are flattened to 0.54 of their width. Joints, signs and cracks use the same factor
  // and must change with it.
  const ring = (size: number, tint: string, alpha = 1) => fill(oval(0, 0, size, size * 0.54), tint, alpha);
  const joints = (from: number, to: number, count: number) =>
    range(count, (i) => {
      // The remainder only shifts the start, so that the joints of the two rings don't line up at
      // 0: 346 gives 3 degrees and 190 gives 1.
      const angle = (i * 360) / count + (from % 7);
      return `M${round(from * cos(angle))} ${round(from * 0.54 * sin(angle))}L${round(to * cos(angle))} ${round(to * 0.54 * sin(angle))}`;
    }).join('');
  const signs = range(16, (i) => {
    // 402 is the middle between 346 and 458, the ends of the outer joints. Only the place is
    // flattened, the sign itself keeps its shape.
    const [x, y] = [402 * cos(i * 22.5 + 11), 402 * 0.54 * sin(i * 22.5 + 11)].map(round);
    const sign = ['M-13-9l13 18l13-18M0-13v24', 'M-12 9l12-20l12 20M-8 2h16', 'M-13 0h26M0-12v24M-9-9l18 18'][i % 3];
    return `<g transform="translate(${x} ${y})">${stroke(sign, '#5a3a44', 10)}${stroke(sign, rune, 5)}</g>`;
  });
  // Full discs from large to small, each leaving a rim of the one before. Joints therefore come
  // before the next smaller disc, which covers their inner ends: 346 lies under 348, and 190 under
  // 196. Moving the upper discs up by 7 and 12 lets the lower ones show in front as the thickness
  // of the stone.
  return [
    ring(590, '#6a5058', 0.28), ring(535, '#5a4048', 0.4),
    cracks(),
    ring(468, outlineColor), `<g transform="translate(0 -7)">${ring(462, darker(basalt, 0.3))}</g>`, `<g transform="translate(0 -12)">`,
    ring(460, '#b5a8aa'), stroke(joints(346, 458, 24), '#8d8088', 5), signs.join(''),
    ring(348, '#8d8088'), ring(340, '#c6babb'), stroke(joints(190, 338, 18), '#a99ca0', 5),
    ring(196, '#a99ca0'), ring(188, '#bdb0b3'), ring(96, '#a99ca0'), ring(88, '#cdc2c3'),
    '</g>',
  ].join('');
}

/** A standing stone that still glows. */
export function monolith() {
  const face = polygon([[-40, 0], [-46, -120], [-30, -196], [8, -214], [38, -176], [44, -60], [40, 0]]);
  const sign = 'M-14-150l14 22l14-22M0-156v64M-16-74l16-16l16 16';
  const ink = new Ink().at(0).shape(face, basalt, { line: 3, shade: [-10, -6], inside: stroke('M-46-40l30 12M44-112l-24 16', darker(basalt), 4) });
  // The glow comes first, then the sign twice, so that the pale line runs down the middle of the
  // coloured one.
  return shadow(56, 16) + ink.detail(light(0, -120, 62, rune, 0.55) + stroke(sign, rune, 8) + stroke(sign, '#ffe0b0', 3)).svg(7);
}

export function brazier() {
  const ink = new Ink().at(0).shape('M-12 0l5-54h14l5 54z', basalt, { line: 2.5 }).shape('M-26 0v-12h52v12z', basalt, { line: 2.5 });
  const flames = fill('M-30-76q-12-42 14-66q0 22 12 24q-4-34 18-54q0 32 16 48q12 26-6 48z', '#f2802e') + fill('M-14-76q-8-26 10-42q2 16 12 16q2-14 10-20q10 30-4 46z', '#ffe27a');
  ink.at(1).shape('M-44-82h88q-6 34-44 36q-38-2-44-36z', '#6d5560', { line: 3, shade: [-5, -5] });
  // The flames end at -76 and the bowl begins at -82. They have to come before the ink for the
  // bowl to hide their flat lower edge.
  return light(0, -90, 130, '#ffb24a', 0.5) + shadow(34, 11) + flames + ink.svg(6);
}

/** What a meal has left. */
export function bones() {
  // Up to a tip 12 right of x and back down to a foot 20 wide. Both curves are scaled by the
  // height, so tall and short ribs bend alike.
  const rib = (x: number, height: number) => `M${x} 0q-34 ${-height * 0.6} 12 ${-height}q-14 ${height * 0.5} 8 ${height}z`;
  const ink = new Ink().at(0);
  for (const [x, height] of [[-74, 76], [-38, 104], [0, 112], [38, 92]]) ink.shape(rib(x, height), bone, { line: 2.5, shade: [-4, 0] });
  ink.at(1).shape('M70 0q-14-46 24-54q42 2 34 40l-10 14z', bone, { line: 2.5, shade: [-5, -5], inside: fill(oval(90, -26, 8, 10), outlineColor) + fill(oval(112, -24, 7, 9), outlineColor) });
  return shadow(110, 16) + ink.svg(6);
}

/** The skull of one that was greater still, half sunk into the ground. */
export function skull() {
  const ink = new Ink().at(0);
  // Horns go in before the head, which covers their roots.
  for (const side of [-1, 1]) ink.shape(horn(side), '#b89a78', { line: 3, shade: [-8, -4] });
  const head = 'M-128-60q-34-150 128-164q162 14 128 164q-8 34-46 38l-8 22h-148l-8-22q-38-4-46-38z';
  const sockets = [-1, 1].map((side) => fill(oval(side * 56, -104, 34, 30, side * 14), '#3a2230') + light(side * 56, -100, 30, ember, 0.95));
  // Seven open notches, 14 wide and 20 apart, from -66 to 68. They stay within the upper jaw,
  // which spans 82 to either side at their top.
  const teeth = range(7, (i) => `M${-66 + i * 20} -22l6 24l8-24`).join('');
  ink.at(1).shape(head, bone, { line: 3, shade: [-14, -10], inside: fill('M-14-66l14-24l14 24z', '#3a2230') + stroke('M-128-60q40 16 60 4M128-60q-40 16-60 4M0-222v48l14 20', darker(bone, 0.3), 4) });
  // Added after the head, or the head would cover the eyes and teeth.
  ink.detail(sockets.join('') + stroke(teeth, outlineColor, 4));
  return shadow(170, 36) + ink.svg(8);
}

/**
 * Points are given for the right side; a side of -1 mirrors them. The first four climb to the tip
 * at 206, -322 and the other three lead back to the head.
 */
function horn(side: number) {
  const at = (x: number, y: number): Point => [side * x, y];
  return curve([at(88, -196), at(150, -214), at(196, -262), at(206, -322), at(238, -250), at(214, -176), at(120, -134)], true, 0.12);
}

/** Sharpened trunks against whatever may come out of the ring. */
export function palisade() {
  const ink = new Ink();
  // Used as a loop, the list it returns is dropped.
  range(8, (i) => {
    // The remainder makes the heights look uneven yet the same each time: 96, 111, 104, 97 and so
    // on, never above 117. A step of 28 leaves 2 between trunks 26 wide.
    const [x, height] = [-98 + i * 28, 96 + ((i * 37) % 22)];
    ink.at(0).shape(`M${x - 13} 0v${-height}l13-26l13 26v${height}z`, i % 2 ? '#b07a4c' : '#a06c42', { line: 2.5, shade: [-5, 0] });
  });
  // Reaches 112 to either side, 1 past the outer trunks, and so ties all of them.
  ink.at(1).shape('M-112-58h224v14h-224z', '#7d4a36', flat);
  return shadow(118, 14) + ink.svg(6);
}

/** Weapons for those who have broken theirs. */
export function rack() {
  const sword = (x: number) => `M${x - 5} -26v-92l5-14l5 14v92z`;
  const ink = new Ink().at(0).shape('M-66 0v-74h10v74zM56 0v-74h10v74z', '#8a5a3a', { line: 2.5, shade: 0 });
  // The guard begins at -34 and covers the lower end of the blade, so it is drawn after it. The
  // swords stand with their points up.
  for (const x of [-34, 0, 34]) ink.shape(sword(x), lighter('#9fb4c8', 0.2), { line: 2, shade: [-3, 0] }).shape(`M${x - 14} -34h28v8h-28zM${x - 4} -26h8v18h-8z`, '#c9963a', { line: 2, shade: 0 });
  // Crosses the blades between -58 and -46 and comes after them, so they seem to lean behind the
  // bar.
  ink.at(1).shape('M-72-58h144v12h-144z', '#b07a4c', { line: 2.5, shade: 0 });
  return shadow(74, 12) + ink.svg(6);
}
