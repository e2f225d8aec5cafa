import { model } from '../../framework/data';
import type { Handlers } from '../../net/dispatch';
import { DataGuaiGuai } from './companions';
import { DataMount } from './mount';
import { DataPet } from './pet';

export const handlers: Handlers = {
  yinglingmianbanRet: (msg) => model(DataPet).refreshDeployed(msg),
  yinglingdangeshuju: (msg) => model(DataPet).refreshSinglePetData(msg),
  zuoqimianbanret: (msg) => model(DataMount).setData(msg),
  guaiguaishangxian: (msg) => model(DataGuaiGuai).setBattleMonsters(msg),
};
