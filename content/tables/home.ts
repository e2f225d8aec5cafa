// biome-ignore-all format: one of a kind a line
import { Currency, ItemId } from '../../src/constants/items';
import type { CatHomeRow, HomeStoreRow, Table } from '../../src/data/rows';
import type { Thing } from './items';

/** What the store sorts by; its drop-down names them in another order. */
export enum Kind {
  grain = 1,
  fruit = 2,
  flower = 3,
  poultry = 5,
  cattle = 6,
}

/** What is planted, or kept in a pen, and what it yields. */
export interface Growth {
  /** The item that is put in; its picture has the same number. */
  id: number;
  name: string;
  glyph: string;
  color: string;
  quality: number;
  text: string;
  kind: Kind;
  hours: number;
  price: number;
  /** From which level of the home on it is for sale. */
  from: number;
  yields: number;
  num: number;
  /** What its harvest teaches. */
  exp: number;
}

const growth = (...[id, name, glyph, color, quality, text, kind, hours, price, from, yields, num, exp]: [number, string, string, string, number, string, Kind, number, number, number, number, number, number]): Growth =>
  ({ id, name, glyph, color, quality, text, kind, hours, price, from, yields, num, exp });

export const crops: Growth[] = [
  growth(4010, '小麦种子', 'wheat', '#f2c04a', 1, '种在农场里，一顿饭的工夫就能收获。', Kind.grain, 1, 120, 1, ItemId.wheat, 6, 10),
  growth(4011, '甜瓜籽', 'plant-seed', '#8fd05a', 2, '给它浇水的时候，它会偷偷变甜。', Kind.fruit, 2, 260, 1, ItemId.melon, 5, 18),
  growth(4012, '香草籽', 'sprout', '#9ae08a', 2, '发芽之前就已经很香了。', Kind.flower, 3, 340, 2, ItemId.herb, 5, 26),
  growth(4013, '草莓苗', 'strawberry', '#ff7a7a', 2, '每一颗都觉得自己最红。', Kind.fruit, 4, 520, 3, ItemId.strawberry, 5, 34),
  growth(4014, '南瓜籽', 'pumpkin', '#ffa04a', 3, '长大后会做各种表情。', Kind.grain, 6, 820, 5, ItemId.pumpkin, 4, 50),
  growth(4015, '向日葵籽', 'sunflower', '#ffd24a', 3, '清晨会转过来跟你打招呼。', Kind.flower, 8, 1200, 7, ItemId.sunflower, 4, 66),
  growth(4016, '月光花种', 'lotus-flower', '#c8b0ff', 4, '只在没人看的时候开花。', Kind.flower, 12, 2000, 10, ItemId.moonPetal, 3, 100),
];

/** They stay, and want to be fed before each yield. */
export const animals: Growth[] = [
  growth(4511, '小鸡', 'rooster', '#ffe06a', 2, '毛茸茸的一团，跟着你走来走去。', Kind.poultry, 2, 1500, 2, ItemId.egg, 3, 20),
  growth(4512, '鸭子', 'duck', '#f4f0e0', 2, '走路的样子很神气，游泳的样子更神气。', Kind.poultry, 4, 2600, 3, ItemId.down, 3, 34),
  growth(4513, '绵羊', 'sheep', '#f8f0e4', 3, '一朵会吃草的云。', Kind.cattle, 6, 4200, 4, ItemId.wool, 3, 50),
  growth(4514, '奶牛', 'cow', '#f0e4d8', 3, '听见音乐会多产一杯奶。', Kind.cattle, 8, 6000, 5, ItemId.milk, 4, 66),
  growth(4515, '小猪', 'pig', '#ffb0b8', 4, '鼻子比藏宝图还灵。', Kind.cattle, 12, 9000, 8, ItemId.truffle, 1, 100),
];

type Good = [id: ItemId, name: string, glyph: string, color: string, quality: number, text: string];
const harvest: Good[] = [
  [ItemId.wheat, '小麦', 'wheat', '#ffd45a', 1, '金黄的麦穗，动物们都爱吃。'],
  [ItemId.melon, '甜瓜', 'watermelon', '#8fd05a', 2, '清甜解渴，怪怪吃下得 2000 经验。'],
  [ItemId.herb, '香草', 'herbs-bundle', '#8fd45a', 2, '幼兽最爱的零食，怪怪吃下得 3000 经验。'],
  [ItemId.strawberry, '草莓', 'strawberry', '#ff6a7a', 2, '还带着清晨的露水。'],
  [ItemId.pumpkin, '南瓜', 'pumpkin', '#ffa04a', 3, '抱回家要两只手。'],
  [ItemId.sunflower, '葵花', 'sunflower', '#ffd24a', 3, '一盘子晒足了的阳光。'],
  [ItemId.moonPetal, '月光花瓣', 'lotus-flower', '#c8b0ff', 4, '在暗处会轻轻发亮。'],
  [ItemId.milk, '鲜牛奶', 'milk-carton', '#e8f4ff', 1, '清晨刚挤的，还带着温度。'],
  [ItemId.wool, '羊毛', 'wool', '#f4ead8', 2, '蓬松柔软，抱着就想睡。'],
  [ItemId.egg, '鸡蛋', 'egg-clutch', '#ffe0a0', 2, '母鸡自己也吓了一跳。'],
  [ItemId.down, '鸭绒', 'feather', '#f4f0e0', 2, '吹一口气，能飞半个下午。'],
  [ItemId.truffle, '松露', 'super-mushroom', '#b08a6a', 4, '小猪舍不得吃，特地留给你的。'],
];

