/*
 * Draws four-legged beasts that face right, from a look, a build and the motion of the moment.
 * Heights above the ground are negative, and tails and wings measure angles from straight ahead,
 * with 90 upwards and 180 to the rear. Body parts are drawn into one Ink, each at a depth of its
 * own, so the depths and not the order of the calls decide which part covers which; equal depths
 * keep the order of drawing. The head is placed first, because trunk and mane stretch to meet it.
 */
import {
  cos,
  curve,
  darker,
  fill,
  lerp,
  light,
  lighter,
  limb,
  moved,
  outlineColor,
  oval,
  type Point,
  points,
  polygon,
  round,
  sin,
  stroke,
  tuples,
} from '../draw';
import type { Ink } from '../ink';
import type { Creature } from './creatures';
import { cheek, eye, mouth } from './features';
import type { Motion } from './motion';

/** Where its weight lies: the middle of chest, haunch and head, and how thick the first two are. */
interface Build {
  chest: [x: number, y: number, size: number];
  haunch: [x: number, y: number, size: number];
  head: Point;
  /** Thickness of a foreleg. */
  leg: number;
}

/** A fox carries its head high, a wolf between its shoulders; a boar is all shoulder, a deer all legs. */
const builds = {
  fox: { chest: [10, -37, 19], haunch: [-26, -32, 18], head: [28, -65], leg: 13 },
  wolf: { chest: [11, -41, 23], haunch: [-28, -33, 18], head: [36, -58], leg: 15 },
  boar: { chest: [6, -42, 27], haunch: [-27, -31, 20], head: [34, -45], leg: 15 },
  deer: { chest: [11, -45, 16], haunch: [-22, -43, 16], head: [30, -80], leg: 10 },
  cat: { chest: [10, -34, 17], haunch: [-24, -32, 18], head: [25, -61], leg: 12 },
  hare: { chest: [8, -27, 14], haunch: [-15, -25, 22], head: [20, -56], leg: 11 },
} satisfies Record<string, Build>;

export interface BeastLook {
  build: keyof typeof builds;
  coat: string;
  belly: string;
  eyes?: string;
  tail: 'wolf' | 'fox' | 'pig' | 'cat' | 'puff';
  tails?: number;
  /**
   * Height of the ears; above longEars they change from pointed to hanging bands.
   */
  ears: number;
  snout: number;
  tusks?: boolean;
  antlers?: string;
  horns?: string;
  wings?: string;
  mane?: string;
  /** Wants to be stroked: no fangs, no frown. */
  gentle?: boolean;
  /** Burns at the tips of the tails, and marks the brow. */
  spirit?: string;
  /** Its tails drift off as mist of that colour, and it would rather be alone. */
  mist?: string;
}

export const beast =
  (look: BeastLook): Creature =>
  (ink, motion) => {
    const build: Build = builds[look.build];
    const [x, y] = build.head;
    const breath = sin(motion.phase) * (motion.lively ? 0 : 1.4);
    // Trunk, mane and face all take this point, so a blow that carries the head 9 forward and 7
    // down stretches the neck with it.
    const head: Point = [x + 9 * motion.blow + 3 * motion.leap, y + 7 * motion.blow + breath];
    // A darkened copy for the two far legs; the look itself is shared by later drawings and stays
    // as it is.
    const far = { ...look, coat: darker(look.coat, 0.3), belly: darker(look.belly, 0.3) };
    // The leads pair the legs crosswise: the far hind leg at 180 goes with the near foreleg at
    // 200, and the far foreleg at 0 with the near hind leg at 20. The 20 degrees between partners
    // keep them from moving as one.
    hindLeg(ink.at(-2), far, build, motion, 180, 10);
    foreleg(ink.at(-2), far, build, motion, 0, 11);

    const tails = look.tails ?? 1;
    const root: Point = [build.haunch[0] - build.haunch[2] * 0.5, build.haunch[1] - 7];
    for (let i = 0; i < tails; i++) {
      // More than three tails open into a wide fan: nine run from 196, below the horizontal, to
      // 68, past upright. Up to three stay close together at 150, 133 and 116.
      const spread = tails > 3 ? 196 - i * 16 : 150 - i * 17;
      const angle = spread + 6 * sin(motion.phase + i * 40) - 8 * motion.blow;
      if (look.mist) mistTail(ink, look.mist, angle, root, motion.phase + i * 70);
      else beastTail(ink, look, angle, -3 - (i % 2) * 0.5, root);
    }
    // A solid tail before the misty ones. Setting tails to 1 gives it the full widths and plain
    // length, even when the look asks for many.
    if (look.mist) beastTail(ink, { ...look, tails: 1 }, 158 + 5 * sin(motion.phase), -2.5, root);
    if (look.wings) drawWings(ink, look.wings, motion, build);
    drawTrunk(ink, look, build, head);
    hindLeg(ink.at(0.4), look, build, motion, 20, 0);
    // Below the trunk's depth of 0, so the chest covers the top of the leg, while the near haunch
    // at 0.4 lies over the trunk.
    foreleg(ink.at(-0.5), look, build, motion, 200, -2);
    if (look.mane) drawMane(ink, look.mane, build, head);
    beastHead(ink, look, motion, ...head);
  };

