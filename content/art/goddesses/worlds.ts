/** Where each goddess is at home, on 330 by 500 points: she stands in front of it. */
import {
  cos,
  curve,
  darker,
  fill,
  gradient,
  light,
  lighter,
  mix,
  newId,
  oval,
  type Point,
  range,
  round,
  seeded,
  sin,
  stroke,
} from '../draw';
import { place } from '../pictures/landscape';

/**
 * The scale of goddessView is worked out from this width, and the scenes below place many things
 * by plain numbers, so a new size would not carry them along.
 */
export const world = { width: 330, height: 500 };
const { width, height } = world;
const all = `M0 0h${width}v${height}H0z`;

/**
 * Each call makes a gradient with an id of its own, so several scenes on one page do not take each
 * other's colours.
 */
function sky(...colors: string[]) {
  const id = newId();
  return gradient(id, colors) + fill(all, `url(#${id})`);
}

/** Waves, hills or crowns of trees, one behind the other: from `top` downwards, so high each. */
function ridge(top: number, high: number, step: number, color: string, seed: number) {
  // A seed of its own keeps each ridge the same on every call, whatever else is drawn.
  const random = seeded(seed);
  const crest: Point[] = [];
  // The crest starts and ends outside the frame, so the sides never show. With a step of 60 it has
  // 8 points, from -60 to 360. The step must be above zero, or the loop would not end.
  for (let x = -60; x <= width + 80; x += step) crest.push([x, top + random() * high]);
  // The lower corners lie 40 below the frame, which hides the bottom line of the stroke.
  const path = curve([[-70, height + 40], ...crest, [width + 90, height + 40]], true, 0.16);
  return fill(path, color) + stroke(path, lighter(color, 0.35), 2, 0.6);
}

/**
 * The motes keep to the band between from and to, which is the full height unless given. Each one
 * is a white dot within a halo of four times its radius.
 */
const motes = (count: number, color: string, seed: number, from = 0, to = height) => {
  const random = seeded(seed);
  return range(count, () => {
    const [x, y, size] = [random() * width, from + random() * (to - from), 1 + random() * 2.4];
    return light(x, y, size * 4, color, 0.7) + fill(oval(x, y, size), '#ffffff', 0.9);
  }).join('');
};

const rays = (x: number, y: number, color: string, count = 14) =>
  range(count, (i) => {
    // Each wedge is 8 degrees wide. Fourteen of them stand about 25.7 degrees apart and leave gaps
    // of 17.7; at 45 the gaps would close.
    const angle = (i * 360) / count + 6;
    const at = (turn: number) => `${round(x + 520 * cos(turn))} ${round(y + 520 * sin(turn))}`;
    return fill(`M${x} ${y}L${at(angle - 4)}L${at(angle + 4)}Z`, color, 0.22);
  }).join('');

/** The bay with the first light on it, and a lamp that she has yet to put out. */
function dawn() {
  const glitter = range(16, (i) => {
    // The streaks are widest at the fifth, 70 at y 358, and shrink to 26 at the last, while the
    // remainder of i sways them by 9 to either side.
    const wide = 70 - Math.abs(i - 4) * 4;
    return fill(oval(165 + (i % 3) * 9 - 9, 322 + i * 9, wide, 1.8), '#fff4cc', 0.75);
  });
  // Position and size of each bird. The size scales the strokes of the wings as well as their
  // width.
  const gulls = [
    [60, 96, 1],
    [96, 70, 0.7],
    [262, 118, 0.9],
    [238, 60, 0.6],
  ].map(([x, y, size]) =>
    stroke(
      `M${x - 15 * size} ${y - 5 * size}q${9 * size} ${-7 * size} ${15 * size} ${4 * size}q${6 * size} ${-11 * size} ${15 * size} ${-4 * size}`,
      '#ffffff',
      3.4 * size,
    ),
  );
  // The sun must come before the sea: its disc reaches from 242 to 358, and the water, opaque from
  // 312 down, leaves only the upper part above the horizon.
  return [
    sky('#6a8fd8', '#f0b4b8', '#ffdca0', '#ffe9bc'),
    rays(165, 300, '#fff6d8'),
    light(165, 300, 210, '#fff0b8', 0.95) + fill(oval(165, 300, 58), '#fffbe8'),
    fill('M0 312h330v188H0z', '#f2b088') + fill('M0 312h330v188H0z', '#7a9ad0', 0.45),
    ...glitter,
    fill('M0 314q40 -26 92 -14t96 2t70 -16t72 6v24z', '#b98aa0'),
    ...gulls,
    ridge(424, 16, 60, '#d9a06a', 9) + ridge(452, 12, 50, '#c08652', 4),
    place('lamp', 40, 470, 0.9),
    motes(16, '#ffe9a0', 3, 60, 420),
  ].join('');
}

