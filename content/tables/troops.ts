// biome-ignore-all format: one arm or trait a line
import type { Table, TroopsRow, TroopTraitRow } from '../../src/data/rows';
import { troops as figures } from '../art/catalogue';
import { rows } from './rows';
import { troopSkillIds } from './skills';

interface Arm {
  /** The barracks' level that opens it. */
  from: number;
  /** Gold for one soldier. */
  price: number;
  /** Numbers of the attributes in which it grows: attack, two kinds of defence, health. */
  shows: string;
  /** As shares of the hero's values, for a troop trained as well as is usual at that level. */
  attack: number;
  health: number;
}

/** In the order of their figures. */
const kinds: Arm[] = [
  { from: 1, price: 4, shows: '8,9,11,15', attack: 0.3, health: 0.62 },
  { from: 4, price: 6, shows: '8,9,11,15', attack: 0.36, health: 0.5 },
  { from: 7, price: 8, shows: '8,9,11,15', attack: 0.36, health: 0.44 },
  { from: 10, price: 10, shows: '8,9,11,15', attack: 0.38, health: 0.54 },
  { from: 13, price: 12, shows: '10,9,11,15', attack: 0.4, health: 0.52 },
];

export const arms = Object.fromEntries(figures.map(({ id }, i) => [id, { ...kinds[i], skills: troopSkillIds(i) }]));

export const troops: Table<TroopsRow> = rows(
  figures.map(({ id, name }, i) => ({
    ID: id, name, openLevel: kinds[i].from, skillID: troopSkillIds(i)[1], arrayAttributeId: kinds[i].shows,
  })),
);

export const highestTrait = 10;

/** What a trait makes better, and by how many percent with each of its levels. */
export const traitKinds = [
  { name: '猛攻', text: '攻击', glyph: 'crossed-swords.rose', gift: 'attack', percent: 4 },
  { name: '坚韧', text: '生命', glyph: 'heart-shield.jade', gift: 'health', percent: 5 },
  { name: '铁壁', text: '防御', glyph: 'bordered-shield.steel', gift: 'defence', percent: 6 },
  { name: '疾行', text: '出手速度', glyph: 'wingfoot.sky', gift: 'speed', percent: 2 },
  { name: '鹰眼', text: '暴击率', glyph: 'bullseye.amber', gift: 'luck', percent: 15 },
] as const;

/** The number of its kind, from 1, then two digits for its level. */
export const traitId = (kind: number, level: number) => (kind + 1) * 100 + level;
export const traitOf = (id: number) => ({ ...traitKinds[Math.floor(id / 100) - 1], level: id % 100 });

export const traits: Table<TroopTraitRow> = Object.fromEntries(
  traitKinds.flatMap(({ name, text, glyph, percent }, kind) =>
    Array.from({ length: highestTrait }, (_, i) => [
      traitId(kind, i + 1),
      { Icon: `ui://ICON/${glyph}`, lv: i + 1, Name: name, describe: `出战时，这支部队的${text}提高${percent * (i + 1)}%。` },
    ]),
  ),
);
