/*
 * Holds two lists that lead a player to a screen: the week's calendar of activities, and the ways
 * to grow stronger. The calendar is exported as it is written, and its hours and days together
 * form a grid in which each place is filled once; the test of the aims checks this, along with the
 * prizes. The ways are written as short tuples and turned into named fields at the end, where the
 * kind of jump is worked out from whether a town and an npc are given. Texts, times and rewards
 * are written by hand, so they have to be kept in step with each other.
 */
import { FuncOpen, FuncOpenByDay, Jump } from '../../src/constants/functions';
import { Currency, ItemId, type RewardId } from '../../src/constants/items';
import type { StrongerRow, Table, Town } from '../../src/data/rows';
import type { ScreenName } from '../../src/framework/dialogs';
import { rows } from './rows';
import { banquetGift } from './welfare';

/** One that takes place every week, on the days that it names (1 to 7) or on all. */
export interface Activity {
  name: string;
  /**
   * The row of the calendar, not necessarily the only time of the event: the banquet has 18 here,
   * though its text names 12:00 as well. Entries may share an hour if their days don't meet and
   * together make up the week, as at 21 with [1, 4], [2, 5], [3, 6] and [7].
   */
  hour: number;
  /**
   * Left out, it stands for all seven days, and then no other entry may have the same hour. Taking
   * a day away from one entry means giving it to another of that hour, or the calendar has a hole.
   */
  days?: number[];
  /**
   * Either true or left out; the type doesn't accept false.
   */
  high?: true;
  /**
   * Shown as written and derived from nothing, so a change of hour or days has to be made here
   * too.
   */
  time: string;
  text: string;
  /**
   * Each amount must be at least 1, and each id must be found among the items and also in sources,
   * or the test of the prizes fails.
   */
  rewards: [id: RewardId, num: number][];
  /**
   * Left out where the entry is tied to no function, as with the world boss. Unlike the ways
   * below, an activity can't name a FuncOpenByDay.
   */
  func?: FuncOpen;
  screen: ScreenName;
}

const { gold, diamond, soul, honour } = Currency;
const { ore, beastFruit } = ItemId;

