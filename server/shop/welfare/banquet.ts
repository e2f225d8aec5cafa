import { banquetGift, banquetHours } from '../../../content/tables/welfare';
import { FuncOpen } from '../../../src/constants/functions';
import { GiftRequest } from '../../../src/constants/welfare';
import { Msg } from '../../../src/net/messages';
import { award, toRewards } from '../../data/rewards';
import { isOpenTo } from '../../data/unlocking';
import { hour } from '../../framework/clock';
import type { Game, Player } from '../../framework/game';
import { share } from '../../framework/shares';

const { claim } = GiftRequest;
const [shown, hidden] = [1, 2];
const operational = [FuncOpen.weekSign, FuncOpen.levelGift, FuncOpen.shengYan];

/** When the table was laid at which the hero ate last. */
const eaten = share('banquet', () => ({ at: 0 }));

/** Stamina at noon and in the evening. The button that leads there is only shown then. */
export default (game: Game) => {
  /** When the present table was laid; 0 if there is none. */
  function laidAt() {
    const today = game.clock.today();
    const passed = (game.clock.now() - today) / hour;
    const now = banquetHours.find(([from, to]) => passed >= from && passed < to);
    return now ? today + now[0] * hour : 0;
  }

  const isShown = (player: Player, id: FuncOpen) => isOpenTo(player, id) && (id !== FuncOpen.shengYan || laidAt() > 0);

  const told = new WeakMap<Player, string>();
  /** The client keeps only the last list of buttons that are shown or hidden. */
  game.onAnyChange((player) => {
    const js = operational.map((id) => ({ id, type: isShown(player, id) ? shown : hidden }));
    const news = JSON.stringify(js);
    if (told.get(player) === news) return;
    told.set(player, news);
    player.send(new Msg.yunyinghuodongkaiqitubiao({ js }));
  });

  game.on('shengyan', (player, { type }) => {
    const kept = eaten(player);
    const laid = laidAt();
    const hasEaten = laid > 0 && kept.at === laid;
    if (type === claim && !laid) player.tip('盛宴还没有开席，中午和傍晚再来吧');
    if (type === claim && laid > 0 && !hasEaten) {
      kept.at = laid;
      award(player, toRewards(banquetGift));
    }
    player.send(new Msg.shengyanret({ shifoulingqu: Number(hasEaten) }));
  });
};
