/*
 * Plays short journeys in the page, with time pushed ahead either on the server, by `advance`, or
 * on the page's own clock while a box is awaited. Functions given to `evaluate` and `until` run in
 * the page and see only its globals and their argument. Labels are read from the screens, but gold
 * is compared on the server.
 */
import { expect, test } from 'vitest';
import type { Clock } from '../src/engine/clock';
import type { DialogMgr } from '../src/framework/dialogs';
import type { BaseScene, SceneMgr } from '../src/framework/scenes';
import type { Label } from '../src/ui/label';
import { begin, enter, player, server, share } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr; SceneMgr: typeof SceneMgr; gameClock: Clock };

const minute = 60_000;

/**
 * A string has to match the whole label, a RegExp only a part. Both reach the page as pattern
 * text, so the flags of a RegExp are lost and a dot in a string stands for any character.
 */
const read = (dialog: string, path: string, text: string | RegExp) =>
  player.until(
    `"${text}" in ${path} of ${dialog}`,
    ([dialog, path, text]) => {
      const label = GF.DialogMgr.Instance.getElemenmt(dialog, undefined, path) as Label | null;
      return label?.text && new RegExp(text).test(label.text) && label.text;
    },
    [dialog, path, typeof text === 'string' ? `^${text}$` : text.source],
  );

test('a new hero sets out, reaches level 2 and is told what that opens', async () => {
  await begin();
  await read('DialogPlayerInfo', 'level', '1');
  server.control.do('advance', 3 * minute);
  await read('DialogPlayerInfo', 'level', '2');
  await read('DialogMain', 'n0.notable.text', /七日签到.*已开启/);
});

test('the hero comes past a treasure box, and a tap opens it', async () => {
  await begin();
  for (let box = await player.page.evaluate(walkToBox); box; box = await player.page.evaluate(walkToBox)) {
    await player.tapAt(box);
    await player.wait(200);
  }
});

/** Lets the time run until a box lies where no button covers it, or what was in the last one is shown. */
async function walkToBox() {
  const scene = GF.SceneMgr.Instance.curScene as BaseScene & { boxLayer: BaseScene };
  while (!GF.DialogMgr.Instance.dialogVisiable('Dialogtongyonghuode')) {
    const box = scene.boxLayer.children.find((child) => {
      const { x, y } = child.getGlobalPosition();
      // A box at (600, 300) is taken; one at (400, 300) is passed over until the walk brings it
      // into the range.
      return x > 420 && x < 780 && y > 260 && y < 460;
    });
    if (box) {
      const { x, y } = box.getGlobalPosition();
      return { x, y };
    }
    GF.gameClock.advance(200);
    await new Promise((done) => setTimeout(done));
  }
  return undefined;
}

test('whoever loses the connection finds an hour later what the hero has earned, to the coin', async () => {
  await begin();
  const gold = () => share('wealth')[2];
  server.control.do('hold');
  server.control.do('drop');
  await player.tap('DialogAlert', 'n8');
  await player.sees('DialogLogin');
  // The sum is taken only after the server has let the hero go, so that the hour alone makes the
  // difference.
  await expect.poll(() => server.players.size).toBe(0);
  const before = gold();
  server.control.do('advance', 60 * minute);
  await enter('anna');
  // At 72 gold a minute an hour brings 4320.
  expect(gold() - before).toBe(72 * 60);
  await read('Dialoglixianguaji', 'panel.gold', String(72 * 60));
  await read('Dialoglixianguaji', 'panel.time', /01:00:00/);
  await player.tap('Dialoglixianguaji', 'panel.claim');
  await read('DialogPlayerInfo', 'gold', /^1\.4/);
});

test('taps do not fall through the clouds that cover the way', async () => {
  await begin({ lv: 66 });
  // They stay closed as long as the city's ground is missing.
  let openCity = () => {};
  const city = new Promise<void>((done) => {
    openCity = done;
  });
  await player.page.route('**/map/1000/**', (route) => city.then(() => route.continue()));
  const { x, y } = await player.find('DialogMain', 'n14.n1');
  // Clicks directly, since `tapAt` would move the clock on at a repeated place. The point is found
  // once, as `find` would wait while something else takes the taps there.
  const tap = () => player.page.mouse.click(x, y, { delay: 30 });
  await tap();
  await tap();
  await player.sees('DialogTransition');
  for (let i = 0; i < 5; i++) await tap();
  openCity();
  // While a scene loads this gives `loading` and not the name, so the poll cannot end too early.
  const scene = () => player.page.evaluate(() => GF.SceneMgr.Instance.loading || GF.SceneMgr.Instance.curSceneName);
  await expect.poll(scene).toBe('MainCityScene');
  // Leaves time for a tap that fell through to lead out of the city again.
  await player.wait(1500);
  expect(await scene()).toBe('MainCityScene');
});
