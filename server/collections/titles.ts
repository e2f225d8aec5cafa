/*
 * Awards titles for deeds, lets a hero wear one, and takes the timed ones back when their hours
 * are over. Deeds reported by the game lead to a win, which stores the title and then tells the
 * player; a check on changes removes what has run out. Normal titles depend on what was reached in
 * total, timed ones on what was done during the day. All titles held add to the strength, whether
 * worn or not.
 */
import { titles as looks } from '../../content/art/catalogue';
import { hoursOfFame, type Title, titlesOf } from '../../content/tables/titles';
import { TitleKind, TitleRequest, TitleState } from '../../src/constants/collections';
import { Msg } from '../../src/net/messages';
import { addUp, powerOfHero, strengthenBy, tellStrength } from '../data/hero';
import { dressBy, tellLooks } from '../data/looks';
import { hour } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { share, shareOfDay } from '../framework/shares';
import { reachedIn } from '../quests/quests';

const highest = { id: 88001, name: '破晓之光' };
const all = [...titlesOf[TitleKind.normal], ...titlesOf[TitleKind.timed]];

const titles = share('titles', () => ({
  worn: 0,
  won: [] as number[],
  /** Won, but not looked at yet. */
  fresh: [] as number[],
  /** Until when each of the timed titles may be worn. */
  until: {} as Record<number, number>,
}));
const today = shareOfDay('titlesToday', () => ({ done: {} as Record<number, number> }));

const nameOf = (id: number) => [...looks, highest].find((title) => title.id === id)!.name;
const owns = (player: Player, { id }: Title) => titles(player).won.includes(id);
const gainsOf = ({ gives }: Title) => gives.map(([shuxingid, shuxingnum]) => ({ shuxingid, shuxingnum }));
const gainsOfAll = (player: Player) => all.filter((title) => owns(player, title)).flatMap(gainsOf);

strengthenBy(gainsOfAll);
dressBy((player) => ({ title: titles(player).worn }));

/** A hero profits from every title that was won, and wears one of them. */
export default (game: Game) => {
  /** The list that each player looked at last. */
  const open = new WeakMap<Player, TitleKind>();

  game.onEnter((player) => winWhatIsDue(player));

  game.onDoing((player, what, times) => {
    for (const { id, does, times: wanted } of titlesOf[TitleKind.timed]) {
      if (does !== what) continue;
      const { done } = today(player, game);
      const before = done[id] ?? 0;
      done[id] = before + times;
      // Wins at the moment the count crosses the mark: with 3 wanted, going from 2 to 4 wins, and
      // going on from 4 does not, so more deeds on the same day do not move the end.
      if (before < wanted && done[id] >= wanted) win(player, id, game.clock.now() + hoursOfFame * hour);
    }
    if (titlesOf[TitleKind.normal].some(({ does }) => does === what)) winWhatIsDue(player);
  });

  game.onAnyChange((player) => {
    const kept = titles(player);
    // Normal titles have no entry in until, and comparing undefined with a number is false, so
    // they do not run out.
    const isOver = (id: number) => kept.until[id] <= game.clock.now();
    const over = kept.won.filter(isOver);
    if (over.length === 0) return;
    kept.won = kept.won.filter((id) => !isOver(id));
    kept.fresh = kept.fresh.filter((id) => !isOver(id));
    // The entries go after both filters, because isOver reads them: without its entry a title
    // would count as a normal one and stay.
    for (const id of over) delete kept.until[id];
    if (over.includes(kept.worn)) putOn(player, 0);
    for (const id of over) player.tellNews(`称号【${nameOf(id)}】已到期`);
    tellStrength(player);
    // A player who has not opened a list yet has no kind stored, and tell then falls back to the
    // normal titles.
    tell(player, open.get(player));
  });

  game.on('title_func', (player, { type, order, id }) => {
    const kept = titles(player);
    // The client selects a title whenever a list comes, so answering with a list would never end.
    if (type === TitleRequest.select) {
      kept.fresh = kept.fresh.filter((fresh) => fresh !== id);
      return;
    }
    if (type === TitleRequest.wear) {
      if (!kept.won.includes(id)) player.tip('还没有获得这个称号');
      else if (kept.worn !== id) putOn(player, id);
    }
    open.set(player, order);
    tell(player, order);
  });

  function tell(player: Player, kind: TitleKind = TitleKind.normal): void {
    player.send(
      new Msg.title_ret({
        ce: powerOfHero(player),
        allatr: addUp(gainsOfAll(player)),
        dataTab: (titlesOf[kind] ?? []).map((title) => stateOf(player, title)),
      }),
    );
  }

  function stateOf(player: Player, title: Title) {
    const { id, how, does, times } = title;
    const { worn, fresh, until } = titles(player);
    const isTimed = titlesOf[TitleKind.timed].includes(title);
    // The progress shown comes from the same counter that decides the win: the day's for timed
    // titles, the total for normal ones.
    const done = isTimed ? (today(player, game).done[id] ?? 0) : reachedIn(player, does);
    return {
      id,
      state: worn === id ? TitleState.worn : owns(player, title) ? TitleState.active : TitleState.locked,
      redpoint: fresh.includes(id) ? 1 : 0,
      text: owns(player, title) ? how : `${how}（${done}/${times}）`,
      atr: gainsOf(title),
      sytime: game.clock.secondsUntil(until[id] ?? 0),
    };
  }
};

/**
 * Wins one title and then looks again, since winning a title is itself a deed that may make
 * another one due. It ends because a won title is no longer a candidate.
 */
function winWhatIsDue(player: Player): void {
  const due = titlesOf[TitleKind.normal].find(
    (title) => !owns(player, title) && reachedIn(player, title.does) >= title.times,
  );
  if (!due) return;
  win(player, due.id);
  winWhatIsDue(player);
}

/** If the hero still has a timed title, it only lasts longer. */
function win(player: Player, id: number, until?: number): void {
  const kept = titles(player);
  // The end is written before the check for ownership, so winning a held title again prolongs it
  // without a second entry or message.
  if (until) kept.until[id] = until;
  if (kept.won.includes(id)) return;
  // The title is stored before anything is told or reported, so checks set off by the calls below
  // already find it owned.
  kept.won.push(id);
  kept.fresh.push(id);
  player.send(new Msg.title_getRet({ id }));
  player.tellNews(`获得称号【${nameOf(id)}】`);
  tellStrength(player);
  if (!until) player.did('gainTitle');
}

function putOn(player: Player, id: number): void {
  // An id of 0 takes the title off, which is not reported as a deed.
  titles(player).worn = id;
  tellLooks(player);
  if (id) player.did('wearTitle');
}
