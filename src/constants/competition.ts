/** What the client asks of contests and rankings, by the numbers of messages. */

export enum ArenaRequest {
  look = 1,
  challenge = 2,
  /** Other rivals. */
  refresh = 3,
  ranking = 4,
}

/** What is ranked. 0 asks for those who lead. */
export enum Ranking {
  power = 1,
  pets = 2,
  arena = 3,
  stages = 4,
  stars = 5,
}
