import { Job } from '../../src/constants/figures';
import { Currency, EquipStoneType, ItemBaseType, ItemId, JewelType } from '../../src/constants/items';
import type { AttributeColumns, ItemRow, Table } from '../../src/data/rows';
import { runeStones } from '../art/runes';
import { weaponGoods } from './ancientWeapons';
import { collectibles } from './collectibles';
import { fashionItems } from './fashions';
import { goddessGoods } from './goddessGoods';
import { homeThings } from './home';
import { mountGoods } from './mounts';
import { petGoods } from './petGoods';
import { rows } from './rows';

/** The glyph and the colour that an item's picture is painted from, under its number. */
export const itemIcons: Record<number, [glyph: string, color: string]> = {};

/** Every item has a picture under its own number, since some screens ask for it so. */
function icon(id: number, glyph: string, color: string) {
  itemIcons[id] = [glyph, color];
  return id;
}

export type Thing = [id: number, name: string, glyph: string, color: string, quality: number, text: string, change?: Partial<ItemRow>];

const runeStone = (id: number, sign: string, text: string): Thing => {
  const [glyph, color] = runeStones[id];
  return [id, `符文石·${sign}`, glyph, color, 4, `${text}可学习或升级符文。`];
};

const usable = { Isuse: 1 };
/** Comes in heaps and is opened all at once. */
const emptied = { ...usable, QuickUse: 1 };

