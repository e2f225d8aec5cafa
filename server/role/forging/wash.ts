/*
 * Rolls new attributes for a piece of equipment and lets the player decide whether to take them. A
 * roll is paid in `settle`, drawn in `wash` and kept in the `washing` record under the piece's
 * `oid`; the piece itself changes in `take`. Locked lines keep their present attribute. The hero's
 * strength is sent after `take` and not after a roll, since a roll leaves the worn attributes
 * alone.
 */
import { tables } from '../../../content/tables/tables';
import { WashRequest } from '../../../src/constants/forging';
import { Currency, ItemId } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import { tellStrength } from '../../data/hero';
import { countOf, type Item, pieceFor, rowOf, takeKinds, tellPieces } from '../../data/items';
import { type Attribute, locksOf, washing } from '../../data/locks';
import { pay } from '../../data/wealth';
import type { Game, Player } from '../../framework/game';

const { preview, roll, replace } = WashRequest;
const lowestLevel = 10;
const [priceOfLock, priceOfStone] = [10, 5];
const mostStars = 5;

type Order = Msg.xilianitem;

const stonesFor = (piece: Item) => rowOf(piece.id)!.Quality;
/**
 * Quality 3 has 3 lines, quality 6 has 4.
 */
const linesFor = (piece: Item) => 1 + Math.ceil(rowOf(piece.id)!.Quality / 2);

/** Washing gives a piece other attributes. Those that are locked stay. */
export default (game: Game) => {
  game.on('xilianitem', (player, order) => {
    const piece = pieceFor(player, order.id);
    if (!piece) return;
    if ((rowOf(piece.id)!.NeedLevel ?? 0) < lowestLevel) {
      player.tip(`${lowestLevel}级以上的装备才能洗炼`);
      return;
    }
    if (order.type === preview) tellCosts(player, piece, order);
    if (order.type === roll && settle(player, piece, order)) wash(player, piece, order);
    if (order.type === replace) take(player, piece);
  });

  function wash(player: Player, piece: Item, { sd }: Order) {
    // Each roll starts from what the piece wears, not from the last roll, which is overwritten if
    // it wasn't taken.
    const before = (piece.xilian ?? []) as Attribute[];
    const kept = before.filter((_, i) => sd[i] === 1).map(({ sxid }) => sxid);
    // Kept attributes leave the pool, so a new line can't repeat one of them.
    const free = Object.keys(tables.purifyJson)
      .map(Number)
      .filter((id) => !kept.includes(id));
    // A locked line keeps its stars and its amount as well. A lock on a line that is still empty
    // has no effect: the line is drawn.
    const xilian = Array.from({ length: linesFor(piece) }, (_, i) => (sd[i] === 1 && before[i]) || draw(free));
    washing(player).rolled[piece.oid] = xilian;
    tellPieces(player);
    player.send(new Msg.xilianitemtihuanRet({ xlsnum: locksOf(player), xilian }));
    player.did('wash');
  }

  /** Takes the attribute out of `free`, so that none comes twice. Many stars are rare. */
  function draw(free: number[]): Attribute {
    const [sxid] = free.splice(Math.floor(game.random() * free.length), 1);
    // Squaring pulls the numbers down: with an even spread from 0 to 1, one star comes in about 45
    // of 100 draws, and five stars in about 11.
    const sxlv = 1 + Math.floor(game.random() ** 2 * mostStars);
    return { sxid, sxlv, sxnum: Number(tables.purifyJson[sxid].Value.split(',')[sxlv - 1]) };
  }
};

/** Uses up locks and stones. Missing locks cost diamonds, and so do missing stones if the player has agreed to that. */
function settle(player: Player, piece: Item, { sd, zidonggoumai, daojuyouxian }: Order): boolean {
  const kept = washing(player);
  // Flags on lines without an attribute cost nothing.
  const locked = sd.filter((flag, i) => flag === 1 && piece.xilian?.[i]).length;
  const need = stonesFor(piece);
  // Own stones stay untouched when the player agreed to buy and didn't ask to use items first;
  // then all of them are bought.
  const own = zidonggoumai && !daojuyouxian ? 0 : Math.min(countOf(player, ItemId.washStone), need);
  if (own < need && !zidonggoumai) {
    player.tip('洗练石不足');
    return false;
  }
  // With 3 locked lines, 1 lock left, 4 stones needed and 1 used from the bag, the price is 2 * 10
  // + 3 * 5 = 35 diamonds.
  const price = Math.max(locked - kept.locks, 0) * priceOfLock + (need - own) * priceOfStone;
  if (!pay(player, Currency.diamond, price)) return false;
  // Locks and stones go after the payment, so a player short of diamonds loses neither.
  kept.locks -= Math.min(kept.locks, locked);
  return takeKinds(player, [{ id: ItemId.washStone, num: own }]);
}

function tellCosts(player: Player, piece: Item, { sd }: Order) {
  player.send(
    new Msg.xilianfangrufanhui({
      xhid: ItemId.washStone,
      xhnum: stonesFor(piece),
      xlsnum: locksOf(player),
      sdnum: sd.filter((flag) => flag === 1).length,
      xiliansuojiage: priceOfLock,
      goumaijiage: priceOfStone,
    }),
  );
}

function take(player: Player, piece: Item) {
  const { rolled } = washing(player);
  if (!rolled[piece.oid]) {
    player.tip('先洗炼一次，再来替换');
    return;
  }
  piece.xilian = rolled[piece.oid];
  // The roll is removed once it is worn, so taking it again asks for another wash.
  delete rolled[piece.oid];
  tellPieces(player);
  tellStrength(player);
  player.send(new Msg.xilianitemRet({ itemtab: piece }));
}
