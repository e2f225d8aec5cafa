/** The kinds of buildings of the inner city, by the numbers of messages and tables. */
export enum buildingType {
  office = 1,
  godCollege = 2,
  Home = 3,
  soilderCamp = 4,
  bar = 5,
  maze = 6,
  labFactory = 7,
}

export enum BuildingState {
  /** Until the quest that opens it is done. */
  locked = 0,
  canBuild = 1,
  building = 2,
  built = 3,
  /** It stays in use meanwhile. */
  upgrading = 4,
  standing = 5,
}

/** The last seconds of any work are never paid for. */
export const freeSeconds = 300;

/** What `clickHastenBtn` asks for. */
export enum Hasten {
  /** Free of charge in the last seconds, else for diamonds. */
  finish = 1,
  useCards = 2,
}

/** What is asked of the laboratory. */
export enum LaboratoryRequest {
  look = 1,
  targets = 2,
  harvest = 3,
  calmDown = 4,
  lookFurther = 5,
}

/** The totals that a player can look up, by the numbers of their request. */
export enum Total {
  barracks = 1,
  cards = 2,
  guests = 3,
  laboratory = 4,
  home = 5,
}
