/*
 * Lets a hero sign once on each day and shows him the month as a list of days with rewards and
 * states. The signed days lie in a share of the month, so a new month starts with none. `isDue`
 * decides on the red point, the claim and the state of today alike, and the list is also sent when
 * a new day begins, for those who have the screen open.
 */
import { giftOfDay } from '../../../content/tables/welfare';
import { FuncOpen, RedPoint } from '../../../src/constants/functions';
import { GiftRequest } from '../../../src/constants/welfare';
import { Msg } from '../../../src/net/messages';
import { callWhile } from '../../data/redPoints';
import { canTake, give, toRewards } from '../../data/rewards';
import { isOpenTo } from '../../data/unlocking';
import { monthOf } from '../../framework/clock';
import type { Game, Player } from '../../framework/game';
import { onNewDay } from '../../framework/newDay';
import { shareOfMonth } from '../../framework/shares';

const { claim } = GiftRequest;
/**
 * States of a day in the list. 0 stands for a day that can't be signed now, be it missed or still
 * to come.
 */
const signed = 1;
const due = 2;
/**
 * For the message on entering only. Its numbers differ from those above: 1 means not yet signed
 * here.
 */
const canSign = 1;
const hasSigned = 2;

/** The signed days of the month. Missed days can't be signed later. */
const month = shareOfMonth('monthSign', () => ({ days: [] as number[] }));

export default (game: Game) => {
  // Worked out at each call, because the game runs on past midnight.
  const today = () => new Date(game.clock.now()).getDate();
  const isSigned = (player: Player) => month(player, game).days.includes(today());
  const isDue = (player: Player) => isOpenTo(player, FuncOpen.monthSign) && !isSigned(player);

  callWhile(game, RedPoint.monthSign, isDue, tell);
  onNewDay(game, () => game.clock.today(), tell);
  // Also before the function opens: once it does, the client shows the screen at once if something can be signed.
  game.onEnter((player) => player.send(new Msg.monthsignlogin({ type: isSigned(player) ? hasSigned : canSign })));

  game.on('monthsign', (player, { type }) => {
    const reward = toRewards(giftOfDay(today()));
    if (type === claim && isDue(player) && canTake(player, reward)) {
      const kept = month(player, game);
      kept.days = [...kept.days, today()];
      give(player, reward);
      player.send(new Msg.monthsignreward({ reward }));
    }
    tell(player);
  });

  function tell(player: Player) {
    const { days } = month(player, game);
    const begun = new Date(monthOf(game.clock.now()));
    // Day 0 of the following month is the last day of this one: 28 for February 2031.
    const length = new Date(begun.getFullYear(), begun.getMonth() + 1, 0).getDate();
    const stateOf = (day: number) => (days.includes(day) ? signed : day === today() && isDue(player) ? due : 0);
    const data_tab = Array.from({ length }, (_, i) => ({
      day: i + 1,
      state: stateOf(i + 1),
      reward_tab: toRewards(giftOfDay(i + 1)),
    }));
    // Also 1 while the function isn't open yet, since nothing is due then.
    player.send(new Msg.monthsignret({ state: isDue(player) ? 0 : signed, data_tab }));
  }
};
