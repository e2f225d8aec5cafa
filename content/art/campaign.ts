// biome-ignore-all format: one level a line

export interface Level {
  id: number;
  name: string;
  /** Middle of its medal on the chapter's map, which measures 960 by 500 points. */
  x: number;
  y: number;
  /** What stands in its medal. */
  landmark: string;
}

export interface Chapter {
  id: number;
  name: string;
  /** Battles are fought on this battlefield. */
  land: number;
  levels: Level[];
}

type Row = [name: string, landmark: string, x: number, y: number];

const rows: [name: string, land: number, levels: Row[]][] = [
  // A morning in spring.
  ['微风草原', 1, [
    ['初阵之丘', 'tent', 120, 395], ['蜂鸣花田', 'roseBed', 290, 320], ['野猪小径', 'oak', 470, 395],
    ['磨坊旧址', 'cottage', 650, 325], ['史莱姆洼地', 'pond', 480, 225], ['王之巢穴', 'arena', 745, 165],
  ]],
  // Mist and shafts of light in early summer.
  ['低语森林', 2, [
    ['林间哨站', 'palisade', 850, 400], ['蛇影溪谷', 'bamboo', 670, 335], ['迷雾空地', 'mushrooms', 500, 405],
    ['古树之心', 'pine', 320, 340], ['狐火小径', 'lanterns', 180, 235], ['九尾祭坛', 'goddess', 460, 190],
  ]],
  // An evening in autumn.
  ['枫红山谷', 3, [
    ['红叶渡口', 'dinghy', 130, 405], ['强盗营寨', 'redTent', 310, 390], ['蛛网矿道', 'darkRock', 250, 265],
    ['断桥峡口', 'archway', 480, 300], ['熔火裂隙', 'brazier', 690, 370], ['巨像之座', 'monolith', 780, 195],
  ]],
  // Still, clear winter.
  ['初雪高原', 4, [
    ['霜牙营地', 'blueTent', 820, 400], ['冰封驿站', 'home', 640, 360], ['白骨长廊', 'bones', 450, 410],
    ['幽灯墓园', 'lamp', 270, 340], ['风雪关隘', 'gate', 410, 230], ['将军王座', 'tower', 670, 185],
  ]],
  // Noon in high summer.
  ['流金沙海', 9, [
    ['驼铃驿站', 'goldenStall', 125, 385], ['沉沙古城', 'wall', 300, 300], ['流沙之喉', 'skull', 480, 390],
    ['风蚀石林', 'rock', 680, 400], ['日晷神庙', 'plinth', 830, 290], ['沙王陵寝', 'pagoda', 600, 195],
  ]],
  // A warm night under the full moon.
  ['月汐海湾', 10, [
    ['渔火渡头', 'boat', 840, 400], ['珊瑚浅滩', 'nets', 660, 365], ['沉船礁石', 'ship', 470, 405],
    ['人鱼洞窟', 'lilies', 290, 370], ['孤灯海崖', 'lighthouse', 150, 250], ['潮月祭台', 'pavilion', 420, 210],
  ]],
  // Dusk that is lit from below.
  ['余烬火山', 11, [
    ['黑石哨所', 'palisade', 130, 400], ['灰雨坡道', 'darkRock', 320, 370], ['硫火温泉', 'well', 520, 410],
    ['锻魂熔炉', 'forge', 695, 385], ['龙骨断崖', 'bones', 815, 240], ['熔心火口', 'brazier', 500, 205],
  ]],
  // Sunrise above the clouds.
  ['云上天都', 8, [
    ['彩虹天梯', 'archway', 130, 395], ['浮空花圃', 'flowerBed', 320, 345], ['云鲸航道', 'ship', 520, 400],
    ['风铃回廊', 'arbour', 700, 360], ['星轨观台', 'starTent', 845, 225], ['天门王座', 'gate', 540, 190],
  ]],
];

/** The campaign. Tables and pictures follow this list; the last level of each chapter holds its boss. */
export const chapters: Chapter[] = rows.map(([name, land, levels], at) => ({
  id: 101 + at,
  name,
  land,
  levels: levels.map(([title, landmark, x, y], i) => ({ id: (101 + at) * 100 + i + 1, name: title, landmark, x, y })),
}));
