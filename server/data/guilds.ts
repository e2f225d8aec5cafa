import { EmOfficialRank } from '../../src/constants/guild';
import type { Role } from '../framework/accounts';
import type { Game, Player } from '../framework/game';
import { shareOfWorld } from '../framework/shares';
import { tellStrength } from './hero';
import { dressBy, tellLooks } from './looks';
import { townspeople } from './townspeople';

export interface Member {
  oid: string;
  office: EmOfficialRank;
  /** What the member has given and not yet spent. */
  contribution: number;
  /** The townspeople promoted this member once, and won't do so again if that is undone. */
  isHonoured?: boolean;
}

/** The monster that a guild fights for a day. Each member fights it separately. */
export interface GuildBoss {
  lv: number;
  health: number;
  fullHealth: number;
  /** The damage that each member has done, by id. */
  damage: Record<string, number>;
}

export interface Guild {
  name: string;
  lv: number;
  exp: number;
  wealth: number;
  notice: string;
  members: Member[];
  applicants: { oid: string; since: number }[];
  /** The level of each technology, by its number. */
  technologies: Record<number, number>;
  boss: GuildBoss;
}

/** All guilds there are. */
export const guildsOf = shareOfWorld('guilds', () => ({
  guilds: [] as Guild[],
  /** The beginning of the day for which the bosses were made. */
  day: 0,
  /** Until when the townspeople's deeds are worked out. */
  lived: 0,
}));

const guilds = new WeakMap<Role, Guild>();

export const guildOf = ({ role }: Pick<Player, 'role'>): Guild | undefined => guilds.get(role);

export const memberOf = (guild: Guild, { oid }: { oid: string }) => guild.members.find((member) => member.oid === oid);

/** The members who are in the game right now. */
export const membersHere = (game: Game, guild: Guild): Player[] =>
  guild.members.flatMap(({ oid }) => game.players.get(oid) ?? []);

dressBy((player) => ({ gname: guildOf(player)?.name ?? '' }));

/** The new member's looks, which name the guild, are sent at once. */
export function join(game: Game, guild: Guild, role: Role, office = EmOfficialRank.QunZhong): void {
  guild.members.push({ oid: role.oid, office, contribution: 0 });
  for (const other of guildsOf(game).guilds) {
    other.applicants = other.applicants.filter(({ oid }) => oid !== role.oid);
  }
  guilds.set(role, guild);
  tellAll(game.heroOf(role));
}

/** A guild without members is removed. */
export function leave(game: Game, role: Role): void {
  const guild = guilds.get(role);
  if (!guild) return;
  guild.members = guild.members.filter(({ oid }) => oid !== role.oid);
  guilds.delete(role);
  const known = guildsOf(game);
  if (guild.members.length === 0) known.guilds = known.guilds.filter((other) => other !== guild);
  appointHeir(guild);
  tellAll(game.heroOf(role));
}

/** For sorting, the highest office first. */
export const rankOf = ({ office }: Member) => office || EmOfficialRank.GuanYuan + 1;

export const leaderOf = ({ members }: Guild) => members.find(({ office }) => office === EmOfficialRank.HuiZhang);

/** If there is no leader, the highest officer who has given most becomes one. */
function appointHeir(guild: Guild) {
  if (leaderOf(guild)) return;
  const [heir] = [...guild.members].sort((a, b) => rankOf(a) - rankOf(b) || b.contribution - a.contribution);
  if (heir) heir.office = EmOfficialRank.HuiZhang;
}

function tellAll(player: Player) {
  tellLooks(player);
  tellStrength(player);
}

const neighbours = new Map(townspeople.map((person) => [person.oid, person]));

/** The townsperson with that id. Townspeople never leave their guilds. */
export const neighbourOf = (oid: string) => neighbours.get(oid);

/** All roles by their ids, by which guilds know their members. */
export const rolesOf = (game: Game) => new Map([...game.roles()].map((role) => [role.oid, role]));

/** The name of a hero or a townsperson. */
export const nameOf = (oid: string, roles: ReadonlyMap<string, Role>) =>
  (roles.get(oid) ?? neighbourOf(oid))?.name ?? '';

/** Connects roles and guilds after a start, and drops members whose accounts are gone. */
export default (game: Game) => {
  const known = guildsOf(game);
  const roles = rolesOf(game);
  for (const guild of known.guilds) {
    guild.members = guild.members.filter(({ oid }) => roles.has(oid) || neighbours.has(oid));
    appointHeir(guild);
    for (const { oid } of guild.members) if (roles.has(oid)) guilds.set(roles.get(oid)!, guild);
  }
  known.guilds = known.guilds.filter(({ members }) => members.length > 0);
};
