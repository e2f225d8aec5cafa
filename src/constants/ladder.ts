/** The `type` of a request about the military ranks. */
export enum LadderRequest {
  look = 1,
  /** Whoever stands in that place, from 1. */
  challenge = 2,
  box = 3,
}

/** What the server tells of, with a list of things. */
export enum LadderNews {
  /** What the box will hold. */
  preview = 1,
  box = 2,
  /** Of a victory. */
  spoils = 3,
}
