import { beforeAll, expect, test, vi } from 'vitest';
import { travel } from '../common/travel';
import { MapId } from '../constants/maps';
import { handlers } from '../data/quests/handlers';
import { GameDBCfg } from '../data/tables';
import { DialogMgr } from '../framework/dialogs';
import { SceneMgr } from '../framework/scenes';
import { control, hear, pass, refuse, registerHandlers, registerScreen, sent, tips } from '../framework/testScreens';
import { Msg } from '../net/messages';
import { loadPackage } from '../ui/packages';
import { DialogRenwuMian } from './book';
import { Dialogdierjueserenwu } from './secondRoleTasks';

const dialogs = DialogMgr.Instance;
const tab = 'PanelZhuXian';
const at = (path: string) => control('DialogRenwuMian', path, tab);
const row = () => at('n0').controls[0];

const item = [{ id: 2, num: 300 }];
const tell = (id: number, wc: number) => hear(new Msg.zhuxianrenwuRet({ sj: id ? [{ id, wc, wcn: 5, item }] : [] }));

beforeAll(async () => {
  registerHandlers(handlers);
  await loadPackage('res/ui/Common');
  const quest = { name: '远路', target: '走五步', shuliang: 5, proceedtype: 0, proceed: '0' };
  const others = { 2: { ...quest, shuliang: 0, proceed: '10003' }, 3: { ...quest, proceedtype: 11 } };
  Object.assign(GameDBCfg.Instance, { questJson: { 1: quest, ...others } });
  Object.assign(GameDBCfg.Instance, { npcJson: { 10003: { ID: 10003, Name: '阿丝娜' } } });
  Object.assign(GameDBCfg.Instance, { itemJson: { 2: { name: '金币', Icon: 2, Quality: 2 } } });
  registerScreen('DialogRenwuMian', 'Renwu.DialogRenwuMian', DialogRenwuMian);
  await dialogs.showDialog('DialogRenwuMian');
  control('DialogRenwuMian', 'n16').click();
});

test.each([
  [1, 3, '3/5', false],
  [1, 7, '5/5', true],
  [2, 0, '0/1', false],
  [2, 1, '1/1', true],
])('quest %i with %i done reads %s', (id, wc, count, isDone) => {
  tell(0, 0);
  expect(at('n0').numItems).toBe(0);
  tell(id, wc);
  expect(row().getChildByPath('n1.title').text).toBe(count);
  expect([row().getChild('n8').visible, row().getChild('n5').visible]).toEqual([!isDone, isDone]);
});

test.each([
  [1, '远路', '带上灯，继续往前走'],
  [2, '远路', '阿丝娜在等你'],
  [0, '未完待续', '灯还亮着，故事先讲到这里。'],
])('the story beside quest %i is %s: %s', (id, name, words) => {
  tell(id, 0);
  expect([at('story.name').text, at('story.words').text]).toEqual([name, words]);
});

test('a claim is sent once, and tells what it brought when the server counts the step as finished', async () => {
  tell(1, 5);
  for (const _ of [1, 2]) row().getChild('n5').click();
  expect(sent).toEqual([new Msg.zhuxianrenwuwancheng({ id: 1 })]);
  refuse();
  // Another step may come for another reason.
  tell(2, 0);
  tell(1, 5);
  await pass(1500);
  expect(tips).toEqual([]);
  row().getChild('n5').click();
  expect(sent.length).toBe(2);
  tell(2, 0);
  hear(new Msg.zxquest_finishret({ ids: [{ id: 1 }] }));
  await pass(1500);
  expect(tips).toEqual(['获得物品：[color=#f49111]金币x300[/color]']);
});

test('the book stays open while the player is on the way to another place', () => {
  tell(3, 0);
  travel({ mapid: MapId.mainCity });
  row().getChild('n8').click();
  expect(dialogs.dialogVisiable('DialogRenwuMian')).toBe(true);
});

test('the list of trials stays until the town with the maze is there', async () => {
  const name = 'Dialogdierjueserenwu';
  registerScreen(name, 'Dierjuese.Dialogdierjueserenwu', Dialogdierjueserenwu);
  await dialogs.showDialog(name);
  hear(new Msg.deputyRoleTaskUIRet({ drtUIAry: [{ id: 1, taskType: 1 }] }));
  const change = vi.spyOn(SceneMgr.Instance, 'changeScene').mockResolvedValue();
  control(name, 'n36').controls[0].getChild('n7').click();
  await pass(100);
  expect(dialogs.dialogVisiable(name)).toBe(true);
  change.mock.lastCall?.[2]?.();
  await pass(100);
  expect(dialogs.dialogVisiable(name)).toBe(false);
});
