import { Ranking } from '../../../src/constants/competition';
import { type Person, personWithId } from '../../data/people';
import { type Townsperson, townspeople } from '../../data/townspeople';
import type { Role } from '../../framework/accounts';
import { dayOf, minute } from '../../framework/clock';
import type { Game } from '../../framework/game';
import { seededRandom } from '../../framework/random';
import { share, shareOfWorld } from '../../framework/shares';
import { talentOf } from '../talents';

interface Place {
  /** The id of whoever holds it. */
  oid: string;
  points: number;
}

export interface Ranked extends Person {
  place: number;
  points: number;
}

/** A fight, as it stands in the list of one of the two. */
interface Duel {
  name: string;
  job: number;
  sex: number;
  won: boolean;
  /** How many points it brought, or cost. */
  points: number;
}

/** So often two of the townspeople fight. */
const betweenDuels = 20 * minute;
/** Fights that were missed are made up for this long at most. */
const longestAbsence = 7 * 24 * 60 * minute;
const pointsOfLast = 1000;
const pointsAPlace = 30;
const duelsKept = 20;
/** Challenged by the server, a hero fights without a player, and so less well. */
const leftAlone = 0.7;
/** For fights that change no places. */
const [pointsWhenWon, pointsWhenLost] = [5, -3];

/** `places` begins with the best, and points never rise from one place to the next. */
const arena = shareOfWorld('arena', () => ({ places: [] as Place[], duels: 0, toldUntil: 0 }));
const memories = share('duels', () => ({ list: [] as Duel[] }));

export const duelsOf = (hero: { role: Role }): readonly Duel[] => memories(hero).list;

/**
 * The ranking of the arena. It begins with the townspeople, and heroes join at its end. From time to time the
 * townspeople fight, too: each challenges whoever is one place ahead.
 */
export class Standings {
  /** Called for each midnight that passes, before the next fight. */
  onMidnight = (_time: number): void => {};

  private isOpen = false;

  constructor(private readonly game: Game) {}

  private get places(): Place[] {
    const kept = arena(this.game);
    if (!this.isOpen) {
      // If a hero's account is lost, all behind move up.
      const known = kept.places.filter(({ oid }) => personWithId(this.game, oid));
      kept.places = known.length > 0 ? known : firstPlaces();
      this.isOpen = true;
    }
    return kept.places;
  }

  /** Counted from 1; 0 for somebody who has not joined. */
  placeOf = (oid: string): number => this.places.findIndex((place) => place.oid === oid) + 1;
  pointsOf = (oid: string): number => this.places.find((place) => place.oid === oid)?.points ?? 0;

  /** Everybody on these places, the best first. */
  between(first: number, last: number): Ranked[] {
    return this.places.slice(Math.max(first, 1) - 1, last).flatMap(({ oid }) => this.find(oid) ?? []);
  }

  find(oid: string): Ranked | undefined {
    const person = this.placeOf(oid) > 0 ? personWithId(this.game, oid) : undefined;
    return person && { ...person, place: this.placeOf(oid), points: this.pointsOf(oid) };
  }

  join({ oid }: Role): void {
    const { places } = this;
    if (this.placeOf(oid) === 0) places.push({ oid, points: Math.min(pointsOfLast, places.at(-1)!.points) });
  }

  /** Whoever beats somebody ahead takes over that place with its points. All other fights only change points. */
  settle(challenger: Person, rival: Person, hasWon: boolean): void {
    const [winner, loser] = hasWon ? [challenger, rival] : [rival, challenger];
    const [before, beforeOfLoser] = [winner, loser].map(({ oid }) => this.pointsOf(oid));
    if (this.placeOf(winner.oid) > this.placeOf(loser.oid)) this.exchange(winner, loser);
    else {
      this.change(winner, pointsWhenWon);
      this.change(loser, pointsWhenLost);
    }
    this.remember(winner, loser, true, this.pointsOf(winner.oid) - before);
    this.remember(loser, winner, false, this.pointsOf(loser.oid) - beforeOfLoser);
  }

  private exchange(a: Person, b: Person) {
    const [first, second] = [a, b].map(({ oid }) => this.places.find((place) => place.oid === oid)!);
    [first.oid, second.oid] = [second.oid, first.oid];
  }

  /** Points stay between those of the neighbouring places, so they never change the order. */
  private change({ oid }: Person, points: number) {
    const { places } = this;
    const place = this.placeOf(oid) - 1;
    const least = places[place + 1]?.points ?? 0;
    const most = places[place - 1]?.points ?? Number.POSITIVE_INFINITY;
    places[place].points = Math.min(Math.max(places[place].points + points, least), most);
  }

  private remember({ player }: Person, { name, job, sex }: Person, won: boolean, points: number) {
    if (!player) return;
    const kept = memories(player);
    kept.list = [{ name, job, sex, won, points }, ...kept.list].slice(0, duelsKept);
    this.game.keep(player.role);
  }

  /** Makes up for the fights since the last call. */
  catchUp(): void {
    const kept = arena(this.game);
    const now = this.game.clock.now();
    kept.toldUntil = beginOfDuel(Math.max(kept.toldUntil || now, now - longestAbsence));
    while (kept.toldUntil + betweenDuels <= now) {
      const before = kept.toldUntil;
      kept.toldUntil += betweenDuels;
      if (dayOf(before) !== dayOf(kept.toldUntil)) this.onMidnight(dayOf(kept.toldUntil));
      this.fightOn(seededRandom(++kept.duels * 104_729));
      this.game.keepWorld();
    }
  }

  /** Somebody challenges whoever is one place ahead. Heroes can be challenged, but never challenge by themselves. */
  private fightOn(random: () => number) {
    const { places } = this;
    const at = 1 + Math.floor(random() * (places.length - 1));
    const [rival, challenger] = [at - 1, at].map((i) => personWithId(this.game, places[i].oid));
    if (!rival || !challenger || challenger.player) return;
    const odds = (challenger.power / (rival.power * (rival.player ? leftAlone : 1))) ** 3;
    const hasWon = random() < odds / (1 + odds);
    if (hasWon || rival.player) this.settle(challenger, rival, hasWon);
  }
}

function firstPlaces(): Place[] {
  const skill = (person: Townsperson) => person.power * (0.8 + 0.4 * talentOf(person, Ranking.arena));
  const ranked = [...townspeople].sort((a, b) => skill(b) - skill(a));
  return ranked.map(({ oid }, i) => ({ oid, points: pointsOfLast + pointsAPlace * (ranked.length - 1 - i) }));
}

/** Counted from midnight, so that the day's prizes go by the places of that moment. */
const beginOfDuel = (time: number) => time - ((time - dayOf(time)) % betweenDuels);
