/*
 * Checks that the buttons for starting and exchanging are blocked from each request until the
 * server has told which car stands ready.
 */
import { beforeAll, expect, test } from 'vitest';
import { GameDBCfg } from '../../data/tables';
import { DialogMgr } from '../../framework/dialogs';
import { control, hear, registerScreen, sent } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { loadPackage } from '../../ui/packages';
import { DialogRefreshCar } from './cars';

const yard = 'DialogRefreshCar';
registerScreen(yard, 'ziyuanyunshu.Dialogchezi', DialogRefreshCar);

beforeAll(async () => {
  await GameDBCfg.Instance.initAllCfg(0);
  await loadPackage('res/ui/Common');
});

test('no car sets off that the player has not seen', async () => {
  await DialogMgr.Instance.showDialog(yard);
  const inYard = (path: string) => control(yard, path);
  // Offers two cars, of which the given one, counted from 1, stands ready.
  const car = (index: number) => hear(new Msg.updateCarRet({ aryCar: [{ carLevel: 1 }, { carLevel: 2 }], index }));
  expect(inYard('choice').waits).toBe(true);
  car(1);
  expect(inYard('choice').waits).toBe(false);
  inYard('choice.refresh').click();
  // The two messages are the request made on opening and the one for another car. The choice is
  // blocked again.
  expect([sent.length, inYard('choice').waits]).toEqual([2, true]);
  car(2);
  expect([inYard('choice').waits, inYard('current').text]).toEqual([false, '当前运输车：2级运输车']);
});
