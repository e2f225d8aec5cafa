/*
 * Plays through the life of a fashion and of titles with a game and a clock that the test
 * controls. Requests go in as client messages, and the checks look at the messages heard, at the
 * portrait and at the attributes. The steps of a test build on each other, so their order matters.
 */
import { expect, test } from 'vitest';
import { fashionLookId } from '../../content/art/fashion/catalogue';
import { FashionRequest, FashionState, TitleKind, TitleRequest, TitleState } from '../../src/constants/collections';
import { ItemId } from '../../src/constants/items';
import { Msg } from '../../src/net/messages';
import type { Message } from '../../src/net/schema';
import { attributesOf } from '../data/hero';
import { addItem, countOf } from '../data/items';
import { portraitOf } from '../data/looks';
import { Clock } from '../framework/clock';
import { createGame, createPlayer } from '../testing/testGame';

const hour = 3_600_000;

function begin(lv: number) {
  const clock = new Clock();
  const heard: Message[] = [];
  const player = createPlayer({ lv }, (message) => heard.push(message));
  const game = createGame(clock, 1);
  game.enter(player);
  // Gives the newest message of a class. The cast hides that there may be none, so a fitting
  // message must have come before its fields are read.
  const last = <T extends Message>(kind: new (...given: never[]) => T) =>
    heard.findLast((one) => one instanceof kind) as T;
  return { clock, game, player, heard, last };
}

test('a fashion is made once, strengthens its owner, and is put on and off', async () => {
  const { game, player, last } = begin(60);
  const ask = async (type: FashionRequest, fashionId = 0) => {
    await game.answer(player, new Msg.shizhuang({ type, fashionId }));
    return last(Msg.shizhuangRet).fashionTab.map(({ state }) => state);
  };
  const [sailor, brocaded] = [1, 5];
  addItem(player, ItemId.brocade, 13);
  const before = await ask(FashionRequest.open);
  // The list starts with fashion 1, so the indexes 0, 1 and 4 stand for the fashions 1, 2 and 5.
  expect([before[0], before[1], before[4]]).toEqual([FashionState.ready, FashionState.locked, FashionState.ready]);

  const usual = portraitOf(player).yifu;
  const health = attributesOf(player).Live;
  // Wearing a fashion that is not owned yet must leave the look alone.
  await ask(FashionRequest.wear, sailor);
  expect(portraitOf(player).yifu).toBe(usual);
  // Asking twice must not charge twice: 13 brocade fall by 6 to 7, where a second charge would
  // leave 1. Fashion 2 is still locked and 99 has no row, so both are refused without a cost.
  for (const fashion of [sailor, sailor, brocaded, brocaded, 2, 99]) await ask(FashionRequest.activate, fashion);
  expect(countOf(player, ItemId.brocade)).toBe(7);
  expect(attributesOf(player).Live).toBeGreaterThan(health);

  expect((await ask(FashionRequest.wear, sailor))[0]).toBe(FashionState.worn);
  expect(last(Msg.playwaiguan).yifu).toBe(fashionLookId(sailor, player.role.job));
  // A look id is no fashion number, but restoring pays no heed to the id and takes off whatever is
  // worn.
  await ask(FashionRequest.restore, fashionLookId(sailor, player.role.job));
  expect(last(Msg.playwaiguan).yifu).toBe(usual);
});

test('a title is won, looked at and worn; one of a day is taken off when its time is up', async () => {
  const { clock, game, player, heard, last } = begin(12);
  const ask = async (type: TitleRequest, order: TitleKind, id = 0) => {
    await game.answer(player, new Msg.title_func({ type, order, id }));
    return last(Msg.title_ret).dataTab;
  };
  const [newcomer] = await ask(TitleRequest.list, TitleKind.normal);
  expect(newcomer).toMatchObject({ id: 80001, state: TitleState.active, redpoint: 1, sytime: 0 });
  const lists = () => heard.filter((message) => message instanceof Msg.title_ret).length;
  const before = lists();
  await ask(TitleRequest.select, TitleKind.normal, newcomer.id);
  // Selecting sends no list, so ask has returned the old one here, and the cleared red point is
  // seen with the next request.
  expect(lists()).toBe(before);
  // Title 80008 is not won, so the request gives a list but changes nothing that is worn.
  expect((await ask(TitleRequest.wear, TitleKind.normal, 80008))[0]).toMatchObject({ redpoint: 0 });
  expect(portraitOf(player).title).toBe(0);

  player.did('strikeBoss', 3);
  const [hunter] = await ask(TitleRequest.wear, TitleKind.timed, 81001);
  expect(hunter).toMatchObject({ state: TitleState.worn, sytime: 24 * 3600 });
  expect(last(Msg.playwaiguan).title).toBe(81001);
  // Exactly the full time passes, which is already enough, since a title ends once its end is no
  // later than now. The look then gives the check for changes its turn.
  clock.advance(24 * hour);
  game.look(player);
  expect(last(Msg.playwaiguan).title).toBe(0);
  // The timed list comes without being asked for, because it was the one opened last.
  expect(last(Msg.title_ret).dataTab[0]).toMatchObject({ id: 81001, state: TitleState.locked, sytime: 0 });
});
