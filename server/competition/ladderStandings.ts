import { militaryRanks, pointsForRank } from '../../content/tables/militaryRanks';
import { everybody, type Person } from '../data/people';
import { townspeople } from '../data/townspeople';
import { hour } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { share, shareOfWorld } from '../framework/shares';

export const mostTries = 8;

/** What a hero keeps of his service; his rank follows from his points. */
export const service = share('ladder', () => ({
  points: 0,
  tries: mostTries,
  /** Since when the next try is on its way. */
  since: 0,
  /** Whom he may challenge now, by their numbers. */
  rivals: [] as string[],
  /** The last ones whom he has beaten: they take a rest. */
  beaten: [] as string[],
  /** Towards his next box. */
  wins: 0,
  fights: 0,
}));

/** From this level on townspeople take part. */
const firstLevel = 30;
const neighbours = townspeople.filter(({ lv }) => lv >= firstLevel);

/** Where somebody as strong as that usually stands. */
const pointsFor = (power: number) => Math.max(Math.round((power - 2600) / 16), 0);

const ladder = shareOfWorld('ladder', ({ clock }) => ({
  points: Object.fromEntries(neighbours.map(({ oid, power }) => [oid, pointsFor(power)])) as Record<string, number>,
  movedAt: clock.now(),
}));

/** Each hour some of them meet whoever stands next to them. The stronger one wins more often, not always. */
const boutsAnHour = 4;
const stake = 20;
const mostHours = 48;

export function letOthersMove(game: Game): void {
  const kept = ladder(game);
  const now = game.clock.now();
  // Somebody may have moved into town since this was kept.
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

/** Two who stand below him and three above, the easiest first. Other heroes are among them once they serve. */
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

/** Whoever is beaten falls back a little, and isn't to be challenged for a while. Heroes keep what they have earned. */
export function beat(game: Game, player: Player, { oid }: Person): void {
  const { points } = ladder(game);
  const own = service(player);
  own.beaten = [oid, ...own.beaten].slice(0, resting);
  if (oid in points) points[oid] = Math.max(points[oid] - stake, 0);
}

/** His rank, counted from 1, and how far he has come towards the next. */
export function standingOf(player: Player) {
  let [rank, jifen] = [1, service(player).points];
  while (rank < militaryRanks.length && jifen >= pointsForRank(rank)) jifen -= pointsForRank(rank++);
  return { rank, jifen: Math.min(jifen, pointsForRank(rank)), maxjifen: pointsForRank(rank) };
}
