/*
 * Lets a player open a day's chests one after another, with a longer wait before each. One record
 * per player holds how many are opened and when the next is ready, and the handler, the red point
 * and the alarm all work from it. A request may open a chest first, and is answered with the
 * resulting state either way.
 */
import { RedPoint } from '../../src/constants/functions';
import { Currency, ItemId } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { callWhile } from '../data/redPoints';
import { give, type Reward } from '../data/rewards';
import { Alarm } from '../framework/alarm';
import { minute } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { shareOfDay } from '../framework/shares';

const claim = 2;
/** How long each of a day's chests takes after the one before it. */
const waits = [0, 10 * minute, 60 * minute, 3 * 60 * minute];

/**
 * With `readyAt` at 0, the first chest needs no wait.
 */
const chest = shareOfDay('chest', () => ({ opened: 0, readyAt: 0 }));

const contentsOf = (opened: number): Reward[] => [
  { id: Currency.gold, num: 1000 * (opened + 1) },
  { id: Currency.diamond, num: 10 * (opened + 1) },
  { id: ItemId.ore, num: 2 + opened },
];

export default (game: Game) => {
  const alarm = new Alarm(game, (player) => [chest(player, game).readyAt]);
  callWhile(game, RedPoint.dailyChest, isReady, tell);

  game.on('meiribaoxiangtest', (player, { type }) => {
    if (type === claim) open(player);
    tell(player);
  });

  function isReady(player: Player) {
    const { opened, readyAt } = chest(player, game);
    return opened < waits.length && readyAt <= game.clock.now();
  }

  /** The client itself shows what was in the chest. */
  function open(player: Player) {
    if (!isReady(player)) return;
    const kept = chest(player, game);
    // The contents depend on the count before it goes up: the first chest holds 1000 gold, 10
    // diamonds and 2 ore.
    give(player, contentsOf(kept.opened));
    kept.opened++;
    player.did('openDailyChest');
    // The count has gone up by now, so the first chest leads to `waits[1]`, ten minutes. After the
    // fourth there is no entry, and `isReady` refuses by the count alone.
    kept.readyAt = game.clock.now() + (waits[kept.opened] ?? 0);
    alarm.set(player);
  }

  function tell(player: Player) {
    const { opened, readyAt } = chest(player, game);
    const cd = game.clock.secondsUntil(readyAt);
    player.send(new Msg.meiribaoxiangRet({ cd, bxnum: waits.length - opened, item: contentsOf(opened) }));
  }
};
