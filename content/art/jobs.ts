import type { Job } from '../jobs';
import { effectJobs } from './effects/jobs';
import { figureJobs } from './figures';
import { pictureJobs } from './pictures/jobs';

export default function jobs(): Job[] {
  return [...figureJobs(), ...effectJobs(), ...pictureJobs()];
}
