// biome-ignore-all format: one drawing a line
/**
 * Blows, shots and spells, drawing by drawing: they gather, strike within a single drawing, stay for a moment where
 * they struck, swing on and come back. An attack strikes 6 frames after it began, a skill 12: battle tables count on it.
 */
import type { JobName } from './people';
import { type Clip, Face, type Pose } from './pose';

/** Soldiers with lances have a way of their own. */
export type Moves = JobName | 'lancer';
/**
 * A field left out is not set to zero here: its value comes from whatever the change is spread
 * over. In a spread the later value wins, and many drawings below rest on that order.
 */
export type Partly = Partial<Pose>;
/** How many frames a drawing stays, and what is not at rest in it. */
export type Beat = [frames: number, pose: Partly];

/**
 * Gives each drawing one key, evenly spaced from 0 to 1, and keeps the uneven timing apart in
 * holds. Eight beats put keys at 0, 1/7, 2/7 and so on up to 1, and frames is then 8, the number
 * of drawings, not the sum of the holds. The list needs at least two beats, since a single one
 * would divide 0 by 0.
 */
export const beats = (...list: Beat[]): Clip => ({
  frames: list.length,
  holds: list.map(([frames]) => frames),
  keys: list.map(([, pose], i) => [i / (list.length - 1), pose]),
});

/**
 * A set of moves is a function so that it needs no stance of its own: the caller hands in from,
 * which lays a change over the stance of its fighter. Whatever a drawing leaves out therefore
 * stays as it is in that stance.
 */
type Attacks = (from: (change: Partly) => Partly) => Record<'attack' | 'attack2' | 'skill', Clip>;

/**
 * Holds the face and nothing else, so it can be spread at any place in a drawing without moving a
 * limb.
 */
const shout = { face: Face.shout };
/**
 * Brings the shouting face with it, so a drawing that spreads it shouts without saying so. Where
 * the step is still under way, forward is set again after the spread, as with 8 and 12 in the
 * sword blows.
 */
const lunge: Partly = { ...shout, forward: 24, rightLeg: -40, rightKnee: 6, leftLeg: 52, leftKnee: 50 };
/**
 * Holds legs only, so that after a lunge it bends the knees and keeps the lunge's face. The lowest
 * crouches before a leap set the knees again after it, to 84 and 96.
 */
const sunk: Partly = { rightLeg: 24, rightKnee: 62, leftLeg: 38, leftKnee: 74 };

/**
 * The first blow falls, with rightArm going 182, 104, 66, and the second rises, with 30, 106, 136;
 * the sign of trail follows, negative on the way down and positive on the way up. The holds before
 * the hit add up to 1 + 1 + 3 + 1 = 6, to 1 + 4 + 1 = 6 and, in the skill, to 1 + 3 + 1 + 4 + 2 +
 * 1 = 12. Lengthen one of them and another before the hit must shrink by as much.
 */
