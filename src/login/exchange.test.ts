import { expect, test, vi } from 'vitest';
import { GameCommonFunc } from '../common/game';
import { plainClock } from '../engine/clock';
import { BaseScene, SceneMgr } from '../framework/scenes';
import '../framework/testScreens';
import { playAs } from './exchange';

class LoginScene extends BaseScene {}

test.each([
  ['nothing leads on', false, 1],
  ['the first scene still loads', true, 0],
])('half a minute without a first scene offers a new login, unless it loads: %s', async (_, loading, times) => {
  const offered = vi.spyOn(GameCommonFunc, 'offerRelogin').mockReset();
  Object.assign(SceneMgr.Instance, { curScene: new LoginScene(), loading });
  await playAs({ name: 'anna', sex: 1, job: 1, oid: '1' });
  plainClock.advance(30_000);
  expect(offered).toHaveBeenCalledTimes(times);
});
