import { beforeEach, test } from 'vitest';
import type { DialogMgr } from '../src/framework/dialogs';
import { begin, player } from './journey';

declare const GF: { DialogMgr: typeof DialogMgr };

beforeEach(() => begin());

const go = () => player.tap('DialogMain', 'n5.tracker.go');
const isSetOn = (quest: string) => player.reads('DialogMain', 'n5.tracker.name', quest);
const shows = (name: string) => player.page.evaluate((name) => GF.DialogMgr.Instance.dialogVisiable(name), name);

async function putAway(...names: string[]) {
  for (const name of names) {
    await player.sees(name);
    await player.page.evaluate((name) => GF.DialogMgr.Instance.destroyDialog(name), name);
  }
}

async function claim(next: string) {
  await player.tap('DialogMain', 'n5.tracker.finish');
  await putAway('Dialogtongyonghuode');
  await isSetOn(next);
}

test('the line on the main screen leads a new hero from quest to quest', async () => {
  await isSetOn('灯火之后');
  await go();
  // He enters the city, walks to the captain of the guard and is spoken to.
  await player.sees('DialogNpcDuihua');
  while (await shows('DialogNpcDuihua')) {
    await player.tap('DialogNpcDuihua', 'n6');
    await player.wait(600);
  }
  await claim('城墙外的客人');

  await go();
  await player.isIn('AutoFightScene');
  await go();
  await player.tap('DialogChallenge', 'n22');
  await player.sees('DialogFight');
  await player.isOffered(2);
  await putAway('DialogRewardUp', 'Dialogtongyonghuode');
  await claim('像个冒险者');

  await go();
  await player.sees('DialogBag');
});
