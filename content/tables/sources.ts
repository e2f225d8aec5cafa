// biome-ignore-all format: one place or thing a line

import { FuncOpen, Jump } from '../../src/constants/functions';
import { Currency, ItemBaseType, ItemId, keepsakes, type RewardId } from '../../src/constants/items';
import { GoodsPage, ShopTab } from '../../src/constants/shop';
import type { ItemRow, ObtainRow, Table, Town } from '../../src/data/rows';
import type { ScreenName } from '../../src/framework/dialogs';
import { campaignRows } from './campaign';
import { dailyCopies, petCopies } from './copies';
import { goddessKinds } from './goddesses';
import { shardOfGoddess } from './goddessGoods';
import { goods } from './goods';
import { animals, crops, workshopRecipes } from './home';
import { gemKinds, items, jewelId } from './items';
import { shardOf } from './petGoods';

/**
 * The optional parts decide how the client gets there; `sourceOf` fills in what is left out.
 */
interface Place {
  /**
   * Also tells places apart when doubles are removed: two places of the same name would count as
   * one for the same thing.
   */
  name: string;
  /** Must be open, and lends its picture. */
  func: FuncOpen;
  screen: ScreenName;
  /** What the screen is opened with. */
  tab?: number;
  scene?: Town;
  /**
   * When given, it outranks `scene`, and the jump goes to this npc.
   */
  npc?: number;
}

/**
 * The scene of all places here that have an npc; those in `town` have none and open their screen
 * in the scene itself.
 */
const city = 'MainCityScene';
const town = 'InnerScene';

/**
 * `satisfies` checks every place yet keeps the exact keys, so a misspelt place in `finds` fails to
 * compile.
 */
const places = {
  quickBattle: { name: '快速战斗', func: FuncOpen.quickBattle, screen: 'DialogQuickBattle' },
  idle: { name: '挂机', func: FuncOpen.bag, screen: 'DialogChallenge', scene: 'AutoFightScene' },
  colours: { name: '彩钻商店', func: FuncOpen.shop, screen: 'DialogShop', tab: ShopTab.colourDiamonds },
  hot: { name: '热卖', func: FuncOpen.shop, screen: 'DialogShop', tab: ShopTab.hot },
  shop: { name: '商城', func: FuncOpen.shop, screen: 'DialogShop', tab: ShopTab.items },
  dwarf: { name: '矮人商店', func: FuncOpen.shop, screen: 'DialogShop', tab: ShopTab.maze },
  honour: { name: '荣誉商店', func: FuncOpen.shop, screen: 'DialogShop', tab: ShopTab.honour },
  friends: { name: '友情商店', func: FuncOpen.shop, screen: 'DialogShop', tab: ShopTab.friendship },
  friendList: { name: '好友', func: FuncOpen.bag, screen: 'DialogFriend' },
  decompose: { name: '分解', func: FuncOpen.make, screen: 'DialogDuanzaoMian', tab: 3 },
  convert: { name: '转换', func: FuncOpen.make, screen: 'DialogDuanzaoMian', tab: 2 },
  compose: { name: '合成', func: FuncOpen.make, screen: 'DialogDuanzaoMian', tab: 1 },
  boss: { name: '世界首领', func: FuncOpen.bag, screen: 'DialogWorldBossInfo' },
  dig: { name: '寻宝', func: FuncOpen.ord, screen: 'Dialogwabao', scene: city, npc: 10021 },
  arena: { name: '竞技场', func: FuncOpen.soloArena, screen: 'DialogSoloArenaMain', scene: city, npc: 10007 },
  ladder: { name: '千人敌', func: FuncOpen.qianrendi, screen: 'Dialogqianrendi' },
  dailyCopy: { name: '每日副本', func: FuncOpen.dailyCopy, screen: 'DialogDailyCopy', scene: city, npc: 10016 },
  petCopy: { name: '英灵试炼', func: FuncOpen.petCopy, screen: 'DialogPetCopy', scene: city, npc: 10004 },
  goddess: { name: '女神试炼', func: FuncOpen.nvshenfuben, screen: 'DialogNvShenFuBen', scene: city, npc: 10020 },
  forest: { name: '怪怪森林', func: FuncOpen.guaiguaiForest, screen: 'DialogGuaiGuaiForest', scene: city, npc: 10022 },
  sky: { name: '天阶探险', func: FuncOpen.skyAdventure, screen: 'DialogSkyAdventureEnter', scene: city, npc: 10023 },
  maze: { name: '地下迷宫', func: FuncOpen.undergroundMaze, screen: 'DialogMaze', scene: town },
  pub: { name: '酒馆', func: FuncOpen.magicBar, screen: 'DialogPub', scene: town },
  lab: { name: '白金实验室', func: FuncOpen.factory, screen: 'DialogShiYanShi', scene: town },
  home: { name: '家园', func: FuncOpen.home, screen: 'DialogHome', scene: town },
  transport: { name: '物资押运', func: FuncOpen.resTransport, screen: 'DialogResourcesTransport' },
  plain: { name: '荒原争夺', func: FuncOpen.resMap, screen: 'DialogEnterResBattle' },
  campaign: { name: '战役', func: FuncOpen.campaign, screen: 'DialogZhanyi', scene: city, npc: 10001 },
  relics: { name: '考古', func: FuncOpen.archaeological, screen: 'DialogKaogu' },
} satisfies Record<string, Place>;

