import { FuncOpen } from '../../src/constants/game';
import type { AutoFightLevelRow, AutoFightRow, MapRow, NpcRow, Table } from '../../src/data/rows';
import { monsters, npcs } from '../art/catalogue';
import { plans } from '../maps/plans';
import { rows } from './rows';

const townMap = 1000;

export const maps: Table<MapRow> = Object.fromEntries(
  plans.map(({ id, roamed }) => [
    id,
    { featureID: id, MusicID: id === townMap ? '2' : roamed ? '3+2' : '3', speedup: 1, autofight: 1 },
  ]),
);

export const monsterId = (art: string) => monsters.find((monster) => monster.art === art)!.id;

/** Who is met where the hero roams by himself. */
export const inhabitants: Record<number, string[]> = {
  1: ['greenSlime', 'slime', 'bee', 'mushroom'],
  2: ['mushroom', 'fox', 'boar', 'snake'],
  3: ['wolf', 'bandit', 'spider', 'treant'],
  4: ['ghost', 'skeleton', 'wolf', 'golem'],
};

export const idleMaps: Table<AutoFightRow> = Object.fromEntries(
  Object.entries(inhabitants).map(([map, names]) => [map, { MonsterID: names.map(monsterId).join('+') }]),
);

/** Stages of the idle battle: twenty on each map. Some open a function. Before the first there is the way to it. */
export const stagesPerMap = 20;
const opening: Record<number, FuncOpen> = {
  5: FuncOpen.quickBattle,
  10: FuncOpen.make,
  15: FuncOpen.battleSpeedUp,
  18: FuncOpen.campaign,
  30: FuncOpen.pet,
  45: FuncOpen.astrolog,
  60: FuncOpen.archaeological,
};

const planOf = (map: number | string) => plans.find((plan) => plan.id === Number(map))!;

export const idleStages: Table<AutoFightLevelRow> = rows([
  { ID: 0, name: planOf(1).name, funcid: 0 },
  ...Object.keys(inhabitants).flatMap((map, area) =>
    Array.from({ length: stagesPerMap }, (_, i) => {
      const ID = area * stagesPerMap + i + 1;
      return { ID, name: `${planOf(map).name} ${area + 1}-${i + 1}`, funcid: opening[ID] ?? 0 };
    }),
  ),
]);

type Townsman = [id: number, name: string, look: string, sign: number, column: number, row: number, words: string];

/** They stand about the market square and along the streets that lead to it. */
// biome-ignore format: one person a line
const townsmen: Townsman[] = [
  [10001, '城卫长', 'guard', 1, 71, 70, '城外又有魔物聚集，勇士可愿前去讨伐？'],
  [10002, '老镇长', 'elder', 3, 79, 70, '晨曦城欢迎每一位远道而来的冒险者。'],
  [10003, '行会执事', 'scholar', 3, 87, 70, '悬赏榜上又有新委托了。'],
  [10004, '铁匠巴朗', 'smith', 4, 92, 76, '好钢要配好手艺！'],
  [10005, '竞技场管事', 'guard', 5, 68, 76, '来证明你的实力吧。'],
  [10006, '杂货商人', 'merchant', 2, 66, 84, '走过路过，不要错过！'],
  [10007, '驿站车夫', 'farmer', 8, 94, 84, '想去哪儿？我的马跑得最快。'],
  [10008, '藏宝学者', 'scholar', 6, 74, 92, '这张地图上的记号很有意思……'],
  [10009, '药师青萝', 'healer', 2, 86, 92, '受伤了可别硬撑。'],
  [10010, '舞者绯樱', 'dancer', 3, 80, 74, '今晚的庆典你会来吗？'],
  [10011, '高塔守望者', 'elder', 7, 62, 82, '塔顶的风景，只有强者见过。'],
  [10014, '森林向导', 'farmer', 6, 98, 80, '森林里的小家伙们可机灵了。'],
  [10015, '雪境旅人', 'scholar', 7, 100, 84, '天阶尽头有什么，我也想知道。'],
  [10016, '副本传令官', 'guard', 1, 60, 78, '每日试炼已经开启。'],
];

export const townspeople: Table<NpcRow> = rows(
  townsmen.map(([ID, Name, look, sign, PositionX, PositionY, Dialog]) => ({
    ID,
    Name,
    Function: '',
    Dialog,
    HudIcon: String(sign),
    FeatureID: npcs.find((npc) => npc.art === look)!.id,
    Shadow: 1,
    Towards: 5,
    Minimap: 1,
    PositionX,
    PositionY,
    TouchRangeWidth: 120,
    TouchRangeHeight: 140,
  })),
);
