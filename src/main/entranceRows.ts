import { openGuild } from '../common/guild';
import { FuncOpen, RedPoint } from '../constants/functions';
import { DataBag } from '../data/bag/bag';
import { DataFunctionOpen } from '../data/functions/functions';
import { DataRedPoint } from '../data/functions/redPoints';
import { DataPlayer } from '../data/player/player';
import { DataDierJueseRenwu } from '../data/quests/quests';
import { model } from '../framework/data';
import { type ScreenName, show } from '../framework/dialogs';
import { SceneMgr } from '../framework/scenes';
import type { Control } from '../ui/control';
import { ActivityCalLogic } from './calendar';
import { type Entrance, entrances } from './entrances';
import type { DialogMain } from './hub';
import { SortUIItem } from './rows';

const strongerFrom = 20;
const excavationItems = [3000, 3001, 3002, 3003, 3004, 3005, 3006, 3007];
const enoughToExcavate = 40;
/** From one entrance of the upper row to the next, and from the upper row to the lower one. */
const [step, rowHeight] = [71, 88];
/** More would reach the chest and what stands beside it. */
const mostAbove = 10;
/** The longest one over the hero in the middle of the screen, with a little air. */
const halfName = 104;
const cityRedPoints = [
  RedPoint.lab,
  RedPoint.maze,
  RedPoint.pubTask,
  RedPoint.farmHarvest,
  RedPoint.ranchHarvest,
  RedPoint.catHome,
];

/** What asks the server for the screens that only its answer shows. */
const questions: Partial<Record<ScreenName, () => void>> = {
  DialogGuild: openGuild,
  Dialoghuodongrili: () => ActivityCalLogic.Instance.openCalView(),
};

/** Which ways into the features are there for the player, and which of them call him. */
export class EntranceRows {
  private readonly functions = model(DataFunctionOpen);
  private readonly redPoints = model(DataRedPoint);

  /** Activities, top functions and the bottom row. */
  private readonly rows = [
    { path: 'n10.n23', row: new SortUIItem(765, 61, 8) },
    { path: 'n10.n22', row: new SortUIItem(765, 61, 10) },
    { path: 'n9.n27', row: new SortUIItem(763, 64, 0) },
  ] as const;

  constructor(private readonly hub: DialogMain) {
    for (const { path, row } of this.rows) row.addComponents(hub.getControlByPath(path).controls);
    for (const entrance of entrances) this.bind(entrance);
  }

  private bind({ path, dialog, data, always, red, dot = 'n100' }: Entrance) {
    const button = this.control(path);
    button.visible = !!always;
    button.onClick(questions[dialog] ?? (() => void show(dialog, data)), this);
    if (red) this.control(`${path}.${dot}`).visible = false;
  }

  private control(path: string): Control {
    return this.hub.root!.getChildByPath(path as 'n9');
  }

  refresh() {
    this.onRedPointRefresh();
    this.refreshFuncEnter();
    this.refreshYunYingFunctionEnter();
    this.refreshFuncEnterByDays();
  }

  onRedPointRefresh() {
    const lit = (kinds: RedPoint[]) => kinds.some((kind) => this.redPoints.hasRedPoint(kind));
    for (const { path, red, dot = 'n100' } of entrances) {
      if (red) this.control(`${path}.${dot}`).visible = lit(red);
    }
    const bag = model(DataBag);
    const canDig = excavationItems.some((id) => bag.getItemNumByBaseId(id) >= enoughToExcavate);
    this.control('n9.n27.n20.n100').visible = canDig || lit([RedPoint.shengQi]);
    const isMissedAtHome = lit(cityRedPoints) && SceneMgr.Instance.curSceneName !== 'InnerScene';
    this.control('n14.n0.n100').visible = isMissedAtHome;
    this.control('n12.n0.n100').visible = isMissedAtHome;
    this.control('n10.n23.n18').visible = lit([RedPoint.weChatSub]);
    this.control('n22').visible = lit([RedPoint.resBack]);
    this.showRank();
    this.sortFunctions();
  }

  private showRank() {
    const rank = this.redPoints.getRedPointNum(RedPoint.qianrendi) ?? 0;
    const label = this.hub.getControlByPath('n10.n22.n19.n2');
    label.visible = rank !== 0;
    if (rank > 0) label.text = String(rank);
  }

  /** Only ever shows: a function that was opened stays. */
  refreshFuncEnter() {
    if (model(DataPlayer).lv >= strongerFrom) this.control('n29').visible = true;
    for (const { path, func } of entrances) {
      if (func && this.functions.isFuncOpen(func)) this.control(path).visible = true;
    }
    if (this.functions.isFuncOpen(FuncOpen.barracks)) this.control('n0.n29').visible = true;
    if (this.functions.isFuncOpen(FuncOpen.bingzhuang)) this.control('n9.n27.n21').enabled = true;
    this.sortFunctions();
  }

  refreshYunYingFunctionEnter() {
    for (const { id, type } of this.functions.arrayOpenedYunYingFunc) {
      const entrance = entrances.find(({ operational }) => operational === id);
      if (entrance) this.control(entrance.path).visible = type === 1;
    }
    this.sortFunctions();
  }

  refreshFuncEnterByDays() {
    const { unLockFuncMsg } = this.functions;
    if (!unLockFuncMsg) return;
    for (const { id, flag } of unLockFuncMsg.itemArr) {
      const entrance = entrances.find(({ byDay }) => byDay === id);
      if (entrance) this.control(entrance.path).visible = flag === 1;
    }
    this.showNextUnlock();
    this.sortFunctions();
  }

  private showNextUnlock() {
    const next = this.functions.isFuncOpen(FuncOpen.abilityUnlock) ? this.functions.getNextFuncOpenByDays() : null;
    this.control('n28').visible = !!next;
    if (!next) return;
    const ready = (this.functions.createRoleDays ?? 0) >= next.OpenDay;
    this.hub.getControlByPath('n28.n2').url = ready ? 'ui://Main/kaiqi_1' : 'ui://Main/kaiqi_2';
    this.hub.getControlByPath('n28.n9').url = next.Icon;
  }

  onShowDierJueseshifoukaiqi() {
    const data = model(DataDierJueseRenwu).getKaiqiData();
    if (data) this.control('n10.n23.n3').visible = data.displayFlag !== 0;
    this.sortFunctions();
  }

  private sortFunctions() {
    for (const { row } of this.rows) row.sort();
    this.clearName();
  }

  /** On a narrow screen the lower row would reach the hero's name: its last ones go on at the end of the upper row. */
  private clearName() {
    const shown = (path: 'n10.n22' | 'n10.n23') =>
      this.hub.getControlByPath(path).controls.filter(({ visible }) => visible);
    const [above, below] = [shown('n10.n22'), shown('n10.n23')];
    // In the inner city nobody stands there, and a longer upper row would cover the hall.
    const isFree = SceneMgr.Instance.curSceneName === 'InnerScene';
    const beside = isFree ? below.length : Math.floor((this.hub.root!.width / 2 - halfName) / step);
    const room = Math.max(beside, below.length + above.length - mostAbove);
    const left = Math.min(...above.map(({ x }) => x));
    for (const [i, control] of below.entries()) {
      const surplus = Math.max(0, i - room + 1);
      control.y = surplus > 0 ? -rowHeight : 0;
      if (surplus > 0) control.x = left - surplus * step;
    }
  }
}
