import { GameCommonFunc } from '../common/game';
import { freeSeconds, Hasten } from '../constants/buildings';
import { show } from '../framework/dialogs';
import { ask } from '../net/engine';
import { Msg } from '../net/messages';

/** Speeds a building's work up. The last five minutes are free; the time before them costs diamonds or cards. */
export function hasten(buildType: number, remainTime: number): void {
  if (remainTime <= 0) return;
  if (remainTime > freeSeconds) {
    void show('DialogBuildSpeedUp', { remainTime: remainTime - freeSeconds, buildType });
    return;
  }
  GameCommonFunc.showDialogAlert({
    alertContent: '建造时间小于5分钟是否进行免费加速？',
    callBack: () => ask(new Msg.clickHastenBtn({ hastenMode: Hasten.finish, hastenType: buildType }), 'buildingTabRet'),
  });
}
