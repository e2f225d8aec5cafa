/*
 * Holds the maps as plain data: size, palette, roads, waters, clearings and chosen places. Two
 * measures run side by side: lines, clearings and landmarks are in points, 256 to a tile, while
 * open and free are in cells of 56 by 40 points. Each plan spreads a palette first and sets its
 * own keys after it, so the later ones win. The list is built once, when the module loads, and
 * people, camps, mines and resource sites bring their cells from other tables: moving one of them
 * there changes what has to stay open here.
 */
import { camps, mines } from '../../src/constants/battleground';
import { MapId } from '../../src/constants/maps';
import type { Point } from '../art/draw';
import { npcRows } from '../tables/npcs';
import { plainCamp, resourceSites } from '../tables/plunder';
import type { Air } from './air';
import { townPlaces } from './townPlaces';

/**
 * Only stone and dirt count as roads. isRoad names these two, so a kind added here is no road
 * until it is added there as well. Water also serves for the harbour basin, the sea in the bay and
 * the streams of fire on the volcano, told apart by width, quay and colours.
 */
export type LineKind = 'stone' | 'dirt' | 'water' | 'pier' | 'rails';

/**
 * A band along a row of points, measured in map points and not in cells. Lines that leave the map
 * run on past its edge: the town is 35 * 256 = 8960 points wide, and its main street goes from x =
 * -200 to 9200, so neither of its ends lies on the map.
 */
export interface Line {
  /**
   * Lines of different kinds can make up one way. In the town a stone street ends at [7420, 3560]
   * and a pier begins at [7448, 3640], just beyond it, so moving one means moving the other.
   */
  kind: LineKind;
  /**
   * The full width and not half of it: pier lays its deck from -width / 2 to width / 2, so 150
   * reaches 75 points to each side.
   */
  width: number;
  /**
   * The order counts. A loop has to repeat its first point at the end, as the dirt road round the
   * town does with [2300, 3200]. A pier is made from its first two points alone, and further ones
   * change nothing, so a pier with a bend needs two lines.
   */
  points: Point[];
  /** A basin with paved edges, for ships. */
  quay?: boolean;
}

/**
 * Three sets that a plan may replace one by one, since it holds a Partial of them: the desert
 * changes the road, the bay changes road and water, the volcano all three. A set is replaced
 * whole, so it needs its full number of colours in the order given. All of them are strings, and
 * the compiler doesn't notice when two are swapped.
 */
export interface Colors {
  /**
   * The three plans that set it go from a darker edge to a lighter middle, as from #cf9a5e to
   * #e6b878 in the desert. Swapping the two would turn that round.
   */
  road: [edge: string, middle: string];
  /**
   * These alone make fire of water: the volcano gives its water lines a dark bank, then red,
   * orange and yellow, while their kind stays 'water'. Code that asks for the kind therefore
   * treats those streams like any river.
   */
  water: [bank: string, edge: string, middle: string, shine: string, waves: string];
  /**
   * Of all the plans only the volcano sets it. A change to the usual bridge colours therefore
   * leaves that map as it is.
   */
  bridge: [planks: string, joints: string, rails: string];
}

/** A round place that stays open: centre and radius, lower than wide. */
export type Clearing = [x: number, y: number, radius: number];

