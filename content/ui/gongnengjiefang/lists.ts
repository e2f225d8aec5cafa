/*
 * Makes three pictures for each function that opens by day: its glyph, its title and its day.
 */
import { functionsByDay } from '../../tables/functions';
import type { Named } from '../build/fromLists';
import { paintedGlyph } from '../build/glyphs';
import { words } from '../build/painted';

/** What opens day by day, by its number. */
const abilities: [glyph: string, family: string][] = [
  ['rally-the-troops', 'amber'],
  ['fox', 'rose'],
  ['crowned-skull', 'sky'],
  ['paw-heart', 'jade'],
  ['angel-outfit', 'gold'],
  ['armor-upgrade', 'steel'],
  ['double-face-mask', 'lilac'],
];

/**
 * Ids must run from 1 to 7, as they pick from `abilities`: id 3 takes entry 2, 'crowned-skull'. An
 * id beyond the list would throw.
 */
export const pictures = (): Named[] =>
  Object.entries(functionsByDay).flatMap(([id, { title, OpenDay }]): Named[] => [
    [`func_${id}`, paintedGlyph(...abilities[Number(id) - 1], 210)],
    [`name_${id}`, words(title, 290, 62, 46)],
    [`day_${id}`, words(`第${OpenDay}天`, 170, 50, 34)],
  ]);
