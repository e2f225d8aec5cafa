/*
 * Plays the welfare features through whole days and listens to the messages like a client. The
 * first test lives through thirty days with one of them missed, claims each gift twice and expects
 * the red points it watches to be out each evening. The second stands a minute before the end of
 * February and checks that the list for signing changes to March without being asked for.
 */
import { expect, test } from 'vitest';
import { levelGifts, offersOfDay, passLevels } from '../../../content/tables/welfare';
import { RedPoint } from '../../../src/constants/functions';
import { Currency } from '../../../src/constants/items';
import { Msg } from '../../../src/net/messages';
import type { Message, MessageClass } from '../../../src/net/schema';
import { earn } from '../../data/wealth';
import { Clock } from '../../framework/clock';
import type { Player } from '../../framework/game';
import { createGame, createPlayer } from '../../testing/testGame';

const day = 24 * 60 * 60 * 1000;
const missedDay = 10;
/**
 * January has 31 days, so the thirty rounds stay within one month.
 */
const january = new Date(2031, 0, 1, 13).getTime();
const watched = [RedPoint.monthSign, RedPoint.weekSign, RedPoint.dengjitisheng, RedPoint.resBack];

test('thirty days of welfare: each gift once, a missed day comes back but for its signature, and no point leads to nothing', async () => {
  const clock = new Clock(january);
  clock.hold();
  const game = createGame(clock, 3);
  let heard: Message[] = [];
  // The points that are lit at present: a message changes only those it names, so the set has to
  // outlast the single request.
  const lit = new Set<RedPoint>();
  const hear = (message: Message) => {
    heard.push(message);
    if (message instanceof Msg.hongdianfasong) for (const { t, x } of message.sj) x ? lit.add(t) : lit.delete(t);
  };
  // The role lives on while each day gets a new player around it, so whatever must be remembered
  // overnight has to lie in the role.
  const role = createPlayer({ lv: 60, created: january - 60 * day }).role;
  let player: Player;
  const ask = async <T extends Message>(request: Message, answer: MessageClass<T>): Promise<T> => {
    // Emptied first, so that only an answer to this request can be found. If there is none, the
    // result is undefined in spite of its type.
    heard = [];
    await game.answer(player, request);
    return heard.find((message) => message instanceof answer) as T;
  };
  /** Asks for a gift twice; the second time there is nothing more. */
  const take = async (request: Message, gift: MessageClass<Message>) => {
    expect(await ask(request, gift), request.$type.name).toBeDefined();
    expect(await ask(request, gift), request.$type.name).toBeUndefined();
  };

  for (let today = 1; today <= 30; today++, clock.advance(day)) {
    // The clock moves on all the same, since `continue` still runs the loop's last part.
    if (today === missedDay) continue;
    player = createPlayer(role, hear);
    game.enter(player);
    // On the first day there is nothing yet that could be brought back.
    expect(lit.has(RedPoint.resBack), `day ${today}`).toBe(today > 1);
    if (today === missedDay + 1) {
      earn(player, Currency.diamond, 5000);
      const { sj } = await ask(new Msg.ziyuanzhaohui({ type: 1 }), Msg.ziyuanzhaohuiret);
      const chests = offersOfDay.findIndex(({ does }) => does === 'openDailyChest') + 1;
      // All four of the missed day, and the one that he left on the day before.
      expect(sj.find(({ id }) => id === chests)?.name).toContain('×5');
      await take(new Msg.ziyuanzhaohui({ type: 3, zs: 1 }), Msg.huoquwupindb);
    } else if (today > 1) await take(new Msg.ziyuanzhaohui({ type: 3, zs: 0 }), Msg.huoquwupindb);

    await take(new Msg.monthsign({ type: 2 }), Msg.monthsignreward);
    await take(new Msg.ZQDmianban({ type: 2 }), Msg.ZQDgetReward);
    if (today === 1) {
      // Once is enough, as his level stays at 60. Tiers above it are left out, because `take`
      // expects a gift.
      for (const place of levelGifts.keys()) {
        if (levelGifts[place].lv > role.lv) continue;
        await take(new Msg.dengjitisheng({ type: 2, dangweiID: place + 1 }), Msg.huoquwupindb);
      }
    }
    player.did('clearStage', 12);
    player.did('dailyCopy', 3);
    player.did('bounty', 4);
    // One of the four chests is left over each day. That one and the four of the missed day make
    // the five that are expected above.
    player.did('openDailyChest', 3);
    const { btnState } = await ask(new Msg.zhanling({ type: 1 }), Msg.zhanlingRet);
    // `take` would fail with nothing to claim, so the button's state decides.
    if (btnState) await take(new Msg.zhanling({ type: 2 }), Msg.huoquwupindb);
    expect([...lit].filter((point) => watched.includes(point))).toEqual([]);
    game.leave(player);
  }

  // The loop has ended on the 31st, which isn't signed yet, so only the first thirty days are
  // compared.
  player = createPlayer(role, hear);
  game.enter(player);
  const { data_tab } = await ask(new Msg.monthsign({ type: 1 }), Msg.monthsignret);
  expect(
    data_tab
      .slice(0, 30)
      .filter(({ state }) => state !== 1)
      .map((one) => one.day),
  ).toEqual([missedDay]);
  expect((await ask(new Msg.zhanling({ type: 1 }), Msg.zhanlingRet)).lv).toBe(passLevels);
  clock.stop();
});

// One minute before midnight on 28 February. The list has 28 days then and 31 a minute later, when
// the first of March is due (2) and no other day has a state.
test('a month begins anew at midnight, also on the screen that is open, and a newcomer can sign once his quest allows it', async () => {
  const clock = new Clock(new Date(2031, 1, 28, 23, 59).getTime());
  clock.hold();
  const game = createGame(clock, 3);
  const heard: Message[] = [];
  // Both players write into the same list, so this finds the last message to either of them.
  const latest = <T extends Message>(kind: MessageClass<T>) => heard.findLast((one) => one instanceof kind) as T;
  game.enter(createPlayer({ oid: '8' }, (message) => heard.push(message)));
  expect(latest(Msg.monthsignlogin).type).toBe(1);

  const player = createPlayer({ lv: 30 }, (message) => heard.push(message));
  game.enter(player);
  await game.answer(player, new Msg.monthsign({ type: 2 }));
  expect(latest(Msg.monthsignret)).toMatchObject({ state: 1, data_tab: { length: 28 } });
  clock.advance(60_000);
  expect(latest(Msg.monthsignret)).toMatchObject({ state: 0, data_tab: { length: 31 } });
  expect(latest(Msg.monthsignret).data_tab.findIndex(({ state }) => state)).toBe(0);
  expect(latest(Msg.monthsignret).data_tab[0].state).toBe(2);
  clock.stop();
});
