// biome-ignore-all format: one quest a line

import { FuncOpen } from '../../src/constants/functions';
import { Currency, ItemId } from '../../src/constants/items';
import type { PlotRow, QuestRow, Table } from '../../src/data/rows';
import type { Doing } from './doings';
import { jewelId } from './items';
import { Speaker, type Spoken, talkWith } from './talks';

/** A thing, or a piece of equipment for the hero's calling, by slot and tier. */
type Gift = [id: number, num: number] | [slot: number, tier: number, 'piece'];

interface MainQuest {
  id: number;
  /** How far a hero has come when it is his turn; what it brings leads him on to the next. */
  lv: number;
  name: string;
  target: string;
  /** Counted from his first day on, so that nobody has to do again what he did too early. Stages count by their number, and abilities by being open. */
  does: Doing;
  times: number;
  goTo: Way;
  /** Who is to be seen. */
  npc: number;
  opens: FuncOpen[];
  gives: Gift[];
}

/** By the numbers that the client knows. */
enum Way {
  stage = 1, campaign = 2, bag = 3, quickBattle = 4, barracks = 5, maze = 6, seminary = 9, forge = 10, town = 11, npc = 13, loadout = 14, dailyCopy = 16, refine = 19, abilities = 20,
}

/** As much as a full first troop costs. */
const troopMoney = 20_000;
const { gold, soul, diamond } = Currency;
const { drill, ore, crystal, ink, washStone: wash, starSand: sand, thunderStone: thunder } = ItemId;
const { staminaPotion: potion, luckyStone: clover, rustyBlade: old } = ItemId;

type Line = [id: number, lv: number, name: string, target: string, does: Doing, times: number, goTo: Way, gives: Gift[], opens?: FuncOpen[], npc?: number];

/** In the order in which they come. New ones go where they fit, and keep their number for ever. */
const road: Line[] = [
  [1, 1, '灯火之后', '去见城卫长秦铮', 'talk', 1, Way.npc, [[potion, 1]], [], 10001],
  [2, 1, '城墙外的客人', '通关征战第1关', 'clearStage', 1, Way.stage, [[2, 1, 'piece']]],
  [3, 2, '像个冒险者', '穿上一件新装备', 'wear', 1, Way.bag, [[ore, 2]]],
  [4, 2, '雾往后退了一步', '通关征战第3关', 'clearStage', 3, Way.stage, [[4, 1, 'piece']], [FuncOpen.battle]],
  [5, 3, '多一招，多一分胆', '学习或升级一次技能', 'learnSkill', 1, Way.loadout, [[potion, 2]]],
  [6, 3, '蜂群与蜜', '通关征战第5关', 'clearStage', 5, Way.stage, [[5, 1, 'piece']], [FuncOpen.quickBattle]],
  [7, 4, '一盏茶的工夫', '进行一次快速战斗', 'quickBattle', 1, Way.quickBattle, [[gold, troopMoney], [soul, 40]], [FuncOpen.barracks]],
  [8, 4, '不再是一个人', '招募20名士兵', 'recruit', 20, Way.barracks, [[6, 1, 'piece']], [FuncOpen.monthSign]],
  [9, 5, '史莱姆也有国王', '通关征战第10关', 'clearStage', 10, Way.stage, [[clover, 1]], [FuncOpen.make, FuncOpen.homeOffice]],
  [10, 6, '叮叮当当', '强化一次装备', 'strengthen', 1, Way.forge, [[ore, 8]], [FuncOpen.challageBox]],
  [11, 6, '亲手打一件', '在【合成】中打造一件东西', 'compose', 1, Way.forge, [[potion, 2]]],
  [12, 7, '平原尽头', '通关征战第15关', 'clearStage', 15, Way.stage, [[diamond, 50]], [FuncOpen.battleSpeedUp, FuncOpen.abilityUnlock]],
  [13, 8, '第一天的礼物', '在能力解锁中开启【部队】', 'openAbility', 1, Way.abilities, [[soul, 60]]],
  [14, 8, '列队，出发', '在【部队】中派一支部队出战', 'deployTroop', 1, Way.loadout, [[ore, 4]]],
  [15, 9, '雾里的脚印', '通关征战第18关', 'clearStage', 18, Way.stage, [[1, 2, 'piece']], [FuncOpen.campaign]],
  [16, 10, '城卫长的地图', '和秦铮谈谈雾的来处', 'talk', 1, Way.npc, [[3, 2, 'piece']], [FuncOpen.levelGift], 10001],
  [17, 10, '第一次出征', '通过一个战役关卡', 'campaignLevel', 1, Way.campaign, [[wash, 4]], [FuncOpen.rewardQuest]],
  [44, 11, '榜上有名', '去悬赏榜完成一个悬赏', 'bounty', 1, Way.npc, [[potion, 2]], [], 10002],
  [18, 11, '洗去旧尘', '在【洗炼】中洗炼一次装备', 'wash', 1, Way.forge, [[drill, 1]]],
  [19, 11, '狐狸的岔路', '通关征战第22关', 'clearStage', 22, Way.stage, [[2, 2, 'piece']], [FuncOpen.activityRili]],
  [20, 12, '给光留个位置', '在【镶嵌】中开一个孔', 'punch', 1, Way.forge, [[jewelId(0, 2), 1], [jewelId(1, 2), 1]]],
  [21, 12, '会发亮的石头', '在【镶嵌】中嵌入一颗宝石', 'setJewel', 1, Way.forge, [[crystal, 6]], [FuncOpen.home]],
  [46, 12, '一砖一瓦', '在内城建造或升级一座建筑', 'build', 1, Way.town, [[ItemId.shortSpeedCard, 3]]],
  [22, 13, '千锤百炼', '在【精炼】中提升一个部位', 'refine', 1, Way.refine, [[soul, 120]]],
  [23, 13, '林间有歌声', '通关征战第26关', 'clearStage', 26, Way.stage, [[5, 2, 'piece']], [FuncOpen.shengYan]],
  [24, 14, '青萝的药方', '去见药师青萝', 'talk', 1, Way.npc, [[old, 2], [potion, 3]], [], 10009],
  [25, 14, '旧铁新生', '在【分解】中拆掉两件旧装备', 'decompose', 2, Way.forge, [[soul, 100]], [FuncOpen.guild]],
  [45, 15, '腿脚勤快的人', '替阿丝娜跑一趟腿', 'ringQuest', 1, Way.npc, [[soul, 60]], [], 10003],
  [26, 15, '练兵', '累计训练部队3次', 'trainTroop', 3, Way.barracks, [[4, 2, 'piece']], [FuncOpen.soloArena]],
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
  [40, 27, '蛛网与月光', '通关征战第48关', 'clearStage', 48, Way.stage, [[jewelId(0, 3), 1], [jewelId(1, 3), 1]], [FuncOpen.astrolog]],
  [41, 28, '换一个站法', '在【部队】中改变一次阵型', 'lineUp', 1, Way.loadout, [[soul, 200]], [FuncOpen.catHouse]],
  [42, 29, '雾的尽头', '通关征战第54关', 'clearStage', 54, Way.stage, [[diamond, 100]], [FuncOpen.factory]],
  [43, 30, '一盏没有灭的灯', '把这一路讲给老渔夫听', 'talk', 1, Way.npc, [[diamond, 200]], [FuncOpen.guaiguaiForest], 10024],
];

