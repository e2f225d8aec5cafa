/*
 * Tests stars, relics and the ticket box by bookkeeping instead of fixed outcomes. Before and
 * after each random request, booksOf sums up what the player owns, and audit checks that the
 * difference fits the request and the answers heard. The random requests deliberately include
 * absent stars, impossible counts and repeats, so refusals are covered by the same rules. A
 * smaller test covers drawing with a budget of 0.
 */
import { expect, test } from 'vitest';
import { artifacts, fragmentsFor, scrollsADig, siteOffset } from '../../content/tables/collectibles';
import { planets } from '../../content/tables/luck';
import { foodOf, highestStar, levelOf as starLevel, stars } from '../../content/tables/stars';
import { ArtifactRequest, AstrologSendMsgType as Sky } from '../../src/constants/collections';
import { Currency, ItemId } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import type { Message } from '../../src/net/schema';
import { addItem, countOf, inBag } from '../data/items';
import { gainRelic, heldOf, levelOf, relics } from '../data/relics';
import { earn } from '../data/wealth';
import { Clock } from '../framework/clock';
import type { Player } from '../framework/game';
import { seededRandom } from '../framework/random';
import { createGame, createPlayer } from '../testing/testGame';

const actions = 2000;
const day = 86_400_000;
/**
 * The fixed seed repeats the same sequence of requests, so a failure can be reproduced.
 */
const random = seededRandom(5);
/**
 * Gives 0 to limit - 1, so upTo(7) - 1 spans -1 to 5 and includes counts that have to be refused.
 */
const upTo = (limit: number) => Math.floor(random() * limit);
/**
 * An empty list yields undefined, which callers have to expect.
 */
const pick = <T>(list: readonly T[]) => list[upTo(list.length)];

interface Star {
  id: number;
  oid: number;
  exp: number;
}
interface Kept {
  drawn: Star[];
  bag: Star[];
  worn: Star[];
  points: number;
  openCells: number;
}

/** Everything that a player owns of what these features deal in. */
function booksOf(player: Player) {
  // Reads the shares straight from the role, so they must exist already; the tests send a star
  // request first.
  const sky = player.role.shares.stars as Kept;
  const all = [...sky.drawn, ...sky.bag, ...sky.worn];
  return {
    sky: structuredClone(sky),
    all,
    /** What has ever gone into his stars; one that can grow no further may waste some. */
    starWorth: all.reduce((sum, { id, exp }) => sum + foodOf(id) + exp, 0),
    fullStars: all.filter(({ id }) => starLevel(id) === highestStar).map(({ oid }) => oid),
    freeDraws: (player.role.shares.starDraws as { free: number }).free,
    /** Fragments, with those that were built in. */
    fragments: artifacts.reduce((sum, artifact) => {
      // Adds what each level reached has cost to the pieces still held. An upgrade then only
      // shifts fragments from one part of the sum to the other.
      const steps = Array.from({ length: levelOf(player, artifact) }, (_, i) => fragmentsFor(artifact, i + 1));
      return steps.reduce((total, step) => total + step, sum + heldOf(player, artifact));
    }, 0),
    levels: JSON.stringify(relics(player).levels),
    scrolls: Array.from({ length: 8 }, (_, i) => countOf(player, ItemId.powerScroll + i)).reduce((a, b) => a + b, 0),
    tickets: countOf(player, ItemId.boxTicket),
    gold: money(player, Currency.gold),
    diamonds: money(player, Currency.diamond),
  };
}
type Books = ReturnType<typeof booksOf>;

const money = (player: Player, currency: Currency) => (player.role.shares.wealth as Record<number, number>)[currency];

