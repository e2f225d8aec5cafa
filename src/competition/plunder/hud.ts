/*
 * Shows the state of DataResBattle over the plain and redraws whenever that model reports a
 * change. The same refresh opens the panel for giving up a point when too many are held, and hides
 * it when that is settled. The feature buttons start disabled and are enabled from
 * DataFunctionOpen, either by function or by day.
 */
import { ResourcePointCom } from '../../actors/points';
import { goToCityCentre } from '../../common/travel';
import { GameEventType } from '../../constants/events';
import { FuncOpen, FuncOpenByDay } from '../../constants/functions';
import { DataResBattle } from '../../data/competition/resBattle';
import { DataFunctionOpen } from '../../data/functions/functions';
import { CommonFunc } from '../../framework/common';
import { model } from '../../framework/data';
import { BaseDialog } from '../../framework/dialog';
import { DialogMgr, show } from '../../framework/dialogs';
import type { Component } from '../../ui/component';
import { mostKept, PanelGiveUpOneRes } from './giveUp';
import { PanelResMap } from './minimap';

/**
 * An entry has either func or day, and this decides which of the two refresh methods looks after
 * its button.
 */
const features = [
  { button: 'fight', dialog: 'DIalogzhandouMian', func: FuncOpen.battle },
  { button: 'mount', dialog: 'DialogMount', func: FuncOpen.mount },
  { button: 'pets', dialog: 'DialogYingLingMian', day: FuncOpenByDay.yingling },
  { button: 'goddess', dialog: 'DialogNvShen', day: FuncOpenByDay.nvshen },
  { button: 'monsters', dialog: 'DialogGuaiGuaiMain', day: FuncOpenByDay.guaiguai },
] as const;

/** Lies over the contested plain. Shows the player's gathering teams, and when more resources will come. */
export class DialogResBattle extends BaseDialog<'PlunderResources.DialogPlunderMian'> {
  private readonly dataResBattle = model(DataResBattle);
  private readonly functions = model(DataFunctionOpen);

  onInit() {
    super.onInit();
    // The scene closes this screen when the player has left. If the answer is lost, another tap can try again.
    this.getControl('back').onClick(goToCityCentre, this);
    this.getControl('map').onClick(() => this.openPanel('PanelResMap'), this);
    this.getControl('bag').onClick(() => show('DialogBag'), this);
    for (const { button, dialog } of features) {
      // Disabled until one of the refresh methods finds the feature open.
      this.getControl(button).onClick(() => show(dialog), this).enabled = false;
    }
    this.getControl('teams').numItems = 0;
    this.getControl('teams').itemRenderer = (i, row) => this.showTeam(i, row);
    this.registerPanel('PanelResMap', 'ui://PlunderResources/Dialogditu', PanelResMap);
    this.registerPanel('PanelGiveUpOneRes', 'ui://PlunderResources/Dialoggenghuan', PanelGiveUpOneRes);
  }

  onResume(data?: unknown) {
    super.onResume(data);
    this.on(DataResBattle.dataRefresh, this.onResDataRefresh, this.dataResBattle.event);
    this.on(GameEventType.refreshFuncEnterByDays, this.refreshFuncEnterByDays);
    this.on(GameEventType.refreshFunctionEnter, this.refreshFuncEnter);
    // The models may have been filled before this screen began to listen, so everything is drawn
    // once without waiting for an event.
    this.onResDataRefresh();
    this.refreshFuncEnterByDays();
    this.refreshFuncEnter();
  }

  /** Comes to the front first, as other screens over the plain may have opened later. */
  private openPanel(name: string) {
    // Adding the root to its parent again moves it to the end of the children, which is drawn
    // last.
    this.root!.parent?.addChild(this.root!);
    this.showPanel(name);
  }

  private onResDataRefresh() {
    const { data, givenUp } = this.dataResBattle;
    if (!data) return;
    const { zl, qiangduoshengyucd, clnum } = data;
    const isAsked = this.isPanelShow('PanelGiveUpOneRes');
    // The point just given up no longer counts, even while the list still holds it. With four held
    // and one of them given up, three are left, so the panel closes and doesn't ask again.
    const isTooMuch = zl.filter(({ oid }) => oid !== givenUp).length > mostKept;
    if (isTooMuch && !isAsked) this.openPanel('PanelGiveUpOneRes');
    if (!isTooMuch && isAsked) this.hidePanel('PanelGiveUpOneRes');
    this.getControl('caption').text = qiangduoshengyucd === 0 ? '散落资源' : '距离资源暴增';
    // At zero the amount of resources is shown, before that the time until they increase.
    this.getControl('value').text =
      qiangduoshengyucd === 0 ? clnum : CommonFunc.getTimeLeft2BySecond(qiangduoshengyucd);
    // There is a row for each of the three teams, also for idle ones. Points held beyond that
    // appear only in the panel for giving one up.
    this.getControl('teams').numItems = mostKept;
  }

  /**
   * A row shows a held point with its remaining time, or an idle team under its number, so index 0
   * without a point reads 采集队1.
   */
  private showTeam(i: number, row: Component<'PlunderResources.TeamRow'>) {
    const { data } = this.dataResBattle;
    const held = data?.zl[i];
    const point = held && this.dataResBattle.findPoint(held.oid);
    // The point is held but not yet known to the model, so its name and colour are missing and the
    // row stays as it is.
    if (held && !point) return;
    const [name, time] = [row.getChild('name'), row.getChild('time')];
    name.text = point ? ResourcePointCom.resName[point.type] : `采集队${i + 1}`;
    name.color = point ? ResourcePointCom.resColor[point.type] : '#ffffff';
    time.text = held ? CommonFunc.getTimeLeft2BySecond(held.cd) : '空闲中';
    time.color = held ? '#ffffff' : '#66FF00';
  }

  /** Closes what was opened from here: the hero may have walked into a fight behind it, which has to be seen. */
  onDestroy() {
    super.onDestroy();
    for (const name of ['DialogBag', ...features.map(({ dialog }) => dialog)]) DialogMgr.Instance.destroyDialog(name);
  }

  /** Enables what has opened, and locks nothing again. */
  private refreshFuncEnter() {
    for (const feature of features) {
      // A feature that isn't open is passed over instead of disabled, so its button keeps its
      // state.
      if ('func' in feature && this.functions.isFuncOpen(feature.func)) this.getControl(feature.button).enabled = true;
    }
  }

  /**
   * Unlike the check by function, this one can also disable a button again, when the flag is no
   * longer 1. Without a list, or without an entry for the feature in it, the button stays as it
   * was.
   */
  private refreshFuncEnterByDays() {
    const known = this.functions.unLockFuncMsg?.itemArr;
    for (const feature of features) {
      const entry = 'day' in feature && known?.find(({ id }) => id === feature.day);
      if (entry) this.getControl(feature.button).enabled = entry.flag === 1;
    }
  }
}
