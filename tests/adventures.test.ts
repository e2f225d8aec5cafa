/*
 * Plays two adventures through the game's own dialogs, as a player of level 70: the maze, and the
 * copies of the day. Each test taps its way to a place, fights, and reads the counter shown there
 * to see what a victory or a defeat has changed. The steps build on each other, so their order
 * matters.
 */
import { beforeEach, test } from 'vitest';
import type { DialogMgr } from '../src/framework/dialogs';
import { begin, fight, player, share } from './journey';

/**
 * Only the type is imported. The value is a global of the page, so a function that names it has to
 * run there.
 */
declare const GF: { DialogMgr: typeof DialogMgr };

beforeEach(() => begin({ lv: 70 }));

test('the maze is entered by its door, and floor follows floor until one is lost', async () => {
  await player.tap('DialogMain', 'n14.n0');
  await player.isIn('InnerScene');
  await player.tap('DialogInnerCity', 'n49.n0');
  await player.reads('DialogMaze', 'n47', '当前层数:1');
  await player.tap('DialogMaze', 'n43.n7');
  await player.tap('DialogAlert', 'n9');
  await fight();
  await player.tapAway('Dialogtongyonghuode');
  await player.reads('DialogMaze', 'n47', '当前层数:2');
  await player.tap('DialogMaze', 'n43.n7');
  // After a defeat the counter must still show floor 2, where the victory before had raised it
  // from 1.
  await fight(false);
  await player.isIn('InnerScene');
  await player.reads('DialogMaze', 'n47', '当前层数:2');
  await player.until(
    'the hall',
    () => !GF.DialogMgr.Instance.elementVisiable('DialogMaze', undefined, 'n46'),
    undefined,
  );
  await player.tap('DialogMaze', 'n1');
  await player.tap('DialogMain', 'n12.n0');
  await player.isIn('MainCityScene');
});

const challengeCopy = () => player.tap('DialogDailyCopy', 'n43[0].n5');

test('the copies of the day are won and lost, and one more is bought when none is left', async () => {
  await player.tap('DialogMain', 'n14.n1');
  await player.isIn('MainCityScene');
  await player.visit('每日副本');
  await challengeCopy();
  await fight(false);
  await player.reads('DialogDailyCopy', 'n44', '挑战次数:3/3');
  // With two of three attempts used, the next victory brings the counter to 0/3. The defeat before
  // had left it at 3/3.
  share('dailyCopyToday').used = 2;
  await challengeCopy();
  await fight();
  await player.tapAway('Dialogtongyonghuode');
  await player.reads('DialogDailyCopy', 'n44', '挑战次数:0/3');
  // With no attempt left, this brings up a question instead of a fight, and the answer raises the
  // counter to 1/3.
  await challengeCopy();
  await player.tap('DialogAlert', 'n8');
  await player.reads('DialogDailyCopy', 'n44', '挑战次数:1/3');
});
