import { highestOven, mostOvens, ovenPrices, GuaiGuaiSendMsgType as Wish } from '../../../src/constants/companions';
import { RedPoint } from '../../../src/constants/functions';
import { Currency, ItemId } from '../../../src/constants/items';
import { callWhile } from '../../data/redPoints';
import { award, canTake } from '../../data/rewards';
import { pay } from '../../data/wealth';
import { Alarm } from '../../framework/alarm';
import { minute } from '../../framework/clock';
import type { Game, Player } from '../../framework/game';
import { companions, type Oven } from './kept';
import { tellCompanions } from './told';

/** How many cookies each grade of oven bakes, and how long it takes. */
const trays = [
  { num: 4, minutes: 10 },
  { num: 8, minutes: 15 },
  { num: 14, minutes: 20 },
];

/** Ovens go on baking while the player is away. */
export default (game: Game) => {
  const isDone = ({ readyAt }: Oven) => readyAt > 0 && readyAt <= game.clock.now();
  const tell = (player: Player) => tellCompanions(player, game.clock);

  const alarm = new Alarm(game, (player) => companions(player).ovens.map(({ readyAt }) => readyAt), tell);
  callWhile(game, RedPoint.guaiguai, (player) => companions(player).ovens.some(isDone));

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
      tell(player);
      alarm.set(player);
    },
    types,
  );
};
