/*
 * Raises equipment by levels, for a price and with a chance of failure, and previews what the next
 * attempt costs and brings. Each request looks up the piece and an optional lucky stone, then goes
 * to `tellPreview` or `tryOnce`. Both use the same cost, chance and gain functions, so a preview
 * matches the attempt that follows as long as piece and stone stay the same. The level, its gains
 * and the count of failures are stored on the piece itself.
 */
import { StrengthenRequest } from '../../../src/constants/forging';
import { Currency, EquipStoneType, ItemBaseType, ItemId } from '../../../src/constants/items';
import type { AttributeColumns, ItemRow } from '../../../src/data/rows';
import { Msg } from '../../../src/net/messages';
import { attributeIds, type Gain, tellStrength } from '../../data/hero';
import { findItem, type Item, pieceFor, rowOf, type Stack, takeItem, takeKinds, tellPieces } from '../../data/items';
import { pay } from '../../data/wealth';
import type { Game, Player } from '../../framework/game';

const { attempt, preview } = StrengthenRequest;
const shareALevel = 0.08;
/** In percent, by the piece's present level. */
const chances = [100, 100, 90, 80, 70, 60, 50, 45, 40, 35, 30, 30, 25, 25, 20];
/**
 * Percentage points added to the chance, by the id of the stone.
 */
const luck: Record<number, number> = { [ItemId.luckyStone]: 20, [ItemId.blessedStone]: 50 };

/** Above this level, each costs more and more. */
const firstLevels = 5;
/** The best quality has some levels more. They cost a lot, and each is worth more than two of the others. */
const [heirloom, firstMasterly, highestOfHeirloom] = [6, 15, 20];
const worthOfMasterly = 2.5;
/**
 * Quality 1 ends at level 5 and quality 5 at 13; from quality 6 on it is 20.
 */
export const highestLevel = ({ Quality }: ItemRow) => (Quality < heirloom ? 3 + 2 * Quality : highestOfHeirloom);
/**
 * Up to level 5 the last factor is 1. At quality 2 and level 8 it is 1 + 9 / 3 = 4, so the price
 * is 150 * 2 * 9 * 4 = 10800.
 */
const costOf = ({ Quality }: ItemRow, level: number) =>
  Math.round(150 * Quality * (level + 1) * (1 + Math.max(level - firstLevels, 0) ** 2 / 3));

/** Pets' pieces need materials instead of gold. After some failures, the next attempt succeeds for certain. */
const isForPet = ({ Type }: ItemRow) => Type === ItemBaseType.petEquip;
const fullBlessing = 4;
/**
 * A piece of quality 4 at level 2 needs 3 ore and 4 crystals.
 */
const thingsFor = ({ Quality }: ItemRow, level: number): Stack[] => [
  { id: ItemId.ore, num: 1 + level },
  { id: ItemId.crystal, num: Math.ceil((Quality * (level + 1)) / 3) },
];

/** What the levels add to the attributes that the piece has by itself: at least one each. */
export function gainsAt(row: ItemRow, level: number): Gain[] {
  // Levels above 15 count 2.5 times: level 16 gives 0.08 * (16 + 1.5) = 1.4, which is 140 percent
  // of the piece's own value.
  const share = shareALevel * (level + Math.max(level - firstMasterly, 0) * (worthOfMasterly - 1));
  // Attributes the piece doesn't have by itself stay out. Small values are lifted to the level: 5
  // at level 3 would give 2 by its share, but gets 3.
  return attributeIds
    .filter(([column]) => level > 0 && bornWith(row, column) > 0)
    .map(([column, shuxingid]) => ({
      shuxingid,
      shuxingnum: Math.max(Math.ceil(bornWith(row, column) * share), level),
    }));
}

const bornWith = (row: ItemRow, column: keyof AttributeColumns) => row[column] ?? 0;

/** Each success raises a piece by one level, up to its highest. */
export default (game: Game) => {
  game.on('qianghua', (player, { type, itemid, ewaiitemid }) => {
    const piece = pieceFor(player, itemid);
    if (!piece) return;
    const stone = luckyStone(player, ewaiitemid);
    if (type === preview) tellPreview(player, piece, stone);
    if (type === attempt) tryOnce(player, piece, stone);
  });

  function tryOnce(player: Player, piece: Item, stone?: Item) {
    const row = rowOf(piece.id)!;
    const level = piece.qhlv ?? 0;
    if (level >= highestLevel(row)) {
      player.tip('这件装备已强化到顶级');
      return;
    }
    // Payment comes before the roll, so a failed attempt still costs the full price, while a
    // player who can't pay keeps the stone.
    if (!settle(player, row, level)) return;
    // The chance has to be read before the failure count changes below.
    const succeeds = game.random() * 100 < chanceOf(piece, stone);
    // The stone is used up by success and failure alike.
    if (stone) takeItem(player, stone, 1);
    // The gains are worked out afresh from the table row, not added to the earlier ones, so
    // rounding doesn't pile up.
    if (succeeds) Object.assign(piece, { qhlv: level + 1, qhsx: gainsAt(row, level + 1) });
    // Success starts the count again. After four failures in a row, the fifth attempt has a chance
    // of 100.
    if (isForPet(row)) piece.blessing = succeeds ? 0 : (piece.blessing ?? 0) + 1;
    tellPieces(player);
    if (succeeds) tellStrength(player);
    player.send(new Msg.qianghuaRet({ chenggong: succeeds ? 1 : 0, itemtab: piece }));
    if (succeeds) player.did('strengthen');
  }
};

/**
 * An item of another kind counts as no stone, and the request goes on without it.
 */
function luckyStone(player: Player, oid: string): Item | undefined {
  const stone = findItem(player, oid);
  return stone && rowOf(stone.id)?.SonType === EquipStoneType.luckyStone ? stone : undefined;
}

function settle(player: Player, row: ItemRow, level: number): boolean {
  if (!isForPet(row)) return pay(player, Currency.gold, costOf(row, level));
  const isThere = takeKinds(player, thingsFor(row, level));
  if (!isThere) player.tip('材料不足');
  return isThere;
}

/**
 * Levels past the end of the table have a chance of 20. At level 4 a lucky stone makes 70 + 20 =
 * 90; sums above 100 are cut to 100.
 */
function chanceOf({ qhlv = 0, blessing = 0 }: Item, stone?: Item): number {
  const chance = (chances[qhlv] ?? 20) + (stone ? (luck[stone.id] ?? 0) : 0);
  return blessing < fullBlessing ? Math.min(chance, 100) : 100;
}

function tellPreview(player: Player, piece: Item, stone?: Item) {
  const row = rowOf(piece.id)!;
  const level = piece.qhlv ?? 0;
  const now = new Map(gainsAt(row, level).map(({ shuxingid, shuxingnum }) => [shuxingid, shuxingnum]));
  const next = level < highestLevel(row) ? gainsAt(row, level + 1) : [];
  // The client gets the difference between two levels, not the total. At the highest level the
  // list is empty.
  const more = next.map(({ shuxingid, shuxingnum }) => {
    return { shuxingid, shuxingnum: shuxingnum - (now.get(shuxingid) ?? 0) };
  });
  player.send(
    new Msg.qianghuafangru({
      qhsx: highestLevel(row),
      ...(isForPet(row)
        ? { xh: thingsFor(row, level), zhufuzhi: piece.blessing ?? 0, maxzhufuzhi: fullBlessing }
        : { xiaohao: costOf(row, level) }),
      jilv: chanceOf(piece, stone),
      xiajishuxing: more,
    }),
  );
}
