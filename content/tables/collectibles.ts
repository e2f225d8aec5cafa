import { ItemId } from '../../src/constants/items';
import type { ArtifactLevelRow, ArtifactRow, AttributeColumns, ShowcaseRow, Table } from '../../src/data/rows';
import type { Thing } from './items';
import { rows } from './rows';

export const scrollsADig = 40;
/** A site is called by its scroll's id and this. */
export const siteOffset = 7000;

/** They lead to places where one can dig, in the order of their ids. */
const scrolls: [name: string, color: string, quality: number, text: string][] = [
  ['力量卷轴', '#ff9a7a', 2, '画着一座采石场，岩壁上有拳头印。'],
  ['智力卷轴', '#8fb4ff', 2, '画着一间塌了一半的书房，灯还亮着。'],
  ['体质卷轴', '#8fe08a', 2, '画着一片老林子，树根下埋着东西。'],
  ['护甲卷轴', '#d0d8e8', 2, '画着一段古城墙，少了一块砖。'],
  ['暴击卷轴', '#ffd25a', 2, '画着一条暗巷，尽头有什么在反光。'],
  ['精良卷轴', '#7ac8ff', 3, '墨迹工整，连石头的影子都没画错。'],
  ['史诗卷轴', '#c89aff', 4, '展开时能听见远处有人在歌唱。'],
  ['传说卷轴', '#ffb84a', 5, '图上的路会自己改变，总算停下来了。'],
];

/** What an artifact mainly gives, and what comes with each of its levels; its tab in the showcase follows from it. */
interface Kind {
  gives: keyof AttributeColumns;
  name: string;
  extra: keyof AttributeColumns;
  extraName: string;
  extraWorth: number;
}
const kinds: Kind[] = [
  { gives: 'Power', name: '力量', extra: 'Attack', extraName: '物理攻击', extraWorth: 4 },
  { gives: 'Intellect', name: '智力', extra: 'MagicAttack', extraName: '魔法攻击', extraWorth: 4 },
  { gives: 'Physique', name: '体质', extra: 'Live', extraName: '生命', extraWorth: 40 },
  { gives: 'Armor', name: '护甲', extra: 'Defence', extraName: '物理防御', extraWorth: 3 },
  { gives: 'ForceHit', name: '暴击', extra: 'Penetrate', extraName: '穿透', extraWorth: 2 },
];

/** Four of each kind: two fine ones, an epic and a legend. */
const qualities = [3, 3, 4, 5];
// biome-ignore format: one artifact a line
const relics: [name: string, glyph: string, color: string, story: string][][] = [
  [
    ['老铁匠的锤', 'flat-hammer', '#d8a070', '锤柄被三代人的手磨得发亮。据说它敲过的钉子从不松动。'],
    ['沉船的舵轮', 'ship-wheel', '#c08a5a', '一艘沉船上唯一没有生锈的东西。满潮的夜里，它会自己转向家的方向。'],
    ['巨人的鞋扣', 'belt-buckles', '#d0b0f0', '原本扣在巨人的左脚上。如今是凡人能提起的最重的饰品。'],
    ['黎明之斧', 'battle-axe', '#ffc85a', '第一个劈开黑夜的人用过它。斧刃上至今留着一线晨光。'],
  ],
  [
    ['会叹气的书', 'open-book', '#a0c4f0', '翻到写错的那一页，它会轻轻叹气。借它的人很多，还它的人很少。'],
    ['四分之一星盘', 'astrolabe', '#9ad8e8', '只剩下一角，却仍指着同一颗星。那颗星已经熄灭一千年了。'],
    ['贤者的眼镜', 'spectacles', '#c8a0ff', '戴上它，什么都看得清清楚楚，除了自己的鼻尖。贤者找了它一辈子。'],
    ['永昼灯', 'lantern-flame', '#ffd87a', '灯油只在王国建立那年添过一次。它照亮的问题，总比答案多。'],
  ],
  [
    ['不空的水囊', 'waterskin', '#a8c890', '穿过沙漠的商队靠它活了下来。囊底总剩最后一口，谁也没喝到过。'],
    ['老橡树的心', 'oak-leaf', '#8fc46a', '树倒下以后，它还跳了七年。把耳朵贴上去，能听见春天。'],
    ['海龟王的背甲', 'turtle-shell', '#a890f0', '岛民曾以为它是一座小岛。直到它打了个喷嚏。'],
    ['泉水圣杯', 'holy-grail', '#ffd06a', '盛过世上第一眼泉水。喝过的人说，味道就像刚睡醒。'],
  ],
  [
    ['补过九次的盾', 'checked-shield', '#b8c4d8', '每一块补丁都来自不同的主人。他们都平安回了家。'],
    ['城墙的第一块砖', 'stone-wall', '#c8b8a0', '没有它，就没有后来的城。砌它的人顺手刻了个笑脸。'],
    ['守夜人的斗篷', 'cloak', '#b09af0', '披着它站一整夜也不会冷。口袋里永远有半块饼。'],
    ['不落之壁', 'shield-reflect', '#ffdc8a', '它挡下过一颗流星。星星后来道了歉。'],
  ],
  [
    ['缺口匕首', 'plain-dagger', '#d0d8e0', '那个缺口救过主人一命。从此他再也不肯把刀磨平。'],
    ['赌徒的骰子', 'perspective-dice-six', '#f0b0a0', '掷出过连续一百个六点。最后一次掷出了七点。'],
    ['鹰眼指环', 'eagle-emblem', '#c0a0f0', '戴上它能看清三里外的麻雀。麻雀也看得清你。'],
    ['流星箭头', 'broadhead-arrow', '#ffc04a', '射出去的那一箭至今没有落地。愿望倒是已经实现了。'],
  ],
];

