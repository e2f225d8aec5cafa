// biome-ignore-all format: one of the goods a line
import { Currency, ItemId, type RewardId } from '../../src/constants/items';
import { GoodsPage } from '../../src/constants/shop';
import type { ShopTabRow, Table } from '../../src/data/rows';
import { runeStones } from '../art/runes';
import { shardOfGoddess } from './goddessGoods';
import { growths } from './home';
import { items, jewelId } from './items';

export interface Goods {
  /** Unique over all pages, since a purchase names nothing else; and it stays, since limits are kept by it. */
  id: number;
  page: GoodsPage;
  item: RewardId;
  num: number;
  /** In the page's own money. */
  price: number;
  /** As often as this may a hero buy it until the page is stocked anew. */
  most?: number;
}

type Row = [id: number, item: RewardId, num: number, price: number, most?: number];

const { gold, diamond, stamina, soul, wood, stone } = Currency;
const { goldBag, mazeKey, ore, silver, crystal, drill, ink, goldenInk } = ItemId;
const { staminaPotion: potion, largeStaminaPotion: largePotion, expScroll: scroll, mysteryChest: chest } = ItemId;
const { luckyStone: lucky, washStone: wash, blessedStone: blessed, starSand: sand, beastFruit: fruit } = ItemId;
const [red, green, blue, violet, moon, yellow, clear, amber] = [0, 1, 2, 3, 4, 5, 6, 7];

/** On sale it costs what its item is worth, and comes in such a number that this is half the usual price or less. */
const onSale = (id: number, item: RewardId, num: number, most = 3): Row => [id, item, num, items[item].price ?? 0, most];

/**
 * Everything that is for sale, page by page; the pages show it by its number. New goods are a line here, numbered by their
 * page. What `items` sells singly is also offered wherever a player lacks it.
 */
