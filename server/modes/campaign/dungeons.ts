/*
 * Runs a campaign level from entry to reward. Entering checks the conditions, takes stamina and
 * stores a dungeon in the player's campaign progress; each fight then adds its time and, if won,
 * moves the dungeon on by one stage. The last victory records the time, pays out and leaves a
 * card, which is turned on request or at the player's next entry. Sweeping skips the fights and
 * touches neither the stored dungeon nor the times.
 */
import { Result, SceneType } from '../../../src/constants/battles';
import { FuncOpen } from '../../../src/constants/functions';
import { Currency } from '../../../src/constants/items';
import { MapId } from '../../../src/constants/maps';
import { Difficulty } from '../../../src/constants/modes';
import { Msg } from '../../../src/net/messages';
import { startFight } from '../../battle/battles';
import { gainStamina, staminaOf } from '../../data/hero';
import { award, give } from '../../data/rewards';
import { isOpenTo } from '../../data/unlocking';
import { pay } from '../../data/wealth';
import type { Game, Player } from '../../framework/game';
import {
  campaign,
  chapterOf,
  crystalsOf,
  type Dungeon,
  drawTreasure,
  enemiesAt,
  experienceOf,
  goldOf,
  isCleared,
  levelBefore,
  stagesOf,
} from './levels';

const stamina = 10;
const goldOfSweep = 5000;
/**
 * The number of sweeps multiplies both price and loot, so a request must name one of these counts
 * exactly.
 */
const sweeps = [1, 5, 10];
/** This chapter has no second difficulty. */
const easyChapter = 101;

