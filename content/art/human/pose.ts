import { clamp, lerp, range } from '../draw';

/** Angles in degrees. An arm or leg hangs at 0 and points forward at 90; the right side is the near one. */
export const rest = {
  /** Moves of the whole body, in points: forward and up. */
  forward: 0,
  up: 0,
  lean: 0,
  /** Chest against hips, and the whole figure about its own axis. */
  turn: 0,
  spin: 0,
  nod: 0,
  look: 0,
  /** The figure tips over, about its feet. */
  roll: 0,
  /** Pressed flat by a landing, above 0, or drawn out by a leap, below. */
  squash: 0,
  rightArm: 12,
  rightElbow: 22,
  rightOut: 14,
  leftArm: 8,
  leftElbow: 22,
  leftOut: 14,
  rightLeg: 0,
  rightKnee: 0,
  leftLeg: 0,
  leftKnee: 0,
  /** How far a saddle keeps each leg from the middle. */
  astride: 0,
  /** The weapon against the forearm, its trail, and how far the bowstring is drawn. */
  weapon: 80,
  trail: 0,
  whirl: 0,
  draw: 0,
  /** Light that gathers at the tip of a staff. */
  flare: 0,
  /** 1 carries the weapon on the back. */
  slung: 0,
  /** Blows hair and cloth back. */
  wind: 0,
  face: 0,
};

export type Pose = typeof rest;
export const Face = { calm: 0, hurt: 1, shout: 2, happy: 3 };

/** A moment of a clip, from 0 to 1, and what is not at rest then. */
export type KeyPose = [moment: number, pose: Partial<Pose>];

export interface Clip {
  /** How many drawings. */
  frames: number;
  loop?: boolean;
  /** How long each drawing stays, in frames of the finished clip; 1 without. */
  holds?: number[];
  /** For each drawing the first that looks like it: whoever swings passes the same poses on his way back. */
  repeats?: readonly number[];
  keys: KeyPose[];
}

/** What a clip shows frame by frame, from its drawings. */
export function played<T>({ frames, holds = [], repeats = [] }: Omit<Clip, 'keys'>, drawing: (index: number) => T) {
  const drawings = range(frames, drawing);
  return range(frames, (i) => Array<T>(holds[i] ?? 1).fill(drawings[repeats[i] ?? i])).flat();
}

/** The pose of a frame, eased between the key poses around it. */
export function poseAt({ frames, loop, keys }: Clip, frame: number): Pose {
  const moment = loop ? frame / frames : frame / (frames - 1);
  const path: KeyPose[] = loop ? [...keys, [1, keys[0][1]]] : keys;
  const next = path.findIndex(([at]) => at > moment);
  const index = next < 0 ? path.length - 2 : clamp(next - 1, 0, path.length - 2);
  const [[start, from], [end, to]] = [path[index], path[index + 1]];
  const share = clamp((moment - start) / (end - start));
  const eased = share * share * (3 - 2 * share);

  const pose = { ...rest };
  for (const angle of Object.keys(rest) as (keyof Pose)[]) {
    pose[angle] = lerp(from[angle] ?? rest[angle], to[angle] ?? rest[angle], eased);
  }
  pose.face = (share > 0.5 ? to : from).face ?? Face.calm;
  return pose;
}