// biome-ignore-start format: one line each
/** One for each of the hours on every day, so that the calendar's rows stand beside their times. */
export const activities: Activity[] = [
  { name: '通天塔重置', hour: 5, time: '每天 05:00', text: '塔里的守卫换了班，昨天赢过的奖励又摆上了桌。一层一层，往上走吧。', rewards: [[gold, 5000], [ore, 5]], func: FuncOpen.babieta, screen: 'Dialogbabieta' },
  { name: '城外寻宝', hour: 9, days: [1, 3, 5, 7], time: '周一、周三、周五、周日 推荐', text: '清晨的土最松。学者已经把地图摊在桌上，只差一把铲子。', rewards: [[ItemId.fineScroll, 6], [gold, 3000]], func: FuncOpen.ord, screen: 'Dialogwabao' },
  { name: '怪怪森林', hour: 9, days: [2, 4, 6], time: '周二、周四、周六 推荐', text: '露水还没干，小家伙们正出来吃早饭。带上饼干，脚步放轻。', rewards: [[ItemId.cookie, 3], [ItemId.herb, 1]], func: FuncOpen.guaiguaiForest, screen: 'DialogGuaiGuaiForest' },
  { name: '世界首领', hour: 12, time: '全天，倒下后稍候再来', text: '山中的巨兽醒了。与全城的勇士一起讨伐它，伤害越高，奖励越丰厚。', rewards: [[gold, 20000], [diamond, 50], [soul, 100]], screen: 'DialogWorldBossInfo' },
  { name: '每日副本', hour: 15, time: '每天换一处试炼场', text: '传令官每天都会宣读新的试炼，一天三次，输了不丢人。', rewards: [[ore, 10], [gold, 8000]], func: FuncOpen.dailyCopy, screen: 'DialogDailyCopy' },
  { name: '盛宴', hour: 18, high: true, time: '每天 12:00 和 18:00，各两小时', text: '长桌已经摆好，汤正冒着热气。来晚了，就只剩下洗碗的活儿。', rewards: banquetGift, func: FuncOpen.shengYan, screen: 'DialogShengYan' },
  { name: '坠星战场', hour: 19, time: '每逢整点，提前五分钟入场', text: '一颗星落在两座营地中间。装满矿车往回推，别让对面的人追上。', rewards: [[honour, 40], [gold, 8000], [diamond, 10]], screen: 'DialogJRzhanchang' },
  { name: '英灵试炼', hour: 20, days: [1, 3, 5], time: '周一、周三、周五 推荐', text: '古代英雄想看看你的本事，也想活动活动筋骨。', rewards: [[beastFruit, 6]], func: FuncOpen.petCopy, screen: 'DialogPetCopy' },
  { name: '竞技之夜', hour: 20, days: [2, 4], time: '周二、周四 20:00', text: '竞技场点起火把，等着新的挑战者。', rewards: [[diamond, 30]], func: FuncOpen.soloArena, screen: 'DialogSoloArenaMain' },
  { name: '地下迷宫', hour: 20, days: [6, 7], high: true, time: '周六、周日 全天', text: '城市的下面还有一座城市。带够火把，听见脚步声别回头。', rewards: [[gold, 15000], [soul, 60]], func: FuncOpen.undergroundMaze, screen: 'DialogMaze' },
  { name: '千人敌', hour: 21, days: [1, 4], time: '周一、周四 推荐', text: '军衔榜上的名字每晚都在动。今晚，也该轮到你的了。', rewards: [[honour, 60], [ItemId.prayerFlower, 5]], func: FuncOpen.qianrendi, screen: 'Dialogqianrendi' },
  { name: '女神试炼', hour: 21, days: [2, 5], time: '周二、周五 推荐', text: '月光照进神殿的时候，她们最愿意听人说话。', rewards: [[ItemId.prayerFlower, 10]], func: FuncOpen.nvshenfuben, screen: 'DialogNvShenFuBen' },
  { name: '天阶探险', hour: 21, days: [3, 6], time: '周三、周六 推荐', text: '云散了，天阶一直亮到看不见的地方。掷一次骰子，走到哪儿算哪儿。', rewards: [[ItemId.arenaCoin, 60], [soul, 100]], func: FuncOpen.skyAdventure, screen: 'DialogSkyAdventureEnter' },
  { name: '物资押运', hour: 21, days: [7], time: '周日 推荐', text: '夜路凉快，劫匪也犯困。把最后几车货送到港口，明天好睡懒觉。', rewards: [[gold, 10000], [ItemId.crystal, 20]], func: FuncOpen.resTransport, screen: 'DialogResourcesTransport' },
];

/** Opened by quests, or by days. */
type Way = [func: FuncOpen | FuncOpenByDay | 0, icon: string, name: string, text: string, screen: ScreenName, index: number, scene?: Town, npc?: number];

/**
 * Read by position, so an npc can only follow a scene, and a 0 in front means that no function is
 * named. The index tells apart ways that share a screen: DialogBag appears with 0, 1, 2 and 3. The
 * last two decide the jump: 10001 for the campaign gives Jump.screenAtNpc, 'InnerScene' without an
 * npc gives Jump.screenInScene, and a way with neither gives Jump.screen. The npc is asked about
 * first, because a way that has one has a scene too and would otherwise be taken for the second
 * case.
 */
