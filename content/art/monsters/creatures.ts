/*
 * Draws side-on creatures out of outline points shifted by one moment of their motion: phase
 * drives the idle swing, blow the strike, fall the collapse. Nothing is remembered between
 * drawings. The origin is on the ground, x grows to the right, heights are negative y and angles
 * are in degrees. The ink is shared state: a depth set with ink.at holds for the shapes after it,
 * so the order of calls matters, in the helpers too.
 */
import {
  cos,
  curve,
  darker,
  fill,
  lerp,
  lighter,
  limb,
  moved,
  outlineColor,
  oval,
  type Point,
  points,
  polygon,
  range,
  round,
  sin,
  stroke,
  tuples,
} from '../draw';
import type { Ink } from '../ink';
import { cheek, eye, mouth } from './features';
import type { Motion } from './motion';

/** Draws a creature that looks to the right, standing on the origin. */
export type Creature = (ink: Ink, motion: Motion) => void;

/** Jelly: it leans into a blow, and runs out into a puddle at its end. */
export const slime =
  (color: string, crowned = false, scarf = ''): Creature =>
  (ink, motion) => {
    const { fall, blow } = motion;
    const wobble = 2.5 * sin(motion.phase);
    // Heights are negative, so a blow pushes high points forward and leaves the ground line in
    // place: at blow 1 a point at y -63 moves 9 to the right. At fall 1 widths grow by half and
    // heights shrink to 38%, so -62 becomes about -24.
    const melt = (places: Point[]) =>
      places.map(([x, y]): Point => [x * (1 + 0.5 * fall) - (blow * y) / 7, y * (1 - 0.62 * fall)]);
    const body = melt(points`-36,0 -46,-14 -36,${-42 + wobble} -4,${-62 - wobble} 32,${-46 + wobble} 46,-16 38,0 0,3`);
    // One spot by the same rule as the body, also handed to the scarf and the regalia, so that
    // what he wears slides along with him.
    const place = ([x, y]: Point) => melt([[x, y]])[0];
    const gleam = [place([-18, -44]), place([-29, -33])];
    const lights =
      fill(oval(...gleam[0], 9, 5, -35), '#ffffff', 0.75) + fill(oval(...gleam[1], 3.4, 2.6, -35), '#ffffff', 0.75);
    const [far, near, lips] = [place([28, -29]), place([4, -28]), place([17, -16])];
    // Cheeks are offset after melting, so their distance has to shrink by itself: at fall 1 the
    // near eye lies at about -10.6, and 15 more would put the cheek below the ground, where 6
    // leaves it at -4.6.
    const face = [
      cheek(near[0] - 6, near[1] + 15 - 9 * fall, 6, 4),
      cheek(far[0] + 7, far[1] + 14 - 9 * fall),
      eye(...near, 6.5, motion, outlineColor, crowned),
      eye(...far, 5.5, motion, outlineColor, crowned),
      fall > 0.5 ? '' : mouth(...lips, 6, motion, false),
    ];
    const belly = fill(oval(0, -4, 40 + 20 * fall, 12), lighter(color, 0.4), 0.5);
    ink.shape(curve(body), color, { shade: [-7, -7], inside: belly + lights + face.join('') });
    // Drops fly only in the middle of the fall, outwards and down: the first goes from about (-50,
    // -33) at fall 0.2 to (-84, -15) at 0.8.
    if (fall > 0.1 && fall < 0.95) {
      for (const [x, y, size] of tuples`-56,-30,5 -30,-62,4 20,-70,6 58,-38,4`)
        ink.shape(oval(x * (0.7 + fall), y * (1.3 - fall), size), color, { shade: [-1, -1] });
    }
    if (crowned) drawRegalia(ink, place, motion);
    if (scarf) drawScarf(ink, scarf, place, motion);
  };