/** What a map looks like. Everything on it follows from this and its seed. */
export interface Plan {
  /**
   * Has to be unique. layoutOf keeps layouts by it, and the map's files are named after it: two
   * plans with one id would share the layout of whichever came first and write over each other's
   * tiles. The test also finds the town by its number, 1000.
   */
  id: number;
  /**
   * May change freely as far as the files go, since their names are built from the id. The test of
   * the walks shows it in its title.
   */
  name: string;
  /** Size in tiles of 256 points. */
  columns: number;
  /**
   * Tiles and cells seldom end together: 20 columns are 5120 points, or 91.4 cells of 56. In the
   * town they do, with 35 * 256 / 56 = 160 cells across and 25 * 256 / 40 = 160 down. The mine has
   * 24 by 17 tiles, or 6144 by 4352 points. They hold 109 by 108 whole cells and a strip over, and
   * so it states its cells itself.
   */
  rows: number;
  /** Size in cells, where it doesn't end on whole tiles. */
  cells?: [number, number];
  /**
   * Each plan has a number of its own. Another one changes whatever isn't placed by hand, so run
   * the map tests again after touching it: routes and arrivals that were open before may not be so
   * any longer.
   */
  seed: number;
  /**
   * The colour of the ground, whatever it is made of: sand (#f3d594) in the desert, nearly white
   * (#e6eff7) on the snowy heights.
   */
  grass: string;
  /**
   * A plan that sets this replaces the list of its palette and adds nothing to it. The forest with
   * the lairs spreads forest and then names its own trees, so the apple and bamboo of that palette
   * are gone there.
   */
  trees: string[];
  /**
   * Replaced as a whole too: the town lists four entries in place of the seven in meadow, and with
   * that it loses the rock.
   */
  small: string[];
  /**
   * A name isn't bound to one list. In the desert sandPebble stands both here and in small, and
   * goldenCactus in both small and trees, so renaming a thing means looking through all three.
   */
  ground: string[];
  /** Whether anything grows in the water and beside it. */
  shore?: boolean;
  /** How much of the land is wood, from -2 (all) to 2 (none). */
  wood: number;
  /**
   * Set for the main city alone. The other plans leave it out, which reads as false.
   */
  town?: boolean;
  /**
   * Lines share points with each other and with clearings. In the town [3450, 1880] lies on four
   * streets and is the centre of the smaller square. Move such a point everywhere it stands, or
   * the streets will miss the square and one another.
   */
  lines: Line[];
  /**
   * In points, though open counts in cells. The second clearing of the boss camp, [1232, 1760], is
   * cell [22, 44], as 1232 / 56 = 22 and 1760 / 40 = 44, and its plan asks for that very cell to
   * be open, so the two belong together. The list may be empty, as it is for the board game.
   */
  clearings: Clearing[];
  /** What stands at a chosen place: its kind and its foot. */
  landmarks?: [kind: string, x: number, y: number][];
  /** Cells (56 by 40 points) that must be open and within reach of each other. */
  open: Point[];
  /** Cells that only have to be within reach, whatever stands about them. */
  free?: Point[];
  /** What light it lies in; none is plain day. */
  air?: Air;
  /** Where they are not the usual ones. */
  colors?: Partial<Colors>;
  /** The file with the scenery that only this map has. */
  scenery?: 'ruins' | 'dunes' | 'bay' | 'embers';
  /** Monsters, boxes and routes: only on maps where the hero walks alone. */
  roamed?: boolean;
  /** A board game: its cells lie along the stone road. */
  board?: boolean;
  /** How many places it has for creatures that appear here and there. */
  lairs?: number;
}

/**
 * The most widely used palette: the town, the board game and the meadow spread it, and forest is
 * built on it, so a change here reaches the two forest maps as well. It turns shore on, and a map
 * that wants nothing growing by the water has to say shore: false after the spread, as the board
 * game does.
 */
const meadow = {
  shore: true,
  trees: ['oak', 'apple', 'peach', 'oak', 'bamboo'],
  small: ['bush', 'berries', 'rock', 'bush', 'pebble', 'berries', 'bush'],
  ground: ['redFlowers', 'whiteFlowers', 'yellowFlowers', 'tuft', 'tuft', 'tuft'],
};
/**
 * Only the trees differ from meadow. The spread is shallow, so small and ground are the very same
 * arrays in both: changing one in place would change it for every map that uses either palette.
 */
const forest = { ...meadow, trees: ['oak', 'pine', 'youngPine', 'apple', 'pine', 'oak', 'maple', 'bamboo'] };
/**
 * Stands by itself and takes nothing from meadow, so a change there doesn't reach it. It has to
 * list all that its map needs, shore included.
 */
const autumn = {
  shore: true,
  trees: ['maple', 'redMaple', 'maple', 'pine', 'apple'],
  small: ['bush', 'rock', 'pebble', 'rock'],
  ground: ['yellowFlowers', 'dryTuft', 'dryTuft', 'redFlowers'],
};
/**
 * Without shore, so nothing grows along the stream that crosses the heights. Three of the four
 * entries in trees are snowPine, and the fourth is a rock: the list takes whatever is to stand in
 * a wood, not trees alone.
 */
const winter = {
  trees: ['snowPine', 'snowPine', 'snowPine', 'darkRock'],
  small: ['snowBush', 'rock', 'pebble'],
  ground: ['pebble', 'dryTuft', 'whiteFlowers'],
};
/**
 * Holds names only. The colour of the sand, the colours of the road and the scenery 'dunes' are
 * set in the plan, so spreading this into another map doesn't bring them along.
 */
