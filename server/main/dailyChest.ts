import { RedPoint } from '../../src/constants/functions';
import { Currency, ItemId } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { tellRedPoint } from '../data/redPoints';
import { give, type Reward } from '../data/rewards';
import { minute } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { shareOfDay } from '../framework/shares';

const claim = 2;
/** How long each of a day's chests takes after the one before it. */
const waits = [0, 10 * minute, 60 * minute, 3 * 60 * minute];

const chest = shareOfDay('chest', () => ({ opened: 0, readyAt: 0 }));

const contentsOf = (opened: number): Reward[] => [
  { id: Currency.gold, num: 1000 * (opened + 1) },
  { id: Currency.diamond, num: 10 * (opened + 1) },
  { id: ItemId.ore, num: 2 + opened },
];

export default (game: Game) => {
  game.onEnter((player) => tellDot(player));

  game.on('meiribaoxiangtest', (player, { type }) => {
    if (type === claim) open(player);
    tell(player);
  });

  function stateOf(player: Player) {
    const kept = chest(player, game);
    const cd = Math.ceil(Math.max(kept.readyAt - game.clock.now(), 0) / 1000);
    return { kept, cd, left: waits.length - kept.opened };
  }

  /** The client itself shows what was in it. */
  function open(player: Player) {
    const { kept, cd, left } = stateOf(player);
    if (cd > 0 || left === 0) return;
    give(player, contentsOf(kept.opened));
    kept.opened++;
    player.did('openDailyChest');
    const wait = waits[kept.opened];
    if (wait === undefined) return;
    kept.readyAt = game.clock.now() + wait;
    game.clock.once(wait, () => tell(player));
  }

  function tell(player: Player) {
    const { kept, cd, left } = stateOf(player);
    player.send(new Msg.meiribaoxiangRet({ cd, bxnum: left, item: contentsOf(kept.opened) }));
    tellDot(player);
  }

  function tellDot(player: Player) {
    const { cd, left } = stateOf(player);
    tellRedPoint(player, RedPoint.dailyChest, cd === 0 && left > 0);
  }
};
