/** The room for whoever purrs. */
import {
  curve,
  darker,
  fill,
  gradient,
  light,
  lighter,
  newId,
  outlineColor,
  oval,
  range,
  seeded,
  stroke,
  transform,
} from '../draw';
import { furniture } from '../home';
import { Ink } from '../ink';
import { place } from './landscape';

const wall = '#f6dcae';
const wood = '#c98a52';
/**
 * Where wall and floor meet, used by both. `floor` also counts on 236 below it ending at 640, so
 * moving this line means changing those numbers too.
 */
const floorLine = 404;

/**
 * The outer toes sit lower than the inner ones: 0.26 of the size above `y` against 0.49. Pad and
 * toes are one path, so `alpha` applies to the paw as a whole.
 */
const paw = (x: number, y: number, size: number, color: string, alpha = 1) =>
  fill(
    oval(x, y + size * 0.35, size * 0.62, size * 0.5) +
      [-0.85, -0.32, 0.32, 0.85]
        .map((side) =>
          oval(x + side * size * 0.86, y - size * (0.62 - Math.abs(side) * 0.42), size * 0.24, size * 0.32),
        )
        .join(''),
    color,
    alpha,
  );

/** Paper with paws up to the height of a cat's claws, boards below. */
function walls() {
  // Gradients are found by id throughout a document, so each gets a new one.
  const [paper, boards] = [newId(), newId()];
  // Every other row moves by half a step of 96. The last, at 298, is partly covered by the rail
  // that `walls` paints later.
  const paws = range(9, (row) =>
    range(17, (i) => paw(i * 96 + (row % 2) * 48, 26 + row * 34, 7, '#e8b878', 0.42)).join(''),
  );
  // Panels of 72 with gaps of 16. The first begins at -8 and the last ends at 1560, so both edges
  // of the picture cut through one.
  const panels = range(18, (i) => {
    const x = i * 88 - 16;
    return (
      fill(`M${x + 8} 322h72v62h-72z`, lighter(wood, 0.3)) +
      stroke(`M${x + 8} 322h72v62h-72z`, darker(wood, 0.2), 2.5, 0.7)
    );
  });
  return [
    gradient(paper, [lighter(wall, 0.5), wall, darker(wall, 0.06)]),
    gradient(boards, [lighter(wood, 0.22), wood]),
    fill('M0 0h1536v306H0z', `url(#${paper})`),
    ...paws,
    fill(`M0 306h1536v${floorLine - 306}H0z`, `url(#${boards})`),
    ...panels,
    fill('M0 298h1536v13H0z', lighter(wood, 0.45)),
    stroke('M0 298h1536M0 311h1536', darker(wood, 0.35), 2.5),
  ].join('');
}

function floor() {
  const id = newId();
  // Seams fan out from the middle, 78 apart at the wall and 132 apart at 640, which makes the
  // floor recede. The one at `i` 12 stands upright.
  const boards = range(25, (i) => {
    const x = 768 + (i - 12) * 78;
    return stroke(`M${x} ${floorLine}L${768 + (i - 12) * 132} 640`, '#a86a3c', 2.5, 0.5);
  });
  // Stepping by 7 through 24 columns scatters the cross joints without chance, as no column
  // returns before all 24 have had one. `column + 1` is at most 24, the last seam.
  const ends = range(26, (i) => {
    const [column, row] = [(i * 7) % 24, i % 5];
    const y = floorLine + 12 + row * 46;
    // The seam's place at height `y`, so that joints end exactly on the seams. 54 is 132 - 78: at
    // `y` 508 the seams are 78 + 104 / 236 * 54, about 101.8 apart.
    const at = (c: number) => 768 + (c - 12) * (78 + ((y - floorLine) / 236) * 54);
    return stroke(`M${at(column)} ${y}H${at(column + 1)}`, '#a86a3c', 2.5, 0.45);
  });
  // The skirting board reaches 2 below `floorLine` and hides where wall and floor meet. Its shadow
  // falls on the boards, so both come after them.
  return [
    gradient(id, ['#d89a62', '#e8b47c']),
    fill(`M0 ${floorLine}h1536v236H0z`, `url(#${id})`),
    ...boards,
    ...ends,
    fill(`M0 ${floorLine - 12}h1536v14H0z`, darker(wood, 0.22)),
    fill(`M0 ${floorLine + 2}h1536v12H0z`, '#8a4f30', 0.28),
  ].join('');
}

