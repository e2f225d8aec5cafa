/*
 * Sends the guild's hall to its members, either as an answer or, with isNews, unasked. Anything
 * done through shareNews reaches the others without further calls.
 */
import { Msg } from '../../../src/net/messages';
import { type Guild, guildOf, leaderOf, memberOf, membersHere, nameOf, rolesOf } from '../../data/guilds';
import type { Game, Player } from '../../framework/game';
import { expOfLevel } from './rules';

export function tellHall(game: Game, player: Player, isNews = 0): void {
  const guild = guildOf(player);
  if (!guild) return;
  const { name, lv, members, wealth, notice, exp } = guild;
  player.send(
    new Msg.hanghuimianbandakairet({
      name,
      lv,
      huizhangname: nameOf(leaderOf(guild)?.oid ?? '', rolesOf(game)),
      playnum: members.length,
      caifu: wealth,
      gonggao: notice,
      exp,
      maxexp: expOfLevel(lv),
      pzhiwei: memberOf(guild, player.role)!.office,
      isNews,
    }),
  );
}

/** Does something for one member, and shows the others in the guild's hall what has changed. */
export function shareNews(game: Game, guild: Guild, one: Player, act: () => void): void {
  // Compared as text, because the guild is changed in place. What is not listed here, such as the
  // boss, causes no news.
  const state = () => {
    const { name, lv, exp, wealth, notice, members } = guild;
    return JSON.stringify([name, lv, exp, wealth, notice, members]);
  };
  const before = state();
  act();
  if (state() === before) return;
  // Members are looked up after the act, so whoever it removed gets nothing.
  for (const member of membersHere(game, guild)) if (member !== one) tellHall(game, member, 1);
}
