import type { PlotRow } from '../../src/data/rows';
import { npcRows } from './npcs';

export enum Speaker {
  hero = 1,
  /** Whom the player meets. */
  other = 2,
  /** Nobody: the game itself. */
  hint = 3,
}

export type Spoken = [who: Speaker, text: string];

/** `bust` names the picture of whom the hero talks to. */
export const talk = (name: string, bust: number | string, lines: Spoken[]): PlotRow => ({
  ShowText: JSON.stringify(lines.map(([pos, text]) => ({ pos, text }))),
  LeftRes: '',
  RightRes: bustOf(bust),
  Rightname: `${name}:`,
});

export const talkWith = (npc: number, lines: Spoken[]) => talk(npcRows[npc].Name, npc, lines);

export const bustOf = (name: number | string) => `sprites/Bust/bust_${name}.png`;
