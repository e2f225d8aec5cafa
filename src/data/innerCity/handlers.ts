/*
 * Routes the laboratory's messages to DataLab and those of the hall and the buildings to
 * DataOffice, which store them and notify listeners.
 */
import { model } from '../../framework/data';
import type { Handlers } from '../../net/dispatch';
import { DataLab } from './lab';
import { DataOffice } from './office';

export const handlers: Handlers = {
  bojingshiyanshiziji: (msg) => model(DataLab).setData(msg),
  neizhengtingRet: (msg) => model(DataOffice).refreshData(msg),
  buildingTabRet: (msg) => model(DataOffice).refresBuildinghData(msg),
  oneKeyUpgradeBuild: (msg) => model(DataOffice).refreshCanLevelUpData(msg),
};
