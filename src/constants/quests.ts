/** Requests about quests and tasks, and their states, with the numbers used in messages. */

/** For the daily and weekly tasks, and for ring quests. */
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

/** The NPC who gives the ring quests, and the reward for the last of each ring. */
export const ringGiver = 10003;

/** For achievements, challenges and the daily chest. */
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

/** For the tasks of the second role. */
export enum SecondRoleTaskRequest {
  look,
  claim,
}

export enum SecondRoleTaskState {
  underWay,
  done,
  claimed,
}
