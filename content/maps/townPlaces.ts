// biome-ignore-all format: places belong together

import type { Point } from '../art/draw';

type Place = [kind: string, x: number, y: number];

const blossom = (x: number, y: number): Place[] => [['petals', x, y - 2], ['peach', x, y]];

const orchard = (left: number, top: number): Place[] =>
  [0, 170, 340].flatMap((down, row) => [0, 190, 380, 570].map((right): Place => ['apple', left + right + (row % 2) * 50, top + down]));

/** What stands at a chosen place in the town: beside its people, round the squares and in the harbour. */
export const townPlaces: Place[] = [
  // Where most players arrive: a garden with a sun in its middle.
  ['pavilion', 3340, 2490], ['cat', 3492, 2500], ['pond', 2960, 2330], ['arbour', 2740, 2250], ['picnic', 3860, 1760],
  ['hedge', 3050, 2480], ['hedge', 2870, 2480], ['hedge', 2690, 2480],
  ...blossom(2700, 2390), ...blossom(3110, 2600), ...blossom(3540, 2640), ...blossom(4140, 1830), ...blossom(2720, 1690),
  ['flowerCart', 3050, 2085], ['zither', 3724, 2030], ['flowerCart', 4030, 2190],

  // North of it: guards at practice, the healer's garden, the bounties, and a traveller from the snow.
  ['weaponRack', 3740, 1600], ['dummy', 3860, 1590], ['dummy', 3940, 1620],
  ['remedies', 3735, 1380], ['arbour', 3830, 1290], ['roseBed', 3990, 1310],
  ['noticeBoard', 4125, 880], ['bench', 4230, 900], ['sledge', 3185, 1180], ['snowBush', 3100, 1110], ['snowBush', 3250, 1120],

  // On the way to the market: the arena's yard, a painter, and a scholar over his maps.
  ['banner', 3850, 2440], ['weaponRack', 3905, 2605], ['dummy', 4015, 2640], ['dummy', 4090, 2610],
  ['mapTable', 4695, 2490], ['easel', 4835, 2300], ['bench', 4950, 2290],

  // The market, each stall behind its trader.
  ['forge', 3960, 3345], ['goldenStall', 4160, 3540], ['barrels', 4000, 3600], ['greenStall', 5080, 3340], ['remedies', 5190, 3430],
  ['stall', 4700, 3690], ['noticeBoard', 4910, 3525], ['lanterns', 4452, 3560], ['carpet', 4452, 3632], ['greyCat', 4270, 3562],
  ['blueStall', 5150, 3600], ['crates', 5040, 3640],

  // Along the road to the harbour: tales, the tower, the goddess and the coach.
  ['bench', 5690, 3100], ['bench', 5880, 3100], ['cat', 5790, 3096], ['pagoda', 6080, 2740], ['goddess', 6060, 3500], ['roseBed', 5890, 3540],
  ['carriage', 6850, 3095], ['horse', 7010, 3095], ['hay', 7140, 3080], ['hens', 6750, 3090], ['kite', 5330, 2420],

  // The harbour.
  ['nets', 7640, 3440], ['barrels', 7270, 3450], ['blueStall', 7210, 3610], ['crane', 7620, 3665], ['crates', 7720, 3600], ['barrels', 7150, 3780],
  ['nets', 7130, 3930], ['greyCat', 7280, 3640], ['crates', 7130, 4290], ['ship', 7850, 4070], ['dinghy', 7625, 3800], ['dinghy', 7400, 4310],
  ['lighthouse', 7670, 4570], ['inn', 6760, 3830], ['barrels', 8340, 3430], ['crates', 8450, 3440], ['dinghy', 8040, 3510], ['ducks', 7950, 2300], ['ducks', 7950, 4900],

  // In the west: sheep, a seer among her stars, and the way into the forest.
  ['sheep', 1640, 3020], ['sheep', 1740, 2980], ['sheep', 1850, 3030], ['sheep', 1960, 2990], ['fence', 1700, 2900], ['fence', 1872, 2900],
  ['starTent', 2800, 3510], ['signpost', 2150, 2210], ['mushrooms', 1950, 2260], ['mushrooms', 2110, 2300],

  // An orchard, and a garden with a pond for whoever strays from the streets.
  ...orchard(2960, 3960), ['hens', 3230, 4420], ['well', 3560, 4400], ['swordInStone', 5190, 4620],
  ['pond', 5560, 4500], ['pavilion', 5260, 4420], ['arbour', 5800, 4420], ['hedge', 5420, 4640], ['hedge', 5610, 4640], ['hedge', 5800, 4640], ['picnic', 5050, 4520], ['greyCat', 5390, 4432],
  ...blossom(5050, 4400), ...blossom(5900, 4560),

  // In the south: a pedlar's horse, and herbs for whoever knows them.
  ['greyHorse', 4690, 4250], ['crates', 4830, 4250], ['berries', 5540, 3940], ['berries', 5370, 3930], ['mushrooms', 5560, 4010],
];

/** Middles of the four statues on the market place. They are drawn over walkers who come near. */
export const statues: Point[] = [[4220, 2900], [4740, 2900], [3960, 2900], [5000, 2900]];