export interface Artifact {
  id: number;
  fragment: number;
  kind: number;
  quality: number;
  name: string;
  glyph: string;
  color: string;
  story: string;
  /** Reached by its awakening. */
  lastLevel: number;
}

export const artifacts: Artifact[] = relics.flatMap((four, i) =>
  four.map(([name, glyph, color, story], j) => {
    const id = 65_000 + (i + 1) * 10 + j + 1;
    const quality = qualities[j];
    return { id, fragment: id + 1000, kind: i + 1, quality, name, glyph, color, story, lastLevel: quality + 2 };
  }),
);

/** Fragments for the step up to a level; the first composes it. */
const steps = [10, 10, 14, 18, 24, 32, 40];
const awakening = { 3: 30, 4: 40, 5: 60 } as Record<number, number>;
export const fragmentsFor = ({ lastLevel, quality }: Artifact, level: number) =>
  level === lastLevel ? awakening[quality] : steps[level - 1];

export type Gain = [attribute: keyof AttributeColumns, amount: number];
const worth = (quality: number) => 3 * (quality - 1);
const extraOf = ({ kind, quality }: Artifact, level: number) => kinds[kind - 1].extraWorth * quality * level;
const gift = 10;

/** What it gives at that level, its extra effect and its awakening included. */
export function gainsOf(artifact: Artifact, level: number): Gain[] {
  const { gives, extra } = kinds[artifact.kind - 1];
  if (level === 0) return [];
  const own: Gain[] = [
    [gives, worth(artifact.quality) * level],
    [extra, extraOf(artifact, level)],
  ];
  return level === artifact.lastLevel ? [...own, ['Captain', gift * (artifact.quality - 2)]] : own;
}

const upTo = <T>(last: number, prefix: string, make: (level: number) => T) =>
  Object.fromEntries(Array.from({ length: 7 }, (_, i) => [`${prefix}${i + 1}`, make(i + 1 <= last ? i + 1 : 0)]));

export const artifactRows: Table<ArtifactRow> = rows(
  artifacts.map((artifact) => {
    const { id, kind, quality, lastLevel } = artifact;
    const extra = (level: number) => (level ? `${kinds[kind - 1].extraName} +${extraOf(artifact, level)}` : '');
    const awakened = `觉醒后统帅 +${gift * (quality - 2)}`;
    return {
      id,
      ...upTo(lastLevel, 'ewai', extra),
      ...Object.fromEntries([5, 6, 7].map((level) => [`juexing${level}`, level === lastLevel ? awakened : ''])),
    } as ArtifactRow & { id: number };
  }),
);

export const artifactLevelRows: Table<ArtifactLevelRow> = rows(
  artifacts.map((artifact) => {
    const { id, fragment, lastLevel } = artifact;
    return {
      id,
      lv7: lastLevel,
      ...upTo(7, 'xiaohaoID', () => fragment),
      ...upTo(lastLevel - 1, 'shuliang', (level) => (level ? fragmentsFor(artifact, level) : 0)),
      shuliang7: fragmentsFor(artifact, lastLevel),
    } as unknown as ArtifactLevelRow;
  }),
);

/** One of each kind first. */
const byPlace = (a: Artifact, b: Artifact) => (a.id % 10) - (b.id % 10);

/** Each place to dig shows four artifacts that lie there: of one kind, or of one quality. */
export const sites: Artifact[][] = [
  ...kinds.map((_, i) => artifacts.filter(({ kind }) => kind === i + 1)),
  ...[3, 4, 5].map((wanted) => artifacts.filter(({ quality }) => quality === wanted).sort(byPlace)),
];
/** The showcase rows of the sites, in the order of their scrolls. */
const showcaseOf = [5, 6, 7, 8, 9, 4, 3, 2];
/** Behind the dragon's back: every legend, and what is nearly one. */
export const treasures = [...artifacts.filter(({ quality }) => quality === 5), ...artifacts.filter(({ quality }) => quality === 4).slice(0, 3)];

const showcase = (shown: readonly Artifact[]) =>
  Object.fromEntries(shown.map(({ id }, i) => [`ZSid${i + 1}`, id])) as unknown as ShowcaseRow;
export const showcaseRows: Table<ShowcaseRow> = {
  1: showcase(treasures),
  ...Object.fromEntries(sites.map((shown, i) => [showcaseOf[i], showcase(shown.slice(0, 4))])),
};

/** All of it as items. */
export const collectibles = {
  tickets: [
    ...scrolls.map(([name, color, quality, text], i): Thing => [ItemId.powerScroll + i, name, 'tied-scroll', color, quality, `${text}集齐${scrollsADig}张可挖掘一次。`]),
    [ItemId.boxTicket, '魔龙宝箱券', 'ticket', '#ff9a5a', 4, '盖着龙爪印的入场券，可以开启一次魔龙宝箱。'] satisfies Thing,
  ] as Thing[],
  artifacts: artifacts.flatMap(({ id, fragment, kind, quality, name, glyph, color, story }): Thing[] => [
    [id, name, glyph, color, quality, story, { Pram1: kind }],
    [fragment, `${name}碎片`, glyph, color, quality, story, { Pram1: 0 }],
  ]),
};