const desert = {
  trees: ['palm', 'cactus', 'windStone', 'leaningPalm', 'goldenCactus', 'datePalm', 'cactus'],
  small: ['sandRock', 'sandPebble', 'goldenCactus', 'sandPebble', 'sandRock'],
  ground: ['ripples', 'longRipples', 'ripples', 'dryTuft', 'longRipples', 'sandPebble'],
};
/**
 * The bay has the widest water of all, a line of 1500 points, yet shore is left out, so no plants
 * are set in it or beside it. The plan adds the scenery, the moonlight and the pale roads.
 */
const beach = {
  trees: ['bayPalm', 'leaningBayPalm', 'bayPalm', 'seaPine', 'bayRock', 'leaningBayPalm'],
  small: ['coral', 'rock', 'pinkCoral', 'shell', 'pebble'],
  ground: ['shell', 'starfish', 'tuft', 'whiteFlowers', 'tuft', 'pebble', 'moonFlowers'],
};
/**
 * Shore is left out here for good reason: the water lines of this map are painted as fire, and
 * shore: true would set plants in them and along their banks.
 */
const ashes = {
  trees: ['basalt', 'charredTree', 'basalt', 'obsidian', 'charredTree', 'smallBasalt'],
  small: ['obsidian', 'cinderRock', 'cinders', 'cinderRock'],
  ground: ['cracks', 'cinders', 'longCracks', 'cinders', 'ashTuft', 'cracks'],
};
/**
 * Used by the battleground alone. Half of the six trees are blastedTree. The night and the violet
 * ground come from the plan, and so do the tents, heaps and banners of both camps, which stand at
 * chosen places.
 */
const starfall = {
  trees: ['blastedTree', 'shardRock', 'blastedTree', 'blastedTree', 'violetCrystals', 'darkRock'],
  small: ['shardRock', 'rock', 'pebble', 'violetCrystals', 'pebble'],
  ground: ['pebble', 'dryTuft', 'dryTuft', 'whiteFlowers'],
};
/**
 * Gives only what is strewn about the boss camp. Its tents, palisades and braziers are landmarks
 * with a place of their own in the plan, and changing these lists leaves them alone.
 */
const camp = {
  trees: ['pine', 'darkRock', 'maple', 'pine', 'darkRock'],
  small: ['rock', 'darkRock', 'pebble', 'bush'],
  ground: ['dryTuft', 'pebble', 'dryTuft', 'tuft'],
};

/**
 * Here trees also holds pieces of ruins. Of these, column, stump, drums and ruinWall are landmarks
 * of the same map as well, so one kind can be both strewn about and set at a chosen place: taking
 * it out of this list leaves the placed ones standing. Half of the six entries in small are
 * plumes, which come twice more in ground.
 */
const plain = {
  trees: ['windTree', 'goldenWindTree', 'windTree', 'stump', 'drums', 'ruinWall', 'column'],
  small: ['rock', 'pebble', 'plumes', 'plumes', 'pebble', 'plumes'],
  ground: [
    'dryTuft',
    'plumes',
    'yellowFlowers',
    'dryTuft',
    'tuft',
    'plumes',
    'dryTuft',
    'breath',
    'dryTuft',
    'leafyBreath',
  ],
};

/** Where the game sets the player down in the main city. */
// biome-ignore format: cells belong in pairs
const arrivals: Point[] = [
  [61, 47], [79, 63], [85, 80], [152, 58], [107, 73], [64, 41], [54, 30], [44, 47], [56, 40], [61, 24], [75, 61], [59, 48], [62, 48], [63, 46],
  [59, 46], [57, 47], [36, 56], [63, 35], [64, 35], [67, 64], [71, 23], [85, 88], [85, 89], [110, 82], [110, 84],
];
/** Where treasure lies buried. */
// biome-ignore format: cells belong in pairs
const treasures: Point[] = [
  [100, 73], [110, 90], [125, 102], [130, 108], [116, 112], [107, 121], [96, 121], [88, 116], [90, 130], [82, 134], [72, 134], [85, 135],
  [100, 129], [114, 134], [120, 140], [74, 135], [55, 120], [39, 112], [48, 103], [34, 100],
];
/** Everybody, and the cell behind him. */
const meetings = Object.values(npcRows).flatMap(({ PositionX, PositionY }): Point[] => [
  [PositionX, PositionY],
  [PositionX, PositionY - 1],
]);

