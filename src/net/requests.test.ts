import { beforeEach, expect, test, vi } from 'vitest';
import { MapId } from '../constants/maps';
import { plainClock } from '../engine/clock';
import { echo, hear, refuse, sent, tips } from '../framework/testScreens';
import { ask, NetEngine, send } from './engine';
import { Msg } from './messages';
import { isAwaited } from './requests';

const engine = NetEngine.Instance;

beforeEach(() => engine.close());

test.each<[end: string, told: number, come: () => void]>([
  ['its answer', 0, () => hear(new Msg.baoshiRet())],
  ['the echo, whether it was refused or has no answer', 0, echo],
  ['silence', 1, () => plainClock.advance(8000)],
  ['a lost connection', 0, () => engine.close()],
])('a tap counts once until the end of its waiting: %s', (_, told, come) => {
  const button = { waits: false };
  const tap = () => ask(new Msg.baoshi({ id: '5', typeb: 1 }), 'baoshiRet', button);
  tap();
  tap();
  hear(new Msg.qianghuaRet());
  for (const Tip of [Msg.cuowutishi, Msg.tongyongtishi]) hear(new Tip({ text: '背包已满' }));
  expect(sent).toHaveLength(1);
  expect(button.waits).toBe(true);
  come();
  expect(button.waits).toBe(false);
  tap();
  expect(sent).toHaveLength(2);
  echo();
  plainClock.advance(8000);
  expect(tips).toHaveLength(told);
});

test('a screen that is opened anew asks for its contents, and waits for the answer that is under way', () => {
  const [former, present] = [1, 2].map(() => ({ waits: false }));
  const [look, pay] = [0, 1].map((type) => new Msg.qianghua({ type }));
  for (const screen of [former, present]) {
    send(look, 'qianghuaRet');
    ask(pay, 'qianghuaRet', screen);
  }
  expect([sent, present.waits]).toEqual([[look, pay, look], true]);
  hear(new Msg.qianghuaRet());
  echo();
  expect(present.waits).toBe(false);
});

test('an echo ends its own waiting and no other', () => {
  const buttons = [1, 2, 3].map(() => ({ waits: false }));
  ask(new Msg.hanghuigonggaoxiougai({ text: '周六打龙' }), [], buttons[0]);
  ask(new Msg.hanghuijuanxian({ type: 1, num: 100 }), [], buttons[1]);
  ask(new Msg.qianghua(), 'qianghuaRet', buttons[2]);
  const stillWait = () => buttons.map(({ waits }) => waits);
  echo(-2);
  expect(stillWait()).toEqual([true, false, true]);
  echo(-3);
  expect(stillWait()).toEqual([false, false, true]);
});

test('a plot that was tapped before the whole field also waits for the field', () => {
  const field = [1, 2].map(() => ({ waits: false }));
  const harvest = (leixing: number, plots: typeof field) =>
    ask(new Msg.nongchangmianban({ leixing }), 'nongchangmianbanRet', plots);
  harvest(1, field.slice(0, 1));
  harvest(2, field);
  const answer = () => {
    hear(new Msg.nongchangmianbanRet());
    return field.map(({ waits }) => waits);
  };
  expect([answer(), answer()]).toEqual([
    [true, true],
    [false, false],
  ]);
});

test('that the line is silent is told once for all that was asked until then', () => {
  for (const pos of [1, 2, 3, 4]) {
    ask(new Msg.posjingtong({ type: 1, pos }), 'posjingtongret');
    plainClock.advance(3000);
  }
  plainClock.advance(8000);
  expect(tips).toHaveLength(2);
});

test('late isn’t lost: where the server echoes, the player is told after 8 s, and his tap counts until it comes', () => {
  hear(new Msg.qianduanshujuquRet());
  const button = { waits: false };
  const tap = () => ask(new Msg.qianghua(), 'qianghuaRet', button);
  tap();
  plainClock.advance(9000);
  tap();
  expect([tips.length, sent.length, button.waits]).toEqual([1, 1, true]);
  hear(new Msg.qianghuaRet());
  tap();
  expect(sent).toHaveLength(2);
});

test('what may take the server longer is open for a while beyond the echo, unless it was refused', () => {
  const askForWay = () => ask(new Msg.mapmove({ mapid: 1 }), 'mapmoveRet', undefined, 1000);
  askForWay();
  hear(new Msg.mapmoveRet({ mapid: MapId.none }));
  echo();
  plainClock.advance(900);
  expect(isAwaited('mapmoveRet')).toBe(true);
  plainClock.advance(100);
  expect(isAwaited('mapmoveRet')).toBe(false);
  expect(tips).toEqual([]);
  askForWay();
  refuse();
  expect(isAwaited('mapmoveRet')).toBe(false);
});

test('whatever was sent, a server that says nothing more is noticed, and one that only has no answer to it is not', () => {
  const callOut = vi.mocked(engine.callOut).mockClear();
  send(new Msg.clickMapBtn());
  plainClock.advance(20_000);
  expect(callOut, 'before the game').not.toHaveBeenCalled();

  hear(new Msg.qianduanshujuquRet());
  for (const answers of [true, false]) {
    send(new Msg.clickMapBtn());
    plainClock.advance(3000);
    expect(callOut).toHaveBeenCalledTimes(answers ? 1 : 2);
    if (answers) echo();
    plainClock.advance(8000);
    expect(tips).toHaveLength(answers ? 0 : 1);
  }
});
