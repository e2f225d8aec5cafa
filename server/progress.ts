import { type Player, share } from './game';

/** A hero who did not start from the beginning has come about as far as others of his level. */
const stagesALevel = 2;
const progress = share('progress', ({ lv }) => ({ stage: (lv - 1) * stagesALevel }));

/** The highest stage of the idle maps that he has cleared; 0 before the first. */
export const clearedStage = (player: Player) => progress(player).stage;

export function clearStage(player: Player): void {
  progress(player).stage++;
}
