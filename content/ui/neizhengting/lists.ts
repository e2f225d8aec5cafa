/*
 * Names one picture for each house, numbered from 1, all in the size of a plot.
 */
import { houses, plot } from '../../art/pictures/homeTown';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

export const pictures = (): Named[] =>
  houses.map((paint, i) => [`jiantou_${i + 1}`, painting(plot.width, plot.height, paint)]);
