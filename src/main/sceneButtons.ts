import { GameCommonFunc } from '../common/game';
import { goToSquare, goToTown } from '../common/travel';
import { DataCampaign } from '../data/modes/campaign';
import { model } from '../framework/data';
import { SceneMgr } from '../framework/scenes';
import { send } from '../net/engine';
import { Msg } from '../net/messages';
import type { DialogMain } from './hub';

export enum MainUIType {
  Main = 0,
  AutoFight = 1,
  InnerCity = 2,
}

/** The screen's controls: buttons to other scenes, the map, and what belongs to the idle battle. */
const part = {
  ways: 'n12',
  toTown: 'n12.n0',
  toIdleMap: 'n12.n1',
  waysWhileIdling: 'n14',
  toTownFromIdling: 'n14.n0',
  toSquareFromIdling: 'n14.n1',
  map: 'n13',
  income: 'n15',
  challenges: 'n24',
} as const;

/** The ways between the idle scene, the inner city and the main city, and what else the screen offers in each. */
export class SceneButtons {
  constructor(private readonly hub: DialogMain) {
    hub.getControlByPath(part.toTown).onClick(this.onBtnInnerCity, this);
    hub.getControlByPath(part.toIdleMap).onClick(GameCommonFunc.enterAutoFight, this);
    hub.getControlByPath(part.toTownFromIdling).onClick(goToTown, this);
    hub.getControlByPath(part.toSquareFromIdling).onClick(goToSquare, this);
  }

  private onBtnInnerCity() {
    if (SceneMgr.Instance.curSceneName === 'InnerScene') goToSquare();
    else goToTown();
  }

  /** Runs while the new scene still loads; `curSceneName` already names it. */
  refresh(): MainUIType {
    const { curSceneName } = SceneMgr.Instance;
    const isInnerCity = curSceneName === 'InnerScene';
    const toTown = this.hub.getControlByPath(part.toTown);
    toTown.icon = isInnerCity ? 'ui://Main/mian_zhucheng' : 'ui://Main/mian_neicheng';
    toTown.title = isInnerCity ? '主城' : '内城';
    const type = isInnerCity
      ? MainUIType.InnerCity
      : curSceneName === 'AutoFightScene'
        ? MainUIType.AutoFight
        : MainUIType.Main;
    this.modifyUI(type);
    return type;
  }

  private modifyUI(type: MainUIType) {
    const idling = type === MainUIType.AutoFight;
    for (const name of [part.waysWhileIdling, part.income, part.challenges]) this.hub.getControl(name).visible = idling;
    this.hub.getControl(part.map).visible = !idling;
    this.hub.getControl(part.map).enabled = type === MainUIType.Main;
    const inDungeon = type === MainUIType.Main && model(DataCampaign).isBattling;
    this.hideOrShowBattleBtn(!idling && !inDungeon);
    if (type === MainUIType.Main) send(new Msg.clickMapBtn());
  }

  hideOrShowBattleBtn(isShow: boolean) {
    this.hub.getControl(part.ways).visible = isShow;
  }
}
