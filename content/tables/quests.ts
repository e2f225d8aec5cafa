// biome-ignore-all format: one quest a line

import { FuncOpen, FuncOpenByDay } from '../../src/constants/functions';
import { Currency, ItemId } from '../../src/constants/items';
import type { PlotRow, QuestRow, Table } from '../../src/data/rows';
import { artifacts } from './collectibles';
import type { Doing } from './doings';
import { shardOfGoddess } from './goddessGoods';
import { guardsTier, jewelId } from './items';
import { questTalks, visitors } from './questTalks';
import { talk, talkWith } from './talks';

/** An item; or what fits the hero's calling: a piece of equipment, by slot and tier, or jewels for the attack, by level. */
export type Gift = [id: number, num: number] | [slot: number, tier: number, 'piece'] | [level: number, num: number, 'jewel'];

/**
 * One quest with its fields named, made from a Line of `road`. The tables for the client take only
 * some of it: lv, does, gives and ability are not copied into `quests`, so code that needs the
 * reward or the deed has to read mainQuests.
 */
interface MainQuest {
  /**
   * Tells quests apart but says nothing of their order: 44 stands between 17 and 18. It is the key
   * in `quests`, in questTalks and in visitors, and the number of its talk is made from it. Two
   * quests with one id would leave only the later one in `quests`.
   */
  id: number;
  /** The hero's usual level when it begins; its reward leads on to the next. */
  lv: number;
  name: string;
  /**
   * Names the count in words of its own, so it has to be changed together with `times`: 招募20名士兵
   * goes with 20.
   */
  target: string;
  /** Counted from the hero's first day on, so that nothing has to be done twice. Stages count by their number, and abilities by being open. */
  does: Doing;
  /**
   * How often the deed must be done, or for clearStage the number of the stage: quest 4 has 3
   * because it asks for stage 3, not for three stages. Totals count what was done before, so quest
   * 97 with 10 floors includes the one floor of quest 36.
   */
  times: number;
  /**
   * Sent to the client as proceedtype. Each row of `road` with Way.npc also names a person, since
   * that way leads nowhere without one; the other rows leave npc at 0.
   */
  goTo: Way;
  /** Whom to visit: the person who offers it, or tells where to find it. */
  npc: number;
  /**
   * May be empty, and may hold several: quest 9 opens both make and homeOffice. A function belongs
   * in the list of one quest only, because announcers keeps a single quest for each.
   */
  opens: FuncOpen[];
  /**
   * The word in third place tells the forms apart. [2, 1, 'jewel'] is one jewel of level 2 and [2,
   * 1, 'piece'] is the piece for slot 2 of tier 1, while a bare pair such as [potion, 1] starts
   * with the number of an item.
   */
  gives: Gift[];
  /** What it takes of that which opens day by day. Until that day has come, the next quests go first. */
  ability?: FuncOpenByDay;
}

/** By the numbers that the client knows. */
enum Way {
  /**
   * The values are written out because they leave gaps at 8, 12 and 15, and because they go to the
   * client unchanged. Letting the compiler count, or closing a gap, would send players to the
   * wrong place.
   */
  stage = 1, campaign = 2, bag = 3, quickBattle = 4, barracks = 5, maze = 6, farm = 7, seminary = 9, forge = 10, town = 11,
  npc = 13, loadout = 14, dailyCopy = 16, arena = 17, stars = 18, refine = 19, abilities = 20,
}

/** As much as a full first troop costs. */
const troopMoney = 10_000;
/**
 * Short names for the rows below. Money and items both stand in the first place of a bare pair, as
 * in [soul, 60] and [ore, 2], so the numbers of Currency and ItemId have to differ for a reward to
 * be clear.
 */
const { gold, soul, diamond } = Currency;
const { drill, ore, crystal, ink, washStone: wash, starSand: sand, thunderStone: thunder } = ItemId;
const { staminaPotion: potion, luckyStone: clover, rustyBlade: old } = ItemId;
const moonflowerSeed = 4016;

/**
 * The last three can be left out only from the end. A quest with a person but no function writes
 * [] for opens, as quest 1 does, and one with an ability but no person writes [] and 0 before it,
 * as quest 13 does. The order differs from that of MainQuest, and the code that unpacks a line
 * relies on it.
 */
type Line = [id: number, lv: number, name: string, target: string, does: Doing, times: number, goTo: Way, gives: Gift[], opens?: FuncOpen[], npc?: number, ability?: FuncOpenByDay];