/** Whoever is somebody's friend wears one, so that he is not taken for his wild kin. */
function drawScarf(ink: Ink, color: string, place: (spot: Point) => Point, { phase, blow }: Motion) {
  const flutter = 3 * sin(phase) + 10 * blow;
  for (const down of [0, 9]) {
    const end = [place([-40, -14]), place([-54 - blow * 6, -12 + down]), place([-66 - blow * 8, -16 + down - flutter])];
    ink.at(-0.5).shape(limb(end, [7, 10, 11], false), color, { shade: [-1, -2] });
  }
  const band = points`-44,-17 -30,-6 0,-1 28,-5 44,-17`.map(place);
  const hem = stroke(curve(band, false), lighter(color, 0.7), 2.4);
  ink.at(2).shape(limb(band, [9, 12, 13, 12, 9]), color, { shade: [-1, -3], inside: hem });
  ink.shape(oval(...place([-40, -13]), 6.5), color, { shade: [-1, -2] });
}

/** Crown and ermine of the king, which slip as he melts. */
function drawRegalia(ink: Ink, place: (spot: Point) => Point, { fall, blow }: Motion) {
  const hem = range(7, (i) => place([-58 + i * 7 - blow * 8, -2 - (i % 2) * 5]));
  const cloak = [place([-14, -62]), place([-46, -50]), place([-62 - blow * 10, -22]), ...hem, place([-8, -40])];
  ink.at(-2).shape(curve(cloak, true, 0.12), '#b8283a', { shade: [-4, -5] });
  const collar = [place([-40, -36]), place([-30, -56]), place([-6, -66]), place([22, -58])];
  ink.at(2).shape(limb(collar, [9, 14, 14, 8]), '#fff8ec', { shade: [-2, -3] });
  ink.detail(
    collar
      .slice(0, 3)
      .map(([x, y]) => fill(oval(x + 4, y + 1, 1.7, 3), outlineColor))
      .join(''),
  );
  // Only the foot of the crown goes through place; its outline is then moved whole, so it slips
  // forward without being squashed. At fall 1 and no blow it lands at about (16, -23).
  const [left, top] = place([-4, -66]);
  const [x, y] = [left + 22 * fall, top + 2];
  const crown = moved(points`-22,5 -28,-26 -14,-11 -11,-34 0,-13 4,-40 12,-13 23,-33 23,-10 34,-22 26,6 2,10`, x, y);
  ink.at(3).shape(polygon(crown), '#f4bd42', { shade: [-3, -4] });
  const jewels = tuples`-12,-1 3,1 18,-1`.map(([dx, dy], i) => oval(x + dx, y + dy, i === 1 ? 5 : 3.6));
  jewels.forEach((jewel, i) => ink.shape(jewel, i === 1 ? '#e8503f' : '#58b8f0', { shade: [-1.2, -1.6], line: 1.2 }));
  ink.detail(
    points`-28,-26 -11,-34 4,-40 23,-33 34,-22`.map(([dx, dy]) => fill(oval(x + dx, y + dy, 3.4), '#fff0b0')).join(''),
  );
}

export const mushroom: Creature = (ink, motion) => {
  const step = 5 * sin(motion.phase);
  for (const side of [-1, 1]) {
    ink.shape(oval(side * 12 + step * side * 0.6, -4 - Math.max(0, step * side), 10, 6), '#c98f5f');
  }
  const stem = curve(points`-20,-6 -24,-24 -17,-46 17,-46 24,-24 20,-6 0,-3`);
  const face = eye(3, -26, 5, motion) + eye(17, -26, 4.3, motion) + mouth(10, -14, 4.5, motion, false);
  ink.shape(stem, '#ffe8c4', { shade: [-5, -3], inside: face });
  // Tipping raises the back rim and lowers the front one, by 9 at blow 1, so the cap nods over the
  // face; its spots stay where they are.
  const tilt = 9 * motion.blow;
  const cap = curve(
    points`-46,${-40 - tilt} -40,${-66 - tilt} ${-6 + tilt},-86 ${34 + tilt},${-70 + tilt} ${48 + tilt * 0.6},${-42 + tilt} 26,${-36 + tilt * 0.5} 0,-40 -26,-35`,
  );
  const spots = tuples`-24,-60,9,7 6,-74,8,6 30,-56,8,8 2,-50,6,5 -40,-44,6,5`;
  const inside = spots.map(([x, y, width, height]) => fill(oval(x, y, width, height), '#fff0d0')).join('');
  ink.shape(cap, '#e0523f', { shade: [-6, -7], inside });
};

