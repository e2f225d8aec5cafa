/**
 * The columns that the client reads of each configuration table.
 * The publisher's files may hold more; whoever reads another column adds it here.
 */
import type { ScreenName } from '../framework/dialogs';
import type { SceneName } from '../framework/scenes';

/** A table file: row id to row. Whole-number ids are walked in ascending order, whatever the file's order. */
export type Table<Row> = Record<string, Row>;

/** The scenes that a row may lead to. */
export type Town = 'MainCityScene' | 'AutoFightScene' | 'InnerScene';

/** The row of each table, by the field that the client keeps the table in. */
export interface Rows {
  mapDataJson: MapRow;
  lvDataJson: StageRow;
  playerNameJson: RandomNameRow;
  actorJson: ActorRow;
  featureJson: FeatureRow;
  battlePosJson: BattlePositionRow;
  skillJson: SkillRow;
  skillEffectJson: SkillEffectRow;
  troopsJson: TroopsRow;
  seminaryJson: SeminaryRow;
  itemJson: ItemRow;
  stringJson: StringRow;
  autoFightJson: AutoFightRow;
  robotJson: RobotRow;
  npcJson: NpcRow;
  chaptersJson: ChapterRow;
  campaignJson: CampaignRow;
  cardJson: CardRow;
  cardDesJson: CardDescriptionRow;
  pubNPCJson: PubNpcRow;
  campaignDataJson: CampaignDataRow;
  catHome: CatHomeRow;
  xuanShang: WantedRow;
  homeStore: HomeStoreRow;
  compose: ComposeRow;
  buff: BuffRow;
  purifyJson: PurifyRow;
  petJson: PetRow;
  musicJson: MusicRow;
  LabJson: PlatinumRow;
  autoFightLvJson: AutoFightLevelRow;
  starJson: StarRow;
  guideJson: GuideRow;
  poltJson: PlotRow;
  questJson: QuestRow;
  tiaozhanBox: ChallengeChestRow;
  faceJson: FaceRow;
  dailyweeklyquest: DailyWeeklyQuestRow;
  funcOpenJson: FuncOpenRow;
  troopsCharacterJson: TroopTraitRow;
  speacialEffectJson: SpecialEffectRow;
  chengjiuTaskJson: AchievementRow;
  shopTabJson: ShopTabRow;
  ShenqiJson: ArtifactRow;
  ShenqiZhanshiJson: ShowcaseRow;
  ShenqilevelUp: ArtifactLevelRow;
  DailyCopyJson: DailyCopyRow;
  BaBieTaJson: TowerRow;
  WabaoDati: QuizRow;
  fuwenExp: RuneExpRow;
  huanRenwu: RingQuestRow;
  buildingJson: BuildingRow;
  weaponJson: WeaponOutfitRow;
  smallMapRedPointJson: MapRedPointRow;
  nvShenJson: GoddessRow;
  guaiguaiJson: CompanionRow;
  vipJson: VipRow;
  yuekaJson: MonthCardRow;
  strongerJson: StrongerRow;
  chongzhiJson: RechargeRow;
  mountJson: MountRow;
  productJson: ProductRow;
  guildEventJson: GuildActivityRow;
  funcOpenByDayJson: FuncOpenByDayRow;
  obtainItemJson: ObtainRow;
  huanrenwuChoujiangJson: RingLotteryRow;
  PHBshixiangCfg: StatueRow;
  PHBshixiangZuobiaoCfg: StatuePlaceRow;
}

/** Bonuses of an item, one column for each attribute. */
export interface AttributeColumns {
  Power?: number;
  Armor?: number;
  Intellect?: number;
  Physique?: number;
  Captain?: number;
  Strength?: number;
  Tenacity?: number;
  Attack?: number;
  Defence?: number;
  MagicAttack?: number;
  MagicDefence?: number;
  ForceHit?: number;
  Penetrate?: number;
  Parry?: number;
  Live?: number;
  Conat?: number;
  StunAttr?: number;
}

export interface MapRow {
  /** Folder of the map's tiles and path file. */
  featureID: number;
  /** Music ids joined by "+"; one is drawn at each entry. */
  MusicID: string;
  speedup: number;
  autofight: number;
}

export interface StageRow {
  featureID: number;
}

export interface RandomNameRow {
  firstname: string;
  secondnamemale: string;
  secondnamefemale: string;
}

export interface ActorRow {
  ActorID: number;
  Name: string;
  /** 2 and 9 monsters, 6 troops, 7 companions, 8 goddesses. */
  Type: number;
  FeatureID: number;
}

