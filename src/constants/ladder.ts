/** The `type` of a request about the military ranks. */
export enum LadderRequest {
  look = 1,
  /** Takes the rank to challenge, from 1. */
  challenge = 2,
  box = 3,
}

/** The kinds of reward lists that the server sends. */
export enum LadderNews {
  /** The future content of the box. */
  preview = 1,
  box = 2,
  /** The reward for a victory. */
  spoils = 3,
}
