import { afterFight } from '../common/afterFight';
import { GameCommonFunc } from '../common/game';
import { DialogMgr, show } from '../framework/dialogs';
import type { Handlers } from '../net/dispatch';
import type { Msg } from '../net/messages';
import { showTreasure } from './digging/found';

const fought = 1;
const swept = 2;

/** After a fight the copies' screen opens again and shows the reward. */
const copyResult = (screen: 'DialogDailyCopy' | 'DialogPetCopy') => (result: Msg.dpveret_result) => {
  if (result.type === fought) afterFight(4000, () => show(screen, { result }));
  else if (result.type === swept) GameCommonFunc.showRewardEffect(result.reward);
};

export const handlers: Handlers = {
  dpveret_result: copyResult('DialogDailyCopy'),
  ylfbret_result: copyResult('DialogPetCopy'),
  wabaokaishiRet: showTreasure,
  babietaRewardTab({ type, rewardTab }) {
    if (type === fought) afterFight(5000, () => GameCommonFunc.showRewardEffect(rewardTab));
    if (type !== swept) return;
    GameCommonFunc.showRewardEffect(rewardTab);
    DialogMgr.Instance.destroyDialog('Dialogbabieta');
  },
};
