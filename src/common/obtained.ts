import { GuideMgr } from '../data/guide/guide';
import { GameDBCfg } from '../data/tables';
import { DialogMgr } from '../framework/dialogs';
import { isCelebrating } from '../framework/moments';
import { TipsManager } from '../framework/tips';

/** A line for each thing; what has no name isn't told. */
export function tellObtained(things: readonly { id: number; num: number }[], nameOf = nameOfItem) {
  for (const { id, num } of things) {
    const name = nameOf(id);
    if (name) TipsManager.Instance.addTips(`获得${name}*${num}`);
  }
}

const nameOfItem = (id: number) => GameDBCfg.Instance.getItemCfg(id)?.name;

/** What idling brings is told by the way: not across a window, a pointer's words or what is celebrated. */
export const isReading = () => isCelebrating() || DialogMgr.Instance.coversScene || GuideMgr.Instance.isPointing;
