import { expect, test } from 'vitest';
import { GameEventType } from '../constants/events';
import { gameClock } from '../engine/clock';
import { DialogMgr } from '../framework/dialogs';
import { raise } from '../framework/events';
import { registerScreen } from '../framework/testScreens';
import { Msg } from '../net/messages';
import { loadPackage } from '../ui/packages';
import { DialogMainChat } from './chatStrip';

const dialogs = DialogMgr.Instance;
const name = 'DialogMainChat';

test('what others say flies past, but not on into the next place', async () => {
  await Promise.all(['Common', 'Main'].map((pack) => loadPackage(`res/ui/${pack}`)));
  registerScreen(name, 'Main.ComGYliaotian', DialogMainChat);
  await dialogs.showDialog(name);
  const strip = dialogs.getDlg(name) as DialogMainChat;
  const flying = () => {
    gameClock.advance(100);
    return strip.getControl('bullets').controls.filter(({ visible }) => visible).length;
  };
  const say = (text: string) => raise(GameEventType.addDanMu, new Msg.liaotianfasongRET({ name: '鹿呦呦', text }));

  say('谁的南瓜在冲我做鬼脸？');
  say('我的。');
  expect(flying()).toBe(2);
  dialogs.hideDialog(name);
  await dialogs.showDialog(name);
  expect(flying()).toBe(0);
});
