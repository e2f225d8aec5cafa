/*
 * Lets a player sign once a day for the next gift of the week, with luxury gifts added on some
 * days. A claim moves the count on and hands out the rewards, and every request, successful or
 * not, ends with the current panel. A skipped day resets nothing, since only a claim changes the
 * count.
 */
import { type Gifts, luxuryGifts, weekGifts } from '../../../content/tables/welfare';
import { RedPoint } from '../../../src/constants/functions';
import { GiftRequest } from '../../../src/constants/welfare';
import { Msg } from '../../../src/net/messages';
import { callWhile } from '../../data/redPoints';
import { canTake, give, toRewards } from '../../data/rewards';
import type { Game, Player } from '../../framework/game';
import { share } from '../../framework/shares';

const { claim } = GiftRequest;

/** How many of the seven days are signed, and the midnight of the last one. After the seventh it begins anew. */
const weeks = share('weekSign', () => ({ signed: 0, last: 0 }));

export default (game: Game) => {
  const isDue = (player: Player) => weeks(player).last !== game.clock.today();

  callWhile(game, RedPoint.weekSign, isDue, tell);
  game.onEnter((player) => player.send(new Msg.ZQDopenpanel({ type: Number(isDue(player)) })));

  game.on('ZQDmianban', (player, { type }) => {
    const kept = weeks(player);
    // The day about to be signed, counted from 1: after 2 signed days it is 3, and after 7 of 7 it
    // is 1 again.
    const day = (kept.signed % weekGifts.length) + 1;
    const rewards = toRewards([weekGifts[day - 1], ...(luxuryGifts[day] ?? [])]);
    if (type === claim && isDue(player) && canTake(player, rewards)) {
      // Both fields are set before the gifts are given, so isDue is already false when the panel
      // is sent at the end.
      kept.signed = day;
      kept.last = game.clock.today();
      give(player, rewards);
      player.send(new Msg.ZQDgetReward({ rewardTab: rewards.map(({ id, num }) => ({ itemid: id, num })) }));
    }
    tell(player);
  });

  function tell(player: Player) {
    // The full week is shown until the next day begins.
    const isOver = isDue(player) && weeks(player).signed === weekGifts.length;
    const signed = isOver ? 0 : weeks(player).signed;
    const shown = (gifts: Gifts) => gifts.map(([itemid, num]) => ({ itemid, num }));
    player.send(
      new Msg.ZQDmianbanRet({
        btnEnable: Number(isDue(player)),
        commonTab: shown(weekGifts),
        zqdnum: signed,
        luxuryTab: shown(luxuryGifts[signed <= 3 ? 3 : 7]),
      }),
    );
  }
};
