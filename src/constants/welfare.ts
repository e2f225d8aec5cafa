/** What is asked of presents, passes and offers, by the numbers of their messages. */

/** Of the banquet, of the gifts for levels, and of the calendars, in which whoever signs claims the day's present. */
export enum GiftRequest {
  look = 1,
  claim,
}

/** Of the presents for the first recharge, for one a day and for days in a row. */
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

/** Of the race of a hero's first seven days. */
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

/** Of what the last days have offered and the player has missed. */
export enum RecallRequest {
  look = 1,
  one,
  all,
}
