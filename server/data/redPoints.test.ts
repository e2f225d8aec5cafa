import { beforeEach, expect, test } from 'vitest';
import { FuncOpenByDay, RedPoint } from '../../src/constants/functions';
import { DigRequest, MazeRequest } from '../../src/constants/modes';
import { Msg } from '../../src/net/messages';
import type { Message } from '../../src/net/schema';
import { day, minute } from '../framework/clock';
import { begin, clock, enter, game, heard, last, player } from '../testing/soloGame';
import { nextTuesday } from '../testing/testGame';

beforeEach(() => begin({ lv: 60, created: nextTuesday() }));

const ask = (request: Message) => game.answer(player, request);
const isLit = (point: RedPoint) => {
  const told = heard.filter((message) => message instanceof Msg.hongdianfasong).flatMap(({ sj }) => sj);
  return !!told.findLast(({ t }) => t === point)?.x;
};

test.each<[name: string, RedPoint, Message]>([
  ['a free quick battle', RedPoint.quickBattle, new Msg.kuaisuzhaodou({ type: 2 })],
  ['the maze', RedPoint.maze, new Msg.dixiamigongmianban({ type: MazeRequest.start, nandu: 1 })],
  [
    'an ability whose day has come',
    RedPoint.abilityUnlock,
    new Msg.gongNengYuGao({ type: 1, id: FuncOpenByDay.budui }),
  ],
])('%s calls the player until he has seen to it, and again the next day', async (_, point, deed) => {
  expect(isLit(point)).toBe(true);
  await ask(deed);
  expect(isLit(point)).toBe(false);
  clock.advance(day);
  game.look(player);
  expect(isLit(point)).toBe(true);
});

test('the next daily chest calls the player, also if he has come back in the meantime', async () => {
  await ask(new Msg.meiribaoxiangtest({ type: 2 }));
  enter(player.role);
  expect(isLit(RedPoint.dailyChest)).toBe(false);
  clock.advance(10 * minute);
  expect(isLit(RedPoint.dailyChest)).toBe(true);
  expect(last(Msg.meiribaoxiangRet)).toMatchObject({ cd: 0, bxnum: 3 });
});

test('the small map marks the scholar as long as there is something to dig for', async () => {
  const marks = async () => {
    await ask(new Msg.clickMapBtn());
    return last(Msg.clickMapBtnRet).arr;
  };
  const before = await marks();
  expect(before).toContain(21);
  for (let i = 0; i < 5; i++) {
    await ask(new Msg.wabaokaishi({ type: DigRequest.dig }));
    await ask(new Msg.wabaokaishi({ type: DigRequest.outcome }));
  }
  expect(await marks()).toEqual(before.filter((id) => id !== 21));
});
