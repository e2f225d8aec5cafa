/*
 * Plays one battle in a real page, from the main dialog to the reward screen, while the test
 * steers the server beside it. The hero has no path of his own to follow: one function, run inside
 * the page, works out where to tap next, and a loop taps there until the score rises. After that
 * the server is moved ahead to end the battle, and the reward is checked both on the screen and in
 * the server's share.
 */
import { expect, test } from 'vitest';
import { camps, mines } from '../src/constants/battleground';
import type { DialogMgr } from '../src/framework/dialogs';
import type { SceneMgr } from '../src/framework/scenes';
import type { Label } from '../src/ui/label';
import { begin, player, server, share } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr; SceneMgr: typeof SceneMgr };

interface Field {
  player?: { gameObject: { x: number; y: number } };
  hasCart: boolean;
  camera: { rect: { x: number; y: number } };
}

/** Where to tap on the way to that cell: on it, or as far towards it as the screen lets one see. */
function wayTo([mine, camp]: { x: number; y: number }[]) {
  // The body runs inside the page, so it can use its argument, its own locals and the page's
  // globals, but no constant of this module.
  const { curScene, curSceneName, loading } = GF.SceneMgr.Instance;
  const field = curScene as unknown as Field;
  if (curSceneName !== 'ZhanchangScene' || loading || !field.player) return undefined;
  const { gameObject: hero } = field.player;
  const goal = field.hasCart ? camp : mine;
  const { rect } = field.camera;
  const within = (value: number, least: number, most: number) => Math.min(Math.max(value, least), most);
  // Time that runs ahead leaves the server behind: whoever is too far from the mine for it steps back, and comes again.
  const back = goal === mine && Math.hypot(mine.x * 56 - hero.x, mine.y * 40 - hero.y) < 80 ? 200 : 0;
  // Cells are 56 by 40 pixels. With the camera at x 1000, column 30 lies at 1680 - 1000 = 680 and
  // is tapped as it is; column 60 would lie at 2360 and becomes 900, a step in the right
  // direction.
  return { x: within(goal.x * 56 - rect.x - back, 300, 900), y: within(goal.y * 40 - rect.y, 230, 460) };
}

const number = (name: string) =>
  player.page.evaluate((name) => {
    const label = GF.DialogMgr.Instance.getElemenmt('DialogZhanchangMian', undefined, name) as Label | null;
    return Number(label?.text);
  }, name);

/** Whoever is robbed on his way fights, and goes on. */
async function bringHome(side: number) {
  // As long as the label is not there the score is NaN. Written as a negated comparison, the
  // condition keeps the loop going then, where "score <= 0" would end it.
  while (!((await number('score')) > 0)) {
    const scene = await player.page.evaluate(() => GF.SceneMgr.Instance.curSceneName);
    if (scene === 'MainCityScene') throw new Error('The battle was over before he had brought anything home');
    const way = await player.page.evaluate(wayTo, [mines[side === 1 ? 1 : 5], camps[side]]);
    if (way) await player.tapAt(way);
    await player.wait(1600);
  }
}

test('a hero goes to the battlefield, brings ore home, and hears in the city what the battle was worth', async () => {
  await begin({ lv: 30 });
  await player.tap('DialogMain', 'n10.n22.n2');
  await player.tap('DialogJRzhanchang', 'rules');
  await player.tap('DialogZhanchangguize', 'close');
  server.control.do('battlefield', 0);
  await player.tap('DialogJRzhanchang', 'enter');
  await player.isIn('ZhanchangScene');
  await bringHome(1);
  await player.tap('DialogZhanchangMian', 'ranking');
  await player.find('DialogZCpaihangbang', 'list[0].rank');
  await player.tap('DialogZCpaihangbang', 'close');

  // This must wait until the ore is home, since the score is gone with the scene.
  server.control.do('advance', 600_000);
  await player.isIn('MainCityScene');
  await player.sees('DialogZCjiesuan');
  expect(share<{ letters: { title: string }[] }>('letters').letters[0].title).toBe('坠星战场的奖赏');
  await player.tap('DialogZCjiesuan', 'close');
});
