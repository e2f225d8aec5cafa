import type { Job } from '../../jobs';
import { sexes } from '../catalogue';
import { job } from '../job';
import { fashions } from './catalogue';
import { atHome, inBattle, onMap } from './figures';

export const fashionJobs = (): Job[] =>
  fashions.flatMap(({ folder, address, job: calling, index }) =>
    sexes.flatMap((sex) =>
      [
        { draw: onMap, to: `sceneactor/${sex}/${folder}/${folder}.json` },
        { draw: inBattle, to: address.replace('{s}', String(sex)) },
        { draw: atHome, to: `res/atlas/sprites/NeiGuan/${sex}/${folder}.atlas` },
      ].map(({ draw, to }) => job(to, 'fashion/figures', draw, index + 1, calling, sex)),
    ),
  );
