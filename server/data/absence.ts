import type { Role } from '../framework/accounts';
import { day, hour } from '../framework/clock';
import type { Game } from '../framework/game';
import { share } from '../framework/shares';
import { hoursAsleep } from './people';

const left = share('absence', () => ({ since: 0 }));

/** How long somebody has been away; 0 for those who are here. Townspeople have no role. */
function absenceOf(game: Game, oid: string, role?: Role): number {
  if (!role) return hoursAsleep(game, oid) * hour;
  return game.players.has(oid) ? 0 : Math.max(game.clock.now() - (left({ role }).since || role.created), 1);
}

/** The same in words, as lists show it. */
export function lastSeen(game: Game, oid: string, role?: Role): string {
  const absence = absenceOf(game, oid, role);
  if (absence === 0) return '在线';
  if (absence < hour) return '刚刚离开';
  if (absence < day) return `${Math.floor(absence / hour)}小时前`;
  return `${Math.floor(absence / day)}天前`;
}

export default (game: Game) => {
  game.onLeave((player) => {
    left(player).since = game.clock.now();
  });
};
