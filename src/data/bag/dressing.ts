import { model } from '../../framework/data';
import { ask } from '../../net/engine';
import { Msg } from '../../net/messages';
import { DataPlayer } from '../player/player';
import { GameDBCfg } from '../tables';
import { slotsOf } from './slots';

/** What the hero and the second role put on. Each piece `waits` until the server has answered. */
let underWay: readonly { readonly piece: Msg.itemdb; readonly slot: number; waits: boolean }[] = [];
const isUnderWay = ({ oid }: Msg.itemdb) => underWay.some(({ waits, piece }) => waits && piece.oid === oid);

/** From now on the piece counts as worn, or the second of two rings would take the place of the first on a slow line. */
export function putOn(piece: Msg.itemdb, slot: number): void {
  if (isUnderWay(piece)) return;
  const dressing = { piece, slot, waits: false };
  ask(new Msg.zhuangbeiwupin({ weiyiid: piece.oid, pos: slot }), [], dressing);
  underWay = [...underWay, dressing].filter(({ waits }) => waits);
}

export const wornIn = (slot: number) =>
  underWay.findLast((one) => one.waits && one.slot === slot)?.piece ?? model(DataPlayer).equips.get(slot);

/**
 * The hero's slot for a piece from the bag: an empty one first, then one with an item of a lower level. Nothing if all are as
 * good already.
 */
export function betterSlot(piece: Msg.itemdb): number | undefined {
  if (isUnderWay(piece)) return undefined;
  const { position = 0, NeedLevel = 0 } = GameDBCfg.Instance.getItemCfg(piece.id) ?? {};
  const slots = slotsOf(position);
  return slots.find((slot) => !wornIn(slot)) ?? slots.find((slot) => levelOf(wornIn(slot)!) < NeedLevel);
}

/** An item without a row can't be compared, so nothing counts as better than it. */
const levelOf = ({ id }: Msg.itemdb) => {
  const row = GameDBCfg.Instance.getItemCfg(id);
  return row ? (row.NeedLevel ?? 0) : Number.POSITIVE_INFINITY;
};
