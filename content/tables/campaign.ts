/*
 * Turns the chapters drawn in the art catalogue and the monsters listed here into the tables of
 * the campaign. Chapters and dwellers are matched by order, and levelsOf joins them into one flat
 * list of dungeons. Campaign rows, dungeon rows and fight stages all come from that list, so their
 * ids agree. Each monster of a dungeon is a fight of its own, with a normal and a heroic stage.
 */
import { ItemId } from '../../src/constants/items';
import type { CampaignDataRow, CampaignRow, ChapterRow, Table } from '../../src/data/rows';
import { chapters, type Level } from '../art/campaign';
import { bosses, canvasAtRest } from '../art/monsters/monsters';
import { gemKinds, jewelId } from './items';
import { rows } from './rows';
import { monsterId } from './world';

/**
 * One for each chapter, in the order of chapters, with as many dungeons as the chapter has levels.
 * A missing one makes the lookup fail while the tables are being built.
 */
interface Dwellers {
  /** For heroes of these levels. */
  levels: [from: number, to: number];
  /** The monsters of each dungeon, one after the other. */
  dungeons: string[];
  /** What they say when they are hit. */
  words: string[];
}

// biome-ignore format: one dungeon a line
const dwellers: Dwellers[] = [
  {
    levels: [8, 14],
    dungeons: [
      'greenSlime slime greenSlime', 'bee mushroom bee', 'mushroom boar boar', 'bee fox boar', 'slime greenSlime mushroom slime', 'greenSlime bee boar slimeKing',
    ],
    words: ['哎哟，弹一下就好！', '说好的踏青呢？', '别踩我的花！', '我要告诉国王陛下！'],
  },
  {
    levels: [15, 22],
    dungeons: [
      'mushroom wolf wolf', 'snake snake wolf', 'mushroom bat snake', 'boar treant treant', 'fox wolf fox bat', 'fox snake treant foxSpirit',
    ],
    words: ['嘘……会吵醒老树的。', '迷路的是你，不是我！', '尾巴！别碰尾巴！', '森林会记住你的。'],
  },
  {
    levels: [23, 30],
    dungeons: [
      'bandit wolf bandit', 'bandit bandit boar', 'spider bat spider', 'bandit golem bat', 'spider golem bandit golem', 'bandit spider golem lavaGolem',
    ],
    words: ['过路费还没交呢！', '兄弟们，点子扎手！', '这一下算你的利息。', '我的网白织了……'],
  },
  {
    levels: [31, 40],
    dungeons: [
      'wolf wolf bandit', 'ghost wolf skeleton', 'skeleton ghost skeleton', 'ghost ghost bat', 'wolf golem skeleton ghost', 'wolf skeleton ghost boneGeneral',
    ],
    words: ['冷……好冷……', '骨头散了还能再拼。', '谁把灯吹灭了？', '将军在等你。'],
  },
  {
    levels: [41, 50],
    dungeons: [
      'bandit snake bandit', 'skeleton golem snake', 'spider snake spider', 'golem golem bandit', 'skeleton golem spider skeleton', 'skeleton snake golem sandKing',
    ],
    words: ['渴死我了，先停一停！', '沙子进眼睛了！', '流沙会收留你的。', '一千年没人敢打我了。'],
  },
  {
    levels: [51, 62],
    dungeons: [
      'bat slime bat', 'slime snake slime', 'ghost skeleton bandit', 'snake slime ghost', 'bat ghost snake skeleton', 'slime ghost snake moonFox',
    ],
    words: ['涨潮了，你走不掉了。', '咕噜咕噜……', '月亮在看着呢。', '把珍珠还给我！'],
  },
  {
    levels: [63, 76],
    dungeons: [
      'bat golem bandit', 'golem spider bat', 'boar spider golem', 'golem skeleton golem', 'bat spider skeleton golem', 'bat golem boneGeneral fireBeast',
    ],
    words: ['烫烫烫！', '火山打了个喷嚏。', '你的鞋底着火了。', '这点力气，连灰都吹不起。'],
  },
  {
    levels: [77, 90],
    dungeons: [
      'bee fox bee', 'treant bee fox', 'bat ghost treant', 'ghost treant wolf', 'fox treant golem ghost', 'slimeKing lavaGolem foxSpirit skyStag',
    ],
    words: ['小心，别掉下去了。', '云是软的，我不是。', '天门不迎不速之客！', '风铃响了，有人要倒霉。'],
  },
];

const firstChapter = chapters[0].id;
/**
 * Works only while chapter ids follow one another without a gap, since the distance from the first
 * id is used as the index.
 */
const dwellersOf = (chapter: number) => dwellers[chapter - firstChapter];
const inDungeon = (chapter: number, at: number) => dwellersOf(chapter).dungeons[at].split(' ');

/**
 * The last chapter has no follower and gets 0 as its NextID.
 */
export const chapterRows: Table<ChapterRow> = rows(
  chapters.map(({ id, name, levels }, i) => ({
    ID: id,
    Name: name,
    Contain: levels.map((level) => level.id).join('|'),
    NextID: chapters[i + 1]?.id ?? 0,
    MinLevel: dwellersOf(id).levels[0],
    MaxLevel: dwellersOf(id).levels[1],
    Image: String(id),
  })),
);

