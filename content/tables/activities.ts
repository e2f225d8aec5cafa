import { FuncOpen } from '../../src/constants/functions';
import { Currency, ItemId, type RewardId } from '../../src/constants/items';
import type { StrongerRow, Table, Town } from '../../src/data/rows';
import type { ScreenName } from '../../src/framework/dialogs';
import { rows } from './rows';

/** One that takes place every week, on the days that it names (1 to 7) or on all. */
export interface Activity {
  name: string;
  hour: number;
  days?: number[];
  high?: true;
  time: string;
  text: string;
  rewards: [id: RewardId, num: number][];
  func?: FuncOpen;
  screen: ScreenName;
}

const { gold, diamond, soul, honour } = Currency;
const { ore, beastFruit } = ItemId;

// biome-ignore format: one activity a line
export const activities: Activity[] = [
  { name: '通天塔重置', hour: 5, time: '每天 05:00', text: '塔里的守卫换了班，昨天赢过的奖励又摆上了桌。一层一层，往上走吧。', rewards: [[gold, 5000], [ore, 5]], func: FuncOpen.babieta, screen: 'Dialogbabieta' },
  { name: '世界首领', hour: 12, time: '全天，倒下后稍候再来', text: '山中的巨兽醒了。与全城的勇士一起讨伐它，伤害越高，奖励越丰厚。', rewards: [[gold, 20000], [diamond, 50], [soul, 100]], screen: 'DialogWorldBossInfo' },
  { name: '每日副本', hour: 15, time: '每天换一处试炼场', text: '传令官每天都会宣读新的试炼，一天三次，输了不丢人。', rewards: [[ore, 10], [gold, 8000]], func: FuncOpen.dailyCopy, screen: 'DialogDailyCopy' },
  { name: '坠星战场', hour: 19, time: '每逢整点，提前五分钟入场', text: '一颗星落在两座营地中间。装满矿车往回推，别让对面的人追上。', rewards: [[honour, 40], [gold, 8000], [diamond, 10]], screen: 'DialogJRzhanchang' },
  { name: '英灵试炼', hour: 20, days: [1, 3, 5], time: '周一、周三、周五 推荐', text: '古代英雄想看看你的本事，也想活动活动筋骨。', rewards: [[beastFruit, 6]], func: FuncOpen.petCopy, screen: 'DialogPetCopy' },
  { name: '竞技之夜', hour: 20, days: [2, 4], time: '周二、周四 20:00', text: '竞技场点起火把，等着新的挑战者。', rewards: [[diamond, 30]], func: FuncOpen.soloArena, screen: 'DialogSoloArenaMain' },
  { name: '地下迷宫', hour: 20, days: [6, 7], high: true, time: '周六、周日 全天', text: '城市的下面还有一座城市。带够火把，听见脚步声别回头。', rewards: [[gold, 15000], [soul, 60]], func: FuncOpen.undergroundMaze, screen: 'DialogMaze' },
];

type Way = [func: FuncOpen | 0, icon: string, name: string, text: string, screen: ScreenName, index: number, scene?: Town, npc?: number];

// biome-ignore format: one way a line
const ways: Way[] = [
  [0, 'Main/func_9034', '换上更好的装备', '战利品堆在背包里，可不会自己跳到身上。', 'DialogBag', 0],
  [FuncOpen.make, 'Main/func_9007', '强化装备', '铁匠的锤子不会说谎：越敲越结实。', 'DialogDuanzaoMian', 0],
  [FuncOpen.battle, 'Main/func_9002', '学习技能', '多一招，就多一分胆量。', 'DIalogzhandouMian', 0],
  [FuncOpen.barracks, 'Main/func_9003', '整顿部队', '招募士兵，训练他们，带他们回家。', 'DIalogzhandouMian', 1],
  [FuncOpen.runes, 'Main/func_9002', '装备符文', '石头里睡着的力量，等你叫醒它。', 'DIalogzhandouMian', 2],
  [FuncOpen.mount, 'Main/func_9030', '培育坐骑', '它吃饱了跑得快，你坐在上面也更有精神。', 'DialogMount', 0],
  [FuncOpen.bingzhuang, 'Main/func_9025', '锻打兵装', '古代的炉火还没有熄，再敲一锤试试。', 'DialogGuDaiBingZhuang', 0],
  [FuncOpen.quickBattle, 'Main/func_9001', '快速战斗', '一盏茶的工夫，换来半天的收获。', 'DialogQuickBattle', 0, 'AutoFightScene'],
  [FuncOpen.campaign, 'Main/func_9006', '战役', '八片土地，每一关都有好东西。', 'DialogZhanyi', 0, 'MainCityScene', 10001],
  [FuncOpen.dailyCopy, 'Main/func_9021', '每日副本', '每天三次，专门补你缺的材料。', 'DialogDailyCopy', 0, 'MainCityScene', 10016],
  [FuncOpen.undergroundMaze, 'Main/func_9011', '地下迷宫', '越往下走，经验越多。', 'DialogMaze', 0, 'InnerScene'],
  [FuncOpen.babieta, 'Main/func_9022', '通天塔', '一层一位守卫，一层一份奖励。', 'Dialogbabieta', 0, 'MainCityScene', 10015],
];

export const stronger: Table<StrongerRow> = rows(
  ways.map(([functionid, icon, name, discription, dialogname, index, scene = '' as const, npcid = 0]) => ({
    functionid, icon: `ui://${icon}`, name, discription, dialogname, index, scene, npcid, type: npcid ? 3 : scene ? 2 : 1,
  })),
);
