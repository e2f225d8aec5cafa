import { beforeAll, expect, test, vi } from 'vitest';
import { DataAutoFight } from '../../data/idle/idle';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { gameClock, plainClock } from '../../engine/clock';
import { model } from '../../framework/data';
import type { AnyDialog } from '../../framework/dialog';
import { DialogMgr } from '../../framework/dialogs';
import { hear, refuse, registerScreen } from '../../framework/testScreens';
import { NetEngine } from '../../net/engine';
import { Msg } from '../../net/messages';
import { loadPackage } from '../../ui/packages';
import { DialogChallenge } from './challenge';

const challenges: number[] = [];
vi.spyOn(NetEngine.Instance, 'sendMsg').mockImplementation((message) => {
  if (message instanceof Msg.tiaozhanguanka) challenges.push(message.guanka);
});
const idle = model(DataAutoFight);
const dialogs = DialogMgr.Instance;
const enter = (oid: string) => model(DataPlayer).enterRole({ name: oid, job: 1, sex: 1, oid });
const pass = (ms: number) => {
  for (const clock of [plainClock, gameClock]) clock.advance(ms);
};

beforeAll(async () => {
  await GameDBCfg.Instance.initAllCfg(0);
  await loadPackage('res/ui/Common');
  registerScreen('DialogChallenge', 'Main.Dialogguaiji_zhengzhan', DialogChallenge);
  idle.lvData = new Msg.guanqiajiangliRet({ guanka: 4 });
  pass(5000);
  await dialogs.showDialog('DialogChallenge');
});

test('quick taps mean one fight, and a refused one can be asked for again', () => {
  const button = (dialogs.getDlg('DialogChallenge') as AnyDialog).getControl('n22')!;
  for (let i = 0; i < 3; i++) {
    button.click();
    pass(200);
  }
  expect(challenges.splice(0)).toEqual([5]);
  refuse();
  pass(1000);
  button.click();
  expect(challenges.splice(0)).toEqual([5]);
  refuse();
  pass(1000);
});

test('stages are challenged by themselves for the hero who wants it, and not for the next one', () => {
  enter('anna');
  idle.isAutoEnterFight = true;
  const told = () => hear(new Msg.guajiguankahuoqshujuRet());
  told();
  pass(5000);
  expect(challenges.splice(0)).toEqual([5]);
  enter('bert');
  told();
  pass(5000);
  expect(challenges).toEqual([]);
});

test('the next stage waits until the player can reach the button that stops it', () => {
  enter('anna');
  idle.isAutoEnterFight = true;
  const covers = vi.spyOn(dialogs, 'dialogVisiable').mockImplementation((name) => name === 'DialogTransition');
  hear(new Msg.guajiguankahuoqshujuRet());
  pass(9000);
  covers.mockImplementation((name) => name === 'Dialogtongyonghuode');
  pass(9000);
  covers.mockRestore();
  pass(4900);
  expect(challenges).toEqual([]);
  pass(100);
  expect(challenges.splice(0)).toEqual([5]);
});

test('behind the last stage there is nothing to challenge', async () => {
  const stages = Object.keys(GameDBCfg.Instance.autoFightLvJson).map(Number);
  idle.lvData = new Msg.guanqiajiangliRet({ guanka: Math.max(...stages) });
  await dialogs.showDialog('DialogChallenge');
  const screen = dialogs.getDlg('DialogChallenge') as AnyDialog;
  expect([screen.getControl('n7')!.text, screen.getControl('n22')!.enabled]).toEqual(['所有关卡都已通过', false]);
});