/** A great round window over the bay, with the way home behind it. */
function window() {
  const [sky, clip] = [newId(), newId()];
  // Serves as the clip and as the frame, so view and frame keep the same shape.
  const pane = 'M618 300V214q0-132 150-132t150 132v86z';
  // All between the opening `<g>` and '</g>' is cut to the pane, so the view belongs there and the
  // frame after it, where its strokes cover the cut edge. Strokes of 20, 14 and 4 leave a dark rim
  // of 3 on each side. The curtain is drawn for the left, and a `side` of -1 mirrors it to the
  // right.
  return [
    gradient(sky, ['#7cc8f2', '#d8f2fa', '#fff4d0']),
    `<clipPath id="${clip}"><path d="${pane}"/></clipPath><g clip-path="url(#${clip})">`,
    fill('M600 70h340v240H600z', `url(#${sky})`),
    light(868, 142, 90, '#fff8d0', 0.95),
    fill(oval(690, 150, 34, 12) + oval(712, 142, 24, 13) + oval(836, 186, 28, 9), '#ffffff', 0.9),
    fill('M600 270Q680 206 776 250T940 232V310H600z', '#a8d88a'),
    fill('M600 288Q720 240 830 272T940 262V310H600z', '#7cc06a'),
    place('oak', 660, 292, 0.42),
    place('cottage', 856, 284, 0.3),
    '</g>',
    stroke(pane, outlineColor, 20),
    stroke(pane, '#b8743e', 14),
    stroke(pane, '#e8b078', 4),
    stroke('M768 84v214M622 206h292', '#b8743e', 8),
    // Curtains, tied back.
    ...[-1, 1].map((side) =>
      transform(
        fill('M-176-20q72 26 56 116q-8 60-40 76q26 18 22 54h-52V-20z', '#f08a8a') +
          stroke('M-160 0q40 50 18 120M-182 6q20 70 4 130M-140 10q34 40 18 96', '#c85a68', 3, 0.6) +
          fill('M-190 146h58v14h-58z', '#ffd884'),
        `translate(768 84) scale(${side} 1)`,
      ),
    ),
    stroke('M562 66H974', outlineColor, 13),
    stroke('M562 66H974', '#d89a5a', 8),
    fill('M590 296h356v20H590z', '#e8b078') + stroke('M590 296h356v20H590z', outlineColor, 3),
  ].join('');
}

/** Curled up, with its tail over the edge: it has lived here for longer than the room has stood. */
function sleeper() {
  // The body ends at 4 below the origin, which `catRoom` brings to 294 + 4 * 0.92, just under the
  // sill's top at 296. The tail goes on to about 48 and so hangs over the edge.
  const ink = new Ink()
    .at(0)
    .shape('M44 4q30 6 26 34q-2 12-12 10q-6-4-1-12q4-16-18-18z', '#f0a050', { line: 3, shade: 0 })
    .at(1)
    .shape(
      curve(
        [
          [-56, 4],
          [-50, -22],
          [-18, -38],
          [24, -34],
          [54, -14],
          [58, 4],
        ],
        true,
        0.16,
      ),
      '#f7b465',
      {
        line: 3,
        shade: [-4, -5],
        inside: stroke('M2-44q6 14 0 22M20-42q8 12 4 22M38-34q8 10 6 20', '#d07a38', 6),
      },
    )
    .at(2)
    .shape('M-62-20l-2-22l18 10h14l18-10l-2 22q2 22-23 22t-23-22z', '#f7b465', { line: 3, shade: [-3, -4] });
  // The face uses the same coordinates as the head, the last shape above, and has to move with it.
  ink.detail(
    stroke('M-52-16q4 4 8 0M-34-16q4 4 8 0', outlineColor, 2.4) +
      fill('M-42-10h6l-3 4z', '#e86a7a') +
      fill(oval(-54, -9, 4, 2.4) + oval(-24, -9, 4, 2.4), '#ff8a8a', 0.6),
  );
  return ink.svg(4.5);
}

