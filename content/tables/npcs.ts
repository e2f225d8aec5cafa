import type { MapRedPointRow, NpcRow, Table } from '../../src/data/rows';
import { npcs } from '../art/catalogue';
import type { Townsfolk } from '../art/townsfolk/looks';
import { rows } from './rows';

/** Look, sign over the head (0 for none), cell, the line on the small map, and the greeting. */
type Person = [id: number, name: string, look: Townsfolk, sign: number, column: number, row: number, trade: string, words: string];

/**
 * Whoever leads on to a feature stands beside the cell where the game sets the player down for it. Of the others, those
 * without a trade are not on the small map.
 */
// biome-ignore format: one person a line
const people: Person[] = [
  [10001, '城卫长 秦铮', 'guard', 1, 65, 41, '战役', '城外的魔物还轮不到你操心，先练好本领再来。'],
  [10002, '行会执事 温言', 'clerk', 3, 72, 23, '悬赏', '悬赏榜只给有名号的勇士看，再历练历练吧。'],
  [10003, '阿丝娜', 'messenger', 9, 65, 35, '环任务', '帮我跑几趟腿吧，报酬从不少给。'],
  [10004, '英灵守护者', 'elder', 10, 153, 58, '英灵试炼', '英灵还在沉睡，时候未到。'],
  [10005, '铁匠巴朗', 'smith', 0, 71, 86, '', '好钢要配好手艺！'],
  [10006, '杂货商人 金多多', 'merchant', 0, 74, 91, '', '走过路过，不要错过！'],
  [10007, '竞技场管事', 'referee', 5, 65, 63, '竞技场', '竞技场刀剑无眼，等你更强一些再来。'],
  [10008, '老镇长', 'elder', 0, 75, 83, '', '晨曦城欢迎每一位远道而来的冒险者。'],
  [10009, '药师青萝', 'healer', 0, 91, 86, '', '受伤了可别硬撑。'],
  [10010, '舞者绯樱', 'dancer', 0, 80, 91, '', '今晚的庆典，你会来吗？'],
  [10011, '说书人', 'storyteller', 0, 104, 81, '', '话说当年，第一缕晨光照进海湾……'],
  [10014, '驿站车夫', 'coachman', 0, 120, 81, '', '想去哪儿？我的马跑得最快。'],
  [10015, '高塔守望者', 'watcher', 7, 108, 73, '通天塔', '塔顶的风景，只有强者见过。'],
  [10016, '副本传令官', 'herald', 11, 86, 89, '每日副本', '每日试炼尚未向你开启，先去磨磨剑吧。'],
  [10018, '花匠', 'farmer', 0, 57, 50, '', '小心脚下，别踩了我的花。'],
  [10019, '琴师', 'musician', 0, 67, 49, '', '这支曲子，是写给春天的。'],
  [10020, '女神祭司', 'priestess', 12, 111, 84, '女神试炼', '女神只回应虔诚而强大的心。'],
  [10021, '藏宝学者', 'scholar', 6, 80, 63, '寻宝', '这张地图上的记号很有意思……等你见多识广了再来看。'],
  [10022, '森林向导', 'guide', 13, 37, 56, '怪怪森林', '森林里的小家伙怕生，过些时候再带你去。'],
  [10023, '雪境旅人', 'traveller', 14, 55, 30, '天阶探险', '天阶尽头有什么，我也想知道。先把行囊备足吧。'],
  [10024, '老渔夫', 'fisherman', 0, 133, 84, '', '潮水带来的，总有一天会带走。'],
  [10025, '守门人', 'guard', 0, 76, 15, '', '出了这道门，可就没人替你挡箭了。'],
  [10026, '哨兵', 'guard', 0, 83, 15, '', '今日无事。'],
  [10027, '采花的小妹', 'flowerGirl', 0, 70, 55, '', '你看，这朵像不像星星？'],
  [10028, '行脚商', 'pedlar', 0, 81, 106, '', '南边的货，北边的价。'],
  [10029, '牧羊人', 'shepherd', 0, 33, 80, '', '咩——它们都听我的。'],
  [10030, '旅行画师', 'painter', 0, 85, 58, '', '别动，就画好了。'],
  [10031, '船长', 'captain', 0, 147, 83, '', '起风的时候，我们就出海。'],
  [10032, '采药人', 'healer', 0, 98, 100, '', '这里的草药，日出前采最好。'],
  [10033, '流浪剑客', 'swordsman', 0, 113, 60, '', '剑在，路就在。'],
  [10034, '占星婆婆', 'seer', 0, 48, 84, '', '孩子，你的星星今晚格外亮。'],
];

export const npcRows: Table<NpcRow> = rows(
  people.map(([ID, Name, look, sign, PositionX, PositionY, trade, Dialog]) => ({
    ID,
    Name,
    Function: trade,
    Dialog,
    HudIcon: String(sign),
    FeatureID: npcs.find((npc) => npc.art === look)!.id,
    Shadow: 1,
    Towards: 5,
    Minimap: trade ? 1 : 0,
    PositionX,
    PositionY,
    TouchRangeWidth: 120,
    TouchRangeHeight: 140,
  })),
);

/** The red points of the small map are numbered like the people whom they call to. */
export const redPointAt = (npc: number) => npc - 10000;

export const mapRedPoints: Table<MapRedPointRow> = Object.fromEntries(
  people.filter(([, , , , , , trade]) => trade).map(([npcID]) => [redPointAt(npcID), { npcID }]),
);
