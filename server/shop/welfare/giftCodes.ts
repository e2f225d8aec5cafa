/*
 * Exchanges each known code once for each player. A code is marked as used only if its gifts can
 * be taken, so whoever lacks the room can try it again later.
 */
import { followersCode, giftCodes } from '../../../content/tables/welfare';
import { RedPoint } from '../../../src/constants/functions';
import { callWhile } from '../../data/redPoints';
import { award, canTake, toRewards } from '../../data/rewards';
import type { Game } from '../../framework/game';
import { share } from '../../framework/shares';

const used = share('giftCodes', () => ({ codes: [] as string[] }));

/** Exchanges codes of the publisher for gifts. */
export default (game: Game) => {
  // Lit until this one code is used; other codes don't put it out.
  callWhile(game, RedPoint.weChatSub, (player) => !used(player).codes.includes(followersCode));

  game.on('xinshoukalingqu', (player, { kahao }) => {
    const known = giftCodes.find(({ code }) => code === kahao);
    const kept = used(player);
    if (!known) player.tip('没有这个礼包码，看看有没有抄错');
    else if (kept.codes.includes(kahao)) player.tip('这个礼包码已经用过了');
    else if (canTake(player, toRewards(known.gifts))) {
      kept.codes = [...kept.codes, kahao];
      award(player, toRewards(known.gifts));
    }
  });
};
