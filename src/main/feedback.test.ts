import { beforeAll, expect, test } from 'vitest';
import { GameEventType } from '../constants/events';
import { GuideMgr } from '../data/guide/guide';
import { DataPlayer } from '../data/player/player';
import { GameDBCfg } from '../data/tables';
import { model } from '../framework/data';
import { BaseDialog, DialogSetting } from '../framework/dialog';
import { DialogMgr } from '../framework/dialogs';
import { raise } from '../framework/events';
import { SceneMgr } from '../framework/scenes';
import { pass, registerScreen, tips } from '../framework/testScreens';
import '../guide/handlers';
import { Msg } from '../net/messages';
import { loadPackage } from '../ui/packages';
import { DialogMain } from './hub';

const dialogs = DialogMgr.Instance;
const guide = GuideMgr.Instance;

beforeAll(async () => {
  await GameDBCfg.Instance.initAllCfg(0);
  await Promise.all(['Common', 'Main', 'ICON', 'BAG', 'Guide'].map((name) => loadPackage(`res/ui/${name}`)));
  const hub = () => DialogMain;
  dialogs.registerUI(new DialogSetting('res/ui/Main', 'Main', 'DialogMain', 'DialogMain', hub, 10, false));
  registerScreen('Screen', 'BAG.DialogBAG', BaseDialog);
  SceneMgr.Instance.curSceneName = 'AutoFightScene';
  await dialogs.showDialog('DialogMain');
});

function point() {
  const Condition = JSON.stringify({ Dlg: 'DialogMain', Element: 'n5.n16' });
  const look = { Type: 3, Target: '', UIRes: 'right', Top: 0, ShowText: '点这里', PosX: 0, PosY: 0 };
  GameDBCfg.Instance.guideJson = { 20: { ID: 20, Condition, ...look } };
  guide.triggerGudide();
}

test('what is found while idling is told, but not across a window or the words of a pointer', async () => {
  const find = async () => {
    tips.length = 0;
    raise(GameEventType.showGuaJiaReward, [new Msg.itemjianlgi({ id: 101, num: 2 })]);
    await pass(3000);
    return tips.length;
  };
  const told = [await find()];
  await dialogs.showDialog('Screen');
  told.push(await find());
  dialogs.destroyDialog('Screen');
  point();
  told.push(await find());
  guide.clear();
  told.push(await find());
  expect(told).toEqual([1, 0, 0, 1]);
});

test('a new level stands to be read for a second, again if a window has come over it', async () => {
  const badge = (dialogs.getDlg('DialogMain') as DialogMain).getControlByPath('n0.levelUp');
  const reach = async (lv: number) => {
    model(DataPlayer).refreshLv(new Msg.playshengjibao({ lv }));
    await pass(100);
  };
  await reach(3);
  expect(badge.visible).toBe(false);
  await reach(4);
  await pass(500);
  for (const ms of [0, 900]) {
    await pass(ms);
    expect([badge.visible, badge.getChild('number').text]).toEqual([true, '4']);
  }
  await pass(200);
  expect(badge.visible).toBe(false);

  await reach(5);
  await dialogs.showDialog('Screen');
  await pass(3000);
  expect(badge.visible).toBe(false);
  dialogs.destroyDialog('Screen');
  await pass(1000);
  expect([badge.visible, badge.getChild('number').text]).toEqual([true, '5']);
});
