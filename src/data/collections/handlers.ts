/*
 * Routes messages about stars, artifacts, prizes, titles and clothes to the models that keep them.
 * The model is looked up when a message arrives, not when this table is built.
 */
import { model } from '../../framework/data';
import type { Handlers } from '../../net/dispatch';
import { DataAstrolog } from './astrolog';
import { DataChouJiang } from './dragonBox';
import { DataShiZhuang } from './fashion';
import { DataKaoGu } from './relics';
import { DataChenghao } from './titles';

export const handlers: Handlers = {
  zhanxingxingyunmianban: (msg) => model(DataAstrolog).setStarBagData(msg),
  // This and the next four share a model but fill separate fields, so none replaces another.
  shengqisuoyoushujuret: (msg) => model(DataKaoGu).setShuJuData(msg),
  shenqisuipianbaoguoret: (msg) => model(DataKaoGu).setBagData(msg),
  shengqishujudange: (msg) => model(DataKaoGu).setSingleData(msg),
  shenqidancichoujiang: (msg) => model(DataKaoGu).setbetData(msg),
  shengqizuizhongshuxing: (msg) => model(DataKaoGu).setMaxData(msg),
  molongbaoxiangret: (msg) => model(DataChouJiang).setData(msg),
  title_ret: (msg) => model(DataChenghao).setretData(msg),
  title_getRet: (msg) => model(DataChenghao).setgetData(msg),
  shizhuangRet: (msg) => model(DataShiZhuang).setData(msg),
};
