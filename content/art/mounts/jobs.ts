/*
 * Turns each entry of `riding` into two jobs for the same steed: its moving sheet and its picture
 * at rest.
 */
import type { Job } from '../../jobs';
import { riding } from '../catalogue';
import { job } from '../job';
import { mount, mountAtRest } from './mounts';

export const mountJobs = (): Job[] =>
  riding.flatMap(({ address, atRest, steed }) => [
    job(address, 'mounts/mounts', mount, steed),
    job(atRest, 'mounts/mounts', mountAtRest, steed),
  ]);
