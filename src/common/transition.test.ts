import { expect, test } from 'vitest';
import { DialogMgr } from '../framework/dialogs';
import { registerScreen } from '../framework/testScreens';
import type { Button } from '../ui/button';
import { givePackage, middleOf, openStage, touch } from '../ui/fixtures';
import { createComponent } from '../ui/packages';
import { uiRoot } from '../ui/root';
import { DialogTransition } from './transition';

test('a hurried tap through parting clouds misses what has come under the finger', async () => {
  await openStage();
  await givePackage({ Plain: { kind: 'button' } });
  registerScreen('DialogTransition', 'Loding.Dialogyun', DialogTransition);
  const taps: string[] = [];
  const put = (name: string) =>
    uiRoot.addChild(createComponent('Test', 'Plain') as unknown as Button).onClick(() => taps.push(name), taps);
  const toTown = put('to the town');
  const place = middleOf(toTown);
  await touch(place);
  uiRoot.removeChild(toTown);
  put('to the city');
  await DialogMgr.Instance.showDialog('DialogTransition');
  const clouds = DialogMgr.Instance.getDlg('DialogTransition')!.root!;
  await expect.poll(() => clouds.getChild('n0').touchable, { timeout: 5000 }).toBe(false);
  await touch(place);
  expect(taps).toEqual(['to the town']);
  await new Promise((done) => setTimeout(done, 1000));
  await touch(place);
  expect(taps).toEqual(['to the town', 'to the city']);
});
