import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { GameCommonFunc } from '../../common/game';
import { GameEventType } from '../../constants/events';
import { GameDBCfg } from '../../data/tables';
import { DialogMgr } from '../../framework/dialogs';
import { raise } from '../../framework/events';
import { control, registerScreen, sent } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { loadPackage } from '../../ui/packages';
import { DialogNPCduihua } from './errand';

const dialogs = DialogMgr.Instance;
const name = 'DialogNPCduihua';
const shown: unknown[] = [];
vi.spyOn(GameCommonFunc, 'showRewardEffect').mockImplementation((rewards) => void shown.push(rewards));

beforeAll(async () => {
  await loadPackage('res/ui/Common');
  const [offer, errand] = [{ dialogue: '帮个忙？' }, { dialogue: '谢谢！', target: '送一封信' }];
  Object.assign(GameDBCfg.Instance, { huanRenwu: { 10001: offer, 11001: errand, 19002: errand } });
  Object.assign(GameDBCfg.Instance, { npcJson: { 10003: { Name: '阿丝娜' }, 10005: { Name: '巴朗' } } });
  registerScreen(name, 'Guide.juqingyindao', DialogNPCduihua);
});
beforeEach(() => {
  dialogs.destroyDialog(name);
  for (const list of [sent, shown]) list.length = 0;
});

const words = () => control(name, 'n4').text;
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

test('thanks wait until the talk is over', async () => {
  await dialogs.showDialog(name, undefined, { ID: 11001, NPCID: 10005 });
  const jl = [{ id: 2, num: 300 }];
  raise(GameEventType.huanrenwuJiangli, new Msg.npcjl_ret({ jl }));
  expect([words(), shown]).toEqual(['谢谢！', []]);
  control(name, 'n6').click();
  expect(shown).toEqual([[expect.objectContaining(jl[0])]]);
});
