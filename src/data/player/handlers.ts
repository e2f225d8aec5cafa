import { model } from '../../framework/data';
import type { Handlers } from '../../net/dispatch';
import { DataZongShuXing } from './attributes';
import { DataExp } from './exp';
import { DataMoney } from './money';
import { DataPlayer } from './player';

export const handlers: Handlers = {
  playshangxian: (msg) => model(DataPlayer).refreshPlayerInfo(msg),
  playshengjibao: (msg) => model(DataPlayer).refreshLv(msg),
  playtiligaibian: (msg) => model(DataPlayer).refreshPower(msg),
  playwaiguan: (msg) => model(DataPlayer).refreshFeature(msg),
  shuxingbao: (msg) => model(DataPlayer).refreshAttribute(msg),
  feizhandoubuff: (msg) => model(DataPlayer).refreshUnBattleBuff(msg),
  ZQDopenpanel: ({ type }) => {
    model(DataPlayer).weekSignInState = type;
  },
  monthsignlogin: ({ type }) => {
    model(DataPlayer).monthSignInState = type;
  },
  goldgaibian: (msg) => model(DataMoney).goldChange(msg),
  expgaibian: (msg) => model(DataExp).expChange(msg),
  zongshuxing_ret: (msg) => model(DataZongShuXing).setData(msg),
};
