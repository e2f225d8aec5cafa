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

/** The ways between the idle scene, the inner city and the main city, and what else the screen offers in each. */
export class SceneButtons {
  constructor(private readonly hub: DialogMain) {
    hub.getControlByPath('n12.n0').onClick(this.onBtnInnerCity, this);
    hub.getControlByPath('n12.n1').onClick(GameCommonFunc.enterAutoFight, this);
    hub.getControlByPath('n14.n0').onClick(goToTown, this);
    hub.getControlByPath('n14.n1').onClick(goToSquare, this);
  }

  private onBtnInnerCity() {
    if (SceneMgr.Instance.curSceneName === 'InnerScene') goToSquare();
    else goToTown();
  }

  /** The screen shows while the new scene still loads, which already is the current one. */
  refresh(): MainUIType {
    const { curSceneName } = SceneMgr.Instance;
    const isInnerCity = curSceneName === 'InnerScene';
    const toCity = this.hub.getControlByPath('n12.n0');
    toCity.icon = isInnerCity ? 'ui://Main/mian_zhucheng' : 'ui://Main/mian_neicheng';
    toCity.title = isInnerCity ? '主城' : '内城';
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
    for (const name of ['n14', 'n15', 'n24'] as const) this.hub.getControl(name).visible = idling;
    this.hub.getControl('n13').visible = !idling;
    this.hub.getControl('n13').enabled = type === MainUIType.Main;
    const inDungeon = type === MainUIType.Main && model(DataCampaign).isBattling;
    this.hideOrShowBattleBtn(!idling && !inDungeon);
    if (type === MainUIType.Main) send(new Msg.clickMapBtn());
  }

  hideOrShowBattleBtn(isShow: boolean) {
    this.hub.getControl('n12').visible = isShow;
  }
}
