/*
 * Checks when a cart may be robbed and what one robbery brings. Each row after the first spoils a
 * single condition of a robbery that would otherwise succeed; the first row goes on to settle the
 * fight and unload the cart.
 */
import { expect, test } from 'vitest';
import type { Person } from '../data/people';
import { BattlefieldRound, honourOf } from './battlefieldRound';

test.each([
  ['on the open road', {}, {}, true],
  ['in the pit', { cell: { x: 33, y: 36 } }, {}, false],
  ['in the camp', { cell: { x: 16, y: 36 } }, {}, false],
  ['with a cart of his own', {}, { load: 10 }, false],
  ['while he rests', {}, { restsUntil: 2 }, false],
  ['while the other has just been fought', { safeUntil: 2 }, {}, false],
])('an opponent %s can stop a cart or not', (_, ofOwner, ofRobber, expected) => {
  const round = new BattlefieldRound(0, 10);
  const [owner, robber] = [1, 2].map((side) => round.join({ oid: String(side) } as Person, side));
  Object.assign(owner, { cell: { x: 22, y: 36 }, load: 15 }, ofOwner);
  Object.assign(robber, { cell: owner.cell }, ofRobber);
  expect(round.canRob(robber, owner, 1)).toBe(expected);
  if (!expected) return;
  round.settle(robber, owner, 1);
  round.unload(robber);
  // The load of 15 gives floor(15 / 5) = 3, and the one kill adds 3.
  expect([round.scores, honourOf(robber), owner.load]).toEqual([{ 1: 0, 2: 15 }, 6, 0]);
});
