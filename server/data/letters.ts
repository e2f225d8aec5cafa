import type { Role } from '../framework/accounts';
import type { Game } from '../framework/game';
import { share } from '../framework/shares';
import type { Reward } from './rewards';

export interface Letter {
  id: number;
  title: string;
  /** Who has written it. */
  from: string;
  text: string;
  /** In milliseconds since 1970. */
  sent: number;
  isRead: boolean;
  /** What still lies in it, and what was taken out. */
  things: readonly Reward[];
  taken: readonly Reward[];
}

const postOffice = '晨曦邮局';
const mostLetters = 200;

const postBox = share('letters', () => ({ last: 0, letters: [] as Letter[] }));

/** The newest lies on top. */
export const lettersOf = (hero: { role: Role }): readonly Letter[] => postBox(hero).letters;

export function dropLetters(hero: { role: Role }, isUnwanted: (letter: Letter) => boolean): void {
  const box = postBox(hero);
  box.letters = box.letters.filter((letter) => !isUnwanted(letter));
}

const listeners: ((game: Game, role: Role) => void)[] = [];
/** The post office tells whoever is there. */
export const onLetter = (hear: (game: Game, role: Role) => void) => void listeners.push(hear);

/** Reaches a hero who is away, too. */
export function sendLetter(
  game: Game,
  role: Role,
  title: string,
  text: string,
  things: readonly Reward[] = [],
  from = postOffice,
): void {
  const box = postBox({ role });
  const letter = { id: ++box.last, title, from, text, sent: game.clock.now(), isRead: false, things, taken: [] };
  box.letters = [letter, ...box.letters];
  makeRoom(box);
  game.keep(role);
  for (const hear of listeners) hear(game, role);
}

/** The oldest in which nothing lies goes first. What can be taken out is never lost. */
function makeRoom(box: { letters: Letter[] }): void {
  const oldest = box.letters.findLast(({ things }, i) => i > 0 && things.length === 0);
  if (box.letters.length > mostLetters && oldest) box.letters = box.letters.filter((letter) => letter !== oldest);
}
