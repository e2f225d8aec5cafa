import { expect, test, vi } from 'vitest';
import { GameCommonFunc } from '../../common/game';
import { DataMoney } from '../../data/player/money';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { control, registerScreen, sent } from '../../framework/testScreens';
import { DialogRelive } from './relive';

test('whoever is short of diamonds goes on waiting', async () => {
  vi.spyOn(GameCommonFunc, 'confrimGoShop').mockImplementation(() => {});
  registerScreen('DialogRelive', 'WorldBoss.Dialogfuhuo', DialogRelive);
  await DialogMgr.Instance.showDialog('DialogRelive');
  const tapWith = (diamond: number) => {
    model(DataMoney).diamond = diamond;
    control('DialogRelive', 'relive').click();
    return [sent.length, DialogMgr.Instance.dialogVisiable('DialogRelive')];
  };
  expect(tapWith(2)).toEqual([0, true]);
  expect(tapWith(3)).toEqual([1, false]);
});
