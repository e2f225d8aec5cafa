/*
 * Builds the list of guilds that a hero can look through, together with the names of those they
 * have applied to.
 */
import type { GuildList } from '../../../src/constants/guild';
import { Msg } from '../../../src/net/messages';
import { guildOf, guildsOf, leaderOf, nameOf, rolesOf } from '../../data/guilds';
import type { Game, Player } from '../../framework/game';
import { placesOf } from './rules';

/** Sends all guilds but the player's own, the highest first. */
export function tellGuilds(game: Game, player: Player, type: GuildList): void {
  const roles = rolesOf(game);
  const others = guildsOf(game).guilds.filter((guild) => guild !== guildOf(player));
  // Sorting is done in place, but filter has made a new array, so the stored order stays. Equal
  // levels are ordered by their number of members.
  const sj = others
    .sort((a, b) => b.lv - a.lv || b.members.length - a.members.length)
    .map((guild) => {
      const huizhang = nameOf(leaderOf(guild)?.oid ?? '', roles);
      const { name, lv, members } = guild;
      return { name, lv, huizhang, playnum: members.length, maxplaynum: placesOf(guild) };
    });
  player.send(new Msg.hanghuimeiyouhanghuiret({ type, sj, shengqingliebiao: appliedTo(game, player) }));
}

export const appliedTo = (game: Game, { role: { oid } }: Player) =>
  guildsOf(game).guilds.flatMap(({ name, applicants }) => (applicants.some((one) => one.oid === oid) ? name : []));
