import { ItemBaseType } from '../../src/constants/game';
import type { AttributeColumns, ItemRow, Table } from '../../src/data/rows';
import { rows } from './rows';

/** The glyph and the colour that an item's picture is painted from, under its number. */
export const itemIcons: Record<number, [glyph: string, color: string]> = {};

let nextIcon = 1;
/** Items that look alike share one picture. */
function icon(glyph: string, color: string) {
  const known = Object.entries(itemIcons).find(([, [name, tone]]) => name === glyph && tone === color);
  if (known) return Number(known[0]);
  itemIcons[nextIcon] = [glyph, color];
  return nextIcon++;
}

type Thing = [id: number, name: string, glyph: string, color: string, quality: number, text: string, change?: Partial<ItemRow>];

const usable = { Isuse: 1 };
const findable = { QuickGo: 1 };

// biome-ignore format: one item a line
const things: Record<string, Thing[]> = {
  [ItemBaseType.currency]: [
    [1, '经验', 'star-medal', '#8fd0ff', 3, '让英雄不断成长的历练。'],
    [2, '金币', 'two-coins', '#ffc93c', 2, '晨曦大陆通行的货币。', findable],
    [3, '体力', 'lightning-helix', '#ffe05a', 2, '出发冒险所需的精力。'],
    [4, '钻石', 'cut-diamond', '#7ae0ff', 4, '稀有而闪亮，几乎什么都能换到。', findable],
    [5, '战魂', 'soul', '#9af0e0', 4, '训练部队所需的勇气结晶。'],
    [6, '彩钻', 'emerald', '#ff9ae0', 5, '流光溢彩的珍贵宝石。'],
    [9, '声望', 'laurels', '#ffe08a', 3, '人们对你的敬意。'],
    [10, '光晶', 'crystal-shine', '#fff0a0', 3, '神学院用它研究古老的学问。'],
    [14, '木材', 'log', '#c98f5a', 1, '建造房屋的木料。'],
    [15, '石材', 'stone-block', '#c9b8a8', 1, '建造房屋的基石。'],
    [21, '挑战券', 'ticket', '#ffb07a', 3, '凭券可额外挑战一次。'],
    [23, '竞技币', 'token', '#e0c07a', 3, '竞技场中赢得的代币。'],
    [26, '晨曦币', 'coins', '#ffd27a', 5, '商会流通的特别货币。'],
  ],
  [ItemBaseType.consumable]: [
    [8, '开孔器', 'drill', '#c9d4e4', 3, '在装备上开出镶嵌孔。', findable],
    [101, '幸运石', 'clover', '#8fe06a', 3, '强化时提高成功率。'],
    [102, '洗炼石', 'crystal-growth', '#c08aff', 3, '重新激发装备的附加属性。'],
    [2001, '小体力药水', 'square-bottle', '#8fe06a', 2, '恢复 20 点体力。', { ...usable, Pram1: 20 }],
    [2002, '大体力药水', 'potion-ball', '#5ab4ff', 3, '恢复 60 点体力。', { ...usable, Pram1: 60 }],
    [2003, '金币袋', 'swap-bag', '#ffc93c', 2, '打开可获得 5000 金币。', { ...usable, Pram1: 5000 }],
    [2004, '经验卷轴', 'scroll-unfurled', '#f4d89a', 3, '阅读后获得 2000 经验。', { ...usable, Pram1: 2000 }],
    [2005, '冒险者礼盒', 'present', '#ff7a8a', 4, '里面装着给新人的心意。', usable],
    [2006, '神秘宝箱', 'locked-chest', '#e0954a', 5, '不知道里面会有什么……', usable],
  ],
  [ItemBaseType.favorableItem]: [
    [3001, '清茶', 'teapot', '#8fc8a0', 2, '酒馆客人喜欢的茶。'],
    [3002, '蜜糖糕', 'cake-slice', '#ffc07a', 3, '甜而不腻。'],
    [3003, '古琴谱', 'scroll-quill', '#e0d0a0', 4, '失传已久的乐谱。'],
  ],
  [ItemBaseType.strengthenStone]: [
    [3501, '强化石', 'ore', '#9ab8d4', 2, '强化装备的材料。', findable],
    [3502, '高级强化石', 'minerals', '#c08aff', 4, '强化高级装备的材料。', findable],
  ],
  [ItemBaseType.farmGoods]: [
    [4001, '小麦种子', 'wheat', '#f2c04a', 1, '种在农场里，过些时候就能收获。'],
    [4002, '甜瓜', 'watermelon', '#8fd05a', 2, '清甜解渴。'],
    [4003, '香草', 'herbs-bundle', '#8fd45a', 2, '幼兽最爱的零食。'],
  ],
  [ItemBaseType.jewel]: [
    [5001, '红曜石', 'gems', '#ff7a6a', 3, '镶嵌后提升攻击。', { Attack: 30 }],
    [5002, '碧玺', 'emerald', '#6fe08a', 3, '镶嵌后提升生命。', { Live: 300 }],
    [5003, '蓝晶', 'crystal-shine', '#7ab8ff', 3, '镶嵌后提升防御。', { Defence: 30 }],
  ],
  [ItemBaseType.petGorwConsume]: [[5501, '灵兽果', 'shiny-apple', '#ff8a6a', 3, '灵兽吃了会长大。']],
  [ItemBaseType.runeStone]: [[6001, '符文石·炎', 'rune-stone', '#ff8a5a', 4, '刻有火焰符文的石头。']],
  [ItemBaseType.shengQiSuiPian]: [[6501, '神器碎片', 'broken-tablet', '#ffe08a', 4, '集齐后可唤醒沉睡的神器。']],
  [ItemBaseType.buildSpeedUpCard]: [[7001, '建造加速卡', 'sands-of-time', '#9ae0ff', 3, '使建造时间缩短一小时。', { Pram2: 3600 }]],
  [ItemBaseType.weaponMaterial]: [[7501, '兵装精粹', 'anvil-impact', '#ffb07a', 4, '打造兵装所需的精华。']],
};

