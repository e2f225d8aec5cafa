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
import { activities, bottom, type Entrance, entrances, functions } from './entrances';
import type { DialogMain } from './hub';
import { SortUIItem } from './rows';

const strongerFrom = 20;
const excavationItems = [3000, 3001, 3002, 3003, 3004, 3005, 3006, 3007];
const enoughToExcavate = 40;
/** From one entrance of the upper row to the next, and from the upper row to the lower one. */
const [step, rowHeight] = [71, 88];
/** More buttons in the upper row would reach the daily chest and its neighbours. */
const mostAbove = 10;
/** Half the width of the longest hero's name, which stands in the middle of the screen, with a margin. */
const halfName = 104;
const cityRedPoints = [
  RedPoint.lab,
  RedPoint.maze,
  RedPoint.pubTask,
  RedPoint.farmHarvest,
  RedPoint.ranchHarvest,
  RedPoint.catHome,
];

/** Some screens open only when the server answers. These functions send the request. */
const questions: Partial<Record<ScreenName, () => void>> = {
  DialogGuild: openGuild,
  Dialoghuodongrili: () => ActivityCalLogic.Instance.openCalView(),
};

/** Controls of the main screen that `entrances` doesn't describe. */
const part = {
  townDot: 'n12.n0.n100',
  townDotWhileIdling: 'n14.n0.n100',
  archaeologyDot: `${bottom}.n20.n100`,
  weapons: `${bottom}.n21`,
  subscribe: `${activities}.n18`,
  secondRole: `${activities}.n3`,
  rank: `${functions}.n19.n2`,
  stronger: 'n29',
  retrieve: 'n22',
  troops: 'n0.n29',
  nextUnlock: 'n28',
  nextUnlockIcon: 'n28.n9',
  nextUnlockState: 'n28.n2',
} as const;

/** Shows the buttons of the features that are open to the player, and their red points. */
export class EntranceRows {
  private readonly functions = model(DataFunctionOpen);
  private readonly redPoints = model(DataRedPoint);

  /** Activities, top functions and the bottom row. */
  private readonly rows = [
    { path: activities, row: new SortUIItem(765, 61, 8) },
    { path: functions, row: new SortUIItem(765, 61, 10) },
    { path: bottom, row: new SortUIItem(763, 64, 0) },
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
    this.control(part.archaeologyDot).visible = canDig || lit([RedPoint.shengQi]);
    const isMissedAtHome = lit(cityRedPoints) && SceneMgr.Instance.curSceneName !== 'InnerScene';
    this.control(part.townDotWhileIdling).visible = isMissedAtHome;
    this.control(part.townDot).visible = isMissedAtHome;
    this.control(part.subscribe).visible = lit([RedPoint.weChatSub]);
    this.control(part.retrieve).visible = lit([RedPoint.resBack]);
    this.showRank();
    this.sortFunctions();
  }

  private showRank() {
    const rank = this.redPoints.getRedPointNum(RedPoint.qianrendi) ?? 0;
    const label = this.hub.getControlByPath(part.rank);
    label.visible = rank !== 0;
    if (rank > 0) label.text = String(rank);
  }

  /** Only shows buttons, never hides them: an opened function stays open. */
  refreshFuncEnter() {
    if (model(DataPlayer).lv >= strongerFrom) this.control(part.stronger).visible = true;
    for (const { path, func } of entrances) {
      if (func && this.functions.isFuncOpen(func)) this.control(path).visible = true;
    }
    if (this.functions.isFuncOpen(FuncOpen.barracks)) this.control(part.troops).visible = true;
    if (this.functions.isFuncOpen(FuncOpen.bingzhuang)) this.control(part.weapons).enabled = true;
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
    this.control(part.nextUnlock).visible = !!next;
    if (!next) return;
    const ready = (this.functions.createRoleDays ?? 0) >= next.OpenDay;
    this.hub.getControlByPath(part.nextUnlockState).url = ready ? 'ui://Main/kaiqi_1' : 'ui://Main/kaiqi_2';
    this.hub.getControlByPath(part.nextUnlockIcon).url = next.Icon;
  }

  onShowDierJueseshifoukaiqi() {
    const data = model(DataDierJueseRenwu).getKaiqiData();
    if (data) this.control(part.secondRole).visible = data.displayFlag !== 0;
    this.sortFunctions();
  }

  private sortFunctions() {
    for (const { row } of this.rows) row.sort();
    this.clearName();
  }

  /** On a narrow screen the lower row would reach the hero's name, so its last buttons move to the end of the upper row. */
  private clearName() {
    const shown = (path: typeof functions | typeof activities) =>
      this.hub.getControlByPath(path).controls.filter(({ visible }) => visible);
    const [above, below] = [shown(functions), shown(activities)];
    // The inner city has no hero in the middle, and a longer upper row would cover the town hall.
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
