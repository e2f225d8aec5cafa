/** Small knights who grew their own armour. */
import { cos, curve, darker, fill, lighter, limb, type Point, points, range, sin } from '../draw';
import type { Ink } from '../ink';
import type { Creature } from './creatures';
import { cheek, eye, mouth } from './features';
import type { Motion } from './motion';

/** Three pairs of legs that take turns. */
function drawLegs(ink: Ink, color: string, motion: Motion, wide: number) {
  // An odd i is a near leg and i >> 1 picks the pair, so side runs from -1.2 for i 0 to 1.16 for i
  // 5. The unequal offsets keep far legs from hiding behind near ones.
  for (const i of range(6, (leg) => leg)) {
    const near = i % 2 === 1;
    const side = (i >> 1) - 1 + (near ? 0.16 : -0.2);
    // With 120 degrees per leg, i and i + 3 step together, which pairs a far leg with a near one
    // of another pair.
    const step = 6 * sin(motion.phase + i * 120) * (motion.lively ? 1.5 : 0.3);
    const joints = points`${side * wide * 0.45},-18 ${side * wide * 0.85 + step * 0.5},${-24 - 6 * motion.leap} ${side * wide + step},${near ? 0 : -4}`;
    ink.at(near ? 1.5 : -3).shape(limb(joints, [8, 7, 4]), near ? color : darker(color, 0.3), { shade: 0 });
  }
}

/** Opens before a blow, and snaps shut. */
function drawClaw(ink: Ink, color: string, [x, y]: Point, size: number, open: number) {
  // Builds one half of the claw, with side 1 for the upper and -1 for the lower. Each half turns
  // by 8 degrees when shut and 34 at open 1, in opposite directions.
  const half = (side: number) => {
    // Mirrors across by side, rotates by turn and then scales. The minus before the y part turns
    // upward values into the ink's downward y.
    const at = (along: number, across: number): Point => {
      const turn = side * (8 + 26 * open);
      return [
        x + size * (along * cos(turn) - side * across * sin(turn)),
        y - size * (along * sin(turn) + side * across * cos(turn)),
      ];
    };
    return curve([at(-8, 0), at(4, 12), at(20, 11), at(31, 0), at(16, 2)]);
  };
  // Sets no depth, so the claw lands at the one its caller set last, the same as the arm before
  // it.
  ink.shape(half(-1), darker(color, 0.1), { shade: [-2, -2] }).shape(half(1), color, { shade: [-2, -3] });
}

export const crab =
  (color: string): Creature =>
  (ink, motion) => {
    const lift = 16 * Math.max(0, -motion.blow) + 8 * motion.mouth;
    const reach = 18 * Math.max(0, motion.blow);
    drawLegs(ink, color, motion, 46);
    ink.at(-2).shape(limb(points`-30,-26 -48,-38 -52,${-52 - lift}`, [11, 10, 10]), darker(color, 0.2));
    // Drawing back opens the claw fully at blow -1. Once the blow turns positive, the minimum 0.15
    // takes over and the claw shuts to about 12 degrees.
    drawClaw(ink, darker(color, 0.12), [-56, -56 - lift], 0.8, Math.max(0.15, -motion.blow));
    // The stalks start at y -40, behind the shell. The eyes are placed separately below, so moving
    // a stalk means moving its eye as well.
    for (const [x, high] of points`2,-62 22,-60`) {
      ink.at(-1).shape(limb([[x, -40] as Point, [x + 2, high] as Point], [6, 6]), color, { shade: 0 });
    }
    const shell = curve(points`-42,-22 -34,-44 -4,-52 30,-45 44,-24 30,-10 0,-6 -30,-10`);
    // Six points, 60 degrees apart, make a flat oval, and each spot sits 2 lower than the one
    // before.
    const spots = [-26, -12, 4].map((x, i) =>
      fill(curve(range(6, (at) => [x + 5 * cos(at * 60), -40 + i * 2 + 3.5 * sin(at * 60)])), lighter(color, 0.5)),
    );
    ink.at(1).shape(shell, color, { shade: [-5, -7], inside: spots.join('') + cheek(-4, -22) + cheek(32, -22) });
    ink.detail(mouth(15, -20, 6, motion, false));
    ink.at(2).detail(eye(4, -64, 7, motion, '#3a2230', false) + eye(25, -62, 6, motion, '#3a2230', false));
    ink.at(3).shape(limb(points`30,-22 48,${-26 - lift * 0.4} ${54 + reach},${-36 - lift}`, [12, 11, 11]), color);
    drawClaw(
      ink,
      lighter(color, 0.12),
      [58 + reach, -40 - lift],
      1.15,
      Math.max(0.2, -motion.blow, motion.mouth * 0.5),
    );
  };

