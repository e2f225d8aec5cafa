import { GameDBCfg } from '../data/tables';
import type { Msg } from '../net/messages';
import type { MainCityPlayerRenderCom, WalkablePlayerRenderCom } from './walker';

/** Who walks there: what decides his figure, and the name over it. */
export interface Traveller {
  name: string;
  sex: number;
  job: number;
  clothes: number;
  weapon: number;
}

/** Puts a player's clothes and weapon on his walker, which they reach as they load. */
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

/** The same for a player on a map where others see him, and his companion beside him. */
export function dressPlayer(render: MainCityPlayerRenderCom, { sex, job, yifu, wuqi, ylid }: Msg.fanweimubiao) {
  dressWalker(render, { sex, job, clothes: yifu, weapon: wuqi });
  const tables = GameDBCfg.Instance;
  const companion = ylid ? tables.getFeatureCfg(tables.getActorCfg(ylid)?.FeatureID ?? 0)?.ID : undefined;
  void render.changeYLFeature(`sceneactor/Yingling/${companion}/${companion}.json`, !!companion);
}
