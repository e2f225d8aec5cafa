import { StrengthenRequest } from '../../../src/constants/forging';
import { Currency, EquipStoneType, ItemId } from '../../../src/constants/items';
import type { AttributeColumns, ItemRow } from '../../../src/data/rows';
import { Msg } from '../../../src/net/messages';
import { attributeIds, type Gain, tellStrength } from '../../data/hero';
import { findItem, findPiece, type Item, rowOf, takeItem, tellPieces } from '../../data/items';
import { pay } from '../../data/wealth';
import type { Game, Player } from '../../framework/game';

const { attempt, preview } = StrengthenRequest;
const shareALevel = 0.08;
/** In per cent, by the level that the piece has. */
const chances = [100, 100, 90, 80, 70, 60, 50, 45, 40, 35, 30, 30, 25, 25, 20];
const luck: Record<number, number> = { [ItemId.luckyStone]: 20, [ItemId.blessedStone]: 50 };

const highestLevel = ({ Quality }: ItemRow) => 3 + 2 * Quality;
const costOf = ({ Quality }: ItemRow, level: number) => 150 * Quality * (level + 1);

/** What so many levels add to each attribute that the piece has by itself. */
export function gainsAt(row: ItemRow, level: number): Gain[] {
  return attributeIds
    .map(([column, shuxingid]) => ({ shuxingid, shuxingnum: Math.ceil(bornWith(row, column) * shareALevel * level) }))
    .filter(({ shuxingnum }) => shuxingnum > 0);
}

const bornWith = (row: ItemRow, column: keyof AttributeColumns) => row[column] ?? 0;

/** Up to its highest level a piece grows by one at a time, with luck. */
export default (game: Game) => {
  game.on('qianghua', (player, { type, itemid, ewaiitemid }) => {
    const piece = findPiece(player, itemid);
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
    if (!pay(player, Currency.gold, costOf(row, level))) return;
    const succeeds = game.random() * 100 < chanceOf(level, stone);
    if (stone) takeItem(player, stone, 1);
    if (succeeds) Object.assign(piece, { qhlv: level + 1, qhsx: gainsAt(row, level + 1) });
    tellPieces(player);
    if (succeeds) tellStrength(player);
    player.send(new Msg.qianghuaRet({ chenggong: succeeds ? 1 : 0, itemtab: piece }));
    if (succeeds) player.did('strengthen');
  }
};

function luckyStone(player: Player, oid: string): Item | undefined {
  const stone = findItem(player, oid);
  return stone && rowOf(stone.id)?.SonType === EquipStoneType.luckyStone ? stone : undefined;
}

const chanceOf = (level: number, stone?: Item) =>
  Math.min((chances[level] ?? 20) + (stone ? (luck[stone.id] ?? 0) : 0), 100);

function tellPreview(player: Player, piece: Item, stone?: Item) {
  const row = rowOf(piece.id)!;
  const level = piece.qhlv ?? 0;
  const now = new Map(gainsAt(row, level).map(({ shuxingid, shuxingnum }) => [shuxingid, shuxingnum]));
  const next = level < highestLevel(row) ? gainsAt(row, level + 1) : [];
  const more = next.map(({ shuxingid, shuxingnum }) => {
    return { shuxingid, shuxingnum: shuxingnum - (now.get(shuxingid) ?? 0) };
  });
  player.send(
    new Msg.qianghuafangru({
      qhsx: highestLevel(row),
      xiaohao: costOf(row, level),
      jilv: chanceOf(level, stone),
      xiajishuxing: more,
    }),
  );
}