/** In the order in which they come. New ones go where they fit, and keep their number for ever. */
const road: Line[] = [
  [1, 1, '灯火之后', '去见城卫长秦铮', 'talk', 1, Way.npc, [[potion, 1]], [], 10001],
  [2, 1, '城墙外的客人', '通关征战第1关', 'clearStage', 1, Way.stage, [[3, guardsTier, 'piece']]],
  [3, 2, '像个冒险者', '穿上一件新装备', 'wear', 1, Way.bag, [[ore, 2]]],
  [4, 2, '雾往后退了一步', '通关征战第3关', 'clearStage', 3, Way.stage, [[4, 1, 'piece']], [FuncOpen.battle]],
  [5, 3, '多一招，多一分胆', '学习或升级一次技能', 'learnSkill', 1, Way.loadout, [[potion, 2]]],
  [6, 3, '蜂群与蜜', '通关征战第5关', 'clearStage', 5, Way.stage, [[5, 1, 'piece']], [FuncOpen.quickBattle]],
  [7, 4, '一盏茶的工夫', '进行一次快速战斗', 'quickBattle', 1, Way.quickBattle, [[gold, troopMoney], [soul, 40]], [FuncOpen.barracks]],
  [8, 4, '不再是一个人', '招募20名士兵', 'recruit', 20, Way.barracks, [[2, 1, 'piece']], [FuncOpen.monthSign]],
  [9, 5, '史莱姆也有国王', '通关征战第10关', 'clearStage', 10, Way.stage, [[clover, 1]], [FuncOpen.make, FuncOpen.homeOffice]],
  [10, 6, '叮叮当当', '强化一次装备', 'strengthen', 1, Way.forge, [[ore, 8]], [FuncOpen.challageBox]],
  [11, 6, '亲手打一件', '在【合成】中打造一次', 'compose', 1, Way.forge, [[6, 1, 'piece']]],
  [12, 7, '平原尽头', '通关征战第15关', 'clearStage', 15, Way.stage, [[diamond, 50]], [FuncOpen.battleSpeedUp, FuncOpen.abilityUnlock]],
  [13, 8, '第一天的礼物', '在能力解锁中开启【部队】', 'openAbility', 1, Way.abilities, [[soul, 60]], [], 0, FuncOpenByDay.budui],
  [14, 8, '列队，出发', '在【部队】中派一支部队出战', 'deployTroop', 1, Way.loadout, [[ore, 4]]],
  [15, 9, '雾里的脚印', '通关征战第18关', 'clearStage', 18, Way.stage, [[1, 2, 'piece']], [FuncOpen.campaign]],
  [16, 10, '城卫长的地图', '和秦铮谈谈雾的来处', 'talk', 1, Way.npc, [[3, 2, 'piece']], [FuncOpen.levelGift], 10001],
  [17, 10, '第一次出征', '通过一个战役关卡', 'campaignLevel', 1, Way.campaign, [[wash, 4]], [FuncOpen.rewardQuest]],
  [44, 11, '榜上有名', '去悬赏榜完成一个悬赏', 'bounty', 1, Way.npc, [[potion, 2]], [], 10002],
  [18, 11, '洗去旧尘', '在【洗炼】中洗炼一次装备', 'wash', 1, Way.forge, [[drill, 1]]],
  [19, 11, '狐狸的岔路', '通关征战第22关', 'clearStage', 22, Way.stage, [[2, 2, 'piece']], [FuncOpen.activityRili]],
  [20, 12, '给光留个位置', '在【镶嵌】中开一个孔', 'punch', 1, Way.forge, [[2, 1, 'jewel'], [jewelId(1, 2), 1]]],
  [21, 12, '会发亮的石头', '在【镶嵌】中嵌入一颗宝石', 'setJewel', 1, Way.forge, [[crystal, 6]], [FuncOpen.home]],
  [46, 12, '一砖一瓦', '在内城建造或升级一座建筑', 'build', 1, Way.town, [[ItemId.shortSpeedCard, 3]]],
  [22, 13, '千锤百炼', '在【精炼】中提升一个部位', 'refine', 1, Way.refine, [[soul, 120]]],
  [23, 13, '林间有歌声', '通关征战第26关', 'clearStage', 26, Way.stage, [[5, 2, 'piece']], [FuncOpen.shengYan]],
  [24, 14, '青萝的药方', '去见药师青萝', 'talk', 1, Way.npc, [[old, 2], [potion, 3]], [], 10009],
  [25, 14, '旧铁新生', '在【分解】中拆两件旧装备', 'decompose', 2, Way.forge, [[soul, 100]], [FuncOpen.guild]],
  [45, 15, '腿脚勤快的人', '替阿丝娜跑一趟腿', 'ringQuest', 1, Way.npc, [[soul, 60]], [], 10003],
  [26, 15, '练兵', '在兵营把部队升级3次', 'trainTroop', 3, Way.barracks, [[4, 2, 'piece']], [FuncOpen.soloArena]],
  [27, 15, '狐狸的国度', '通关征战第30关', 'clearStage', 30, Way.stage, [[ink, 100]], [FuncOpen.pet]],
  [28, 16, '把勇气画在身上', '在【雕文】中绘制一次雕文', 'tattoo', 1, Way.bag, [[6, 2, 'piece']], [FuncOpen.petCopy]],
  [29, 17, '传令官的考题', '去见副本传令官', 'talk', 1, Way.npc, [[potion, 3]], [FuncOpen.dailyCopy, FuncOpen.magicBar], 10016],
  [30, 18, '每日一练', '完成一次每日副本', 'dailyCopy', 1, Way.dailyCopy, [[clover, 2], [ore, 20]], [FuncOpen.zhanling]],
  [47, 18, '老位置', '和酒馆的客人聊一次天', 'guestTalk', 1, Way.town, [[ItemId.tea, 3], [ItemId.honeyCake, 1]]],
  [31, 19, '强盗的营火', '通关征战第36关', 'clearStage', 36, Way.stage, [[1, 3, 'piece']], [FuncOpen.undergroundMaze]],
  [32, 20, '城下之城', '通过一层地下迷宫', 'mazeFloor', 1, Way.maze, [[3, 3, 'piece']], [FuncOpen.playerRank]],
  [33, 21, '流浪剑客的赌约', '去见流浪剑客', 'talk', 1, Way.npc, [[diamond, 60]], [FuncOpen.ord], 10033],
  [34, 22, '地图上的记号', '跟藏宝学者去挖一次宝', 'dig', 1, Way.npc, [[2, 3, 'piece']], [], 10021],
  [35, 23, '骨头将军', '通关征战第42关', 'clearStage', 42, Way.stage, [[4, 3, 'piece']], [FuncOpen.babieta, FuncOpen.godCollegre]],
  [36, 24, '离星星近一点', '通过一层通天塔', 'towerFloor', 1, Way.npc, [[5, 3, 'piece'], [ItemId.lightCrystal, 10]], [], 10015],
  [48, 24, '会发光的学问', '在【神学院】研究一门科技', 'research', 1, Way.seminary, [[ItemId.lightCrystal, 20]]],
  [37, 25, '婆婆说，石头会说话', '去见占星婆婆', 'talk', 1, Way.npc, [[thunder, 1]], [FuncOpen.runes], 10034],
  [38, 26, '雷的名字', '在【符文】中学会一枚符文', 'learnRune', 1, Way.loadout, [[sand, 3]]],
  [39, 26, '带着雷声上路', '在【符文】中装备一枚符文', 'wearRune', 1, Way.loadout, [[6, 3, 'piece']], [FuncOpen.mount]],
  [40, 27, '蛛网与月光', '通关征战第48关', 'clearStage', 48, Way.stage, [[3, 1, 'jewel'], [jewelId(1, 3), 1]], [FuncOpen.astrolog]],
  [41, 28, '换一个站法', '在【部队】中改变一次阵型', 'lineUp', 1, Way.loadout, [[soul, 200]], [FuncOpen.catHouse]],
  [42, 29, '雾的尽头', '通关征战第54关', 'clearStage', 54, Way.stage, [[diamond, 100]], [FuncOpen.factory]],
  [43, 30, '一盏没有灭的灯', '把这一路讲给老渔夫听', 'talk', 1, Way.npc, [[diamond, 200]], [FuncOpen.guaiguaiForest], 10024],

  // The other lamp.
  [49, 31, '瓶子里的信', '去老渔夫那里，念一封信', 'talk', 1, Way.npc, [[potion, 2]], [], 10024],
  [50, 31, '谁认得这笔字', '在【世界】频道说一句话', 'chat', 1, Way.npc, [[ore, 20]], [], 10025],
  [51, 31, '雾又退了六步', '通关征战第60关', 'clearStage', 60, Way.stage, [[1, 4, 'piece'], [ItemId.powerScroll, 40]], [FuncOpen.archaeological]],
  [52, 32, '埋在土里的航线', '在【考古】中挖掘一次', 'digRelic', 1, Way.npc, [[artifacts[0].fragment, 10]], [], 10011],
  [53, 32, '碎了也认得路', '在【考古】中合成一件神器', 'raiseRelic', 1, Way.npc, [[2, 4, 'piece']], [], 10034],
  [54, 33, '老英雄也识字', '赢下一次英灵试炼', 'petCopy', 1, Way.npc, [[ItemId.boxTicket, 1]], [FuncOpen.molongBox], 10004],
  [55, 33, '龙的老花镜', '打开一次魔龙宝箱', 'dragonBox', 1, Way.npc, [[soul, 300]], [], 10011],
  [56, 34, '林子里有眼睛', '从怪怪森林带回一只怪怪', 'catchCompanion', 1, Way.npc, [[ItemId.cookie, 3]], [], 10022],
  [58, 34, '第二天的礼物', '在能力解锁中开启【怪怪】', 'openAbility', 1, Way.abilities, [[ItemId.cookie, 3]], [], 0, FuncOpenByDay.guaiguai],
  [59, 34, '一块饼干的交情', '给怪怪喂一次吃的', 'feedCompanion', 1, Way.npc, [[clover, 2]], [], 10009, FuncOpenByDay.guaiguai],
  [57, 35, '脚印朝着海', '通关征战第66关', 'clearStage', 66, Way.stage, [[4, 4, 'piece']], [FuncOpen.skyAdventure]],
  [60, 35, '站得高一点', '在天阶上掷3次骰子', 'skyRoll', 3, Way.npc, [[potion, 3]], [], 10023],
  [61, 36, '云海尽头的一点光', '和雪境旅人说说那点光', 'talk', 1, Way.npc, [[ore, 20]], [], 10023],
  [62, 36, '三长一短', '把暗号说给老渔夫听', 'talk', 1, Way.npc, [[diamond, 60]], [], 10024],
  [63, 36, '第三天的礼物', '在能力解锁中开启【英灵】', 'openAbility', 1, Way.abilities, [[ItemId.beastFruit, 5]], [], 0, FuncOpenByDay.yingling],
  [64, 37, '英雄爱吃甜的', '用灵兽果强化一次英灵', 'raisePet', 1, Way.npc, [[ItemId.spiritBead, 5]], [], 10032, FuncOpenByDay.yingling],
  [65, 37, '潮声近了', '通关征战第72关', 'clearStage', 72, Way.stage, [[3, 4, 'piece'], [ItemId.mountSoul, 4]]],
  [66, 38, '追不上的那条船', '提升一次坐骑', 'raiseMount', 1, Way.npc, [[5, 4, 'piece']], [FuncOpen.nvshenfuben], 10033],
  [67, 38, '祭司的考题', '赢下一次女神试炼', 'goddessTrial', 1, Way.npc, [[shardOfGoddess(0), 20]], [], 10020],
  [68, 39, '第五天的礼物', '在能力解锁中开启【女神】', 'openAbility', 1, Way.abilities, [[ItemId.prayerFlower, 10]], [], 0, FuncOpenByDay.nvshen],
  [69, 39, '第一个守灯的人', '激活一位女神', 'wakeGoddess', 1, Way.npc, [[ItemId.prayerFlower, 10], [moonflowerSeed, 4]], [], 10010, FuncOpenByDay.nvshen],
  [70, 40, '会发光的种子', '在农场种下4株作物', 'plant', 4, Way.farm, [[wash, 10]]],
  [71, 40, '高原的尽头', '通关征战第80关', 'clearStage', 80, Way.stage, [[1, 5, 'piece'], [diamond, 60]]],
  [72, 41, '月光花开', '收获4株作物', 'harvest', 4, Way.farm, [[6, 4, 'piece']]],
  [73, 41, '回信要用火来写', '在家园点起篝火', 'lightFire', 1, Way.npc, [[soul, 400]], [FuncOpen.bingzhuang], 10010],
  [74, 42, '那只手', '去老渔夫那里，念第二封信', 'talk', 1, Way.npc, [[diamond, 80]], [], 10024],

  // The ship.
  [75, 42, '第六天的礼物', '在能力解锁中开启【兵装】', 'openAbility', 1, Way.abilities, [[ItemId.armsEssence, 4]], [], 0, FuncOpenByDay.bingzhuang],
  [76, 43, '浪认得的东西', '提升一级古代兵装', 'raiseWeapon', 1, Way.npc, [[2, 5, 'piece']], [], 10033, FuncOpenByDay.bingzhuang],
  [77, 44, '沙子也会涨潮', '通关征战第86关', 'clearStage', 86, Way.stage, [[ItemId.permit, 2], [ore, 30]], [FuncOpen.resTransport]],
  [78, 44, '挡着太阳的木料', '把一车货物送到港口', 'transport', 1, Way.npc, [[4, 5, 'piece']], [], 10025],
  [79, 45, '三百块船板', '在公会的炉火前许一次愿', 'pray', 1, Way.npc, [[soul, 500]], [], 10009],
  [80, 46, '船帆的颜色', '在白金实验室收获一次染料', 'harvestLab', 1, Way.town, [[ink, 40]]],
  [81, 46, '谁来当船长', '在竞技场切磋一次', 'duel', 1, Way.arena, [[3, 5, 'piece']]],
  [82, 47, '风从对岸来', '通关征战第92关', 'clearStage', 92, Way.stage, [[4, 1, 'jewel'], [jewelId(1, 4), 1]], [FuncOpen.qianrendi]],
  [83, 47, '从第一场数起', '在千人敌挑战一次', 'ladderFight', 1, Way.npc, [[Currency.honour, 100]], [], 10033],
  [84, 48, '签满名字的帆', '给好友送一份礼物', 'giveGift', 1, Way.npc, [[5, 5, 'piece']], [], 10010],
  [85, 49, '船上要有猫', '在家园的猫之屋迎来一位客人', 'welcomeCat', 1, Way.town, [[ItemId.tea, 2], [ItemId.honeyCake, 1]]],
  [86, 50, '老位置的送行酒', '给酒馆的客人送一份礼物', 'gift', 1, Way.town, [[potion, 5]], [FuncOpen.resMap]],
  [87, 50, '最老的一根桅杆', '从荒原带回木材或石材', 'gather', 1, Way.npc, [[6, 5, 'piece']], [], 10032],
  [88, 51, '沙海的尽头', '通关征战第100关', 'clearStage', 100, Way.stage, [[1, 6, 'piece'], [diamond, 100]]],
  [89, 52, '磨破的袖口', '激活一套时装', 'gainFashion', 1, Way.npc, [[ItemId.brocade, 2]], [], 10010],
  [90, 52, '第七天的礼物', '在能力解锁中开启【第二主角】', 'openAbility', 1, Way.abilities, [[soul, 500]], [], 0, FuncOpenByDay.dierzhujue],
  [91, 53, '影子里的同伴', '创建与你同行的随从', 'chooseSecondRole', 1, Way.npc, [[2, 6, 'piece']], [], 10034, FuncOpenByDay.dierzhujue],
  [92, 53, '第一百零七回', '戴上一个称号', 'wearTitle', 1, Way.npc, [[ItemId.tea, 3]], [], 10011],
  [93, 54, '航道上的大家伙', '向世界首领出手一次', 'strikeBoss', 1, Way.npc, [[4, 6, 'piece']], [], 10024],
  [94, 54, '三片姜号', '去看新船下水', 'talk', 1, Way.npc, [[diamond, 100]], [], 10024],

  // Across the water.
  [95, 55, '第一盏航灯', '通关征战第106关', 'clearStage', 106, Way.stage, [[3, 6, 'piece']]],
  [96, 55, '跟着哪颗星走', '佩戴一颗星运', 'wearStar', 1, Way.stars, [[gold, 50_000]]],
  [97, 56, '把灯挂上塔', '累计通过通天塔10层', 'towerFloor', 10, Way.npc, [[5, 6, 'piece']], [], 10015],
  [98, 57, '第二盏航灯', '通关征战第112关', 'clearStage', 112, Way.stage, [[drill, 2], [ore, 40]]],
  [99, 58, '城底下的灯油', '累计通过地下迷宫12层', 'mazeFloor', 12, Way.maze, [[ItemId.magicDust, 20]]],
  [100, 59, '浪里的牌局', '在酒馆升级一张卡牌', 'upgradeCard', 1, Way.town, [[soul, 800]]],
  [101, 60, '雾的奶奶', '听听灵狐打听来的消息', 'talk', 1, Way.npc, [[diamond, 100]], [], 10024],
  [102, 61, '第三盏航灯', '通关征战第120关', 'clearStage', 120, Way.stage, [[6, 6, 'piece']]],
  [103, 62, '两片还是三片', '问问老渔夫当年的事', 'talk', 1, Way.npc, [[potion, 5]], [], 10024],
  [104, 63, '沿路的码头', '累计通过战役关卡10次', 'campaignLevel', 10, Way.campaign, [[5, 1, 'jewel']]],
  [105, 64, '会冒烟的岛', '通关征战第126关', 'clearStage', 126, Way.stage, [[jewelId(1, 5), 1]]],
  [106, 65, '最后一道雾', '通关征战第130关', 'clearStage', 130, Way.stage, [[ItemId.mysteryChest, 3]]],
  [107, 66, '城门口的老人', '去城门接对岸的守灯人', 'talk', 1, Way.npc, [[diamond, 200]], [], 10025],
  [108, 66, '汤要趁热', '去老渔夫那里喝一碗汤', 'talk', 1, Way.npc, [[ItemId.boxTicket, 10], [diamond, 500]], [], 10024],
];

