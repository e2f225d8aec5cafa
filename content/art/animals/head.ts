/*
 * Draws an animal's head at the end of its neck, with ears, horns, face, bridle and forelock. One
 * function turns places measured in skulls into the picture, and the helpers take it as an
 * argument, so the same numbers fit a small head and a large one. Depths decide what covers what:
 * far ears and horns lie under the skull at 3, near ones above it, and the forelock on top at 3.7.
 * The parts of the face follow the skull at its own depth.
 */
import {
  cos,
  curve,
  fill,
  lerp,
  limb,
  outlineColor,
  oval,
  type Point3,
  polygon,
  round,
  sin,
  stroke,
  tuples,
} from '../draw';
import { flesh } from '../flesh';
import type { Ink } from '../ink';
import { drawBridle } from './harness';
import type { Body, Quadruped } from './quadruped';

export interface HeadLook {
  /** Size of the skull; length and thickness of the muzzle. */
  head: [skull: number, muzzle: number, nose: number];
  ears: 'pointed' | 'round' | 'long' | 'none';
  horn?: 'antlers' | 'single' | 'bull';
  eyes?: string;
  /** Between the brows, down to the nose. */
  blaze?: string;
  /** A hunter's, with cheeks in tufts and a nose that smells everything. */
  face?: 'wolf' | 'cat';
}

/** A place on the head, in sizes of the skull: ahead, to the right, and up. */
export type OnHead = (forward: number, right: number, up: number) => Point3;

export function drawHead(ink: Ink, animal: Quadruped, { neck, at, gait: { phase }, view, wide }: Body) {
  const { coat, belly, saddle } = animal;
  const [skull, long, nose] = animal.head.map((size) => size * wide);
  const { heading } = view;
  const [x, y] = neck[neck.length - 1];
  const towards = sin(heading);
  const nearSide = Math.sign(cos(heading) || 1);
  // The skull's middle sits 3 ahead of the last place of the neck and 3 above it. With a skull of
  // 10, one step forward is 10 in the animal's space.
  const on: OnHead = (forward, right, up) => at([x + 3 + forward * skull, right * skull, y + 3 + up * skull]);
  // Keeps the two coordinates of the picture and puts the ball's size in place of the third.
  const ball = (forward: number, up: number, size: number) => [...on(forward, 0, up).slice(0, 2), size];
  // The muzzle's length in skulls, so that a place at this distance ahead is the end of the
  // muzzle.
  const tip = long / skull;

  if (animal.ears !== 'none') for (const side of [-1, 1]) drawEar(ink, animal, on, side, view.heading, phase);
  if (animal.horn) drawHorns(ink, animal.horn, on, nearSide);
  // The far cheek comes first. Both lie under the skull, which covers their roots and leaves the
  // tufts standing out.
  if (animal.face) for (const side of [-nearSide, nearSide]) drawCheek(ink, belly, on, side, side === nearSide);
  const muzzle = [ball(0, 0, skull), ball(tip * 0.5, -0.26, lerp(skull, nose, 0.55)), ball(tip, -0.6, nose)];
  const marks =
    towards > -0.3 ? (animal.face ? hunterMarks(animal, on, ball, tip) : hoofedMarks(animal, on, ball, tip)) : '';
  // This depth holds for all that follows until the forelock sets its own, so eyes, nose and
  // bridle must be drawn before that.
  ink.at(3).mass(flesh(muzzle), coat, { shade: [-2, -3], inside: marks });
  // Turned away by more than about 17 degrees, the head shows only its back, so there is no face,
  // bridle or forelock to draw.
  if (towards < -0.3) return;
  for (const side of [-1, 1]) {
    // The far eye appears only as the head turns to the viewer. At a heading of 45 its sum is
    // about -0.07 and it is skipped; at 60 it is about 0.28 and drawn.
    if (side * cos(heading) + towards * 0.9 < 0.15) continue;
    drawEye(ink, animal, on(0.4, side * 0.76, 0.02), skull * (animal.face ? 0.3 : 0.36), side === nearSide);
  }
  const isFrontal = towards > 0.9;
  if (animal.face) drawNose(ink, on, tip, nose / skull, nearSide, isFrontal);
  else drawNostrils(ink, on, tip, nearSide, isFrontal);
  // Animals with paws wear a saddle but no bridle. The rein ends just ahead of the seat, on the
  // near side.
  if (saddle && !animal.paws) drawBridle(ink, saddle, on, tip, nearSide, at([15, 4 * nearSide, 62]), isFrontal);
  if (animal.tail === 'hair') drawForelock(ink, animal.mane, on, phase, nearSide);
}