/**
 * The pot covers the roots of seven leaves, fanned from -81 to 81 degrees. Lines grow with the
 * scale, so dividing by `size ** 0.7` keeps them alike: a line of 2.4 comes out at about 2.1 for
 * size 0.62 and 2.95 for size 2.
 */
const pot = (x: number, y: number, size: number, leaves: string) =>
  transform(
    range(7, (i) =>
      transform(
        fill('M0 0Q-15-34 0-66Q15-34 0 0z', i % 2 ? leaves : darker(leaves, 0.16)) +
          stroke('M0 0Q-15-34 0-66Q15-34 0 0zM0-6V-50', outlineColor, 2.4 / size ** 0.7),
        `translate(0 -34) rotate(${(i - 3) * 27})`,
      ),
    ).join('') +
      fill('M-26-38h52l-8 42h-36z', '#d8734a') +
      fill('M-30-44h60v11h-60z', '#f09a68') +
      stroke('M-26-33l8 37h36l8-37M-30-44h60v11h-60z', outlineColor, 3 / size ** 0.7),
    `translate(${x} ${y}) scale(${size})`,
  );

/**
 * `y` is the upper side, the same number that books and jars standing on it are given.
 */
const shelf = (x: number, y: number, width: number) =>
  fill(`M${x} ${y}h${width}v13h-${width}z`, '#e0a468') +
  fill(`M${x} ${y + 9}h${width}v4h-${width}z`, '#a8683a') +
  stroke(`M${x} ${y}h${width}v13h-${width}zM${x + 18} ${y + 13}v14M${x + width - 18} ${y + 13}v14`, outlineColor, 3);

/**
 * `y` is the middle here, so a ball of 14 on a shelf at 262 needs 248.
 */
const yarn = (x: number, y: number, size: number, color: string) =>
  fill(oval(x, y, size), color) +
  stroke(
    `M${x - size * 0.8} ${y - size * 0.2}q${size * 0.8} ${size * 0.7} ${size * 1.6} 0M${x - size * 0.6} ${y + size * 0.4}q${size * 0.6} ${size * 0.4} ${size * 1.2} 0M${x - size * 0.3} ${y - size * 0.9}q${size * 0.7} ${size * 0.8} ${size * 0.2} ${size * 1.7}`,
    lighter(color, 0.55),
    2.5,
  ) +
  stroke(oval(x, y, size), outlineColor, 3);

/**
 * `x` and `y` are the top left corner of 64 by 72. The coat reaches 2 below that, which the frame,
 * stroked last, covers.
 */
const portrait = (x: number, y: number, ground: string, coat: string) =>
  fill(`M${x} ${y}h64v72h-64z`, ground) +
  transform(
    fill('M-22 40V6L-17-18L-5-7H5L17-18L22 6V40z', coat) +
      fill(oval(-8, 4, 2.6, 3.6) + oval(8, 4, 2.6, 3.6), outlineColor) +
      stroke('M-4 12q4 4 8 0', outlineColor, 2),
    `translate(${x + 32} ${y + 34})`,
  ) +
  stroke(`M${x} ${y}h64v72h-64z`, outlineColor, 11) +
  stroke(`M${x} ${y}h64v72h-64z`, '#f0c060', 6);

