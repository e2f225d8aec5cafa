import { GameEventType } from '../constants/events';
import { EventSystem } from '../framework/events';
import { Log } from '../framework/log';
import { ResMgr } from '../framework/resources';
import { tableFiles } from './files';
import type { AchievementRow, ActorRow, ArtifactLevelRow, ArtifactRow, AutoFightLevelRow, AutoFightRow, BattlePositionRow, BuffRow, BuildingRow, CampaignDataRow, CampaignRow, CardDescriptionRow, CardRow, CatHomeRow, ChallengeChestRow, ChapterRow, CompanionRow, ComposeRow, DailyCopyRow, DailyWeeklyQuestRow, FaceRow, FeatureRow, FuncOpenByDayRow, FuncOpenRow, GoddessRow, GuideConditions, GuideRow, GuildActivityRow, HomeStoreRow, ItemRow, MapRedPointRow, MapRow, MonthCardRow, MountRow, MusicRow, NpcRow, ObtainRow, PetRow, PlatinumRow, PlotRow, ProductRow, PubNpcRow, PurifyRow, QuestRow, QuizRow, RandomNameRow, RechargeRow, RingLotteryRow, RingQuestRow, RobotRow, RuneExpRow, SeminaryRow, ShopTabRow, ShowcaseRow, SkillEffectRow, SkillRow, SpecialEffectRow, StageRow, StarRow, StatuePlaceRow, StatueRow, StringRow, StrongerRow, Table, TowerRow, TroopTraitRow, TroopsRow, VipRow, WantedRow, WeaponOutfitRow } from './rows';

/** A fighter's place on the stage, in points. */
export interface BattlePosition {
  ID: number;
  DIR: number;
  X: number;
  Y: number;
}

/** The game's static data. Rows are shared: whoever asks gets the row itself, and only reads it. */
export class GameDBCfg {
  private static instance?: GameDBCfg;

  static get Instance() {
    GameDBCfg.instance ??= new GameDBCfg();
    return GameDBCfg.instance;
  }

  mapDataJson: Table<MapRow> = {};
  lvDataJson: Table<StageRow> = {};
  playerNameJson: Table<RandomNameRow> = {};
  actorJson: Table<ActorRow> = {};
  featureJson: Table<FeatureRow> = {};
  battlePosJson: Table<BattlePositionRow> = {};
  skillJson: Table<SkillRow> = {};
  skillEffectJson: Table<SkillEffectRow> = {};
  troopsJson: Table<TroopsRow> = {};
  seminaryJson: Table<SeminaryRow> = {};
  itemJson: Table<ItemRow> = {};
  stringJson: Table<StringRow> = {};
  autoFightJson: Table<AutoFightRow> = {};
  robotJson: Table<RobotRow> = {};
  npcJson: Table<NpcRow> = {};
  chaptersJson: Table<ChapterRow> = {};
  campaignJson: Table<CampaignRow> = {};
  cardJson: Table<CardRow> = {};
  cardDesJson: Table<CardDescriptionRow> = {};
  pubNPCJson: Table<PubNpcRow> = {};
  campaignDataJson: Table<CampaignDataRow> = {};
  catHome: Table<CatHomeRow> = {};
  xuanShang: Table<WantedRow> = {};
  homeStore: Table<HomeStoreRow> = {};
  compose: Table<ComposeRow> = {};
  buff: Table<BuffRow> = {};
  purifyJson: Table<PurifyRow> = {};
  petJson: Table<PetRow> = {};
  musicJson: Table<MusicRow> = {};
  LabJson: Table<PlatinumRow> = {};
  autoFightLvJson: Table<AutoFightLevelRow> = {};
  starJson: Table<StarRow> = {};
  guideJson: Table<GuideRow> = {};
  poltJson: Table<PlotRow> = {};
  questJson: Table<QuestRow> = {};
  tiaozhanBox: Table<ChallengeChestRow> = {};
  faceJson: Table<FaceRow> = {};
  dailyweeklyquest: Table<DailyWeeklyQuestRow> = {};
  funcOpenJson: Table<FuncOpenRow> = {};
  troopsCharacterJson: Table<TroopTraitRow> = {};
  speacialEffectJson: Table<SpecialEffectRow> = {};
  chengjiuTaskJson: Table<AchievementRow> = {};
  shopTabJson: Table<ShopTabRow> = {};
  ShenqiJson: Table<ArtifactRow> = {};
  ShenqiZhanshiJson: Table<ShowcaseRow> = {};
  ShenqilevelUp: Table<ArtifactLevelRow> = {};
  DailyCopyJson: Table<DailyCopyRow> = {};
  BaBieTaJson: Table<TowerRow> = {};
  WabaoDati: Table<QuizRow> = {};
  fuwenExp: Table<RuneExpRow> = {};
  huanRenwu: Table<RingQuestRow> = {};
  buildingJson: Table<BuildingRow> = {};
  weaponJson: Table<WeaponOutfitRow> = {};
  smallMapRedPointJson: Table<MapRedPointRow> = {};
  nvShenJson: Table<GoddessRow> = {};
  guaiguaiJson: Table<CompanionRow> = {};
  vipJson: Table<VipRow> = {};
  yuekaJson: Table<MonthCardRow> = {};
  strongerJson: Table<StrongerRow> = {};
  chongzhiJson: Table<RechargeRow> = {};
  mountJson: Table<MountRow> = {};
  productJson: Table<ProductRow> = {};
  guildEventJson: Table<GuildActivityRow> = {};
  funcOpenByDayJson: Table<FuncOpenByDayRow> = {};
  obtainItemJson: Table<ObtainRow> = {};
  huanrenwuChoujiangJson: Table<RingLotteryRow> = {};
  PHBshixiangCfg: Table<StatueRow> = {};
  PHBshixiangZuobiaoCfg: Table<StatuePlaceRow> = {};

