/** What the client asks of quests and tasks, and how they stand, by the numbers of messages. */

/** Tasks and the ring quest share a request. */
export enum QuestRequest {
  claimTask = 1,
  tasksOfDay = 3,
  tasksOfWeek = 4,
  chestOfDay = 5,
  chestOfWeek = 6,
  takeRing = 7,
  reportRing = 8,
  handInRing = 9,
}

export enum LotteryRequest {
  look = 1,
  draw,
}

/** She sends him from one to the other, and rewards the last of a ring herself. */
export const ringGiver = 10003;

/** Of achievements, challenges and the daily chest. */
export enum PrizeRequest {
  look = 1,
  claim,
}

export enum BountyRequest {
  show = 1,
  take,
  claim,
  giveUp,
  dealAnew,
  finish,
  finishAll = 8,
}

export enum BountyState {
  open,
  taken,
  claimed,
}

/** The second role's tasks. */
export enum SecondRoleTaskRequest {
  look,
  claim,
}

export enum SecondRoleTaskState {
  underWay,
  done,
  claimed,
}
