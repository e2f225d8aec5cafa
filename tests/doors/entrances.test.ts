/*
 * Goes through the idle fight, the city and the town, and in each of these scenes tries the
 * entrances that can be tapped there. Doors notes the ones that end elsewhere, while a set of
 * paths loses those that were seen. Both have to be empty at the end, so an entrance may be
 * missing in one scene, but not in all three.
 */
import { expect, test } from 'vitest';
import type { DialogMgr, ScreenName } from '../../src/framework/dialogs';
import type { SceneName } from '../../src/framework/scenes';
import { entrances } from '../../src/main/entrances';
import type { Control } from '../../src/ui/control';
import { enter, makeHero, openGame, player, server } from '../journey';
import { Doors } from './doors';

declare const GF: { DialogMgr: typeof DialogMgr };

const hour = 3_600_000;

type Entrance = [dialog: string, path: string, screen: ScreenName];
/** The hero belongs to no guild. */
const instead: Partial<Record<ScreenName, ScreenName>> = { DialogGuild: 'DialogJoinGuild' };
const all: Entrance[] = [
  ...entrances.map(({ path, dialog }): Entrance => ['DialogMain', path, instead[dialog] ?? dialog]),
  ['DialogPlayerInfo', 'recharge', 'Dialogchongzhi'],
  ['DialogPlayerInfo', 'settings', 'DialogGameCommonSetting'],
  ['DialogMainChat', 'chat', 'DialogChat'],
];

/**
 * Runs in the page, so it can use nothing but its argument and GF. One hidden or disabled parent,
 * however far up, is enough to say no.
 */
const canBeTapped = ([dialog, path]: string[]) => {
  let control: Control | undefined = GF.DialogMgr.Instance.getElemenmt(dialog, undefined, path) ?? undefined;
  if (!control) return false;
  for (; control; control = control.parent as Control | undefined)
    if (!control.visible || !control.enabled) return false;
  return true;
};

/** For what shows only while it is needed: something was missed, a second hero is there, and the first has no soldiers. */
const needs = { recall: { day: 1 }, secondRole: { job: 1, sex: 1 }, army: { troops: {}, deployed: 0 } };

test('every entrance of the main screen leads to its screen, in each scene where it stands', async () => {
  await openGame();
  // The table is laid.
  server.control.do('advance', 3.5 * hour);
  await makeHero('anna', { lv: 66, shares: needs });
  await enter('anna');
  const doors = new Doors();
  const unseen = new Set(all.map(([, path]) => path));
  const tryAll = async (scene: SceneName) => {
    for (const [dialog, path, screen] of all) {
      // Asked once, without waiting: what can't be tapped at this moment is passed over in this
      // scene.
      if (!(await player.page.evaluate(canBeTapped, [dialog, path]))) continue;
      unseen.delete(path);
      await doors.lead(`${path} in ${scene}`, () => player.tap(dialog, path), { scene, screen });
    }
  };
  // The later scenes are reached by a tap from the one before, so the order matters.
  await player.isIn('AutoFightScene');
  await tryAll('AutoFightScene');
  await doors.lead('n14.n1', () => player.tap('DialogMain', 'n14.n1'), {
    scene: 'MainCityScene',
    screen: 'DialogMain',
  });
  await tryAll('MainCityScene');
  await doors.lead('n12.n0', () => player.tap('DialogMain', 'n12.n0'), { scene: 'InnerScene', screen: 'DialogMain' });
  await tryAll('InnerScene');
  expect(doors.faults).toEqual([]);
  expect([...unseen]).toEqual([]);
});
