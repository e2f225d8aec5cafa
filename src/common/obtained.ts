import { GuideMgr } from '../data/guide/guide';
import { GameDBCfg } from '../data/tables';
import { DialogMgr } from '../framework/dialogs';
import { isCelebrating } from '../framework/moments';
import { TipsManager } from '../framework/tips';

/** A tip for each thing that has a name. */
export function tellObtained(things: readonly { id: number; num: number }[], nameOf = nameOfItem) {
  for (const { id, num } of things) {
    const name = nameOf(id);
    if (name) TipsManager.Instance.addTips(`获得${name}*${num}`);
  }
}

const nameOfItem = (id: number) => GameDBCfg.Instance.getItemCfg(id)?.name;

/** Whether a window, a pointer or a celebration is on the screen. Minor news must not fly across them. */
export const isReading = () => isCelebrating() || DialogMgr.Instance.coversScene || GuideMgr.Instance.isPointing;