/** Each level is a dungeon of several fights, with a card to turn at its end. Cleared levels can be swept. */
export default (game: Game) => {
  /** The card of a player who was cut off before turning it. */
  game.onEnter((player) => {
    const { card } = campaign(player);
    if (card) award(player, turnCard(player, card));
  });

  game.on('zhanyijinruguanka', (player, { guanka: level, leixing: difficulty }) => {
    // Both functions return a refusal, or undefined when all is well. Thanks to ??, payFor runs
    // only without an objection, so a refused player loses no stamina.
    const refusal = objectionTo(player, level, difficulty) ?? payFor(player, level, difficulty);
    if (refusal) {
      player.tip(refusal);
      return;
    }
    // Beginning the same level again is free, but starts from the first stage with a new object.
    // Fights still running for the old object no longer count.
    const dungeon = { level, difficulty, won: 0, seconds: 0 };
    campaign(player).dungeon = dungeon;
    const xiaoguan = stagesOf(dungeon);
    player.send(new Msg.zhanyijinruguankaRet({ guankaidda: level, leixing: difficulty, xiaoguan }));
  });

  function objectionTo(player: Player, level: number, difficulty: number): string | undefined {
    const chapter = chapterOf(level);
    if (!isOpenTo(player, FuncOpen.campaign)) return '战役尚未开启';
    if (!chapter || !(difficulty in Difficulty)) return '没有这样的关卡';
    if (player.role.lv < chapter.MinLevel) return `${chapter.Name}太危险了，${chapter.MinLevel}级再来吧`;
    // The very first level has none before it, so this is undefined and the check below is
    // skipped.
    const former = levelBefore(level);
    if (former && !isCleared(player, former)) return '请先通过前面的关卡';
    if (difficulty === Difficulty.normal) return undefined;
    if (chapter.ID === easyChapter) return '这一章没有英雄难度';
    return isCleared(player, level) ? undefined : '通过普通难度后才能挑战英雄难度';
  }

  /** Paid once until the level is cleared, however often the player begins it again. */
  function payFor(player: Player, level: number, difficulty: Difficulty): string | undefined {
    // Only the latest dungeon is remembered. Beginning level A, then B, then A again costs 30
    // stamina, while beginning A three times in a row costs 10.
    const { dungeon } = campaign(player);
    if (dungeon?.level === level && dungeon.difficulty === difficulty) return undefined;
    if (staminaOf(player) < stamina) return '体力不足';
    gainStamina(player, -stamina);
    return undefined;
  }

  game.on('zhanyijinruxiaoguanka', (player, { xiaoguanka }) => {
    const { dungeon } = campaign(player);
    // The number of victories is also the index of the next stage: after two, only the third entry
    // of the list is accepted.
    if (dungeon && stagesOf(dungeon)[dungeon.won] === xiaoguanka) fight(player, dungeon, xiaoguanka);
    else player.tip('请按顺序挑战');
  });

  function fight(player: Player, dungeon: Dungeon, stage: number) {
    const begun = game.clock.now();
    startFight(player, game, {
      kind: SceneType.battleLv,
      stage,
      map: MapId.mainCity,
      enemies: enemiesAt(dungeon),
      onEnd({ guanka }) {
        // The player may have begun another dungeon during the fight.
        if (campaign(player).dungeon !== dungeon) return;
        // Added before the result is looked at, so lost fights count too: a win in 50 seconds, a
        // loss in 40 and a win in 60 make 150.
        dungeon.seconds += (game.clock.now() - begun) / 1000;
        if (guanka === Result.won) dungeon.won++;
        if (dungeon.won === stagesOf(dungeon).length) clear(player, dungeon);
      },
    });
  }

  function clear(player: Player, { level, difficulty, seconds }: Dungeon) {
    const progress = campaign(player);
    const times = progress.times[difficulty];
    // At least 1, because the chapter panel uses 0 for a level that isn't cleared.
    const pingji = Math.max(Math.round(seconds), 1);
    // Keeps the better time. With 170 on record, a run of 190 leaves 170 there, though the panel
    // sent below shows 190.
    times[level] = Math.min(times[level] ?? pingji, pingji);
    progress.dungeon = undefined;
    progress.card = level;
    give(player, [experienceOf(level, difficulty), goldOf(level, difficulty), crystalsOf(level)]);
    player.did('campaignLevel');
    player.send(new Msg.zhanyijiesuanmianban({ pingji, guanka: level }));
  }

  game.on('zhanyifankapian', (player) => {
    const { card } = campaign(player);
    if (!card) return;
    // The card is emptied before anything is given, so a second request finds none and stops
    // above. The order of the pair matters, as only the treasure goes into the reply.
    const [treasure, crystals] = turnCard(player, card);
    give(player, [treasure, crystals]);
    player.send(new Msg.zhanyifankapianRet(treasure));
    player.tellNews(`牌背上还嵌着${crystals.num}颗光晶`);
  });

  function turnCard(player: Player, level: number) {
    campaign(player).card = undefined;
    return [drawTreasure(level, game), crystalsOf(level)];
  }

  game.on('zhanyisaodang', (player, { guanka: level, num, yinxong: difficulty }) => {
    // The order counts: pay comes last because it takes the gold, so nobody short of stamina loses
    // any. Ten sweeps cost 100 stamina and 50,000 gold.
    if (!(difficulty in Difficulty) || !isCleared(player, level, difficulty)) player.tip('需要通关后才可使用');
    else if (!sweeps.includes(num)) player.tip('没有这样的扫荡次数');
    else if (staminaOf(player) < stamina * num) player.tip('体力不足');
    else if (pay(player, Currency.gold, goldOfSweep * num)) sweep(player, level, difficulty, num);
  });

  function sweep(player: Player, level: number, difficulty: Difficulty, times: number) {
    gainStamina(player, -stamina * times);
    const treasures = difficulty === Difficulty.hero ? 3 : 2;
    const { id, num } = crystalsOf(level);
    const find = () => Array.from({ length: treasures }, () => drawTreasure(level, game));
    // Crystals are doubled because a played run gives them twice, at the clearing and with the
    // card. If crystalsOf says 7, each run holds 14.
    const runs = Array.from({ length: times }, () => ({
      jl: [experienceOf(level, difficulty), ...find(), { id, num: 2 * num }],
    }));
    for (const { jl } of runs) give(player, jl);
    player.did('campaignSweep', times);
    player.send(new Msg.zhanyisaodangRet({ jl: runs }));
  }
};