interface Slot {
  position: number;
  names: string[];
  glyph: [warrior: string, archer: string, mage: string];
  bonus: (tier: number, job: number) => AttributeColumns;
}

const tierNames = ['朴素', '精制', '苍岚', '紫曜', '烈阳', '传世'];
const tierColors = ['#cfd6de', '#9fd48a', '#8fc4f0', '#c9a0f0', '#ffb45a', '#ff8a7a'];
const power = (tier: number, base: number) => Math.round(base * 1.7 ** tier);

const slots: Slot[] = [
  { position: 1, names: ['长剑', '猎弓', '法杖'], glyph: ['broadsword', 'pocket-bow', 'wizard-staff'], bonus: (tier, job) => (job === 3 ? { MagicAttack: power(tier, 24) } : { Attack: power(tier, 24) }) },
  { position: 2, names: ['头盔', '羽帽', '法冠'], glyph: ['visored-helm', 'robin-hood-hat', 'pointy-hat'], bonus: (tier) => ({ Live: power(tier, 90), Defence: power(tier, 5) }) },
  { position: 3, names: ['战甲', '猎装', '法袍'], glyph: ['breastplate', 'leather-armor', 'robe'], bonus: (tier) => ({ Defence: power(tier, 14), MagicDefence: power(tier, 12) }) },
  { position: 4, names: ['项链', '项链', '项链'], glyph: ['gem-pendant', 'gem-pendant', 'gem-pendant'], bonus: (tier) => ({ Live: power(tier, 60), ForceHit: power(tier, 3) }) },
  { position: 5, names: ['指环', '指环', '指环'], glyph: ['ring', 'ring', 'ring'], bonus: (tier, job) => (job === 3 ? { MagicAttack: power(tier, 9) } : { Attack: power(tier, 9) }) },
  { position: 6, names: ['护符', '护符', '护符'], glyph: ['rune-stone', 'feather', 'crystal-shine'], bonus: (tier) => ({ Parry: power(tier, 4), Tenacity: power(tier, 4) }) },
];

/** An equipment's id: 3, job, slot kind, then the tier in two digits. */
export const equipmentId = (job: number, position: number, tier: number) => 30000 + job * 1000 + position * 100 + tier;
export const tierLevel = (tier: number) => (tier === 1 ? 1 : (tier - 1) * 10);

function equipment(): ItemRow[] {
  return [1, 2, 3].flatMap((job) =>
    slots.flatMap(({ position, names, glyph, bonus }) =>
      tierNames.map((tierName, i) => ({
        ID: equipmentId(job, position, i + 1),
        name: tierName + names[job - 1],
        Discribe: `需要等级 ${tierLevel(i + 1)}。${i > 2 ? '流传已久的名品。' : '工匠用心打造。'}`,
        Icon: icon(glyph[job - 1], tierColors[i]),
        Quality: i + 1,
        Type: ItemBaseType.equip,
        position,
        NeedLevel: tierLevel(i + 1),
        Job: String(job),
        price: power(i, 60),
        Transform: i > 2 ? 1 : 0,
        QuickGo: 0,
        ...bonus(i, job),
      })),
    ),
  );
}

export const items: Table<ItemRow> = rows([
  ...Object.entries(things).flatMap(([type, list]) =>
    list.map(([ID, name, glyph, color, Quality, Discribe, change]) => ({
      ID, name, Discribe, Icon: icon(glyph, color), Quality, Type: Number(type), price: Quality * 50, ...change,
    })),
  ),
  ...equipment(),
]);
