/** Requests and states of astrology (`zhanxingmianban`), artifacts (`shenqimianban`), the dragon's box, titles and fashion. */

export enum AstrologSendMsgType {
  openAstologPanel = 0,
  openStarBagPanel = 1,
  onceAstolog = 2,
  onceEat = 3,
  onceRecive = 4,
  aKeySale = 5,
  aKeyAstolog = 6,
  aKeyEat = 7,
  aKeyRecive = 8,
  autoAstolog = 9,
  equipStar = 10,
  equipOutStar = 11,
  openExChangePanel = 12,
  exChangeStar = 13,
  starAttribute = 14,
  starLockState = 15,
  openBag = 16,
  onceEatBatch = 17,
}

/** The stars that `aKeyEat` merges. */
export enum StarPlace {
  drawn = 1,
  bag = 2,
}

export enum StarLock {
  lock = 1,
  unlock = 2,
}

export enum ArtifactRequest {
  dig = 1,
  fragments = 2,
  all = 3,
  detail = 4,
  /** Also creates the artifact from its fragments. */
  upgrade = 5,
  awaken = 6,
  preview = 8,
}

export enum BoxDraw {
  once = 1,
  tenTimes = 2,
}

export enum TitleRequest {
  list = 0,
  wear = 1,
  /** Also marks the title as seen. The server doesn't answer. */
  select = 2,
}

export enum TitleKind {
  normal = 1,
  timed = 2,
}

export enum TitleState {
  locked = 0,
  active = 1,
  worn = 2,
}

export enum FashionRequest {
  open = 1,
  activate = 2,
  wear = 3,
  /** Puts the usual clothes on again. */
  restore = 4,
}

export enum FashionState {
  locked = 1,
  ready = 2,
  active = 3,
  worn = 4,
}