const books = (x: number, y: number) =>
  ['#c85a5a', '#5a8ac8', '#e8b84a', '#6aa86a', '#9a6ac0']
    .map((color, i) => {
      // Uneven but the same each time: 36, 43, 37, 44 and 38.
      const height = 36 + ((i * 7) % 13);
      const spine = `M${x + i * 13} ${y}v-${height}h12v${height}z`;
      return fill(spine, color) + stroke(spine, outlineColor, 2.2);
    })
    .join('');

/**
 * Stands on `y`. The glass comes first and its contents over it, then the lid. Unlike the pot's,
 * its outline simply scales with `size`.
 */
const jar = (x: number, y: number, size: number, color: string) =>
  transform(
    fill('M-15 0q-4-2-4-8v-24q0-8 7-11h24q7 3 7 11v24q0 6-4 8z', '#e4f4f0', 0.9) +
      fill('M-17-3v-22q17-6 34 0v22q-2 3-4 3h-26q-2 0-4-3z', color) +
      fill('M-13-52h26v10h-26z', '#b8743e') +
      stroke('M-15 0q-4-2-4-8v-24q0-8 7-11h24q7 3 7 11v24q0 6-4 8zM-13-52h26v10h-26z', outlineColor, 2.6) +
      stroke('M-12-30v16', '#ffffff', 3, 0.8),
    `translate(${x} ${y}) scale(${size})`,
  );

/** Fish of cloth on a line. */
const garland = (from: number, to: number) => {
  // Seven parts have six points between them, so six fish hang there and the ends stay free.
  const count = 7;
  // The sine follows the string closely rather than exactly. Both sag to 64 in the middle: the
  // curve's control point at 98 pulls it down by half of 68. Changing one depth means changing the
  // other.
  const at = (i: number) => [from + ((to - from) * i) / count, 30 + Math.sin((i / count) * Math.PI) * 34];
  const colors = ['#f08a7a', '#ffd070', '#8ac8a8', '#8ab8e8'];
  return (
    stroke(`M${from} 30Q${(from + to) / 2} 98 ${to} 30`, '#a8683a', 3) +
    range(count - 1, (i) => {
      // Fish lean by 10 degrees at the left through to -10 at the right, with the bend of the
      // string.
      const [x, y] = at(i + 1);
      const fish = 'M0 4q13 9 0 34q-13-25 0-34zM0 34l8 12h-16z';
      return transform(
        fill(fish, colors[i % 4]) + stroke(fish, outlineColor, 2) + fill(oval(0, 15, 1.8), outlineColor),
        `translate(${x} ${y}) rotate(${(i - 2.5) * -4})`,
      );
    }).join('')
  );
};

function rug() {
  // They start on the rim, at 516 by 92 from the middle. The added 3 lets them droop, even those
  // at the back.
  const tassels = range(44, (i) => {
    const angle = (i / 44) * Math.PI * 2;
    const [x, y] = [768 + Math.cos(angle) * 516, 524 + Math.sin(angle) * 92];
    return stroke(`M${x} ${y}l${Math.cos(angle) * 15} ${Math.sin(angle) * 8 + 3}`, '#ffe2b0', 4);
  });
  // Tassels go before the cloth, which covers their inner ends. The shadow lies 10 lower and is
  // slightly larger, so it shows mostly in front. The paw is flattened to 0.62 of its height to
  // lie on the floor as the ovals do.
  return [
    fill(oval(768, 534, 524, 95), '#6a3424', 0.25),
    ...tassels,
    fill(oval(768, 524, 516, 91), '#d8586e'),
    fill(oval(768, 524, 486, 82), '#ffe6c0'),
    fill(oval(768, 524, 474, 78), '#f08a94'),
    fill(oval(768, 524, 336, 54), '#f8b0b0'),
    stroke(oval(768, 524, 336, 54), '#ffe6c0', 4),
    transform(paw(0, 0, 44, '#ffe6c0', 0.9), 'translate(768 520) scale(1.5 0.62)'),
  ].join('');
}

