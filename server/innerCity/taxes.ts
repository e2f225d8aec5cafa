/*
 * Lets the player collect taxes a limited number of times a day, with half an hour between
 * collections. The count and the waiting time live in a share of the day, so a new day starts them
 * afresh. `objectionTo` guards the collection and also drives the red point, which keeps the two
 * in agreement.
 */
import { buildingType } from '../../src/constants/buildings';
import { RedPoint } from '../../src/constants/functions';
import { Currency } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { levelOf } from '../data/buildings';
import { callWhile } from '../data/redPoints';
import { earn } from '../data/wealth';
import { Alarm } from '../framework/alarm';
import { minute } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { shareOfDay } from '../framework/shares';

const pause = 30 * minute;

const taxes = shareOfDay('taxes', () => ({ collected: 0, readyAt: 0 }));

/** With a higher hall, taxes can be collected more often and bring more. */
const hallOf = (player: Player) => levelOf(player, buildingType.office);
/**
 * Three a day below level 5, four from level 5 and five from level 20.
 */
const collectionsOf = (player: Player) => 3 + Number(hallOf(player) >= 5) + Number(hallOf(player) >= 20);
/**
 * A hall of level 10 brings 1000 + 600 * 10 = 7000.
 */
const yieldOf = (player: Player) => 1000 + 600 * hallOf(player);

/** The city hall collects taxes a few times a day. */
export default (game: Game) => {
  const alarm = new Alarm(game, (player) => [taxes(player, game).readyAt]);
  callWhile(game, RedPoint.office, (player) => !objectionTo(player), tell);

  game.on('neizhengting', tell);

  game.on('neizhengtingzhengshou', (player) => {
    // A refused request changes nothing, but still gets the current state.
    const refusal = objectionTo(player);
    if (refusal) player.tip(refusal);
    else collect(player);
    tell(player);
  });

  const waitOf = (player: Player) => game.clock.secondsUntil(taxes(player, game).readyAt);

  // Gives the first objection, or undefined if taxes can be collected. The daily limit comes
  // before the pause, so after the last collection the player isn't told to wait for another.
  function objectionTo(player: Player): string | undefined {
    if (hallOf(player) === 0) return '先把市政厅建起来吧';
    if (taxes(player, game).collected >= collectionsOf(player)) return '今天的税已经收完了';
    return waitOf(player) > 0 ? '收税的人还在路上' : undefined;
  }

  function collect(player: Player) {
    const today = taxes(player, game);
    const gold = yieldOf(player);
    today.collected++;
    // Set before `alarm.set` below, which reads this time to know when to speak up.
    today.readyAt = game.clock.now() + pause;
    earn(player, Currency.gold, gold);
    player.tip(`征收到${gold}金币`);
    player.did('collectTax');
    alarm.set(player);
  }

  // `cd` is in seconds and 0 once the pause is over, even if the daily limit is reached.
  function tell(player: Player) {
    const { collected } = taxes(player, game);
    player.send(
      new Msg.neizhengtingRet({
        zongnum: collectionsOf(player),
        yiyongnum: collected,
        kezhengshounum: yieldOf(player),
        cd: waitOf(player),
      }),
    );
  }
};
