// biome-ignore-all format: one key pose a line

import type { JobName } from './people';
import { type Clip, Face, type KeyPose, type Pose } from './pose';

/** How each job moves, as a few key poses for each clip. */
type Partly = Partial<Pose>;

const ready: Partly = { rightLeg: -16, rightKnee: 8, leftLeg: 20, leftKnee: 14, look: 24 };

const stances: Record<JobName, Partly> = {
  zhanshi: { ...ready, rightArm: 34, rightElbow: 40, weapon: 48, leftArm: -8, leftElbow: 50 },
  sheshou: { ...ready, leftArm: 46, leftElbow: 10, rightArm: 10, rightElbow: 50 },
  // The client draws a resting staff behind the robe: it is held well ahead.
  fashi: { ...ready, rightArm: 66, rightElbow: 22, weapon: 40, leftArm: -5, leftElbow: 40, leftOut: 20 },
};

const stepFront: Partly = { rightLeg: 42, rightKnee: 12, leftLeg: -34, leftKnee: 32 };
const passing: Partly = { rightLeg: 4, rightKnee: 4, leftLeg: 14, leftKnee: 78 };

const otherLeg = ({ rightLeg, rightKnee, leftLeg, leftKnee }: Partly): Partly => ({
  rightLeg: leftLeg,
  rightKnee: leftKnee,
  leftLeg: rightLeg,
  leftKnee: rightKnee,
});

const swinging = (frames: number, from: Partly, to: Partly): Clip => ({
  frames,
  loop: true,
  keys: [[0, from], [0.5, to]],
});

/** Two steps; the arm that holds a bow keeps still. */
function running(carrying: Partly, armsSwing: boolean): Clip {
  const arms = (way: number): Partly => ({
    leftArm: armsSwing ? way * 38 : carrying.leftArm,
    rightArm: (carrying.rightArm ?? 0) - way * 14,
  });
  const keys: KeyPose[] = [
    [0, { ...carrying, ...stepFront, ...arms(1) }],
    [0.25, { ...carrying, ...passing, up: 3 }],
    [0.5, { ...carrying, ...otherLeg(stepFront), ...arms(-1) }],
    [0.75, { ...carrying, ...otherLeg(passing), up: 3 }],
  ];
  return { frames: 8, loop: true, keys };
}

/** The clips of a fighter in battle. */
export function fighterClips(job: JobName): Record<string, Clip> {
  const stance = stances[job];
  const from = (change: Partly): Partly => ({ ...stance, ...change });
  const crouch = from({ rightLeg: 20, rightKnee: 50, leftLeg: 34, leftKnee: 60, lean: 8 });
  const breath = from({
    rightKnee: stance.rightKnee! + 10,
    rightLeg: stance.rightLeg! + 4,
    leftKnee: stance.leftKnee! + 9,
    leftLeg: stance.leftLeg! + 4,
    rightArm: stance.rightArm! + 5,
    leftArm: stance.leftArm! - 4,
    nod: 3,
    wind: 3,
  });
  const weary = from({ rightLeg: -30, rightKnee: 24, leftLeg: 36, leftKnee: 44, lean: 14, rightElbow: 66, wind: 6 });
  return {
    stand: swinging(6, stance, breath),
    hold: swinging(6, weary, { ...weary, rightKnee: 32, leftKnee: 54, lean: 18, wind: 12 }),
    run: running({ ...stance, lean: 16, wind: 24, look: 18 }, job !== 'sheshou'),
    ...attacks[job](stance, from),
    beaten: {
      frames: 5,
      keys: [
        [0, from({ face: Face.hurt, lean: -10, forward: -4 })],
        [0.3, from({ face: Face.hurt, lean: -30, nod: -18, forward: -16, rightArm: 60, leftArm: 70, leftOut: 40, leftLeg: 44, leftKnee: 20, wind: -14 })],
        [1, from({ face: Face.hurt, lean: -6, forward: -5 })],
      ],
    },
    die: {
      frames: 9,
      keys: [
        [0, from({ face: Face.hurt, lean: -14 })],
        [0.3, from({ face: Face.hurt, lean: -24, nod: -16, roll: -22, forward: -10, rightArm: 90, leftArm: 100, leftOut: 40, leftLeg: 40 })],
        [0.65, from({ face: Face.hurt, roll: -82, lean: -6, forward: -14, rightArm: 130, leftArm: 120, leftLeg: 36, rightLeg: 8 })],
        [0.78, from({ face: Face.hurt, roll: -74, forward: -14, rightArm: 80, leftArm: 80, leftLeg: 20, rightLeg: 4 })],
        [1, from({ face: Face.hurt, roll: -84, forward: -14, rightArm: 40, leftArm: 60, leftOut: 40, leftLeg: 6, rightLeg: -4, leftKnee: 0, rightKnee: 0 })],
      ],
    },
    show: {
      frames: 12,
      keys: [
        [0, stance],
        [0.2, crouch],
        [0.45, from({ up: 26, look: 20, rightArm: 160, rightElbow: 8, weapon: -6, leftArm: 150, leftElbow: 10, leftOut: 34, rightKnee: 50, wind: -8, face: Face.happy })],
        [0.7, from({ look: 20, rightArm: 150, rightElbow: 14, weapon: -10, leftArm: 30, leftElbow: 80, leftOut: 40, face: Face.happy })],
        [1, from({ look: 20, rightArm: 154, rightElbow: 14, weapon: -10, leftArm: 30, leftElbow: 84, leftOut: 40, face: Face.happy })],
      ],
    },
  };
}