/**
 * Unpacks each line by position and fills what was left out: quest 3 stops after its gifts, so it
 * gets no functions, npc 0 and an undefined ability. The order of `road` is kept, and this list is
 * the place to read it from.
 */
export const mainQuests: MainQuest[] = road.map(
  ([id, lv, name, target, does, times, goTo, gives, opens = [], npc = 0, ability]) =>
    ({ id, lv, name, target, does, times, goTo, gives, opens, npc, ability }),
);

/**
 * Turns the lists round, from quest to functions into function to quest: FuncOpen.battle leads to
 * quest 4. If two quests named the same function, the later one in the road would win. A function
 * that no quest opens is not in the map, so announcer gives undefined for it. `as const` keeps
 * each entry a pair of id and quest; without it the type would be a loose array that Map does not
 * accept.
 */
const announcers = new Map(mainQuests.flatMap((quest) => quest.opens.map((id) => [id, quest] as const)));
/** The quest that announces a function, and opens it. */
export const announcer = (id: FuncOpen) => announcers.get(id);

/**
 * Quest 108 has talk 5108. Both tables below must use this, as dialogID in a quest row is the key
 * of its row in questPlots.
 */
const talkOf = (quest: number) => 5000 + quest;

/**
 * The client's view of the quests. Empty values become 0: no functions give '0' instead of an
 * empty string, a count of 1 gives 0, and a quest without lines in questTalks has dialogID 0.
 * Quest 2 asks for stage 1 and so has shuliang 0, while quest 4 has 3. Keys that are whole numbers
 * are listed in rising order, so going through this table puts 44 after 43 and loses the order of
 * the road.
 */