type BallOnHead = (forward: number, up: number, size: number) => number[];

function hoofedMarks({ head: [skull, , nose], belly, blaze }: Quadruped, on: OnHead, ball: BallOnHead, tip: number) {
  const stripe = limb(
    [on(0.5, 0, 1), on(tip * 0.6, 0, 0.42), on(tip, 0, 0.1)],
    [skull * 0.3, skull * 0.5, skull * 0.3],
  );
  // The second ball reaches a little past the end of the muzzle, so the pale colour covers the
  // nose right to its edge.
  const light = flesh([ball(tip * 0.8, -0.8, nose * 0.8), ball(tip * 1.06, -0.62, nose)]);
  return fill(light, belly) + (blaze ? fill(stripe, blaze) : '');
}

/** Bright cheeks under a dark brow, or a tiger's sign between the eyes. */
function hunterMarks(
  { head: [skull, , nose], belly, mane, face }: Quadruped,
  on: OnHead,
  ball: BallOnHead,
  tip: number,
) {
  const light = flesh([
    ball(-0.1, -0.95, skull * 0.5),
    ball(tip * 0.6, -0.72, nose * 1.1),
    ball(tip, -0.6, nose * 1.1),
  ]);
  // A wolf gets one dark wedge that narrows from the crown to the nose. Otherwise there are seven
  // strokes: three on the brow and two on each cheek.
  const strokes =
    face === 'wolf'
      ? [fill(limb([on(-0.3, 0, 1.1), on(0.5, 0, 0.75), on(tip * 0.75, 0, 0.1)], [skull * 1.3, skull * 0.7, 2]), mane)]
      : [
          [on(0.2, 0, 1.05), on(0.75, 0, 0.55)],
          [on(0.25, -0.3, 1), on(0.68, -0.22, 0.72)],
          [on(0.25, 0.3, 1), on(0.68, 0.22, 0.72)],
          ...[-1, 1].flatMap((side) => [
            [on(-0.5, side * 0.85, 0.15), on(-0.1, side, -0.02)],
            [on(-0.5, side * 0.9, -0.3), on(-0.12, side, -0.36)],
          ]),
        ].map((line) => stroke(polygon(line, false), mane, skull * 0.15));
  return fill(light, belly) + strokes.join('');
}

function drawCheek(ink: Ink, color: string, on: OnHead, side: number, isNear: boolean) {
  const tuft = [
    on(0.1, side * 0.7, 0),
    on(-0.7, side * 1.1, -0.3),
    on(-0.42, side * 0.95, -0.5),
    on(-0.66, side, -0.98),
    on(0.2, side * 0.6, -1.02),
  ];
  ink.at(isNear ? 2.9 : 2.1).shape(curve(tuft, true, 0.05), color, { shade: [-1, -1], line: 1.3 });
}

