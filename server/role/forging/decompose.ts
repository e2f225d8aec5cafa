import { ItemBaseType } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import { addItem, findItem, type Item, rowOf, takeItem, tellBag } from '../../data/items';
import type { Game, Player } from '../../framework/game';

const [preview, decompose] = [0, 1];
const [ore, crystal, washStone] = [3501, 3503, 102];
const mostAtOnce = 10;

/** Pieces come apart into what they were made of; jewels in them come out whole. */
export default (game: Game) => {
  game.on('fenjie', (player, { type, sj }) => {
    const pieces = [...new Set(sj.slice(0, mostAtOnce).map(({ id }) => findItem(player, id)))].filter(comesApart);
    const hq = [...sumUp(pieces)].map(([id, num]) => ({ id, num }));
    if (type === preview) player.send(new Msg.fenjiemianban({ hq }));
    if (type === decompose && pieces.length > 0) takeApart(player, pieces, hq);
  });
};

function comesApart(item?: Item): item is Item {
  const type = item && rowOf(item.id)?.Type;
  return type === ItemBaseType.equip || type === ItemBaseType.decomposeEquip;
}

function sumUp(pieces: Item[]): Map<number, number> {
  const sums = new Map<number, number>();
  const add = (id: number, num: number) => num > 0 && sums.set(id, (sums.get(id) ?? 0) + num);
  for (const { id, num, baoshi = [] } of pieces) {
    const { Quality, Type } = rowOf(id)!;
    add(ore, 2 * Quality * num);
    add(crystal, Quality * num);
    if (Type === ItemBaseType.equip) add(washStone, Quality - 1);
    for (const jewel of baoshi) if (jewel > 0) add(jewel, 1);
  }
  return sums;
}

function takeApart(player: Player, pieces: Item[], gains: { id: number; num: number }[]) {
  for (const piece of pieces) takeItem(player, piece, piece.num);
  for (const { id, num } of gains) addItem(player, id, num);
  tellBag(player);
  player.send(new Msg.fenjieRet());
  player.did('decompose', pieces.length);
}
