import { expect, test, vi } from 'vitest';
import { GameDBCfg } from '../data/tables';
import { plainClock } from '../engine/clock';
import { isMeant } from '../ui/touch';
import { Talk, type TalkView } from './talk';

test('a tap for one more line, when there was none, opens nothing that lies beneath', () => {
  vi.spyOn(plainClock, 'advance').mockImplementation(() => {});
  const lines = ['灯亮了。', '快去吧！'].map((text) => ({ pos: 3, text }));
  Object.assign(GameDBCfg.Instance, { poltJson: { 1: { ShowText: JSON.stringify(lines) } } });
  const bust = { setPivot: () => bust };
  const onEnd = vi.fn();
  const talk = new Talk(1, { left: {}, right: bust, name: {}, text: {} } as unknown as TalkView, onEnd);

  const arrow = { x: 1000, y: 600 };
  const tapAfter = (ms: number, target: object) => {
    plainClock.now += ms;
    return isMeant(arrow, target);
  };
  for (const _ of lines) {
    expect(tapAfter(1200, talk)).toBe(true);
    talk.next();
  }
  expect(onEnd).toHaveBeenCalledOnce();
  const bag = {};
  expect([tapAfter(1200, bag), tapAfter(400, bag)]).toEqual([false, true]);
});
