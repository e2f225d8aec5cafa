import { GameDBCfg } from '../data/tables';
import { TipsManager } from '../framework/tips';

/** A tip for each thing that has a name. */
export function tellObtained(things: readonly { id: number; num: number }[], nameOf = nameOfItem) {
  for (const { id, num } of things) {
    const name = nameOf(id);
    if (name) TipsManager.Instance.addTips(`获得${name}*${num}`);
  }
}

const nameOfItem = (id: number) => GameDBCfg.Instance.getItemCfg(id)?.name;
