import type { Job } from '../../jobs';
import { ancientWeapons, sexes } from '../catalogue';
import { job } from '../job';
import { ancientFigure, type Place } from './figures';

export const ancientJobs = (): Job[] =>
  ancientWeapons.flatMap(({ folder, address, job: calling, index }) =>
    sexes.flatMap((sex) => {
      const places: [Place, string][] = [
        ['map', `sceneactor/${sex}/${folder}/${folder}.json`],
        ['battle', address.replace('{s}', String(sex))],
        ['home', `res/atlas/sprites/NeiGuan/${sex}/${folder}.atlas`],
      ];
      return places.map(([place, file]) => job(file, 'ancient/figures', ancientFigure, place, calling, sex, index));
    }),
  );