function drawNose(ink: Ink, on: OnHead, tip: number, thick: number, side: number, isFrontal: boolean) {
  // Starts from the last ball of the muzzle, whose middle is at the tip and 0.6 down. Going 0.75
  // of its size ahead and 0.5 up ends at about 0.9 of it, just inside the edge.
  const [x, y] = on(tip + thick * 0.75, 0, -0.6 + thick * 0.5);
  const mouth = isFrontal
    ? `M${round(x - 4)} ${round(y + 5)}q2 2 4-1.5q2 3.5 4 1.5`
    : curve(
        [
          on(tip + thick * 0.9, side * 0.1, -0.78),
          on(tip * 0.95, side * 0.35, -0.98),
          on(tip * 0.6, side * 0.5, -0.84),
        ],
        false,
      );
  ink.detail(
    stroke(mouth, outlineColor, 1.6) +
      fill(oval(x, y, 3.8, 3), outlineColor) +
      fill(oval(x - 1, y - 1, 1.3, 0.8), '#ffffff', 0.8),
  );
}

function drawNostrils(ink: Ink, on: OnHead, tip: number, side: number, isFrontal: boolean) {
  const nostrils = (isFrontal ? [-1, 1] : [side]).map((way) => on(tip * 1.16, way * 0.3, -0.5));
  ink.detail(nostrils.map(([x, y]) => fill(oval(x, y, 1.5, 2), outlineColor)).join(''));
  // From the front neither jaw nor lips show at the side, so the two nostrils are enough.
  if (isFrontal) return;
  const jaw = curve([on(-0.62, side * 0.8, 0.05), on(-0.4, side * 0.8, -0.66), on(0.3, side * 0.7, -0.98)], false);
  const lips = curve(
    [on(tip * 1.2, side * 0.3, -0.92), on(tip * 0.98, side * 0.5, -0.98), on(tip * 0.8, side * 0.55, -0.84)],
    false,
  );
  ink.detail(stroke(jaw, outlineColor, 1.5) + stroke(lips, outlineColor, 1.5));
}

/**
 * All offsets are in the picture and in eye sizes, so the highlights stay at the same corner
 * whichever way the head turns. The dots are painted from the largest to the highlights, each over
 * the one before.
 */
function drawEye(ink: Ink, { eyes = '#8a5a34' }: Quadruped, [x, y]: Point3, size: number, isNear: boolean) {
  const dot = (dx: number, dy: number, width: number, height: number, color: string) =>
    fill(oval(x + dx * size, y + dy * size, size * width, size * height), color);
  const lash = `M${round(x - size * 0.7)} ${round(y - size * 0.9)}l${round(-size * 0.75)} ${round(-size * 0.35)}`;
  ink.detail(
    dot(0, 0, 1, 1.35, outlineColor) +
      dot(0.05, 0.4, 0.74, 0.8, eyes) +
      dot(0, 0.1, 0.42, 0.6, outlineColor) +
      dot(-0.3, -0.5, 0.42, 0.5, '#ffffff') +
      dot(0.35, 0.6, 0.2, 0.22, '#ffffff') +
      (isNear ? stroke(lash, outlineColor, 1.7) : ''),
  );
}

/** One of them turns from time to time. */
function drawEar(ink: Ink, { ears, coat }: Quadruped, on: OnHead, side: number, heading: number, phase: number) {
  const isBehind = side * cos(heading) < -0.1;
  // Height of the ear in skulls. The entry for none keeps the table complete; the caller draws no
  // ears then.
  const tall = { pointed: 1, round: 0.55, long: 1.5, none: 0 }[ears];
  // Only the right ear moves. Its sine is above zero from phase 60 to 240, and for the other half
  // of the round the ear is still; the tip goes back by 0.16 of a skull at most.
  const flick = side > 0 ? 0.16 * Math.max(0, sin(phase - 60)) : 0;
  const root = on(-0.32, side * 0.5, 0.72);
  const tip = on(-0.42 - flick - (ears === 'long' ? 0.5 : 0), side * (0.62 + (tall - 1) * 0.5), 0.72 + tall);
  const lean = [tip[0] - root[0], tip[1] - root[1]];
  const half = (share: number): [number, number] => [root[0] + lean[0] * share, root[1] + lean[1] * share];
  ink.at(isBehind ? 2 : 3.6);
  if (ears === 'round') {
    const [x, y] = half(0.5);
    const size = Math.hypot(...lean) * 0.8;
    ink.shape(oval(x, y, size), coat, {
      shade: [-1, -1],
      inside: fill(oval(x + 0.6, y + 0.6, size * 0.55), '#f0a08a'),
    });
    return;
  }
  // Ends short of the tip when the second number is below 1. The inner leaf stops at 0.84 and is
  // narrower, which leaves a rim of coat round it.
  const leaf = (wide: number, to: number) => limb([root, half(0.5 * to), half(to)], [wide * 0.9, wide, 1], false);
  // The inside of an ear shows only on one that is not behind the head, and not from the back.
  const inner = sin(heading) > -0.3 && !isBehind ? fill(leaf(3.8, 0.84), '#f0a08a') : '';
  ink.shape(leaf(8, 1), coat, { shade: [-1, -1], inside: inner, line: 1.4 });
}

