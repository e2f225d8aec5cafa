/*
 * Checks that rewards which were paid for but not claimed arrive by letter when their period ends.
 * The same story is told for three players: one who is online at that time, one who is away for
 * long and one whose server restarts meanwhile. It buys into three features, claims a part, fills
 * the bag, lets the time pass and compares the letters with the tables. The helpers replace
 * `player` and `game`, which is why these are shared variables.
 */
import { afterEach, expect, test } from 'vitest';
import { rechargeGift, streakGifts } from '../../content/tables/events';
import { equipmentId } from '../../content/tables/items';
import { tables } from '../../content/tables/tables';
import { passTrack } from '../../content/tables/welfare';
import { Currency } from '../../src/constants/items';
import { PassRequest, RechargeGiftRequest } from '../../src/constants/welfare';
import { Msg } from '../../src/net/messages';
import { addItem, hasRoom } from '../data/items';
import { lettersOf } from '../data/letters';
import { sumUp, toRewards } from '../data/rewards';
import { earn } from '../data/wealth';
import { Clock, day, hour } from '../framework/clock';
import type { Game, Player } from '../framework/game';
import { createGame, createPlayer } from '../testing/testGame';

/** The next midnight ends the week and the month, too. */
const lastSaturday = new Date(2031, 7, 30, 20).getTime();
/**
 * The checks at the end use these by place: first the pass, then the streak, then the daily
 * recharge.
 */
const titles = ['战令·未领的奖励', '连充豪礼·未领的奖励', '每日充值·未领的奖励'];

let clock: Clock;
let game: Game;
let player: Player;
afterEach(() => clock.stop());

/**
 * `meanwhile` runs after the time has passed and before he is back, so a restart there meets a
 * period that is already over.
 */
function stayAway(time: number, meanwhile = () => {}) {
  game.leave(player);
  clock.advance(time);
  meanwhile();
  player = createPlayer(player.role);
  game.enter(player);
}

/**
 * The role goes through JSON and the game is new, so only what was written into the role is still
 * known. The clock runs on.
 */
function restart() {
  player = createPlayer(JSON.parse(JSON.stringify(player.role)));
  game = createGame(clock, 4);
}

/**
 * The test has moved on by a day when a turn begins, so five hours lead from Sunday evening past
 * midnight into the first of September.
 */
const turns: [who: string, turn: () => void][] = [
  ['whoever is there at midnight', () => clock.advance(5 * hour)],
  ['whoever comes back after the next month, too', () => stayAway(40 * day)],
  ['whoever comes back to a server that was started anew', () => stayAway(day, restart)],
];

test.each(turns)('what was paid for and not taken in time reaches %s, once and whole', async (_, turn) => {
  clock = new Clock(lastSaturday);
  clock.hold();
  game = createGame(clock, 4);
  player = createPlayer({ lv: 40 });
  game.enter(player);
  earn(player, Currency.diamond, 10_000);
  const ask = async (...requests: Parameters<Game['answer']>[1][]) => {
    for (const request of requests) await game.answer(player, request);
  };

  game.sell(player, 101, tables.productJson[101]);
  // The first day's gift is claimed, so only that of the second day may be in the letter.
  await ask(new Msg.meirichongzhi({ type: RechargeGiftRequest.claim }));
  clock.advance(day);
  // Paying on a second day in a row makes the second gift of the streak due. Only the first is
  // claimed below.
  game.sell(player, 101, tables.productJson[101]);
  // The claim at level 10 takes ten silver steps, as gold isn't bought yet. With gold and level 30
  // afterwards, silver steps 11 to 30 and all gold steps from 1 to 30 are left over.
  await ask(
    new Msg.lianchonghaoli({ type: RechargeGiftRequest.claim, dayId: 1 }),
    new Msg.zhanling({ type: PassRequest.buyLevels, index: 10 }),
    new Msg.zhanling({ type: PassRequest.claim }),
    new Msg.zhanling({ type: PassRequest.buyGold }),
    new Msg.zhanling({ type: PassRequest.buyLevels, index: 30 }),
  );
  // With a full bag the rewards can't simply be put there; they have to wait in the letters.
  while (hasRoom(player, equipmentId(1, 1, 1))) addItem(player, equipmentId(1, 1, 1), 1);
  turn();
  game.look(player);
  // He leaves and returns once more to show that nothing is mailed a second time.
  stayAway(day);

  const silver = passTrack.slice(10, 30).map((step) => step.silver);
  const gold = passTrack.slice(0, 30).flatMap((step) => step.gold);
  const letters = lettersOf(player).filter(({ title }) => titles.includes(title));
  // A letter sent twice would show up as an additional title. Their order doesn't matter.
  expect(letters.map(({ title }) => title).sort()).toEqual([...titles].sort());
  const thingsOf = (title: string) => letters.find((letter) => letter.title === title)!.things;
  expect(thingsOf(titles[0])).toEqual(sumUp(toRewards([...silver, ...gold])));
  expect(thingsOf(titles[1])).toEqual(toRewards(streakGifts[1]));
  expect(thingsOf(titles[2])).toEqual(toRewards(rechargeGift));
});