/** Sunny, with much to climb on and a thick rug. */
export function catRoom() {
  // Used for the dust alone, three numbers a speck. The fixed seed keeps the specks in place from
  // one drawing to the next.
  const random = seeded(11);
  // Painted from back to front, so the order matters: the sleeper has to follow the window to lie
  // on its sill, and things follow the shelf they stand on. The sunbeams start at 316, the lower
  // edge of the sill, and come after the rug to fall across it.
  return [
    walls(),
    floor(),
    window(),
    pot(630, 296, 0.62, '#78b85a'),
    transform(sleeper(), 'translate(846 294) scale(0.92)'),
    garland(250, 560),
    garland(976, 1286),
    // Left: up the wall in three leaps.
    shelf(300, 262, 130),
    shelf(446, 206, 110),
    books(318, 262),
    yarn(404, 248, 14, '#8ab8e8'),
    jar(474, 206, 0.8, '#ff9a6a'),
    jar(514, 206, 0.94, '#ffd070'),
    portrait(322, 118, '#b8dce8', '#8a8098'),
    // Right: whoever has lived here before.
    portrait(1010, 132, '#ffe0a0', '#fff6ea'),
    portrait(1096, 116, '#c8e0a8', '#5a5068'),
    portrait(1182, 132, '#f8c0b8', '#f0a858'),
    shelf(1000, 276, 256),
    jar(1030, 276, 0.8, '#a8d070'),
    yarn(1076, 262, 14, '#f08aa0'),
    yarn(1102, 264, 12, '#ffd070'),
    books(1166, 276),
    // Only wide screens show what stands at the sides.
    pot(130, 430, 2, '#68ac5c'),
    pot(1418, 434, 2.1, '#78b85a'),
    shelf(60, 216, 150),
    jar(96, 216, 0.9, '#8ab8e8'),
    books(122, 216),
    portrait(1370, 140, '#d8c8f0', '#ffb870'),
    rug(),
    // The sun comes in, with what floats in it.
    fill('M640 316H896L1130 610H560z', '#fff6c8', 0.15),
    fill('M690 316H846L980 610H640z', '#fff6c8', 0.1),
    range(26, () => fill(oval(610 + random() * 420, 330 + random() * 240, 1 + random() * 2), '#fffbe0', 0.75)).join(''),
    yarn(236, 566, 25, '#7ab0e0'),
    stroke('M258 578q46 22 74 4t60 8', '#7ab0e0', 4),
    light(768, 180, 460, '#fff4c8', 0.25),
  ].join('');
}

/** In chalk: what would look good in that corner. */
export const outlineOfThing = (corner: number) => {
  // A new id for each drawing, so that several outlines on one page do not share a filter.
  const id = newId();
  // Works on the shape's alpha alone, so the furniture's own colours vanish. The shape is widened
  // by 1.6 and the original cut out of it, which leaves the line; the shape itself gets a faint
  // fill of 0.34. The filter's area goes 10% past the shape on each side to leave room for that
  // line.
  return `<filter id="${id}" x="-10%" y="-10%" width="120%" height="120%">
    <feMorphology in="SourceAlpha" operator="dilate" radius="1.6" result="wide"/>
    <feComposite in="wide" in2="SourceAlpha" operator="out" result="edge"/>
    <feFlood flood-color="#fffaf0"/><feComposite in2="edge" operator="in" result="line"/>
    <feFlood flood-color="#fffaf0" flood-opacity="0.34"/><feComposite in2="SourceAlpha" operator="in" result="inner"/>
    <feMerge><feMergeNode in="inner"/><feMergeNode in="line"/></feMerge></filter>
    <g filter="url(#${id})">${furniture(corner, 1)}</g>`;
};
