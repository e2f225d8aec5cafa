/*
 * Answers requests about campaign progress: the highest level cleared, the times within one
 * chapter, and the one-time rewards for a whole chapter. Levels and times are read from the shared
 * campaign progress, and the only thing written here is the list of claimed chapters. The chapter
 * panel and a claim both ask isDue, so they agree on when a chapter is complete.
 */
import { tables } from '../../../content/tables/tables';
import { Currency, ItemId } from '../../../src/constants/items';
import { Difficulty } from '../../../src/constants/modes';
import { Msg } from '../../../src/net/messages';
import { award, type Reward } from '../../data/rewards';
import type { Game, Player } from '../../framework/game';
import { campaign, isCleared, levelsOf } from './levels';

/** Levels that were cleared within this time get the best grade. */
const bestTime = 180;

/** The requests that claim a chapter's rewards. */
const kinds = { 2: 'clear', 3: 'best' } as const;
type Kind = (typeof kinds)[keyof typeof kinds];

const refusals: Record<Kind, string> = {
  clear: '通过本章所有关卡后才能领取',
  best: '本章所有关卡都达到SSS后才能领取',
};

const chapters = Object.keys(tables.chaptersJson).map(Number);

/**
 * Rewards grow with the chapter's place in the table, counted from 0, not with its ID. For the
 * second chapter at is 1, so clearing pays 80 diamonds and 20,000 gold, and the best grade 160
 * diamonds and 6 silver.
 */
const rewardsOf = (chapter: number): Record<Kind, Reward[]> => {
  const at = chapters.indexOf(chapter);
  return {
    clear: [
      { id: Currency.diamond, num: 60 + 20 * at },
      { id: Currency.gold, num: 10_000 * (at + 1) },
      { id: ItemId.ore, num: 10 },
    ],
    best: [
      { id: Currency.diamond, num: 120 + 40 * at },
      { id: ItemId.silver, num: 5 + at },
      { id: ItemId.blessedStone, num: 2 },
      { id: ItemId.mysteryChest, num: 1 },
    ],
  };
};

/** The player's progress in the campaign, and the rewards for whole chapters. */
export default (game: Game) => {
  // The leading 0 is the answer when nothing is cleared yet; Math.max without numbers would give
  // -Infinity.
  const highest = (player: Player, difficulty: Difficulty) =>
    Math.max(0, ...Object.keys(campaign(player).times[difficulty]).map(Number));

  game.on('zhanyizuigaoguanka', (player) => {
    const [idpt, idyx] = [Difficulty.normal, Difficulty.hero].map((difficulty) => highest(player, difficulty));
    player.send(new Msg.zhanyizuigaoguankaRet({ idpt, idyx }));
  });

  const timesOf = (player: Player, level: number) =>
    [Difficulty.normal, Difficulty.hero].map((difficulty) => campaign(player).times[difficulty][level] ?? 0);

  game.on('zhanyizhangjie', (player, { zhangjie }) => {
    const levels = levelsOf(tables.chaptersJson[zhangjie]);
    const sj = levels.map((guanka) => {
      const [pingjipt, pingjiyx] = timesOf(player, guanka);
      return { guanka, pingjipt, pingjiyx };
    });
    player.send(new Msg.zhanyizhangjieRet({ zhangjie, quantongguan: isDue(player, zhangjie, 'clear') ? 1 : 0, sj }));
  });

  // The length check matters because every() is true for an empty list, which is what levelsOf
  // returns for an unknown chapter.
  function isDue(player: Player, chapter: number, kind: Kind) {
    // One difficulty within the limit is enough: times of [200, 175] pass, but [200, 0] don't,
    // because 0 means not cleared.
    const isBest = (level: number) => timesOf(player, level).some((time) => time > 0 && time <= bestTime);
    const levels = levelsOf(tables.chaptersJson[chapter]);
    return levels.length > 0 && levels.every((level) => (kind === 'best' ? isBest(level) : isCleared(player, level)));
  }

  game.on('zhanyitongguanjiangli', (player, { type, zhangjie }) => {
    if (!tables.chaptersJson[zhangjie]) return;
    // Other types claim nothing and just get the panel. Claiming comes first, so that the answer
    // already shows the new state.
    if (type in kinds) claim(player, zhangjie, kinds[type as keyof typeof kinds]);
    const { claimed } = campaign(player);
    const { clear, best } = rewardsOf(zhangjie);
    const isTaken = (kind: Kind) => (claimed[kind].includes(zhangjie) ? 1 : 0);
    player.send(
      new Msg.zhanyitongguanjiangliret({
        zhangjie,
        ptlingqu: isTaken('clear'),
        sanslingqu: isTaken('best'),
        ptjl: clear,
        ssjl: best,
      }),
    );
  });

  function claim(player: Player, chapter: number, kind: Kind) {
    const claimed = campaign(player).claimed[kind];
    if (claimed.includes(chapter)) player.tip('已经领取过了');
    else if (!isDue(player, chapter, kind)) player.tip(refusals[kind]);
    else {
      claimed.push(chapter);
      award(player, rewardsOf(chapter)[kind]);
    }
  }
};
