/*
 * Gives one gift for each listed level that the hero has reached. `isDue` decides on the red point
 * as well as on the claim, so both follow the same rule. Each request is answered with the whole
 * list, whether or not anything was claimed.
 */
import { levelGifts } from '../../../content/tables/welfare';
import { RedPoint } from '../../../src/constants/functions';
import { GiftRequest } from '../../../src/constants/welfare';
import { Msg } from '../../../src/net/messages';
import { callWhile } from '../../data/redPoints';
import { award, canTake, toRewards } from '../../data/rewards';
import type { Game, Player } from '../../framework/game';
import { share } from '../../framework/shares';

const { claim } = GiftRequest;

/**
 * Keeps the levels and not their places in the list, so a tier added to the table wouldn't shift
 * what was claimed.
 */
const taken = share('levelGifts', () => ({ levels: [] as number[] }));

/** A gift for each of several levels. */
export default (game: Game) => {
  const isDue = (player: Player, lv: number) => lv <= player.role.lv && !taken(player).levels.includes(lv);

  callWhile(game, RedPoint.dengjitisheng, (player) => levelGifts.some(({ lv }) => isDue(player, lv)));

  /** Gifts are claimed by their place in the list, counted from 1. */
  game.on('dengjitisheng', (player, { type, dangweiID }) => {
    // A place outside the list, such as 0, gives undefined and is turned away by the check of
    // `tier`.
    const tier = levelGifts[dangweiID - 1];
    if (type === claim && tier && isDue(player, tier.lv) && canTake(player, toRewards(tier.gifts))) {
      const kept = taken(player);
      kept.levels = [...kept.levels, tier.lv];
      award(player, toRewards(tier.gifts));
    }
    // Read after the claim, so the answer already shows the new mark.
    const { levels } = taken(player);
    const sj = levelGifts.map(({ lv, gifts }) => ({
      lv,
      hq: toRewards(gifts),
      btnEnable: Number(levels.includes(lv)),
    }));
    player.send(new Msg.dengjitishengRet({ sj }));
  });
};
