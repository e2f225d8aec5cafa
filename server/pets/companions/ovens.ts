import { highestOven, mostOvens, ovenPrices, GuaiGuaiSendMsgType as Wish } from '../../../src/constants/companions';
import { RedPoint } from '../../../src/constants/functions';
import { Currency, ItemId } from '../../../src/constants/items';
import { tellRedPoint } from '../../data/redPoints';
import { award, canTake } from '../../data/rewards';
import { pay } from '../../data/wealth';
import { minute } from '../../framework/clock';
import type { Game, Player } from '../../framework/game';
import { companions, type Oven } from './kept';
import { tellCompanions } from './told';

/** So many cookies fit into an oven of each grade, and take so long. */
const trays = [
  { num: 4, minutes: 10 },
  { num: 8, minutes: 15 },
  { num: 14, minutes: 20 },
];

/** They go on baking while the player is away. */
export default (game: Game) => {
  /** Calls off what would tell a player that something is done. */
  const callOffs = new WeakMap<Player, () => void>();
  const isDone = ({ readyAt }: Oven) => readyAt > 0 && readyAt <= game.clock.now();

  game.onEnter(watch);

  /** The smell reaches the main screen, and an open companions' screen. */
  function watch(player: Player): void {
    const { ovens } = companions(player);
    tellRedPoint(player, RedPoint.guaiguai, ovens.some(isDone));
    callOffs.get(player)?.();
    const waits = ovens.map(({ readyAt }) => readyAt - game.clock.now()).filter((wait) => wait > 0);
    if (waits.length === 0) return;
    const tellDone = () => {
      if (game.players.get(player.role.oid) !== player) return;
      tellCompanions(player, game.clock.now());
      watch(player);
    };
    callOffs.set(player, game.clock.once(Math.min(...waits), tellDone));
  }

  const work: Partial<Record<Wish, (player: Player, oven: Oven) => void>> = {
    [Wish.MakeKaoLu](_player, oven) {
      if (!oven.readyAt) oven.readyAt = game.clock.now() + trays[oven.lv - 1].minutes * minute;
    },
    [Wish.CancelOvenMake](_player, oven) {
      if (!isDone(oven)) oven.readyAt = 0;
    },
    [Wish.QuickComplete](player, oven) {
      if (oven.readyAt && !isDone(oven) && pay(player, Currency.diamond, ovenPrices.finish)) {
        oven.readyAt = game.clock.now();
      }
    },
    [Wish.HarvestKaolu](player, oven) {
      const baked = [{ id: ItemId.cookie, num: trays[oven.lv - 1].num }];
      if (!isDone(oven) || !canTake(player, baked)) return;
      oven.readyAt = 0;
      award(player, baked);
      player.did('bake');
    },
    [Wish.LevelUpkaolu](player, oven) {
      if (!oven.readyAt && oven.lv < highestOven && pay(player, Currency.diamond, ovenPrices.upgrade)) oven.lv++;
    },
  };

  const types = [...Object.keys(work).map(Number), Wish.OpenKaoLu];
  game.on(
    'guaiguai',
    (player, { type, id }) => {
      const { ovens } = companions(player);
      const oven = ovens[id - 1];
      if (type !== Wish.OpenKaoLu) {
        if (oven) work[type as Wish]!(player, oven);
      } else if (ovens.length < mostOvens && pay(player, Currency.diamond, ovenPrices.open)) {
        ovens.push({ lv: 1, readyAt: 0 });
      }
      tellCompanions(player, game.clock.now());
      watch(player);
    },
    types,
  );
};
