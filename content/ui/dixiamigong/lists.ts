/*
 * Pairs names with paintings of the maze halls and with a head for each job and sex. The numbers
 * follow the order of the lists, counted from 1.
 */
import { sexes } from '../../art/catalogue';
import { jobs } from '../../art/human/people';
import { mazeHalls } from '../../art/pictures/halls';
import { head } from '../build/figures';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

export const pictures = (): Named[] => [
  ...mazeHalls.map((paint, i): Named => [`BG_${i + 1}`, painting(1536, 640, paint)]),
  ...jobs.flatMap((job, at) => sexes.map((sex): Named => [`touxiangxiao_${at + 1}_${sex}`, head(job, sex, 1)])),
];
