import { banquetGift, banquetHours } from '../../../content/tables/welfare';
import { FuncOpen } from '../../../src/constants/functions';
import { Msg } from '../../../src/net/messages';
import { award } from '../../data/rewards';
import { isOpenTo } from '../../data/unlocking';
import { type Game, type Player, share } from '../../framework/game';
import { toRewards } from './gifts';

const claim = 2;
const [shown, hidden] = [1, 2];
const hour = 3_600_000;

/** When the table was laid at which he has eaten last. */
const eaten = share('banquet', () => ({ at: 0 }));

/** Stamina at noon and in the evening, and the button that leads there only then. */
export default (game: Game) => {
  /** When it was laid, 0 while there is none. */
  function laidAt() {
    const today = game.clock.today();
    const passed = (game.clock.now() - today) / hour;
    const now = banquetHours.find(([from, to]) => passed >= from && passed < to);
    return now ? today + now[0] * hour : 0;
  }

  /** The client knows only the last list of what is shown and hidden. */
  const tellEntrances = (player: Player) => {
    const isOn = laidAt() > 0 && isOpenTo(player, FuncOpen.shengYan);
    const js = [
      { id: FuncOpen.weekSign, type: shown },
      { id: FuncOpen.levelGift, type: shown },
      { id: FuncOpen.shengYan, type: isOn ? shown : hidden },
    ];
    player.send(new Msg.yunyinghuodongkaiqitubiao({ js }));
  };

  let isAwaited = false;
  function awaitChange() {
    if (isAwaited || game.players.size === 0) return;
    isAwaited = true;
    const now = new Date(game.clock.now());
    game.clock.once(new Date(now).setHours(now.getHours() + 1, 0, 0, 0) - now.getTime(), () => {
      isAwaited = false;
      for (const player of game.players.values()) tellEntrances(player);
      awaitChange();
    });
  }

  game.onEnter((player) => {
    tellEntrances(player);
    awaitChange();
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
