import type { Role } from './accounts';
import { dayOf, monthOf, weekOf } from './clock';
import type { Game, Player } from './game';

const names = new Set<string>();

/**
 * Something that a feature keeps about each hero. It is saved with the account, under this name, which no other feature
 * may use. Fields that an older save doesn't have begin as for a new hero.
 */
export function share<T extends object>(name: string, start: (role: Role) => T): (player: Pick<Player, 'role'>) => T {
  claim(name);
  const shareOf = onShelf(name, (role: Role) => role.shares, start);
  return ({ role }) => shareOf(role);
}

/** Called once when a period is found to be over, with what was kept in it and when it began. */
type Ending<T> = (player: Player, game: Game, left: T, begun: number) => void;

/** Like `share`, but begins anew each day at `startHour`. */
export function shareOfDay<T extends object>(name: string, start: () => T, startHour = 0, end?: Ending<T>) {
  return shareOfPeriod(name, start, (now) => dayOf(now, startHour), end);
}

/** Like `share`, but begins anew on Mondays at `startHour`. */
export function shareOfWeek<T extends object>(name: string, start: () => T, startHour = 0, end?: Ending<T>) {
  return shareOfPeriod(name, start, (now) => weekOf(now, startHour), end);
}

/** Like `share`, but begins anew each month. */
export function shareOfMonth<T extends object>(name: string, start: () => T, end?: Ending<T>) {
  return shareOfPeriod(name, start, monthOf, end);
}

const ending: ((player: Player, game: Game) => unknown)[] = [];
/** Ends the periods that are over, also if nobody asks for their shares. */
export function endPeriods(player: Player, game: Game): void {
  for (const shareOf of ending) shareOf(player, game);
}

/** For each of these shares, the beginning of the period that it was last written in. */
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
      // Older saves have it in the share itself.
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
 * Something that a feature keeps about the whole world, under a name of its own. It is saved after each answer to a
 * player; after any other change, call `game.keepWorld()`.
 */
export function shareOfWorld<T extends object>(name: string, start: (game: Game) => T): (game: Game) => T {
  claim(`${name} of the world`);
  return onShelf(name, (game: Game) => game.world, start);
}

function claim(name: string) {
  if (names.has(name)) throw new Error(`Two features share "${name}"`);
  names.add(name);
}

/** Starts with what was saved, and puts it where it will be saved again. */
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
