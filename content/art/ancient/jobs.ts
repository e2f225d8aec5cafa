/*
 * Makes a drawing job for every place of each ancient weapon and sex; the values after the
 * function follow the order of its parameters.
 */
import type { Job } from '../../jobs';
import { ancientWeapons, sexes } from '../catalogue';
import { job } from '../job';
import { placesOf } from '../outfits';
import { ancientLayer } from './figures';

export const ancientJobs = (): Job[] =>
  ancientWeapons.flatMap((weapon) =>
    sexes.flatMap((sex) =>
      placesOf(weapon, sex).map(([place, to]) =>
        job(to, 'ancient/figures', ancientLayer, place, weapon.job, sex, weapon.index),
      ),
    ),
  );
