import { beforeAll, expect, test } from 'vitest';
import { GameEventType } from '../constants/events';
import { DataChat } from '../data/chat/chat';
import { DataPlayer } from '../data/player/player';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { BaseDialog, DialogSetting } from '../framework/dialog';
import { DialogMgr } from '../framework/dialogs';
import { raise } from '../framework/events';
import { SceneMgr } from '../framework/scenes';
import { pass, registerScreen, tips } from '../framework/testScreens';
import { Msg } from '../net/messages';
import { loadPackage } from '../ui/packages';
import { DialogMain } from './hub';

const dialogs = DialogMgr.Instance;

beforeAll(async () => {
  await GameDBCfg.Instance.initAllCfg(0);
  await Promise.all(['Common', 'Main', 'ICON', 'BAG', 'Guide'].map((name) => loadPackage(`res/ui/${name}`)));
  dialogs.registerUI(new DialogSetting('res/ui/Main', 'Main', 'DialogMain', 'DialogMain', () => DialogMain, 10, false));
  registerScreen('Screen', 'BAG.DialogBAG', BaseDialog);
  SceneMgr.Instance.curSceneName = 'AutoFightScene';
  await dialogs.showDialog('DialogMain');
});

const hub = () => dialogs.getDlg('DialogMain') as DialogMain;

test('each find is told, also under a window', async () => {
  await dialogs.showDialog('Screen');
  const found = new Msg.itemjianlgi({ id: 101, num: 2 });
  for (const items of [[found, found], [found]]) raise(GameEventType.showGuaJiaReward, items);
  await pass(6000);
  expect(tips.splice(0)).toHaveLength(3);
  dialogs.destroyDialog('Screen');
});

test('a new level counts up from nothing, and is gone after a second and a half', async () => {
  const badge = hub().getControlByPath('n0.levelUp');
  const reach = async (lv: number) => {
    model(DataPlayer).refreshLv(new Msg.playshengjibao({ lv }));
    await pass(100);
  };
  await reach(3);
  expect(badge.visible).toBe(false);
  await reach(40);
  await pass(1000);
  expect(badge.visible).toBe(true);
  expect(Number(badge.getChild('number').text)).toBeCloseTo(20, -1);
  await pass(600);
  expect(badge.visible).toBe(false);
});

test('announcements follow one another, and wait while the main screen is away', async () => {
  const band = hub().getControlByPath('n0.notable');
  const announce = (text: string) => model(DataChat).onChatRet(new Msg.liaotianfasongRET({ text, type: 4 }));
  const read = async (ms: number) => {
    await pass(ms);
    return band.visible && band.getChild('text').text.replace(/\[.*?\]/g, '');
  };
  for (const text of ['first', 'second']) announce(text);
  expect([await read(7000), await read(2000)]).toEqual(['first', 'second']);
  dialogs.hideDialog('DialogMain');
  announce('third');
  expect(await read(8000)).toBe(false);
  await dialogs.showDialog('DialogMain');
  expect([await read(100), await read(8000)]).toEqual(['third', false]);
});