export interface FeatureRow {
  ID: number;
  name: string;
  /** Animation in battle; "{s}" stands for the sex. */
  respath: string;
  /** Folder of the walker's animation. */
  dirres: string;
  neiguanrespath: string;
  scale: number;
  /** Where hits land, from the foot point. */
  hitpoint1X: number;
  hitpoint1Y: number;
  dialogpointX: number;
  dialogpointY: number;
}

export interface BattlePositionRow {
  ID: number;
  DIR: number;
  /** From the stage's centre. */
  X: number;
  Y: number;
}

export interface SkillRow {
  id: number;
  Name: string;
  Discription: string;
  ICON: number;
  /** 1 melee, 2 ranged, 3 beam. */
  Type: number;
  Career: number;
  /** Shown text of what the skill is for. */
  Usege: string;
  SkillMapPosition: number;
  Grades: number;
  MaxGrade: number;
  NextID: number;
  /** Joined by "+"; 0 for none. */
  PreID: string;
  NeedPlayerGrade: number;
  /** Seconds. */
  CoolDown: number;
  /** Below zero: the rage that it needs. */
  Cost: number;
  AcceptObject: number;
  ActionID: string;
  Show: number;
  StartID: number;
  ProjectileID: number;
  HitID: number;
  WholeDelay: number;
  Delay1: number;
  Delay2: number;
  Delay3: number;
  OffsetX1: number;
  OffsetY1: number;
  OffsetX2: number;
  OffsetY2: number;
  CastPosition: number;
  Distance: number;
  HitType: number;
  Pointing: number;
  HitPoint: number;
  HitCount: number;
  InjureDelay: number;
  InjureInterval: string;
  NeedHitEffect: number;
  InjureEffect: number;
  CameraShake: number;
  ShakeRange: number;
  UnitShake: number;
  TalkProbability: number;
  Talkcontent: string;
  /** The item that teaches it to a pet. */
  study?: number;
  /** Of a tamed monster's skill: the star with which it comes. */
  starLevel?: number;
}

export interface SkillEffectRow {
  Path: string;
  AtlasPath: string;
  Scale: number;
}

export interface TroopsRow {
  ID: number;
  name: string;
  openLevel: number;
  skillID: number;
  /** Attribute ids joined by ",". */
  arrayAttributeId: string;
}

export interface SeminaryRow {
  icon: string;
}

export interface ItemRow extends AttributeColumns {
  ID: number;
  name: string;
  Discribe: string;
  Icon: number;
  /** 1 white, 2 green, 3 blue, 4 purple, 5 orange, 6 red. */
  Quality: number;
  /** `ItemBaseType`, or 22 for a mount card. */
  Type: number;
  SonType?: number;
  price?: number;
  /** 1: the bag offers to use it. */
  Isuse?: number;
  QuickUse?: number;
  /** Not 0: the item has sources to go to. */
  QuickGo?: number;
  /** Equipment: the kind of slot, the level and the job that it needs. */
  position?: number;
  NeedLevel?: number;
  Job?: string;
  /** Above 0: may be transitioned. */
  Transform?: number;
  Pram1?: number;
  Pram2?: number;
}

export interface StringRow {
  dataStr: string;
}

export interface AutoFightRow {
  /** Actor ids joined by "+". */
  MonsterID: string;
}

export interface RobotRow {
  ID: number;
  Name: string;
  ClothID: number;
  WeaponID: number;
}

export interface NpcRow {
  ID: number;
  Name: string;
  Function: string;
  Dialog: string;
  HudIcon: string;
  FeatureID: number;
  Shadow: number;
  Towards: number;
  Minimap: number;
  /** In cells. */
  PositionX: number;
  PositionY: number;
  TouchRangeWidth: number;
  TouchRangeHeight: number;
}

export interface ChapterRow {
  ID: number;
  Name: string;
  /** Campaign levels joined by "|". */
  Contain: string;
  NextID: number;
  MinLevel: number;
  MaxLevel: number;
  Image: string;
}

export interface CampaignRow {
  ID: number;
  DungeonId: number;
  Name: string;
  IconStr: string;
  PosX: number;
  PosY: number;
  JinruIcon: string;
  Item: string;
  InjuredTalkProbability: number;
  InjureTalkContent: string;
}

export interface CardRow {
  name: string;
  SmallPicture: string;
  BigPicture: string;
  Quality: string;
  describe1: string;
  describe2: string;
  describe3: string;
  describe4: string;
  describe5: string;
}