function drawHorns(ink: Ink, horn: 'antlers' | 'single' | 'bull', on: OnHead, nearSide: number) {
  if (horn === 'single') {
    const [foot, tip] = [on(0.35, 0, 0.85), on(0.95, 0, 2.5)];
    // The rings are placed by shares of the way from foot to tip, so they stay on the horn at
    // every heading. They go in as its inside and end at its edge.
    const rings = [0.25, 0.5, 0.72].map((share) => {
      const [x, y] = [lerp(foot[0], tip[0], share), lerp(foot[1], tip[1], share)];
      return stroke(`M${round(x - 4)} ${round(y - 1)}l8 3`, '#d8a84a', 1.6);
    });
    ink.at(3.5).shape(limb([foot, tip], [7.5, 1], false), '#ffeab0', { shade: [-1.5, -1], inside: rings.join('') });
    return;
  }
  // The far horn goes under the skull and the near one over it, so the head stands between them.
  for (const side of [-nearSide, nearSide]) {
    ink.at(side === nearSide ? 3.5 : 2.2);
    if (horn === 'bull') {
      const bow = [on(0, side * 0.6, 0.6), on(0.1, side * 1.4, 0.95), on(0.5, side * 1.35, 2)];
      ink.shape(limb(bow, [10, 9, 2]), '#ffe9c0', { shade: [-1, -1] });
      continue;
    }
    const beam = tuples`0,0.35,0.8 -0.5,0.7,1.5 -0.45,1,2.3 0.1,0.95,3`.map(([f, r, u]) => on(f, r * side, u));
    // The tines start close to the beam, one low and pointing ahead, one higher and pointing back.
    // They are drawn after it, so their roots lie on it.
    const tines = [tuples`-0.3,0.6,1.25 0.3,0.8,1.7 0.45,0.8,2.1`, tuples`-0.5,0.9,2 -0.95,1.2,2.4 -0.95,1.2,2.8`].map(
      (tine) => tine.map(([f, r, u]) => on(f, r * side, u)),
    );
    ink.shape(limb(beam, [6, 5.5, 4.5, 2]), '#e0b67c', { shade: [-1, -1], line: 1.3 });
    for (const tine of tines) ink.shape(limb(tine, [4.5, 4, 1.5]), '#e0b67c', { shade: [-1, -1], line: 1.3 });
  }
}

function drawForelock(ink: Ink, mane: string, on: OnHead, phase: number, side: number) {
  // Only the end of the lock sways, while its root stays fixed between the ears.
  const sway = 0.06 * sin(phase);
  const line = [
    on(-0.55, 0, 1),
    on(0.05, side * 0.1, 1.32),
    on(0.55, side * 0.2, 1),
    on(0.72 + sway, side * 0.35, 0.56),
  ];
  ink.at(3.7).shape(limb(line, [5, 9, 8, 1.5]), mane, { shade: [-1, -2], line: 1.3 });
}
