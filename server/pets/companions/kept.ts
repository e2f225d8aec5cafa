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
  /** When the oven's food is done; 0 while it is empty. */
  readyAt: number;
}

export const companions = share('companions', () => ({
  list: [] as Companion[],
  /** How many companions there have ever been. */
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

/** Those of the given companions that can be used up for this one: none that fights, and not itself. */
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

/** Companions grow up to a level that depends on their stars. There, they can have experience for one more. */
export function feed(companion: Companion, exp: number): void {
  companion.exp += exp;
  while (!isGrown(companion) && companion.exp >= expForLevel(companion.lv)) {
    companion.exp -= expForLevel(companion.lv);
    companion.lv++;
  }
  if (isGrown(companion)) companion.exp = Math.min(companion.exp, expForLevel(companion.lv));
}

/** How many of the same kind the next star takes; 0 at the highest. */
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

/** How much experience a skill gets when this companion is used up for it. */
export const lessonOf = (companion: Companion) => 20 * kindOf(companion).quality * companion.stars + companion.lv;

/** The rows of its skills at their present levels. */
export const skillIdsOf = (companion: Companion) =>
  companion.skills.map(({ lv }, i) => kindOf(companion).skills[i] + lv - 1);

export interface Attribute {
  id: AttributeType;
  n: number;
}

/** `stars` is for a look at what another star would bring. */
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

/** Health counts for less, as with heroes, and skills count a little. */
export const powerOf = (companion: Companion) =>
  attributesOf(companion).reduce((sum, { id, n }) => sum + (id === AttributeType.hp ? Math.round(n / 5) : n), 0) +
  companion.skills.reduce((sum, { lv }) => sum + 20 * lv, 0);