const swordsman: Attacks = (from) => {
  /** The blade behind the shoulder, the weight on the back leg. */
  const drawn: Partly = { turn: 12, rightArm: 206, rightElbow: 24, weapon: 20, leftArm: 52, leftElbow: 44, rightLeg: -22, rightKnee: 36, leftLeg: 24, leftKnee: 20 };
  // Legs pulled up in the air. It has to come after drawn in a spread: it then replaces the four
  // leg values and leaves the raised blade alone, while the other order would put the standing
  // legs back in mid-leap.
  const tucked: Partly = { rightLeg: 46, rightKnee: 92, leftLeg: 14, leftKnee: 84 };
  return {
    attack: beats(
      [1, from({ turn: 8, lean: -4, rightArm: 58, rightElbow: 40, weapon: 16, squash: 0.03 })],
      [1, from({ ...drawn, lean: -12, forward: -9, squash: 0.04 })],
      [3, from({ ...drawn, lean: -18, forward: -14, squash: 0.07, ...shout })],
      [1, from({ ...lunge, forward: 8, lean: 6, turn: 0, rightArm: 182, rightElbow: -16, weapon: 2, trail: -70, squash: -0.06, wind: -10 })],
      [3, from({ ...lunge, lean: 26, turn: -26, rightArm: 104, rightElbow: 2, weapon: 2, trail: -165, squash: 0.06, leftArm: -50, wind: 22 })],
      [2, from({ ...lunge, lean: 32, turn: -30, rightArm: 66, rightElbow: 0, weapon: 0, trail: -50, squash: 0.08, leftArm: -56, wind: 12 })],
      [2, from({ lean: 18, forward: 14, rightArm: 42, rightElbow: 20, weapon: 16, rightLeg: -28, leftLeg: 36, leftKnee: 34, wind: 4 })],
      [2, from({ lean: 4, forward: 4, rightArm: 38, rightElbow: 34, weapon: 36, rightKnee: 14, leftKnee: 24 })],
    ),
    attack2: beats(
      [1, from({ turn: -8, lean: 6, rightArm: -10, rightElbow: 20, weapon: 0 })],
      [4, from({ turn: 26, lean: 14, forward: -12, rightArm: -66, rightElbow: 4, weapon: -14, leftArm: 70, leftElbow: 30, ...sunk, squash: 0.07, ...shout })],
      [1, from({ ...lunge, forward: 12, lean: 8, turn: 6, rightArm: 30, rightElbow: 0, weapon: 4, trail: 70, squash: -0.04 })],
      [3, from({ ...lunge, lean: -4, turn: -26, rightArm: 106, rightElbow: 2, weapon: 6, trail: 165, up: 5, squash: -0.07, leftArm: -40, wind: -14 })],
      [2, from({ ...lunge, lean: -10, turn: -30, rightArm: 136, rightElbow: 6, weapon: 6, trail: 50, up: 2, leftArm: -46, wind: -6 })],
      [2, from({ lean: 0, forward: 12, rightArm: 96, rightElbow: 20, weapon: 20, rightLeg: -26, leftLeg: 32, leftKnee: 30 })],
      [2, from({ forward: 4, rightArm: 50, rightElbow: 36, weapon: 42, rightKnee: 14, leftKnee: 24 })],
    ),
    skill: beats(
      [1, from({ ...sunk, lean: 10, rightArm: 10, squash: 0.06 })],
      [3, from({ ...sunk, rightKnee: 84, leftKnee: 96, lean: 18, turn: 18, rightArm: -60, rightElbow: 6, weapon: -10, squash: 0.14, ...shout })],
      [1, from({ ...tucked, up: 34, lean: 10, turn: 10, rightArm: 184, rightElbow: -16, weapon: 6, trail: 90, squash: -0.12, wind: -20 })],
      [4, from({ ...drawn, ...tucked, up: 62, lean: -20, rightArm: 196, wind: -8, ...shout })],
      [2, from({ ...drawn, ...tucked, up: 58, lean: -28, rightArm: 214, wind: -22, ...shout })],
      [1, from({ ...lunge, up: 22, forward: 16, lean: 14, rightArm: 182, rightElbow: -26, weapon: -2, trail: -120, squash: -0.14, wind: -34 })],
      [4, from({ ...lunge, ...sunk, forward: 26, lean: 36, turn: -26, rightArm: 96, rightElbow: 0, weapon: -2, trail: -190, squash: 0.14, leftArm: -70, leftOut: 40, wind: 26 })],
      [2, from({ ...lunge, ...sunk, forward: 26, lean: 38, turn: -26, rightArm: 86, rightElbow: 0, weapon: -2, trail: -50, squash: 0.1, leftArm: -60, wind: 8 })],
      [2, from({ forward: 18, lean: 22, rightArm: 50, rightElbow: 18, weapon: 14, rightLeg: -20, rightKnee: 20, leftLeg: 34, leftKnee: 40 })],
      [2, from({ forward: 6, lean: 6, rightArm: 38, rightElbow: 34, weapon: 36, rightKnee: 14, leftKnee: 24 })],
    ),
  };
};

/**
 * The hit is the drawing in which the string is let go: draw climbs over 0.2 and 0.6 to 1 and
 * drops to 0 there. That comes after 1 + 1 + 1 + 3 = 6 frames in a shot and after 1 + 3 + 1 + 1 +
 * 6 = 12 in the skill.
 */
