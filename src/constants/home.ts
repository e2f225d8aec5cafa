/** Requests about the farm (`nongchangmianban`), the ranch (`muchang`), the cat house and the fire, with the numbers used in messages. */

export enum FarmRequest {
  open = 1,
  harvest,
  remove,
  chargeTree,
  claimTree,
  plant,
  speedUp,
  raiseLand,
  answerEvent,
  plantAll,
  harvestAll,
}

export enum RanchRequest {
  open = 1,
  add,
  feed,
  collect,
  speedUp,
  sell,
  answerEvent,
  collectAll = 11,
}

/** What an animal may need. */
export enum RanchEvent {
  none = 0,
  medicine = 2,
  touch = 3,
}

export enum CatRequest {
  open = 1,
  place,
  collect,
  remove,
}

export enum FireRequest {
  enter = 1,
  light,
}

export enum HomeFeature {
  farm = 1,
  ranch,
  fire,
  catHouse,
}
