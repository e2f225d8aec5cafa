import type { Role } from '../framework/accounts';
import { type Game, share } from '../framework/game';
import type { Reward } from './rewards';

export interface Letter {
  id: number;
  title: string;
  text: string;
  /** In milliseconds since 1970. */
  sent: number;
  things: readonly Reward[];
  isRead: boolean;
  isTaken: boolean;
}

const postBox = share('letters', () => ({ last: 0, letters: [] as Letter[] }));

export const lettersOf = (hero: { role: Role }) => postBox(hero).letters;

const listeners: ((game: Game, role: Role) => void)[] = [];
/** The post office tells whoever is there. */
export const onLetter = (hear: (game: Game, role: Role) => void) => void listeners.push(hear);

/** Reaches a hero who is away, too. The newest lies on top. */
export function sendLetter(game: Game, role: Role, title: string, text: string, things: readonly Reward[] = []): void {
  const box = postBox({ role });
  const sent = game.clock.now();
  box.letters.unshift({ id: ++box.last, title, text, sent, things, isRead: false, isTaken: false });
  game.keep(role);
  for (const hear of listeners) hear(game, role);
}
