/*
 * Names the garden and the table of the feast, each painted in the size that comes with its
 * drawing.
 */
import { feastGarden, feastSize, feastTable, tableSize } from '../../art/pictures/feast';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

export const pictures = (): Named[] => [
  ['garden', painting(feastSize.width, feastSize.height, feastGarden, 1.5)],
  ['table', painting(tableSize.width, tableSize.height, feastTable, 1.5)],
];
