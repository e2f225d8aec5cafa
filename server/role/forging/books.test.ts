/*
 * Plays a long run of random requests against a game with all its features and checks the state
 * after each round. `anyRequest` builds a request from what the player holds, `inventory` sums up
 * the goods before and after, and `Books` keeps what a client would believe from the messages
 * alone. Requests that were refused or only move things must leave the sums as they were. In every
 * round, ids and places must be unique and the client's lists must match the server's.
 */
import { expect, test } from 'vitest';
import { pets } from '../../../content/art/pets';
import { equipmentId, jewelId } from '../../../content/tables/items';
import { petPiece } from '../../../content/tables/petGear';
import { tables } from '../../../content/tables/tables';
import { Currency, ItemBaseType, ItemId } from '../../../src/constants/items';
import { petSlots } from '../../../src/constants/pets';
import { Msg } from '../../../src/net/messages';
import type { Message } from '../../../src/net/schema';
import { features } from '../../app/features';
import { addItem, type Item, inBag, rowOf, tellPieces, worn } from '../../data/items';
import { adopt, petsOf } from '../../data/pets';
import { earn } from '../../data/wealth';
import { Clock } from '../../framework/clock';
import { Game, Player } from '../../framework/game';
import { seededRandom } from '../../framework/random';

const actions = 2000;
const forging = [ItemId.drill, ItemId.luckyStone, ItemId.washStone, ItemId.ore, ItemId.silver, ItemId.crystal];
/**
 * Requests and the game draw from this one seeded source. The same code therefore repeats the same
 * run, while one more draw anywhere changes all that follows.
 */
const random = seededRandom(11);
const upTo = (limit: number) => Math.floor(random() * limit);
/**
 * An empty list gives undefined, which is why callers fall back on '0'.
 */
const pick = <T>(list: readonly T[]) => list[upTo(list.length)];

/** What the client holds after all that it was told. */
class Books {
  /**
   * Kept as text, so that a later change to the same items in memory can't alter what the client
   * was told.
   */
  private readonly lists = new Map<number, string>();
  gold = 0;

  hear(message: Message) {
    if (message instanceof Msg.huoqusuoyouwupinRet) this.lists.set(message.leixing, entry(message.itemtab as Item[]));
    if (message instanceof Msg.goldgaibian && message.type === 1) this.gold = message.num;
  }

  get items() {
    return [this.lists.get(1), this.lists.get(2)];
  }
}

/**
 * Sorts a copy by cell, because only the cell of a thing matters here and not its order in the
 * list.
 */
const entry = (items: readonly Item[]) => JSON.stringify([...items].sort((a, b) => a.pos - b.pos));

const everything = (player: Player) => [
  ...inBag(player),
  ...worn(player),
  ...petsOf(player).flatMap((pet) => pet.worn),
];

/** Everything that was ever made and not yet used up; jewels count wherever they are. */
function inventory(player: Player): string {
  const sums = new Map<number, number>();
  // Sockets without a jewel hold 0 or -1, and the check for `id > 0` keeps these out of the sums.
  const add = (id: number, num: number) => id > 0 && sums.set(id, (sums.get(id) ?? 0) + num);
  for (const { id, num, baoshi = [] } of everything(player)) {
    add(id, num);
    // A jewel in a socket counts like a loose one: 3 in the bag and 1 in a sword make 4, before
    // and after it is taken out.
    for (const jewel of baoshi) add(jewel, 1);
  }
  return JSON.stringify([...sums].sort(([a], [b]) => a - b));
}

/** Whatever the screens may send, now and then for things that are gone or not to be had. */
function anyRequest(player: Player): Message {
  // Only what has a position can be worn, whether by the hero or by a pet.
  const pieces = everything(player).filter(({ id }) => rowOf(id)?.position);
  const piece = pick(pieces)?.oid ?? '0';
  const thing = pick(inBag(player))?.oid ?? '0';
  // Needs at least one pet. Round 0 adopts one before the first request is built.
  const pet = pick(petsOf(player)).oid;
  const forPet = inBag(player).filter(({ id }) => rowOf(id)?.Type === ItemBaseType.petEquip);
  // Picks a function and then calls it, so only the chosen request is built and draws numbers.
  // Some ranges go beyond what is valid on purpose, such as slot 0 or an amount of 0. The second
  // entry sends pets' pieces to slots 1 to 6, to get more hits than the first.
  return pick([
    () => new Msg.yinglingzhuangbei({ oid: pet, pos: upTo(8), itemoid: pick([piece, '0', pick(forPet)?.oid]) }),
    () => new Msg.yinglingzhuangbei({ oid: pet, pos: 1 + upTo(6), itemoid: pick(forPet)?.oid ?? '0' }),
    () => new Msg.yinglingmianban({ leixing: 4, oid: pet }),
    () => new Msg.zhuangbeiwupin({ weiyiid: piece, pos: upTo(17) }),
    () => new Msg.qianghua({ type: 1, itemid: piece, ewaiitemid: pick([thing, '0']) }),
    () => new Msg.baoshi({ id: piece, weihziid: upTo(6), baoshiid: thing, typeb: 1 + upTo(3) }),
    () => new Msg.xilianitem({ type: 1 + upTo(2), id: piece, sd: [upTo(2), upTo(2)], zidonggoumai: upTo(2) }),
    () => new Msg.hechengfasong({ type: 1, id: pick(Object.values(tables.compose)).NewMaterial, num: upTo(4) }),
    () => new Msg.zhuanhuan({ type: 1, id: thing, biaoqian: upTo(4), zhnum: upTo(4) }),
    () => new Msg.fenjie({ type: 1, sj: [{ id: thing }, { id: thing }, { id: piece }] }),
    () => new Msg.posjingtong({ type: 2, pos: upTo(10) }),
    () => new Msg.zhenglibaoguomsg({ type: 1 }),
  ])();
}

