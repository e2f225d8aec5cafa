/*
 * Tallies what each player does in a day and offers the rewards of the offers left undone on
 * earlier days. The first look on a new day turns the tally into amounts still open; a client
 * request then recalls one entry or all of them, or merely gets the list. Tally and list both go
 * through booksOf, so a change of day is dealt with before the numbers are used.
 */
import type { Doing } from '../../../content/tables/doings';
import { offersOfDay } from '../../../content/tables/welfare';
import { FuncOpen, RedPoint } from '../../../src/constants/functions';
import { Currency } from '../../../src/constants/items';
import { RecallRequest } from '../../../src/constants/welfare';
import { Msg } from '../../../src/net/messages';
import { callWhile } from '../../data/redPoints';
import { award, canTake, type Reward, sumUp, toRewards } from '../../data/rewards';
import { isOpenTo } from '../../data/unlocking';
import { pay } from '../../data/wealth';
import { day } from '../../framework/clock';
import type { Game, Player } from '../../framework/game';
import { share } from '../../framework/shares';

const forDiamonds = 1;
/** At most so many missed days are counted. */
const mostDays = 3;

const functionOf: Partial<Record<Doing, FuncOpen>> = {
  quickBattle: FuncOpen.quickBattle,
  dailyCopy: FuncOpen.dailyCopy,
  petCopy: FuncOpen.petCopy,
  dig: FuncOpen.ord,
  skyRoll: FuncOpen.skyAdventure,
};

type Counts = Partial<Record<Doing, number>>;
/** What the hero did on the last day here, and what can still be recalled from the days before. */
const missed = share('recall', () => ({ day: 0, done: {} as Counts, left: {} as Counts }));

/** Players can recall offers that they missed on earlier days: half of it for free, or all for diamonds. */
export default (game: Game) => {
  /** Counts up what was missed, once at the beginning of each day. */
  function booksOf(player: Player) {
    const kept = missed(player);
    const today = game.clock.today();
    if (kept.day === today) return kept;
    // A new player has day 0 and so has missed nothing. Rounding keeps the count whole when a
    // clock change makes a day an hour longer or shorter.
    const days = kept.day ? Math.min(Math.round((today - kept.day) / day), mostDays) : 0;
    const left: Counts = {};
    for (const { does, times } of offersOfDay) {
      const func = functionOf[does];
      // The last day's doings are taken off once: with 2 times a day, 2 days gone by and 1 done, 2
      // * 2 - 1 = 3 are left.
      if (days > 0 && (!func || isOpenTo(player, func)))
        left[does] = Math.max(times * days - (kept.done[does] ?? 0), 0);
    }
    // Replaces the old amounts instead of adding to them, so what wasn't recalled by then is gone.
    return Object.assign(kept, { day: today, done: {}, left });
  }

  callWhile(game, RedPoint.resBack, (player) => entriesOf(player).length > 0);
  game.onDoing((player, what, times) => {
    // Comes before the count goes up, so that the first doing of a new day isn't booked on the old
    // one.
    const { done } = booksOf(player);
    if (offersOfDay.some(({ does }) => does === what)) done[what] = (done[what] ?? 0) + times;
  });

  const entriesOf = (player: Player) =>
    offersOfDay.flatMap(({ does, name, diamonds, worth }, i) => {
      const times = booksOf(player).left[does] ?? 0;
      const items = sumUp(toRewards(worth(player.role.lv))).map(({ id, num }): Reward => ({ id, num: num * times }));
      // The id is the place in the whole table, so it stays the same when other entries are left
      // out.
      return times > 0 ? [{ id: i + 1, does, name: `${name} ×${times}`, zsxh: diamonds * times, items }] : [];
    });

  game.on('ziyuanzhaohui', (player, { type, id, zs }) => {
    const entries = entriesOf(player).filter((entry) => type === RecallRequest.all || entry.id === id);
    if ((type === RecallRequest.one || type === RecallRequest.all) && entries.length > 0)
      recall(player, entries, zs === forDiamonds);
    const sj = entriesOf(player).map(({ items, does: _, ...entry }) => ({ ...entry, item: items }));
    player.send(new Msg.ziyuanzhaohuiret({ sj }));
  });

  function recall(player: Player, entries: ReturnType<typeof entriesOf>, isPaid: boolean) {
    const price = entries.reduce((sum, { zsxh }) => sum + zsxh, 0);
    const all = sumUp(entries.flatMap(({ items }) => items));
    // canTake is asked first, so that no diamonds are spent when it refuses. The full amount has
    // to pass, even if only half is given.
    if (!canTake(player, all) || (isPaid && !pay(player, Currency.diamond, price))) return;
    for (const { does } of entries) booksOf(player).left[does] = 0;
    award(player, isPaid ? all : all.map(({ id, num }) => ({ id, num: Math.ceil(num / 2) })));
  }
};
