/*
 * Walks through the city in a real page: to an NPC by way of the small map, through a crowd to a
 * chosen cell, and back out when the map can't be loaded. Before each test the page's tips are
 * tapped, so that a text can be found in a list even after it has left the screen.
 */
import { beforeEach, expect, test } from 'vitest';
import type { DialogMgr } from '../src/framework/dialogs';
import type { SceneMgr } from '../src/framework/scenes';
import type { TipsManager } from '../src/framework/tips';
import type { MainCityScene } from '../src/mainCity/city';
import { begin, player, server } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr; SceneMgr: typeof SceneMgr; TipsManager: typeof TipsManager };

beforeEach(async () => {
  await begin({ lv: 66 });
  // Has to follow the start of the game, since both the list and the changed method live in the
  // page and would be lost with it.
  await player.page.evaluate(() => {
    const tips: string[] = [];
    Object.assign(globalThis, { tips });
    const { Instance } = GF.TipsManager;
    const show = Instance.addTips;
    Instance.addTips = (text) => {
      tips.push(String(text));
      // Taken off its object, the method would lose its "this", so the call hands it back.
      show.call(Instance, text);
    };
  });
});

const reads = (tip: string) =>
  player.until(`the tip ${tip}`, (tip) => (globalThis as unknown as { tips: string[] }).tips.includes(tip), tip);

async function enterCity() {
  await player.tap('DialogMain', 'n14.n1');
  await player.isIn('MainCityScene');
}

test('the small map leads to an NPC, who offers what he has', async () => {
  await enterCity();
  await player.visit('战役');
  await player.sees('DialogZhanyi');
});

test('the hero finds his way through a crowd', async () => {
  server.control.do('crowd', 25);
  await enterCity();
  // The 25 of the crowd and the hero himself.
  const goal = await player.until('the crowd', wayThroughCrowd, 26);
  await player.tapAt(goal);
  await player.until('the hero there', isThere, goal.cell);
});

/** Some cells away, in the middle of the screen, where no button is, and not before the clouds let taps through. */
function wayThroughCrowd(people: number) {
  const { palyerDictionary, camera, map } = GF.SceneMgr.Instance.curScene as MainCityScene;
  const { x, y } = camera.rect;
  // With the camera at 1000, 200 the row is 500 / 40, rounded up to 13, and the column 1700 / 56,
  // rounded up to 31. If that cell is blocked, the search goes left along the row until one is
  // free.
  const row = Math.ceil((y + 300) / 40);
  let column = Math.ceil((x + 700) / 56);
  while (!map.grid.isWalkable(column, row)) column--;
  // Taps 20 pixels left of and above the point where the hero is to stand: for cell 31, 13 that is
  // 716, 300 on the screen.
  const goal = { x: column * 56 - x - 20, y: row * 40 - y - 20, cell: [column, row] };
  const clouds = GF.DialogMgr.Instance.getElemenmt('DialogTransition', undefined, 'n0');
  return palyerDictionary.size === people && !clouds?.touchable ? goal : undefined;
}

function isThere([column, row]: number[]) {
  const { palyerDictionary, playerID } = GF.SceneMgr.Instance.curScene as MainCityScene;
  const { x, y } = palyerDictionary.get(playerID)!.gameObject;
  // Only an exact match counts, so a hero who is merely passing near the cell has not arrived.
  return x === column * 56 && y === row * 40;
}

test('a map that is not to be had leads back, and the next time it is asked for again', async () => {
  // Fails a single request. The second visit below gets the real map, provided that the page asks
  // for it again.
  await player.page.route('**/map/1000/1000.bin', (route) => route.fulfill({ status: 404 }), { times: 1 });
  await player.tap('DialogMain', 'n14.n1');
  await reads('前方道路不通，请稍后再试');
  await player.isIn('AutoFightScene');
  // The crash reports hear of it, too.
  expect(player.problems.splice(0)).toEqual([expect.stringContaining('map/1000/1000.bin')]);
  await enterCity();
});