/** One line from the neck over the back to the tail, and a waist between ribs and haunch. */
function drawTrunk(ink: Ink, { coat, belly }: BeastLook, { chest, haunch }: Build, [x, y]: Point) {
  const [cx, cy, deep] = chest;
  const [hx, hy, full] = haunch;
  // Runs from the rump along the back to the neck, then down the chest and back under the belly.
  // The + 3 lets the back sag and the - 7 draws in the waist: a wolf's belly line would be at
  // -16.5 there and rises to -23.5. The two points by the head vanish under the skull.
  const outline: Point[] = [
    [hx - full, hy + 2],
    [hx - full * 0.6, hy - full * 0.8],
    [lerp(hx, cx, 0.4), lerp(hy - full, cy - deep, 0.4) + 3],
    [cx - deep * 0.4, cy - deep * 0.95],
    [x - 14, y + 6],
    [x + 8, y + 12],
    [cx + deep * 0.98, cy - deep * 0.05],
    [cx + deep * 0.5, cy + deep * 0.85],
    [lerp(hx, cx, 0.45), lerp(hy + full, cy + deep, 0.5) - 7],
    [hx, hy + full * 0.8],
  ];
  const bib = fill(oval(cx + deep * 0.75, cy + 2, deep * 0.62, deep * 0.9, 14), belly);
  ink.at(0).shape(curve(outline), coat, { shade: [-3, -5], inside: bib });
}

/**
 * Swing follows the sine and lift the cosine, so as the phase grows a foot is off the ground just
 * while it travels forward: at 0 degrees it passes the middle 7 points up, at 180 it comes back on
 * the ground. Fore is 1 or -1, which makes a leap throw the forelegs 19 ahead and the hind legs 19
 * behind. A blow lifts the forelegs alone.
 */
const stepOf = (motion: Motion, lead: number, fore: number) => ({
  swing: 15 * sin(motion.phase + lead) * (motion.lively ? 1.3 : 0) + fore * 19 * motion.leap,
  lift:
    (motion.lively ? Math.max(0, cos(motion.phase + lead)) * 7 : 0) +
    5 * Math.max(0, motion.leap) +
    (fore > 0 ? 10 * Math.max(0, motion.blow) : 0),
});

function foreleg(ink: Ink, look: BeastLook, { chest, leg }: Build, motion: Motion, lead: number, aside: number) {
  const { swing, lift } = stepOf(motion, lead, 1);
  const x = chest[0] + aside;
  const top = chest[1] + chest[2] * 0.2;
  const foot: Point = [x + swing, -5 - lift];
  const wrist: Point = [lerp(x, foot[0], 0.5) + lift * 0.7, lerp(top, foot[1], 0.6)];
  ink.shape(limb([[x - 1, top], wrist, foot], [leg * 1.4, leg * 0.9, leg * 0.85]), look.coat, { shade: [-2, -1] });
  ink.shape(oval(foot[0] + 2.5, foot[1] + 1, leg * 0.68, 4.6), look.belly, { shade: [-1, -1.5] });
}

