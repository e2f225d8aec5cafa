import { beforeEach, expect, test, vi } from 'vitest';
import { plainClock } from '../engine/clock';
import { TipsManager } from '../framework/tips';
import { ask, NetEngine, send } from './engine';
import { Msg } from './messages';

const engine = NetEngine.Instance;
const sent = vi.spyOn(engine, 'sendMsg').mockImplementation(() => {});
const tell = vi.spyOn(TipsManager.Instance, 'addTips').mockImplementation(() => {});
const hear = engine.dispatcher.dispatch.bind(engine.dispatcher);

beforeEach(() => {
  engine.close();
  sent.mockClear();
  tell.mockClear();
});

test.each<[end: string, told: number, come: () => void]>([
  ['its answer', 0, () => hear(new Msg.baoshiRet())],
  ['a refusal', 0, () => hear(new Msg.cuowutishi({ text: '背包已满' }))],
  ['silence', 1, () => plainClock.advance(8000)],
  ['a lost connection', 0, () => engine.close()],
])('a tap counts once until the end of its waiting: %s', (_, told, come) => {
  const button = { enabled: true };
  const tap = () => ask(new Msg.baoshi({ id: '5', typeb: 1 }), 'baoshiRet', button);
  tap();
  tap();
  hear(new Msg.qianghuaRet());
  expect(sent).toHaveBeenCalledTimes(1);
  expect(button.enabled).toBe(false);
  come();
  expect(button.enabled).toBe(true);
  expect(tell).toHaveBeenCalledTimes(told);
  tap();
  expect(sent).toHaveBeenCalledTimes(2);
});

test('a refusal belongs to what was asked first', () => {
  const [first, second] = [{ enabled: true }, { enabled: true }];
  ask(new Msg.baoshi(), 'baoshiRet', first);
  ask(new Msg.qianghua(), 'qianghuaRet', second);
  hear(new Msg.cuowutishi());
  expect([first.enabled, second.enabled]).toEqual([true, false]);
});

test('whatever was sent, a server that says nothing more is noticed, and one that only has no answer to it is not', () => {
  send(new Msg.clickMapBtn());
  plainClock.advance(20_000);
  expect(tell, 'before the game').not.toHaveBeenCalled();

  hear(new Msg.qianduanshujuquRet());
  for (const answers of [true, false]) {
    send(new Msg.clickMapBtn());
    plainClock.advance(3000);
    expect(sent).toHaveBeenLastCalledWith(new Msg.qianduanshujuqu({ id: 'echo' }));
    if (answers) hear(new Msg.qianduanshujuquRet({ id: 'echo' }));
    plainClock.advance(8000);
    expect(tell).toHaveBeenCalledTimes(answers ? 0 : 1);
  }
});
