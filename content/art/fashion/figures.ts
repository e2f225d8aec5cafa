/*
 * Draws one place of a fashion by turning its number into a look and passing that to `layerOf` as
 * the layer 'clothes', with the first armoury entry of the job.
 */
import { armoury, type JobName, type Sex } from '../human/people';
import { layerOf, type Place } from '../outfits';
import { fashionLook } from './designs';

export const fashionLayer = (address: string, place: Place, fashion: number, job: JobName, sex: Sex) =>
  layerOf(address, place, fashionLook(fashion, job, sex), armoury[job][0], job, 'clothes');
