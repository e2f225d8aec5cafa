import { FuncOpen } from '../../src/constants/functions';

/**
 * What a player does, in the words in which quests, tasks, achievements, bounties and chests ask for it. The feature says
 * `player.did('strengthen')` once it is done, however often it was tried.
 */
export type Doing =
  | 'enter'
  | 'levelUp'
  /** One of the main quests is done. */
  | 'quest'
  /** With the NPC of that number. */
  | 'talk'
  | 'chat'
  /** To a friend. */
  | 'giveGift'
  | 'buy'
  | 'useItem'
  | 'openDailyChest'
  | 'wear'
  | 'strengthen'
  | 'refine'
  | 'punch'
  | 'setJewel'
  | 'wash'
  | 'tattoo'
  | 'compose'
  | 'convert'
  | 'decompose'
  | 'learnSkill'
  | 'chooseSecondRole'
  /** One of those that open day by day. */
  | 'openAbility'
  /** So many soldiers. */
  | 'recruit'
  | 'trainTroop'
  | 'deployTroop'
  | 'lineUp'
  | 'learnTrait'
  | 'learnRune'
  | 'feedRune'
  | 'wearRune'
  | 'clearStage'
  /** The number of enemies beaten in one fight. */
  | 'defeat'
  | 'quickBattle'
  | 'openIdleBox'
  | 'campaignLevel'
  | 'campaignSweep'
  | 'mazeFloor'
  | 'dailyCopy'
  | 'petCopy'
  /** Fed, whatever it gained by it. */
  | 'raisePet'
  | 'towerFloor'
  | 'dig'
  | 'skyRoll'
  | 'strikeBoss'
  | 'pray'
  | 'strikeGuildBoss'
  | 'bounty'
  | 'ringQuest'
  | 'drawStar'
  | 'wearStar'
  | 'digRelic'
  | 'raiseRelic'
  | 'dragonBox'
  | 'plant'
  | 'harvest'
  | 'feedAnimal'
  | 'collectAnimal'
  | 'welcomeCat'
  | 'lightFire'
  /** Finished, or one level higher. */
  | 'build'
  | 'collectTax'
  | 'research'
  | 'upgradeCard'
  | 'guestTalk'
  | 'gift'
  | 'raiseMount'
  | 'raiseWeapon'
  | 'catchCompanion'
  | 'feedCompanion'
  | 'bake'
  /** In a fight. */
  | 'speedUp'
  /** In the arena, however it ended. */
  | 'duel'
  | 'wakeGoddess'
  | 'goddessTrial'
  /** In any case; and only after a victory. */
  | 'ladderFight'
  | 'ladderWin'
  | 'harvestLab'
  | 'robLab'
  /** Its prize was taken. */
  | 'achieve'
  | 'gainTitle'
  | 'wearTitle'
  | 'gainFashion'
  /** Wood or stone, on the windy plain. */
  | 'gather'
  /** A car has arrived with its cargo. */
  | 'transport'
  | 'robTransport';

/** The function that must be open first; everything else can be done from the start. */
const opensWith: Partial<Record<Doing, FuncOpen>> = {
  quickBattle: FuncOpen.quickBattle,
  strengthen: FuncOpen.make,
  wash: FuncOpen.make,
  compose: FuncOpen.make,
  decompose: FuncOpen.make,
  recruit: FuncOpen.barracks,
  trainTroop: FuncOpen.barracks,
  build: FuncOpen.homeOffice,
  collectTax: FuncOpen.homeOffice,
  campaignLevel: FuncOpen.campaign,
  bounty: FuncOpen.rewardQuest,
  harvest: FuncOpen.home,
  collectAnimal: FuncOpen.home,
  pray: FuncOpen.guild,
  strikeGuildBoss: FuncOpen.guild,
  duel: FuncOpen.soloArena,
  petCopy: FuncOpen.petCopy,
  dailyCopy: FuncOpen.dailyCopy,
  guestTalk: FuncOpen.magicBar,
  upgradeCard: FuncOpen.magicBar,
  mazeFloor: FuncOpen.undergroundMaze,
  dig: FuncOpen.ord,
  towerFloor: FuncOpen.babieta,
  research: FuncOpen.godCollegre,
  feedRune: FuncOpen.runes,
  raisePet: FuncOpen.pet,
  raiseMount: FuncOpen.mount,
  drawStar: FuncOpen.astrolog,
  welcomeCat: FuncOpen.catHouse,
  harvestLab: FuncOpen.factory,
  robLab: FuncOpen.factory,
  catchCompanion: FuncOpen.guaiguaiForest,
  feedCompanion: FuncOpen.guaiguaiForest,
  digRelic: FuncOpen.archaeological,
  raiseRelic: FuncOpen.archaeological,
  dragonBox: FuncOpen.molongBox,
  skyRoll: FuncOpen.skyAdventure,
  goddessTrial: FuncOpen.nvshenfuben,
  wakeGoddess: FuncOpen.nvshenfuben,
  raiseWeapon: FuncOpen.bingzhuang,
  transport: FuncOpen.resTransport,
  gather: FuncOpen.resMap,
  ladderFight: FuncOpen.qianrendi,
  ladderWin: FuncOpen.qianrendi,
};

export const functionFor = (does: Doing): FuncOpen => opensWith[does] ?? FuncOpen.bag;
