import type { Job } from '../jobs';
import { effectJobs } from './effects/jobs';
import { figureJobs } from './figures';
import { pictureJobs } from './pictures/jobs';
import { starJobs } from './stars';
import { townsfolkJobs } from './townsfolk/townsfolk';

export default function jobs(): Job[] {
  return [...figureJobs(), ...townsfolkJobs(), ...effectJobs(), ...pictureJobs(), ...starJobs()];
}
