/** The `type` of every request about monster companions and their forest. */
export enum GuaiGuaiSendMsgType {
  openDialogMain = 1,
  getSingleAttribute = 2,
  HarvestKaolu = 3,
  LevelUpkaolu = 4,
  OpenKaoLu = 5,
  MakeKaoLu = 6,
  AddGuaiGuai = 7,
  AddLevelUpMaterial = 8,
  LevelUpGuaiGuai = 9,
  StarUpGuaiGuai = 10,
  LevelUpSkill = 11,
  ToBattle = 12,
  OpenGuaiGuaiForest = 13,
  EnterGuaiGuaiForest = 14,
  CaptureGuaiGuai = 15,
  GetBagReward = 16,
  QuickComplete = 17,
  CancelOvenMake = 18,
}

/** The role of a companion while its hero fights. */
export enum BattleSlot {
  rest = 0,
  main = 1,
  assistant = 2,
}

export const mostCompanions = 50;
export const mostCompanionStars = 3;
/** The highest level for each number of stars. */
export const canStarUpLevel = [0, 40, 80, 120];

/** The foods in the order of their buttons. */
export const companionFoods = [
  { id: 4001, exp: 1000 },
  { id: 4002, exp: 2000 },
  { id: 4003, exp: 3000 },
];

export const mostOvens = 4;
export const highestOven = 3;
/** In diamonds. */
export const ovenPrices = { open: 300, upgrade: 200, finish: 100 };

/** The price in gold for each companion that is used up to train another one's skill, by its stars. */
export const goldOfTraining = [0, 1000, 2000, 4000];

export const diamondsForForest = 50;