export const bat =
  (color: string, wings: string): Creature =>
  (ink, motion) => {
    const beat = sin(motion.phase * 2) * 26;
    const y = -58 + 4 * sin(motion.phase);
    for (const side of [-1, 1]) {
      // Lift grows with the distance from the body, so the wing turns about its root: at a beat of
      // 26 the root at x 14 goes up about 7 and the tip at 74 about 38.
      const at = (x: number, height: number): Point => [side * x - 2, y - 6 - height - (beat * x) / 50];
      const wing = polygon([
        at(14, 2),
        at(30, 30),
        at(66, 26),
        at(74, -6),
        at(60, 4),
        at(50, -14),
        at(38, -2),
        at(28, -16),
        at(14, -8),
      ]);
      const bones =
        stroke(polygon([at(30, 30), at(50, -14)], false)) + stroke(polygon([at(30, 30), at(28, -16)], false));
      ink.at(side < 0 ? -2 : -3).shape(wing, wings, { inside: bones });
    }
    for (const x of [-8, 14])
      ink.at(0.5).shape(polygon(moved(points`-8,-14 -4,-40 11,-18`, x, y)), color, { shade: [-2, 0] });
    flyerFace(ink, motion, color, y, 26, true);
  };

export const bee =
  (color: string, wings: string): Creature =>
  (ink, motion) => {
    const beat = sin(motion.phase * 2) * 26;
    const y = -58 + 4 * sin(motion.phase);
    for (const side of [-1, 1]) {
      ink.at(-2).shape(oval(-10 + side * 9, y - 30, 12, 21, side * 22 - 14 + beat * 0.5), wings, { shade: [-2, -2] });
    }
    const stripes = [-36, -22, -8].map((x) => stroke(curve(moved(points`-3,-22 5,4 2,34`, x, y), false), '#5b4038', 7));
    // Goes behind the body at 0, which covers the base of the sting and leaves its point.
    ink.at(-1).shape(polygon(points`-44,${y + 10} -56,${y + 20} -40,${y + 18}`), '#5b4038', { shade: 0 });
    ink.at(0).shape(oval(-18, y + 6, 30, 21, -18), color, { shade: [-4, -6], inside: stripes.join('') });
    for (const x of [-8, 14]) {
      ink.at(0.5).shape(limb(moved(points`8,-18 13,-32 20,-35`, x, y), [3, 3, 5]), '#5b4038', { shade: [-2, 0] });
    }
    flyerFace(ink, motion, lighter(color, 0.3), y, 21, false);
  };

/**
 * Shared by bat and bee, in front of their wings, ears and body. The features don't scale with
 * size: the foremost eye ends 20 from the middle, just within the bee's 21, so a smaller head
 * would not hold it.
 */
function flyerFace(ink: Ink, motion: Motion, color: string, y: number, size: number, fangs: boolean) {
  const face = cheek(0, y + 9) + eye(6, y - 3, 6, motion, '#7a2f2f') + eye(21, y - 3, 5, motion, '#7a2f2f');
  const inside = face + mouth(14, y + 10, 5.5, motion, fangs);
  ink.at(1).shape(oval(6, y, size, size - 1), color, { shade: [-5, -6], inside });
}

