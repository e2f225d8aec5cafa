import type { Job } from '../jobs';
import { effectJobs } from './effects/jobs';
import { figureJobs } from './figures';
import { pictureJobs } from './pictures/jobs';
import { starJobs } from './stars';

export default function jobs(): Job[] {
  return [...figureJobs(), ...effectJobs(), ...pictureJobs(), ...starJobs()];
}
