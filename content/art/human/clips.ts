// biome-ignore-all format: one key pose a line

import { range } from '../draw';
import { attacks, beats, type Moves, type Partly } from './attacks';
import type { JobName } from './people';
import { type Clip, Face, type KeyPose } from './pose';

/** How each job stands, runs, flinches and falls. */
const ready: Partly = { rightLeg: -16, rightKnee: 8, leftLeg: 20, leftKnee: 14, look: 24 };

/**
 * Every fighter drawing is laid over one of these. Each entry must set both arms, legs and knees,
 * because the breathing pose adds to those six values without checking that they are there.
 */
const stances: Record<Moves, Partly> = {
  lancer: { ...ready, rightArm: 20, rightElbow: 60, weapon: 26, leftArm: 26, leftElbow: 60 },
  zhanshi: { ...ready, rightArm: 34, rightElbow: 40, weapon: 32, leftArm: -8, leftElbow: 50 },
  sheshou: { ...ready, leftArm: 46, leftElbow: 10, rightArm: 10, rightElbow: 50 },
  // The client draws a resting staff behind the robe: it is held well ahead.
  fashi: { ...ready, rightArm: 54, rightElbow: 8, weapon: 56, leftArm: -5, leftElbow: 40, leftOut: 20 },
};

/**
 * The right foot is ahead at 42 and the left behind at -34. The mirrored half of the stride is
 * worked out from this pose, so one change alters both steps.
 */
const stepFront: Partly = { rightLeg: 42, rightKnee: 12, leftLeg: -34, leftKnee: 32 };
/**
 * The right leg carries the weight while the left, with its knee at 78, swings past it.
 */
const passing: Partly = { rightLeg: 4, rightKnee: 4, leftLeg: 14, leftKnee: 78 };

/**
 * Returns the four leg values and nothing else, so that spreading it leaves arms and weapon alone.
 * The pose given must have all four: a missing one would come back as undefined and wipe out the
 * carried value.
 */
const otherLeg = ({ rightLeg, rightKnee, leftLeg, leftKnee }: Partly): Partly => ({
  rightLeg: leftLeg,
  rightKnee: leftKnee,
  leftLeg: rightLeg,
  leftKnee: rightKnee,
});

/**
 * Goes from one pose to the other and back. Only the way out is keyed, since repeats points the
 * second half back at the first: 8 frames give 0, 1, 2, 3, 4, 3, 2, 1, so five drawings are
 * enough.
 */
export const swinging = (frames: number, from: Partly, to: Partly): Clip => ({
  frames,
  loop: true,
  repeats: range(frames, (i) => Math.min(i, frames - i)),
  keys: [[0, from], [0.5, to]],
});

/** Two steps; the arm that holds a bow keeps still. */
function running(carrying: Partly, armsSwing: boolean): Clip {
  // The left arm goes ahead with the right leg, as in any run, and the right swings against it by
  // just 14 around where it is carried. For a rightArm of -40 that makes -54 and -26; without one
  // it swings around 0.
  const arms = (way: number): Partly => ({
    leftArm: armsSwing ? way * 38 : carrying.leftArm,
    rightArm: (carrying.rightArm ?? 0) - way * 14,
  });
  // The passing poses lift the body by 3 and take the arms as carried. There is no key at 1,
  // because the loop leads back to the one at 0.
  const keys: KeyPose[] = [
    [0, { ...carrying, ...stepFront, ...arms(1) }],
    [0.25, { ...carrying, ...passing, up: 3 }],
    [0.5, { ...carrying, ...otherLeg(stepFront), ...arms(-1) }],
    [0.75, { ...carrying, ...otherLeg(passing), up: 3 }],
  ];
  // With 8 frames the four keys fall on drawings 0, 2, 4 and 6.
  return { frames: 8, loop: true, keys };
}

