import { expect, test } from 'vitest';
import type { SceneMgr } from '../src/framework/scenes';
import { begin, player, server } from './journey';

declare const GF: { SceneMgr: typeof SceneMgr };
declare const places: string[];

/** From now on each scene that is asked for is written down. */
function follow() {
  const places: string[] = [];
  Object.assign(globalThis, { places });
  const { Instance } = GF.SceneMgr;
  const change = Instance.changeScene;
  Instance.changeScene = (name, ...rest) => {
    places.push(name);
    return change.call(Instance, name, ...rest);
  };
}

test('impatient taps load each place once, and a fight that was asked for is fought', async () => {
  await begin({ lv: 20 });
  const [city, stage] = [await player.find('DialogMain', 'n14.n1'), await player.find('DialogMain', 'n24.n7')];
  const tap = ({ x, y }: typeof city) => player.page.mouse.click(x, y, { delay: 50 });
  await player.page.evaluate(follow);
  server.control.do('delay', 1000);

  await tap(stage);
  const [fight, close] = [await player.find('DialogChallenge', 'n22'), await player.find('DialogChallenge', 'n30')];
  for (const place of [fight, close, city, city]) await tap(place);
  await player.sees('DialogFight');
  server.control.do('flee');
  await player.isIn('AutoFightScene');

  await player.find('DialogMain', 'n14.n1');
  for (let i = 0; i < 3; i++) await tap(city);
  await player.isIn('MainCityScene');
  // Whatever else was asked for would have been answered by now.
  await player.page.waitForTimeout(3000);
  expect(await player.page.evaluate(() => places)).toEqual(['BattleScene', 'AutoFightScene', 'MainCityScene']);
});
