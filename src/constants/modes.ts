/** What the client asks of the ways to fight and to find, by the numbers of messages. */

export enum SkyRequest {
  board = 1,
  roll,
  rollMagic,
  buyMagic,
}

export enum DigRequest {
  panel,
  dig,
  /** What the dig turned up: a reward, or a fight for it. */
  outcome,
}

export enum TowerRequest {
  look = 1,
  challenge,
  sweep,
}

export enum MazeRequest {
  look = 1,
  start = 2,
  reset = 4,
  sweep = 5,
  startDouble = 7,
  ranks = 8,
  sweepAll = 9,
}

/** Of the copies of the day and the companions' trials. */
export enum CopyRequest {
  look,
  challenge,
  sweep,
  buy,
}

/** Diamonds for fighting the world boss again at once after a defeat. */
export const priceOfRelive = 3;

/** The two sides of the campaign. */
export enum Difficulty {
  normal = 1,
  hero = 2,
}
