import type { Role } from './accounts';
import { dayOf, monthOf, weekOf } from './clock';
import type { Game, Player } from './game';

const names = new Set<string>();

/**
 * What a feature keeps about each hero, under a name of its own; it is saved with his account. What an older save does not
 * hold yet starts as for a new hero.
 */
export function share<T extends object>(name: string, start: (role: Role) => T): (player: Pick<Player, 'role'>) => T {
  claim(name);
  const shareOf = onShelf(name, (role: Role) => role.shares, start);
  return ({ role }) => shareOf(role);
}

/** Hears once what a hero leaves behind, and when its time had begun: at the first look at it after that is over. */
type Ending<T> = (player: Player, game: Game, left: T, begun: number) => void;

/** The same for what begins anew each day, at midnight or at another hour. */
export function shareOfDay<T extends object>(name: string, start: () => T, startHour = 0, end?: Ending<T>) {
  return shareOfPeriod(name, start, (now) => dayOf(now, startHour), end);
}

/** The same for what begins anew on Mondays. */
export function shareOfWeek<T extends object>(name: string, start: () => T, startHour = 0, end?: Ending<T>) {
  return shareOfPeriod(name, start, (now) => weekOf(now, startHour), end);
}

/** The same for what begins anew with each month. */
export function shareOfMonth<T extends object>(name: string, start: () => T, end?: Ending<T>) {
  return shareOfPeriod(name, start, monthOf, end);
}

const ending: ((player: Player, game: Game) => unknown)[] = [];
/** So that what is over is heard of even if nobody asks for it again. */
export function endPeriods(player: Player, game: Game): void {
  for (const shareOf of ending) shareOf(player, game);
}

/** When the period began in which each of them was written last. */
const periods = share('periods', (): Record<string, number> => ({}));

function shareOfPeriod<T extends object>(
  name: string,
  start: () => T,
  beginOf: (now: number) => number,
  end?: Ending<T>,
) {
  const fields = share(name, start);
  const shareOf = (player: Player, game: Game): T => {
    const kept: T & { day?: number; month?: number } = fields(player);
    const begun = periods(player);
    if (!(name in begun)) {
      // Older saves have it among the feature's own fields.
      begun[name] = kept.day ?? kept.month ?? 0;
      delete kept.day;
      delete kept.month;
    }
    const [former, present] = [begun[name], beginOf(game.clock.now())];
    if (former === present) return kept;
    const left = { ...kept };
    begun[name] = present;
    Object.assign(kept, start());
    if (former) end?.(player, game, left, former);
    return kept;
  };
  if (end) ending.push(shareOf);
  return shareOf;
}

/**
 * What a feature keeps about the whole world, under a name of its own. It is saved after each answer to a player; what
 * changes by itself asks for it with `game.keepWorld()`.
 */
export function shareOfWorld<T extends object>(name: string, start: (game: Game) => T): (game: Game) => T {
  claim(`${name} of the world`);
  return onShelf(name, (game: Game) => game.world, start);
}

function claim(name: string) {
  if (names.has(name)) throw new Error(`Two features share "${name}"`);
  names.add(name);
}

/** Begins with what was saved there, and stays there to be saved again. */
function onShelf<Owner extends object, T extends object>(
  name: string,
  shelfOf: (owner: Owner) => Record<string, object>,
  start: (owner: Owner) => T,
) {
  const known = new WeakMap<Owner, T>();
  return (owner: Owner): T => {
    let kept = known.get(owner);
    if (!kept) {
      kept = { ...start(owner), ...shelfOf(owner)[name] };
      shelfOf(owner)[name] = kept;
      known.set(owner, kept);
    }
    return kept;
  };
}