function hindLeg(ink: Ink, look: BeastLook, { haunch, leg }: Build, motion: Motion, lead: number, aside: number) {
  const { swing, lift } = stepOf(motion, lead, -1);
  const [hx, hy, size] = haunch;
  const x = hx + aside;
  const foot: Point = [x + swing - 1, -5 - lift];
  // The hock stays behind the hip and the knee before it, which gives the hind leg its backward
  // bend at any swing.
  const hock: Point = [x - 6 + swing * 0.8, lerp(hy, foot[1], 0.62)];
  const knee: Point = [x + 3 + swing * 0.4, lerp(hy, foot[1], 0.25)];
  ink.shape(limb([[x, hy - 1], knee, hock, foot], [size * 1.25, size * 1.5, leg * 0.95, leg * 0.8]), look.coat, {
    shade: [-2, -3],
  });
  ink.shape(oval(foot[0] + 4, foot[1] + 1, leg * 0.78, 4.6), look.belly, { shade: [-1, -1.5] });
}

/** It stands off at the nape and hangs down the chest in tufts. */
function drawMane(ink: Ink, color: string, { chest: [cx, cy, deep] }: Build, [x, y]: Point) {
  const tufts = points`-22,-12 -36,-14 -30,-4 -41,1 -30,6 -37,17 -24,15 -24,27 -13,20 -8,31 0,22`;
  // Each tuft keeps its own offset, but its height is taken 0.45 of the way from head to chest.
  // When the head drops by 7, the mane follows by only 3.85.
  const nape = tufts.map(([dx, dy]): Point => [x + dx + 2, lerp(y + dy + 4, cy - deep * 0.4 + dy, 0.45)]);
  ink
    .at(1.5)
    .shape(polygon([...nape, [cx + deep * 0.9, cy + deep * 0.35], [x + 12, y + 14]]), color, { shade: [-3, -4] });
}

/** Folded back, and spread in a leap. */
function drawWings(ink: Ink, color: string, motion: Motion, { chest }: Build) {
  const height = chest[1] - chest[2] * 0.7;
  // The beat is taken off the angle, so a positive one turns the feathers towards upright: with no
  // sway, a blow of 1 brings the first far feather from 128 to 112 degrees.
  const beat = 7 * sin(motion.phase) + 16 * motion.blow;
  for (const [near, root] of tuples`0,-2 1,-8`) {
    ink.at(near ? 1.2 : -2.5);
    for (const [i, reach] of [70, 66, 58, 46].entries()) {
      const angle = 128 + i * 17 - near * 6 - beat;
      const tip: Point = [root + reach * cos(angle), height - reach * sin(angle)];
      const middle: Point = [lerp(root, tip[0], 0.55), lerp(height, tip[1], 0.55) - 5];
      ink.shape(limb([[root, height], middle, tip], [8, 17, 7]), i % 2 ? color : lighter(color, 0.45), {
        shade: [-1, -3],
      });
    }
  }
}

/**
 * A puff or a pig's tail has one fixed form: it ignores the angle and the given depth, and returns
 * before the flame of a spirit is reached.
 */
export function beastTail(ink: Ink, look: BeastLook, angle: number, depth: number, [x, y]: Point) {
  if (look.tail === 'puff') {
    ink.at(-0.6).shape(oval(x - 9, y + 3, 11), look.belly);
    return;
  }
  if (look.tail === 'pig') {
    ink.at(-3).shape(limb(moved(points`2,2 -10,-8 -7,3 -16,-1`, x, y), [4, 4, 4, 3]), look.coat);
    return;
  }
  // Tails in a fan are 1.3 times as long, so the end at 62 lies at 80.6; a fox's are also thinner,
  // to leave gaps between them.
  const many = (look.tails ?? 1) > 3;
  const long = many ? 1.3 : 1;
  const at = (distance: number, bend: number): Point => [
    x + distance * long * cos(angle + bend),
    y - distance * long * sin(angle + bend),
  ];
  const fox = look.tail === 'fox';
  const tip = fox ? fill(oval(...at(62, -18), 22), look.belly) : '';
  const widths = fox ? (many ? [5, 11, 19, 4] : [9, 21, 25, 5]) : look.tail === 'cat' ? [9, 9, 9, 8] : [10, 17, 16, 4];
  ink.at(depth).shape(limb([at(0, 0), at(22, 8), at(44, -4), at(62, -22)], widths), look.coat, { inside: tip });
  if (!look.spirit) return;
  const tipOfAll = at(68, -24);
  const flame = (size: number) =>
    curve(
      moved(
        points`0,-19 7,-6 8,4 0,10 -8,4 -5,-5`.map(([dx, dy]) => [dx * size, dy * size]),
        ...tipOfAll,
      ),
    );
  ink.detail(light(...tipOfAll, 22, look.spirit, 0.7) + fill(flame(1), look.spirit) + fill(flame(0.55), '#ffffff'));
}

