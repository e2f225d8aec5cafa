/*
 * Offers one gift a day to players who have paid money that day. `stateOf` decides between not
 * yet, ready and taken, and the claim, the call to the activities and the answer to the client all
 * rely on it. A gift that was earned but not claimed is sent on when its day is over.
 */
import { rechargeGift } from '../../../content/tables/events';
import { RechargeGiftRequest } from '../../../src/constants/welfare';
import { Msg } from '../../../src/net/messages';
import { award, canTake, toRewards } from '../../data/rewards';
import type { Game, Player } from '../../framework/game';
import { shareOfDay } from '../../framework/shares';
import { sendUnclaimed } from '../unclaimed';
import { callToActivities, hasRecharged } from './recharges';

const { claim } = RechargeGiftRequest;
const [notYet, taken, ready] = [-1, 0, 1];

const fresh = () => ({ isTaken: false });

/**
 * The day is checked by the `midnight` that is handed in, not by the clock, which may already show
 * a later day.
 */
const today = shareOfDay('rechargeGift', fresh, 0, (player, game, { isTaken }, midnight) => {
  if (!isTaken && hasRecharged(player, midnight)) sendUnclaimed(game, player, '每日充值', [rechargeGift]);
});

function stateOf(player: Player, game: Game) {
  if (!hasRecharged(player, game.clock.today())) return notYet;
  return today(player, game).isTaken ? taken : ready;
}

callToActivities((player, game) => stateOf(player, game) === ready);

/** A gift for the first recharge of each day. */
export default (game: Game) => {
  game.on('meirichongzhi', (player, { type }) => {
    const gifts = toRewards(rechargeGift);
    // Room is checked before the gift is marked as taken, so a full bag leaves it ready.
    if (type === claim && stateOf(player, game) === ready && canTake(player, gifts)) {
      today(player, game).isTaken = true;
      award(player, gifts);
    }
    tell(player);
  });

  // A purchase can turn the state from not yet to ready, so the client hears of it without asking.
  game.onSale(tell);

  function tell(player: Player) {
    // Hour 24 is the midnight that ends today.
    const midnight = new Date(game.clock.today()).setHours(24);
    player.send(
      new Msg.meirichongzhiRet({
        rewardArr: toRewards(rechargeGift),
        surplusTime: Math.floor((midnight - game.clock.now()) / 1000),
        hdTime: '每天 00:00 至 24:00',
        hdsm: '当天充值任意金额，就能领取这份礼物。礼物每天午夜更新，没来得及领的会寄到邮箱。',
        getState: stateOf(player, game),
      }),
    );
  }
};