/** A lake that holds all the stars. */
function moon() {
  // Stars and reflections share one sequence. Each star takes four numbers, so another number of
  // stars would also move the reflections.
  const random = seeded(21);
  const stars = range(70, () =>
    fill(oval(random() * width, random() * 300, 0.6 + random() * 1.5), '#ffffff', 0.5 + random() * 0.5),
  );
  const mirrored = range(26, () =>
    fill(oval(random() * width, 350 + random() * 130, 5 + random() * 12, 0.9), '#dfe6ff', 0.6),
  );
  return [
    sky('#171a4a', '#2f3a86', '#6a70c4', '#4a549c'),
    ...stars,
    ridge(286, 40, 52, '#2a3278', 8),
    fill(`M0 336h${width}v170H0z`, '#3a478f') + light(165, 400, 170, '#c4d0ff', 0.5),
    ...mirrored,
    ...range(5, (i) => {
      // The remainders break up the row: the pads stand at 28, 110, 164, 246 and 300, and the
      // second and fourth bear a flower.
      const [x, y] = [28 + i * 68 + (i % 2) * 14, 448 + (i % 3) * 18];
      return (
        fill(oval(x, y, 24, 7), '#2f6a72') +
        fill(oval(x - 4, y - 2, 16, 4), '#4c9490') +
        (i % 2
          ? fill(oval(x, y - 8, 5, 7), '#ffd0e4') +
            fill(oval(x - 6, y - 5, 5, 6, -30) + oval(x + 6, y - 5, 5, 6, 30), '#ffb0d0')
          : '')
      );
    }),
    motes(14, '#c8f0ff', 12, 200, 470),
  ].join('');
}

/** Under the oldest tree. It listens. */
function forest() {
  // The foot spans from x - wide to x + 1.3 * wide and the top is 1.5 * wide across at y -10,
  // above the frame. For x 10 and wide 34 the foot reaches from -24 to about 54.
  const trunk = (x: number, wide: number, color: string) =>
    fill(
      `M${x - wide} 470q${wide * 0.5} -200 ${wide * 0.2} -480h${wide * 1.5}q${-wide * 0.2} 280 ${wide * 0.6} 480z`,
      color,
    ) +
    stroke(
      `M${x - wide * 0.2} 450q${wide * 0.2} -190 ${wide * 0.1} -440M${x + wide * 0.4} 460q${-wide * 0.1} -180 0 -450`,
      darker(color, 0.3),
      3,
      0.6,
    );
  // The pale trunks are painted before the dark ones and so seem further off. The crowns follow
  // and cover the tops of both.
  return [
    sky('#e4f4a8', '#a8dc8a', '#6ab87a', '#3a8458'),
    rays(250, -30, '#ffffd8', 20),
    trunk(36, 20, '#7ab87a') + trunk(288, 16, '#7ab87a'),
    trunk(10, 34, '#5a6a4c') + trunk(316, 40, '#5a6a4c'),
    ...range(9, (i) => fill(oval(i * 44 - 8, 8 + (i % 3) * 14, 44, 34), mix('#3f8f4a', '#8fd06a', (i % 4) / 4))),
    ridge(404, 20, 40, '#4c9c54', 6) + ridge(440, 16, 34, '#3a8048', 7),
    place('bush', 52, 462, 0.7) + place('bush', 290, 470, 0.8),
    ...range(7, (i) => fill(oval(24 + i * 48, 474 - (i % 3) * 12, 4), i % 2 ? '#ffe27a' : '#ffb0c8')),
    motes(22, '#f4ffa0', 14, 40, 460),
  ].join('');
}

