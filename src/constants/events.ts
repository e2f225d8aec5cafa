/**
 * Events between the parts of the game. They are raised on the game channel of `EventSystem`, unless a heading here names
 * another one.
 */
export const GameEventType = {
  // By several rooms
  refreshGameProgress: 'refreshGameProgress',
  wrapTOPositon: 'warpTOPositon',
  moveToNPC: 'moveToNPC',
  moveToPos: 'moveToPos',
  skillShortCutSetting: 'skillShortCutSetting',
  moveSelectItem: 'moveDecomposeItem',
  dischargeItemTieJiangPu: 'dischargeItemTieJiangPu',
  baoshiWaitToInsert: 'baoshiWaitToInsert',
  lockXiLianAttribute: 'lockXiLianAttribute',

  // Money, experience, functions
  composeSuccessRet: 'composeSuccessRet',
  goldChange: 'goldChange',
  diamondChange: 'diamondChange',
  woodChange: 'woodChange',
  stoneChange: 'stoneChange',
  caiseChange: 'caiseChange',
  expChange: 'expChange',
  unBattleBuffRefresh: 'unBattleBuffRefresh',
  totalShuxing: 'totalShuxing',
  refreshFunctionEnter: 'refreshFunctionEnter',
  refreshYunYingFunctionEnter: 'refreshYunYingFunctionEnter',
  refreshFuncEnterByDays: 'refreshFuncEnterByDays',

  // Main screen and settings
  goto: 'goto',
  completeMainQuest: 'completeMainQuest',
  selectFuncOpen: 'selectFuncOpen',
  settingDataInfo: 'settingDataInfo',

  // Battle
  clipCached: 'clipCached',
  loadSceneRes: 'addSceneRes',
  skillBarState: 'skillBarState',
  secondSkillBarState: 'secondSkillBarState',
  releaseSkill: 'releaseSkill',
  cacheHud: 'cacheHud',
  isCarryPetToBattle: 'isCarryPetToBattle',
  changeBattleSpeed: 'changeBattleSpeed',
  refreshFightTimeInfo: 'refreshFightTimeInfo',
  refreshAutoBattleStateRet: 'refreshAutoBattleStateRet',

  // Battle, on the battle channel
  playSkillText: 'playSkillText',
  prepareEffectStart: 'ppes',
  secondRolePrepareEffectStart: 'srppes',
  battleSceneReady: 'battleSceneReady',
  playOnHitEffect: 'pohe',
  requestSkillSucess: 'requestSkillSucess',
  secondRoleRequestSkillSucess: 'secondRoleRequestSkillSucess',
  playSkillEnd: 'playEnd',
  entityCreated: 'enCreated',
  showDamage: 'showDamage',
  refreshAngry: 'refreshAngry',
  YLTransformationState: 'YLTransformationState',
  refreshBuff: 'refreshbuff',
  refresJXZ: 'refresJXZ',
  actorDie: 'actorDie',
  shakeScreen: 'shakeScreen',
  battleResult: 'battleResult',
  mazeResult: 'mazeResult',
  monsterinjureTalk: 'MonsterinjureTalk',
  monsterAttackTalk: 'monsterAttackTalk',
  showNvShenTeXie: 'showNvShenTeXie',
  refreshNvShenCD: 'refreshNvShenCD',

  // World map
  sidatianwangshuju: 'sidatianwangshuju',
  zhanchangpaihangbang: 'zhanchangpaihangbang',
  zhanchangMain: 'zhanchangMain',
  zhanchangJiesuan: 'zhanchangJiesuan',

  // Idle play and adventures
  guanqiaDataComplete: 'guanqiaDataComplete',
  selectCampguanqia: 'selectCampguanqia',
  campaignRewardSelectCard: 'campaignRewardSelectCard',
  hideDialogMainBattleBtn: 'hideDialogMainBattleBtn',
  showGuaJiaReward: 'showGuaJiaReward',
  showGoldAndExpAnim: 'showGoldAndExpAnim',
  onEnterOrLeaveAutoFight: 'onEnterOrLeaveAutoFight',
  moveToBoss: 'moveToBoss',
  wabaoDati: 'wabaoDati',
  wabaojiangli: 'wabaojiangli',

  // Troops, skills, runes
  buduiTypeChanged: 'buduiTypeChanged',
  buduiZhaoMuSuccess: 'buduiZhaoMuSuccess',
  onBuduihuoqushujuRet: 'onBuduihuoqushujuRet',
  buduiLevelUpSuccess: 'buduiLevelUpSuccess',
  hadLearnedSkills: 'hadLearnedSkills',
  skillLevelUpgrade: 'skillLevelUpgrade',
  secondRolekillShortCutSetting: 'secondRolekillShortCutSetting',
  setSingleSkill: 'setSingleSkill',
  equipOutSkill: 'equipOutSkill',
  onRuneDataRet: 'onRuneDataRet',
  refreshBuduiCharacter: 'refreshBuduiCharacter',
  transformCharacter: 'transformCharacter',
  buduiNumChange: 'buduiNumChange',
  refreshfuwenlvl: 'refreshfuwenlvl',
  refreshxiexiafuwen: 'refreshxiexiafuwen',

  // Equipment and forging
  chooseItemTieJiangPu: 'chooseItemTieJiangPu',
  selectTransitionItem: 'selectTransitionItem',

  // Pets, companions, mounts
  refreshSinglePetData: 'refreshSinglePetData',
  refreshPetSelectState: 'refreshPetSelectState',
  petEnterGradeSuccess: 'petEnterGradeSuccess',
  selectPetEquip: 'selectPetEquip',
  xuanzhongMount: 'xuanzhongMount',
  useMountCard: 'useMountCard',
  mountDataRet: 'mountDataRet',

  // Pets, companions, mounts, on the UI channel
  refreshSingleGuaiguai: 'refreshSingleGuaiguai',
  refreshMonsterSkillTransform: 'refreshMonsterSkillTransform',
  refreshMonsterList: 'refreshMonsterList',

  // Inner city and home
  seminaryShowTips: 'seminaryShowTips',
  seminaryUpgrade: 'seminaryUpgrade',
  chooseItemPub: 'chooseItemPub',
  chooseCardPub: 'chooseCardPub',
  labInfoChange: 'labInfoChange',
  selectSpeedUpCard: 'selectSpeedUpCard',
  refreshRemainTime: 'refreshRemainTime',
  refreshBuildCanUpgrade: 'refreshBuildCanUpgrade',
  enterPubNpcDuiHua: 'enterPubNpcDuiHua',

  // Quests
  zhuxianrenwu: 'zhuxianrenwu',
  dailyweeklyrenwu: 'dailyweeklyrenwu',
  huanrenwu: 'huanrenwu',
  huanrenwuJiangli: 'huanrenwuJiangli',
  questCompletedAni: 'questCompletedAni',
  dailyBox: 'dailyBox',
  bountiesChange: 'bountiesChange',
  rewardFinishMovie: 'rewardFinishMovie',
  huanrenwuChoujiang: 'huanrenwuChoujiang',
  huanrenwuChoujiangClick: 'huanrenwuChoujiangClick',
  dierjueseRenwu: 'dierjueseRenwu',
  dierjueseshifoukaiqi: 'dierjueseshifoukaiqi',

  // Chat, friends, guild
  refreshChat: 'refreshChat',
  refreshNotable: 'refreshNotable',
  changeChatChannel: 'changeChatChannel',
  selectPrivateChat: 'selectPrivateChat',
  deletePrivateChat: 'deletePrivateChat',
  addEmojiFace: 'addEmojiFace',
  newPrivateChat: 'newPrivateChat',
  newGuyMsg: 'newGuyMsg',
  addDanMu: 'addDanMu',
  cacheDanMuItem: 'cacheDanMuItem',

  // Astrology, artifacts, titles, fashion
  dataChouJiang: 'dataChouJiang',
  getShengqiData: 'getShengqiData',
  getShengqiBagData: 'getShengqiBagData',
  getShengqiSingleData: 'getShengqiSingleData',
  choujiangShengqiData: 'choujiangShengqiData',
  maxShengqiData: 'maxShengqiData',
  selectAteStar: 'selectAteStar',
  starBagDataChange: 'starBagDataChange',
  refreshScore: 'refreshScore',
  chenghao: 'chenghao',
  chenghaoOnClick: 'chenghaoOnClick',
  chenghaoChange: 'chenghaoChange',
  changechenghao: 'changechenghao',
  refreshCloth: 'refreshCloth',

  // Arena and rankings
  qianrenzhan: 'qianrenzhan',
  rankTopFive: 'rankTopFive',
  rankAll: 'rankAll',

  // Shops, recharge, welfare
  getShopData: 'getShopData',
  getyuekaData: 'getyuekaData',
  addShopPage: 'addShopPage',
  reduceShopPage: 'reduceShopPage',
  refreshShopPageNum: 'refreshShopPageNum',
  refreshShopMoneyIcon: 'refreshShopMoneyIcon',
  refreshZhanLing: 'refreshZhanLing',
  refreshVIP: 'refreshVIP',
  shifoushouchong: 'shifoushouchong',
  dataChongzhi: 'dataChongzhi',
  dengjiJiangli: 'dengjiJiangli',
} as const;

/** Events of the guide channel. */
export const GuideEventType = {
  OneGuideComplete: 'OneGuideComplete',
  ShowFightGuide: 'ShowFightGuide',
  PlayPlot: 'PlayPlot',
} as const;
