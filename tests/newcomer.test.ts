/*
 * Plays the opening in a real page, with the line slowed before the follower sets off, and then
 * reads the level from the hero's own screen.
 */
import { expect, test } from 'vitest';
import type { DialogMgr } from '../src/framework/dialogs';
import type { Label } from '../src/ui/label';
import { Follower, lastTalk, setOut } from './follower';
import { player, server } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr };

/**
 * Runs inside the page, so it can reach the global `GF` but nothing of this module.
 */
const levelOfHero = () => {
  const level = GF.DialogMgr.Instance.getElemenmt('DialogPlayerInfo', undefined, 'level') as Label;
  return Number(level.text);
};

test('a newcomer on a slow line follows nothing but pointer and quests, from the wreck to level 10', {
  timeout: 900_000,
}, async () => {
  await setOut();
  await player.sees('DialogGuidePlot');
  server.control.do('delay', 300);
  await new Follower().follow(lastTalk, 800);
  expect(await player.page.evaluate(levelOfHero)).toBeGreaterThanOrEqual(10);
});
