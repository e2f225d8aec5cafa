import { model } from '../framework/data';
import type { Handlers } from '../net/dispatch';
import { DataBattle } from './battle';

export const handlers: Handlers = {
  zhandousudufanhui: (msg) => model(DataBattle).battleSpeedRet(msg),
};