/**
 * This notice comes in the same kind of message as a refusal, but the request behind it went
 * through.
 */
const sentForLackOfRoom = '寄到邮箱';
/** Who moves a thing neither makes nor loses any. */
const moves = [Msg.yinglingzhuangbei, Msg.zhuangbeiwupin, Msg.zhenglibaoguomsg];
/** A refusal tells why; whoever gets none has paid and has what he asked for. */
const isRefusal = (message: Message) => message instanceof Msg.cuowutishi && !message.text.includes(sentForLackOfRoom);

test(`${actions} random actions, doubled, refused and cut off, leave books that balance`, async () => {
  const clock = new Clock();
  const game = new Game(clock, random);
  for (const feature of features) feature(game);
  // The role outlives the single logins. Each `enter` wraps it in a new `Player`, as a new
  // connection would, so whatever is stored in the role carries over.
  const role = { oid: '7', name: '小满', job: 1, sex: 1, lv: 60, created: 0, shares: {} };
  let books = new Books();
  let heard: Message[] = [];
  const enter = () => {
    // The books start empty, so the messages of the login alone must fill them with the whole
    // state.
    books = new Books();
    const entering: Player = new Player(
      role,
      (message) => {
        heard.push(message);
        books.hear(message);
      },
      () => {},
    );
    game.enter(entering);
    return entering;
  };
  let player = enter();
  let fullBags = 0;

  for (let i = 0; i < actions; i++) {
    // Fresh goods every 40 rounds keep the requests meaningful and push the bag to its limit again
    // and again.
    if (i % 40 === 0) {
      earn(player, Currency.gold, 100_000);
      for (const id of [...forging, jewelId(upTo(8), 1 + upTo(4))]) addItem(player, id, 5);
      for (let tier = 1; tier < 6; tier++) addItem(player, equipmentId(1, 1 + upTo(6), tier), 1);
      for (let slot = 0; slot < 6; slot++) addItem(player, petPiece(slot, 1 + upTo(60)), 1);
      addItem(player, pick([ItemId.spiritPearl, 5104, 5005]), 1);
      adopt(player, pets[upTo(pets.length)].id);
      // These goods came without a request, so the client is told of them here.
      tellPieces(player);
    }
    const request = anyRequest(player);
    const before = inventory(player);
    // Emptied just before the request, so that a refusal from an earlier round isn't taken for an
    // answer to this one.
    heard = [];
    await game.answer(player, request);
    // A request that was neither refused nor a move may change the sums; then only the checks
    // further down apply.
    const staysSame = heard.some(isRefusal) || moves.some((Move) => request instanceof Move);
    if (staysSame) expect(inventory(player), request.$type.name).toBe(before);
    // Counts rounds with a tip about the bag. The check at the end makes sure that the run really
    // came to full bags more than 20 times.
    fullBags += heard.some((message) => message instanceof Msg.cuowutishi && message.text.includes('背包')) ? 1 : 0;
    // The same request once more, as if sent twice. It runs after the sums were compared, so it is
    // judged by the checks below.
    if (i % 3 === 0) await game.answer(player, request);
    // The answer never arrived: the next login tells how things stand.
    if (i % 25 === 0) player = enter();

    const all = everything(player);
    // An oid that occurs twice would mean that a piece was doubled, be it in the bag, worn or on a
    // pet.
    expect(new Set(all.map(({ oid }) => oid)).size, request.$type.name).toBe(all.length);
    // No two things may lie in the same cell.
    expect(new Set(inBag(player).map(({ pos }) => pos)).size).toBe(inBag(player).length);
    expect(all.every(({ num }) => num > 0)).toBe(true);
    for (const pet of petsOf(player)) {
      const slots = pet.worn.map(({ pos }) => pos);
      expect(new Set(slots).size).toBe(slots.length);
      // Slots count from 1 and `petSlots` from 0, so the piece in slot 1 must have the position at
      // index 0.
      expect(pet.worn.map(({ id }) => rowOf(id)!.position)).toEqual(slots.map((slot) => petSlots[slot - 1]));
    }
    expect(books.gold).toBeGreaterThanOrEqual(0);
    // What the client pieced together must equal what the server holds, or some change was never
    // told.
    expect(books.items, request.$type.name).toEqual([entry(inBag(player)), entry(worn(player))]);
  }
  expect(fullBags).toBeGreaterThan(20);
  clock.stop();
});
