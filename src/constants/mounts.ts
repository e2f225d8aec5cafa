/** Requests about mounts, with the numbers used in messages. */

export enum MountRequest {
  look = 1,
  raise = 2,
  transform = 3,
  /** Takes 1 to get on, 0 to get off. */
  ride = 4,
}

/** The kind (`ItemBaseType`) of mount cards. */
export const mountCard = 22;

/** A new look every so many levels. */
export const levelsPerLook = 10;
