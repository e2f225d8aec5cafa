/*
 * Opens the window of sources for an item, taps the row with the source's name, and lets Doors
 * check the screen and scene that the table gives for it.
 */
import { expect, test } from 'vitest';
import { sources } from '../../content/tables/sources';
import { Jump } from '../../src/constants/functions';
import type { DialogMgr } from '../../src/framework/dialogs';
import { begin, player } from '../journey';
import { Doors, kindsOf, sceneByScene, tapRow } from './doors';

declare const GF: { DialogMgr: typeof DialogMgr };

test('whatever can be had leads to where it is to be had', async () => {
  await begin({ lv: 66, shares: { secondRole: { job: 1, sex: 1 } } });
  const doors = new Doors();
  // Many ways lead to the campaign's levels.
  const all = kindsOf(Object.values(sources), ({ goType, name }) => (goType === Jump.campaignLevel ? 0 : name));
  // Sources with the same name count as one, and so do all levels of the campaign, under the key
  // 0. The last row of each is tried.
  for (const { name, obtainItemId, dialogName, sceneName } of sceneByScene(all, ({ sceneName }) => sceneName)) {
    const go = async () => {
      await player.page.evaluate(
        (id) => void GF.DialogMgr.Instance.showDialog('DialogObtainMaterial', null, id),
        obtainItemId,
      );
      // Rows are found by their text, so the item shown has to be one that this source belongs to.
      await tapRow(name, { dialog: 'DialogObtainMaterial', list: 'n36', label: 'n8', button: 'n3' });
    };
    await doors.lead(`source "${name}"`, go, { screen: dialogName, scene: sceneName || undefined });
  }
  expect(doors.faults).toEqual([]);
});
