/*
 * Names one picture for each pack of gems, numbered from 1 in list order.
 */
import { gemPacks, packHeight, packWidth } from '../../art/gemPacks';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

export const pictures = (): Named[] =>
  gemPacks.map((paint, i) => [`pack_${i + 1}`, painting(packWidth, packHeight, paint, 1.5)]);
