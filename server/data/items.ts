import { equipmentId } from '../../content/tables/items';
import { tables } from '../../content/tables/tables';
import type { RedPoint } from '../../src/constants/functions';
import { EquipPos, ItemBaseType, ItemId } from '../../src/constants/items';
import type { ItemRow } from '../../src/data/rows';
import { Msg } from '../../src/net/messages';
import type { Fields } from '../../src/net/schema';
import type { Game, Player } from '../framework/game';
import { share } from '../framework/shares';
import { tellRedPoint } from './redPoints';

/** An item as it is saved and sent. Forging adds the message's other fields. */
type Kept = { -readonly [Field in keyof Fields<Msg.itemdb>]: Fields<Msg.itemdb>[Field] };
export type Item = Kept & {
  pos: number;
  num: number;
  readonly id: number;
  readonly oid: string;
  /** How often strengthening a pet's piece has failed in a row. */
  blessing?: number;
};

const bagList = 1;
const wornList = 2;

/** What a newcomer wears and has in the bag. */
const firstGear = [EquipPos.weapon, EquipPos.clothes];
const firstThings: [id: ItemId, num: number][] = [
  [ItemId.giftBox, 1],
  [ItemId.staminaPotion, 5],
  [ItemId.goldBag, 2],
  [ItemId.ore, 10],
];

/** Sockets that are still closed. */
const closedSockets = [-1, -1, -1, -1];
/** The fields that forging changes, as a new piece has them. */
const asForged = (): Partial<Item> => ({ qhlv: 0, qhsx: [], bssx: [], baoshi: closedSockets, xilian: [] });

const fine = 4;
/** Every second fine piece has one; 0 for none. */
function effectOf({ Quality }: ItemRow, oid: number): number {
  const effects = Object.keys(tables.speacialEffectJson).map(Number);
  return Quality >= fine ? (effects[oid % (2 * effects.length)] ?? 0) : 0;
}

const things = share('items', ({ oid, job }) => {
  let nextId = Number(oid) * 100_000;
  const item = (pos: number, id: number, num: number): Item => ({ pos, id, num, oid: String(nextId++) });
  return {
    worn: firstGear.map((slot) => item(slot, equipmentId(job, slot, 1), 1)),
    bag: firstThings.map(([id, num], i) => item(i + 1, id, num)),
    openCells: 42,
    nextId,
    /** What didn't fit into the bag and waits to be mailed. */
    left: [] as Stack[],
  };
});

export const rowOf = (id: number): ItemRow | undefined => tables.itemJson[id];
export const worn = (player: Player): readonly Item[] => things(player).worn;
export const inBag = (player: Player): readonly Item[] => things(player).bag;
export const findItem = (player: Player, oid: string) => things(player).bag.find((item) => item.oid === oid);
const isForged = (id: number) => [ItemBaseType.equip, ItemBaseType.petEquip].includes(rowOf(id)?.Type ?? 0);

const wardrobes: ((player: Player) => readonly Item[])[] = [];
/** For pieces that pets wear, so that they can be forged there, too. */
export const wornByOthers = (pieces: (player: Player) => readonly Item[]) => void wardrobes.push(pieces);

/** A piece that can be forged, in the bag or on whoever wears it. */
export const findPiece = (player: Player, oid: string) => {
  const known = [inBag(player), worn(player), ...wardrobes.map((pieces) => pieces(player))];
  return known.flat().find((item) => item.oid === oid && isForged(item.id));
};
/** The same for a request: the player is told if the piece is gone. */
export function pieceFor(player: Player, oid: string): Item | undefined {
  const piece = findPiece(player, oid);
  if (!piece) player.tip('这件装备已经不在了');
  return piece;
}
export const countOf = (player: Player, id: number) =>
  things(player).bag.reduce((sum, item) => sum + (item.id === id ? item.num : 0), 0);

/** Things that can be worn are never stacked. */
const isPiece = ({ position }: ItemRow) => !!position;

/** What doesn't fit into the bag comes by mail. */
export function addItem(player: Player, id: number, num: number): void {
  const row = rowOf(id);
  if (!row) throw new Error(`There is no item ${id}`);
  const stack = things(player).bag.find((item) => item.id === id);
  if (isPiece(row)) for (let i = 0; i < num; i++) addToCell(player, row, 1);
  else if (stack) stack.num += num;
  else addToCell(player, row, num);
}