export interface PubNpcRow {
  name: string;
  BigPicture: string;
  dialogue: string;
  dialogue1: string;
}

export interface CampaignDataRow {
  MonsterNum: number;
  PillarID: string;
  PillarPosition: string;
  MonsterID: string;
  MonsterPosition: string;
  MonsterSize: string;
  NlevelSequence: string;
  HlevelSequence: string;
}

export interface CatHomeRow {
  Name: string;
  ICON: string;
  Bigimage: string;
  GonsumptionGold: number;
  Material1: string;
  Material2: string;
  material3: string;
  ObtainGod: number;
  Quality: number;
}

export interface WantedRow {
  Discription: string;
  goto: string;
}

export interface HomeStoreRow {
  ID: number;
  Name: string;
  money: number;
  Time: number;
  chanchu: string;
  kaiqi: number;
  leixing: number;
}

export interface ComposeRow {
  ID: number;
  Type: number;
  NewMaterial: number;
  Material1: number;
  Material2: number;
  Material3: number;
  Material4: number;
  Count1: number;
  Count2: number;
  Count3: number;
  Count4: number;
  NeedLevel: number;
  NeedGold: number;
}

export interface BuffRow {
  Effect: number;
  /** 1 helps, 2 harms. */
  Type: number;
  ICON: string;
  Discription: string;
}

export interface PurifyRow {
  Name: string;
  /** One number for each star, from star 1, joined by ",". */
  Value: string;
}

export interface PetRow {
  Name: string;
  Quality: number;
  FeatureID: number;
  /** 1 fire, 2 water, 3 lightning, 4 wind, 5 dark, 6 light. */
  ResiAttackProperty: string;
  NeedGrade: number;
  /** Skill ids joined by ",": what it does by itself, and what it can learn. */
  FollowSkills: string;
  Skillstolearn: string;
}

export interface MusicRow {
  Path: string;
}

export interface PlatinumRow {
  currentPT: number;
  currentGG: number;
  NextPT: number;
  NextGG: number;
}

export interface AutoFightLevelRow {
  ID: number;
  name: string;
  /** The function that the stage opens, 0 for none. */
  funcid: number;
}

export interface StarRow {
  Icon: string;
  TemplateName: string;
  Level: number;
  Profile: number;
  xingyunzhi: number;
  describe: string;
  UpExp: number;
  UPid: number;
  Sell: number;
  SellGold: number;
}

/** When a guide step may start; every condition that is there must hold. */
export interface GuideConditions {
  Lv?: number;
  Dlg?: ScreenName;
  Panel?: string;
  Element?: string;
  ItemCount?: number;
  Guide?: number;
  TaskID?: number;
  MazeLv?: number;
  scene?: SceneName;
  ItemID?: number[];
  itemchecktype?: number;
  GuanQia?: number;
}

export interface GuideRow {
  ID: number;
  Type: number;
  /** JSON text, replaced by `conditions` at the first look-up. */
  Condition?: string;
  conditions?: GuideConditions;
  Target: string;
  UIRes: string;
  Top: number;
  ShowText: string;
  PosX: number;
  PosY: number;
}

export interface PlotRow {
  /** JSON text: a list of {pos, text}. */
  ShowText: string;
  LeftRes: string;
  RightRes: string;
  Rightname: string;
}

export interface QuestRow {
  name: string;
  target: string;
  shuliang: number;
  proceedtype: number;
  proceed: string;
  dialogID: number;
  /** Function ids joined by "|", or "0". */
  FuncOpenId: string;
}

export interface ChallengeChestRow {
  target: string;
  reward: string;
  thread: number;
  proceedtype: number;
}

export interface FaceRow {
  id: number;
}

export interface DailyWeeklyQuestRow {
  /** 2 daily, 3 weekly. */
  type: number;
  target: string;
  Activity: number;
  number: number;
  proceedtype: number;
}

export interface FuncOpenRow {
  templateld: number;
  name: string;
  Icon: string;
  describe: string;
  isShowInDialog: number;
  Level: number;
  tiaojian: string;
}

export interface TroopTraitRow {
  Icon: string;
  lv: number;
  Name: string;
  describe: string;
}

export interface SpecialEffectRow {
  detail: string;
}

export interface AchievementRow {
  target: string;
}

/** Quick purchase of an item that the player lacks. */
export interface ShopTabRow {
  TemplateId: number;
  Sub: number;
  /** Diamonds for one. */
  Consume: number;
}

