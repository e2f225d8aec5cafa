/*
 * Checks that the server really grants what the VIP table promises. Each privilege has a measure
 * that uses it up, or reads it off, through ordinary requests. The test runs it for a new player
 * without payments, at level 8 and at level 15, and compares the gains over the first with the
 * table.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { dailyCopies } from '../../content/tables/copies';
import { type PrivilegeName, privileges, vipLevels } from '../../content/tables/vip';
import { Currency } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import type { Message, MessageClass } from '../../src/net/schema';
import { addPayment } from '../data/vip';
import { earn } from '../data/wealth';
import { Clock } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { finishGuide } from '../guide/guide';
import { createGame, createPlayer } from '../testing/testGame';

const hour = 60 * 60 * 1000;

let clock: Clock;
let game: Game;
let player: Player;
/**
 * The player's callback pushes to whatever array this variable holds at the time, so assigning a
 * new one is enough to forget old messages.
 */
let heard: Message[];

beforeEach(() => {
  clock = new Clock(new Date(2030, 0, 2, 12).getTime());
  clock.hold();
  game = createGame(clock, 4);
});
afterEach(() => clock.stop());

/**
 * The payment comes before entering, so the VIP level already holds on entry. The diamonds are
 * there so that limits, not prices, end the counting.
 */
function enterWith(yuan: number) {
  player = createPlayer({ lv: 70 }, (message) => heard.push(message));
  heard = [];
  finishGuide(player.role);
  addPayment(player, yuan);
  game.enter(player);
  earn(player, Currency.diamond, 1_000_000);
}

/**
 * Undefined means that no such answer came, which the measures take as a refusal.
 */
async function ask<T extends Message>(request: Message, answer: MessageClass<T>): Promise<T | undefined> {
  heard = [];
  await game.answer(player, request);
  return heard.find((message) => message instanceof answer) as T | undefined;
}

/** How often it is granted until the server refuses. */
async function count(grant: () => Promise<boolean>) {
  let times = 0;
  while (await grant()) times++;
  return times;
}

const quickBattle = () => ask(new Msg.kuaisuzhaodou({ type: 2 }), Msg.kuaisizhandouitemRet);

/**
 * The `Record` type demands a measure for each privilege name.
 */
const measures: Record<PrivilegeName, () => Promise<number>> = {
  async idleHours() {
    game.leave(player);
    // The absence must be longer than the highest limit, or the test would measure the absence
    // itself.
    clock.advance(72 * hour);
    heard = [];
    game.enter(player);
    const absence = heard.find((message) => message instanceof Msg.guajijiangliRet);
    return (absence!.lixiantime * 1000) / hour;
  },
  quickBattles: () => count(async () => !!(await quickBattle())),
  freeQuickBattles: () =>
    count(async () => {
      const panel = await ask(new Msg.kuaisuzhaodou({ type: 1 }), Msg.kuaisuzhaodouRet);
      // Once the panel names a price, no further battle is fought.
      return panel!.xiaohao === 0 && !!(await quickBattle());
    }),
  digs: () =>
    count(async () => {
      const hole = await ask(new Msg.wabaokaishi({ type: 1 }), Msg.wabaofanhuishijian);
      await game.answer(player, new Msg.wabaokaishi({ type: 2 }));
      return hole!.shijiantype > 0;
    }),
  copyPurchases() {
    const { id: fbid } = dailyCopies.find(({ group }) => group === new Date(clock.now()).getDay())!;
    // Marks today's copy as won without fighting it.
    player.role.shares.dailyCopy = { won: [fbid] };
    return count(async () => {
      // Uses up the tries that are left, so a `num` above 0 after type 3 comes from the purchase.
      while (await ask(new Msg.dpve({ type: 2, fbid }), Msg.dpveret_result)) {}
      return (await ask(new Msg.dpve({ type: 3, fbid }), Msg.dpveret_panel))!.num > 0;
    });
  },
  async skyDice() {
    return (await ask(new Msg.tianjietanxian({ type: 1 }), Msg.tianjietanxianmianban))!.ptshaizi;
  },
  rings: () =>
    count(async () => {
      const ring = await ask(new Msg.questmianban({ type: 7 }), Msg.questhuanrenwu);
      // Clears the ring just received, so that the next request can bring another.
      Object.assign(player.role.shares.ring, { id: 0 });
      return !!ring;
    }),
};

test.each(Object.entries(measures))('the server keeps the privilege %s', async (name, measure) => {
  const granted: number[] = [];
  for (const yuan of [0, vipLevels[8].yuan, vipLevels[15].yuan]) {
    enterWith(yuan);
    granted.push(await measure());
  }
  const { more } = privileges[name as PrivilegeName];
  // If the three counts were 2, 5 and 8, the table would have to say 3 for level 8 and 6 for level
  // 15.
  expect(granted.map((each) => each - granted[0])).toEqual([0, more[8], more[15]]);
  expect(granted[0]).toBeGreaterThan(0);
});