/** Without an outline, and gone before it ends. */
function mistTail(ink: Ink, color: string, angle: number, [x, y]: Point, phase: number) {
  const at = (distance: number, bend: number): Point => [
    x + distance * cos(angle + bend),
    y - distance * sin(angle + bend),
  ];
  const line = [at(4, 0), at(32, 10), at(62, -4), at(84 + 4 * sin(phase), -18)];
  const wisp = (share: number) =>
    limb(
      line,
      [8, 18, 26, 5].map((width) => width * share),
    );
  const puffs = [at(92, -14), at(80, -27)].map(([px, py], i) => light(px, py, 15 - i * 3, color, 0.8));
  ink
    .at(-4)
    .detail(
      fill(wisp(1.12), '#7f98bf', 0.55) +
        fill(wisp(0.96), color, 0.8) +
        fill(wisp(0.45), '#ffffff', 0.55) +
        puffs.join(''),
    );
}

/**
 * Ears up to this height are triangles; taller ones become soft bands that sway back in a leap.
 */
const longEars = 20;

export function beastHead(ink: Ink, look: BeastLook, motion: Motion, x: number, y: number) {
  const { snout, ears, gentle } = look;
  const ear = (at: number, depth: number) => {
    if (ears > longEars) {
      const flap = moved(points`-2,-12 -7,${-14 - ears * 0.55} ${-14 - 6 * motion.leap},${-12 - ears}`, at, y);
      const inner = fill(limb(flap, [4, 7, 4]), '#f4b0a4');
      ink.at(depth).shape(limb(flap, [11, 16, 11]), look.coat, { shade: [-2, 0], inside: inner });
      return;
    }
    const outer = polygon(moved(points`-9,-14 ${-5 - ears * 0.3},${-20 - ears} 10,-17`, at, y));
    const inner = polygon(moved(points`-4,-14 ${-3 - ears * 0.3},${-14 - ears} 6,-16`, at, y));
    const skin = look.mist ? '#5f789f' : '#f0a08a';
    ink.at(depth).shape(outer, look.coat, { shade: [-2, 0], inside: fill(inner, skin) });
  };
  if (look.antlers) {
    for (const [at, depth] of points`${x - 6},2.1 ${x + 10},1.7`) {
      const beam = moved(points`0,-18 -10,-38 2,-58`, at, y);
      const tine = moved(points`-7,-34 -20,-46`, at, y);
      ink
        .at(depth)
        .shape(limb(beam, [7, 6, 3]), look.antlers)
        .shape(limb(tine, [5, 3]), look.antlers);
    }
  }
  for (const [at, depth] of look.horns ? points`${x + 4},1.9 ${x - 8},2.3` : []) {
    ink.at(depth).shape(limb(moved(points`0,-16 -12,-30 -28,-33`, at, y), [9, 8, 3]), look.horns!);
  }
  // The skull lies at 2, so the far ear at 1.8 is tucked behind it and the near one at 2.2 stands
  // before it. Antlers and horns are split round the skull in the same way.
  ear(x + 8, 1.8);
  ear(x - 12, 2.2);
  const skull = curve(
    moved(
      points`-24,-3 -18,-18 -2,-24 13,-20 20,-9 ${23 + snout * 0.6},-2 ${26 + snout},5 ${20 + snout},13 4,18 -13,16 -28,10`,
      x,
      y,
    ),
  );
  const mask = curve(
    moved(points`-30,13 -14,8 2,9 13,2 ${24 + snout},2 ${30 + snout},8 ${20 + snout},20 -16,22`, x, y),
  );
  const [near, far] = gentle ? [7, 5.8] : [6, 5];
  // Pain overrides the sulking look: when hurt, a beast of the mist gets the same eyes as the
  // others.
  const eyes =
    look.mist && !motion.hurt
      ? sadEyes(x, y, look)
      : eye(x + 13.5, y - 4, far, motion, look.eyes, !gentle) + eye(x - 3, y - 3, near, motion, look.eyes, !gentle);
  // Cut off at the skull's edge, so the mask may reach 30 + snout although the muzzle ends at 26 +
  // snout.
  const inside = fill(mask, look.belly) + cheek(x - 12, y + 8, 5, 3.4) + eyes;
  ink.at(2).shape(skull, look.coat, { shade: [-4, -5], inside });
  const lips = mouth(x + 12 + snout * 0.4, y + 10, gentle ? 4 : 6 + snout * 0.2, motion, !gentle);
  const pout = stroke(`M${round(x + 9)} ${round(y + 13)}q5-5 10-1`, outlineColor, 2.2);
  // The pout gives way to the ordinary mouth once that opens to 0.3, so a beast of the mist can
  // still cry out.
  ink.at(3).detail(look.mist && motion.mouth < 0.3 ? pout : lips);
  if (look.spirit) {
    const mark = curve(moved(points`8,-22 11,-15 8,-8 5,-15`, x, y));
    const whisker = stroke(`M${round(x - 13)} ${round(y + 1)}q-5-1-8-5m8 11q-6 2-9 0`, look.eyes, 2.6);
    ink.detail(fill(mark, look.eyes ?? look.spirit) + whisker);
    for (const [dx, dy] of points`-26,20 -17,26 -7,29 4,29 14,25`)
      ink.shape(oval(x + dx, y + dy, 5), look.eyes ?? look.spirit, { shade: [-1.2, -1.6] });
  }
  const nostril = (at: number) => fill(oval(x + at + snout, y + 2, 1.3, 2.2), outlineColor);
  // Horns bring a bare muzzle with two nostrils and end the drawing here: the nose and tusks below
  // are not reached.
  if (look.horns) {
    ink.detail(nostril(16) + nostril(20));
    return;
  }
  if (!look.tusks) {
    const size = gentle ? 0.75 : 1;
    ink.shape(oval(x + 23 + snout, y + 3, 4.6 * size, 3.8 * size), outlineColor, { shade: 0 });
    return;
  }
  ink.shape(oval(x + 25 + snout, y + 4, 6, 8), '#f0a08a').detail(nostril(24) + nostril(27.5));
  ink.shape(curve(moved(points`12,13 20,13 27,-1 15,7`, x, y)), '#fff6dc', { shade: 0 });
}

