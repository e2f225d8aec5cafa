import { mainQuests } from '../../content/tables/quests';
import { idleStages } from '../../content/tables/world';
import type { Role } from '../framework/accounts';
import type { Player } from '../framework/game';
import { share } from '../framework/shares';

const stagesALevel = 2;
const lastStage = Object.keys(idleStages).length - 1;
const usualFor = ({ lv }: Role) => ({
  stage: Math.min((lv - 1) * stagesALevel, lastStage),
  /** The main quests that are done. */
  quests: mainQuests.filter((quest) => quest.lv < lv).map(({ id }) => id),
});
const progress = share('progress', usualFor);

/** Brings the hero as far as is usual at their level. */
export function catchUp(role: Role): void {
  Object.assign(progress({ role }), usualFor(role));
}

/** The highest cleared stage of the idle maps; 0 before the first. */
export const clearedStage = (player: Player) => progress(player).stage;

export function clearStage(player: Player): void {
  progress(player).stage++;
}

export const finishedQuests = (player: Pick<Player, 'role'>): readonly number[] => progress(player).quests;

export function finishQuest(player: Player, id: number): void {
  const kept = progress(player);
  kept.quests = [...kept.quests, id];
}
