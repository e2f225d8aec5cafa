import { bosses } from '../../../content/art/monsters/monsters';
import { tables } from '../../../content/tables/tables';
import { Currency, ItemId } from '../../../src/constants/items';
import { Difficulty } from '../../../src/constants/modes';
import type { ChapterRow } from '../../../src/data/rows';
import { guardsFor } from '../../battle/guards';
import type { Reward } from '../../data/rewards';
import type { Game, Player } from '../../framework/game';
import { draw } from '../../framework/random';
import { share } from '../../framework/shares';

export interface Dungeon {
  level: number;
  difficulty: Difficulty;
  /** How many stages are won, and how many seconds all fights have taken. */
  won: number;
  seconds: number;
}

interface Progress {
  /** The best time for each cleared level, in seconds. */
  times: Record<Difficulty, Record<number, number>>;
  /** A dungeon that is paid for, but not cleared yet. */
  dungeon?: Dungeon;
  /** The level whose card is still to be turned. */
  card?: number;
  /** The chapters whose rewards were claimed. */
  claimed: { clear: number[]; best: number[] };
}

export const campaign = share(
  'campaign',
  (): Progress => ({
    times: { [Difficulty.normal]: {}, [Difficulty.hero]: {} },
    claimed: { clear: [], best: [] },
  }),
);

export const isCleared = (player: Player, level: number, difficulty = Difficulty.normal) =>
  level in campaign(player).times[difficulty];

const list = (text: string, by = ',') => text.split(by).map(Number);

export const levelsOf = (chapter?: ChapterRow) => (chapter ? list(chapter.Contain, '|') : []);

export const chapterOf = (level: number): ChapterRow | undefined =>
  tables.chaptersJson[tables.campaignJson[level]?.DungeonId];

const allLevels = Object.values(tables.chaptersJson).flatMap(levelsOf);
export const levelBefore = (level: number): number | undefined => allLevels[allLevels.indexOf(level) - 1];

export function stagesOf({ level, difficulty }: Dungeon) {
  const { HlevelSequence, NlevelSequence } = tables.campaignDataJson[level];
  return list(difficulty === Difficulty.hero ? HlevelSequence : NlevelSequence);
}

/** The hero's level for which it is made. */
function usualLevel(level: number) {
  const chapter = chapterOf(level)!;
  const { MinLevel, MaxLevel } = chapter;
  const levels = levelsOf(chapter);
  return Math.round(MinLevel + ((MaxLevel - MinLevel) * levels.indexOf(level)) / (levels.length - 1));
}

const monstersOf = (level: number) =>
  list(tables.campaignDataJson[level].MonsterID).map((id) => tables.featureJson[id].dirres);

/** Other monsters from this level and the one before, who fight beside the stage's own. Bosses never do. */
function peopleOf(level: number) {
  const neighbours = [level, levelBefore(level)].flatMap((each) => (each ? monstersOf(each) : []));
  return neighbours.filter((art) => !bosses.includes(art));
}

/** Each stage is a little harder than the one before. The last is as hard as the level should be. */
export function enemiesAt({ level, difficulty, won }: Dungeon) {
  const lv = usualLevel(level);
  const monsters = monstersOf(level);
  const share = 0.8 + (0.2 * (won + 1)) / monsters.length;
  const arts = [monsters[won], ...peopleOf(level).slice(0, won === 0 ? 1 : 2)];
  // Makes up for the monsters' strength, which grows faster than the number that it is made from.
  return guardsFor(lv, arts, share * (1 - lv / 345) * (difficulty === Difficulty.hero ? 1.35 : 1));
}

/** On the higher difficulty, everything is worth half as much again. */
const worthOf = (level: number, difficulty: number) => usualLevel(level) * (difficulty === Difficulty.hero ? 1.5 : 1);

export const experienceOf = (level: number, difficulty: number): Reward => ({
  id: Currency.experience,
  num: Math.round(30 * worthOf(level, difficulty)),
});

export const goldOf = (level: number, difficulty: number): Reward => ({
  id: Currency.gold,
  num: Math.round(80 * worthOf(level, difficulty)),
});

/** Given once for clearing the dungeon, and once more with the card. */
export const crystalsOf = (level: number): Reward => ({
  id: ItemId.lightCrystal,
  num: 3 + Math.floor(usualLevel(level) / 10),
});

/** For a card or a sweep. Common things come in larger numbers. */
export function drawTreasure(level: number, { random }: Game): Reward {
  const items = list(tables.campaignJson[level].Item);
  const id = draw(items, random);
  return { id, num: Math.max(4 - tables.itemJson[id].Quality, 1) };
}
