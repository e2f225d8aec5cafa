import type { RedPoint } from '../../src/constants/functions';
import { Msg } from '../../src/net/messages';
import type { Player } from '../framework/game';

/** Something calls the player, or does no longer. */
export function tellRedPoint(player: Player, t: RedPoint, isLit: boolean): void {
  player.send(new Msg.hongdianfasong({ sj: [{ t, x: isLit ? 1 : 0 }] }));
}