/** The mountain's heart, where nothing false stays whole. */
function flame() {
  const falls = [
    [34, 9],
    [90, 6],
    [250, 7],
    [302, 12],
  ].map(([x, wide]) => {
    // Starts as a point at y 176 and widens to twice wide at 426: the last one grows from 302 to a
    // span of 290 to 314.
    const fall = `M${x} 176q${wide * 0.5} 110 ${wide} 250h${wide * -2}q${wide * 0.6} -140 ${wide} -250z`;
    return (
      light(x, 300, 60, '#ff8a3a', 0.5) + fill(fall, '#ffb04a') + fill(oval(x, 350, wide * 0.3, 60), '#fff0a8', 0.7)
    );
  });
  // The order gives the depth: the falls run over the first ridge, and the second ridge and the
  // glowing pool hide their lower ends.
  return [
    sky('#2c0f24', '#7a2230', '#d8542e', '#ffa84a'),
    light(165, 250, 230, '#ffb45a', 0.75),
    ridge(110, 70, 44, '#5a1c30', 31),
    ...falls,
    ridge(330, 46, 50, '#431428', 17),
    fill(`M0 424h${width}v80H0z`, '#ff8a34') + light(165, 440, 200, '#ffe08a', 0.8),
    ...range(9, (i) => fill(oval(20 + i * 38, 446 + (i % 3) * 16, 30 - (i % 4) * 5, 6), '#5a1c2a', 0.85)),
    fill(oval(165, 462, 96, 20), '#3a1226') + stroke(oval(165, 462, 96, 20), '#ffb45a', 2.5),
    motes(30, '#ffb45a', 19),
  ].join('');
}

/** Below the bay, as far down as daylight comes. */
function tide() {
  const random = seeded(27);
  // Rooted at y 490 and swaying right, left and right again, by fixed amounts however high it
  // grows.
  const weed = (x: number, high: number, color: string) =>
    stroke(
      curve(
        [
          [x, 490],
          [x + 9, 490 - high * 0.3],
          [x - 8, 490 - high * 0.65],
          [x + 6, 490 - high],
        ],
        false,
      ),
      color,
      9,
    );
  const bubbles = range(20, () => {
    const [x, y, size] = [random() * width, random() * 440, 3 + random() * 8];
    return (
      stroke(oval(x, y, size), '#e8ffff', 1.6, 0.8) +
      fill(oval(x - size * 0.3, y - size * 0.35, size * 0.25), '#ffffff', 0.9)
    );
  });
  // The way is 1 for right and -1 for left, and x is where the tail joins the body. For x 296 and
  // way -1 the nose is at 268, the eye at 275 and the tail ends at 305.
  const fish = (x: number, y: number, way: number, color: string) =>
    fill(`M${x} ${y}q${way * 14} -11 ${way * 28} 0q${way * -14} 11 ${way * -28} 0l${way * -9} -7v14z`, color) +
    fill(oval(x + way * 21, y - 1.5, 1.6), '#1c3a5a');
  return [
    sky('#b8f4f0', '#5ac8dc', '#2a84b8', '#1c4f8a'),
    rays(150, -60, '#ffffff', 22),
    ridge(330, 50, 50, '#2f78ac', 12) + ridge(400, 26, 44, '#27639a', 13),
    ridge(450, 12, 60, '#e8cfa0', 15),
    weed(26, 170, '#2f9a7a') + weed(48, 110, '#5ac08a') + weed(306, 150, '#2f9a7a') + weed(284, 90, '#5ac08a'),
    ...range(5, (i) => fill(oval(70 + i * 48, 478, 13 - (i % 3) * 3, 8), ['#ff9a8a', '#ffc8d8', '#c8a0e8'][i % 3])),
    fish(44, 130, 1, '#ffb05a') +
      fish(70, 150, 1, '#ffd07a') +
      fish(296, 210, -1, '#ff8aa0') +
      fish(282, 96, -1, '#f4f0ff'),
    ...bubbles,
  ].join('');
}

/**
 * Kept as functions, so a scene is built only when asked for and gets fresh gradient ids each
 * time.
 */
export const worlds = { dawn, moon, forest, flame, tide };