/** A level's node hangs by its lower right corner, this far from the middle of its picture. */
const corner = { x: 85, y: 90 };
const sizeOfWords = 22;

/** One of these lies behind the card that is turned at the end. */
function treasures(chapter: number, at: number): number[] {
  // Numbers the dungeons through all chapters, six to a chapter, so that jewels and the 6001
  // series keep changing. The fifth dungeon of the third chapter has 2 * 6 + 4 = 16 and so gets
  // 6001 + 6 = 6007.
  const turn = (chapter - firstChapter) * 6 + at;
  // Goes up by one every three chapters: 1 for the first three, 2 for the fourth to the sixth, 3
  // after that.
  const jewelLevel = 1 + Math.floor((chapter - firstChapter) / 3);
  const ore = chapter - firstChapter < 3 ? ItemId.ore : ItemId.silver;
  // Picked by the dungeon's place, so a seventh level in a chapter would find nothing here.
  const rare = [ItemId.luckyStone, ItemId.drill, ItemId.washStone, ItemId.ink, ItemId.crystal, ItemId.blessedStone][at];
  return [rare, jewelId(turn % gemKinds, jewelLevel), 6001 + (turn % 10), ore, ItemId.goldBag];
}

const campaignRow = (chapter: number, { id, name, x, y }: Level, at: number): CampaignRow => ({
  ID: id,
  DungeonId: chapter,
  Name: name,
  IconStr: `${id},chosen,${id}`,
  PosX: x + corner.x,
  PosY: y + corner.y,
  JinruIcon: String(id),
  Item: treasures(chapter, at).join(','),
  InjuredTalkProbability: 18,
  InjureTalkContent: dwellersOf(chapter)
    .words.map((line) => `${line}#${sizeOfWords}`)
    .join('+'),
});

const levelsOf = chapters.flatMap(({ id, land, levels }) =>
  levels.map((level, at) => ({ chapter: id, land, level, at, monsters: inDungeon(id, at) })),
);

export const campaignRows: Table<CampaignRow> = rows(
  levelsOf.map(({ chapter, level, at }) => campaignRow(chapter, level, at)),
);

/** On a stage of 1136 by 640 points they stand in a row, every other one further back. A lord's tails need room on the right. */
const placeOf = (at: number, count: number) => {
  // Three stand at x 298, 568 and 838. Four are set closer and further left, at 178, 423, 668 and
  // 913 after rounding.
  const [middle, apart] = count > 3 ? [545, 245] : [568, 270];
  return { x: Math.round(middle + (at - (count - 1) / 2) * apart), y: at % 2 === 0 ? 470 : 420 };
};
/** From the middle of a pillar up to its top. */
const top = 30;

const heroic = 1_000_000;
/**
 * Leaves one digit for the monster: level 101, say, would have 1011, 1012 and 1013, and the heroic
 * ones 1001011 onwards.
 */
const stageId = (level: number, at: number) => level * 10 + at + 1;

/**
 * The lists in the row belong together by position: the second pillar, monster, size and stage are
 * all those of the second monster. A monster among the bosses gets a throne in place of a pillar.
 */
function dungeonRow(level: number, monsters: string[]): CampaignDataRow {
  const places = monsters.map((_, i) => placeOf(i, monsters.length));
  const sizes = monsters.map(canvasAtRest);
  // A comma parts the two numbers and a bar the pairs: [[298, 470], [568, 420]] becomes
  // '298,470|568,420'.
  const pairs = (list: [number, number][]) => list.map((pair) => pair.join(',')).join('|');
  const stages = monsters.map((_, i) => stageId(level, i));
  return {
    MonsterNum: monsters.length,
    PillarID: monsters.map((name) => (bosses.includes(name) ? 'throne' : 'pillar')).join(','),
    PillarPosition: pairs(places.map(({ x, y }) => [x, y])),
    MonsterID: monsters.map(monsterId).join(','),
    MonsterPosition: pairs(places.map(({ x, y }, i) => [x, y - top + sizes[i].height / 2 - sizes[i].originY])),
    MonsterSize: pairs(sizes.map(({ width, height }) => [width, height])),
    NlevelSequence: stages.join(','),
    HlevelSequence: stages.map((id) => id + heroic).join(','),
  };
}

/**
 * Keyed by the level's id, as the campaign rows are. The stages named in its sequences are made by
 * the same stageId as the keys of campaignStages, so each of them has a land to be fought on.
 */
export const dungeonRows: Table<CampaignDataRow> = Object.fromEntries(
  levelsOf.map(({ level, monsters }) => [level.id, dungeonRow(level.id, monsters)]),
);

/** Its fights take place on the chapter's land. */
export const campaignStages = Object.fromEntries(
  levelsOf.flatMap(({ land, level, monsters }) =>
    monsters.flatMap((_, i) =>
      [stageId(level.id, i), stageId(level.id, i) + heroic].map((id) => [id, { featureID: land }]),
    ),
  ),
);