const archer: Attacks = (from) => {
  // Leaves out leftArm on purpose of the aim: a shot sets the bow arm in each drawing, and in the
  // air leap supplies it.
  const drawn: Partly = { leftElbow: 2, rightArm: -62, rightElbow: 150, rightOut: 24, draw: 1, turn: 18, rightLeg: -30, rightKnee: 20, leftLeg: 34, leftKnee: 18 };
  // The values behind the spread undo the draw: draw goes from 1 to 0 and the right arm flies back
  // from -62 to -92. The legs stay those of drawn, so the feet do not shift at the release.
  const loosed: Partly = { ...drawn, ...shout, draw: 0, rightArm: -92, rightElbow: 60, rightOut: 40 };
  // Builds a whole shot around the height of the bow arm. With an aim of 16 the arm stands at 106
  // instead of 90 at full draw and at 112 instead of 96 at the release. Half of the aim is left on
  // the way back, 78 + 8 = 86, and none in the last drawing, so both shots end alike.
  const shot = (aim: number) => beats(
    [1, from({ leftArm: 66 + aim, leftElbow: 6, rightArm: 40, rightElbow: 60, lean: 4 })],
    [1, from({ leftArm: 84 + aim, leftElbow: 4, rightArm: 64, rightElbow: 20, draw: 0.2 })],
    [1, from({ ...drawn, leftArm: 88 + aim, rightArm: -10, rightElbow: 120, draw: 0.6, lean: -4 })],
    [3, from({ ...drawn, leftArm: 90 + aim, lean: -10, forward: -6, squash: 0.04 })],
    [3, from({ ...loosed, leftArm: 96 + aim, lean: -18, forward: -14, wind: 20, squash: -0.03 })],
    [2, from({ ...loosed, leftArm: 92 + aim, rightArm: -70, lean: -12, forward: -10, wind: 8 })],
    [2, from({ leftArm: 78 + aim * 0.5, leftElbow: 6, rightArm: -20, rightElbow: 60, lean: -4, forward: -4 })],
    [2, from({ leftArm: 58, leftElbow: 8, rightArm: 4, rightKnee: 14, leftKnee: 22 })],
  );
  // Spread after drawn or loosed, so that its bent legs win over the standing ones. It also sets
  // leftArm to 84, which the release raises to 90 once more.
  const leap: Partly = { rightLeg: -34, rightKnee: 66, leftLeg: 46, leftKnee: 78, leftArm: 84 };
  // The two shots differ in aim alone and share their timing. In the skill up runs 34, 54, 62, 60,
  // 30; the landing simply leaves it out, and as no stance has an up, the archer is on the ground
  // again.
  return {
    attack: shot(0),
    attack2: shot(16),
    skill: beats(
      [1, from({ ...sunk, lean: 8, squash: 0.06 })],
      [3, from({ ...sunk, rightKnee: 84, leftKnee: 96, lean: 16, squash: 0.14, rightArm: 30, rightElbow: 70 })],
      [1, from({ ...leap, up: 34, rightArm: 60, rightElbow: 20, draw: 0.2, squash: -0.12, wind: -24 })],
      [1, from({ ...drawn, ...leap, up: 54, rightArm: -10, rightElbow: 120, draw: 0.6, lean: 0, wind: -10 })],
      [6, from({ ...drawn, ...leap, up: 62, lean: 6, wind: 4, ...shout })],
      [4, from({ ...loosed, ...leap, up: 60, leftArm: 90, lean: -16, forward: -12, wind: 26, squash: -0.05 })],
      [1, from({ ...leap, up: 30, forward: -12, rightArm: -20, rightElbow: 60, wind: -24, squash: -0.08 })],
      [2, from({ ...sunk, forward: -10, lean: 14, squash: 0.12, wind: 10 })],
      [3, from({ forward: -4, lean: 4, rightKnee: 24, leftKnee: 34 })],
    ),
  };
};

/**
 * The light of the staff tells the moment of the hit: flare grows while the mage gathers, peaks at
 * 1.5 in the striking drawing of both attacks and at 1.9 in that of the skill, and then fades. The
 * holds before these drawings add up to 6, 6 and 1 + 3 + 1 + 3 + 4 = 12.
 */