// biome-ignore format: one item a line
const things: Record<string, Thing[]> = {
  [ItemBaseType.currency]: [
    [Currency.experience, '经验', 'star-medal', '#8fd0ff', 3, '让英雄不断成长的历练。'],
    [Currency.gold, '金币', 'two-coins', '#ffc93c', 2, '晨曦大陆通行的货币。'],
    [Currency.stamina, '体力', 'lightning-helix', '#ffe05a', 2, '出发冒险所需的精力。'],
    [Currency.diamond, '钻石', 'cut-diamond', '#7ae0ff', 4, '稀有而闪亮，几乎什么都能换到。'],
    [Currency.soul, '战魂', 'soul', '#9af0e0', 4, '训练部队所需的勇气结晶。'],
    [Currency.colourDiamond, '彩钻', 'emerald', 'lilac', 5, '流光溢彩的珍贵宝石。'],
    [Currency.honour, '荣誉', 'laurels', '#ffe08a', 3, '强者之间的敬意，在荣誉商店换得到好东西。'],
    [ItemId.lightCrystal, '光晶', 'crystal-shine', '#fff0a0', 3, '神学院用它研究古老的学问。'],
    [ItemId.magicDust, '魔尘', 'powder', '#d8a8ff', 3, '酒馆里的故事讲完以后，落在桌上的那一点光。'],
    [Currency.wood, '木材', 'log', '#c98f5a', 1, '建造房屋的木料。'],
    [Currency.stone, '石材', 'stone-block', '#c9b8a8', 1, '建造房屋的基石。'],
    [ItemId.arenaCoin, '竞技币', 'token', '#e0c07a', 3, '竞技场中赢得的代币。'],
    [Currency.friendship, '友情点', 'hearts', '#ff9ab4', 3, '朋友之间的心意，攒多了能换礼物。'],
    [Currency.points, '积分', 'star-medal', '#ffc95a', 3, '老主顾的记号，神秘商店认得它。'],
    [ItemId.money, '元', 'coins', '#ffd27a', 5, '在手机的商店里付款。'],
  ],
  [ItemBaseType.consumable]: [
    [ItemId.drill, '开孔器', 'drill', '#c9d4e4', 3, '在装备上开出镶嵌孔。'],
    [ItemId.staminaPotion, '小体力药水', 'square-bottle', '#8fe06a', 2, '恢复 20 点体力。', { ...usable, Pram1: 20 }],
    [ItemId.largeStaminaPotion, '大体力药水', 'potion-ball', '#5ab4ff', 3, '恢复 60 点体力。', { ...usable, Pram1: 60 }],
    [ItemId.goldBag, '金币袋', 'swap-bag', '#ffc93c', 2, '打开可获得 5000 金币。', { ...emptied, Pram1: 5000 }],
    [ItemId.expScroll, '经验卷轴', 'scroll-unfurled', '#f4d89a', 3, '阅读后获得 2000 经验。', { ...emptied, Pram1: 2000 }],
    [ItemId.followersBox, '知己礼盒', 'present', '#8fe0a0', 4, '送给常来看看的朋友，里面总有用得上的东西。', usable],
    [ItemId.giftBox, '冒险者礼盒', 'present', '#ff7a8a', 4, '里面装着给新人的心意。', emptied],
    [ItemId.mazeKey, '迷宫钥匙', 'skeleton-key', '#c8b4ff', 4, '插进迷宫的大门，这一趟获得双倍经验。'],
    [ItemId.mazeCoin, '迷宫币', 'token', '#d8a86a', 3, '矮人留在迷宫里的零钱，只有商城的矮人肯收。'],
    [ItemId.permit, '运输证', 'passport', '#7ac0a0', 3, '盖着港口的大印。车场的管事见了它，就会再牵一辆车出来。'],
    [ItemId.brocade, '云锦', 'rolled-cloth', '#f79ab8', 4, '织进了晨霞的料子，裁缝看一眼就知道该做什么。'],
    [ItemId.mysteryChest, '神秘宝箱', 'locked-chest', '#e0954a', 5, '不知道里面会有什么……', emptied],
    ...collectibles.tickets,
  ],
  [ItemBaseType.favorableItem]: [
    [ItemId.tea, '清茶', 'teapot', '#8fc8a0', 2, '酒馆客人喜欢的茶。第三泡最香。'],
    [ItemId.honeyCake, '蜜糖糕', 'cake-slice', '#ffc07a', 3, '甜而不腻，送人之前最好别先尝。'],
    [ItemId.oldScore, '古琴谱', 'scroll-quill', '#e0d0a0', 4, '失传已久的乐谱，懂的人会热泪盈眶。'],
    [ItemId.moonWine, '月光酒', 'wine-bottle', '#c89aff', 5, '只在满月之夜开坛，整条街都闻得到。'],
    [ItemId.fireflyJar, '萤火虫灯', 'lantern-flame', '#e8ff8a', 4, '怪怪森林里借来的一点光，天亮前记得放它们回去。'],
    [ItemId.conch, '海螺号', 'nautilus-shell', '#ffb8a0', 2, '埋在土里也没忘记海的声音。'],
    [ItemId.pocketWatch, '铜怀表', 'pocket-watch', '#ffd27a', 3, '停在很久以前的某个清晨，擦一擦又走了。'],
    [ItemId.seaChart, '古航海图', 'treasure-map', '#e8c48a', 4, '画着一座如今哪儿也找不到的岛。'],
  ],
  [ItemBaseType.strengthenStone]: [
    [ItemId.luckyStone, '幸运石', 'clover', '#8fe06a', 3, '强化时放上一颗，成功率提高 20%。', { SonType: EquipStoneType.luckyStone }],
    [ItemId.blessedStone, '天佑石', 'clover', '#ffe27a', 5, '强化时放上一颗，成功率提高 50%。', { SonType: EquipStoneType.luckyStone }],
    [ItemId.washStone, '洗练石', 'crystal-growth', '#c08aff', 3, '重新激发装备的附加属性。', { SonType: EquipStoneType.xilianStone }],
    [ItemId.ore, '精铁矿', 'ore', '#9ab8d4', 2, '打造装备的材料。'],
    [ItemId.silver, '秘银矿', 'minerals', '#dff4ff', 4, '打造上等装备的材料。'],
    [ItemId.crystal, '淬炼结晶', 'crystal-bars', '#ffb46a', 3, '淬炼装备部位的材料，分解装备可得。'],
  ],
  [ItemBaseType.farmGoods]: homeThings.seeds,
  [ItemBaseType.pastureGoods]: homeThings.animals,
  [ItemBaseType.magicWorkshopComposition]: [
    [4701, '星尘', 'powder-bag', '#c8b4ff', 3, '魔法工坊的基础材料，打喷嚏时请远离。'],
    [4702, '龙息瓶', 'potion-of-madness', '#ff8a5a', 5, '封着一口真正的龙息。千万别摇。'],
    ...homeThings.goods,
    [ItemId.cookie, '麦香饼干', 'cookie', '#f2c04a', 2, '刚出炉的，怪怪闻着味儿就来了，吃下得 1000 经验。'],
  ],
  [ItemBaseType.runeStone]: [
    runeStone(ItemId.flameStone, '炎', '刻有火焰符文的石头，冬天可以暖手。'),
    runeStone(ItemId.frostStone, '霜', '刻有冰霜符文的石头，夏天可以冰茶。'),
    runeStone(ItemId.thunderStone, '雷', '刻有雷电符文的石头，梳头时请放远些。'),
    runeStone(ItemId.windStone, '岚', '刻有疾风符文的石头，不压住就会自己滚走。'),
    runeStone(ItemId.rockStone, '岩', '刻有山岩符文的石头，比看起来重得多。'),
    runeStone(ItemId.springStone, '泉', '刻有清泉符文的石头，总是湿漉漉的。'),
    runeStone(ItemId.shadowStone, '影', '刻有暗影符文的石头，天黑以后很难找到。'),
    runeStone(ItemId.poisonStone, '毒', '刻有毒牙符文的石头，摸过之后记得洗手。'),
    runeStone(ItemId.courageStone, '勇', '刻有雄狮符文的石头，握着它不会怕黑。'),
    runeStone(ItemId.dawnStone, '曦', '刻有晨曦符文的石头，每天清晨都会亮一下。'),
    [ItemId.starSand, '星砂石', 'powder', '#d8c4ff', 3, '没有刻字的碎石，任何符文都能吞噬它来成长。'],
  ],
  [ItemBaseType.wenShen]: [
    [ItemId.ink, '纹身染料', 'quill-ink', '#7ab0f0', 3, '描绘身体雕文的染料。据说半夜会自己嚎叫。'],
    [ItemId.goldenInk, '高级纹身染料', 'quill-ink', '#ffd04a', 5, '掺了龙血与金粉，描出的雕文更加有力。'],
  ],
  [ItemBaseType.decomposeEquip]: [
    [ItemId.rustyBlade, '锈蚀的兵刃', 'rusty-sword', '#b98a5a', 2, '已经不能用了，但铁还是好铁。'],
    [9002, '残破的古盾', 'broken-shield', '#8fa4c4', 3, '上面的纹章早已失传。'],
  ],
  [ItemBaseType.shengQiSuiPian]: collectibles.artifacts,
  [ItemBaseType.playerTitle]: [[6801, '称号·初出茅庐', 'ribbon-medal', '#9adf7a', 2, '每一位传奇，都曾初出茅庐。']],
  [ItemBaseType.buildSpeedUpCard]: [
    [ItemId.speedCard, '建造加速卡', 'sands-of-time', '#9ae0ff', 3, '使建造时间缩短一小时。工匠们说，是钟走快了。', { Pram2: 3600 }],
    [ItemId.shortSpeedCard, '茶歇加速卡', 'hourglass', '#b4f08a', 2, '使建造时间缩短十分钟。少喝一杯茶而已。', { Pram2: 600 }],
  ],
};

