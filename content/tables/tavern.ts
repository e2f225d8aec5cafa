// biome-ignore-all format: one card or guest a line
import { SceneType } from '../../src/constants/battles';
import { AttributeType, ItemId } from '../../src/constants/items';
import type { CardRow, PubNpcRow, Table } from '../../src/data/rows';

/** What a card makes better in its own kind of battle. */
export type CardGift = 'attack' | 'defence' | 'health' | 'luck';

/**
 * Built in cardSets from a Line and its set. The id and from are worked out there from position,
 * so neither is typed by hand.
 */
export interface Card {
  id: number;
  name: string;
  /** Who is painted on it. */
  art: string;
  gift: CardGift;
  /** The tavern's level from which it is there. */
  from: number;
}

export interface CardSet {
  name: string;
  from: number;
  /**
   * Holds for the set as a whole: its cards share these battles, and a card has no list of its
   * own.
   */
  battles: readonly SceneType[];
  cards: Card[];
}

/**
 * Goes together with the length of percents and with describe1 to describe5 in cardRows; a change
 * to one means a change to the others.
 */
export const highestCard = 5;
/**
 * Level 1 stands first, so percentOf reads at lv - 1. Level 0 and levels above 5 find nothing
 * there and give 0.
 */
const percents = [2, 4, 6, 9, 12];
/**
 * Factor for luck alone: at level 3 an attack card gives 6%, a luck card 12%.
 */
const sharper = 2;
/** Criticals are rare: they grow faster. */
export const percentOf = (gift: CardGift, lv: number) => (percents[lv - 1] ?? 0) * (gift === 'luck' ? sharper : 1);
const effects: Record<CardGift, string> = { attack: '攻击', defence: '防御', health: '生命', luck: '暴击率' };

type Line = [name: string, art: string, gift: CardGift];

/**
 * Order matters here. A set's place gives the hundreds of its cards' ids and a card's place the
 * last digits, and picture names follow from the ids. New sets belong at the end; an insertion
 * would renumber those after it.
 */
const sets: [name: string, from: number, battles: SceneType[], cards: Line[]][] = [
  ['牛头', 1, [SceneType.common, SceneType.autoFight], [
    ['拱门的野猪', 'boar', 'attack'], ['守夜的灰狼', 'wolf', 'luck'], ['蘑菇掌柜', 'mushroom', 'health'], ['甜酒蜂后', 'bee', 'defence'],
  ]],
  ['不死', 3, [SceneType.maze], [
    ['提灯的阿飘', 'ghost', 'defence'], ['欠酒钱的剑客', 'skeleton', 'attack'], ['倒挂的哲人', 'bat', 'luck'], ['不肯退休的将军', 'boneGeneral', 'health'],
  ]],
  ['光明', 6, [SceneType.arena], [
    ['晨露小鹿', 'leafDeer', 'health'], ['第一面盾', 'guard', 'defence'], ['追风的少年', 'rider', 'luck'], ['云阙天鹿', 'skyStag', 'attack'],
  ]],
  ['黑暗', 9, [SceneType.battleLv], [
    ['织夜人', 'spider', 'defence'], ['翠鳞说客', 'snake', 'luck'], ['偷月亮的狐', 'moonFox', 'health'], ['九尾的秘密', 'foxSpirit', 'attack'],
  ]],
  ['上古', 12, [SceneType.boss], [
    ['记性最好的树', 'treant', 'health'], ['遗迹守门人', 'golem', 'defence'], ['沙下的王', 'sandKing', 'luck'], ['火山的心跳', 'lavaGolem', 'attack'],
  ]],
];

/**
 * Each further card of a set arrives two tavern levels later. The second card of the third set
 * gets id 302 and from 6 + 1 * 2 = 8; the last card of all gets 504 and 12 + 3 * 2 = 18.
 */
export const cardSets: CardSet[] = sets.map(([name, from, battles, cards], set) => ({
  name, from, battles,
  cards: cards.map(([title, art, gift], i) => ({ id: (set + 1) * 100 + i + 1, name: title, art, gift, from: from + i * 2 })),
}));

export const cardRows: Table<CardRow> = Object.fromEntries(
  cardSets.flatMap(({ cards }) => cards).map(({ id, name, gift }, i) => {
    // Here lv is an index from 0, hence the + 1. A luck card's fourth text says 18%. A sixth
    // percent would be dropped without an error.
    const [describe1, describe2, describe3, describe4, describe5] = percents.map((_, lv) => `${effects[gift]}提高${percentOf(gift, lv + 1)}%`);
    const picture = `kapai_${id}`;
    // The index i runs on through all sets, but as each has four cards, i % 4 starts afresh with
    // each set. Card 302 has i = 9 and so kuang_2.
    return [id, { name, SmallPicture: picture, BigPicture: picture, Quality: `kuang_${(i % 4) + 1}`, describe1, describe2, describe3, describe4, describe5 }];
  }),
);

export interface Guest {
  id: number;
  name: string;
  from: number;
  /** The favourite gift. */
  likes: ItemId;
  /** What each level of friendship gives. */
  attribute: AttributeType;
  gain: number;
  greeting: string;
  /** For the day's chat. */
  story: string;
}

export const guests: Guest[] = [
  {
    id: 1, name: '老板娘红豆', from: 1, likes: ItemId.tea, attribute: AttributeType.hp, gain: 40,
    greeting: '来啦？老位置给你留着。凳子腿我刚垫平，放心坐。',
    story: '昨晚有位客人付不起酒钱，留下了一首歌。歌我听不懂，不过今早的面包发得特别好。',
  },
  {
    id: 2, name: '蜜罐药师', from: 2, likes: ItemId.honeyCake, attribute: AttributeType.physicalDefense, gain: 6,
    greeting: '嘘，小声点，我的药在打瞌睡。你要不要闻闻？……算了，还是别闻。',
    story: '良药苦口？那是他们没放蜜。我师父说放蜜的药不灵，可来找我的病人，个个都肯把药喝完。',
  },
  {
    id: 3, name: '赶路的琴师', from: 5, likes: ItemId.oldScore, attribute: AttributeType.magicAttack, gain: 6,
    greeting: '我只停一晚。……这话我已经说了三年，你别笑。',
    story: '有一段旋律我总也弹不完。昨夜风从海上来，把最后一句吹给了我。你听——哎，又忘了。',
  },
  {
    id: 4, name: '独眼船长', from: 8, likes: ItemId.seaChart, attribute: AttributeType.physicalAttack, gain: 6,
    greeting: '小家伙，船沉过七次的人才配坐这张桌子。你呢？……行，先站着听。',
    story: '世上最远的那座岛，地图上没有。我见过它一次，它也见过我。我们约好了，谁先老谁先去找对方。',
  },
  {
    id: 5, name: '守月人', from: 11, likes: ItemId.moonWine, attribute: AttributeType.criticalStrike, gain: 4,
    greeting: '今晚的月亮，比昨晚多走了半步。除了我，大概没人发现。',
    story: '你知道月亮为什么会缺吗？它把光借给了迷路的人。别担心，他们一到家，就都还回来了。',
  },
];

/**
 * Only the words and the picture go into the row, keyed by guest id. The favourite gift, the
 * attribute and its gain stay in guests.
 */
export const guestRows: Table<PubNpcRow> = Object.fromEntries(
  guests.map(({ id, name, greeting, story }) => [id, { name, BigPicture: `keren_${id}`, dialogue: greeting, dialogue1: story }]),
);
