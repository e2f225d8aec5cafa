/*
 * Lists one drawing job for each place of each fashion and sex; `fashionLayer` is given the
 * fashion's index plus one.
 */
import type { Job } from '../../jobs';
import { sexes } from '../catalogue';
import { job } from '../job';
import { placesOf } from '../outfits';
import { fashions } from './catalogue';
import { fashionLayer } from './figures';

export const fashionJobs = (): Job[] =>
  fashions.flatMap((fashion) =>
    sexes.flatMap((sex) =>
      placesOf(fashion, sex).map(([place, to]) =>
        job(to, 'fashion/figures', fashionLayer, place, fashion.index + 1, fashion.job, sex),
      ),
    ),
  );