/**
 * A place may come up several times with different words for different things. If the same thing
 * is listed twice for one place, the words of the first entry are kept.
 */
type Finds = [place: keyof typeof places, words: string, finds: readonly RewardId[]];

const { gold, diamond, soul, honour } = Currency;
/**
 * Indexed by a daily copy's `group` less one, so group 1 is 周一 and groups must run from 1 to 7.
 */
const weekdays = ['周一', '周二', '周三', '周四', '周五', '周六', '周日'];
/**
 * The lowest level of each kind. These are listed under converting, since composing needs a gem of
 * a lower level.
 */
const firstJewels = Array.from({ length: gemKinds }, (_, kind) => jewelId(kind, 1));
/**
 * Levels 2 to 6 of each kind, in one flat list of item ids.
 */
const betterJewels = Array.from({ length: gemKinds }, (_, kind) => [2, 3, 4, 5, 6].map((level) => jewelId(kind, level))).flat();

/** What can be worked for, and then what can only be bought. */
const finds: Finds[] = [
  ['quickBattle', '立刻获得挂机收益', [gold, ItemId.lightCrystal]],
  ['idle', '在野外冒险即可获得', [gold, Currency.wood, Currency.stone, ItemId.lightCrystal, ItemId.herb, ItemId.staminaPotion, shardOf(3), shardOf(4)]],
  ['campaign', '每次通关都有，牌背上还嵌着几颗', [ItemId.lightCrystal]],
  ['lab', '从别人的实验室里顺手带走', [ItemId.lightCrystal]],
  ['home', '神树满能的时候结一大把', [ItemId.lightCrystal]],
  ...dailyCopies.map(({ group, reward }): Finds => ['dailyCopy', `${weekdays[group - 1]}的试炼奖励`, reward.map(({ id }) => id)]),
  ['decompose', '拆掉用不上的旧装备', [ItemId.ore, ItemId.crystal, ItemId.washStone]],
  ['dig', '埋在城外的老东西', [soul, ...keepsakes]],
  ['boss', '伤害越高，奖励越丰厚', [gold, diamond, soul]],
  ['arena', '名次每天都有回报', [honour]],
  ['ladder', '军衔越高，得到越多', [honour, ItemId.prayerFlower]],
  ['friendList', '互相送礼，情谊越攒越多', [Currency.friendship]],
  ['maze', '矮人把它们忘在了地下', [ItemId.mazeCoin, ItemId.mazeKey, shardOf(6)]],
  ['pub', '听完故事，桌上会落下一点光', [ItemId.magicDust]],
  ['lab', '自己熬，或者去邻居家借', [ItemId.ink, ItemId.goldenInk]],
  ['forest', '林间小路上有人落下的口袋', [ItemId.cookie, ItemId.herb, ItemId.fireflyJar]],
  ['sky', '台阶上捡得到', [ItemId.arenaCoin]],
  ['home', '种下去，等一等', [...crops, ...animals].map(({ yields }) => yields)],
  ['home', '家园商店有售', [...crops, ...animals].map(({ id }) => id)],
  ['home', '在魔法工坊里制作', workshopRecipes.map(([, , product]) => product)],
  ['transport', '走完这一趟就是你的', [ItemId.ore, ItemId.washStone, ItemId.crystal, ItemId.silver, ItemId.mysteryChest]],
  ['plain', '从废墟里一车车运回来', [Currency.wood, Currency.stone]],
  ['petCopy', '赢下试炼就能带回来', petCopies.flatMap(({ reward }) => reward.map(({ id }) => id))],
  ['goddess', '通过试炼，女神会记得你', [...goddessKinds.map((_, kind) => shardOfGoddess(kind)), ItemId.prayerFlower]],
  ['compose', '用低一级的宝石合成', betterJewels],
  ['convert', '用别的宝石转换', firstJewels],
  ['dwarf', '用迷宫币交换', sold(GoodsPage.maze)],
  ['honour', '用荣誉交换', sold(GoodsPage.honour)],
  ['friends', '用友情点交换', sold(GoodsPage.friendship)],
  ['shop', '用钻石购买', sold(GoodsPage.items)],
  ['hot', '成箱地买更划算', sold(GoodsPage.hot)],
  ['colours', '用彩钻换钻石', [diamond]],
];

