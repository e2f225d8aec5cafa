/** Ancient weapons, by the numbers of messages. */

export enum ArmsRequest {
  look = 0,
  raise = 1,
  /** Into the look of that number, or with 0 back into what it is. */
  transform = 2,
}

export enum ArmsPanel {
  weapon = 1,
  parts = 2,
  stars = 3,
}
