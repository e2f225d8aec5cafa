import { militaryRanks, pointsForRank } from '../../content/tables/militaryRanks';
import { everybody, type Person } from '../data/people';
import { townspeople } from '../data/townspeople';
import { hour } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { share, shareOfWorld } from '../framework/shares';

export const mostTries = 8;

/** The hero's rank follows from `points`. */
export const service = share('ladder', () => ({
  points: 0,
  tries: mostTries,
  /** When the wait for the next try began. */
  since: 0,
  /** Who can be challenged now, by their ids. */
  rivals: [] as string[],
  /** Who was beaten last: they can't be challenged again yet. */
  beaten: [] as string[],
  /** Since the last box. */
  wins: 0,
  fights: 0,
}));

/** From this level on townspeople take part. */
const firstLevel = 30;
const neighbours = townspeople.filter(({ lv }) => lv >= firstLevel);

/** The points that somebody of that power usually has. */
const pointsFor = (power: number) => Math.max(Math.round((power - 2600) / 16), 0);

const ladder = shareOfWorld('ladder', ({ clock }) => ({
  points: Object.fromEntries(neighbours.map(({ oid, power }) => [oid, pointsFor(power)])) as Record<string, number>,
  movedAt: clock.now(),
}));

/** So often in an hour two townspeople of neighbouring ranks fight. The stronger one wins more often, not always. */
const boutsAnHour = 4;
const stake = 20;
const mostHours = 48;

export function letOthersMove(game: Game): void {
  const kept = ladder(game);
  const now = game.clock.now();
  // New townspeople may have been added since this was saved.
  for (const { oid, power } of neighbours) kept.points[oid] ??= pointsFor(power);
  kept.movedAt = Math.max(kept.movedAt, now - mostHours * hour);
  for (; kept.movedAt + hour <= now; kept.movedAt += hour) for (let i = 0; i < boutsAnHour; i++) bout(game);
}

function bout(game: Game): void {
  const { points } = ladder(game);
  const ranked = [...neighbours].sort((a, b) => points[a.oid] - points[b.oid]);
  const at = Math.floor(game.random() * (ranked.length - 1));
  const pair = ranked.slice(at, at + 2);
  const share = pair[0].power ** 2 / (pair[0].power ** 2 + pair[1].power ** 2);
  const [winner, loser] = game.random() < share ? pair : [...pair].reverse();
  points[winner.oid] += stake;
  points[loser.oid] = Math.max(points[loser.oid] - stake, 0);
}

const rivalsShown = 5;
const easier = 2;

/**
 * Two rivals below the hero and three above, the easiest first. Other heroes are among them once they have fought here.
 */
export function findRivals(game: Game, player: Player): Person[] {
  const { points } = ladder(game);
  const own = service(player);
  const pointsOf = ({ oid, player: hero }: Person) => (hero ? service(hero).points : points[oid]);
  const others = everybody(game)
    .filter(({ oid, player: hero }) => (hero ? service(hero).fights > 0 : oid in points))
    .filter(({ oid }) => oid !== player.role.oid && !own.beaten.includes(oid))
    .sort((a, b) => pointsOf(a) - pointsOf(b));
  const above = others.findIndex((other) => pointsOf(other) >= own.points);
  const from = (above < 0 ? others.length : above) - easier;
  return others.slice(Math.max(Math.min(from, others.length - rivalsShown), 0)).slice(0, rivalsShown);
}

const resting = 3;

/** Beaten townspeople lose points, heroes don't. Neither can be challenged again for a while. */
export function beat(game: Game, player: Player, { oid }: Person): void {
  const { points } = ladder(game);
  const own = service(player);
  own.beaten = [oid, ...own.beaten].slice(0, resting);
  if (oid in points) points[oid] = Math.max(points[oid] - stake, 0);
}

/** The hero's rank, counted from 1, and the points towards the next. */
export function standingOf(player: Player) {
  let [rank, jifen] = [1, service(player).points];
  while (rank < militaryRanks.length && jifen >= pointsForRank(rank)) jifen -= pointsForRank(rank++);
  return { rank, jifen: Math.min(jifen, pointsForRank(rank)), maxjifen: pointsForRank(rank) };
}