/** The workshop makes them of what the home yields. */
const made: [...Good, stamina?: number][] = [
  [ItemId.milkTea, '麦香奶茶', 'coffee-cup', '#e8c89a', 3, '喝下恢复 30 点体力，伙伴们也爱喝。', 30],
  [ItemId.berryTea, '草莓奶茶', 'coffee-cup', '#ffb0c0', 4, '喝下恢复 60 点体力，伙伴们抢着喝。', 60],
  [ItemId.magicBox, '魔法盒子', 'cardboard-box', '#c8a0f0', 4, '打开之前，里面什么都有可能。'],
  [ItemId.moonBox, '月光宝盒', 'magic-gate', '#ffd88a', 5, '用月光花瓣封口，只在打开时发光。'],
];
export const workshopRecipes: [id: number, isTea: boolean, product: ItemId, materials: [ItemId, number][], gold: number][] = [
  [505, true, ItemId.milkTea, [[ItemId.milk, 2], [ItemId.wheat, 3], [ItemId.melon, 1]], 300],
  [506, true, ItemId.berryTea, [[ItemId.milk, 3], [ItemId.strawberry, 4], [ItemId.herb, 2]], 600],
  [507, false, ItemId.magicBox, [[ItemId.wool, 2], [ItemId.sunflower, 2], [ItemId.egg, 3]], 1500],
  [508, false, ItemId.moonBox, [[ItemId.down, 3], [ItemId.moonPetal, 3], [ItemId.truffle, 1]], 4000],
];

const thing = ({ id, name, glyph, color, quality, text }: Growth): Thing => [id, name, glyph, color, quality, text];
export const homeThings = {
  seeds: crops.map(thing),
  animals: animals.map(thing),
  goods: [
    ...harvest.map((good): Thing => good),
    ...made.map(([id, name, glyph, color, quality, text, Pram1 = 0]): Thing => [id, name, glyph, color, quality, text, { Isuse: 1, Pram1 }]),
  ],
};

export const growths = [...crops, ...animals];
/** The store's goods carry their items' numbers, which no other page uses. */
export const homeStoreRows: Table<HomeStoreRow> = Object.fromEntries(
  growths.map(({ id, name, price, hours, num, from, kind }) => [id, { ID: id, Name: name, money: price, Time: hours, chanchu: String(num), kaiqi: from, leixing: kind }]),
);

/** A level for ever more that was harvested; it opens plots, pens and goods. */
export const highestHome = 18;
export const homeExp = (lv: number) => 40 + 45 * lv;
export const plotsAt = (lv: number) => Math.min(lv + 3, 18);
export const pensAt = (lv: number) => Math.min(1 + Math.ceil(lv / 2), 8);
/** From which level each of the home's features is open: farm, ranch, bonfire, cat house. */
export const homeFeatures = [1, 2, 3, 4];

export const bestLand = 10;
export const landPrice = (lv: number) => 60 * (lv + 1);
export const landNeeds = (lv: number) => lv + 2;

/** Cats come for five kinds of furniture in each of five corners of the room. */
const corners = ['垫子', '猫爬架', '小窝', '玩具', '食盆'];
const styles = ['朴素的', '舒服的', '花布', '豪华', '梦幻'];
const catGoods = ['木板', '麻绳', '绒布', '报纸', '棉花', '羽毛', '猫薄荷'];
export const firstCatGood = 1001;
export const catGoodsCount = catGoods.length;
/** How long until a cat comes, in minutes, by choice. */
export const catWaits = [30, 60, 120, 240, 480];
const catGold = [1400, 2200, 4500, 8500, 16_000];
const goldPrice = 1000;

const furniture = corners.flatMap((corner, i) =>
  styles.map((style, j): [number, CatHomeRow] => {
    const need = (k: number) => (j === 0 ? '' : `${firstCatGood + ((i + j + k) % (j > 2 ? catGoods.length : 4))}=${j + 1 - Math.floor(k / 2)}`);
    return [(i + 1) * 10_000 + j + 1, {
      Name: style + corner, ICON: `icon_${i + 1}_${j + 1}`, Bigimage: `thing_${i + 1}_${j + 1}`, GonsumptionGold: j === 0 ? goldPrice : 0,
      Material1: need(0), Material2: need(1), material3: need(2), ObtainGod: catGold[j], Quality: j + 1,
    }];
  }),
);
export const catRows: Table<CatHomeRow> = Object.fromEntries([
  ...furniture,
  ...catGoods.map((Name, i): [number, CatHomeRow] => [firstCatGood + i, { Name, ICON: '', Bigimage: '', GonsumptionGold: 0, Material1: '', Material2: '', material3: '', ObtainGod: 0, Quality: 1 }]),
]);

/** An hour at the fire in the evening, and what it gives every few seconds. */
export const fireLasts = 600;
export const fireStarts = 20;
export const fireEvery = 10;
export const boxContents = {
  [ItemId.magicBox]: [[Currency.gold, 12_000], [Currency.diamond, 30], [ItemId.luckyStone, 3]],
  [ItemId.moonBox]: [[Currency.gold, 40_000], [Currency.diamond, 120], [ItemId.blessedStone, 2]],
} as const;
