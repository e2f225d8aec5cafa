import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { SceneMgr } from '../../framework/scenes';
import type { Control } from '../../ui/control';
import { List } from '../../ui/list';
import { uiRoot } from '../../ui/root';
import { DataBag } from '../bag/bag';
import { DataBattle } from '../battle';
import { DataMaze } from '../modes/maze';
import { DataPlayer } from '../player/player';
import { DataZhuXianRenWu } from '../quests/quests';
import type { GuideConditions } from '../rows';

/** Where the items of a step must be. */
enum ItemCheck {
  allInBag = 1,
  ofJobInBag = 2,
  ofJobWorn = 4,
}

/** All must hold. What a step does not ask for, or asks for with 0 or an empty text, holds. */
export function checkCondition(asked: GuideConditions, isDone: (step: number) => boolean): boolean {
  const { Lv = 0, Dlg, Panel, Element, ItemCount, Guide, TaskID, MazeLv, scene, GuanQia } = asked;
  const dialogs = DialogMgr.Instance;
  return (
    model(DataPlayer).lv >= Lv &&
    (!Dlg || dialogs.dialogVisiable(Dlg)) &&
    (!Element || isSeen(dialogs.getElemenmt(Dlg ?? '', Panel, Element))) &&
    (!ItemCount || itemsIn(asked) >= ItemCount) &&
    (!Guide || isDone(Guide)) &&
    (!TaskID || model(DataZhuXianRenWu).taskComplete(TaskID)) &&
    (!MazeLv || mazeFloor() >= MazeLv) &&
    (!scene || SceneMgr.Instance.curSceneName === scene) &&
    hasItems(asked) &&
    (!GuanQia || model(DataBattle).getFightData()?.guanka === GuanQia)
  );
}

/** Neither hidden itself nor within something hidden. */
export function isSeen(control: Control | null | undefined): boolean {
  if (control === uiRoot) return true;
  return !!control?.visible && isSeen(control.parent);
}

/** NaN, which fulfils no condition, until the server has told about the maze. */
const mazeFloor = () => model(DataMaze).result?.sj[0]?.cengshu ?? Number.NaN;

function itemsIn({ Dlg, Panel, Element = '' }: GuideConditions): number {
  const list = DialogMgr.Instance.getElemenmt(Dlg ?? '', Panel, Element);
  return list instanceof List ? list.numItems : 0;
}

function hasItems({ ItemID = [], itemchecktype }: GuideConditions): boolean {
  if (ItemID.length === 0) return true;
  const bag = model(DataBag);
  const ofJob = itemOfJob(ItemID);
  switch (itemchecktype) {
    case ItemCheck.allInBag:
      return ItemID.every((id) => bag.getItemByBaseId(id));
    case ItemCheck.ofJobInBag:
      return !!bag.getItemByBaseId(ofJob);
    case ItemCheck.ofJobWorn:
      return [...bag.playerEquips.values()].some(({ id }) => id === ofJob);
    default:
      return true;
  }
}

/** For lists that name one item for each job. */
export const itemOfJob = (items: readonly number[]) => items[model(DataPlayer).job - 1];
