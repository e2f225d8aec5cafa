/** The steps of the newcomers' guide, with the numbers of the column `Type` in its table. */
export enum StepType {
  talk = 1,
  fight = 5,
  story = 6,
  // All others point at a control.
  control = 3,
  bagCell = 4,
  partOfFirstItem = 7,
  equipBySlot = 8,
  luckyStone = 9,
  equip = 10,
  jewel = 11,
  farmGood = 12,
}

/** The step that ends the opening story. */
export const storyEnd = 16;
