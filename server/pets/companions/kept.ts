import { companionSkillLevels } from '../../../content/tables/companionSkills';
import { type CompanionKind, companionKinds } from '../../../content/tables/companions';
import { BattleSlot, canStarUpLevel, mostCompanionStars, mostCompanions } from '../../../src/constants/companions';
import { AttributeType } from '../../../src/constants/items';
import type { Player } from '../../framework/game';
import { share } from '../../framework/shares';

export interface Companion {
  readonly oid: string;
  readonly id: number;
  lv: number;
  exp: number;
  stars: number;
  slot: BattleSlot;
  /** One for each star, in their order. */
  skills: { lv: number; exp: number }[];
}

export interface Oven {
  lv: number;
  /** When its food is done; 0 while it is cold. */
  readyAt: number;
}

export const companions = share('companions', () => ({
  list: [] as Companion[],
  /** How many have come so far, also those who have left. */
  born: 0,
  ovens: [{ lv: 1, readyAt: 0 }] as Oven[],
}));

const kinds = new Map(companionKinds.map((kind) => [kind.id, kind]));
export const kindOf = ({ id }: Pick<Companion, 'id'>): CompanionKind => kinds.get(id)!;

export const findCompanion = (player: Player, oid: string) =>
  companions(player).list.find((companion) => companion.oid === oid);
export const companionIn = (player: Player, slot: BattleSlot) =>
  companions(player).list.find((companion) => companion.slot === slot);
export const hasRoomForCompanion = (player: Player) => companions(player).list.length < mostCompanions;

const newSkill = () => ({ lv: 1, exp: 0 });

export function tame(player: Player, id: number): Companion {
  const kept = companions(player);
  const oid = String(++kept.born);
  const companion = { oid, id, lv: 1, exp: 0, stars: 1, slot: BattleSlot.rest, skills: [newSkill()] };
  kept.list = [...kept.list, companion];
  return companion;
}

/** The others of that list who rest, each once. Whoever fights, or is the one that is helped, stays. */
export function helpersOf(player: Player, companion: Companion, oids: readonly string[]): Companion[] {
  return companions(player).list.filter(
    (other) => other !== companion && other.slot === BattleSlot.rest && oids.includes(other.oid),
  );
}

export function letGo(player: Player, leaving: readonly Companion[]): void {
  const kept = companions(player);
  kept.list = kept.list.filter((companion) => !leaving.includes(companion));
}

export const expForLevel = (lv: number) => 400 + 60 * lv;
export const isGrown = ({ lv, stars }: Companion) => lv >= canStarUpLevel[stars];

/** As far as its stars let it; then it saves up for one level more. */
export function feed(companion: Companion, exp: number): void {
  companion.exp += exp;
  while (!isGrown(companion) && companion.exp >= expForLevel(companion.lv)) {
    companion.exp -= expForLevel(companion.lv);
    companion.lv++;
  }
  if (isGrown(companion)) companion.exp = Math.min(companion.exp, expForLevel(companion.lv));
}

/** How many others of its kind the next star takes; 0 when it has them all. */
export const copiesForStar = ({ stars }: Companion) => (stars < mostCompanionStars ? stars + 1 : 0);

export function gainStar(companion: Companion): void {
  companion.stars++;
  companion.skills.push(newSkill());
  feed(companion, 0);
}

export const expForSkill = (lv: number) => 100 * lv;
export const hasMastered = ({ lv }: { lv: number }) => lv >= companionSkillLevels;

export function train(skill: Companion['skills'][number], exp: number): void {
  skill.exp += exp;
  while (!hasMastered(skill) && skill.exp >= expForSkill(skill.lv)) skill.exp -= expForSkill(skill.lv++);
  if (hasMastered(skill)) skill.exp = 0;
}

/** What others learn from it. */
export const lessonOf = (companion: Companion) => 20 * kindOf(companion).quality * companion.stars + companion.lv;

/** Each skill at its present level. */
export const skillIdsOf = (companion: Companion) =>
  companion.skills.map(({ lv }, i) => kindOf(companion).skills[i] + lv - 1);

export interface Attribute {
  id: AttributeType;
  n: number;
}

/** With another number of stars, if one is given. */
export function attributesOf(companion: Companion, stars = companion.stars): Attribute[] {
  const vigour = (16 + 4 * companion.lv) * (0.7 + 0.1 * kindOf(companion).quality) * (0.8 + 0.2 * stars);
  const parts: [id: AttributeType, share: number][] = [
    [AttributeType.physicalAttack, 1],
    [AttributeType.magicAttack, 1],
    [AttributeType.physicalDefense, 0.5],
    [AttributeType.magicDefense, 0.5],
    [AttributeType.criticalStrike, 0.2],
    [AttributeType.hp, 14],
  ];
  return parts.map(([id, share]) => ({ id, n: Math.round(vigour * share) }));
}

/** Health counts for less, as with heroes, and every skill for a little. */
export const powerOf = (companion: Companion) =>
  attributesOf(companion).reduce((sum, { id, n }) => sum + (id === AttributeType.hp ? Math.round(n / 5) : n), 0) +
  companion.skills.reduce((sum, { lv }) => sum + 20 * lv, 0);
