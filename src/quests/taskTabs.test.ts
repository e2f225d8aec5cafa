import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { GameCommonFunc } from '../common/game';
import { handlers } from '../data/quests/handlers';
import { GameDBCfg } from '../data/tables';
import { DialogMgr } from '../framework/dialogs';
import { control, hear, pass, registerHandlers, registerScreen, sent, tips } from '../framework/testScreens';
import { Msg } from '../net/messages';
import { middleOf, openStage, tap, touch } from '../ui/fixtures';
import { loadPackage } from '../ui/packages';
import { DialogRenwuMian } from './book';

const dialogs = DialogMgr.Instance;
const shown: unknown[] = [];
vi.spyOn(GameCommonFunc, 'showRewardEffect').mockImplementation((rewards) => void shown.push(rewards));
const at = (path: string) => control('DialogRenwuMian', path, 'PanelRiChang');
const row = (index = 0) => at('n0').controls[index];
const sees = (parts: string[]) => parts.filter((name) => row().getChild(name).visible);

const jl = [{ id: 2, num: 300 }];
const task = { id: 1, jihuo: 1, num: 3, maxnum: 3, type: 0, quanzhong: 1, jl };
const chest = { biaoqian: 1, lingqu: 0, jl };
const tell = (qs: object[], huoyuedu = 0, hyd = [chest]) =>
  hear(new Msg.questmianbanret({ qs, huoyuedu, hyd } as never));

beforeAll(async () => {
  registerHandlers(handlers);
  await loadPackage('res/ui/Common');
  const [daily, weekly] = [2, 3].map((type) => ({ type, target: '走三步', Activity: 10, number: 3, proceedtype: 0 }));
  const another = { ...daily, target: '跳三下' };
  Object.assign(GameDBCfg.Instance, { dailyweeklyquest: { 1: daily, 2: another, 3: daily, 9: weekly } });
  Object.assign(GameDBCfg.Instance, { itemJson: { 2: { name: '金币', Icon: 2, Quality: 2 } } });
  registerScreen('DialogRenwuMian', 'Renwu.DialogRenwuMian', DialogRenwuMian);
  await dialogs.showDialog('DialogRenwuMian');
});
beforeEach(() => {
  shown.length = 0;
});

const [go, claim, highlight, mark, locked] = ['n8', 'n5', 'n7', 'n6', 'n13'];

test.each([
  ['under way', { num: 2 }, '2/3', [go]],
  ['done', { num: 5 }, '3/3', [claim, highlight]],
  ['claimed', { type: 1 }, '3/3', [go, mark]],
  ['not open yet', { jihuo: 0 }, '3/3', [locked]],
])('a task that is %s', (_, state, count, parts) => {
  tell([{ ...task, ...state }]);
  expect(row().getChildByPath('n1.title').text).toBe(count);
  expect(sees([go, claim, highlight, mark, locked])).toEqual(parts);
});

test('what can be claimed stands first, and the other tab keeps its own tasks', () => {
  tell([
    { ...task, type: 1 },
    { ...task, id: 2, num: 1 },
    { ...task, id: 3 },
    { ...task, id: 9 },
  ]);
  expect(at('n0').numItems).toBe(3);
  row().getChild(claim).click();
  expect(sent).toEqual([new Msg.questmianban({ type: 1, id: 3 })]);
});

test('each reward is told once, when the server has given it', async () => {
  const both = [task, { ...task, id: 2 }];
  tell(both);
  // What the tests before have earned.
  await pass(3000);
  tips.length = 0;
  for (const at of [0, 1]) row(at).getChild(claim).click();
  expect(tips).toEqual([]);
  tell([{ ...task, type: 1 }, both[1]]);
  tell(both.map((one) => ({ ...one, type: 1 })));
  tell(both.map((one) => ({ ...one, type: 1 })));
  await pass(3000);
  expect(tips).toEqual(Array(2).fill('获得物品：[color=#f49111]金币x300[/color]'));
});

test('an impatient tap on a claim that waits hits no other task that the answer has moved there', async () => {
  await openStage();
  const others = [1, 2].map((id) => ({ ...task, id, quanzhong: id }));
  const tapClaim = () => tap(row().getChild(claim));
  tell(others);
  for (const _ of [1, 2]) await tapClaim();
  tell([{ ...others[0], type: 1 }, others[1]]);
  await touch(middleOf(row().getChild(claim)));
  expect(sent).toEqual([new Msg.questmianban({ type: 1, id: 1 })]);
  await tapClaim();
  expect(sent.at(-1)).toEqual(new Msg.questmianban({ type: 1, id: 2 }));
});

test('a chest opens at exactly its points, once', () => {
  tell([task], 20);
  at('n6').click();
  expect(at('n6').enabled).toBe(false);
  expect([sent, shown]).toEqual([[new Msg.questmianban({ type: 5, id: 1 })], []]);
  tell([task], 20, [{ ...chest, lingqu: 1 }]);
  expect(shown).toEqual([[expect.objectContaining(jl[0])]]);
  expect(at('n6').enabled).toBe(false);
});
