/** Requests about ancient weapons, with the numbers used in messages. */

export enum ArmsRequest {
  look = 0,
  raise = 1,
  /** Changes the weapon's look. 0 restores its own. */
  transform = 2,
}

export enum ArmsPanel {
  weapon = 1,
  parts = 2,
  stars = 3,
}