/** Lids that droop outwards, under brows that are raised in the middle: more hurt than cross. */
function sadEyes(x: number, y: number, { coat }: BeastLook) {
  // The last number points outwards, -1 for the near eye and 1 for the far one, and mirrors lid
  // and brow. On the near eye, of size 7.4, the lid starts about 7 above the middle on the inner
  // side and ends 0.4 below it on the outer.
  const eyes = tuples`${x - 3.5},${y - 2},7.4,-1 ${x + 13.5},${y - 3},6.2,1`.map(([ex, ey, size, out]) => {
    const lid = points`${ex - out * size * 1.1},${ey - size * 0.95} ${ex},${ey - size * 0.75} ${ex + out * size * 1.15},${ey + size * 0.05}`;
    const above = points`${ex + out * size * 1.3},${ey - size * 1.6} ${ex - out * size * 1.2},${ey - size * 1.6}`;
    const brow = points`${ex - out * size * 0.8},${ey - size * 2.1} ${ex + out * size * 0.6},${ey - size * 1.45}`;
    // The order counts: the lid is a patch in the colour of the coat, laid over the finished eye
    // to hide its top.
    return [
      fill(oval(ex, ey, size, size * 1.15), '#fffdf8') + stroke(oval(ex, ey, size, size * 1.15), outlineColor, 1.3),
      fill(oval(ex + 1.6, ey + 1, size * 0.74, size * 0.94), '#2f74ac'),
      fill(oval(ex + 1.6, ey + size * 0.42, size * 0.55, size * 0.5), '#7cd0ec'),
      fill(oval(ex + 1.6, ey, size * 0.34, size * 0.48), '#1c2c4c'),
      fill(oval(ex - size * 0.12, ey - size * 0.3, size * 0.28, size * 0.34), '#ffffff'),
      fill(polygon([...lid, ...above]), coat) + stroke(curve(lid, false), outlineColor, 2.6),
      stroke(polygon(brow, false), darker(coat, 0.4), 2.6),
    ].join('');
  });
  return eyes.join('');
}