const pages: Partial<Record<GoodsPage, Row[]>> = {
  // Diamonds
  [GoodsPage.hot]: [
    [101, potion, 5, 50], [102, gold, 50_000, 40], [103, scroll, 10, 45],
    [104, ore, 10, 180], [105, lucky, 5, 110], [106, largePotion, 3, 80],
    [107, chest, 5, 90], [108, soul, 200, 50], [109, jewelId(red, 2), 1, 90],
    [110, jewelId(green, 2), 1, 90], [111, silver, 10, 270], [112, gold, 600_000, 400],
    [113, blessed, 5, 360], [114, chest, 30, 480], [115, jewelId(red, 4), 1, 780],
    [116, jewelId(yellow, 4), 1, 780], [117, ItemId.steamCard, 1, 1280],
  ],
  // Diamonds; four a day
  [GoodsPage.sale]: [
    onSale(301, ore, 10), onSale(302, goldBag, 50), onSale(303, lucky, 12), onSale(304, jewelId(red, 2), 3),
    onSale(305, potion, 20), onSale(306, silver, 14), onSale(307, scroll, 70), onSale(308, jewelId(green, 2), 3),
    onSale(309, wash, 60), onSale(310, largePotion, 12), onSale(311, chest, 25), onSale(312, jewelId(blue, 3), 3, 1),
    onSale(313, crystal, 25), onSale(314, ink, 300), onSale(315, blessed, 7), onSale(316, jewelId(violet, 3), 3, 1),
  ],
  // Diamonds; eight at a time, and one of each
  [GoodsPage.mystery]: [
    [401, gold, 60_000, 30, 1], [402, potion, 3, 15, 1], [403, jewelId(moon, 2), 2, 100, 1], [404, chest, 6, 70, 1],
    [405, lucky, 8, 90, 1], [406, mazeKey, 2, 45, 1], [407, ItemId.thunderStone, 2, 80, 1], [408, jewelId(clear, 4), 1, 600, 1],
    [409, gold, 150_000, 66, 1], [410, crystal, 20, 130, 1], [411, jewelId(amber, 2), 2, 100, 1], [412, scroll, 30, 90, 1],
    [413, silver, 8, 150, 1], [414, goldenInk, 100, 200, 1], [415, ItemId.shadowStone, 2, 80, 1], [416, jewelId(yellow, 5), 1, 1666, 1],
    [417, soul, 500, 80, 1], [418, largePotion, 2, 35, 1], [419, jewelId(clear, 3), 1, 180, 1], [420, ore, 20, 240, 1],
    [421, blessed, 3, 150, 1], [422, wood, 5000, 40, 1], [423, ItemId.dawnStone, 2, 80, 1], [424, jewelId(red, 5), 1, 1666, 1],
  ],
  // Points, which come with every purchase that is paid in diamonds
  [GoodsPage.points]: [
    [201, potion, 2, 5, 3], [202, gold, 30_000, 8, 3], [203, lucky, 2, 12, 3], [204, mazeKey, 1, 15, 2],
    [205, jewelId(blue, 2), 1, 30, 2], [206, silver, 5, 40, 2], [207, blessed, 1, 25, 2], [208, chest, 8, 50, 1],
    [209, jewelId(moon, 4), 1, 260, 1], [210, jewelId(amber, 5), 1, 680, 1],
    [211, shardOfGoddess(2), 5, 80, 1],
  ],
  // Diamonds
  [GoodsPage.items]: [
    [501, ore, 1, 20], [502, drill, 1, 10], [503, lucky, 1, 25], [504, wash, 1, 5],
    [505, silver, 1, 30], [506, blessed, 1, 80], [507, crystal, 1, 12], [508, ink, 1, 1],
    [509, goldenInk, 1, 3], [510, mazeKey, 1, 40], [511, sand, 1, 20], [512, fruit, 1, 15],
    [513, ItemId.speedCard, 1, 400], [514, ItemId.shortSpeedCard, 1, 75], [515, ItemId.tea, 1, 8], [516, ItemId.honeyCake, 1, 15],
    [517, ItemId.oldScore, 1, 35], [518, ItemId.moonWine, 1, 70],
    [530, ItemId.powerScroll, 1, 1], [531, ItemId.witScroll, 1, 1], [532, ItemId.healthScroll, 1, 1], [533, ItemId.armourScroll, 1, 1],
    [534, ItemId.strikeScroll, 1, 1], [535, ItemId.fineScroll, 1, 2], [536, ItemId.epicScroll, 1, 3], [537, ItemId.legendScroll, 1, 5],
    [538, ItemId.boxTicket, 1, 200], [540, ItemId.brocade, 1, 40], [541, ItemId.permit, 1, 15],
    [542, ItemId.armsEssence, 1, 25], [543, ItemId.gauntletShard, 1, 18], [544, ItemId.plateShard, 1, 18], [545, ItemId.bootShard, 1, 18],
    [546, ItemId.starTear, 1, 20], [547, ItemId.mountSoul, 1, 15], [539, ItemId.prayerFlower, 1, 6],
    [519, ItemId.spiritBead, 1, 25], ...[0, 1, 2, 3, 4, 5, 6].map((book): Row => [520 + book, ItemId.spiritBook + book, 1, book ? 90 : 60]),
    ...Object.keys(runeStones).map((rune, i): Row => [550 + i, Number(rune), 1, 60]),
  ],
  // Maze coins
  [GoodsPage.maze]: [
    [601, potion, 5, 60, 1], [602, ore, 10, 120, 1], [603, crystal, 10, 100, 1], [604, lucky, 5, 110, 1],
    [605, mazeKey, 1, 90, 1], [606, jewelId(red, 2), 2, 200, 1], [607, jewelId(green, 2), 2, 200, 1], [608, silver, 10, 260, 1],
    [609, blessed, 2, 200, 1], [610, jewelId(clear, 3), 1, 420, 1], [611, jewelId(yellow, 4), 1, 1100, 1], [612, gold, 20_000, 40],
    [613, ItemId.brocade, 1, 80, 2], [614, ItemId.tortoiseCard, 1, 1500, 1], [615, shardOfGoddess(1), 5, 240, 4], [616, ItemId.mountSoul, 5, 160, 4],
  ],
  // Honour
  [GoodsPage.honour]: [
    [901, goldBag, 15, 50, 1], [902, soul, 300, 80, 1], [903, lucky, 5, 100, 1], [904, ink, 100, 120, 1],
    [905, jewelId(violet, 2), 2, 180, 1], [906, jewelId(blue, 2), 2, 180, 1], [907, goldenInk, 100, 280, 1], [908, blessed, 3, 280, 1],
    [909, jewelId(amber, 3), 1, 360, 1], [910, chest, 15, 260, 1], [911, jewelId(red, 4), 1, 1000, 1], [912, soul, 100, 40],
    [913, ItemId.brocade, 1, 60, 2], [914, ItemId.deerCard, 1, 900, 1], [915, ItemId.armsEssence, 5, 120, 6],
    [917, shardOfGoddess(3), 5, 300, 4], [918, ItemId.prayerFlower, 10, 60, 8],
  ],
  // Friendship
  [GoodsPage.friendship]: [
    [1101, potion, 1, 20, 1], [1102, gold, 10_000, 20, 1], [1103, scroll, 3, 25, 1], [1104, ore, 2, 40, 1],
    [1105, wash, 5, 40, 1], [1106, lucky, 1, 50, 1], [1107, fruit, 2, 50, 1], [1108, jewelId(moon, 1), 1, 60, 1],
    [1109, stamina, 30, 40, 1], [1110, chest, 4, 120, 1], [1111, ItemId.shortSpeedCard, 1, 30, 2],
    [1112, ItemId.mountSoul, 3, 40, 2], [1113, ItemId.cloudCard, 1, 680, 1], [1114, shardOfGoddess(4), 2, 120, 1],
  ],
  // Colour diamonds
  [GoodsPage.colourDiamonds]: [
    [801, diamond, 60, 60], [802, diamond, 330, 300], [803, diamond, 780, 680], [804, diamond, 1500, 1280],
    [805, diamond, 4000, 3280], [806, diamond, 8200, 6480],
  ],
  // Gold, and only from a level of the home on
  [GoodsPage.home]: growths.map(({ id, price }): Row => [id, id, 1, price]),
  [GoodsPage.privilege]: [
    [1301, goldBag, 40, 60, 5], [1302, largePotion, 5, 80, 5], [1303, chest, 20, 160, 5], [1304, blessed, 5, 220, 5],
    [1305, silver, 30, 420, 3], [1306, goldenInk, 200, 400, 3], [1307, stone, 30_000, 180, 5], [1308, wood, 30_000, 180, 5],
    [1309, jewelId(red, 4), 2, 980, 2], [1310, jewelId(clear, 4), 2, 980, 2], [1311, jewelId(yellow, 5), 1, 1280, 1], [1312, jewelId(red, 6), 1, 3280, 1],
  ],
};

export const goods: Goods[] = Object.entries(pages).flatMap(([page, rows]) =>
  rows.map(([id, item, num, price, most]) => ({ id, page: Number(page), item, num, price, most })),
);

/** Where an item is lacking, it is bought as if from the shop. */
export const shopLinks: Table<ShopTabRow> = Object.fromEntries(
  goods
    .filter(({ page, num }) => page === GoodsPage.items && num === 1)
    .map(({ id, item, price }) => [item, { TemplateId: item, Sub: id, Consume: price }]),
);
