import { heroLook, type JobName, type Sex } from '../human/people';
import { layerOf, type Place } from '../outfits';
import { ancientWeapon } from './weapons';

/** The weapon by itself, as a hero of that calling holds it there. */
export const ancientLayer = (address: string, place: Place, job: JobName, sex: Sex, index: number) =>
  layerOf(address, place, heroLook(job, sex, 0), ancientWeapon(job, index), job, 'weapon');