export const quests: Table<QuestRow> = Object.fromEntries(
  mainQuests.map(({ id, name, target, times, goTo, npc, opens }) => [
    id,
    {
      name, target, proceedtype: goTo, proceed: String(npc), FuncOpenId: opens.join('|') || '0',
      shuliang: times > 1 ? times : 0,
      dialogID: id in questTalks ? talkOf(id) : 0,
    },
  ]),
);

/**
 * Makes one plot for each entry of questTalks, not for each quest, so a quest without lines has no
 * row here, which agrees with its dialogID of 0.
 */
export const questPlots: Table<PlotRow> = Object.fromEntries(
  Object.entries(questTalks).map(([key, lines]) => {
    // Object.entries gives keys as strings. The strict comparison with quest.id would never match
    // one, and talkOf is meant to add, not to join text.
    const id = Number(key);
    // Every key of questTalks must be the id of a quest in the road. The `!` only quiets the
    // compiler: for an unknown key, find gives undefined and taking npc from it throws while the
    // module loads.
    const { npc } = mainQuests.find((quest) => quest.id === id)!;
    // An entry in visitors goes before the quest's own person: its values are spread as the first
    // arguments of talk, and npc is not used. All others speak through talkWith, which gets 0 when
    // the quest names nobody, so a quest with lines but no person needs its entry in visitors to
    // have a speaker.
    return [talkOf(id), id in visitors ? talk(...visitors[id], lines) : talkWith(npc, lines)];
  }),
);
