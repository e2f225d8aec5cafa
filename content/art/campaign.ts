// biome-ignore-all format: one level a line

/** What stands on a level's place on the map. */
export type Landmark = 'camp' | 'cave' | 'tower' | 'fort';

export interface Level {
  id: number;
  name: string;
  /** Place on the chapter's map. */
  x: number;
  y: number;
  landmark: Landmark;
}

export interface Chapter {
  id: number;
  name: string;
  /** Its land looks like this battlefield. */
  land: number;
  levels: Level[];
}

const chapterNames: [name: string, levels: string[]][] = [
  ['微风草原', ['初阵之丘', '蜂鸣花田', '野猪小径', '磨坊旧址', '史莱姆洼地', '王之巢穴']],
  ['低语森林', ['林间哨站', '蛇影溪谷', '迷雾空地', '古树之心', '狐火小径', '九尾祭坛']],
  ['枫红山谷', ['红叶渡口', '强盗营寨', '蛛网矿道', '断桥峡口', '熔火裂隙', '巨像之座']],
  ['初雪高原', ['霜牙营地', '冰封驿站', '白骨长廊', '幽灯墓园', '风雪关隘', '将军王座']],
];

const places: [x: number, y: number][] = [[130, 380], [290, 300], [430, 400], [570, 270], [710, 350], [820, 190]];
const landmarks: Landmark[] = ['camp', 'camp', 'cave', 'tower', 'cave', 'fort'];

/** The campaign. Tables and pictures follow this list; the last level of each chapter holds its boss. */
export const chapters: Chapter[] = chapterNames.map(([name, levels], at) => ({
  id: 101 + at,
  name,
  land: at + 1,
  levels: levels.map((title, i) => {
    const [x, y] = places[i];
    return { id: (101 + at) * 100 + i + 1, name: title, x: x + ((at * 37 + i * 53) % 41) - 20, y, landmark: landmarks[i] };
  }),
}));