export const scorpion =
  (color: string, sting: string): Creature =>
  (ink, motion) => {
    // Runs from -12 when fully drawn back to 30 at full strike, so the tail coils before it whips
    // forward.
    const strike = 30 * Math.max(0, motion.blow) - 12 * Math.max(0, -motion.blow);
    const sway = 3 * sin(motion.phase);
    drawLegs(ink, color, motion, 40);
    // Each joint of the tail hangs on the one before it.
    const joints = points`-38,-30 -54,-43 ${-60 + sway},-62 ${-54 + sway + strike * 0.4},-81 ${-37 + sway + strike * 0.75},-92 ${-18 + sway + strike},${-92 + strike * 0.3}`;
    // Segments shrink from 15 to 8.5 towards the tip, and each lies slightly in front of the last.
    // The steps of 51 degrees bring seven points nearly full circle.
    joints.forEach(([x, y], i) => {
      const size = 15 - i * 1.3;
      ink
        .at(-2 + i * 0.1)
        .shape(curve(range(7, (at) => [x + size * cos(at * 51), y + size * 0.9 * sin(at * 51)])), color, {
          shade: [-2, -3],
        });
    });
    // The last of the six joints, which takes the whole strike: at blow 1 without sway it goes
    // from -18, -92 to 12, -83. The sting is built around it and follows.
    const [tipX, tipY] = joints[5];
    ink.at(-1).shape(
      curve([
        [tipX - 4, tipY - 8],
        [tipX + 16, tipY - 4],
        [tipX + 25, tipY + 14],
        [tipX + 10, tipY + 6],
        [tipX - 2, tipY + 6],
      ]),
      sting,
    );
    const plates = [-32, -20, -8].map((x) =>
      fill(
        curve([
          [x, -46],
          [x + 5, -28],
          [x, -8],
          [x - 3, -28],
        ]),
        darker(color, 0.22),
        0.8,
      ),
    );
    ink.at(1).shape(curve(points`-42,-22 -32,-38 0,-44 32,-38 44,-24 32,-11 0,-7 -32,-11`), color, {
      shade: [-4, -6],
      inside: plates.join(''),
    });
    ink.detail(eye(8, -32, 6, motion, '#a3262f') + eye(23, -31, 5, motion, '#a3262f') + mouth(17, -18, 5, motion));
    // The far arm uses 0.7 of this and the near arm all of it. Each claw must use the same share
    // as its arm, or it would part from it.
    const reach = 20 * Math.max(0, motion.blow);
    ink.at(0).shape(limb(points`24,-30 42,-44 ${56 + reach * 0.7},-48`, [9, 8, 8]), darker(color, 0.2));
    drawClaw(ink, darker(color, 0.12), [58 + reach * 0.7, -49], 0.7, Math.max(0.2, -motion.blow));
    ink.at(3).shape(limb(points`32,-18 48,-26 ${62 + reach},-22`, [10, 9, 9]), color);
    drawClaw(ink, lighter(color, 0.1), [65 + reach, -20], 0.85, Math.max(0.2, -motion.blow, motion.mouth * 0.5));
  };
