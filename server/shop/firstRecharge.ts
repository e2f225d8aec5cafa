/*
 * Hands a player who has paid three parcels, at most one a day. A lasting count of opened parcels
 * picks the next one, and a daily mark holds it back until tomorrow. Each request is answered with
 * the panel, after the parcel has been opened if that was asked.
 */
import { equipmentId, jewelId, tierFor } from '../../content/tables/items';
import { Currency, ItemId } from '../../src/constants/items';
import { RechargeGiftRequest } from '../../src/constants/welfare';
import { Msg } from '../../src/net/messages';
import { award, canTake, type Reward } from '../data/rewards';
import { paidBy } from '../data/vip';
import type { Game, Player } from '../framework/game';
import { share, shareOfDay } from '../framework/shares';

const { claim } = RechargeGiftRequest;

/**
 * `daysTaken` is also the index of the next parcel, so the order of `parcels` is the order in
 * which they are had. Days without a claim lose nothing.
 */
const thanks = share('firstRecharge', () => ({ daysTaken: 0 }));
const today = shareOfDay('firstRechargeToday', () => ({ isTaken: false }));

/** One parcel a day. `piece` returns equipment for the hero's job and level. */
const parcels: ((piece: (slot: number) => Reward) => Reward[])[] = [
  (piece) => [
    piece(1),
    { id: Currency.diamond, num: 200 },
    { id: Currency.gold, num: 50_000 },
    { id: ItemId.goldenSteedCard, num: 1 },
  ],
  (piece) => [
    piece(3),
    { id: jewelId(0, 3), num: 1 },
    { id: ItemId.blessedStone, num: 2 },
    { id: ItemId.washStone, num: 10 },
  ],
  (piece) => [
    piece(5),
    { id: Currency.diamond, num: 300 },
    { id: ItemId.mysteryChest, num: 3 },
    { id: ItemId.silver, num: 20 },
  ],
];

/** Gifts on three days for every player who has ever paid. */
export default (game: Game) => {
  game.on('shouchonglibao', (player, { type }) => {
    if (type === claim) open(player);
    tell(player);
  });

  const isDue = (player: Player) =>
    paidBy(player) > 0 && contentsFor(player).length > 0 && !today(player, game).isTaken;

  // The rewards are read before `daysTaken` goes up, because `contentsFor` would then return the
  // next parcel. With a full bag nothing is marked, so the parcel stays due.
  function open(player: Player) {
    const rewards = contentsFor(player);
    if (!isDue(player) || !canTake(player, rewards)) return;
    thanks(player).daysTaken++;
    today(player, game).isTaken = true;
    award(player, rewards);
  }

  // Right after a claim this shows the next parcel with `btnState` 0.
  function tell(player: Player) {
    player.send(
      new Msg.shouchonglibaoRet({
        rewardArr: contentsFor(player),
        finish: Number(paidBy(player) > 0),
        btnState: Number(isDue(player)),
      }),
    );
  }
};

/** Empty after the last parcel. */
function contentsFor(player: Player): Reward[] {
  const { job, lv } = player.role;
  // At a count of 3 there is no parcel, and the empty list also makes `isDue` false.
  return parcels[thanks(player).daysTaken]?.((slot) => ({ id: equipmentId(job, slot, tierFor(lv)), num: 1 })) ?? [];
}
