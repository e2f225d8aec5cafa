/*
 * Answers a request in which a single number says everything: whether to show the odds of a tier,
 * to show the panel, or to pray once or ten times. A prayer has to pass the day's limit and the
 * price before anything is drawn, paid and granted, and then the fresh panel follows. A refused
 * prayer gets a tip and no panel.
 */
import { discountForTen, prayers, prayersADay } from '../../../content/tables/guild';
import { drawFrom } from '../../../content/tables/luck';
import { firstOdds, GuildActivity, tiersOfPrayer } from '../../../src/constants/guild';
import { Msg } from '../../../src/net/messages';
import type { Member } from '../../data/guilds';
import { award, sumUp } from '../../data/rewards';
import type { Game, Player } from '../../framework/game';
import { shareOfDay } from '../../framework/shares';
import { asMember } from './members';
import { mayEnter } from './rules';

const today = shareOfDay('prayers', () => ({ said: 0 }));

/**
 * With a price of 25 and a discount of 0.9, one prayer costs 25 and ten cost 225. Rounding keeps
 * the contribution a whole number.
 */
const priceOf = (tier: number, times: number) =>
  Math.round(prayers[tier].price * times * (times > 1 ? discountForTen : 1));

/** Members can pray for things, and pay with their contribution. */
export default (game: Game) => {
  game.on('hanghuiqifu', (player, { type }) => {
    asMember(game, player, (guild, member) => {
      if (!mayEnter(player, guild, GuildActivity.prayer)) return;
      // Below `firstOdds`, odd numbers pray once and even ones ten times: 3 means tier 1 once, 6
      // means tier 2 ten times. Zero and less only show the panel.
      if (type >= firstOdds) tellOdds(player, type - firstOdds);
      else if (type <= 0 || pray(player, member, Math.ceil(type / 2) - 1, type % 2 ? 1 : 10)) tell(player, member);
    });
  });

  /** Returns whether the prayers were granted. */
  function pray(player: Player, member: Member, tier: number, times: number): boolean {
    const kept = today(player, game);
    const price = priceOf(tier, times);
    const left = prayersADay - kept.said;
    // Ten prayers are granted together or not at all: with 9 left, they are refused.
    if (left < times) {
      player.tip(left > 0 ? `今天只能再许愿${left}次` : '今天的愿望都许完了，明天再来');
      return false;
    }
    if (member.contribution < price) {
      player.tip('贡献不足，先去捐献一些吧');
      return false;
    }
    const parts = prayers[tier].wishes.map(([id, num, part]) => [{ id, num }, part] as const);
    const granted = sumUp(Array.from({ length: times }, () => drawFrom(parts, game.random)));
    // Price and count are booked before the award, so if giving fails, the prayer has still been
    // paid for.
    member.contribution -= price;
    kept.said += times;
    award(player, granted);
    player.did('pray', times);
    return true;
  }

  function tell(player: Player, { contribution }: Member) {
    const [low, common, luxury] = prayers.map((_, tier) => [priceOf(tier, 1), priceOf(tier, 10)]);
    player.send(
      new Msg.hanghuiqifuRet({
        contribution,
        praysNum: prayersADay - today(player, game).said,
        lowExpendNum1: low[0],
        lowExpendNum2: low[1],
        commonExpendNum1: common[0],
        commonExpendNum2: common[1],
        luxuryExpendNum1: luxury[0],
        luxuryExpendNum2: luxury[1],
      }),
    );
  }
};

function tellOdds(player: Player, tier: number): void {
  if (tier >= tiersOfPrayer) return;
  const { wishes } = prayers[tier];
  // The parts are weights without a fixed sum: parts of 1 and 3 become 25 and 75 percent.
  const whole = wishes.reduce((sum, [, , part]) => sum + part, 0);
  const itemArr = wishes.map(([id, num, part]) => ({ id, num, probability: (100 * part) / whole }));
  player.send(new Msg.hhqfQueryProbabilityRet({ itemArr }));
}
