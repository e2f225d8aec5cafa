import { fighter, walker } from '../characters';
import { armoury, type JobName, type Sex } from '../human/people';
import { paperDoll } from '../showpieces';
import { fashionLook } from './designs';

const maker = (draw: typeof walker) => (address: string, fashion: number, job: JobName, sex: Sex) =>
  draw(address, fashionLook(fashion, job, sex), armoury[job][0], job, 'clothes');

export const onMap = maker(walker);
export const inBattle = maker(fighter);
export const atHome = maker(paperDoll);
