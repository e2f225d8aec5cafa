/** Battle kinds: where a battle starts and where its result leads. */
export enum SceneType {
  common = 1,
  autoFight = 2,
  battleLv = 3,
  lab = 4,
  maze = 5,
  guide = 6,
  arena = 7,
  boss = 8,
  wabao = 9,
  dailyCopy = 10,
  petCopy = 11,
  babieTa = 12,
  qianrenDi = 13,
  resBattle = 14,
  huanrenwu = 15,
  tianjietanxian = 16,
  nvshenfuben = 17,
  gonghuiBoss = 18,
  resourcesTransport = 19,
  zhanchang = 20,
}

/** The middle of the field for which the positions of the line-up are given. On a wider stage the whole field moves. */
export const fieldCentre = { x: 568, y: 320 };

/** Places up to this one are on the left. */
export const lastLeftPlace = 8;

/** How a battle ended. */
export enum Result {
  won = 1,
  lost = 2,
}