type Attacks = (stance: Partly, from: (change: Partly) => Partly) => Record<string, Clip>;

/** A blow gathers, strikes within one or two frames, stays for a moment and comes back. */
const attacks: Record<JobName, Attacks> = {
  zhanshi: (stance, from) => {
    const lunge = { lean: 24, forward: 22, rightLeg: -38, leftLeg: 42, leftKnee: 40, wind: 14, face: Face.shout };
    const raised = from({ turn: 32, lean: -14, rightArm: 158, rightElbow: 14, weapon: 40, forward: -6, face: Face.shout });
    const spun = { rightArm: 84, rightElbow: 0, rightOut: 30, whirl: 1, leftArm: 60, wind: 20, face: Face.shout };
    return {
      attack: {
        frames: 9,
        keys: [
          [0, stance],
          [0.34, raised],
          [0.5, from({ ...lunge, turn: -28, rightArm: 74, rightElbow: 6, weapon: 24, trail: -120 })],
          [0.7, from({ ...lunge, turn: -34, rightArm: 44, rightElbow: 4, weapon: 22, trail: -30 })],
          [1, stance],
        ],
      },
      attack2: {
        frames: 9,
        keys: [
          [0, stance],
          [0.34, from({ turn: -40, lean: 6, rightArm: 20, rightElbow: 80, weapon: 90, forward: -8, face: Face.shout })],
          [0.5, from({ ...lunge, turn: 26, rightArm: 96, rightElbow: 4, weapon: 10, trail: 130 })],
          [0.7, from({ ...lunge, turn: 30, rightArm: 120, rightElbow: 6, weapon: 6, trail: 30 })],
          [1, stance],
        ],
      },
      skill: {
        frames: 11,
        keys: [
          [0, stance],
          [0.2, from({ rightLeg: 20, rightKnee: 60, leftLeg: 40, leftKnee: 80, lean: 14, rightArm: -30, weapon: 70, face: Face.shout })],
          [0.35, from({ ...spun, up: 26, spin: -60, weapon: 8 })],
          [0.7, from({ ...spun, up: 30, spin: -330, rightArm: 88, weapon: 4 })],
          [0.85, from({ spin: -360, rightArm: 40, rightElbow: 0, weapon: 20, lean: 24, forward: 10, rightLeg: -36, leftLeg: 44, leftKnee: 50, face: Face.shout })],
          [1, from({ spin: -360 })],
        ],
      },
    };
  },
  sheshou: (stance, from) => {
    const aim = { leftArm: 88, leftElbow: 2, rightArm: -62, rightElbow: 150, rightOut: 24, draw: 1, lean: -6, turn: 14 };
    const leap = { up: 34, rightLeg: -30, rightKnee: 60, leftLeg: 40, leftKnee: 70, leftArm: 108, leftElbow: 2, face: Face.shout };
    const attack = (height: number): Clip => ({
      frames: 9,
      keys: [
        [0, stance],
        [0.22, from({ leftArm: 84 + height, leftElbow: 4, rightArm: 70, rightElbow: 14, draw: 0.2 })],
        [0.5, from({ ...aim, leftArm: 88 + height })],
        [0.62, from({ ...aim, leftArm: 88 + height })],
        [0.7, from({ leftArm: 88 + height, leftElbow: 2, rightArm: -74, rightElbow: 100, rightOut: 30, lean: -9, turn: 16, wind: 8, face: Face.shout })],
        [1, stance],
      ],
    });
    return {
      attack: attack(0),
      attack2: attack(18),
      skill: {
        frames: 11,
        keys: [
          [0, stance],
          [0.2, from({ rightLeg: 10, rightKnee: 50, leftLeg: 40, leftKnee: 70, lean: 10 })],
          [0.42, from({ ...leap, rightArm: -46, rightElbow: 150, rightOut: 24, draw: 1, lean: -12, wind: -10 })],
          [0.66, from({ ...leap, rightArm: -66, rightElbow: 90, rightOut: 34, lean: -18, wind: -16 })],
          [0.85, from({ rightLeg: 10, rightKnee: 50, leftLeg: 40, leftKnee: 70 })],
          [1, stance],
        ],
      },
    };
  },
  fashi: (stance, from) => {
    const cast = { rightArm: 80, rightElbow: 4, leftArm: -50, lean: 18, turn: -20, forward: 14, rightLeg: -34, leftLeg: 38, leftKnee: 34, face: Face.shout };
    const soar = { rightArm: 152, rightElbow: 14, leftArm: 142, leftElbow: 14, leftOut: 40, lean: -8, rightLeg: -10, rightKnee: 32, leftLeg: 4, leftKnee: 32, face: Face.shout };
    const attack = (weapon: number): Clip => ({
      frames: 9,
      keys: [
        [0, stance],
        [0.36, from({ rightArm: 128, rightElbow: 30, weapon: 50, leftArm: 60, lean: -12, turn: 20, forward: -4 })],
        [0.54, from({ ...cast, weapon, wind: 14 })],
        [0.74, from({ ...cast, weapon: weapon - 2 })],
        [1, stance],
      ],
    });
    return {
      attack: attack(30),
      attack2: attack(60),
      skill: {
        frames: 11,
        keys: [
          [0, stance],
          [0.3, from({ rightArm: 60, rightElbow: 70, weapon: 45, leftArm: 60, leftElbow: 60, nod: 12, face: Face.happy })],
          [0.5, from({ ...soar, up: 18, weapon: 14, wind: -16 })],
          [0.8, from({ ...soar, up: 22, weapon: 10, wind: -20 })],
          [1, stance],
        ],
      },
    };
  },
};

