/*
 * Offers gifts for paying on several days in a row within one week. The panel, claims, the red
 * point and the week's settlement all judge a gift through `stateIn`, which weighs the gifts
 * already taken against the longest row of paid days.
 */
import { streakGifts } from '../../../content/tables/events';
import { RechargeGiftRequest } from '../../../src/constants/welfare';
import { Msg } from '../../../src/net/messages';
import { award, canTake, toRewards } from '../../data/rewards';
import { day, weekOf } from '../../framework/clock';
import type { Game, Player } from '../../framework/game';
import { shareOfWeek } from '../../framework/shares';
import { sendUnclaimed } from '../unclaimed';
import { callToActivities, longestStreak } from './recharges';

const { claim } = RechargeGiftRequest;
const [taken, ready, notYet] = [-1, 0, 1];

const fresh = () => ({ taken: [] as number[] });

/**
 * The callback judges the record by the Monday handed to it, so `stateIn` takes both as arguments
 * instead of looking up the present week.
 */
const week = shareOfWeek('rechargeStreak', fresh, 0, (player, game, left, monday) => {
  const unclaimed = streakGifts.filter((_, i) => stateIn(left, player, monday, i + 1) === ready);
  sendUnclaimed(game, player, '连充豪礼', unclaimed);
});

const mondayOf = ({ clock }: Game) => weekOf(clock.now());

/**
 * After payments on Monday, Tuesday and Thursday the longest row is 2, so gifts 1 and 2 are ready
 * and 3 is not yet.
 */
function stateIn(kept: ReturnType<typeof fresh>, player: Player, monday: number, days: number) {
  if (kept.taken.includes(days)) return taken;
  return longestStreak(player, monday) >= days ? ready : notYet;
}

const stateOf = (player: Player, game: Game, days: number) => stateIn(week(player, game), player, mondayOf(game), days);

callToActivities((player, game) => streakGifts.some((_, i) => stateOf(player, game, i + 1) === ready));

/** Gifts for recharging on several days in a row, within a week. */
export default (game: Game) => {
  game.on('lianchonghaoli', (player, { type, dayId }) => {
    // A `dayId` outside the table falls back to an empty row, and a claim without gifts is
    // refused.
    const gifts = toRewards(streakGifts[dayId - 1] ?? []);
    if (type === claim && gifts.length > 0 && stateOf(player, game, dayId) === ready && canTake(player, gifts)) {
      const kept = week(player, game);
      kept.taken = [...kept.taken, dayId];
      award(player, gifts);
    }
    // `surplusTime` includes today: 7 on Monday, 1 on Sunday. Rounding absorbs days of 23 or 25
    // hours.
    player.send(
      new Msg.lianchonghaoliRet({
        rowArr: streakGifts.map((gifts, i) => ({
          dayNum: i + 1,
          rewardArr: toRewards(gifts),
          state: stateOf(player, game, i + 1),
        })),
        surplusTime: 7 - Math.round((game.clock.today() - mondayOf(game)) / day),
      }),
    );
  });
};
