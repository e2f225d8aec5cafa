import { model } from '../../framework/data';
import type { Handlers } from '../../net/dispatch';
import { DataOffice } from './office';

export const handlers: Handlers = {
  neizhengtingRet: (msg) => model(DataOffice).refreshData(msg),
  oneKeyUpgradeBuild: (msg) => model(DataOffice).refreshCanLevelUpData(msg),
};