  /** Loads every table while the loading dialog's bar moves from 10 by `totalPercent`. */
  async initAllCfg(totalPercent: number) {
    const addresses = Object.values(tableFiles);
    await ResMgr.Instance.loadGroupAsync(this, addresses, (share) => {
      EventSystem.Instance.GameEvent.dispatch(GameEventType.refreshGameProgress, 10 + totalPercent * share);
    });
    for (const [field, address] of Object.entries(tableFiles)) {
      Object.assign(this, { [field]: ResMgr.Instance.getRes(address) ?? {} });
    }
    ResMgr.Instance.unloadGroup(addresses);
  }

  getMapCfg(id: number): MapRow | undefined {
    return this.mapDataJson[id];
  }

  getLvCfg(id: number): StageRow | undefined {
    return this.lvDataJson[id];
  }

  getPlayerNameCfg(id: number) {
    return find(this.playerNameJson, id, '人物名称不存在  ');
  }

  getActorCfg(id: number) {
    return find(this.actorJson, id, '人物信息不存在  ');
  }

  getFeatureCfg(id: number) {
    return find(this.featureJson, id, '外观信息不存在  ');
  }

  getSkillCfg(id: number) {
    return find(this.skillJson, id, '技能不存在  ');
  }

  getSkillEffectCfg(id: number) {
    return find(this.skillEffectJson, id, '技能效果不存在  ');
  }

  getTroopsCfg(id: number) {
    return find(this.troopsJson, id, '部队信息不存在  ');
  }

  getSeminaryCfg(id: number) {
    return find(this.seminaryJson, id, '神学院信息不存在  ');
  }

  getItemCfg(id: number) {
    return find(this.itemJson, id, '物品信息不存在  ');
  }

  getStringCfg(id: number) {
    return find(this.stringJson, id, '技能树信息不存在  ');
  }

  getAutoFightCfg(id: number) {
    return find(this.autoFightJson, id, '自动战斗地图不存在  ');
  }

  getAIActorCfg(id: number) {
    return find(this.robotJson, id, 'AI机器人信息不存在  ');
  }

  getNpcCfg(id: number) {
    return find(this.npcJson, id, 'npc信息不存在  ');
  }

  getChapterCfg(id: number) {
    return find(this.chaptersJson, id, '章节信息不存在  ');
  }

  getCampaignCfg(id: number) {
    return find(this.campaignJson, id, '战役关卡信息不存在  ');
  }

  getCardCfg(id: number) {
    return find(this.cardJson, id, '卡牌信息不存在  ');
  }

  getCardDesCfg(id: number) {
    return find(this.cardDesJson, id, '卡牌描述信息不存在  ');
  }

  getPubNPCCfg(id: number) {
    return find(this.pubNPCJson, id, '酒馆npc信息不存在  ');
  }

  getCampaignDataCfg(id: number) {
    return find(this.campaignDataJson, id, '战役小关卡信息不存在  ');
  }

  getCatHomeCfg(id: number) {
    return find(this.catHome, id, '猫之屋信息不存在  ');
  }

  getXuanShangCfg(id: number) {
    return find(this.xuanShang, id, '悬赏任务信息不存在  ');
  }

  getHomeStore(id: number) {
    return find(this.homeStore, id, '家园商店物品不存在  ');
  }

