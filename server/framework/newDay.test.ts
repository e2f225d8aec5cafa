/*
 * Lets midnight pass on a held clock and checks what a player is sent without asking. The state is
 * read from the latest message of each kind, so it can change only if the game sends new ones.
 */
import { expect, test } from 'vitest';
import { ArenaRequest } from '../../src/constants/competition';
import { Currency } from '../../src/constants/items';
import { ParcelRequest, PassRequest } from '../../src/constants/welfare';
import { Msg } from '../../src/net/messages';
import type { Message, MessageClass } from '../../src/net/schema';
import { earn } from '../data/wealth';
import { createGame, createPlayer } from '../testing/testGame';
import { Clock, minute } from './clock';

test('arena, parcels and pass begin anew at midnight, also on a screen that is open', async () => {
  // One minute before a new day that also begins a new month.
  const clock = new Clock(new Date(2031, 0, 31, 23, 59).getTime());
  clock.hold();
  const game = createGame(clock, 3);
  const heard: Message[] = [];
  const latest = <T extends Message>(kind: MessageClass<T>) => heard.findLast((one) => one instanceof kind) as T;
  const state = () => [
    latest(Msg.jingjichangmianbanfanhui).xhzuanshi,
    latest(Msg.leijigoumaiRet).downRowArr.find(({ buyId }) => buyId === 104)?.suplus,
    latest(Msg.zhanlingRet).lv,
  ];
  const player = createPlayer({ lv: 66 }, (message) => heard.push(message));
  game.enter(player);
  earn(player, Currency.diamond, 10_000);
  for (let i = 0; i < 3; i++) await game.answer(player, new Msg.jingjichangmianban({ type: ArenaRequest.refresh }));
  await game.answer(player, new Msg.leijigoumai({ type: ParcelRequest.buy, buyId: 104 }));
  await game.answer(player, new Msg.zhanling({ type: PassRequest.buyLevels, index: 5 }));
  const [search, left, level] = state();
  expect([search, level]).toEqual([10, 5]);
  // Runs the entry for midnight that `enter` left with the clock. It falls due exactly at the end
  // of this minute, which `advance` still includes.
  clock.advance(minute);
  // How many parcels were left doesn't matter, only that the one bought is available again.
  expect(state()).toEqual([0, left! + 1, 1]);
  clock.stop();
});
