/*
 * Lets players fight or sweep trials for the shards of a chosen goddess. A request is checked by
 * objectionTo, then hasChance finds or buys an attempt, and reward finally counts it and pays out.
 * Today's share holds attempts used and bought, while the career share holds lasting progress.
 * Buying raises one counter and winning the other, so a lost fight leaves even a bought attempt
 * available.
 */
import { openField } from '../../../content/tables/battlefield';
import { shardOfGoddess } from '../../../content/tables/goddessGoods';
import { goddessTrials, trialGuards } from '../../../content/tables/goddessTrials';
import { Result, SceneType } from '../../../src/constants/battles';
import { FuncOpen } from '../../../src/constants/functions';
import { TrialRequest } from '../../../src/constants/goddesses';
import { Currency, ItemId } from '../../../src/constants/items';
import { MapId } from '../../../src/constants/maps';
import { Msg } from '../../../src/net/messages';
import { startFight } from '../../battle/battles';
import { guardsFor } from '../../battle/guards';
import { award, canTake, type Reward } from '../../data/rewards';
import { isOpenTo } from '../../data/unlocking';
import { privilegeOf } from '../../data/vip';
import { pay } from '../../data/wealth';
import type { Game, Player } from '../../framework/game';
import { share, shareOfDay } from '../../framework/shares';

const triesADay = 3;
const purchasesADay = 3;
const price = 50;

const today = shareOfDay('goddessTrialsToday', () => ({ used: 0, bought: 0 }));
/** How many trials were won, one after the other, and the goddess that was chosen last, from 1. */
const career = share('goddessTrials', () => ({ won: 0, chosen: 1 }));

/**
 * Goddesses and levels count from 1, the tables from 0. Level 3 gives 10 flowers and 7500 gold
 * besides the shards.
 */
const rewardsOf = (goddess: number, level: number): Reward[] => [
  { id: shardOfGoddess(goddess - 1), num: goddessTrials[level - 1].shards },
  { id: ItemId.prayerFlower, num: 4 + 2 * level },
  { id: Currency.gold, num: 2500 * level },
];
const preview = [...trialGuards.map((_, kind) => shardOfGoddess(kind)), ItemId.prayerFlower, Currency.gold];

/** A few fights a day for the shards of one goddess. Trials that were won can be swept. */
export default (game: Game) => {
  function chancesOf(player: Player) {
    const { used, bought } = today(player, game);
    const maxBuyNum = purchasesADay + privilegeOf(player, 'copyPurchases');
    // With 3 used and 1 bought, 3 + 1 - 3 leaves one attempt, and two purchases remain if there is
    // no privilege.
    return { surplusNum: triesADay + bought - used, maxNum: triesADay, surplusBuyNum: maxBuyNum - bought, maxBuyNum };
  }

  /** A trial opens when the one before it is won and the hero has reached its level. */
  const isOpen = (player: Player, level: number) =>
    level <= career(player).won + 1 && player.role.lv >= goddessTrials[level - 1].lv;

  game.on('lilisi', (player, { type, nvshenId: goddess, challengeIndex: level }) => {
    if (type === TrialRequest.look) {
      tell(player);
      return;
    }
    const isSweep = type === TrialRequest.sweep;
    // The order matters: the refusals come first, then room for a sweep's rewards, and hasChance
    // last, because it may spend diamonds.
    const refusal = objectionTo(player, goddess, level, isSweep);
    if (refusal) player.tip(refusal);
    else if (isSweep && !canTake(player, rewardsOf(goddess, level))) return;
    else if (hasChance(player)) {
      career(player).chosen = goddess;
      if (isSweep) reward(player, goddess, level);
      else challenge(player, goddess, level);
    }
  });

  function tell(player: Player) {
    const { won, chosen } = career(player);
    // After one victory, trial 1 can be fought and swept, trial 2 can be fought if the hero's
    // level allows it, and trial 3 is closed.
    const itemArr = goddessTrials.map(({ lv, shards }, i) => ({
      lv,
      levelId: i + 1,
      challengeBtn: isOpen(player, i + 1) ? 1 : 0,
      saodangBtn: i < won ? 1 : 0,
      fragmentNum: shards,
    }));
    const rewardArr = preview.map((id) => ({ id }));
    player.send(new Msg.lilisiRet({ ...chancesOf(player), rewardArr, itemArr, fragmentIndex: chosen }));
  }

  function objectionTo(player: Player, goddess: number, level: number, isSweep: boolean): string | undefined {
    const { surplusNum, surplusBuyNum } = chancesOf(player);
    if (!isOpenTo(player, FuncOpen.nvshenfuben)) return '女神试炼尚未开启';
    // Must precede isOpen, which reads the level's row and would throw for a trial that isn't in
    // the table.
    if (!trialGuards[goddess - 1] || !goddessTrials[level - 1]) return '没有这样的试炼';
    if (isSweep && level > career(player).won) return '通关一次后才能扫荡';
    if (!isOpen(player, level)) return '先通过前面的试炼，再来挑战这里';
    // Counts purchases as well as attempts. That is what lets hasChance buy without testing the
    // limit itself.
    return surplusNum + surplusBuyNum > 0 ? undefined : '今日挑战次数已用完';
  }

  /** If none of the day's attempts is left, the player buys one. */
  function hasChance(player: Player): boolean {
    if (chancesOf(player).surplusNum > 0) return true;
    if (!pay(player, Currency.diamond, price)) return false;
    // Raises surplusNum from 0 to 1. The attempt isn't used until reward counts it.
    today(player, game).bought++;
    return true;
  }

  function challenge(player: Player, goddess: number, level: number) {
    const { guards, land } = trialGuards[goddess - 1];
    // Remembered now, because the fight may end after midnight.
    const begun = game.clock.today();
    startFight(player, game, {
      kind: SceneType.nvshenfuben,
      stage: openField(land),
      map: MapId.meadow,
      enemies: guardsFor(goddessTrials[level - 1].lv, guards, 0.9),
      onEnd: ({ guanka }) => {
        // Any other result changes nothing, so the attempt can be tried again.
        if (guanka === Result.won) reward(player, goddess, level, begun);
      },
    });
  }

  /**
   * Only a victory uses up an attempt of the day on which the fight began. During the fight, the player may have used
   * the last one for a sweep.
   */
  function reward(player: Player, goddess: number, level: number, day = game.clock.today()) {
    const kept = career(player);
    // A fight from an earlier day skips the count and still pays, leaving the new day's attempts
    // alone. On the same day, a victory without an attempt left gives neither progress nor
    // rewards.
    if (day === game.clock.today()) {
      if (chancesOf(player).surplusNum <= 0) return;
      today(player, game).used++;
    }
    // Winning an earlier trial again must not lower the progress: with 5 won, level 1 leaves 5.
    kept.won = Math.max(kept.won, level);
    award(player, rewardsOf(goddess, level));
    player.did('goddessTrial');
  }
};
