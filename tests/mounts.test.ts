/*
 * Follows a mount from its card in the bag to a ride through the city, then changes the look of
 * the hero's weapon. The hero is played in the page, while bert, a client without a browser, hears
 * what the server tells others about him. Speed is measured by walking the same way twice on the
 * game's clock, first on foot and then mounted.
 */
import { expect, test } from 'vitest';
import { looksUntil } from '../content/tables/ancientWeapons';
import { mountLooks } from '../content/tables/mounts';
import { inBag } from '../server/data/items';
import { TestClient } from '../server/testing/testClient';
import { ItemId } from '../src/constants/items';
import { MapId } from '../src/constants/maps';
import type { Clock } from '../src/engine/clock';
import type { EventSystem } from '../src/framework/events';
import type { SceneMgr } from '../src/framework/scenes';
import type { MainCityScene } from '../src/mainCity/city';
import { Msg } from '../src/net/messages';
import { begin, player, server, share } from './journey';

declare const GF: { EventSystem: typeof EventSystem; SceneMgr: typeof SceneMgr; gameClock: Clock };

const deer = mountLooks.find(({ card }) => card?.id === ItemId.deerCard)!;
const tab = 'n8';

/** Bert stands in the city, and sees how others look. */
async function letBertWatch() {
  const bert = await TestClient.enter(server, 'bert');
  await bert.ask(new Msg.mapmove({ mapid: MapId.mainCity, x: 61, y: 47 }), Msg.mapmoveRet);
  await bert.ask(new Msg.sceneready(), Msg.playmoveRet);
  // This takes the first player who is not bert, so the hero has to be in the game already.
  const [{ role }] = [...server.players.values()].filter(({ role }) => role.name !== 'bert');
  const news = () => bert.heard.filter((one): one is Msg.playmoveRet => one instanceof Msg.playmoveRet);
  // The messages are searched anew at each call, from the latest back, so the result follows the
  // hero's changes and is undefined until bert has heard of him.
  return () => news().findLast(({ mubiao }) => mubiao?.oid === role.oid)?.mubiao;
}

/** How long the hero takes for a certain way through the city, on the game's clock. */
const walk = () =>
  player.page.evaluate(() => {
    const { palyerDictionary, playerID, map } = GF.SceneMgr.Instance.curScene as MainCityScene;
    const { gameObject: hero } = palyerDictionary.get(playerID)!;
    const events = GF.EventSystem.Instance.GameEvent;
    // Both walks start from the same square, else their times could not be compared.
    events.dispatch('warpTOPositon', { gridX: 50, gridY: 47 });
    const begun = GF.gameClock.now;
    events.dispatch('moveToPos', {
      perX: (hero.x + 560) / map.mapPixelWidth,
      perY: (hero.y - 20) / map.mapPixelHeight,
    });
    // NaN differs from every number, so the first step is always taken. The loop ends after a step
    // of 100 that leaves x as it was, and that step is counted in both walks.
    for (let last = Number.NaN; hero.x !== last; ) {
      last = hero.x;
      GF.gameClock.advance(100);
    }
    return GF.gameClock.now - begun;
  });

test('a mount called with a card grows, takes on its look and carries the hero faster; others see it, and his new weapon', async () => {
  await begin({
    lv: 45,
    things: [
      { id: ItemId.deerCard, num: 1 },
      { id: ItemId.mountSoul, num: 5 },
      { id: ItemId.armsEssence, num: 1 },
    ],
    shares: { unlocking: { byDay: [6] }, progress: { stage: 100 }, ancientWeapon: { lv: 5, exp: 10 } },
  });
  const mount = () => share<{ lv: number; look: number; isRidden: boolean }>('mount');
  const [hero] = server.players.values();
  const card = inBag(hero).find(({ id }) => id === ItemId.deerCard)!;
  await player.tap('DialogMain', 'n9.n27.n3');
  // Places in the bag count from 1 and the grid from 0: a card at place 3 is tapped at grid[2].
  await player.tap('DialogBag', `grid[${card.pos - 1}]`);
  await player.tap('DialogZuoQiTIPS', 'n27');
  await player.tap('DialogMount', 'n17');
  await expect.poll(() => mount().lv).toBe(2);
  await player.tap('DialogMount', 'n4');
  await player.tap('DialogMountHuanHua', tab);
  await player.tap('DialogMountHuanHua', 'n10[0]');
  await player.tap('DialogMountHuanHua', 'n12');
  await expect.poll(() => mount().look).toBe(deer.id);
  await player.tap('DialogMountHuanHua', 'n1');
  await player.tap('DialogMount', 'n1');
  await player.tap('DialogBag', 'close');

  await player.tap('DialogMain', 'n14.n1');
  await player.isIn('MainCityScene');
  // Bert comes once the hero is in the city, and before anything about him changes there.
  const seen = await letBertWatch();
  const onFoot = await walk();
  await player.tap('DialogMain', 'n9.n27.n22');
  await player.tap('DialogMount', 'n5');
  await player.reads('DialogMount', 'n6', deer.name);
  await expect.poll(seen).toMatchObject({ ma: deer.id, sudu: 221 });
  await player.tap('DialogMount', 'n1');
  // If the way took 4000 on foot, it must take less than 3600 on the deer.
  expect(await walk()).toBeLessThan(0.9 * onFoot);

  const [, found] = looksUntil(6, hero.role.job);
  await player.tap('DialogMain', 'n9.n27.n21');
  await player.tap('DialogGuDaiBingZhuang', 'n11');
  await player.reads('DialogGuDaiBingZhuang', 'n10', found.name);
  await player.tap('DialogGuDaiBingZhuang', 'n15');
  // Bert's latest news may still be from before the change, so it is asked for until the new
  // weapon shows.
  await expect.poll(() => seen()?.wuqi).toBe(found.featureid);
});