function addToCell(player: Player, row: ItemRow, num: number): void {
  const { ID, Type } = row;
  const kept = things(player);
  const pos = freeCell(player);
  if (!pos) {
    if (kept.left.length === 0) player.tip('背包已满，装不下的已寄到邮箱');
    kept.left = [...kept.left, { id: ID, num }];
    return;
  }
  const oid = kept.nextId++;
  const special = Type === ItemBaseType.equip && { tsid: effectOf(row, oid) };
  const item: Item = { ...(isForged(ID) && asForged()), ...special, pos, id: ID, num, oid: String(oid) };
  kept.bag = [...kept.bag, item];
  if (Type === ItemBaseType.equip) player.send(new Msg.zhuangbeitianjia({ db: item }));
}

/** The caller has to send them to the player. */
export function takeLeft(player: Player): readonly Stack[] {
  const kept = things(player);
  const { left } = kept;
  kept.left = [];
  return left;
}

/** 0 when the bag is full. */
function freeCell(player: Player): number {
  const { bag, openCells } = things(player);
  for (let pos = 1; pos <= openCells; pos++) if (!bag.some((item) => item.pos === pos)) return pos;
  return 0;
}

/** How many of them fit into the bag now. */
export function fitting(player: Player, id: number, num: number): number {
  const { bag, openCells } = things(player);
  const free = openCells - bag.length;
  if (isPiece(rowOf(id)!)) return Math.min(num, free);
  return free > 0 || bag.some((item) => item.id === id) ? num : 0;
}

export const hasRoom = (player: Player, id: number, num = 1) => hasRoomFor(player, [{ id, num }]);

/** A stack, or a part of one, that leaves the bag. */
export interface Portion {
  readonly item: Item;
  readonly num: number;
}
export interface Stack {
  readonly id: number;
  readonly num: number;
}

/** Whether all of `coming` fits once `leaving` is gone. */
export function hasRoomFor(player: Player, coming: readonly Stack[], leaving: readonly Portion[] = []): boolean {
  const { bag, openCells } = things(player);
  const left = bag.filter((item) => !leaving.some((portion) => portion.item === item && portion.num === item.num));
  const pieces = coming.filter(({ id }) => isPiece(rowOf(id)!)).reduce((sum, { num }) => sum + num, 0);
  const kinds = new Set(coming.map(({ id }) => id).filter((id) => !isPiece(rowOf(id)!)));
  const newKinds = [...kinds].filter((id) => !left.some((item) => item.id === id));
  return left.length + pieces + newKinds.length <= openCells;
}

/** Returns whether there were as many; if not, none are taken. */
export function takeItem(player: Player, item: Item, num: number): boolean {
  if (!(num >= 1 && num <= item.num)) return false;
  item.num -= num;
  const kept = things(player);
  if (item.num === 0) kept.bag = kept.bag.filter((other) => other !== item);
  return true;
}

/** Takes from the stack `first`, then from the least forged. Returns nothing if there aren't enough of each. */
export function chooseKinds(player: Player, kinds: readonly Stack[], first?: string): Portion[] | undefined {
  if (!kinds.every(({ id, num }) => num >= 0 && countOf(player, id) >= num)) return undefined;
  const rank = (item: Item) => (item.oid === first ? -1 : workOn(item));
  return kinds.flatMap(({ id, num }) => {
    let missing = num;
    const stacks = inBag(player).filter((item) => item.id === id);
    const portions = stacks
      .sort((a, b) => rank(a) - rank(b))
      .map((item) => {
        const taken = Math.min(item.num, missing);
        missing -= taken;
        return { item, num: taken };
      });
    return portions.filter((portion) => portion.num > 0);
  });
}

const workOn = ({ qhlv = 0, baoshi = [], xilian = [] }: Item) =>
  qhlv + xilian.length + baoshi.filter((jewel) => jewel > 0).length;

/** Returns whether there were enough of each; if not, none are taken. */
export function takeKinds(player: Player, kinds: readonly Stack[]): boolean {
  const chosen = chooseKinds(player, kinds);
  return !!chosen && exchange(player, chosen, []);
}