const mage: Attacks = (from) => {
  /** The client draws the staff of an "attack" behind the robe: it is held well ahead. */
  const thrust: Partly = { ...lunge, forward: 18, turn: -24, rightArm: 92, rightElbow: 2, leftArm: -58, leftOut: 40 };
  // The weight goes back before the thrust. The staff arm is missing because the two attacks raise
  // it to different heights, 170 and 196.
  const gathers: Partly = { turn: 26, forward: -10, lean: -14, rightLeg: -18, rightKnee: 30, leftLeg: 24, leftKnee: 20, squash: 0.05 };
  // Legs that hang loosely while the mage floats. How high he is stands in each drawing, so the
  // pose serves the rise and the descent alike.
  const soar: Partly = { rightLeg: -16, rightKnee: 40, leftLeg: 10, leftKnee: 44 };
  // Each of the attacks lasts 15 frames and the skill 22, as with the other fighters. The second
  // attack leans further, 32 instead of 20, and brings the staff down to 78 instead of 104.
  return {
    attack: beats(
      [1, from({ rightArm: 72, rightElbow: 30, weapon: 32, flare: 0.2 })],
      [1, from({ ...gathers, rightArm: 160, rightElbow: 16, weapon: 16, leftArm: 60, leftElbow: 50, flare: 0.5 })],
      [3, from({ ...gathers, lean: -18, rightArm: 170, rightElbow: 16, weapon: 16, leftArm: 66, leftElbow: 54, flare: 0.8, wind: -8, ...shout })],
      [1, from({ ...thrust, forward: 6, lean: 4, rightArm: 182, rightElbow: -30, weapon: -10, flare: 0.9, squash: -0.05 })],
      [3, from({ ...thrust, lean: 20, rightArm: 104, weapon: 8, flare: 1.5, wind: 26, squash: 0.04 })],
      [2, from({ ...thrust, lean: 16, rightArm: 100, weapon: 12, flare: 0.7, wind: 12 })],
      [2, from({ forward: 10, lean: 8, rightArm: 80, rightElbow: 12, weapon: 32, rightLeg: -26, leftLeg: 32, leftKnee: 30 })],
      [2, from({ forward: 3, rightArm: 70, rightElbow: 20, rightKnee: 14, leftKnee: 24 })],
    ),
    attack2: beats(
      [1, from({ rightArm: 72, rightElbow: 30, weapon: 32 })],
      [4, from({ ...gathers, lean: -20, rightArm: 196, rightElbow: 12, weapon: 10, leftArm: 70, flare: 0.8, wind: -8, ...shout })],
      [1, from({ ...thrust, forward: 8, lean: 8, rightArm: 184, rightElbow: -26, weapon: -4, flare: 1, squash: -0.06 })],
      [3, from({ ...thrust, lean: 32, rightArm: 78, weapon: 4, flare: 1.5, wind: 26, squash: 0.07 })],
      [2, from({ ...thrust, lean: 32, rightArm: 74, weapon: 4, flare: 0.6, wind: 12, squash: 0.05 })],
      [2, from({ forward: 12, lean: 16, rightArm: 62, rightElbow: 12, weapon: 22, rightLeg: -26, leftLeg: 32, leftKnee: 30 })],
      [2, from({ forward: 3, lean: 4, rightArm: 66, rightElbow: 20, rightKnee: 14, leftKnee: 24 })],
    ),
    skill: beats(
      [1, from({ rightArm: 56, rightElbow: 60, weapon: 40, nod: 8, squash: 0.05 })],
      [3, from({ ...sunk, rightArm: 50, rightElbow: 74, weapon: 46, leftArm: 56, leftElbow: 76, nod: 14, face: Face.happy, flare: 0.5, squash: 0.08 })],
      [1, from({ ...soar, up: 16, rightArm: 120, rightElbow: 10, weapon: 20, leftArm: 110, flare: 0.8, squash: -0.08, wind: -22 })],
      [3, from({ ...soar, up: 30, lean: -8, rightArm: 168, rightElbow: 6, weapon: 10, leftArm: 142, leftOut: 46, flare: 1, wind: -14 })],
      [4, from({ ...soar, up: 34, lean: -14, rightArm: 176, rightElbow: 6, weapon: 8, leftArm: 150, leftOut: 50, flare: 1.3, wind: -22, ...shout })],
      [4, from({ ...soar, up: 30, forward: 8, lean: 22, turn: -24, rightArm: 102, rightElbow: 2, weapon: 10, leftArm: 76, leftOut: 40, flare: 1.9, wind: 34, ...shout })],
      [2, from({ ...soar, up: 24, forward: 8, lean: 16, turn: -20, rightArm: 98, rightElbow: 2, weapon: 12, leftArm: 70, leftOut: 40, flare: 0.8, wind: 14 })],
      [2, from({ ...sunk, forward: 4, lean: 10, rightArm: 70, rightElbow: 14, weapon: 30, wind: -12, squash: 0.08 })],
      [2, from({ rightKnee: 14, leftKnee: 24, rightArm: 66 })],
    ),
  };
};