/** The clips of a fighter in battle. */
export function fighterClips(job: Moves): Record<string, Clip> {
  const stance = stances[job];
  // The change is spread last, so it wins over the stance. The blows and the entrance get this
  // same function and so share one stance.
  const from = (change: Partly): Partly => ({ ...stance, ...change });
  // Counted from the stance, so it follows when a stance is changed: the swordsman's right knee
  // goes from 8 to 20 and his right arm from 34 to 41.
  const breath = from({
    rightKnee: stance.rightKnee! + 12, rightLeg: stance.rightLeg! + 5, leftKnee: stance.leftKnee! + 11, leftLeg: stance.leftLeg! + 5,
    rightArm: stance.rightArm! + 7, leftArm: stance.leftArm! - 6, nod: 4, wind: 4, squash: 0.015,
  });
  const hurt = { face: Face.hurt };
  // Already laid over the stance, as is the lying pose, so the drawings of the fall spread them
  // without calling from again.
  const thrown = from({ ...hurt, rightArm: 76, rightElbow: 10, weapon: 30, leftArm: 100, leftOut: 50, rightLeg: 40, rightKnee: 10, leftLeg: 66, leftKnee: 20 });
  const lies = from({ ...hurt, forward: 30, rightArm: 16, rightElbow: 4, rightOut: 50, weapon: 4, leftArm: 60, leftOut: 60, rightLeg: -8, rightKnee: 0, leftLeg: 16, leftKnee: 8 });
  // The poses named charged and dashing stand further down as constants, which works because they
  // are read only when this function is called. The fall rolls past the ground to -96, bounces to
  // -78 and settles at -88, where it stays for 12 frames.
  return {
    stand: { ...swinging(8, stance, breath), holds: Array(8).fill(3) },
    hold: { ...swinging(4, from(charged[job]), from({ ...charged[job], wind: 14, squash: 0.08 })), holds: Array(4).fill(2) },
    run: running({ ...from(dashing[job]), lean: 24, wind: 30, look: 14 }, job !== 'sheshou'),
    ...attacks[job](from),
    beaten: beats(
      [3, from({ ...hurt, lean: -34, nod: -20, forward: -14, rightArm: 64, rightElbow: 8, weapon: 30, leftArm: 80, leftOut: 44, rightLeg: 16, leftLeg: 50, leftKnee: 24, wind: -18, squash: -0.03 })],
      [2, from({ ...hurt, lean: -22, nod: -8, forward: -12, rightArm: 50, rightElbow: 20, weapon: 40, leftArm: 50, leftOut: 30, leftLeg: 40, leftKnee: 30 })],
      [1, from({ ...hurt, lean: -6, forward: -5 })],
    ),
    die: beats(
      [1, from({ ...hurt, lean: -26, nod: -16, forward: -8, rightArm: 60, rightElbow: 8, weapon: 30, leftArm: 90, leftOut: 40, leftLeg: 50 })],
      [2, { ...thrown, up: 24, roll: -32, lean: -20, forward: 0, wind: 20 }],
      [2, { ...thrown, up: 20, roll: -64, lean: -14, forward: 14, wind: 10 }],
      [2, { ...lies, roll: -96, squash: -0.08, rightLeg: 30, leftLeg: 50 }],
      [2, { ...lies, roll: -78, rightLeg: 24, leftLeg: 40, rightArm: 40, leftArm: 90 }],
      [1, { ...lies, roll: -92 }],
      [12, { ...lies, roll: -88 }],
    ),
    show: triumph(job, from),
  };
}

/** A skill is ready and waits for its moment. */
const charged: Record<Moves, Partly> = {
  lancer: { lean: 10, turn: 16, rightArm: -44, rightElbow: 66, weapon: 74, leftArm: 64, leftElbow: 30, rightLeg: -22, rightKnee: 40, leftLeg: 46, leftKnee: 50, squash: 0.05, wind: 4 },
  zhanshi: { lean: 14, turn: 26, rightArm: -48, rightElbow: 8, weapon: 0, leftArm: 64, leftElbow: 40, rightLeg: -22, rightKnee: 40, leftLeg: 46, leftKnee: 50, squash: 0.05, wind: 4 },
  sheshou: { leftArm: 62, leftElbow: 6, rightArm: 30, rightElbow: 64, draw: 0.2, rightLeg: -24, rightKnee: 36, leftLeg: 40, leftKnee: 42, squash: 0.05, wind: 4 },
  fashi: { rightArm: 74, rightElbow: 20, weapon: 42, leftArm: 66, leftElbow: 60, nod: 6, flare: 0.8, rightKnee: 26, leftKnee: 34, squash: 0.04, wind: 4 },
};

