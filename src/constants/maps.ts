/** Maps by the numbers of messages and tables. The hero roams those from 1 on by himself. */
export enum MapId {
  /** Where players don't meet: the idle battle, the inner city, a fight. */
  none = 0,
  meadow = 1,
  mainCity = 1000,
  /** The inner city has no ground to walk on, but music. */
  homeTown = 1001,
  bossCamp = 2000,
  /** Where newcomers fight. Nobody walks there. */
  story = 10_000,
  /** Without a scene of its own: the player is there at once. */
  sceneless = 20_001,
  mine = 60_001,
  battleground = 300_001,
  skyAdventure = 1_000_001,
  monsterForest = 2_000_001,
}