/**
 * Replaces things by others. Jewels in the pieces that leave stay in the bag. Returns whether everything fitted; if
 * not, nothing changes.
 */
export function exchange(player: Player, leaving: readonly Portion[], coming: readonly Stack[]): boolean {
  const all = [...coming, ...jewelsIn(leaving)];
  if (!hasRoomFor(player, all, leaving)) return false;
  for (const { item, num } of leaving) takeItem(player, item, num);
  for (const { id, num } of all) addItem(player, id, num);
  return true;
}

export const jewelsIn = (portions: readonly Portion[]): Stack[] =>
  portions.flatMap(({ item: { baoshi = [] } }) => baoshi.filter((id) => id > 0).map((id) => ({ id, num: 1 })));

/** The piece that was worn there takes the new one's cell in the bag. */
export function putOn(player: Player, item: Item, slot: number): void {
  const kept = things(player);
  const former = kept.worn.find(({ pos }) => pos === slot);
  kept.bag = kept.bag.filter((other) => other !== item);
  if (former) kept.bag = [...kept.bag, { ...former, pos: item.pos }];
  kept.worn = [...kept.worn.filter((other) => other !== former), { ...item, pos: slot }];
}

/** Returns whether the bag had room for it. */
export function takeOff(player: Player, item: Item): boolean {
  const pos = freeCell(player);
  if (!pos) return false;
  const kept = things(player);
  kept.worn = kept.worn.filter((other) => other !== item);
  kept.bag = [...kept.bag, { ...item, pos }];
  return true;
}

/** Returns whether the hero wore it. */
export function dropWorn(player: Player, oid: string): boolean {
  const kept = things(player);
  const left = kept.worn.filter((item) => item.oid !== oid);
  if (left.length === kept.worn.length) return false;
  kept.worn = left;
  return true;
}

/** Takes it out of the bag unchanged, for somebody else to wear. */
export function lend(player: Player, item: Item): void {
  const kept = things(player);
  kept.bag = kept.bag.filter((other) => other !== item);
}

/**
 * Puts lent pieces back into the bag, together with `coming`. Returns whether everything fitted; if not, nothing
 * changes.
 */
export function takeBack(player: Player, pieces: readonly Item[], coming: readonly Stack[] = []): boolean {
  if (!hasRoomFor(player, [...pieces.map(({ id }) => ({ id, num: 1 })), ...coming])) return false;
  const kept = things(player);
  for (const piece of pieces) kept.bag = [...kept.bag, { ...piece, pos: freeCell(player) }];
  for (const { id, num } of coming) addItem(player, id, num);
  return true;
}

export function sortBag(player: Player): void {
  const kept = things(player);
  const sorted = [...kept.bag].sort((a, b) => a.id - b.id);
  kept.bag = sorted.map((item, i) => ({ ...item, pos: i + 1 }));
}

export function openCells(player: Player, number: number): void {
  things(player).openCells += number;
}

/** Red points that depend on what is in the bag. */
const callings: [redPoint: RedPoint, isDue: (player: Player) => boolean][] = [];
export const callWhen = (redPoint: RedPoint, isDue: (player: Player) => boolean) =>
  void callings.push([redPoint, isDue]);

export function tellBag(player: Player): void {
  const { bag, openCells } = things(player);
  player.send(new Msg.huoqusuoyouwupinRet({ leixing: bagList, baoguonum: openCells, itemtab: bag }));
  for (const [redPoint, isDue] of callings) tellRedPoint(player, redPoint, isDue(player));
}

export function tellWorn(player: Player): void {
  player.send(new Msg.huoqusuoyouwupinRet({ leixing: wornList, itemtab: worn(player) }));
}

/** To be called when any piece may have changed. */
export function tellPieces(player: Player): void {
  tellBag(player);
  tellWorn(player);
}

export default (game: Game) => {
  game.onEnter((player) => {
    for (const item of [...worn(player), ...inBag(player)]) {
      if (isForged(item.id)) Object.assign(item, { ...asForged(), ...item });
    }
    tellBag(player);
    tellWorn(player);
  });
};
