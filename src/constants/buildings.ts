/** The buildings of the inner city, with the numbers used in messages and tables. */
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
  /** The building can still be used meanwhile. */
  upgrading = 4,
  standing = 5,
}

/** Any work can be finished for free in its last seconds. */
export const freeSeconds = 300;

/** The requests of `clickHastenBtn`. */
export enum Hasten {
  /** Free in the last seconds, before that for diamonds. */
  finish = 1,
  useCards = 2,
}

/** Requests to the laboratory. */
export enum LaboratoryRequest {
  look = 1,
  targets = 2,
  harvest = 3,
  calmDown = 4,
  lookFurther = 5,
}

/** The totals that a player can look up, with the numbers used in the request. */
export enum Total {
  barracks = 1,
  cards = 2,
  guests = 3,
  laboratory = 4,
  home = 5,
}
