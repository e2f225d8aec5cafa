import type { CompanionRow } from '../data/rows';
import { GameDBCfg } from '../data/tables';
import type { Entity } from '../framework/entity';
import { EntityFactroy } from './factory';
import { MonsterRenderCom } from './monster';

export interface Called {
  entity: Entity;
  row: CompanionRow;
  /** Resolves when the figure's files have loaded. */
  ready: Promise<void>;
}

/** Creates a monster companion for a screen or the forest. Returns nothing if the tables don't know the id. */
export function callCompanion(id: number): Called | undefined {
  const row = GameDBCfg.Instance.getGuaiGuaiCfg(id);
  const feature = row && GameDBCfg.Instance.getFeatureCfg(row.FeatureID);
  if (!feature) return undefined;
  const entity = EntityFactroy.CreateGuaiGuaiPoint();
  const { gameObject } = entity;
  gameObject.name = feature.name;
  gameObject.scale.set(row.scale);
  gameObject.touchable = false;
  const render = entity.getCom(MonsterRenderCom)!;
  render.setScale(feature.scale);
  const ready = render.changeFeature(feature.respath).then(() => render.play('stand'));
  return { entity, row, ready };
}