  getComposeCfg(id: number) {
    return find(this.compose, id, '合成信息不存在  ');
  }

  getBuff(id: number) {
    return find(this.buff, id, 'buff信息不存在  ');
  }

  getPurifyCfg(id: number) {
    return find(this.purifyJson, id, '属性星级信息不存在  ');
  }

  getPetCfg(id: number) {
    return find(this.petJson, id, '英灵信息不存在  ');
  }

  getMusicCfg(id: number) {
    return find(this.musicJson, id, '音乐信息不存在  ');
  }

  getPlatiniumLabCfg(id: number) {
    return find(this.LabJson, id, '实验室信息不存在  ');
  }

  getAutoFightLvCfg(id: number) {
    return find(this.autoFightLvJson, id, '自动战斗关卡不存在  ');
  }

  getStarItemCfg(id: number) {
    return find(this.starJson, id, '星运信息不存在  ');
  }

  getPlotCfg(id: number) {
    return find(this.poltJson, id, '剧情对话信息不存在  ');
  }

  getQuestCfg(id: number) {
    return find(this.questJson, id, '任务信息不存在  ');
  }

  getTiaoZhanBoxCfg(id: number) {
    return find(this.tiaozhanBox, id, '挑战宝箱信息不存在  ');
  }

  getFaceCfg(id: number) {
    return find(this.faceJson, id, '表情信息不存在  ');
  }

  getDailyWeeklyQuestCfg(id: number) {
    return find(this.dailyweeklyquest, id, '每日周长任务信息不存在  ');
  }

  getFuncOpenCfg(id: number) {
    return find(this.funcOpenJson, id, '功能开启信息不存在  ');
  }

  getTroopsCharacterCfg(id: number) {
    return find(this.troopsCharacterJson, id, '部队特性信息不存在  ');
  }

  getSpeacialEffectCfg(id: number) {
    return find(this.speacialEffectJson, id, '特殊信息效果不存在  ');
  }

  getChengjiuTaskCfg(id: number) {
    return find(this.chengjiuTaskJson, id, '成就任务不存在  ');
  }

  getShopIndexCfg(id: number) {
    return find(this.shopTabJson, id, '道具商城标签数据不存在  ');
  }

  getShenqiIndexCfg(id: number) {
    return find(this.ShenqiJson, id, '神器标签数据不存在  ');
  }

  getShenqiZhanshiCfg(id: number) {
    return find(this.ShenqiZhanshiJson, id, '神器zhanshi标签数据不存在  ');
  }

  getShenqishengjiCfg(id: number) {
    return find(this.ShenqilevelUp, id, '神器升级标签数据不存在  ');
  }

  getDialyCopyCfg(id: number) {
    return find(this.DailyCopyJson, id, '每日副本信息不存在  ');
  }

  getBaBieTaCfg(id: number) {
    return find(this.BaBieTaJson, id, '巴别塔数据不存在  ');
  }

  getDatiCfg(id: number) {
    return find(this.WabaoDati, id, '挖宝数据不存在  ');
  }

  getfuwenExpCfg(id: number) {
    return find(this.fuwenExp, id, '符文exp数据不存在  ');
  }

  getHuanRenwuCfg(id: number) {
    return find(this.huanRenwu, id, '环任务数据不存在  ');
  }

  getBuildingCfg(id: number) {
    return find(this.buildingJson, id, '建筑信息不存在，id =  ');
  }

  getWeaponCfg(id: number) {
    return find(this.weaponJson, id, '兵装信息不存在，id =  ');
  }

  getSmallMapNPCIDByRedPointID(id: number) {
    return find(this.smallMapRedPointJson, id, '红点信息不存在，id =  ');
  }

  getNvShenCfg(id: number) {
    return find(this.nvShenJson, id, '女神信息不存在，id =  ');
  }

  getGuaiGuaiCfg(id: number) {
    return find(this.guaiguaiJson, id, '怪怪信息不存在，id =  ');
  }

  getVIPCfg(id: number) {
    return find(this.vipJson, id, 'VIP信息不存在，id =  ');
  }

  getYuekaCfg(id: number) {
    return find(this.yuekaJson, id, '月卡信息不存在，id =  ');
  }

  getStrongerItem(id: number) {
    return find(this.strongerJson, id, '变强信息不存在 =  ');
  }

  getChongzhiCfg(id: number) {
    return find(this.chongzhiJson, id, '充值信息不存在，id =  ');
  }

  getMountCfg(id: number) {
    return find(this.mountJson, id, '坐骑信息不存在，id =  ');
  }

