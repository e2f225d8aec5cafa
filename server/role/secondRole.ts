/*
 * Stores a player's one choice of job and sex for the second role, and answers each request with
 * what is stored.
 */
import { Msg } from '../../src/net/messages';
import { secondRole, tellStrength } from '../data/hero';
import { tellLooks } from '../data/looks';
import type { Game } from '../framework/game';

const create = 1;
const isOneOf = (value: number, most: number) => value >= 1 && value <= most;

/** The second role is chosen once, and then fights beside the hero. */
export default (game: Game) => {
  game.on('dierzhujiamianban', (player, { type, job, sex }) => {
    const kept = secondRole(player);
    // A job that is already set blocks another choice, and values outside 1 to 3 or 1 to 2 change
    // nothing.
    if (type === create && !kept.job && isOneOf(job, 3) && isOneOf(sex, 2)) {
      Object.assign(kept, { job, sex });
      tellLooks(player);
      tellStrength(player);
      player.did('chooseSecondRole');
    }
    player.send(new Msg.dierzhujiaomianbanret(kept));
  });
};
