/*
 * Routes guild messages, by their names, to the methods of DataGuild that store them and dispatch
 * the events. The model is looked up inside each function, so when a message arrives and not when
 * this module loads.
 */
import { model } from '../../framework/data';
import type { Handlers } from '../../net/dispatch';
import { DataGuild } from './guild';

export const handlers: Handlers = {
  hanghuimianbandakairet: (msg) => model(DataGuild).handleHanghuimianbandakairet(msg),
  hanghuimeiyouhanghuiret: (msg) => model(DataGuild).handleHanghuimeiyouhanghuiret(msg),
  hanghuishengqingret: (msg) => model(DataGuild).handleHanghuishengqingret(msg),
  hanghuishengqingmianbanret: (msg) => model(DataGuild).handleHanghuishengqingmianbanret(msg),
  hanghuihuoqusuoyouwanjiaret: (msg) => model(DataGuild).handleHanghuihuoqusuoyouwanjiaret(msg),
  hanghuibossmianban: (msg) => model(DataGuild).handleHanghuibossmianban(msg),
  // Changes data only if hanghuibossmianban came first, because the ranking is stored inside that
  // message.
  hanghuibossgerenpaihangbang: (msg) => model(DataGuild).s2changhuibossgerenpaihangbang(msg),
  hanghuibosssuoyouhanghuipaihang: (msg) => model(DataGuild).s2changhuibosssuoyouhanghuipaihang(msg),
  hanghuikejidakairet: (msg) => model(DataGuild).s2changhuikejidakairet(msg),
  hanghuiqifuRet: (msg) => model(DataGuild).s2changhuiqifuRet(msg),
  hhqfQueryProbabilityRet: (msg) => model(DataGuild).s2chhqfQueryProbabilityRet(msg),
};
