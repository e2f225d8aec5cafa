/*
 * Names a single picture, the herald's portrait, painted from his look among the townsfolk.
 */
import { portrait } from '../../art/portraits';
import { townsmanOf } from '../../art/townsfolk/looks';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

export const pictures = (): Named[] => [['herald', painting(96, 96, () => portrait(townsmanOf('herald').look))]];
