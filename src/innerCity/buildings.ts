import { BuildingState, type buildingType } from '../constants/buildings';
import { GameDBCfg } from '../data/tables';
import { CommonFunc } from '../framework/common';
import { Countdown } from '../framework/countdown';
import { show } from '../framework/dialogs';
import { TipsManager } from '../framework/tips';
import { ask } from '../net/engine';
import { Msg } from '../net/messages';
import type { Component } from '../ui/component';
import { hasten } from './hasten';

/** The controls of a plot. */
const part = {
  house: 'n0',
  nameplate: 'n3',
  name: 'n3.n1',
  level: 'n3.n2',
  construction: 'n7',
  upgrade: 'n9',
  site: 'n11',
  siteName: 'n11.n9',
  build: 'n11.n5',
  hammer: 'n11.n8',
  lock: 'n11.n7',
  condition: 'n11.n6',
  levelUp: 'n37',
} as const;
/** Those that come and go with the state of the building. */
const views = [part.house, part.nameplate, part.construction, part.upgrade, part.site] as const;
/** The controls of a construction and of an upgrade. */
const progress = { bar: 'n2', timeLeft: 'n2.1', hasten: 'n3' } as const;
type Work = typeof part.construction | typeof part.upgrade;

/** One plot of the town: what stands on it, or may be built there. */
export class Buildings {
  private readonly row;
  private shown?: Msg.buildingMsg;
  private condition = '';
  private work: Work = part.construction;
  private readonly countdown = new Countdown((left) => this.showTime(left), undefined, 1);

  constructor(
    type: buildingType,
    private readonly slot: Component<'NeiCheng.Slot'>,
  ) {
    this.row = GameDBCfg.Instance.getBuildingCfg(type);
    slot.getChild(part.house).onClick(() => void show(this.row!.DialogName), this);
    const start = slot.getChildByPath(part.build);
    start.onClick(() => ask(new Msg.askBuildingMsg({ type }), 'buildingTabRet', start), this);
    slot.getChildByPath(part.lock).onClick(() => TipsManager.Instance.addTips(this.condition), this);
    for (const kind of [part.construction, part.upgrade] as const) {
      slot.getChildByPath(`${kind}.${progress.hasten}`).onClick(() => hasten(type, this.countdown.left), this);
    }
    slot.getChildByPath(part.siteName).text = '';
    slot.getChildByPath(part.condition).text = '';
    slot.getChild(part.levelUp).visible = false;
    this.show([]);
  }

  setData(entry?: Msg.buildingMsg) {
    if (!entry || !this.row) return;
    if (this.shown && entry.lv > this.shown.lv) this.slot.getChild(part.levelUp).flash();
    this.slot.getChildByPath(part.siteName).text = this.row.Name;
    this.shown = entry;
    this.countdown.stop();
    switch (entry.state) {
      case BuildingState.locked:
      case BuildingState.canBuild:
        this.show([part.site]);
        this.showPlot(entry.state === BuildingState.canBuild);
        break;
      case BuildingState.building:
        this.show([part.construction]);
        this.startWork(part.construction, entry);
        break;
      case BuildingState.upgrading:
        this.show([part.house, part.upgrade]);
        this.startWork(part.upgrade, entry);
        break;
      case BuildingState.built:
      case BuildingState.standing:
        this.show([part.house, part.nameplate]);
        this.slot.getChildByPath(part.name).text = this.row.Name;
        this.slot.getChildByPath(part.level).text = entry.lv;
    }
  }

  private show(shown: (typeof views)[number][]) {
    for (const view of views) this.slot.getChild(view).visible = shown.includes(view);
  }

  private showPlot(canBuild: boolean) {
    const start = this.slot.getChildByPath(part.build);
    const beckoning = start.getTransition('t0');
    this.slot.getChildByPath(part.hammer).visible = canBuild;
    this.slot.getChildByPath(part.lock).visible = !canBuild;
    start.enabled = canBuild;
    if (!canBuild) beckoning.rest();
    else if (!beckoning.playing) beckoning.play({ times: 0 });
    const quest = canBuild ? undefined : GameDBCfg.Instance.getQuestCfg(this.row!.kaiqitiaojian);
    if (quest) this.condition = `完成主线任务:${quest.name}可建造${this.row!.Name}`;
  }

  private startWork(kind: Work, { totalTime, surplusTime }: Msg.buildingMsg) {
    this.work = kind;
    this.slot.getChildByPath(`${kind}.${progress.bar}`).setRange(0, totalTime, totalTime - surplusTime);
    this.slot.getChildByPath(`${kind}.${progress.timeLeft}`).text = CommonFunc.getTimeLeft2BySecond(surplusTime);
    this.countdown.start(surplusTime);
  }

  private showTime(left: number) {
    const bar = this.slot.getChildByPath(`${this.work}.${progress.bar}`);
    bar.value = bar.max - left;
    this.slot.getChildByPath(`${this.work}.${progress.timeLeft}`).text = CommonFunc.getTimeLeft2BySecond(left);
  }

  countTimeComplete() {
    this.countdown.stop();
  }
}
