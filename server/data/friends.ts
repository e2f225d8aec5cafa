/*
 * Keeps each hero's friends and the applications they have received, as lists of ids. Applications
 * come in through `applyTo` and end when they are turned down or when `befriend` makes the two
 * friends. Friendship between two heroes stands in both lists, so making and ending it changes
 * both sides.
 */
import type { Game, Player } from '../framework/game';
import { share } from '../framework/shares';
import type { Person } from './people';

/**
 * `befriend` doesn't look at this limit; `hasRoomForFriend` tells its callers whether there is
 * room.
 */
const mostFriends = 100;
const mostApplicants = 50;

/** Ids, the latest first. */
const circle = share('friends', () => ({ friends: [] as string[], applicants: [] as string[] }));

type Hero = Pick<Player, 'role'>;
type Someone = Pick<Person, 'oid' | 'player'>;

export const friendsOf = (hero: Hero): readonly string[] => circle(hero).friends;
export const applicantsOf = (hero: Hero): readonly string[] => circle(hero).applicants;
export const isFriend = (hero: Hero, { oid }: { oid: string }) => circle(hero).friends.includes(oid);
export const hasRoomForFriend = (hero: Hero) => circle(hero).friends.length < mostFriends;

/** Townspeople keep no list: the friendship stands in the player's only. */
export function befriend(game: Game, hero: Hero, other: Someone): void {
  know(game, hero, other.oid);
  if (other.player) know(game, other.player, hero.role.oid);
}

function know(game: Game, hero: Hero, oid: string): void {
  const known = circle(hero);
  // Taking the id out first prevents duplicates: making b a friend again turns [a, b, c] into [b,
  // a, c].
  known.friends = [oid, ...known.friends.filter((friend) => friend !== oid)];
  // The friendship settles an open application, on whichever side it stood.
  known.applicants = known.applicants.filter((applicant) => applicant !== oid);
  game.keep(hero.role);
}

export function part(game: Game, hero: Hero, other: Someone): void {
  forget(game, hero, other.oid);
  if (other.player) forget(game, other.player, hero.role.oid);
}

function forget(game: Game, hero: Hero, oid: string): void {
  const known = circle(hero);
  known.friends = known.friends.filter((friend) => friend !== oid);
  game.keep(hero.role);
}

/** The other hero may be away. If there are too many applications, the oldest is dropped. */
export function applyTo(game: Game, hero: Hero, { oid }: { oid: string }): void {
  const known = circle(hero);
  // `hero` is the one who is asked, and `oid` the one who applies. Applying again only moves the
  // id to the front.
  known.applicants = [oid, ...known.applicants.filter((applicant) => applicant !== oid)].slice(0, mostApplicants);
  game.keep(hero.role);
}

export function turnDown(hero: Hero, { oid }: { oid: string }): void {
  const known = circle(hero);
  known.applicants = known.applicants.filter((applicant) => applicant !== oid);
}
