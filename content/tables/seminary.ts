// biome-ignore-all format: one technology a line
import { AttributeType, Currency } from '../../src/constants/items';
import type { PlatinumRow, SeminaryRow, Table } from '../../src/data/rows';

/**
 * Has either `attribute` or `material`, never both, because each line gives just one of them.
 * Which of the two is present tells what `each` measures.
 */
export interface Technology {
  id: number;
  name: string;
  /** How it is painted. */
  glyph: [name: string, color: string];
  /** What a level of it gives: of an attribute, or of a material by the hour. */
  each: number;
  attribute?: AttributeType;
  material?: Currency.wood | Currency.stone;
}

/** Of each level of those that yield a material. */
export const materialsAnHour = 30;

export const pageSize = 12;
/** One of the first page must have come so far before the second is taught. */
export const mastery = 80;

/**
 * The last part is a union, so a line that gives neither an attribute nor a material does not
 * compile.
 */
type Line = [name: string, glyph: [name: string, color: string], each: number, gives: { attribute: AttributeType } | { material: Currency.wood | Currency.stone }];
const strengthens = (attribute: AttributeType) => ({ attribute });

/**
 * The order is the numbering: wood is 1 and stone is 13, the first of the second twelve. Moving a
 * line changes the ids and icons of others, and may carry a technology across to the other page.
 */
const lines: Line[] = [
  ['木材', ['wood-axe', 'hide'], materialsAnHour, { material: Currency.wood }],
  ['生命', ['heart-organ', 'rose'], 30, strengthens(AttributeType.hp)],
  ['物理攻击', ['sword-brandish', 'amber'], 4, strengthens(AttributeType.physicalAttack)],
  ['魔法攻击', ['fairy-wand', 'lilac'], 4, strengthens(AttributeType.magicAttack)],
  ['物理防御', ['checked-shield', 'steel'], 4, strengthens(AttributeType.physicalDefense)],
  ['魔法防御', ['magic-shield', 'sky'], 4, strengthens(AttributeType.magicDefense)],
  ['力量', ['biceps', 'amber'], 2, strengthens(AttributeType.power)],
  ['智力', ['brain', 'rose'], 2, strengthens(AttributeType.intelligence)],
  ['体质', ['muscular-torso', 'hide'], 2, strengthens(AttributeType.constitution)],
  ['护甲', ['leather-armor', 'hide'], 2, strengthens(AttributeType.armor)],
  ['暴击', ['bullseye', 'rose'], 2, strengthens(AttributeType.criticalStrike)],
  ['带兵数', ['rally-the-troops', 'amber'], 1, strengthens(AttributeType.troopsNum)],
  ['石材', ['stone-pile', 'steel'], materialsAnHour, { material: Currency.stone }],
  ['高等生命', ['heart-tower', 'jade'], 60, strengthens(AttributeType.hp)],
  ['高等物攻', ['energy-sword', 'sky'], 8, strengthens(AttributeType.physicalAttack)],
  ['高等魔攻', ['crystal-wand', 'gold'], 8, strengthens(AttributeType.magicAttack)],
  ['高等物防', ['bordered-shield', 'gold'], 8, strengthens(AttributeType.physicalDefense)],
  ['高等魔防', ['rosa-shield', 'rose'], 8, strengthens(AttributeType.magicDefense)],
  ['穿透', ['broadhead-arrow', 'steel'], 3, strengthens(AttributeType.pierceThrough)],
  ['格挡', ['shield-reflect', 'sky'], 3, strengthens(AttributeType.block)],
  ['韧性', ['oak', 'jade'], 3, strengthens(AttributeType.toughness)],
  ['强度', ['anvil-impact', 'amber'], 3, strengthens(AttributeType.strength)],
  ['统率', ['tattered-banner', 'rose'], 3, strengthens(AttributeType.tongshuai)],
  ['定力', ['meditation', 'jade'], 3, strengthens(AttributeType.fixedForce)],
];

/**
 * Spreading `gives` puts `attribute` or `material` straight on the technology and leaves the other
 * key out altogether.
 */
export const technologies: Technology[] = lines.map(([name, glyph, each, gives], i) => ({ id: i + 1, name, glyph, each, ...gives }));

/**
 * The client's row holds only an icon named after the id, such as `keji_13` for stone; the glyph
 * is not passed on here.
 */
export const seminaryRows: Table<SeminaryRow> = Object.fromEntries(technologies.map(({ id }) => [id, { icon: `keji_${id}` }]));

export const highestLaboratory = 20;
/**
 * Grows by 4 a level: 10 at level 1, 14 at level 2, 86 at level 20.
 */
const dyeAt = (lv: number) => 10 + 4 * (lv - 1);
/**
 * Rounding down makes it grow only at even levels: 2 at level 1, 3 at levels 2 and 3, 12 at level
 * 20.
 */
const fineDyeAt = (lv: number) => 2 + Math.floor(lv / 2);

/** What a laboratory of each level yields by the hour, and what the next one will. */
export const laboratoryRows: Table<PlatinumRow> = Object.fromEntries(
  Array.from({ length: highestLaboratory }, (_, i) => {
    // At the highest level there is no next one, so `next` stays at 20 and the row shows the same
    // yield twice.
    const [lv, next] = [i + 1, Math.min(i + 2, highestLaboratory)];
    // Level 1 gives 10 and 2 now, 14 and 3 next.
    return [lv, { currentPT: dyeAt(lv), currentGG: fineDyeAt(lv), NextPT: dyeAt(next), NextGG: fineDyeAt(next) }];
  }),
);
