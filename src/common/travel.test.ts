import { expect, test, vi } from 'vitest';
import { MapId } from '../constants/maps';
import { plainClock } from '../engine/clock';
import { TipsManager } from '../framework/tips';
import { endTravel, travel } from './travel';

test('a way that gets no answer says so after 15 seconds, and one that does stays silent', () => {
  const tell = vi.spyOn(TipsManager.Instance, 'addTips');
  travel({ mapid: MapId.mainCity });
  endTravel();
  plainClock.advance(20_000);
  expect(tell).not.toHaveBeenCalled();
  travel({ mapid: MapId.mainCity });
  plainClock.advance(14_000);
  expect(tell).not.toHaveBeenCalled();
  plainClock.advance(1500);
  expect(tell).toHaveBeenCalledTimes(1);
});
