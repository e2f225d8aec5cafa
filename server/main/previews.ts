/*
 * Gives each player one gift per function, once that function is open to him. A request names a
 * function, may claim its gift, and is then answered with the whole list, whether or not the claim
 * succeeded. The claimed ids are the only state, and a gift follows from the row's position in the
 * table.
 */
import { openingRows } from '../../content/tables/functions';
import type { FuncOpen } from '../../src/constants/functions';
import { Currency, ItemId } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import { award, type Reward } from '../data/rewards';
import { isOpenTo, previews, tellFunctions } from '../data/unlocking';
import type { Game, Player } from '../framework/game';

const gifts: Reward[] = [
  { id: Currency.gold, num: 2000 },
  { id: ItemId.ore, num: 3 },
  { id: Currency.diamond, num: 20 },
  { id: Currency.soul, num: 30 },
];

/** A gift for each function, to be claimed once the function is open. */
export default (game: Game) => {
  game.on('xitongkaiqijiangli', (player, { type: id }) => {
    const { claimed } = previews(player);
    const at = openingRows.findIndex(({ templateld }) => templateld === id);
    // An id that is not in the table, or is already claimed, is passed over without a tip.
    if (at >= 0 && !claimed.includes(id)) {
      if (isOpenTo(player, id)) {
        previews(player).claimed = [...claimed, id];
        award(player, [giftAt(at)]);
        tellFunctions(player);
      } else player.tip('功能尚未开启');
    }
    tell(player);
  });
};

/**
 * The gifts repeat along the table: row 5 gets `gifts[1]`, the ore. Reordering the rows would
 * change which gift belongs to which function.
 */
const giftAt = (at: number) => gifts[at % gifts.length];

function tell(player: Player) {
  const sj = openingRows.map(({ templateld: id }, pxid) => ({
    kaiqiid: id,
    pxid,
    kqzt: isOpenTo(player, id as FuncOpen) ? 1 : 0,
    lingqu: previews(player).claimed.includes(id) ? 1 : 0,
    jingli: [giftAt(pxid)],
    biaoqian: id,
  }));
  player.send(new Msg.xitongkaiqijiangliret({ sj }));
}
