import { mainQuests } from '../../content/tables/quests';
import { idleStages } from '../../content/tables/world';
import type { Role } from '../framework/accounts';
import type { Player } from '../framework/game';
import { share } from '../framework/shares';

const stagesALevel = 2;
const lastStage = Object.keys(idleStages).length - 1;
const usualFor = ({ lv }: Role) => ({
  stage: Math.min((lv - 1) * stagesALevel, lastStage),
  /** Main quests that are done. */
  quests: mainQuests.filter((quest) => quest.lv < lv).map(({ id }) => id),
});
const progress = share('progress', usualFor);

/** Who is lifted to a level has come about as far as others of that level. */
export function catchUp(role: Role): void {
  Object.assign(progress({ role }), usualFor(role));
}

/** The highest stage of the idle maps that he has cleared; 0 before the first. */
export const clearedStage = (player: Player) => progress(player).stage;

export function clearStage(player: Player): void {
  progress(player).stage++;
}

export const finishedQuests = (player: Pick<Player, 'role'>): readonly number[] => progress(player).quests;

export function finishQuest(player: Player, id: number): void {
  const kept = progress(player);
  kept.quests = [...kept.quests, id];
}
