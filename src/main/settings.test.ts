/*
 * Checks that a switch tapped in the settings window keeps the player's choice when a further
 * answer with the old values comes in, both on the button and in the sound engine.
 */
import { expect, test } from 'vitest';
import { handlers } from '../data/handlers';
import { DataSetting } from '../data/settings';
import { sound } from '../engine/sound';
import { model } from '../framework/data';
import { show } from '../framework/dialogs';
import { control, hear, registerHandlers, registerScreen, sent } from '../framework/testScreens';
import { Msg } from '../net/messages';
import { loadPackage } from '../ui/packages';
import { DialogGameCommonSetting } from './settings';

test('an answer to an earlier question turns no music on again', async () => {
  registerHandlers(handlers);
  await Promise.all(['Common', 'ICON'].map((name) => loadPackage(`res/ui/${name}`)));
  registerScreen('DialogGameCommonSetting', 'shezhi.Dialogshezhi', DialogGameCommonSetting);
  model(DataSetting).getSettingData();
  await show('DialogGameCommonSetting');
  const [music, close] = ['n5', 'n1'].map((name) => control('DialogGameCommonSetting', name));
  let isTapped = false;
  // `getSettingData` runs twice, above and as the window opens, hence two answers. A second tap
  // would turn the music on again.
  for (let i = 0; i < 2; i++) {
    hear(new Msg.qianduanshujuquRet({ id: sent[0].id, shuju: '-2+1-1+1' }));
    // As soon as it takes taps.
    if (!isTapped && music.touchable) music.click();
    isTapped = music.touchable;
  }
  expect([music.selected, sound.musicMuted]).toEqual([false, true]);
  close.click();
  // Music has gone from 1 to 0, while sound keeps its 1.
  expect(sent.at(-1)).toMatchObject({ shuju: '-2+0-1+1' });
});
