/** Requests of the adventure modes, with the numbers used in messages. */

export enum SkyRequest {
  board = 1,
  roll,
  rollMagic,
  buyMagic,
}

export enum DigRequest {
  panel,
  dig,
  /** Asks for what the dig has found: a reward, or a fight for one. */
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

/** For the daily copies and the companions' trials. */
export enum CopyRequest {
  look,
  challenge,
  sweep,
  buy,
}

/** The price in diamonds for fighting the world boss again at once after a defeat. */
export const priceOfRelive = 3;

/** The two difficulties of the campaign. */
export enum Difficulty {
  normal = 1,
  hero = 2,
}
