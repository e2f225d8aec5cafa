import type { Role } from '../framework/accounts';
import type { Game } from '../framework/game';
import { share } from '../framework/shares';
import type { Reward } from './rewards';

export interface Letter {
  id: number;
  title: string;
  /** The sender's name. */
  from: string;
  text: string;
  /** In milliseconds since 1970. */
  sent: number;
  isRead: boolean;
  /** What can still be taken out, and what was taken. */
  things: readonly Reward[];
  taken: readonly Reward[];
}

const postOffice = '晨曦邮局';
const mostLetters = 200;

const postBox = share('letters', () => ({ last: 0, letters: [] as Letter[] }));

/** The newest first. */
export const lettersOf = (hero: { role: Role }): readonly Letter[] => postBox(hero).letters;

export function dropLetters(hero: { role: Role }, isUnwanted: (letter: Letter) => boolean): void {
  const box = postBox(hero);
  box.letters = box.letters.filter((letter) => !isUnwanted(letter));
}

const listeners: ((game: Game, role: Role) => void)[] = [];
/** Called for each letter that is sent. */
export const onLetter = (hear: (game: Game, role: Role) => void) => void listeners.push(hear);

/** Also for heroes who are away. */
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

/** Drops the oldest letter with nothing left in it. Letters with things in them are never lost. */
function makeRoom(box: { letters: Letter[] }): void {
  const oldest = box.letters.findLast(({ things }, i) => i > 0 && things.length === 0);
  if (box.letters.length > mostLetters && oldest) box.letters = box.letters.filter((letter) => letter !== oldest);
}
