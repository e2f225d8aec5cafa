/*
 * Sells packs in limited numbers, with one counter for each week and one for each day. Both
 * requests go through `sell`, which checks what is left, the room in the bag and the payment
 * before it counts the purchase and gives the items. Each answer is built after the sale, so it
 * shows the new number left.
 */
import { goddessPacks, openingDays, openingPacks, type Pack } from '../../../content/tables/events';
import { Currency } from '../../../src/constants/items';
import { PackRequest } from '../../../src/constants/welfare';
import { Msg } from '../../../src/net/messages';
import { award, canTake, toRewards } from '../../data/rewards';
import { type Money, pay } from '../../data/wealth';
import type { Game, Player } from '../../framework/game';
import { shareOfDay, shareOfWeek } from '../../framework/shares';

const { buy } = PackRequest;

type Bought = { bought: Record<number, number> };
const week = shareOfWeek('goddessPacks', (): Bought => ({ bought: {} }));
const today = shareOfDay('openingPacks', (): Bought => ({ bought: {} }));

const leftOf = ({ bought }: Bought, id: number, most: number) => Math.max(most - (bought[id] ?? 0), 0);

/**
 * The order matters: a full bag must stop the sale before `pay` takes anything, and a purchase
 * that isn't paid must not be counted.
 */
function sell(player: Player, kept: Bought, id: number, { price, most, gifts }: Pack, currency: Money): void {
  const rewards = toRewards(gifts);
  if (leftOf(kept, id, most) === 0) player.tip('已经买完了，过些时候再来吧');
  else if (canTake(player, rewards) && pay(player, currency, price)) {
    kept.bought[id] = (kept.bought[id] ?? 0) + 1;
    award(player, rewards);
  }
}

/**
 * Packs that can be bought only a few times: some each week for colour diamonds, others for diamonds in a hero's first
 * weeks.
 */
export default (game: Game) => {
  game.on('tehuilibao', (player, { type, biaoqian }) => {
    const kept = week(player, game);
    // The number sent is a place in the list, counted from 1, and the counter uses it too.
    // Changing the order of the list would move this week's counts to other packs.
    const pack = goddessPacks[biaoqian - 1];
    if (type === buy && pack) sell(player, kept, biaoqian, pack, Currency.colourDiamond);
    const sj = goddessPacks.map(({ price, most, gifts }, i) => ({
      hq: toRewards(gifts),
      shengyugoumai: leftOf(kept, i + 1, most),
      caizhuan: price,
    }));
    player.send(new Msg.tehuilibaoRet({ sj }));
  });

  // The end is a midnight, and the day of creation counts as the first: with 7 days, a hero made
  // on the 1st at 15:00 has until the 8th at 00:00. Afterwards this stays 0.
  const secondsLeft = ({ role }: Player) =>
    Math.max(Math.floor((new Date(role.created).setHours(24 * openingDays, 0, 0, 0) - game.clock.now()) / 1000), 0);

  game.on('kaifulibao', (player, { type, biaoqian }) => {
    const kept = today(player, game);
    const isOpen = secondsLeft(player) > 0;
    // These packs have ids of their own, so their order in the list doesn't matter.
    const pack = openingPacks.find(({ id }) => id === biaoqian);
    if (type === buy && pack && isOpen) sell(player, kept, pack.id, pack, Currency.diamond);
    const sj = openingPacks.map(({ id, price, most, gifts }) => ({
      zuanshi: price,
      hq: toRewards(gifts),
      shengyugoumai: isOpen ? leftOf(kept, id, most) : 0,
      biaoqian: id,
    }));
    player.send(new Msg.kaifulibaoRet({ kflbSurplusTime: secondsLeft(player), sj }));
  });
};