/** Whatever the screens may send, now and then for what is gone or never was. */
function anyRequest(player: Player): Message {
  const { drawn, bag, worn } = player.role.shares.stars as Kept;
  // From an empty list it falls back to 99, an oid that no star has: slots end at 8 and the
  // counter starts at 101.
  const oid = (list: readonly Star[]) => pick(list)?.oid ?? 99;
  const sky = (type: Sky, fields = {}) => new Msg.zhanxingmianban({ type, ...fields });
  const artifact = pick(artifacts).id;
  // The entries are functions, so only the chosen one is built and uses up random numbers.
  return pick([
    () => sky(Sky.onceAstolog, { xingqiouid: upTo(7) }),
    () => sky(Sky.aKeyAstolog),
    () => sky(Sky.autoAstolog, { ida: 4 + upTo(3), idb: 100_000, idc: 1 + upTo(3) }),
    () => sky(Sky.onceRecive, { ida: oid(pick([drawn, bag])) }),
    () => sky(Sky.aKeyRecive),
    () => sky(Sky.aKeySale, pick([{ ida: oid(drawn) }, { ida: 0, idb: 1 + upTo(4) }])),
    () => sky(Sky.aKeyEat, { ida: 1 + upTo(2), idb: 6 }),
    () => sky(Sky.equipStar, { ida: oid(pick([bag, drawn])) }),
    () => sky(Sky.equipOutStar, { ida: oid(worn) }),
    () => sky(Sky.starLockState, { ida: 1 + upTo(2), idb: oid(bag) }),
    () => sky(Sky.exChangeStar, { ida: 1 + upTo(stars.length), idb: upTo(7) - 1 }),
    () => sky(Sky.openBag),
    () => sky(Sky.onceEatBatch, { ida: oid(bag), lianxutunshi: [oid(bag), oid(bag), oid(bag), 0] }),
    () =>
      new Msg.shenqimianban({
        type: ArtifactRequest.dig,
        id: ItemId.powerScroll + siteOffset + upTo(9),
        num: upTo(4) - 1,
      }),
    () => new Msg.shenqimianban({ type: ArtifactRequest.upgrade, id: artifact }),
    () => new Msg.shenqimianban({ type: ArtifactRequest.awaken, id: artifact }),
    () => new Msg.molongbaoxiang({ type: upTo(4) }),
  ])();
}

/** What must be true between two looks at the books, by what was asked. */
function audit(request: Message, before: Books, after: Books, heard: readonly Message[]) {
  if (request instanceof Msg.shenqimianban) {
    expect(after.sky).toEqual(before.sky);
    expect(after.gold).toBe(before.gold);
    // Upgrading and awakening may turn fragments into levels but must not create or lose them.
    if (request.type !== ArtifactRequest.dig) expect(after.fragments).toBe(before.fragments);
    const found = heard.find((message) => message instanceof Msg.shenqidancichoujiang);
    // A dig that was refused sends no findings, so the sum is 0 and the fragments and scrolls must
    // both stand still.
    const sum = found?.bg.reduce((total, { n }) => total + n, 0) ?? 0;
    expect(after.fragments - before.fragments).toBe(sum);
    expect(before.scrolls - after.scrolls).toBe(found ? request.num * scrollsADig : 0);
  } else if (request instanceof Msg.molongbaoxiang) {
    const prizes = heard.find((message) => message instanceof Msg.molongbaoxiangret)?.hq ?? [];
    const paid = [before.tickets - after.tickets, before.diamonds - after.diamonds];
    // Lists the fair payments in tickets and diamonds by the number of prizes heard. Ten prizes
    // cost 10 tickets or 1800 diamonds; a mixed payment, or a number of prizes missing here, fails
    // the check.
    const fair = {
      0: [[0, 0]],
      1: [
        [1, 0],
        [0, 200],
      ],
      10: [
        [10, 0],
        [0, 1800],
      ],
    }[prizes.length];
    expect(fair).toContainEqual(paid);
  } else if (request instanceof Msg.zhanxingmianban) {
    const { type } = request;
    // Moves carry stars between lists or change locks and cells, so the number of stars and their
    // worth must stay equal. Meals reduce the number but pass the worth on.
    const moves = [Sky.onceRecive, Sky.aKeyRecive, Sky.equipStar, Sky.equipOutStar, Sky.starLockState, Sky.openBag];
    const meals = [Sky.aKeyEat, Sky.onceEatBatch];
    if ([...moves, ...meals].includes(type)) {
      expect(after.gold).toBe(before.gold);
      // A star that has just become fully grown drops its surplus exp, so the worth of a meal is
      // compared only when no star newly reached that state.
      const isOverfed = after.fullStars.some((oid) => !before.fullStars.includes(oid));
      if (moves.includes(type) || !isOverfed) expect(after.starWorth).toBe(before.starWorth);
    }
    if (type === Sky.onceAstolog) {
      const isDrawn = after.all.length > before.all.length;
      const isFree = after.freeDraws < before.freeDraws;
      // A refused or free draw must leave the gold as it was; otherwise exactly the price of that
      // planet is gone.
      expect(before.gold - after.gold).toBe(isDrawn && !isFree ? planets[request.xingqiouid - 1].price : 0);
      // Holds in both directions: a free draw is used up exactly when a star came from the first
      // planet while free draws remained.
      expect(isFree).toBe(isDrawn && request.xingqiouid === 1 && before.freeDraws > 0);
    }
    if (moves.includes(type)) expect(after.all.length).toBe(before.all.length);
    if (type === Sky.exChangeStar) {
      const isCheaper = after.sky.points < before.sky.points;
      // Points fall if and only if stars arrive, so neither a payment without goods nor goods
      // without a payment can pass.
      expect(after.all.length > before.all.length).toBe(isCheaper);
    }
    // Gold has to rise exactly when stars have gone, which also covers a sale that finds nothing
    // to sell.
    if (type === Sky.aKeySale) expect(after.gold > before.gold).toBe(after.all.length < before.all.length);
  }
}

