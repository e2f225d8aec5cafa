/*
 * Takes equipment apart into materials, or shows beforehand what would come out. Both ways share
 * the same list of pieces and `materialsOf`, so the preview matches the result. Pieces and
 * materials change hands in a single `exchange`, which is refused when the bag lacks room.
 */
import { DecomposeRequest } from '../../../src/constants/forging';
import { RedPoint } from '../../../src/constants/functions';
import { ItemBaseType, ItemId } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import { callWhen, exchange, findItem, type Item, inBag, jewelsIn, rowOf, type Stack, tellBag } from '../../data/items';
import { sumUp } from '../../data/rewards';
import type { Game } from '../../framework/game';

const { preview, decompose } = DecomposeRequest;
const mostAtOnce = 10;

/** Lit when there are enough pieces to fill the furnace. */
callWhen(RedPoint.deCompose, (player) => inBag(player).filter(comesApart).length >= mostAtOnce);

/** Turns pieces into materials. Their jewels go back into the bag. */
export default (game: Game) => {
  game.on('fenjie', (player, { type, sj }) => {
    // The set counts a piece named twice only once. Ids that lead to nothing become undefined, and
    // `comesApart` drops them.
    const pieces = [...new Set(sj.slice(0, mostAtOnce).map(({ id }) => findItem(player, id)))].filter(comesApart);
    const whole = pieces.map((item) => ({ item, num: item.num }));
    const materials = pieces.flatMap(materialsOf);
    // The jewels are added for display only. `exchange` below gets just the materials, since it
    // puts the jewels of used pieces back itself.
    if (type === preview) player.send(new Msg.fenjiemianban({ hq: sumUp([...materials, ...jewelsIn(whole)]) }));
    if (type !== decompose) return;
    if (pieces.length === 0 || !exchange(player, whole, sumUp(materials))) {
      player.tip(pieces.length === 0 ? '请先放入装备' : '背包已满');
      return;
    }
    tellBag(player);
    player.send(new Msg.fenjieRet());
    player.did('decompose', pieces.length);
  });
};

function comesApart(item?: Item): item is Item {
  const type = item && rowOf(item.id)?.Type;
  return type === ItemBaseType.equip || type === ItemBaseType.decomposeEquip;
}

export function materialsOf({ id, num }: Stack): Stack[] {
  const { Quality, Type } = rowOf(id)!;
  // One piece of equipment of quality 3 gives 6 ore, 3 crystals and 2 wash stones. At quality 1
  // the stones come to 0 and are filtered out.
  const stones = Type === ItemBaseType.equip ? Quality - 1 : 0;
  const materials = [
    { id: ItemId.ore, num: 2 * Quality * num },
    { id: ItemId.crystal, num: Quality * num },
    { id: ItemId.washStone, num: stones },
  ];
  return materials.filter((material) => material.num > 0);
}
