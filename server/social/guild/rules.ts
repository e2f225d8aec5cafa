import { tables } from '../../../content/tables/tables';
import type { GuildActivity } from '../../../src/constants/guild';
import { type Guild, type GuildBoss, guildsOf } from '../../data/guilds';
import { townGuilds } from '../../data/townspeople';
import type { Game, Player } from '../../framework/game';

const highestLevel = 20;
export const expOfLevel = (lv: number) => 150 * lv * (lv + 1);

const mostPlaces = 60;
/** This guild meets in a bar with six chairs. */
const smallest = { name: '深夜食堂', places: 6 };
export const placesOf = ({ name, lv }: Guild) =>
  name === smallest.name ? smallest.places : Math.min(16 + 4 * lv, mostPlaces);

/** The townspeople's own guilds. */
export const isOfTown = ({ name }: Guild) => Object.hasOwn(townGuilds, name);

export function learn(guild: Guild, exp: number): void {
  guild.exp += exp;
  while (guild.lv < highestLevel && guild.exp >= expOfLevel(guild.lv)) guild.exp -= expOfLevel(guild.lv++);
  guild.exp = Math.min(guild.exp, expOfLevel(guild.lv));
}

/** The boss for a new day. It gets its health when somebody first looks at it. */
export const sleepingBoss = (lv: number): GuildBoss => ({ lv, health: 0, fullHealth: 0, damage: {} });

/** Returns whether the guild's level is high enough for the activity; if not, the player is told. */
export function mayEnter(player: Player, { lv }: Guild, activity: GuildActivity): boolean {
  const { NeedLevel } = tables.guildEventJson[activity];
  if (lv < NeedLevel) player.tip(`公会${NeedLevel}级开始`);
  return lv >= NeedLevel;
}

const longestName = 8;
/** Characters that take no room or look like a blank: with them, two names could look the same. */
const unseen = /[\p{C}\p{DI}\p{Z}\u2800]/u;

export function objectionToName(game: Game, name: string): string | undefined {
  if (!name) return '公会名不能为空';
  if (unseen.test(name)) return '公会名里不能有空格';
  if ([...name].length > longestName) return `公会名不能超过${longestName}个字`;
  return guildsOf(game).guilds.some((guild) => guild.name === name) ? '这个名字已经有公会用了' : undefined;
}