export const ghost: Creature = (ink, motion) => {
  const y = -16 + 4 * sin(motion.phase);
  // Counted from the right, 26 down to -46, then reversed for the sheet, whose outline arrives
  // from the left. A step of 60 per point runs one whole wave along the hem.
  const hem = range(7, (i): Point => [26 - i * 12, y + (i % 2 ? -8 : 4) + 3 * sin(motion.phase + i * 60)]);
  const sheet = curve([[32, y - 30], [26, y - 58], [0, y - 72], [-26, y - 58], [-34, y - 26], ...hem.reverse()]);
  const face = eye(4, y - 42, 6.5, motion, '#4a5cc0', false) + eye(23, y - 42, 5.5, motion, '#4a5cc0', false);
  ink.shape(sheet, '#e6ecff', { shade: [-7, -5], inside: face + mouth(14, y - 27, 6, motion, false) });
  // Drawing back, a negative blow, raises the lamp, by 16 at -1; the strike itself adds no lift,
  // so it swings down again. Arm, lamp and handle all take this one lift, or they would come
  // apart.
  const lift = 12 * motion.mouth - 16 * Math.min(0, motion.blow);
  ink.shape(limb(points`-10,${y - 26} -2,${y - 16 + 3 * sin(motion.phase)} 8,${y - 18}`, [12, 11, 7]), '#e6ecff');
  ink.at(2).shape(limb(points`14,${y - 20} 26,${y - 22} 38,${y - 24 - lift}`, [11, 10, 7]), '#e6ecff');
  ink.at(3).shape(oval(42, y - 6 - lift, 9, 11), '#ff8b4a', { inside: fill(oval(41, y - 6 - lift, 4, 6), '#ffe690') });
  ink.detail(stroke(`M42 ${round(y - 17 - lift)}v-7`, outlineColor, 2));
};

/** A tree's crown with its fruit, which gives way to his blows, and bark on the trunk. */
function drawFoliage(ink: Ink, onTrunk: (places: Point[]) => Point[], sunk: number, sway: number) {
  // Bark is fixed to the trunk and turns with it. It also needs the depth the caller set for the
  // trunk, so this must run before the golem moves on to the head.
  const bark = [points`-24,-66 -26,-50 -20,-32`, points`-6,-34 -4,-26 -8,-20`, points`22,-64 25,-50 22,-36`];
  ink.detail(bark.map((line) => stroke(curve(onTrunk(line), false), '#6d4630', 3.2, 0.8)).join(''));
  // Leaves sink and sway but don't turn. The sway grows with height: at 3 a point at -100 moves 3
  // and one at -50 half as much. The fruit repeats this shift to stay on them.
  const clump = (places: Point[], color: string, inside = '') =>
    ink.shape(curve(places.map(([x, y]): Point => [x + (sway * -y) / 100, y + sunk])), color, {
      shade: [-5, -7],
      inside,
    });
  ink.at(-0.6);
  clump(points`-62,-70 -68,-94 -44,-112 -14,-104 -10,-78 -36,-66`, '#4f8f3e');
  clump(points`26,-84 34,-112 62,-110 72,-88 56,-72`, '#4f8f3e');
  ink.at(1.5);
  const fruit = points`-26,-108 -2,-124 26,-112 40,-100`.map(([x, y]) => {
    const at: Point = [x + (sway * -y) / 100, y + sunk];
    return fill(oval(...at, 4.6), '#ff7a5a') + fill(oval(at[0] - 1.4, at[1] - 1.6, 1.5), '#ffe0c8');
  });
  clump(
    points`-46,-90 -48,-112 -26,-122 -18,-138 12,-140 24,-128 48,-122 56,-100 44,-88 26,-95 6,-89 -16,-97`,
    '#74b84e',
    fruit.join(''),
  );
}