test('who has the stars drawn for him pays nothing while a draw is free', async () => {
  const clock = new Clock();
  const game = createGame(clock, 5);
  const player = createPlayer({ lv: 40 }, () => {});
  game.enter(player);
  // The budget is the only amount that varies; 0 leaves just the free draws possible.
  const draw = (idb: number) => game.answer(player, new Msg.zhanxingmianban({ type: Sky.autoAstolog, ida: 4, idb }));
  await draw(0);
  const { all, sky, gold } = booksOf(player);
  expect([all.length > 0, sky.points > 0, gold]).toEqual([true, true, 10_000]);
  clock.stop();
});

test(`${actions} random actions, doubled, refused and cut off, account for every scroll, ticket and star`, async () => {
  const clock = new Clock();
  const game = createGame(clock, 5);
  let heard: Message[] = [];
  let player = createPlayer({ lv: 40 }, (message) => heard.push(message));
  game.enter(player);
  // Opening the panel touches the stars and the day's draws, so both shares exist before booksOf
  // first reads them.
  await game.answer(player, new Msg.zhanxingmianban({ type: Sky.openAstologPanel }));

  for (let i = 0; i < actions; i++) {
    // Fresh supplies arrive every 60 actions, outside the audited step, so that paid requests do
    // not end up being refused for the rest of the run.
    if (i % 60 === 0) {
      earn(player, Currency.gold, 150_000);
      earn(player, Currency.diamond, 400);
      addItem(player, ItemId.powerScroll + upTo(8), 30 + upTo(90));
      addItem(player, ItemId.boxTicket, upTo(8));
      for (let gifts = 0; gifts < 3; gifts++) gainRelic(player, pick(artifacts).fragment, 90);
    }
    if (i % 200 === 199) {
      clock.advance(day);
      // Lets the new day's free draws appear before the next books are taken; otherwise the refill
      // would fall between before and after and upset the count.
      await game.answer(player, new Msg.zhanxingmianban({ type: Sky.openAstologPanel }));
    }
    const request = anyRequest(player);
    // Every fourth request is sent twice, with an audit each time. The second copy of a sale, for
    // instance, names a star that has already gone and must cost or earn nothing.
    for (let tries = i % 4 === 0 ? 2 : 1; tries > 0; tries--) {
      const before = booksOf(player);
      // The player's callback pushes to whatever list the variable holds, so a new list here
      // limits the audit to the answers of this request.
      heard = [];
      await game.answer(player, request);
      const after = booksOf(player);
      audit(request, before, after, heard);
      expect(after.sky.bag.length).toBeLessThanOrEqual(after.sky.openCells);
      // Worn stars count by slot and the others by the counter, so a repeated oid would mean a
      // star that was doubled or sits in two lists.
      expect(new Set(after.all.map(({ oid }) => oid)).size).toBe(after.all.length);
      expect(Math.min(after.gold, after.diamonds, after.sky.points, after.tickets)).toBeGreaterThanOrEqual(0);
    }
    if (i % 50 === 0) {
      // A new player object takes over the same role, as after a reconnect; the audits that follow
      // go on with the shares it carries.
      player = createPlayer(player.role, (message) => heard.push(message));
      game.enter(player);
    }
  }
  // Shows that the run got somewhere: if nearly everything had been refused, the audits would pass
  // without proving much.
  expect(artifacts.filter((artifact) => levelOf(player, artifact) === artifact.lastLevel).length).toBeGreaterThan(1);
  expect(inBag(player).every(({ num }) => num > 0)).toBe(true);
  clock.stop();
});