export interface ArtifactRow {
  ewai1: string;
  ewai2: string;
  ewai3: string;
  ewai4: string;
  ewai5: string;
  ewai6: string;
  ewai7: string;
  juexing5: string;
  juexing6: string;
  juexing7: string;
}

export interface ShowcaseRow {
  ZSid1: number;
  ZSid2: number;
  ZSid3: number;
  ZSid4: number;
  ZSid5: number;
  ZSid6: number;
  ZSid7: number;
  ZSid8: number;
}

export interface ArtifactLevelRow {
  id: number;
  lv7: number;
  [column: `xiaohaoID${number}` | `shuliang${number}`]: number;
}

export interface DailyCopyRow {
  TabName: string;
  OpenLv: number;
  OpenStr: string;
}

export interface TowerRow {
  Level: number;
  boss: string;
  TabName: string;
  OpenLv: number;
}

export interface QuizRow {
  name: string;
  content: string;
  lujing: string;
  anwser1: string;
  anwser2: string;
  anwser3: string;
  anwser4: string;
  correctanwser: number;
}

export interface RuneExpRow {
  exp: number;
}

export interface RingQuestRow {
  ID: number;
  name: string;
  target: string;
  type: number;
  dialogue: string;
  proceed: string;
}

export interface BuildingRow {
  ID: number;
  Name: string;
  /** The quest that opens it. */
  kaiqitiaojian: number;
  DialogName: ScreenName;
}

export interface WeaponOutfitRow {
  id: number;
  name: string;
  featureid: number;
}

export interface MapRedPointRow {
  npcID: number;
}

export interface GoddessRow {
  id: number;
  /** Her title; the game shows it before her name. */
  type: string;
  name: string;
  head: string;
  body: string;
  /** The shard that wakes her. */
  piecesicon: number;
  actnum: number;
  skillicon: string;
  skill: string;
  maxvalue: string;
}

export interface CompanionRow {
  ID: number;
  Name: string;
  Quality: number;
  FeatureID: number;
  /** 1: shown in the image book. */
  TuJian: number;
  scale: number;
  TouchRangeWidth: number;
  TouchRangeHeight: number;
  offsetX: number;
  offsetY: number;
  touxiangzhanshi: string;
  touxiangwupin: string;
  preViewSkillId: string;
}

export interface VipRow {
  explain: string;
}

export interface MonthCardRow {
  getnum: number;
  paynum: number;
  discribe: string;
}

export interface StrongerRow {
  functionid: number;
  name: string;
  discription: string;
  icon: string;
  /** Kind of jump, 1 to 3. */
  type: number;
  dialogname: ScreenName;
  index: number;
  scene: Town | '';
  npcid: number;
}

export interface RechargeRow {
  ProductId: number;
  UIPath: string;
}

export interface MountRow {
  Name: string;
  Type: number;
  Lv: number;
  scale: number;
  offsetX: number;
  offsetY: number;
  Outscale: number;
  OutsetX: number;
  OutsetY: number;
}

export interface ProductRow {
  Key: string;
  ProductName: string;
  ProductDesc: string;
  ProductPrice: number;
  ProductCount: number;
}

export interface GuildActivityRow {
  ID: number;
  Name: string;
  NeedLevel: number;
}

export interface FuncOpenByDayRow {
  /** Days since the role was created. */
  OpenDay: number;
  title: string;
  des: string;
  Icon: string;
  ImgFunc: string;
  ImgFunName: string;
  ImgDay: string;
  /** Item id and count joined by ",", several joined by "|". */
  award: string;
}

/** One way to get an item, and the jump that leads there. */
export interface ObtainRow {
  id: number;
  obtainItemId: number;
  iconid: string;
  name: string;
  describe: string;
  /** 1 screen, 2 screen in a scene, 3 screen at an NPC, 4 campaign level at an NPC. */
  goType: number;
  dialogName: ScreenName;
  /** Argument for the screen; -1 means 0. */
  panelIndex: number;
  sceneName: Town | '';
  npcId: number;
  /** Campaign levels joined by "|"; the first counts. */
  guanKaId: string;
  chapterId: number;
}

export interface RingLotteryRow {
  itemid: string;
  jilv: number;
}

export interface StatueRow {
  name: string;
}

export interface StatuePlaceRow {
  Xaxis: number;
  Yaxis: number;
  Xoffset: number;
  Yoffset: number;
}

/** Loaded with the rest; no screen reads a column of it. */
export type CardDescriptionRow = Record<string, unknown>;
