import { clamp, cos, lerp, type Point3, projector, sin } from '../draw';
import type { Pose } from './pose';

export interface Arm {
  /** -1 the left, 1 the right one. */
  side: number;
  shoulder: Point3;
  elbow: Point3;
  wrist: Point3;
  hand: Point3;
  /** Raised above the shoulders: the near arm passes before the head. */
  raised: boolean;
  depth: number;
  /** One point on from the hand: along the weapon, along the forearm, and across it. */
  weaponTip: Point3;
  armTip: Point3;
  across: Point3;
}

/** Hip, knee, ankle and toe on the screen. */
export type Leg = [Point3, Point3, Point3, Point3];

/**
 * The joints of a person, seen from a heading (0 looks right, 90 towards the viewer) and from a pitch above.
 * One skeleton serves fighters, walkers, busts and heads.
 */
export class Skeleton {
  readonly legs: Leg[];
  readonly arms: Arm[];
  /** How far forward the knees are: the robe's hem follows them. */
  readonly stride: number[];
  private readonly hips: number;

  constructor(
    readonly pose: Pose,
    readonly heading: number,
    readonly pitch: number,
    hem: number,
  ) {
    const apart = 8.5 + pose.astride;
    const bones = [legBones(pose.leftLeg, pose.leftKnee, -apart), legBones(pose.rightLeg, pose.rightKnee, apart)];
    // The lower foot stands on the ground, which gives the height of the hips.
    const lowest = Math.min(...bones.flatMap(([, , ankle, toe]) => [ankle[2], toe[2]]));
    this.hips = 5 - lowest + pose.up;
    this.legs = bones.map((leg) => leg.map((joint) => this.fromHips(joint)) as Leg);
    this.stride = bones.map(([, knee, ankle]) => lerp(knee[0], ankle[0], clamp((-hem - 17) / 15)));
    this.arms = [this.arm(-1), this.arm(1)];
  }

  /** Turns forward, right and up into across, down and towards the viewer. */
  project(place: Point3, turn = 0): Point3 {
    return projector(this.heading + turn, this.pitch)(place);
  }

  fromHips([forward, right, up]: Point3) {
    return this.project([forward + this.pose.forward, right, up + this.hips]);
  }

  /** A place on the trunk, its height counted from the hips: it leans and turns with the chest. */
  onBody(forward: number, right: number, up: number): Point3 {
    const turn = this.pose.turn * clamp(up / 20);
    const turned = forward * cos(turn) - right * sin(turn);
    const lean = this.pose.lean * clamp((up + 10) / 20);
    return this.fromHips([
      turned * cos(lean) + up * sin(lean),
      forward * sin(turn) + right * cos(turn),
      up * cos(lean) - turned * sin(lean),
    ]);
  }

  private arm(side: number): Arm {
    const { pose } = this;
    const [lift, bend, out] =
      side < 0 ? [pose.leftArm, pose.leftElbow, pose.leftOut] : [pose.rightArm, pose.rightElbow, pose.rightOut];
    const forearm = lift + bend;
    const near = this.project([0, side, 0])[2] > 0;
    // Arms this short would never reach above so big a head: raised they are longer, most of all behind it.
    const stretch = 1 + clamp((lift - 95) / 55) * (near ? 0.62 : 1.05);
    const shoulder: Point3 = [0, side * 14, 30];
    const elbow: Point3 = [
      shoulder[0] + 14 * stretch * sin(lift) * cos(out),
      shoulder[1] + side * 14 * stretch * sin(out),
      shoulder[2] - 14 * stretch * cos(lift) * cos(out),
    ];
    const wrist: Point3 = [
      elbow[0] + 13 * stretch * sin(forearm),
      elbow[1] + side * 5 * sin(out),
      elbow[2] - 13 * stretch * cos(forearm),
    ];
    const hand: Point3 = [wrist[0] + 5 * sin(forearm), wrist[1], wrist[2] - 5 * cos(forearm)];
    const fromHand = (forward: number, up: number) => this.onBody(hand[0] + forward, hand[1], hand[2] + up);
    const joints = [shoulder, elbow, wrist].map((joint) => this.onBody(...joint));
    const raised = stretch > 1.2;
    const beside = (joints[0][2] + joints[1][2] + joints[2][2]) / 3 + (side > 0 ? 1 : 0);
    return {
      side,
      shoulder: joints[0],
      elbow: joints[1],
      wrist: joints[2],
      hand: this.onBody(...hand),
      raised,
      depth: raised ? (near ? 25 : 12) : beside,
      weaponTip: fromHand(sin(forearm + pose.weapon), -cos(forearm + pose.weapon)),
      armTip: fromHand(sin(forearm), -cos(forearm)),
      across: fromHand(cos(forearm), sin(forearm)),
    };
  }
}

function legBones(lift: number, bend: number, right: number): Point3[] {
  const knee: Point3 = [18 * sin(lift), right, -18 * cos(lift)];
  const shin = lift - bend;
  const ankle: Point3 = [knee[0] + 17 * sin(shin), right, knee[2] - 17 * cos(shin)];
  const foot = shin * 0.8;
  const toe: Point3 = [ankle[0] + 11 * cos(foot), right * 1.15, ankle[2] + 11 * sin(foot)];
  return [[0, right, 0], knee, ankle, toe];
}