/**
 * A function declaration, because `finds` above calls it while the module is still loading; a
 * `const` arrow down here would not exist yet. An item sold twice on a page comes back twice, and
 * the `Set` in `all` drops the double.
 */
function sold(page: GoodsPage) {
  return goods.filter((one) => one.page === page).map(({ item }) => item);
}

/**
 * The id is left out because it is known only once the whole list has been filtered. `func`
 * travels along for `functionOfSource` and is taken off before the row reaches the table.
 */
type Source = Omit<ObtainRow, 'id'> & { func: FuncOpen };

const sourceOf = (place: Place, describe: string, obtainItemId: number): Source => {
  // A place without a tab gets -1, not 0; one without a scene or npc gets '' and 0, which the
  // choice of `goType` reads as absent.
  const { name, func, screen, tab = -1, scene = '', npc = 0 } = place;
  // The npc is asked first, then the scene: the arena has both and becomes `screenAtNpc`, the pub
  // has only a scene and becomes `screenInScene`, and the friend list has neither and becomes
  // `screen`.
  return {
    ...{ obtainItemId, name, describe, func, goType: npc ? Jump.screenAtNpc : scene ? Jump.screenInScene : Jump.screen, iconid: `ui://Main/func_${func}` },
    ...{ dialogName: screen, panelIndex: tab, sceneName: scene, npcId: npc, guanKaId: '0', chapterId: 0 },
  };
};

/** What a dungeon may hold leads to the first one that does. */
const inCampaign = new Map(
  Object.values(campaignRows).reverse().flatMap((level) => level.Item.split(',').map((item) => [Number(item), level])),
);
/**
 * `inCampaign` is filled from the last level to the first, so the earliest level overwrites the
 * later ones. The level's name is added to the place's, which keeps these apart from the plain 战役
 * entry when doubles are removed. The second spread must come last, as it replaces the jump, level
 * and chapter that `sourceOf` set.
 */
const treasures = [...inCampaign].map(([item, { ID, DungeonId, Name }]): Source => ({
  ...sourceOf({ ...places.campaign, name: `战役·${Name}` }, '翻开通关后的卡牌', item),
  ...{ goType: Jump.campaignLevel, guanKaId: String(ID), chapterId: DungeonId },
}));

/**
 * Equipment gets no sources, though a dungeon may hold it. Each id in `finds` and in the
 * campaign's rows must exist in `items`, or this throws while loading.
 */
const isPiece = (id: number) => items[id].Type === ItemBaseType.equip;
/** Each place once for a thing. */
const all = [...finds.flatMap(([place, words, things]) => [...new Set(things)].map((id) => sourceOf(places[place], words, id))), ...treasures]
  .filter(({ obtainItemId }) => !isPiece(obtainItemId))
  .filter((one, i, list) => i === list.findIndex(({ obtainItemId, name }) => obtainItemId === one.obtainItemId && name === one.name));

/**
 * Ids are places in `all` counted from 1, and `functionOfSource` goes back with `id - 1`. Filter
 * or sort only before this point, or the two no longer match. A new entry in `finds` shifts the
 * ids of the sources after it, the treasures among them.
 */
export const sources: Table<ObtainRow> = Object.fromEntries(all.map(({ func, ...row }, i) => [i + 1, { id: i + 1, ...row }]));

/** What must be open to the hero before a source leads anywhere. */
export const functionOfSource = (id: number) => all[id - 1].func;

/**
 * Taken from the filtered list, so `QuickGo` is 1 only for things with at least one row in
 * `sources`; equipment gets 0.
 */
const found = new Set(all.map(({ obtainItemId }) => obtainItemId));
/** Their tips tell where they come from. */
export const findableItems: Table<ItemRow> = Object.fromEntries(
  Object.entries(items).map(([id, item]) => [id, { ...item, QuickGo: found.has(Number(id)) ? 1 : 0 }]),
);
