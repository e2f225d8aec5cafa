import { type Building, buildings } from '../../content/tables/buildings';
import { mainQuests } from '../../content/tables/quests';
import { buildingType } from '../../src/constants/buildings';
import type { Role } from '../framework/accounts';
import type { Player } from '../framework/game';
import { share } from '../framework/shares';
import { finishedQuests } from './progress';

/** A building that is being built or upgraded. */
export interface Work {
  kind: buildingType;
  /** When it will be done, and how long it takes altogether, in milliseconds. */
  until: number;
  lasts: number;
}

type Levels = Partial<Record<buildingType, number>>;

const town = share('town', (role) => ({ levels: usualFor(role), works: [] as Work[] }));

/** Heroes who don't start as beginners have buildings. Only their barracks are at their own level. */
function usualFor({ lv }: Role): Levels {
  const levelOfQuest = (quest: number) => mainQuests.find(({ id }) => id === quest)!.lv;
  const known = buildings.filter(({ quest }) => levelOfQuest(quest) < lv);
  return Object.fromEntries(known.map(({ id }) => [id, id === buildingType.soilderCamp ? lv : Math.max(lv - 2, 1)]));
}

/** Gives the hero the buildings that are usual at their level. */
export function buildUsual(role: Role): void {
  Object.assign(town({ role }), { levels: usualFor(role), works: [] });
}

export const planOf = (kind: buildingType): Building | undefined => buildings.find(({ id }) => id === kind);

/** 0 before it is built. */
export const levelOf = (player: Pick<Player, 'role'>, kind: buildingType) =>
  town(player).levels[kind] ?? (kind === buildingType.soilderCamp ? levelAmongGuards(player) : 0);

/** Before their own barracks are built, heroes use those of the town's guard. */
export const barracksOfGuard = 4;
function levelAmongGuards(player: Pick<Player, 'role'>): number {
  const { quest } = planOf(buildingType.soilderCamp)!;
  return finishedQuests(player).includes(quest) ? barracksOfGuard : 0;
}

export const worksOf = (player: Player): readonly Work[] => town(player).works;
export const workAt = (player: Player, kind: buildingType) => town(player).works.find((work) => work.kind === kind);

export function begin(player: Player, work: Work): void {
  town(player).works.push(work);
}

/** Finishes what is due, however late that is noticed, and returns what it was. */
export function finishUntil(player: Player, now: number): buildingType[] {
  const kept = town(player);
  const done = kept.works.filter(({ until }) => until <= now).map(({ kind }) => kind);
  kept.works = kept.works.filter(({ until }) => until > now);
  for (const kind of done) kept.levels[kind] = levelOf(player, kind) + 1;
  return done;
}
