import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { DataSkyAdventure } from '../../data/modes/sky';
import { gameClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { registerScreen } from '../../framework/testScreens';
import { NetEngine } from '../../net/engine';
import { Msg } from '../../net/messages';
import { loadPackage } from '../../ui/packages';
import { DialogSkyAdventure } from './dice';

const requests: Partial<Msg.tianjietanxian>[] = [];
vi.spyOn(NetEngine.Instance, 'sendMsg').mockImplementation((message) => {
  if (message instanceof Msg.tianjietanxian) requests.push({ type: message.type, dianshu: message.dianshu });
});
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
  requests.length = 0;
  await dialogs.showDialog('DialogSkyAdventure');
  dice = dialogs.getDlg('DialogSkyAdventure') as DialogSkyAdventure;
  hold(2, 1);
});

const hold = (ptshaizi: number, mlshanzi: number) =>
  sky.updateData(new Msg.tianjietanxianmianban({ ptshaizi, mlshanzi }));
const isFree = () => dice.root!.touchable;

test('while a die rolls and the piece walks nothing else can be done; a refused roll ends by itself', () => {
  dice.getControl('n2').click();
  expect([isFree(), dice.isPanelShow('PanelAdventureRandom')]).toEqual([false, true]);
  sky.event.dispatch(DataSkyAdventure.beginMove);
  gameClock.advance(6000);
  expect(isFree()).toBe(false);
  sky.event.dispatch(DataSkyAdventure.moveToTargetEnd);
  expect([isFree(), dice.isPanelShow('PanelAdventureRandom')]).toEqual([true, false]);

  dice.getControl('n2').click();
  gameClock.advance(6000);
  expect([isFree(), dice.isPanelShow('PanelAdventureRandom')]).toEqual([true, false]);
  hold(0, 1);
  dice.getControl('n2').click();
  expect(requests).toHaveLength(2);
});

test('a magic die falls on the face that was chosen, and keeps it for the next time', () => {
  const panel = () => dice.getPanel('PanelMagicRandom')!;
  dice.getControl('n1').click();
  panel().getControl('n14').click();
  for (let times = 0; times < 2; times++) {
    dice.getControl('n1').click();
    panel().getControl('n8').click();
  }
  expect(requests).toEqual([
    { type: 3, dianshu: 4 },
    { type: 3, dianshu: 4 },
  ]);
});
