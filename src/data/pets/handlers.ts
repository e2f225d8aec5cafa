import { model } from '../../framework/data';
import type { Handlers } from '../../net/dispatch';
import { DataGuaiGuai } from './companions';

export const handlers: Handlers = {
  guaiguaishangxian: (msg) => model(DataGuaiGuai).setBattleMonsters(msg),
};