/** Drawn back along the body, then the point goes straight forward. */
const lancer: Attacks = (from) => {
  // The bent elbow and the weapon angle go together: when rightArm or rightElbow changes, weapon
  // has to follow or the shaft no longer lies along the body.
  const back: Partly = { turn: 16, forward: -14, rightArm: -50, rightElbow: 66, weapon: 76, leftArm: 66, leftElbow: 20, rightLeg: -20, rightKnee: 34, leftLeg: 26, leftKnee: 24 };
  // Leaves out rightArm, since the stab adds its aim there and the skill strikes downwards at 92.
  // Its forward of 34 holds for the full stretch only; the drawings before and after it set
  // smaller values.
  const thrust: Partly = { ...lunge, forward: 34, turn: -24, rightElbow: 2, leftArm: -46, leftOut: 30 };
  // The aim is added to the arm in the three thrusting drawings only. With -16 the arm strikes at
  // 114 - 16 = 98 and the stab goes lower, while the windup and the way back are the same for
  // both. The hit comes after 1 + 4 + 1 = 6 frames.
  const stab = (aim: number) => beats(
    [1, from({ lean: -4, rightArm: 0, rightElbow: 50, weapon: 46 })],
    [4, from({ ...back, lean: -12, squash: 0.06, ...shout })],
    [1, from({ ...thrust, forward: 14, lean: 12, rightArm: 70 + aim, rightElbow: 20, weapon: 14, flare: 0.6, squash: -0.05, wind: 10 })],
    [3, from({ ...thrust, lean: 26, rightArm: 114 + aim, weapon: 2, flare: 1, squash: 0.05, wind: 24 })],
    [2, from({ ...thrust, forward: 28, lean: 22, rightArm: 106 + aim, weapon: 4, squash: 0.04, wind: 10 })],
    [2, from({ forward: 12, lean: 8, rightArm: 50, rightElbow: 34, weapon: 20, rightLeg: -26, leftLeg: 32, leftKnee: 30 })],
    [2, from({ forward: 3, lean: 2 })],
  );
  // In the skill the lance is turned over in the air, with weapon going from 76 to -130, and comes
  // down by way of -50 to -20. The long hold of 6 at the top brings the hit to 1 + 3 + 1 + 6 + 1 =
  // 12.
  return {
    attack: stab(0),
    attack2: stab(-16),
    skill: beats(
      [1, from({ ...sunk, lean: 10, squash: 0.06 })],
      [3, from({ ...sunk, rightKnee: 84, leftKnee: 96, lean: 18, rightArm: -50, rightElbow: 50, weapon: 70, squash: 0.14, ...shout })],
      [1, from({ ...back, up: 34, lean: 6, squash: -0.12, wind: -20 })],
      [6, from({ ...back, up: 58, lean: -18, rightArm: 196, rightElbow: 20, weapon: -130, wind: -10, ...shout })],
      [1, from({ ...thrust, up: 26, forward: 18, lean: 14, rightArm: 120, weapon: -50, squash: -0.12, wind: -30 })],
      [4, from({ ...thrust, ...sunk, forward: 30, lean: 34, rightArm: 92, weapon: -20, flare: 1.4, squash: 0.13, wind: 24 })],
      [2, from({ ...thrust, ...sunk, forward: 28, lean: 34, rightArm: 88, weapon: -18, squash: 0.1, wind: 8 })],
      [2, from({ forward: 16, lean: 18, rightArm: 50, rightElbow: 30, weapon: 20, rightLeg: -20, rightKnee: 20, leftLeg: 34, leftKnee: 40 })],
      [2, from({ forward: 5, lean: 4 })],
    ),
  };
};

/**
 * The record type asks for an entry for each of the moves, so a new job does not compile until it
 * has its blows. The values are functions still waiting for a stance, not clips.
 */
export const attacks: Record<Moves, Attacks> = { zhanshi: swordsman, sheshou: archer, fashi: mage, lancer };
