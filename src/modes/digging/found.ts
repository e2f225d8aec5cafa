import { afterFight } from '../../common/afterFight';
import { GameCommonFunc } from '../../common/game';
import { isUnderWay } from '../../common/travel';
import { GameEventType } from '../../constants/events';
import { DialogMgr, show } from '../../framework/dialogs';
import { raise } from '../../framework/events';
import { SceneMgr } from '../../framework/scenes';
import type { Msg } from '../../net/messages';

const dug = 1;
const foughtFor = 2;

/** Shows what was dug out, after the end of the quiz or of the fight for it. */
export function showTreasure({ type, item }: Msg.wabaokaishiRet): void {
  raise(GameEventType.wabaojiangli, item);
  if (type === dug) afterFight(2000, () => returnWith(item));
  else if (type === foughtFor) afterFight(5000, () => GameCommonFunc.showRewardEffect(item));
}

function returnWith(item: Msg.itemjianlgi[]) {
  GameCommonFunc.showRewardEffect(item);
  DialogMgr.Instance.destroyDialog('Dialogdati');
  // Elsewhere there is nothing to dig.
  const isThere = SceneMgr.Instance.curSceneName === 'MainCityScene' && !isUnderWay();
  // Whoever has opened something meanwhile goes on with that.
  if (isThere && !DialogMgr.Instance.coversScene) void show('Dialogwabao');
}