interface Gem {
  attribute: keyof AttributeColumns;
  gives: string;
  name: string;
  glyph: string;
  color: string;
  /** What the first level gives; each further one nearly doubles it. */
  worth: number;
}

export const highestJewel = 6;
const gems: Gem[] = [
  { attribute: 'Attack', gives: '物理攻击', name: '红曜石', glyph: 'fire-gem', color: '#ff7a6a', worth: 12 },
  { attribute: 'Live', gives: '生命', name: '碧玺', glyph: 'emerald', color: '#6fe08a', worth: 120 },
  { attribute: 'Defence', gives: '物理防御', name: '蓝晶', glyph: 'saphir', color: '#7ab8ff', worth: 10 },
  { attribute: 'MagicAttack', gives: '魔法攻击', name: '紫水晶', glyph: 'amethyst', color: '#c99aff', worth: 12 },
  { attribute: 'MagicDefence', gives: '魔法防御', name: '月长石', glyph: 'rupee', color: '#d8ecff', worth: 10 },
  { attribute: 'ForceHit', gives: '暴击', name: '黄玉', glyph: 'topaz', color: '#ffd25a', worth: 4 },
  { attribute: 'Penetrate', gives: '穿透', name: '金刚石', glyph: 'diamond-hard', color: '#f4fbff', worth: 4 },
  { attribute: 'Parry', gives: '格挡', name: '琥珀', glyph: 'amber-mosquito', color: '#ffab4a', worth: 4 },
];

