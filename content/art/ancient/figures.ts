import { fighter, walker } from '../characters';
import { heroLook, type JobName, type Sex } from '../human/people';
import { paperDoll } from '../showpieces';
import { ancientWeapon } from './weapons';

const makers = { map: walker, battle: fighter, home: paperDoll };
export type Place = keyof typeof makers;

/** The weapon by itself, as a hero of that calling holds it there. */
export const ancientFigure = (address: string, place: Place, job: JobName, sex: Sex, index: number) =>
  makers[place](address, heroLook(job, sex, 0), ancientWeapon(job, index), job, 'weapon');
