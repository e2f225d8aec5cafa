/*
 * Opens sockets in pieces and moves jewels into and out of them. The handler finds the piece,
 * picks one of three functions by the kind of request, and each of these either returns a refusal
 * or changes the piece. After a change the gains are worked out anew from the jewels, and only
 * then are pieces and strength told.
 */
import { JewelRequest } from '../../../src/constants/forging';
import { ItemBaseType, ItemId, JewelType } from '../../../src/constants/items';
import { petSockets } from '../../../src/constants/pets';
import { Msg } from '../../../src/net/messages';
import { attributeIds, tellStrength } from '../../data/hero';
import {
  addItem,
  findItem,
  hasRoom,
  type Item,
  pieceFor,
  rowOf,
  takeItem,
  takeKinds,
  tellPieces,
} from '../../data/items';
import type { Game, Player } from '../../framework/game';

const { punch, insert, remove } = JewelRequest;
/**
 * A socket holds -1 while closed, 0 when open and empty, and otherwise the id of its jewel.
 * Because jewel ids are greater than both, `jewel <= empty` covers the two cases without a jewel.
 */
const [closed, empty] = [-1, 0];
/** This socket is only in fine pieces. */
const fineSocket = 4;
const fineQuality = 2;

/** Pets' pieces have jewels of their own, and few of them have all sockets. */
const isForPet = (piece: Item) => rowOf(piece.id)!.Type === ItemBaseType.petEquip;

/** Sockets are opened with a drill. Jewels can be put in and taken out again. */
export default (game: Game) => {
  game.on('baoshi', (player, { id, weihziid: socket, baoshiid, typeb }) => {
    const piece = pieceFor(player, id);
    if (!piece) return;
    const change = { [punch]: open, [insert]: fill, [remove]: clear }[typeb];
    const isSocket = socket >= 1 && socket <= fineSocket;
    const refusal = isSocket ? change?.(player, piece, socket, baoshiid) : '没有这个孔位';
    if (refusal) {
      player.tip(refusal);
      return;
    }
    // Must come before the messages below, which would otherwise carry the old gains.
    piece.bssx = gainsOfJewels(piece);
    tellPieces(player);
    tellStrength(player);
    player.send(new Msg.baoshiRet({ itemtab: piece }));
    if (typeb === punch) player.did('punch');
    if (typeb === insert) player.did('setJewel');
  });
};

/**
 * Sockets count from 1. A piece without a list, or with a short one, counts as closed there.
 */
const holds = ({ baoshi = [] }: Item, socket: number) => baoshi[socket - 1] ?? closed;

function set(piece: Item, socket: number, value: number) {
  // Always writes all four sockets: opening socket 2 of a piece without a list gives [-1, 0, -1,
  // -1].
  piece.baoshi = Array.from({ length: fineSocket }, (_, i) => (i + 1 === socket ? value : holds(piece, i + 1)));
}

// Each returns why it is refused, if it is.

function open(player: Player, piece: Item, socket: number): string | undefined {
  if (holds(piece, socket) !== closed) return '这个孔位已经打开了';
  const { Quality } = rowOf(piece.id)!;
  if (isForPet(piece) && socket > petSockets(Quality)) return '更高品质开启';
  if (!isForPet(piece) && socket === fineSocket && Quality < fineQuality) return '史诗装备开启';
  // Taking the drill is the last check, so a refusal for any other reason costs none.
  if (!takeKinds(player, [{ id: ItemId.drill, num: 1 }])) return '开孔器不足';
  set(piece, socket, empty);
  return undefined;
}

function fill(player: Player, piece: Item, socket: number, oid: string): string | undefined {
  const jewel = findItem(player, oid);
  const row = jewel && rowOf(jewel.id);
  const kind = isForPet(piece) ? JewelType.petJewel : JewelType.playerJewel;
  // An unknown oid has no row and is refused here too, so `jewel` exists further down.
  if (row?.Type !== ItemBaseType.jewel || row.SonType !== kind) return '这里只能镶嵌宝石';
  if (holds(piece, socket) !== empty) return '没有可镶嵌的孔位';
  // Takes one jewel off the stack; the socket stores its kind, not its oid.
  takeItem(player, jewel!, 1);
  set(piece, socket, row.ID);
  return undefined;
}

function clear(player: Player, piece: Item, socket: number): string | undefined {
  const jewel = holds(piece, socket);
  if (jewel <= empty) return '这里没有宝石';
  // Room is checked before anything changes, so a full bag leaves the jewel in its socket.
  if (!hasRoom(player, jewel)) return '背包已满';
  addItem(player, jewel, 1);
  set(piece, socket, empty);
  return undefined;
}

export function gainsOfJewels({ baoshi = [] }: Item) {
  const rows = baoshi.map((id) => rowOf(id));
  // Adds up each attribute over all sockets. Those without a jewel find no row and count as 0, and
  // attributes that come to 0 are left out, so a piece without jewels gives an empty list.
  return attributeIds
    .map(([column, shuxingid]) => ({ shuxingid, shuxingnum: rows.reduce((sum, row) => sum + (row?.[column] ?? 0), 0) }))
    .filter(({ shuxingnum }) => shuxingnum > 0);
}