const ways: Way[] = [
  [0, 'Main/func_9034', '换上更好的装备', '战利品堆在背包里，可不会自己跳到身上。', 'DialogBag', 0],
  [FuncOpen.make, 'Main/func_9007', '强化装备', '铁匠的锤子不会说谎：越敲越结实。', 'DialogDuanzaoMian', 0],
  [FuncOpen.battle, 'Main/func_9002', '学习技能', '多一招，就多一分胆量。', 'DIalogzhandouMian', 0],
  [FuncOpenByDay.budui, 'Main/func_9003', '整顿部队', '招募士兵，训练他们，带他们回家。', 'DIalogzhandouMian', 1],
  [FuncOpen.make, 'ICON/crystal-bars.amber', '精炼部位', '换了装备，练过的功夫也还在。', 'DialogBag', 1],
  [FuncOpen.make, 'ICON/quill-ink.sky', '绘制雕文', '把勇气画在身上，洗澡也不会掉。', 'DialogBag', 2],
  [FuncOpen.runes, 'Main/func_9015', '装备符文', '石头里睡着的力量，等你叫醒它。', 'DIalogzhandouMian', 2],
  [FuncOpenByDay.yingling, 'Main/func_9017', '培养英灵', '它记得一千年前的招式，只是需要吃点果子。', 'DialogYingLingMian', 0],
  [FuncOpenByDay.guaiguai, 'Main/func_9031', '喂饱怪怪', '吃饱了的怪怪，打起架来特别认真。', 'DialogGuaiGuaiMain', 0],
  [FuncOpen.mount, 'Main/func_9030', '培育坐骑', '它吃饱了跑得快，你坐在上面也更有精神。', 'DialogMount', 0],
  [FuncOpen.astrolog, 'Main/func_9010', '佩戴星运', '挑一颗顺眼的星星，它会一直跟着你。', 'DialogAstrolog', 0],
  [FuncOpen.archaeological, 'Main/func_9019', '唤醒神器', '埋了那么多年，它们也想再亮一次。', 'DialogKaogu', 0],
  [FuncOpenByDay.nvshen, 'Main/func_9033', '女神的祝福', '献上祈愿花，她会在你最需要的时候出手。', 'DialogNvShen', 0],
  [FuncOpenByDay.bingzhuang, 'Main/func_9025', '锻打兵装', '古代的炉火还没有熄，再敲一锤试试。', 'DialogGuDaiBingZhuang', 0],
  [FuncOpenByDay.dierzhujue, 'ICON/double-face-mask.gold', '第二主角', '影子里的同伴也要穿得暖、吃得饱。', 'DialogBag', 3],
  [0, 'ICON/ribbon-medal.gold', '称号', '每个称号都算数，戴哪一个看心情。', 'DIalogChenghao', 0],
  [0, 'ICON/hanger.rose', '时装', '好看，也是一种战斗力。', 'DialogShiZhuang', 0],
  [FuncOpen.homeOffice, 'Main/func_9004', '建设内城', '每盖一层楼，你都更有底气。', 'DialogOffice', 0, 'InnerScene'],
  [FuncOpen.godCollegre, 'Main/func_9011', '研究科技', '书读完了，拳头也更重了。', 'DialogSeminary', 0, 'InnerScene'],
  [FuncOpen.magicBar, 'Main/func_9016', '升级卡牌', '牌桌上学来的本事，战场上也好用。', 'DialogPub', 0, 'InnerScene'],
  [FuncOpen.quickBattle, 'Main/func_9001', '快速战斗', '一盏茶的工夫，换来半天的收获。', 'DialogQuickBattle', 0, 'AutoFightScene'],
  [FuncOpen.campaign, 'Main/func_9006', '战役', '八片土地，每一关都有好东西。', 'DialogZhanyi', 0, 'MainCityScene', 10001],
  [FuncOpen.rewardQuest, 'Main/func_9008', '悬赏榜', '别人的麻烦，你的经验。', 'DialogReward', 0, 'MainCityScene', 10002],
  [FuncOpen.dailyCopy, 'Main/func_9021', '每日副本', '每天三次，专门补你缺的材料。', 'DialogDailyCopy', 0, 'MainCityScene', 10016],
  [FuncOpen.undergroundMaze, 'Main/func_9005', '地下迷宫', '越往下走，经验越多。', 'DialogMaze', 0, 'InnerScene'],
  [FuncOpen.babieta, 'Main/func_9022', '通天塔', '一层一位守卫，一层一份奖励。', 'Dialogbabieta', 0, 'MainCityScene', 10015],
];
// biome-ignore-end format: one line each

export const stronger: Table<StrongerRow> = rows(
  ways.map(([functionid, icon, name, discription, dialogname, index, scene = '' as const, npcid = 0]) => ({
    functionid, icon: `ui://${icon}`, name, discription, dialogname, index, scene, npcid, type: npcid ? Jump.screenAtNpc : scene ? Jump.screenInScene : Jump.screen,
  })),
);
