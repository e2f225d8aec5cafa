/** What a step of the newcomers' guide does, by the column `Type` of its table. */
export enum StepType {
  talk = 1,
  fight = 5,
  story = 6,
  // All others point at something.
  control = 3,
  bagCell = 4,
  partOfFirstItem = 7,
  equipBySlot = 8,
  luckyStone = 9,
  equip = 10,
  jewel = 11,
  farmGood = 12,
}

/** With this step the opening story is over. */
export const storyEnd = 16;
