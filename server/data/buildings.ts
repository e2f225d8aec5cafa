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
  /** When it will be done, and how long it takes in all, in milliseconds. */
  until: number;
  lasts: number;
}

type Levels = Partial<Record<buildingType, number>>;

const town = share('town', (role) => ({ levels: usualFor(role), works: [] as Work[] }));

/** Who begins as a grown hero has built on his way. Only the barracks have kept pace with him. */
function usualFor({ lv }: Role): Levels {
  const levelOfQuest = (quest: number) => mainQuests.find(({ id }) => id === quest)!.lv;
  const known = buildings.filter(({ quest }) => levelOfQuest(quest) < lv);
  return Object.fromEntries(known.map(({ id }) => [id, id === buildingType.soilderCamp ? lv : Math.max(lv - 2, 1)]));
}

/** Who is lifted to a level has built as much as others of that level. */
export function buildUsual(role: Role): void {
  Object.assign(town({ role }), { levels: usualFor(role), works: [] });
}

export const planOf = (kind: buildingType): Building | undefined => buildings.find(({ id }) => id === kind);

/** 0 until it stands. */
export const levelOf = (player: Pick<Player, 'role'>, kind: buildingType) =>
  town(player).levels[kind] ?? (kind === buildingType.soilderCamp ? levelAmongGuards(player) : 0);

/** The town's guard makes room in its own barracks for whoever is to lead soldiers. */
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

/** Each level is gained once, however late it is noticed. Answers what was finished. */
export function finishUntil(player: Player, now: number): buildingType[] {
  const kept = town(player);
  const done = kept.works.filter(({ until }) => until <= now).map(({ kind }) => kind);
  kept.works = kept.works.filter(({ until }) => until > now);
  for (const kind of done) kept.levels[kind] = levelOf(player, kind) + 1;
  return done;
}
