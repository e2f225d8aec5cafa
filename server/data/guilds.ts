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
  /** What he has given and not yet spent. */
  contribution: number;
  /** The townspeople have given him a say once. Whoever takes it from him has the last word. */
  isHonoured?: boolean;
}

/** The monster that a guild fights for a day, each member in fights of his own. */
export interface GuildBoss {
  lv: number;
  health: number;
  fullHealth: number;
  /** Whoever has hurt it, and how much. */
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
  /** The level of each, by its number. */
  technologies: Record<number, number>;
  boss: GuildBoss;
}

/** All guilds there are. */
export const guildsOf = shareOfWorld('guilds', () => ({
  guilds: [] as Guild[],
  /** When the day began that the bosses belong to. */
  day: 0,
  /** Until when the townspeople have done their part. */
  lived: 0,
}));

const guilds = new WeakMap<Role, Guild>();

export const guildOf = ({ role }: Pick<Player, 'role'>): Guild | undefined => guilds.get(role);

export const memberOf = (guild: Guild, { oid }: { oid: string }) => guild.members.find((member) => member.oid === oid);

/** The members who are in the game right now. */
export const membersHere = (game: Game, guild: Guild): Player[] =>
  guild.members.flatMap(({ oid }) => game.players.get(oid) ?? []);

dressBy((player) => ({ gname: guildOf(player)?.name ?? '' }));

/** Whoever sees him knows it at once. */
export function join(game: Game, guild: Guild, role: Role, office = EmOfficialRank.QunZhong): void {
  guild.members.push({ oid: role.oid, office, contribution: 0 });
  for (const other of guildsOf(game).guilds) {
    other.applicants = other.applicants.filter(({ oid }) => oid !== role.oid);
  }
  guilds.set(role, guild);
  tellAll(game.heroOf(role));
}

/** A guild that nobody is left in is no more. */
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

/** From the highest office to none. */
export const rankOf = ({ office }: Member) => office || EmOfficialRank.GuanYuan + 1;

export const leaderOf = ({ members }: Guild) => members.find(({ office }) => office === EmOfficialRank.HuiZhang);

/** Without a leader, whoever stands highest and has given most takes his place. */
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

/** One of the townspeople, who belong to their guilds for good. */
export const neighbourOf = (oid: string) => neighbours.get(oid);

/** Everybody's role by his number: a guild knows its members only by that. */
export const rolesOf = (game: Game) => new Map([...game.roles()].map((role) => [role.oid, role]));

/** A hero or one of the townspeople. */
export const nameOf = (oid: string, roles: ReadonlyMap<string, Role>) =>
  (roles.get(oid) ?? neighbourOf(oid))?.name ?? '';

/** Finds everybody's guild again; whoever is no more has left it. */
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
