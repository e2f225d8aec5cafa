/*
 * Paints a sitting fox in front of a fan of misty tails and returns the drawing as SVG text. The
 * solid body is built in an Ink, whose depths put the tail behind the trunk and the ears between
 * trunk and head. Glow and misty tails are joined on before it and the ground mist after it, and
 * that order alone decides what covers what. The mood changes only the lids, brows and mouth.
 */
import { cos, curve, fill, light, limb, oval, type Point, points, range, sin, stroke, transform } from './draw';
import { Ink } from './ink';

const coat = '#a4b8d4';

/** The fox of the mist: he sulks, and would like to be asked why. On 360 by 400 points. */
export function mistFox(isGlad = false) {
  const ink = new Ink();
  const tail = curve(points`110,400 46,376 18,306 32,232 72,198 68,246 94,300 140,350 150,400`);
  ink.at(0).shape(tail, coat, { line: 4, shade: [-8, -8], inside: fill(oval(48, 228, 46, 52), '#f4f9ff') });
  ink.at(1).shape(curve(points`118,400 112,340 146,288 244,288 280,336 276,400`), coat, { line: 4, shade: [-10, -6] });
  ink.shape(curve(points`150,400 146,352 160,310 206,322 246,306 256,350 250,400`), '#f4f9ff', {
    line: 3,
    shade: [-6, -4],
  });
  // Each ear opens its own part at depth 2, so the head at 3 covers its root.
  for (const [outer, inner] of ears) {
    ink.at(2).shape(curve(outer, true, 0.12), coat, { line: 4, shade: [-7, -5] });
    ink.detail(fill(curve(inner, true, 0.12), '#5f789f'));
  }
  const head = curve(
    points`66,214 84,150 134,112 196,102 258,112 304,150 318,212 344,252 304,262 276,292 208,310 142,298 100,270 48,262 72,240`,
    true,
    0.15,
  );
  const mask = curve(
    points`84,262 116,232 156,236 206,252 250,234 296,232 322,256 280,300 208,318 138,306`,
    true,
    0.16,
  );
  // The mask reaches down to 318, below the chin at 310; as an inside it is cut off at the head's
  // edge.
  ink.at(3).shape(head, coat, {
    line: 4,
    shade: [-9, -9],
    inside: fill(mask, '#f4f9ff') + stroke('M196 108q-6 22 4 40M178 112q-2 14 4 26M216 110q2 14-4 26', '#7c94b8', 5),
  });
  ink.detail(
    [...eye(152, isGlad), ...eye(256, isGlad)].join('') +
      fill(oval(112, 252, 19, 10), '#ff9cac', 0.55) +
      fill(oval(294, 248, 14, 9), '#ff9cac', 0.55),
  );
  ink.detail(
    fill('M196 240q14-8 28 0q-4 14-14 14t-14-14z', '#3a2230') +
      fill(oval(206, 241, 4, 2), '#ffffff', 0.8) +
      stroke(isGlad ? 'M190 268q20 20 40 0' : 'M196 276q14-12 28 0', '#3a2230', 5),
  );
  const mist = range(9, (i) =>
    transform(light(0, 0, 50, '#dcecfc', 0.8), `translate(${60 + i * 30} ${394 - (i % 3) * 10}) scale(1.15 .6)`),
  );
  // Scaling by 0.81 and moving down by 76 keeps the lower edge in place: 400 * 0.81 + 76 = 400.
  return (
    light(184, 200, 180, '#c4e0ff', 0.35) +
    mistTails() +
    transform(ink.svg(11), 'translate(28 76) scale(0.81)') +
    mist.join('')
  );
}

/** They stand round him like a fan, and are gone before they end. */
function mistTails() {
  const tails = range(8, (i) => {
    const angle = 162 - i * 20;
    // The fan is squeezed to 0.57 of its width to fit the picture: the rightmost tail, at 22
    // degrees, ends near x 348 of 360.
    const at = (distance: number, bend: number): Point => [
      180 + distance * 0.57 * cos(angle + bend),
      320 - distance * sin(angle + bend),
    ];
    const line = [at(40, 0), at(140, 6), at(236, -2), at(304, -8)];
    const wisp = (share: number) =>
      limb(
        line,
        [26, 54, 70, 10].map((width) => width * share),
      );
    return fill(wisp(1.06), '#7f98bf', 0.5) + fill(wisp(0.96), '#dcecfc', 0.8) + fill(wisp(0.45), '#ffffff', 0.5);
  });
  return tails.join('');
}

const ears: [Point[], Point[]][] = [
  [points`78,176 62,60 74,40 120,66 172,122`, points`92,150 80,76 112,88 146,122`],
  [points`222,120 272,58 312,38 322,64 310,176`, points`246,122 284,84 304,74 298,142`],
];

/** The lid hangs low, the brow is raised in the middle: more hurt than cross. */
function eye(x: number, isGlad: boolean) {
  // Points from the eye to the nose. Lid and brow are drawn from left to right, so their start and
  // slope swap: the lid's outer end is at 202 and its inner end at 197 on both sides.
  const inwards = x < 200 ? 1 : -1;
  const lid = [
    fill(`M${x - 32} 174h64v24q-32-6-64 0z`, coat),
    stroke(`M${x - 28} ${inwards > 0 ? 202 : 197}q28-9 56 ${inwards * -5}`, '#3a2230', 8),
    stroke(`M${x - 17} ${inwards > 0 ? 176 : 164}q${inwards > 0 ? 20 : 14}-3 34 ${inwards * -12}`, '#6c84a8', 8),
  ];
  const wideOpen = [
    stroke(`M${x - 27} 204q4-26 27-26t27 26`, '#3a2230', 8),
    stroke(`M${x - 15} 160q15-9 30 0`, '#6c84a8', 8),
  ];
  return [
    fill(oval(x, 214, 26, 32), '#ffffff') +
      fill(oval(x + 5, 218, 20, 26), '#2f74ac') +
      fill(oval(x + 5, 227, 15, 16), '#7cd0ec') +
      fill(oval(x + 5, 215, 10, 15), '#1c2c4c'),
    fill(oval(x - 4, 206, 7, 9), '#ffffff') + fill(oval(x + 12, 230, 4, 5), '#ffffff'),
    ...(isGlad ? wideOpen : lid),
  ];
}
