import { buildingType } from '../constants/buildings';
import { GameEventType } from '../constants/events';
import { FuncOpen, RedPoint } from '../constants/functions';
import { DataFunctionOpen } from '../data/functions/functions';
import { DataRedPoint } from '../data/functions/redPoints';
import { DataOffice } from '../data/innerCity/office';
import { model } from '../framework/data';
import { BaseDialog } from '../framework/dialog';
import { show } from '../framework/dialogs';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import { Buildings } from './buildings';

/** The plots, in the order of `buildingType`. */
const slots = ['n43', 'n44', 'n46', 'n47', 'n48', 'n49', 'n50'] as const;
/** Leads to the functions that open day by day. */
const door = 'n52';

/** Each red point on the town: the function that has to be open, and what lights it. */
const redPoints = [
  ['n43.n32', undefined, [RedPoint.office]],
  ['n44.n32', FuncOpen.godCollegre, [RedPoint.Seminary]],
  ['n46.n32', FuncOpen.home, [RedPoint.catHome]],
  ['n46.n33', FuncOpen.home, [RedPoint.farmHarvest, RedPoint.ranchHarvest, RedPoint.farmTree]],
  ['n47.n32', FuncOpen.barracks, [RedPoint.BarracksLvUp]],
  ['n48.n32', FuncOpen.magicBar, [RedPoint.pubTask]],
  ['n49.n32', FuncOpen.undergroundMaze, [RedPoint.maze]],
  ['n50.n33', FuncOpen.factory, [RedPoint.lab]],
  ['n50.n32', FuncOpen.factory, [RedPoint.labCaRob]],
  [`${door}.n33`, undefined, [RedPoint.abilityUnlock]],
] as const;

/** The hero's own town: its buildings, and a red point on each that calls the player. */
export class DialogInnerCity extends BaseDialog<'NeiCheng.DiaglogNeiCheng'> {
  private readonly functions = model(DataFunctionOpen);
  private readonly redPoint = model(DataRedPoint);
  private buildings: Buildings[] = [];

  onInit() {
    super.onInit();
    this.buildings = slots.map((name, i) => new Buildings(buildingType.office + i, this.getControl(name)));
    this.getControlByPath(`${door}.n14`).onClick(() => void show('DialogFuncOpenByDays'), this);
    this.on(DataRedPoint.redPointRefresh, this.refreshRedPoints, this.redPoint.event);
  }

  onResume() {
    super.onResume();
    this.on(GameEventType.zhuxianrenwu, this.ask);
    this.on(GameEventType.refreshFunctionEnter, this.refreshDoor);
    this.on(DataOffice.refreshInnerCity, this.refresh, model(DataOffice).event);
    this.ask();
    this.refreshRedPoints();
    this.refreshDoor();
  }

  /** Also after a main quest, as it may have opened a building. */
  private ask() {
    send(new Msg.askBuildingMsg({ type: 0 }), 'buildingTabRet');
  }

  private refresh({ buildingTab }: Msg.buildingTabRet) {
    for (const entry of buildingTab) this.buildings[entry.type - 1]?.setData(entry);
    globalThis.checkGuide?.();
  }

  private refreshDoor() {
    this.getControl(door).visible = this.functions.isFuncOpen(FuncOpen.abilityUnlock);
  }

  private refreshRedPoints() {
    for (const [path, func, kinds] of redPoints) {
      const isOpen = func === undefined || this.functions.isFuncOpen(func);
      this.getControlByPath(path).visible = isOpen && kinds.some((kind) => this.redPoint.hasRedPoint(kind));
    }
  }

  onDestroy() {
    super.onDestroy();
    for (const building of this.buildings) building.countTimeComplete();
  }
}
