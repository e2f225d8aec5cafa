/*
 * Gathers the jobs of six groups of art into one new flat list, figures first and stars last.
 */
import type { Job } from '../jobs';
import { ancientJobs } from './ancient/jobs';
import { effectJobs } from './effects/jobs';
import { figureJobs } from './figures';
import { mountJobs } from './mounts/jobs';
import { pictureJobs } from './pictures/jobs';
import { starJobs } from './stars';

export default function jobs(): Job[] {
  return [...figureJobs(), ...ancientJobs(), ...mountJobs(), ...effectJobs(), ...pictureJobs(), ...starJobs()];
}