export const gemKinds = gems.length;
/** The first levels of the first three have been about for longest. */
export const jewelId = (kind: number, level: number): ItemId => (level === 1 && kind < 3 ? 5001 + kind : 5010 + kind * 10 + level);

/** Strengthens the blows of a hero of that calling. */
export function attackJewel(job: number, level: number): ItemId {
  const wanted = job === Job.FaShi ? 'MagicAttack' : 'Attack';
  return jewelId(gems.findIndex(({ attribute }) => attribute === wanted), level);
}

/** Jewels of one level may become each other. */
function jewels(): ItemRow[] {
  return gems.flatMap(({ attribute, gives, name, glyph, color, worth }, kind) =>
    Array.from({ length: highestJewel }, (_, i) => {
      const [ID, level] = [jewelId(kind, i + 1), i + 1];
      return {
        ID, name: `${level}级${name}`, Icon: icon(ID, glyph, color), Quality: level, Type: ItemBaseType.jewel,
        SonType: JewelType.playerJewel, Discribe: `镶嵌后${gives}+${Math.round(worth * 1.9 ** i)}`, price: 40 * 3 ** i,
        Transform: 200 + level, [attribute]: Math.round(worth * 1.9 ** i),
      };
    }),
  );
}

interface Slot {
  position: number;
  names: string[];
  glyph: [warrior: string, archer: string, mage: string];
  bonus: (tier: number, job: number) => AttributeColumns;
}

/** What is told of each tier. */
const tierTexts = [
  '学徒的习作，胜在结实。',
  '工匠用心打造，边角都磨得圆润。',
  '苍岚山谷的矿石所铸，握久了会有风声。',
  '紫曜星坠落之夜锻成，暗处微微发光。',
  '在正午的烈阳下淬火，一年只成三件。',
  '历代英雄传承之物，上一位主人至今仍被传唱。',
];
const tierNames = ['朴素', '精制', '苍岚', '紫曜', '烈阳', '传世'];
/** What it is made of: leather, bronze, steel, gold, sky glass, star silver. The frame tells the quality. */
const tierColors = ['#b98455', '#e09a4a', '#dfe8f2', '#ffd23c', '#7fdcff', '#fff3c4'];
const power = (tier: number, base: number) => Math.round(base * 1.7 ** tier);

