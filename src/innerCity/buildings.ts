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

/** One plot of the town: what stands on it, or may be built there. */
export class Buildings {
  private readonly row;
  private shown?: Msg.buildingMsg;
  private condition = '';
  /** Of the construction, or of the upgrade: a plot never has both. */
  private work: 'n7' | 'n9' = 'n7';
  private readonly countdown = new Countdown((left) => this.showTime(left), undefined, 1);

  constructor(
    type: buildingType,
    private readonly slot: Component<'NeiCheng.Slot'>,
  ) {
    this.row = GameDBCfg.Instance.getBuildingCfg(type);
    slot.getChild('n0').onClick(() => void show(this.row!.DialogName), this);
    const start = slot.getChildByPath('n11.n5');
    start.onClick(() => ask(new Msg.askBuildingMsg({ type }), 'buildingTabRet', start), this);
    slot.getChildByPath('n11.n7').onClick(() => TipsManager.Instance.addTips(this.condition), this);
    for (const path of ['n7.n3', 'n9.n3'] as const) {
      slot.getChildByPath(path).onClick(() => hasten(type, this.countdown.left), this);
    }
    slot.getChildByPath('n11.n9').text = '';
    slot.getChildByPath('n11.n6').text = '';
    slot.getChild('n37').visible = false;
    this.show([]);
  }

  setData(entry?: Msg.buildingMsg) {
    if (!entry || !this.row) return;
    if (this.shown && entry.lv > this.shown.lv) this.slot.getChild('n37').flash();
    this.slot.getChildByPath('n11.n9').text = this.row.Name;
    this.shown = entry;
    this.countdown.stop();
    switch (entry.state) {
      case BuildingState.locked:
      case BuildingState.canBuild:
        this.show(['n11']);
        this.showPlot(entry.state === BuildingState.canBuild);
        break;
      case BuildingState.building:
        this.show(['n7']);
        this.startWork('n7', entry);
        break;
      case BuildingState.upgrading:
        this.show(['n0', 'n9']);
        this.startWork('n9', entry);
        break;
      case BuildingState.built:
      case BuildingState.standing:
        this.show(['n0', 'n3']);
        this.slot.getChildByPath('n3.n1').text = this.row.Name;
        this.slot.getChildByPath('n3.n2').text = entry.lv;
    }
  }

  private show(parts: ('n0' | 'n3' | 'n7' | 'n9' | 'n11')[]) {
    for (const part of ['n0', 'n3', 'n7', 'n9', 'n11'] as const)
      this.slot.getChild(part).visible = parts.includes(part);
  }

  private showPlot(canBuild: boolean) {
    const start = this.slot.getChildByPath('n11.n5');
    const beckoning = start.getTransition('t0');
    this.slot.getChildByPath('n11.n8').visible = canBuild;
    this.slot.getChildByPath('n11.n7').visible = !canBuild;
    start.enabled = canBuild;
    if (!canBuild) beckoning.rest();
    else if (!beckoning.playing) beckoning.play({ times: 0 });
    const quest = canBuild ? undefined : GameDBCfg.Instance.getQuestCfg(this.row!.kaiqitiaojian);
    if (quest) this.condition = `完成主线任务:${quest.name}可建造${this.row!.Name}`;
  }

  private startWork(part: 'n7' | 'n9', { totalTime, surplusTime }: Msg.buildingMsg) {
    this.work = part;
    this.slot.getChildByPath(`${part}.n2`).setRange(0, totalTime, totalTime - surplusTime);
    this.slot.getChildByPath(`${part}.n2.1`).text = CommonFunc.getTimeLeft2BySecond(surplusTime);
    this.countdown.start(surplusTime);
  }

  private showTime(left: number) {
    const bar = this.slot.getChildByPath(`${this.work}.n2`);
    bar.value = bar.max - left;
    this.slot.getChildByPath(`${this.work}.n2.1`).text = CommonFunc.getTimeLeft2BySecond(left);
  }

  countTimeComplete() {
    this.countdown.stop();
  }
}
