import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { GameDBCfg } from '../../data/tables';
import { DialogMgr } from '../../framework/dialogs';
import { control, registerScreen, sent } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { loadPackage } from '../../ui/packages';
import { DialogNPCduihua } from './errand';
import { Dialogjieshourenwu } from './offer';

const dialogs = DialogMgr.Instance;
const [name, offer] = ['DialogNPCduihua', 'Dialogjieshourenwu'];

beforeAll(async () => {
  await loadPackage('res/ui/Common');
  const [giver, errand] = [{ dialogue: '帮个忙？' }, { dialogue: '谢谢！', target: '送一封信' }];
  Object.assign(GameDBCfg.Instance, { huanRenwu: { 10001: giver, 11001: errand, 19002: errand } });
  Object.assign(GameDBCfg.Instance, { npcJson: { 10003: { Name: '阿丝娜' }, 10005: { Name: '巴朗' } } });
  registerScreen(name, 'Guide.juqingyindao', DialogNPCduihua);
  registerScreen(offer, 'Huanrenwu.Dialogjieshourenwu', Dialogjieshourenwu);
});
beforeEach(() => {
  dialogs.destroyDialog(name);
});

const take = new Msg.questmianban({ type: 7 });
const done = (npcid: number, id: number) => [new Msg.npcduihua({ npcid }), new Msg.questmianban({ type: 8, id })];

test.each([
  ['the offer', 10001, 10003, [take]],
  ['an errand', 11001, 10005, done(10005, 11001)],
  ['the end of a ring', 19002, 10003, done(10003, 19002)],
  ['an errand at the giver', 11001, 10003, [take]],
])('%s is reported in the right order', async (_, ID, NPCID, reports) => {
  await dialogs.showDialog(name, undefined, { ID, NPCID });
  expect(sent).toEqual(reports);
});

test('an offer that is accepted stays beneath the talk, and goes with it', async () => {
  await dialogs.showDialog(offer);
  control(offer, 'n9').click();
  await vi.waitUntil(() => dialogs.dialogVisiable(name));
  expect([control(name, 'n4').text, dialogs.dialogVisiable(offer)]).toEqual(['帮个忙？', true]);
  control(name, 'n6').click();
  expect([name, offer].map((screen) => dialogs.dialogVisiable(screen))).toEqual([false, false]);
});
