/** The level at which a troop gets its trait. */
export const traitLevel = 10;

/** Requests about runes, with the numbers used in messages. */
export enum RuneRequest {
  look = 1,
  learn,
  devour,
  equip = 5,
  /** Asks how often a rune can still be used in this fight. */
  askUses,
  takeOut,
}