export const mainQuests: MainQuest[] = road.map(
  ([id, lv, name, target, does, times, goTo, gives, opens = [], npc = 0]) => ({ id, lv, name, target, does, times, goTo, gives, opens, npc }),
);

/** The quest that announces a function, and opens it. */
export const announcer = (id: FuncOpen) => mainQuests.find(({ opens }) => opens.includes(id));

const talkOf = (quest: number) => 5000 + quest;

export const quests: Table<QuestRow> = Object.fromEntries(
  mainQuests.map(({ id, name, target, does, times, goTo, npc, opens }) => [
    id,
    {
      name, target, proceedtype: goTo, proceed: String(npc), FuncOpenId: opens.join('|') || '0',
      shuliang: times > 1 ? times : 0,
      dialogID: does === 'talk' ? talkOf(id) : 0,
    },
  ]),
);

const { hero, other } = Speaker;

/** What is said when a quest leads to somebody. */
const talks: Record<number, Spoken[]> = {
  1: [
    [other, '站住——哦，是你。抱着灯从海滩上走来的那个人。'],
    [hero, '灯还亮着。'],
    [other, '我在城墙上看见了。全城的人都看见了。可雾没有散干净，它缩在城外，带来些不请自来的客人。'],
    [other, '先去会会最小的那一只吧。别小看它，它会咬靴子。'],
  ],
  16: [
    [other, '第十八处脚印了。你发现没有？雾兽都是从同一个方向来的。'],
    [hero, '像是有什么东西在赶着它们走。'],
    [other, '这是我年轻时画的地图，八片土地，我只走完了一片半。剩下的，交给你。'],
    [other, '记得带吃的。英雄都是饿着肚子输的。'],
  ],
  24: [
    [other, '别动，让我看看。擦伤、扭伤、还有……这是被蘑菇打的？'],
    [hero, '它先动的手。'],
    [other, '药给你，不收钱。只求你把路上那些旧兵器捡回来，锈铁混着露水，会毒死我的草。'],
    [other, '拆开来，还能用的铁匠会喜欢。'],
  ],
  29: [
    [other, '咳咳！奉命宣读：凡勇士者，每日一试，不得偷懒！'],
    [hero, '是谁的命令？'],
    [other, '……我自己的。城里太久没有像样的勇士，我都快忘了怎么宣读了。'],
    [other, '试炼场给你打开了。输了不丢人，明天还有。'],
  ],
  33: [
    [other, '你的剑很干净。要么是你很爱惜它，要么是你没怎么用它。'],
    [hero, '也可能两样都有。'],
    [other, '哈！我同人打过赌：这城底下埋着一箱旧东西，赌的人都老了，还没人去挖。'],
    [other, '学者那儿有半张图。挖到了，算我赢；挖不到，请我喝酒。'],
  ],
  37: [
    [other, '来，坐下。你身上有雷的味道，孩子。'],
    [hero, '我只是淋了雨。'],
    [other, '这块石头等了三十年，昨晚它忽然亮了，我就知道你要来。'],
    [other, '把手放上去，听见什么，就跟着念什么。它会记得你的。'],
  ],
  43: [
    [other, '回来啦？汤在锅里，小葵在数灯塔的台阶，数到一半又忘了。'],
    [hero, '雾的尽头什么也没有，只有一片很大的海。'],
    [other, '那就对了。雾啊，就是海想家的时候叹的气。'],
    [other, '你那盏小灯，就挂在门口吧。总有人要在夜里回家的。'],
  ],
};

export const questTalks: Table<PlotRow> = Object.fromEntries(
  Object.entries(talks).map(([id, lines]) => {
    const { npc } = mainQuests.find((quest) => quest.id === Number(id))!;
    return [talkOf(Number(id)), talkWith(npc, lines)];
  }),
);
