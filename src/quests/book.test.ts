import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { handlers } from '../data/quests/handlers';
import { GameDBCfg } from '../data/tables';
import { DialogMgr } from '../framework/dialogs';
import { pass, registerHandlers, registerScreen } from '../framework/testScreens';
import { TipsManager } from '../framework/tips';
import { NetEngine } from '../net/engine';
import { Msg } from '../net/messages';
import type { Message } from '../net/schema';
import { loadPackage } from '../ui/packages';
import { DialogRenwuMian } from './book';

const dialogs = DialogMgr.Instance;
const sent: Message[] = [];
const tips: string[] = [];
vi.spyOn(NetEngine.Instance, 'sendMsg').mockImplementation((message) => void sent.push(message));
vi.spyOn(TipsManager.Instance, 'addRichTips').mockImplementation((line) => void tips.push(line));
const tab = 'PanelZhuXian';
// biome-ignore lint/suspicious/noExplicitAny: of any kind
const control = (path: string) => dialogs.getElemenmt('DialogRenwuMian', tab, path) as any;
const row = () => control('n0').controls[0];

const item = [{ id: 2, num: 300 }];
const hear = (id: number, wc: number) =>
  NetEngine.Instance.dispatcher.dispatch(new Msg.zhuxianrenwuRet({ sj: id ? [{ id, wc, wcn: 5, item }] : [] }));

beforeAll(async () => {
  registerHandlers(handlers);
  await loadPackage('res/ui/Common');
  const quest = { name: '远路', target: '走五步', shuliang: 5, proceedtype: 0, proceed: '0' };
  Object.assign(GameDBCfg.Instance, { questJson: { 1: quest, 2: { ...quest, shuliang: 0, proceed: '10003' } } });
  Object.assign(GameDBCfg.Instance, { npcJson: { 10003: { ID: 10003, Name: '阿丝娜' } } });
  Object.assign(GameDBCfg.Instance, { itemJson: { 2: { name: '金币', Icon: 2, Quality: 2 } } });
  registerScreen('DialogRenwuMian', 'Renwu.DialogRenwuMian', DialogRenwuMian);
  await dialogs.showDialog('DialogRenwuMian');
  dialogs.getElemenmt('DialogRenwuMian', undefined, 'n16')!.click();
});
beforeEach(() => {
  sent.length = 0;
  tips.length = 0;
});

test.each([
  [1, 3, '3/5', false],
  [1, 7, '5/5', true],
  [2, 0, '0/1', false],
  [2, 1, '1/1', true],
])('quest %i with %i done reads %s', (id, wc, count, isDone) => {
  hear(0, 0);
  expect(control('n0').numItems).toBe(0);
  hear(id, wc);
  expect(row().getChildByPath('n1.title').text).toBe(count);
  expect([row().getChild('n8').visible, row().getChild('n5').visible]).toEqual([!isDone, isDone]);
});

test.each([
  [1, '远路', '带上灯，继续往前走'],
  [2, '远路', '阿丝娜在等你'],
  [0, '未完待续', '灯还亮着，故事先讲到这里。'],
])('the story beside quest %i is %s: %s', (id, name, words) => {
  hear(id, 0);
  expect([control('story.name').text, control('story.words').text]).toEqual([name, words]);
});

test('a claim is sent once, and tells what it brought when the server has paid', async () => {
  hear(1, 5);
  row().getChild('n5').click();
  expect(row().getChild('n5').enabled).toBe(false);
  expect(sent).toEqual([new Msg.zhuxianrenwuwancheng({ id: 1 })]);
  expect(tips).toEqual([]);
  hear(2, 0);
  await pass(1500);
  expect(tips).toEqual(['获得物品：[color=#f49111]金币x300[/color]']);
});
