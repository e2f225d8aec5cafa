import type { Job } from '../../jobs';
import { riding } from '../catalogue';
import { job } from '../job';
import { mount, mountAtRest } from './mounts';

export const mountJobs = (): Job[] =>
  riding.flatMap(({ id, address, atRest, steed }) => [
    job(`mount-${id}`, 'mounts/mounts', mount, address, steed),
    job(`mount-at-rest-${id}`, 'mounts/mounts', mountAtRest, atRest, steed),
  ]);
