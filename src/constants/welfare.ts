/** Requests about gifts, passes and offers, with the numbers used in messages. */

/** For the banquet, the gifts for levels, and the daily gifts of the calendars. */
export enum GiftRequest {
  look = 1,
  claim,
}

/** For the gifts for the first recharge, for one a day, and for several days in a row. */
export enum RechargeGiftRequest {
  look,
  claim,
}

export enum PackRequest {
  look = 1,
  buy,
}

export enum ParcelRequest {
  look,
  claim,
  buy,
}

/** For the contest of a hero's first seven days. */
export enum RaceRequest {
  look,
  chooseDay,
  claim,
}

export enum PassRequest {
  look = 1,
  claim,
  buyLevels,
  preview,
  buyGold,
}

/** For rewards that the player has missed in the last days. */
export enum RecallRequest {
  look = 1,
  one,
  all,
}
