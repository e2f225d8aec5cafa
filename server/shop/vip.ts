/*
 * Runs the VIP panel, with a gift to be claimed once for each level reached and a daily one for
 * the present level. The level is worked out anew from what was paid whenever it is needed, and
 * the two shares keep only what was claimed. Both claims check the level, then earlier claims,
 * then the room, and mark the gift as taken before they award it. The panel is sent after each
 * request and each sale.
 */
import { vipLevels } from '../../content/tables/vip';
import { VipRequest } from '../../src/constants/shop';
import { Msg } from '../../src/net/messages';
import { award, canTake, toRewards } from '../data/rewards';
import { levelFor, paidBy, vipLevelOf } from '../data/vip';
import type { Game, Player } from '../framework/game';
import { share, shareOfDay } from '../framework/shares';

type Things = (typeof vipLevels)[number]['gift'];

const gifts = share('vipGifts', () => ({ taken: [] as number[] }));
/**
 * One mark for the whole day and not one for each level: whoever claims at level 2 and then rises
 * to level 3 gets no second gift that day.
 */
const today = shareOfDay('vipToday', () => ({ isTaken: false }));

/** The VIP level, which depends on all that a player has paid, and the gifts of each level. */
export default (game: Game) => {
  game.on('vipmianban', (player, { type, lv }) => {
    if (type === VipRequest.gift) claim(player, lv);
    if (type === VipRequest.dailyGift) claimDaily(player, lv);
    tell(player);
  });

  game.onSale((player, _, { ProductPrice }) => {
    const lv = vipLevelOf(player);
    // `paidBy` already includes this sale, so its price is subtracted to find the level before.
    // With 110 paid, 30 of them just now, the level for 80 is compared with the present one.
    if (lv > levelFor(paidBy(player) - ProductPrice)) player.tip(`恭喜你成为VIP${lv}，特权和礼包都在贵宾厅等你`);
    tell(player);
  });

  function claim(player: Player, lv: number) {
    const kept = gifts(player);
    // An unknown level gives an empty list here, and the next line turns it away.
    const gift = toRewards(vipLevels[lv]?.gift ?? []);
    if (!vipLevels[lv] || lv > vipLevelOf(player)) player.tip(`成为VIP${lv}后才能领取`);
    else if (kept.taken.includes(lv)) player.tip('这份礼包已经领过了');
    else if (canTake(player, gift)) {
      kept.taken = [...kept.taken, lv];
      award(player, gift);
    }
  }

  function claimDaily(player: Player, lv: number) {
    const kept = today(player, game);
    const gift = toRewards(vipLevels[lv]?.daily ?? []);
    // Unlike the gifts above, those of lower levels can't be claimed.
    if (lv !== vipLevelOf(player)) player.tip('只能领取自己等级的每日礼包');
    else if (kept.isTaken) player.tip('今天已经领过了，明天再来吧');
    else if (canTake(player, gift)) {
      kept.isTaken = true;
      award(player, gift);
    }
  }

  function tell(player: Player) {
    const lv = vipLevelOf(player);
    const { taken } = gifts(player);
    const shown = (things: Things) => things.map(([id, n]) => ({ id, n }));
    player.send(
      new Msg.vipmianbanret({
        lv,
        rmb: paidBy(player),
        // 0 at the highest level.
        maxrmb: vipLevels[lv + 1]?.yuan ?? 0,
        meirilingqu: Number(today(player, game).isTaken),
        sj: vipLevels.map(({ gift, daily }, i) => ({
          lv: i,
          libao: shown(gift),
          meirilibao: shown(daily),
          lingqu: Number(taken.includes(i)),
        })),
      }),
    );
  }
};