/** Rocks that hold together as long as it lives. */
export const golem =
  (color: string, glow: string, leafy = false): Creature =>
  (ink, motion) => {
    const { fall, blow } = motion;
    const step = sin(motion.phase) * (motion.lively ? 8 : 1.5) + 10 * Math.max(0, motion.leap);
    // Squared, so the rocks start slowly and gather speed: halfway through the fall they are a
    // quarter of the way.
    const drop = fall * fall;
    const outline = points`-1,0.5 -0.9,-0.6 -0.3,-1 0.7,-0.85 1,0.1 0.6,1 -0.5,1`;
    /** A falling rock turns, rolls outwards and comes to lie on the ground, or on those that lie there. */
    const rock = (x: number, y: number, width: number, height: number, tone = color, heap = 0) => {
      // At drop 1 a rock has rolled to 1.7 times its x and rests nine tenths of its half-height
      // above the ground, plus heap: the head, with 16 and 44, ends with its middle at -58.4, on
      // the fallen trunk.
      const [across, down] = [x * (1 + 0.7 * drop), y + (-height * 0.9 - heap - y) * drop];
      const turn = drop * (x * 2.6 + 40);
      const place = ([dx, dy]: Point): Point => [
        across + dx * width * cos(turn) - dy * height * sin(turn),
        down + dx * width * sin(turn) + dy * height * cos(turn),
      ];
      ink.shape(polygon(outline.map(place)), tone, { shade: [-4, -5] });
      // Answers with a way to carry points given in the standing pose on to this rock wherever it
      // has rolled; with drop at 0 they come back unchanged. Cracks, eyes and bark rely on it.
      return (places: Point[]) => places.map(([px, py]) => place([(px - x) / width, (py - y) / height]));
    };
    // A negative blow raises the arms, a positive one becomes reach, so a blow never does both.
    // With step and mouth at 0, -1 brings the near fist overhead to about (-20, -105) and 1
    // thrusts it to about (26, -22).
    const arms = blow < 0 ? -blow * 44 : motion.mouth * 10;
    const reach = Math.max(0, blow) * 26;
    ink.at(-2);
    rock(30, -54, 13, 14, darker(color, 0.25));
    rock(42 + step + arms * 0.2 + reach, -32 - arms * 1.5 + reach * 0.5, 15, 16, darker(color, 0.2));
    ink.at(-1);
    rock(-16 + step, -10, 15, 11);
    rock(18 - step, -10, 15, 11);
    ink.at(0);
    const onTrunk = rock(0, -50, 37, 34);
    const cracks = [points`-18,-44 -8,-38 -12,-28 0,-22`, points`14,-30 20,-38`, points`-4,-66 4,-58 14,-62`];
    const embers = cracks.map((crack) => polygon(onTrunk(crack), false));
    ink.detail(embers.map((crack) => stroke(crack, darker(glow, 0.4), 5) + stroke(crack, glow, 3)).join(''));
    if (leafy) drawFoliage(ink, onTrunk, 78 * drop, 3 * sin(motion.phase) - 8 * blow);
    ink.at(1);
    const onHead = rock(14, -80, 19, 16, lighter(color, 0.12), 44);
    const ember = (x: number, size: number) => {
      const [at] = onHead([[x, -80]]);
      return fill(oval(...at, size, size * 1.1), outlineColor) + fill(oval(at[0] + 1, at[1], size * 0.58), glow);
    };
    const shut = [points`8,-82 16,-78 8,-74`, points`30,-82 24,-78 30,-74`].map((line) => polygon(onHead(line), false));
    ink.detail(
      motion.hurt ? shut.map((line) => stroke(line, outlineColor, 2.4)).join('') : ember(12, 4.5) + ember(26, 4),
    );
    ink.at(2);
    rock(-34, -58, 16, 15);
    const fist = [-42 - step + arms * 0.5 + reach * 2.6, -30 - arms * 1.7 + reach * 0.3];
    rock(fist[0], fist[1], 18, 19, lighter(color, 0.08));
  };

