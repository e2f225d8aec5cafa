/** Mounts, by the numbers of messages. */

export enum MountRequest {
  look = 1,
  raise = 2,
  transform = 3,
  /** With 1 to get on, 0 to get off. */
  ride = 4,
}

/** A kind of item of its own. */
export const mountCard = 22;

/** Every so many levels a new look comes by itself. */
export const levelsPerLook = 10;