// biome-ignore format: points belong in pairs
export const plans: Plan[] = [
  {
    ...meadow, id: MapId.mainCity, name: '晨曦城', columns: 35, rows: 25, seed: 7, grass: '#a9d06c', wood: 0.2, town: true,
    small: ['bush', 'berries', 'bush', 'pebble'],
    clearings: [[4480, 3250, 780], [3450, 1880, 420]],
    landmarks: townPlaces,
    lines: [
      { kind: 'water', width: 360, points: [[8150, -200], [7920, 1300], [8060, 2600], [7900, 3900], [8120, 5200], [7980, 6600]] },
      { kind: 'dirt', width: 150, points: [[2300, 3200], [2500, 1900], [4480, 1350], [6300, 1800], [6350, 3200], [6200, 4700], [4480, 5050], [2600, 4750], [2300, 3200]] },
      { kind: 'stone', width: 230, points: [[-200, 3400], [2000, 3180], [4480, 3250], [6400, 3230], [9200, 3260]] },
      { kind: 'stone', width: 230, points: [[4380, -200], [4520, 1500], [4480, 3250], [4420, 4900], [4560, 6600]] },
      { kind: 'stone', width: 140, points: [[2530, 2085], [2930, 1985], [3450, 1880]] },
      { kind: 'stone', width: 160, points: [[3450, 1880], [4000, 1960], [4500, 2100]] },
      { kind: 'stone', width: 170, points: [[3450, 1880], [3690, 2350], [3730, 2800], [3960, 3200]] },
      { kind: 'stone', width: 140, points: [[3450, 1880], [3490, 1500], [3540, 1160], [3980, 960], [4460, 900]] },
      { kind: 'water', width: 640, quay: true, points: [[7560, 4020], [7900, 4060]] },
      { kind: 'stone', width: 230, points: [[7420, 3260], [7420, 3560]] },
      { kind: 'pier', width: 150, points: [[7448, 3640], [7448, 3980]] },
      { kind: 'pier', width: 150, points: [[7190, 4180], [7500, 4180]] },
      { kind: 'dirt', width: 130, points: [[8560, 3260], [8500, 2400], [8580, 1500], [8500, 600], [8560, -200]] },
    ],
    open: [...arrivals, ...meetings],
    free: treasures,
  },
  {
    ...camp, id: MapId.bossCamp, name: '讨伐营地', columns: 14, rows: 10, seed: 31, grass: '#b9b46a', wood: 0.3,
    clearings: [[1400, 985, 660], [1232, 1760, 460]],
    landmarks: [
      ['arena', 1400, 985], ['skull', 1400, 690], ['monolith', 1080, 735], ['monolith', 1720, 735], ['monolith', 905, 850], ['monolith', 1895, 850],
      ['bones', 790, 1210], ['bones', 2090, 790], ['brazier', 1190, 1262], ['brazier', 1620, 1262], ['brazier', 1210, 690], ['brazier', 1590, 690],
      ['palisade', 610, 1500], ['palisade', 830, 1470], ['palisade', 1050, 1450], ['banner', 1190, 1455], ['banner', 1520, 1455], ['palisade', 1640, 1450], ['palisade', 1860, 1470], ['palisade', 2080, 1500],
      ['tent', 760, 1690], ['redTent', 960, 1610], ['campfire', 960, 1790], ['hay', 700, 1800], ['rack', 1530, 1600], ['tent', 1760, 1650], ['tent', 1960, 1740], ['crates', 1620, 1700], ['campfire', 1640, 1860],
      ['redTent', 1010, 2140], ['tent', 1290, 2200], ['crates', 1150, 2070], ['rack', 1480, 2100], ['tent', 1690, 2160],
    ],
    lines: [{ kind: 'dirt', width: 190, points: [[-200, 2000], [700, 1960], [1232, 1790], [1370, 1480], [1400, 1000]] }, { kind: 'dirt', width: 170, points: [[1400, 1000], [2100, 1060], [2700, 860], [3900, 600]] }],
    open: [[22, 44], [28, 25]],
  },
  {
    ...plain, id: MapId.mine, name: '风语荒原', columns: 24, rows: 17, cells: [109, 108], seed: 43, grass: '#cdc98c', wood: 0.3, scenery: 'ruins',
    clearings: [[3040, 2180, 500], [950, 2200, 330]],
    landmarks: [
      ['mosaic', 3040, 2180], ['column', 2610, 2060], ['column', 2740, 1960], ['stump', 2900, 1905], ['column', 3200, 1905], ['stump', 3350, 1960], ['column', 3470, 2060],
      ['drums', 2640, 2440], ['column', 3440, 2340], ['sleepingHead', 2800, 2610], ['streamers', 2560, 2200], ['skyStreamers', 3520, 2210],
      ['brokenArch', 2040, 2200], ['brokenArch', 4080, 2230], ['ruinWall', 2210, 1980], ['ruinWall', 3900, 1990], ['ruinWall', 2200, 2490], ['drums', 3930, 2480],
      ['tent', 760, 2020], ['blueTent', 1010, 1960], ['campfire', 700, 2330], ['crates', 1190, 2040], ['hay', 620, 2170], ['streamers', 1230, 2140], ['skyStreamers', 560, 2010], ['signpost', 1100, 2370],
      ['windmill', 1980, 1130], ['windmill', 4400, 3170], ['windmill', 5180, 1180], ['sleepingHead', 1080, 3150], ['brokenArch', 4160, 1020], ['brokenArch', 1960, 3290],
      ['streamers', 3040, 1180], ['streamers', 3040, 3240], ['skyStreamers', 5200, 2250], ['column', 5400, 3180], ['stump', 5550, 3230],
    ],
    lines: [
      { kind: 'dirt', width: 170, points: [[-200, 2300], [950, 2250], [2040, 2210], [3040, 2200], [4080, 2240], [5300, 2210], [6400, 2300]] },
      { kind: 'dirt', width: 130, points: [[950, 2250], [1250, 1550], [1900, 900], [3040, 800], [4300, 760], [5600, 900], [6500, 700]] },
      { kind: 'dirt', width: 130, points: [[950, 2250], [1250, 2950], [1900, 3560], [3040, 3560], [4300, 3620], [5600, 3560], [6500, 3800]] },
      { kind: 'dirt', width: 120, points: [[3040, 800], [2900, 1500], [3040, 2200], [3180, 2900], [3040, 3560]] },
    ],
    open: [[plainCamp.x, plainCamp.y], ...resourceSites.map(([, x, y]): Point => [x, y])],
  },
  {
    ...starfall, id: MapId.battleground, name: '坠星矿场', columns: 17, rows: 11, seed: 57, grass: '#a79db4', wood: 0.3, air: 'night',
    clearings: [[2128, 1420, 860], [728, 1440, 520], [3528, 1440, 520]],
    landmarks: [
      ['starPit', 2128, 1420], ['hoist', 2128, 960], ['oreCart', 1560, 1090], ['oreCart', 2760, 1780], ['crystals', 1640, 1840], ['crystals', 2640, 1010],
      ['moonHeap', 560, 1330], ['moonTent', 400, 980], ['moonTent', 690, 900], ['moonTent', 980, 980], ['moonTent', 420, 1930], ['moonTent', 720, 1990], ['campfire', 620, 1720], ['rack', 900, 1760], ['crates', 330, 1180], ['oreCart', 330, 1560],
      ['moonBanner', 1170, 1290], ['moonBanner', 1170, 1640], ['brazier', 1250, 1260], ['brazier', 1250, 1680], ['palisade', 1190, 1120], ['palisade', 1190, 1830],
      ['sunHeap', 3700, 1330], ['sunTent', 3280, 980], ['sunTent', 3570, 900], ['sunTent', 3860, 980], ['sunTent', 3540, 1990], ['sunTent', 3840, 1930], ['campfire', 3640, 1720], ['rack', 3360, 1760], ['crates', 3930, 1180], ['oreCart', 3930, 1560],
      ['sunBanner', 3080, 1290], ['sunBanner', 3080, 1640], ['brazier', 3010, 1260], ['brazier', 3010, 1680], ['palisade', 3070, 1120], ['palisade', 3070, 1830],
    ],
    lines: [
      { kind: 'dirt', width: 190, points: [[-200, 1400], [728, 1440], [1500, 1440], [2128, 1420], [2760, 1440], [3528, 1440], [4560, 1400]] },
      { kind: 'dirt', width: 130, points: [[728, 1440], [1300, 760], [2128, 560], [2960, 760], [3528, 1440]] },
      { kind: 'dirt', width: 130, points: [[728, 1440], [1300, 2120], [2128, 2300], [2960, 2120], [3528, 1440]] },
      { kind: 'rails', width: 60, points: [[620, 1440], [1100, 1448], [1380, 1438]] },
      { kind: 'rails', width: 60, points: [[3640, 1440], [3160, 1448], [2880, 1438]] },
    ],
    open: [...mines, ...Object.values(camps)].map(({ x, y }): Point => [x, y]),
  },
  {
    ...meadow, id: MapId.skyAdventure, name: '云海天阶', columns: 12, rows: 11, seed: 61, grass: '#a8dc84', wood: 2, shore: false,
    clearings: [],
    landmarks: [
      ['skyGate', 1560, 800], ['lamp', 1220, 880], ['lamp', 1790, 880], ['pagoda', 2520, 1120], ['pavilion', 620, 560], ['arbour', 520, 2290], ['well', 1970, 2290], ['starTent', 2400, 1640], ['picnic', 2080, 2610],
    ],
    lines: [{ kind: 'stone', width: 150, points: [
      [420, 2430], [1000, 2490], [1700, 2400], [2350, 2470], [2700, 2180], [2480, 1850], [1850, 1790], [1200, 1850], [560, 1740], [390, 1400], [700, 1130], [1250, 1080], [1740, 950],
    ] }],
    board: true,
    open: [],
    free: [[33, 40]],
  },
  {
    ...forest, id: MapId.monsterForest, name: '怪怪森林', columns: 16, rows: 11, seed: 21, grass: '#86b45c', wood: -1.9, air: 'dusk',
    trees: ['oak', 'pine', 'oak', 'youngPine', 'oak', 'maple'],
    small: ['bush', 'berries', 'rock', 'bush', 'mushrooms', 'mushrooms'],
    clearings: [[1700, 1250, 400], [2640, 1480, 300], [3050, 2200, 380], [900, 1900, 300]],
    landmarks: [
      ['campfire', 1760, 1170], ['bench', 1560, 1120], ['picnic', 1900, 1330], ['tent', 820, 1800], ['lamp', 1010, 1900], ['swordInStone', 2680, 1360], ['well', 3180, 2080],
      ['lamp', 640, 420], ['lamp', 1230, 830], ['lamp', 2150, 1270], ['lamp', 2990, 1240], ['lamp', 3640, 1010], ['lamp', 1390, 1740], ['lamp', 2180, 2150], ['lamp', 2860, 2060], ['lamp', 3560, 2210],
    ],
    lines: [
      { kind: 'dirt', width: 150, points: [[-200, 480], [438, 533], [1000, 820], [1700, 1250], [2640, 1480], [3300, 1250], [4300, 1100]] },
      { kind: 'dirt', width: 130, points: [[1700, 1250], [1500, 1800], [2150, 2280], [3050, 2200], [3700, 2340], [4300, 2600]] },
      { kind: 'dirt', width: 120, points: [[1500, 1800], [900, 1920], [-200, 2100]] },
      { kind: 'water', width: 210, points: [[1900, -200], [2060, 420], [2800, 760], [3500, 560], [4300, 280]] },
    ],
    lairs: 28,
    open: [[8, 14], [31, 32], [47, 38], [55, 56], [16, 49]],
  },
  {
    ...meadow, id: MapId.meadow, name: '微风草原', columns: 20, rows: 14, seed: 5, grass: '#a4cf68', wood: -0.1, roamed: true,
    clearings: [[1500, 1000, 380], [3400, 2500, 420], [2500, 1750, 300]],
    landmarks: [
      ['cottage', 3850, 1420], ['hay', 4110, 1430], ['wheat', 520, 1900], ['wheat', 520, 2040], ['wheat', 872, 1900], ['wheat', 872, 2040], ['hay', 1120, 2030], ['pavilion', 1830, 1890], ['boat', 4700, 1790],
    ],
    lines: [
      { kind: 'dirt', width: 190, points: [[-200, 900], [700, 800], [1500, 1000], [2500, 1750], [3400, 2500], [4400, 2700], [5400, 2500]] },
      { kind: 'dirt', width: 160, points: [[1500, 1000], [2400, 800], [3500, 700], [4300, 1200], [4400, 2700]] },
      { kind: 'dirt', width: 160, points: [[600, 3800], [900, 2800], [1700, 2300], [2500, 1750]] },
      { kind: 'water', width: 220, points: [[2900, -200], [2920, 400], [3200, 1050], [3560, 1560], [4050, 1790], [4700, 1780], [5400, 1640]] },
    ],
    open: [],
  },
  {
    ...forest, id: 2, name: '低语森林', columns: 20, rows: 14, seed: 12, grass: '#8fc063', wood: -1.1, roamed: true,
    clearings: [[1400, 2500, 360], [2600, 1700, 380], [3900, 900, 360]],
    landmarks: [
      ['pavilion', 2980, 2560], ['tent', 3650, 1330], ['campfire', 3860, 1370], ['bench', 1250, 2180],
    ],
    lines: [
      { kind: 'dirt', width: 180, points: [[-200, 2900], [700, 2700], [1400, 2500], [2600, 1700], [3900, 900], [5400, 700]] },
      { kind: 'dirt', width: 160, points: [[2600, 1700], [3300, 2300], [4200, 2800], [5400, 3000]] },
      { kind: 'dirt', width: 160, points: [[300, -200], [800, 800], [1700, 1200], [2600, 1700]] },
      { kind: 'water', width: 230, points: [[-200, 1900], [900, 1700], [1500, 1800], [2000, 2700], [2600, 3200], [2700, 3800]] },
    ],
    open: [],
  },
  {
    ...autumn, id: 3, name: '枫红山谷', columns: 20, rows: 14, seed: 19, grass: '#c6c672', wood: -0.5, roamed: true,
    clearings: [[1200, 1200, 380], [2900, 1500, 400], [3900, 2700, 360]],
    landmarks: [
      ['cottage', 3850, 1760], ['cabbage', 4230, 1760], ['cabbage', 4230, 1620], ['crates', 3620, 1770], ['pavilion', 1700, 1560],
    ],
    lines: [
      { kind: 'dirt', width: 190, points: [[-200, 1500], [1200, 1200], [2000, 1100], [2900, 1500], [3900, 2700], [5400, 3100]] },
      { kind: 'dirt', width: 160, points: [[2900, 1500], [3900, 1000], [5400, 900]] },
      { kind: 'dirt', width: 160, points: [[800, 3800], [1500, 2900], [2200, 2300], [2900, 1500]] },
    ],
    open: [],
  },
  {
    ...winter, id: 4, name: '初雪高原', columns: 20, rows: 14, seed: 27, grass: '#e6eff7', wood: -0.2, roamed: true,
    clearings: [[1500, 1900, 420], [3200, 1500, 380]],
    landmarks: [
      ['pavilion', 2500, 2200], ['tent', 2850, 2340], ['campfire', 2680, 2440], ['bench', 1500, 1620],
    ],
    lines: [
      { kind: 'dirt', width: 190, points: [[-200, 2200], [700, 2100], [1500, 1900], [2400, 1600], [3200, 1500], [4200, 1900], [5400, 1800]] },
      { kind: 'dirt', width: 160, points: [[1500, 1900], [1900, 2900], [3000, 3100], [4100, 2900], [4200, 1900]] },
      { kind: 'water', width: 240, points: [[600, -200], [900, 700], [2200, 800], [3300, 500], [4100, -200]] },
    ],
    open: [],
  },
  {
    ...desert, id: 5, name: '流金沙海', columns: 20, rows: 14, seed: 33, grass: '#f3d594', wood: 0.75, roamed: true, scenery: 'dunes',
    colors: { road: ['#cf9a5e', '#e6b878'] },
    clearings: [[1500, 1500, 360], [3000, 1900, 420], [3900, 900, 330]],
    landmarks: [
      ['tomb', 2380, 820], ['oasis', 3640, 2640], ['palm', 3330, 2560], ['datePalm', 3380, 2790], ['leaningPalm', 3960, 2570], ['datePalm', 3900, 2790], ['palm', 3700, 2430], ['blueTent', 4200, 2420], ['campfire', 4130, 2580], ['jars', 4340, 2560],
      ['tallColumn', 1180, 1080], ['sunkenColumn', 1330, 1040], ['tallColumn', 1480, 1080], ['cityWall', 880, 1060], ['sunkenColumn', 1060, 2000], ['cityWall', 640, 1180], ['ribs', 2080, 2560], ['jars', 1640, 1180], ['goldenStall', 2560, 1420], ['jars', 2720, 1440], ['tent', 3700, 1560], ['jars', 3860, 1600],
    ],
    lines: [
      { kind: 'dirt', width: 190, points: [[-200, 1700], [700, 1640], [1500, 1500], [2200, 1560], [3000, 1900], [4100, 2050], [5400, 1800]] },
      { kind: 'dirt', width: 160, points: [[3000, 1900], [3300, 1300], [3900, 900], [4500, 700], [5400, 500]] },
      { kind: 'dirt', width: 160, points: [[900, 3800], [1000, 3100], [1700, 2900], [2500, 2500], [3000, 1900]] },
    ],
    open: [],
  },
  {
    ...beach, id: 6, name: '月汐海湾', columns: 20, rows: 14, seed: 47, grass: '#c4e4b0', wood: 0.2, roamed: true, scenery: 'bay', air: 'moonlight',
    colors: { road: ['#c9a878', '#f3dfb4'], water: ['#fff3d0', '#8fe0e4', '#3f9fcb', '#2f7fb8', '#c8f4ff'] },
    clearings: [[1400, 1500, 360], [2700, 1400, 380], [3900, 1300, 340]],
    landmarks: [
      ['lighthouse', 4700, 1560], ['ship', 3300, 3120], ['dinghy', 1500, 2900], ['dinghy', 4300, 2700], ['boat', 1250, 3160], ['nets', 2050, 2060], ['nets', 3500, 1640], ['home', 900, 1180], ['cottage', 2680, 980], ['barrels', 2940, 1000], ['crates', 700, 1290],
      ['lanterns', 2160, 1260], ['lamp', 1080, 1760], ['lamp', 1760, 1640], ['lamp', 2500, 1580], ['lamp', 3260, 1560], ['lamp', 3960, 1560], ['campfire', 2700, 1980], ['picnic', 2530, 2060],
      ['giantShell', 1240, 2160], ['jellyfish', 900, 2800], ['jellyfish', 1960, 3240], ['jellyfish', 2900, 2860], ['jellyfish', 3900, 3080], ['jellyfish', 4700, 2600], ['jellyfish', 420, 3160],
    ],
    lines: [
      { kind: 'water', width: 1500, points: [[-900, 3420], [900, 3300], [2300, 3360], [3700, 3240], [4900, 3000], [6200, 2500]] },
      { kind: 'dirt', width: 180, points: [[-200, 1900], [600, 1780], [1400, 1500], [2100, 1400], [2700, 1400], [3400, 1440], [4100, 1440], [4460, 1680]] },
      { kind: 'dirt', width: 150, points: [[1400, 1500], [1500, 900], [1900, 480], [2300, -200]] },
      { kind: 'dirt', width: 150, points: [[2700, 1400], [3500, 800], [4200, 600], [5400, 700]] },
    ],
    open: [],
  },
  {
    ...ashes, id: 7, name: '余烬火山', columns: 20, rows: 14, seed: 58, grass: '#8a6c70', wood: 0, roamed: true, scenery: 'embers', air: 'embers',
    colors: {
      road: ['#5a4450', '#a88c88'],
      water: ['#3c2630', '#b8301c', '#f4682a', '#ffa83c', '#fff0a0'],
      bridge: ['#8a7f8a', '#4a3f50', '#5f5566'],
    },
    clearings: [[1500, 2100, 380], [2900, 1800, 400], [4000, 2500, 340]],
    landmarks: [
      ['crater', 2500, 860], ['ribs', 1560, 2560], ['skull', 2900, 2480], ['forge', 4120, 2260], ['rack', 4330, 2300], ['brazier', 1230, 1890], ['brazier', 1800, 1900], ['brazier', 2700, 1590], ['brazier', 3340, 1680], ['brazier', 3560, 2260],
      ['vent', 900, 1600], ['vent', 3960, 1560], ['vent', 2180, 2460], ['vent', 4560, 2240], ['vent', 420, 2720], ['redTent', 1040, 2380], ['palisade', 800, 2520], ['monolith', 2620, 2180], ['monolith', 3180, 2200],
    ],
    lines: [
      { kind: 'water', width: 200, points: [[2500, 830], [2380, 1180], [1900, 1360], [1300, 1240], [700, 980], [-200, 1100]] },
      { kind: 'water', width: 170, points: [[2620, 850], [3300, 1080], [4200, 1180], [4700, 1700], [5400, 1900]] },
      { kind: 'water', width: 150, points: [[-200, 3200], [900, 3120], [1900, 3240], [2700, 3060], [3500, 3260], [4300, 3160], [5400, 3300]] },
      { kind: 'dirt', width: 180, points: [[-200, 2100], [700, 2060], [1500, 2100], [2200, 1980], [2900, 1800], [3500, 1960], [4000, 2500], [5400, 2650]] },
      { kind: 'dirt', width: 150, points: [[2900, 1800], [3400, 1420], [3700, 900], [4100, 400], [4300, -200]] },
      { kind: 'dirt', width: 150, points: [[1500, 2100], [1900, 2620], [2500, 2760], [3100, 2700], [4000, 2500]] },
    ],
    open: [],
  },
];
