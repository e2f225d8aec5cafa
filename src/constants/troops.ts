/** With this level a troop gets its trait. */
export const traitLevel = 10;

/** What the client asks of runes, by the number of the request. */
export enum RuneRequest {
  look = 1,
  learn,
  devour,
  equip = 5,
  /** How often it can still be used in this fight. */
  askUses,
  takeOut,
}
