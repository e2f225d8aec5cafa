import { model } from '../../framework/data';
import type { Handlers } from '../../net/dispatch';
import { DataGuaiGuai } from './companions';
import { DataPet } from './pet';

export const handlers: Handlers = {
  yinglingdangeshuju: (msg) => model(DataPet).refreshSinglePetData(msg),
  guaiguaishangxian: (msg) => model(DataGuaiGuai).setBattleMonsters(msg),
};
