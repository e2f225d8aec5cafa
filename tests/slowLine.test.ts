/*
 * Counts how often the page changes scenes when a player taps faster than the server answers.
 * `follow` wraps the scene change inside the page, and `tapInHaste` holds back the server's
 * answers until the last tap is made. `follow` has to run before the first hasty taps, or their
 * changes are missed.
 */
import { expect, test } from 'vitest';
import type { SceneMgr } from '../src/framework/scenes';
import type { Message } from '../src/net/schema';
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
    // Written down when asked for, not when loaded, so a second request for the same scene shows
    // up too.
    places.push(name);
    return change.call(Instance, name, ...rest);
  };
}

/** So fast that nothing of it is answered before the last tap. */
async function tapInHaste(...places: { x: number; y: number }[]) {
  const [hero] = server.players.values();
  const { send } = hero;
  const late: Message[] = [];
  Object.assign(hero, { send: (answer: Message) => late.push(answer) });
  for (const { x, y } of places) await player.page.mouse.click(x, y, { delay: 50 });
  // The real `send` is back before the held answers go out, in their old order.
  Object.assign(hero, { send });
  for (const answer of late) send(answer);
}

test('impatient taps load each place once, and a fight that was asked for is fought', async () => {
  await begin({ lv: 20 });
  const city = await player.find('DialogMain', 'n14.n1');
  await player.page.evaluate(follow);
  await player.tap('DialogMain', 'n24.n7');
  const [fight, close] = [await player.find('DialogChallenge', 'n22'), await player.find('DialogChallenge', 'n30')];
  await tapInHaste(fight, close, city, city);
  await player.sees('DialogFight');
  server.control.do('flee');
  await player.isIn('AutoFightScene');

  await player.find('DialogMain', 'n14.n1');
  await tapInHaste(city, city, city);
  await player.isIn('MainCityScene');
  // Whatever else was asked for would have been answered by now.
  await player.wait(3000);
  // Of seven taps, the two on the city before the fight load nothing and the three after it load
  // one scene.
  expect(await player.page.evaluate(() => places)).toEqual(['BattleScene', 'AutoFightScene', 'MainCityScene']);
});