/** The weapon trails behind, or is carried ahead. */
const dashing: Record<Moves, Partly> = {
  lancer: { rightArm: 10, rightElbow: 50, weapon: 50 },
  zhanshi: { rightArm: -40, rightElbow: 4, weapon: -30 },
  sheshou: { leftArm: 40 },
  fashi: { rightArm: 50, rightElbow: 30, weapon: 30 },
};

/** The entrance: down from the sky, and a greeting to the other side. */
function triumph(job: Moves, from: (change: Partly) => Partly): Clip {
  const cheer = { face: Face.happy };
  // The archer lifts the arm with the bow, the left one; the others lift the weapon in the right.
  const high: Partly = job === 'sheshou'
    ? { leftArm: 146, leftElbow: 4, leftOut: 26, rightArm: 20, rightElbow: 100, rightOut: 40 }
    : { rightArm: 190, rightElbow: -6, weapon: 0, leftArm: 20, leftElbow: 96, leftOut: 44 };
  // Comes down from 40, sinks into the knees, rises, then hops to 16 and lands. The last pose
  // stays for 9 of the 20 frames.
  return beats(
    [2, from({ up: 40, rightLeg: 30, rightKnee: 60, leftLeg: 10, leftKnee: 60, leftArm: 70, leftOut: 50, wind: -30, squash: -0.08 })],
    [2, from({ rightLeg: 24, rightKnee: 70, leftLeg: 38, leftKnee: 84, lean: 18, squash: 0.14, wind: 16 })],
    [2, from({ rightLeg: 10, rightKnee: 34, leftLeg: 24, leftKnee: 40, lean: 8, squash: 0.04 })],
    [1, from({ ...high, up: 16, lean: -6, squash: -0.07, flare: 0.6, wind: -16, ...cheer })],
    [2, from({ ...high, up: 12, lean: -8, flare: 1.2, wind: -8, ...cheer })],
    [2, from({ ...high, squash: 0.06, rightKnee: 20, leftKnee: 30, flare: 1, ...cheer })],
    [9, from({ ...high, lean: -4, flare: 0.7, ...cheer })],
  );
}

/** Low, so that no blade and no staff swings past a face. */
const carried: Record<JobName, Partly> = {
  zhanshi: { rightArm: -14, rightElbow: 10, rightOut: 24, weapon: -50 },
  sheshou: { slung: 1 },
  fashi: { rightArm: 16, rightElbow: 30, rightOut: 26, weapon: 38 },
};

/**
 * Walkers are seen from above, so the head is raised a little. Who stands has the weapon on his back, an archer always:
 * the client draws it behind the body when he faces the viewer.
 */
export function walkerClips(job: JobName): Record<string, Clip> {
  const resting: Partly = { nod: -12, slung: 1 };
  // Only a little lower than resting, with the nod going from -12 to -9, so that the loop of four
  // drawings reads as breathing.
  const settled: Partly = { ...resting, rightLeg: 8, rightKnee: 16, leftLeg: 8, leftKnee: 16, nod: -9, rightArm: 16, leftArm: 12 };
  // Walkers use no battle stance. Both arms swing here even for the archer, because his bow is
  // slung while he runs too.
  return {
    stand: swinging(4, resting, settled),
    run: running({ nod: -12, ...carried[job], lean: 8, wind: 14 }, true),
  };
}

/** In the saddle, above a mount whose back is `seat` points high. */
export function riderClips(seat: number): Record<string, Clip> {
  const sitting: Partly = {
    nod: -10, rightArm: 48, rightElbow: 20, leftArm: 48, leftElbow: 20, rightLeg: 62, rightKnee: 74, leftLeg: 62, leftKnee: 74, astride: 13,
  };
  // The height is set after the change, so no change can lift the rider off the seat by mistake: a
  // seat of 50 and an up of 7 make 57.
  const at = (up: number, change: Partly = {}): Partly => ({ ...sitting, ...change, up: seat + up });
  // The gallop peaks at a third, which is drawing 2 of 6, and repeats leads the other three back
  // down.
  return {
    zq_stand: swinging(2, at(0), at(1.5, { nod: -8 })),
    zq_run: {
      frames: 6, loop: true, repeats: [0, 1, 2, 2, 1, 0],
      keys: [[0, at(0, { lean: 10, wind: 16 })], [1 / 3, at(7, { lean: 6, wind: 22 })]],
    },
  };
}
