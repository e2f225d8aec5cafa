import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { GameCommonFunc } from '../../common/game';
import { DataSkyAdventure } from '../../data/modes/sky';
import { gameClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { hear, refuse, registerScreen, sent } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { loadPackage } from '../../ui/packages';
import { DialogSkyAdventure } from './dice';

const sky = model(DataSkyAdventure);
const dialogs = DialogMgr.Instance;
let dice: DialogSkyAdventure;

beforeAll(async () => {
  await loadPackage('res/ui/Common');
  registerScreen('DialogSkyAdventure', 'Tianjietanxian.DialogTianjie', DialogSkyAdventure);
});
beforeEach(async () => {
  dialogs.destroyDialog('DialogSkyAdventure');
  sky.clear();
  await dialogs.showDialog('DialogSkyAdventure');
  dice = dialogs.getDlg('DialogSkyAdventure') as DialogSkyAdventure;
  hold(2, 1);
});

const hold = (ptshaizi: number, mlshanzi: number) =>
  sky.updateData(new Msg.tianjietanxianmianban({ ptshaizi, mlshanzi }));
const isFree = () => dice.root!.touchable;

test('while a die rolls and the piece walks nothing else can be done; a refused roll ends by itself', () => {
  dice.getControl('n2').click();
  gameClock.advance(9000);
  expect([isFree(), dice.isPanelShow('PanelAdventureRandom')]).toEqual([false, true]);
  hear(new Msg.tianjietanxianzhitouziret({ type: 1, num: 3 }));
  sky.event.dispatch(DataSkyAdventure.beginMove);
  gameClock.advance(6000);
  expect(isFree()).toBe(false);
  sky.event.dispatch(DataSkyAdventure.moveToTargetEnd);
  expect([isFree(), dice.isPanelShow('PanelAdventureRandom')]).toEqual([true, false]);

  dice.getControl('n2').click();
  refuse();
  gameClock.advance(500);
  expect([isFree(), dice.isPanelShow('PanelAdventureRandom')]).toEqual([true, false]);
  hold(0, 1);
  dice.getControl('n2').click();
  expect(sent).toHaveLength(2);
});

test('a magic die falls on the face that was chosen, and keeps it for the next time', () => {
  const panel = () => dice.getPanel('PanelMagicRandom')!;
  dice.getControl('n1').click();
  panel().getControl('n14').click();
  for (let times = 0; times < 2; times++) {
    dice.getControl('n1').click();
    panel().getControl('n8').click();
    hear(new Msg.tianjietanxianzhitouziret({ type: 1, num: 4 }));
  }
  expect(sent).toMatchObject([
    { type: 3, dianshu: 4 },
    { type: 3, dianshu: 4 },
  ]);
});

test('a magic die is bought once, however late it comes', () => {
  hold(2, 0);
  const question = vi.spyOn(GameCommonFunc, 'showDialogAlert').mockImplementation(({ callBack }) => callBack!());
  for (let times = 0; times < 2; times++) dice.getControl('n1').click();
  expect([question.mock.calls.length, sent.length, dice.getControl('n1').waits]).toEqual([2, 1, true]);
});
