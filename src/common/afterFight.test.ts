/*
 * Checks whether a delayed fight result still appears when something happens one millisecond
 * before it is due.
 */
import { expect, test } from 'vitest';
import { DataBattle } from '../data/battle';
import { gameClock } from '../engine/clock';
import { DataMgr, model } from '../framework/data';
import { Msg } from '../net/messages';
import { afterFight } from './afterFight';

test('a result is shown after its own fight, never during the next one or at the login', () => {
  const battle = model(DataBattle);
  const shown: string[] = [];
  const fight = () => battle.setData(new Msg.tiaozhanguankaRet());
  const later = {
    nothing: () => {},
    left: () => battle.clear(),
    'next fight': fight,
    relogin: () => DataMgr.Instance.clear(),
  };
  // The rounds share one battle model and one clock. A new fight puts another object in place of
  // the first, and a relogin drops the timer, so neither name is pushed.
  for (const [name, happens] of Object.entries(later)) {
    fight();
    afterFight(4000, () => shown.push(name));
    gameClock.advance(3999);
    happens();
    gameClock.advance(1);
  }
  expect(shown).toEqual(['nothing', 'left']);
});
