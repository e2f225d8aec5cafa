/*
 * Turns items into others of the same group for gold. A preview lists the possible targets with
 * the price of one piece, and a conversion picks one of them by its place in that list. `change`
 * does all checks and the exchange, and hands back a text for the player when it refuses.
 */
import { tables } from '../../../content/tables/tables';
import { TransitionRequest } from '../../../src/constants/forging';
import { Currency } from '../../../src/constants/items';
import type { ItemRow } from '../../../src/data/rows';
import { Msg } from '../../../src/net/messages';
import { chooseKinds, countOf, exchange, findItem, rowOf, tellBag } from '../../data/items';
import { canPay, pay } from '../../data/wealth';
import type { Game, Player } from '../../framework/game';

const { preview, convert } = TransitionRequest;
/**
 * The price doubles with each quality: 2400 at quality 3, 4800 at quality 4.
 */
const priceOf = ({ Quality }: ItemRow) => 300 * 2 ** Quality;

/** Things with the same number in `Transform` can be turned into each other. */
const targetsOf = ({ ID, Transform }: ItemRow) =>
  Object.values(tables.itemJson).filter((row) => row.Transform === Transform && row.ID !== ID);

export default (game: Game) => {
  game.on('zhuanhuan', (player, { type, id, biaoqian, zhnum }) => {
    const source = findItem(player, id);
    const row = source && rowOf(source.id);
    if (!row?.Transform) {
      player.tip('这件物品不能转换');
      return;
    }
    const targets = targetsOf(row);
    if (type === preview) {
      // `biaoqian` counts from 1 in the order of `targets`. The conversion below reads the same
      // list with the same order, so both must be built by `targetsOf`.
      const zh = targets.map(({ ID }, i) => ({ id: ID, num: 1, biaoqian: i + 1 }));
      player.send(new Msg.zhuanhuanmianban({ jbnum: priceOf(row), zh }));
    }
    if (type !== convert) return;
    const refusal = change(player, row, targets[biaoqian - 1], zhnum, id);
    if (refusal) {
      player.tip(refusal);
      return;
    }
    player.send(new Msg.zhuanhaunRet());
    player.did('convert', zhnum);
  });
};

/** Uses the chosen piece first, then others of its kind. Returns why it is refused, if it is. */
function change(player: Player, row: ItemRow, target: ItemRow | undefined, num: number, oid: string) {
  if (!target) return '请选择转换目标';
  // Written as a negation so that a number that is missing or NaN is refused too.
  if (!(num >= 1 && num <= countOf(player, row.ID))) return '数量不对';
  const price = priceOf(row) * num;
  if (!canPay(player, Currency.gold, price)) return '金币不足';
  const leaving = chooseKinds(player, [{ id: row.ID, num }], oid)!;
  // Gold is paid after the exchange has worked, so a full bag costs nothing. The check of the gold
  // above makes sure that this late payment can be met.
  if (!exchange(player, leaving, [{ id: target.ID, num }])) return '背包已满';
  pay(player, Currency.gold, price);
  tellBag(player);
  return undefined;
}
