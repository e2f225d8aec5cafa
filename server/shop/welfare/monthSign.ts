import { giftOfDay } from '../../../content/tables/welfare';
import { FuncOpen, RedPoint } from '../../../src/constants/functions';
import { GiftRequest } from '../../../src/constants/welfare';
import { Msg } from '../../../src/net/messages';
import { callWhile } from '../../data/redPoints';
import { canTake, give, toRewards } from '../../data/rewards';
import { isOpenTo } from '../../data/unlocking';
import type { Game, Player } from '../../framework/game';
import { share } from '../../framework/shares';

const { claim } = GiftRequest;
const signed = 1;
const due = 2;
const canSign = 1;
const hasSigned = 2;

/** The first midnight of the month, and its days that were signed. One that was missed stays so. */
const months = share('monthSign', () => ({ month: 0, days: [] as number[] }));

export default (game: Game) => {
  function monthOf(player: Player) {
    const kept = months(player);
    const month = new Date(game.clock.today()).setDate(1);
    if (kept.month !== month) Object.assign(kept, { month, days: [] });
    return kept;
  }

  const today = () => new Date(game.clock.now()).getDate();
  const isSigned = (player: Player) => monthOf(player).days.includes(today());
  const isDue = (player: Player) => isOpenTo(player, FuncOpen.monthSign) && !isSigned(player);

  callWhile(game, RedPoint.monthSign, isDue, tell);
  // Also before it opens: when it does, the client shows it at once to whoever can sign.
  game.onEnter((player) => player.send(new Msg.monthsignlogin({ type: isSigned(player) ? hasSigned : canSign })));

  game.on('monthsign', (player, { type }) => {
    const reward = toRewards(giftOfDay(today()));
    if (type === claim && isDue(player) && canTake(player, reward)) {
      const kept = monthOf(player);
      kept.days = [...kept.days, today()];
      give(player, reward);
      player.send(new Msg.monthsignreward({ reward }));
    }
    tell(player);
  });

  function tell(player: Player) {
    const { month, days } = monthOf(player);
    const begun = new Date(month);
    const length = new Date(begun.getFullYear(), begun.getMonth() + 1, 0).getDate();
    const stateOf = (day: number) => (days.includes(day) ? signed : day === today() && isDue(player) ? due : 0);
    const data_tab = Array.from({ length }, (_, i) => ({
      day: i + 1,
      state: stateOf(i + 1),
      reward_tab: toRewards(giftOfDay(i + 1)),
    }));
    player.send(new Msg.monthsignret({ state: isDue(player) ? 0 : signed, data_tab }));
  }
};