const slots: Slot[] = [
  { position: 1, names: ['长剑', '猎弓', '法杖'], glyph: ['broadsword', 'pocket-bow', 'orb-wand'], bonus: (tier, job) => (job === 3 ? { MagicAttack: power(tier, 24) } : { Attack: power(tier, 24) }) },
  { position: 2, names: ['头盔', '羽帽', '法冠'], glyph: ['visored-helm', 'robin-hood-hat', 'tiara'], bonus: (tier) => ({ Live: power(tier, 90), Defence: power(tier, 5) }) },
  { position: 3, names: ['战甲', '猎装', '法袍'], glyph: ['breastplate', 'leather-armor', 'robe'], bonus: (tier) => ({ Defence: power(tier, 14), MagicDefence: power(tier, 12) }) },
  { position: 4, names: ['项链', '项链', '项链'], glyph: ['gem-pendant', 'gem-pendant', 'gem-pendant'], bonus: (tier) => ({ Live: power(tier, 60), ForceHit: power(tier, 3) }) },
  { position: 5, names: ['指环', '指环', '指环'], glyph: ['ring', 'ring', 'ring'], bonus: (tier, job) => (job === 3 ? { MagicAttack: power(tier, 9) } : { Attack: power(tier, 9) }) },
  { position: 6, names: ['护符', '护符', '护符'], glyph: ['rune-stone', 'feather', 'crystal-shine'], bonus: (tier) => ({ Parry: power(tier, 4), Tenacity: power(tier, 4) }) },
];

/** An equipment's id: 3, job, slot kind, then the tier in two digits. */
export const equipmentId = (job: number, position: number, tier: number): ItemId => 30000 + job * 1000 + position * 100 + tier;
export const tierLevel = (tier: number) => (tier === 1 ? 1 : (tier - 1) * 10);
/** The best that a hero of that level can wear. */
export const tierFor = (lv: number) => Math.min(1 + Math.floor(lv / 10), tierNames.length);
export const kindsOfPieces = slots.length;

function piece(job: number, { position, names, glyph, bonus }: Slot, i: number): ItemRow {
  return {
    ID: equipmentId(job, position, i + 1),
    name: tierNames[i] + names[job - 1],
    Discribe: tierTexts[i],
    Icon: icon(equipmentId(job, position, i + 1), glyph[job - 1], tierColors[i]),
    Quality: i + 1,
    Type: ItemBaseType.equip,
    position,
    NeedLevel: tierLevel(i + 1),
    Job: String(job),
    price: power(i, 60),
    // Fine pieces of one tier and calling may become each other.
    Transform: i > 2 ? job * 10 + i : 0,
    ...bonus(i, job),
  };
}

/** Beside the tiers: the city's thanks to a newcomer who stood up for it. He looks like somebody in it long before he can wear the second tier. */
export const guardsTier = tierNames.length + 1;
function guardsPiece(job: number, slot: Slot): ItemRow {
  const change = { ID: equipmentId(job, slot.position, guardsTier), name: `守城${slot.names[job - 1]}`, NeedLevel: 2 };
  return { ...piece(job, slot, 1), ...change, Discribe: '城卫队的旧库存，秦铮亲手擦亮的。', ...slot.bonus(0.5, job) };
}

const callings = [1, 2, 3];
const equipment = () => [
  ...callings.flatMap((job) => slots.flatMap((slot) => tierNames.map((_, i) => piece(job, slot, i)))),
  ...callings.flatMap((job) => [slots[0], slots[2]].map((slot) => guardsPiece(job, slot))),
];

/** Money isn't sold. */
const priceOf = (type: ItemBaseType, quality: number) => (type === ItemBaseType.currency ? 0 : quality * 50);

export const items: Table<ItemRow> = rows([
  ...[things, petGoods, mountGoods, weaponGoods, goddessGoods].flatMap(Object.entries<Thing[]>).flatMap(([type, list]) =>
    list.map(([ID, name, glyph, color, Quality, Discribe, change]) => ({
      ID, name, Discribe, Icon: icon(ID, glyph, color), Quality, Type: Number(type), price: priceOf(Number(type), Quality), ...change,
    })),
  ),
  ...jewels(),
  ...equipment(),
  ...fashionItems,
]);
