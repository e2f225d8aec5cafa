import { GameCommonFunc } from '../common/game';
import { send } from '../net/engine';
import { Msg } from '../net/messages';

/** Throws a whole stack away, once the player has confirmed it. */
export function discard({ oid, num }: Msg.itemdb, name: string) {
  GameCommonFunc.showDialogAlert({
    alertContent: `是否确认丢弃[${name}]*${num}`,
    callBack: () => send(new Msg.baoguoshanchuwupin({ oid, num })),
  });
}
