/*
 * Tries out digging for treasure and climbing the stairs in the sky, with chance taken out of
 * both. Before a dig or a roll the test writes into the server's share what is to be found there,
 * and then checks how the page deals with it. Fights are either moved ahead until they are won or
 * lost at once by fleeing, and each time the hero has to be back where he came from with the right
 * number of tries left.
 */
import { beforeEach, expect, test } from 'vitest';
import { quiz } from '../content/tables/digging';
import type { DialogMgr } from '../src/framework/dialogs';
import type { Label } from '../src/ui/label';
import { begin, player, server, share } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr };

/**
 * What a dig can find. The cells of the stairs take the number for monsters too.
 */
const [riddle, monsters] = [1, 2];

beforeEach(async () => {
  await begin({ lv: 60, shares: { found: { what: riddle } } });
  await player.tap('DialogMain', 'n14.n1');
  await player.isIn('MainCityScene');
});

async function answer() {
  const textOf = () => {
    // The label could be read under the loading dialog, but the answer could not be tapped yet.
    if (GF.DialogMgr.Instance.dialogVisiable('DialogLoadingDlg')) return;
    return (GF.DialogMgr.Instance.getElemenmt('Dialogdati', undefined, 'n4') as Label | null)?.text;
  };
  const question = await player.until('the riddle', textOf, undefined);
  // The riddle is found by its exact text. Its answer counts from 1 and the cells from 0, so
  // answer 3 is cell 2.
  const { correctanwser } = Object.values(quiz).find(({ content }) => content === question)!;
  await player.tap('Dialogdati', `n10[${correctanwser - 1}]`);
}

test('a hero digs, answers a riddle, and fights for the next finds, to a win and to a loss', async () => {
  await player.visit('寻宝');
  await player.reads('Dialogwabao', 'n17', '5/5');
  await player.tap('Dialogwabao', 'n16');
  await player.tapAway('Dialogduihua');
  await answer();
  await player.tapAway('Dialogtongyonghuode');
  await player.reads('Dialogwabao', 'n17', '4/5');

  // Has to be set before the tap, as the dig uses it up there and then.
  share('found').what = monsters;
  await player.tap('Dialogwabao', 'n16');
  await player.tapAway('Dialogduihua');
  await player.sees('DialogFight');
  const treasure = () => share('wealth')[4];
  // The win is recognised by the growth of this number, so it is read before time is moved on.
  const before = treasure();
  const hasWon = () => {
    server.control.do('advance', 5000);
    return treasure() > before;
  };
  await expect.poll(hasWon).toBe(true);
  await player.isIn('MainCityScene');
  await player.tapAway('Dialogtongyonghuode');
  await player.reads('Dialogwabao', 'n17', '3/5');

  share('found').what = monsters;
  await player.tap('Dialogwabao', 'n16');
  await player.tapAway('Dialogduihua');
  await player.sees('DialogFight');
  server.control.do('flee');
  await player.isIn('MainCityScene');
  // A lost fight costs a dig just as a won one does: 3 become 2.
  await player.reads('Dialogwabao', 'n17', '2/5');
});

test('a hero rolls his way up the stairs in the sky, and is brought home from their end', async () => {
  await player.visit('天阶探险');
  await player.tap('DialogSkyAdventureEnter', 'n13');
  await player.isIn('SkyAdventureScene');
  await player.reads('DialogSkyAdventure', 'n2.n2', '8');
  const sky = share<{ at: number; cells: number[] }>('sky');
  // Empties all cells but the last, so that the roll sets off nothing on the way, however far it
  // goes.
  sky.cells.fill(0, 0, -1);
  await player.tap('DialogSkyAdventure', 'n2');
  await player.reads('DialogSkyAdventure', 'n2.n2', '7');
  expect(sky.at).toBeGreaterThan(0);

  // The cell before the last: with 40 cells that is index 38, and a single step leads to the end.
  sky.at = sky.cells.length - 2;
  await player.tap('DialogSkyAdventure', 'n6');
  await player.isIn('MainCityScene');
  await player.visit('天阶探险');
  await player.tap('DialogSkyAdventureEnter', 'n13');
  await player.isIn('SkyAdventureScene');
  await player.tap('DialogSkyAdventure', 'n1');
  await player.tap('DialogSkyAdventure', 'n11', 'PanelMagicRandom');
  await player.tap('DialogSkyAdventure', 'n8', 'PanelMagicRandom');
  await player.isIn('MainCityScene');
  await player.tapAway('Dialogtongyonghuode');
});

test('whoever loses a fight on the stairs is back on his cell', async () => {
  await player.visit('天阶探险');
  await player.tap('DialogSkyAdventureEnter', 'n13');
  await player.isIn('SkyAdventureScene');
  const sky = share<{ at: number; cells: number[] }>('sky');
  // Wherever the first roll leads short of the end, a fight is waiting.
  sky.cells.fill(monsters, 0, -1);
  await player.tap('DialogSkyAdventure', 'n2');
  await player.sees('DialogFight');
  // A copy of the number, taken after the roll and before the flight. The object itself may
  // change, and is compared with it at the end.
  const { at } = sky;
  server.control.do('flee');
  await player.isIn('SkyAdventureScene');
  // One of the 8 rolls is gone, and the lost fight takes no second one.
  await player.reads('DialogSkyAdventure', 'n2.n2', '7');
  expect(sky.at).toBe(at);
});
