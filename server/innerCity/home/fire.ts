import { fireEvery, fireLasts, fireStarts } from '../../../content/tables/home';
import { FireRequest } from '../../../src/constants/home';
import { Msg } from '../../../src/net/messages';
import { expOfLevel, gainExp } from '../../data/hero';
import { second } from '../../framework/clock';
import type { Game, Player } from '../../framework/game';
import { shareOfDay } from '../../framework/shares';

/** The share of a level's experience that a whole evening brings. */
const worthOfEvening = 0.12;

const dawn = 5;
/** The fire can be lit once between one dawn and the next. It burns on past midnight, and without its owner. */
const today = shareOfDay('fire', () => ({ litAt: 0 }), dawn);

/** Gives experience to players who sit at their fire. */
export default (game: Game) => {
  const seated = new WeakMap<Player, () => void>();

  game.on('jiayuanleixing', (player, { leixing }) => {
    const fire = today(player, game);
    if (leixing === FireRequest.light && !fire.litAt) {
      fire.litAt = game.clock.now();
      player.did('lightFire');
    }
    if (!seated.has(player)) warm(player);
    tell(player);
  });

  game.on('tuichuzhusuo', leave);
  game.onLeave(leave);

  function leave(player: Player) {
    seated.get(player)?.();
    seated.delete(player);
  }

  /** The seconds until it burns, and then for how long. */
  function stateOf(player: Player) {
    const { litAt } = today(player, game);
    const passed = (game.clock.now() - litAt) / second;
    const waits = litAt ? Math.max(Math.ceil(fireStarts - passed), 0) : 0;
    const burns = litAt ? Math.min(Math.max(Math.ceil(fireStarts + fireLasts - passed), 0), fireLasts) : fireLasts;
    return { canLight: !litAt, waits, burns };
  }

  function warm(player: Player) {
    const callOff = game.clock.once(fireEvery * second, () => {
      const { canLight, waits, burns } = stateOf(player);
      if (!canLight && waits === 0 && burns > 0) {
        const share = (expOfLevel(player.role.lv) * worthOfEvening * fireEvery) / fireLasts;
        gainExp(player, Math.ceil(share), 1);
      }
      warm(player);
    });
    seated.set(player, callOff);
  }

  function tell(player: Player) {
    const { canLight, waits, burns } = stateOf(player);
    player.send(
      new Msg.jingruzhusuoRet({ gouhuozhaohuan: Number(canLight), dengdaidaojishi: waits, gouhuotime: burns }),
    );
  }
};
