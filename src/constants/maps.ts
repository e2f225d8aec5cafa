/** Maps, with the numbers used in messages and tables. Those from 1 on are for idle play. */
export enum MapId {
  /** Places where players don't meet: idle play, the inner city, fights. */
  none = 0,
  meadow = 1,
  mainCity = 1000,
  /** The inner city, which has this id only for its music. */
  homeTown = 1001,
  bossCamp = 2000,
  /** The first fights of newcomers. */
  story = 10_000,
  /** Opens no scene. */
  sceneless = 20_001,
  mine = 60_001,
  battleground = 300_001,
  skyAdventure = 1_000_001,
  monsterForest = 2_000_001,
}
