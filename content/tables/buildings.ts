// biome-ignore-all format: one building a line
import { buildingType } from '../../src/constants/buildings';
import { AttributeType } from '../../src/constants/items';
import type { BuildingRow, Table } from '../../src/data/rows';
import type { ScreenName } from '../../src/framework/dialogs';
import { mastery, pageSize } from './seminary';
import { cardSets, guests } from './tavern';
import { troops } from './troops';

export interface Building {
  id: buildingType;
  name: string;
  /** The main quest after which it can be built, and the level at which a hero comes to it. */
  quest: number;
  /** What its door leads to. */
  screen: ScreenName;
  /** What each of its levels gives the hero. */
  attribute: AttributeType;
  gain: number;
  /** What is worth telling about levels to come. */
  opens: Record<number, string>;
}

/** How many technologies of the first page a seminary of that level teaches, and how far. */
export const technologiesAt = (lv: number) => (lv > 0 ? Math.min(lv + 3, pageSize) : 0);
export const highestTechnologyAt = (lv: number) => 4 + 3 * lv;
const seminaryLevels = Array.from({ length: 100 }, (_, i) => i + 1);
const knowledge = {
  ...Object.fromEntries(seminaryLevels.slice(0, pageSize - 3).map((lv) => [lv, `${technologiesAt(lv)}门科技`])),
  [seminaryLevels.find((lv) => highestTechnologyAt(lv) >= mastery)!]: `科技可达${mastery}级，翻开第二页`,
};

export const buildings: Building[] = [
  {
    id: buildingType.office, name: '市政厅', quest: 9, screen: 'DialogOffice', attribute: AttributeType.hp, gain: 12,
    opens: { 1: '两支工程队', 5: '每天多征收一次', 10: '第三支工程队', 20: '每天再多征收一次' },
  },
  {
    id: buildingType.godCollege, name: '神学院', quest: 35, screen: 'DialogSeminary', attribute: AttributeType.magicDefense, gain: 2,
    opens: knowledge,
  },
  {
    id: buildingType.Home, name: '家园', quest: 21, screen: 'DialogHome', attribute: AttributeType.constitution, gain: 2,
    opens: { 1: '一扇自己的门' },
  },
  {
    id: buildingType.soilderCamp, name: '兵营', quest: 7, screen: 'Diaglogbingying', attribute: AttributeType.troopsNum, gain: 1,
    opens: Object.fromEntries(Object.values(troops).map(({ openLevel, name }) => [openLevel, name])),
  },
  {
    id: buildingType.bar, name: '酒馆', quest: 29, screen: 'DialogPub', attribute: AttributeType.criticalStrike, gain: 1,
    opens: Object.fromEntries([
      ...cardSets.map(({ from, name }) => [from, `卡牌·${name}`]), ...guests.map(({ from, name }) => [from, `客人·${name}`]),
    ]),
  },
  {
    id: buildingType.maze, name: '地下迷宫', quest: 31, screen: 'DialogMaze', attribute: AttributeType.toughness, gain: 1,
    opens: { 1: '通往地下的门' },
  },
  {
    id: buildingType.labFactory, name: '白金实验室', quest: 42, screen: 'DialogShiYanShi', attribute: AttributeType.pierceThrough, gain: 1,
    opens: { 1: '第一间实验室', 5: '第二间实验室', 10: '第三间实验室' },
  },
];

export const buildingRows: Table<BuildingRow> = Object.fromEntries(
  buildings.map(({ id, name, quest, screen }) => [id, { ID: id, Name: name, kaiqitiaojian: quest, DialogName: screen }]),
);

/** What a building of that level has opened last, and what it will open next. */
export function milestonesOf(kind: buildingType, lv: number) {
  const { opens } = buildings.find(({ id }) => id === kind)!;
  const levels = Object.keys(opens).map(Number);
  const last = levels.filter((level) => level <= lv).at(-1);
  const next = levels.find((level) => level > lv);
  return {
    reached: last ? `已开启：${opens[last]}` : '',
    next: next ? `${next}级开启：${opens[next]}` : '已全部开启',
  };
}
