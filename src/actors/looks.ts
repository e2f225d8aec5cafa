import { GameDBCfg } from '../data/tables';
import type { Msg } from '../net/messages';
import type { MainCityPlayerRenderCom, WalkablePlayerRenderCom } from './walker';

/** A walker's name, and what decides how the figure looks. */
export interface Traveller {
  name: string;
  sex: number;
  job: number;
  clothes: number;
  weapon: number;
}

/** Dresses a walker. Clothes and weapon appear when they have loaded. */
export function dressWalker(render: WalkablePlayerRenderCom, { sex, job, clothes, weapon }: Omit<Traveller, 'name'>) {
  render.sex = sex;
  render.job = job;
  const [body, arms] = [clothes, weapon].map((look) => {
    const folder = GameDBCfg.Instance.getFeatureCfg(look)?.dirres;
    return folder && `sceneactor/${sex}/${folder}/${folder}.json`;
  });
  if (body) void render.changeFeature(body);
  if (arms) void render.changeWeapon(arms);
}

/** The same for a player among others, together with the companion. */
export function dressPlayer(render: MainCityPlayerRenderCom, { sex, job, yifu, wuqi, ylid }: Msg.fanweimubiao) {
  dressWalker(render, { sex, job, clothes: yifu, weapon: wuqi });
  const tables = GameDBCfg.Instance;
  const companion = ylid ? tables.getFeatureCfg(tables.getActorCfg(ylid)?.FeatureID ?? 0)?.ID : undefined;
  void render.changeYLFeature(`sceneactor/Yingling/${companion}/${companion}.json`, !!companion);
}
