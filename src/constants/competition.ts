/** Requests about contests and rankings, with the numbers used in messages. */

export enum ArenaRequest {
  look = 1,
  challenge = 2,
  /** Asks for other rivals. */
  refresh = 3,
  ranking = 4,
}

/** The rankings. A request with 0 returns the leaders of all. */
export enum Ranking {
  power = 1,
  pets = 2,
  arena = 3,
  stages = 4,
  stars = 5,
}