  getProduct(id: number) {
    return find(this.productJson, id, '商品信息不存在，id =  ');
  }

  getFuncOpenDayCfg(id: number) {
    return find(this.funcOpenByDayJson, id, '按天数解锁功能开启 =  ');
  }

  getObtainItemCfg(id: number) {
    return find(this.obtainItemJson, id, '获得物品途径 =  ');
  }

  getHuanrenwuchoujiangCfg(id: number) {
    return find(this.huanrenwuChoujiangJson, id, '环任务信息不存在，id =  ');
  }

  getsidatianwangCfg(id: number) {
    return find(this.PHBshixiangCfg, id, '四大天王信息不存在，id =  ');
  }

  getsidatianwangzuobiao(id: number) {
    return find(this.PHBshixiangZuobiaoCfg, id, '四大天王信息坐标不存在，id =  ');
  }

  /** The place of a slot; layout 2 is the one for a player who fights from the right-hand side. */
  getBattlePosition(id: number, type: number): Partial<BattlePosition> {
    const row = this.battlePosJson[type === 2 ? id + 1000 : id];
    return row ? { ID: row.ID, DIR: row.DIR, X: row.X + 568, Y: row.Y + 320 } : {};
  }

  getGuideCfg(id: number) {
    const row = find(this.guideJson, id, '引导信息不存在  ');
    if (row && !row.conditions) {
      row.conditions = parseConditions(row);
      row.Condition = undefined;
    }
    return row;
  }

  /** Draws a robot; the first and the last come up half as often as the others. */
  getRandomAIActorCfg(): RobotRow | undefined {
    const rows = Object.values(this.robotJson);
    const row = rows[Math.round(Math.random() * (rows.length - 1))];
    if (!row) Log.error('AI机器人信息不存在  ');
    return row;
  }

  getFirstChapterCfg(): ChapterRow | undefined {
    const row = Object.values(this.chaptersJson)[0];
    if (!row) Log.error('第一章节信息不存在  ');
    return row;
  }

  /** The first idle stage from position `index` (counted from 0) that opens a function. */
  getNextAutoFightOpenFunc(index: number) {
    return Object.values(this.autoFightLvJson).find((row, at) => at >= index && row.funcid !== 0);
  }

  /** The star that a washed attribute value stands for, 0 for none. */
  getAttributeStarLevel(attributeID: number, attributeNum: number) {
    const row = find(this.purifyJson, attributeID, '属性星级信息不存在  ');
    return row ? row.Value.split(',').map(Number).lastIndexOf(attributeNum) + 1 : 0;
  }

  getAllTroopsCfg() {
    return new Map(Object.values(this.troopsJson).entries());
  }

  getAllChapterDic() {
    return new Map(Object.values(this.chaptersJson).entries());
  }

  getAllFuncOpenDic() {
    return new Map(Object.values(this.funcOpenJson).map((row) => [row.templateld, row]));
  }

  getFuncOpenByDayCfgs() {
    return new Map(Object.values(this.funcOpenByDayJson).map((row) => [row.OpenDay, row]));
  }

  getGuaiGuaiImgBook() {
    return Object.values(this.guaiguaiJson).filter((row) => row.TuJian === 1);
  }

  getObtainCfgs(obtainItemId: number) {
    return Object.values(this.obtainItemJson).filter((row) => row.obtainItemId === obtainItemId);
  }

  getStrongerCfgs() {
    return Object.values(this.strongerJson);
  }

  getAllGuildActivitys() {
    return Object.values(this.guildEventJson);
  }

  getAllNpcKeys() {
    return Object.keys(this.npcJson);
  }

  getAllFaceKeys() {
    return Object.keys(this.faceJson);
  }

  getAllHomeStoreKeys() {
    return Object.keys(this.homeStore);
  }

  getAllNvShenKeys() {
    return Object.keys(this.nvShenJson);
  }

  getAllGuideKeys() {
    return Object.keys(this.guideJson);
  }

  getRandomNameCfgLength() {
    return Object.keys(this.playerNameJson).length;
  }

  getComposeJson() {
    return this.compose;
  }
}

function find<Row>(table: Table<Row>, id: number, missing: string): Row | undefined {
  const row = table[id];
  if (!row) Log.error(missing + id);
  return row;
}

/** A step whose conditions can't be read never starts, and the other steps go on. */
function parseConditions(row: GuideRow): GuideConditions {
  try {
    return JSON.parse(row.Condition ?? '') as GuideConditions;
  } catch {
    Log.error(`引导条件错误  ${row.ID}`);
    return { Lv: Number.POSITIVE_INFINITY };
  }
}
