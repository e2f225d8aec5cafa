import { GameCommonFunc } from '../common/game';
import { type ScreenName, show } from '../framework/dialogs';
import type { Handlers } from '../net/dispatch';
import type { Msg } from '../net/messages';
import { afterFight } from './results';
import { showTreasure } from './treasure/found';

const fought = 1;
const swept = 2;

/** The copies' screens come back with what the fight has brought. */
const copyResult = (screen: ScreenName) => (result: Msg.dpveret_result | Msg.ylfbret_result) => {
  if (result.type === fought) afterFight(4000, () => show(screen as 'DialogDailyCopy', { result }));
  else if (result.type === swept) GameCommonFunc.showRewardEffect(result.reward);
};

export const handlers: Handlers = {
  dpveret_result: copyResult('DialogDailyCopy'),
  ylfbret_result: copyResult('DialogPetCopy'),
  wabaokaishiRet: showTreasure,
};