export const snake =
  (color: string, belly: string): Creature =>
  (ink, motion) => {
    const sway = 4 * sin(motion.phase);
    const lunge = motion.blow * 20 + motion.mouth * 4;
    /** The neck sinks forward to the ground. */
    const limp = (places: Point[]) =>
      places.map(([x, y]): Point => [x - y * 0.62 * motion.fall, lerp(y, Math.max(y, -9), motion.fall)]);
    // Tail and coil skip limp, as they lie near the ground already; neck, underside and head must
    // all go through it with the same lunge to stay together.
    ink.at(-1).shape(limb(points`-30,-12 -50,-14 -60,${-22 - sway} -68,-18`, [14, 10, 7, 3]), color);
    const coil = limb(points`-30,-8 0,-4 30,-10 20,-22 -12,-20`, [16, 19, 18, 17, 14]);
    ink.at(0).shape(coil, color, { inside: stroke('M-34-2Q0 4 34-4', belly, 5) });
    const neck = limp(points`-18,-16 -14,-36 2,${-48 - sway} 4,${-66 - sway} ${14 + lunge},-78`);
    const underside = curve(limp(points`-6,-14 -2,-34 13,${-48 - sway} 14,${-66 - sway} ${24 + lunge},-74`), false);
    ink.at(1).shape(limb(neck, [19, 21, 20, 19, 20]), color, { shade: [-5, -2], inside: stroke(underside, belly, 8) });
    // Only this anchor sinks, and the head is then moved whole, so it isn't sheared: at full fall
    // with no sway or lunge it comes to about (67, -9).
    const [[x, y]] = limp([[16 + lunge, -82 - sway * 0.5]]);
    const tongue = `M${round(x + 24)} ${round(y + 8)}q8 2 12 ${round(2 + sway)}m0 0l5-3m-5 3l4 4`;
    const head = curve(moved(points`-20,2 -14,-15 6,-18 26,-4 28,6 10,14 -12,13`, x, y));
    // Before the head and at the same depth: the root at x + 24 is then covered by the snout,
    // which reaches x + 28.
    ink.at(2).detail(stroke(tongue, '#e0403f', 2.4));
    ink.shape(head, color, { shade: [-4, -5], inside: eye(x + 6, y - 4, 5.5, motion, '#c23a2f') });
    ink.detail(mouth(x + 17, y + 6, 7, motion));
  };

export const spider =
  (color: string, legs: string): Creature =>
  (ink, motion) => {
    // Pairs run from back to front by i >> 1, odd numbers being the near legs. Steps of 90 per leg
    // put neighbouring pairs in opposite phase, so they move by turns.
    for (let i = 0; i < 8; i++) {
      const near = i % 2 === 1;
      const reach = (i >> 1) - 1.5;
      const step = 5 * sin(motion.phase + i * 90) * (motion.lively ? 1.6 : 0.3);
      const x = -10 + (i >> 1) * 9;
      // The foremost pair strikes.
      const raise = reach > 1 ? 26 * Math.abs(motion.blow) + 20 * motion.blow : 6 * motion.leap;
      // Raise lifts the foot in full and the knee by 0.7 of it: at blow 1 the front pair gets 46,
      // so its feet go up to -48. A negative raise, from a negative leap, still shifts the foot
      // back, but Math.max keeps it out of the ground.
      const joints = points`${x},-24 ${x + reach * 16},${-48 - step - Math.max(0, raise) * 0.7 + (near ? 3 : -3)} ${x + reach * 27 + step + raise * 0.5},${-2 - Math.max(0, raise)}`;
      ink.at(near ? 2 : -3).shape(limb(joints, [6, 7, 3]), near ? legs : darker(legs, 0.35), { shade: 0 });
    }
    const marks = [-40, -24, -8].map((x) => fill(oval(x, -48, 5, 7), '#ffd27a')).join('');
    ink.at(0).shape(oval(-24, -36, 30, 26), color, { shade: [-5, -7], inside: marks });
    const eyes = eye(12, -30, 6, motion, '#a3262f') + eye(27, -30, 5, motion, '#a3262f');
    const small = fill(oval(7, -41, 2.6), outlineColor) + fill(oval(20, -43, 2.6), outlineColor);
    ink.at(3).shape(oval(16, -28, 21, 18), lighter(color, 0.15), { shade: [-4, -5], inside: eyes + small });
    ink.detail(mouth(20, -17, 5, motion));
  };