/**
 * Walkers are seen from above, so the head is raised a little. Who stands has the weapon on his back, an archer always:
 * the client draws it behind the body when he faces the viewer.
 */
export function walkerClips(job: JobName): Record<string, Clip> {
  const resting: Partly = { nod: -12, slung: 1 };
  const settled: Partly = { ...resting, rightLeg: 8, rightKnee: 16, leftLeg: 8, leftKnee: 16, nod: -9, rightArm: 16, leftArm: 12 };
  const carrying: Partly = job === 'sheshou' ? resting : { nod: -12, rightArm: 26, rightElbow: 54, weapon: 70 };
  return {
    stand: swinging(6, resting, settled),
    run: running({ ...carrying, lean: 8, wind: 14 }, true),
  };
}

/** In the saddle, above a mount whose back is `seat` points high. */
export function riderClips(seat: number): Record<string, Clip> {
  const sitting: Partly = {
    nod: -10, rightArm: 48, rightElbow: 20, leftArm: 48, leftElbow: 20, rightLeg: 62, rightKnee: 74, leftLeg: 62, leftKnee: 74,
  };
  const at = (up: number, change: Partly = {}): Partly => ({ ...sitting, ...change, up: seat + up });
  return {
    zq_stand: swinging(6, at(0), at(1.5, { nod: -8 })),
    zq_run: swinging(6, at(0, { lean: 10, wind: 16 }), at(7, { lean: 6, wind: 22 })),
  };
}
