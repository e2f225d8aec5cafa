import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { GameEventType } from '../constants/events';
import { GuideMgr } from '../data/guide/guide';
import { DataOffice } from '../data/innerCity/office';
import { handlers } from '../data/quests/handlers';
import { DataRewardCache } from '../data/rewardCache';
import { GameDBCfg } from '../data/tables';
import { gameClock, plainClock } from '../engine/clock';
import { model } from '../framework/data';
import { DialogMgr } from '../framework/dialogs';
import { EventSystem } from '../framework/events';
import { SceneMgr } from '../framework/scenes';
import { control, hear, pass, refuse, registerHandlers, registerScreen, sent } from '../framework/testScreens';
import { Msg } from '../net/messages';
import { loadPackage } from '../ui/packages';
import { DialogMain } from './hub';

const dialogs = DialogMgr.Instance;
const opened: string[] = [];
const completed: number[] = [];
EventSystem.Instance.GameEvent.addListener(GameEventType.completeMainQuest, (id) => completed.push(id), completed);
const at = (path: string) => control('DialogMain', path);
const quest = (id: number, wc: number) =>
  hear(new Msg.zhuxianrenwuRet({ sj: [{ id, wc, wcn: 3, item: [{ id: 2, num: 300 }] }] }));

beforeAll(async () => {
  registerHandlers(handlers);
  await Promise.all(['Common', 'Main', 'ICON'].map((name) => loadPackage(`res/ui/${name}`)));
  const row = { name: '远足', target: '走三步', proceedtype: 3, FuncOpenId: '0' };
  Object.assign(GameDBCfg.Instance, { questJson: { 1: row, 2: { ...row, name: '归途' } } });
  Object.assign(GameDBCfg.Instance, {
    huanRenwu: { 9: { name: '送信', target: '送给药师', type: 1, proceed: '10009' } },
  });
  registerScreen('DialogMain', 'Main.DialogMain', DialogMain);
  GuideMgr.Instance.onGuideSaveRet(new Msg.yindaowanchengRet({ yiwancheng: [300_012] }));
  SceneMgr.Instance.curSceneName = 'MainCityScene';
  await dialogs.showDialog('DialogMain');
  vi.spyOn(dialogs, 'showDialog').mockImplementation(async (name) => void opened.push(name));
});
beforeEach(() => {
  for (const list of [sent, opened, completed]) list.length = 0;
  plainClock.advance(1000);
});

test('the line leads on until the quest is done, and its reward shows when the server has paid', async () => {
  hear(new Msg.zhuxianrenwuRet());
  expect(at('n5.tracker').visible).toBe(false);
  quest(1, 2);
  expect([at('n5.tracker').visible, at('n5.tracker.finish').visible]).toEqual([true, false]);
  at('n5.tracker.go').click();
  plainClock.advance(299);
  at('n5.tracker.go').click();
  expect(opened).toEqual(['DialogBag']);

  quest(1, 3);
  expect([at('n5.tracker.go').visible, at('n5.tracker.finish').visible]).toEqual([false, true]);
  at('n5.tracker.finish').click();
  expect(sent).toEqual([new Msg.zhuxianrenwuwancheng({ id: 1 })]);
  // Refused, so nothing was earned.
  quest(1, 3);
  expect([completed, opened]).toEqual([[], ['DialogBag']]);
  quest(2, 0);
  hear(new Msg.zxquest_finishret({ ids: [{ id: 1 }] }));
  quest(2, 1);
  await pass(1500);
  expect([completed, opened]).toEqual([[1], ['DialogBag', 'Dialogtongyonghuode']]);
  expect(at('n5.tracker.name').text).toBe('归途');
});

test('a hand points at the line after 21 seconds without a step, but not while somebody speaks', () => {
  const covers = vi.spyOn(dialogs, 'coversScene', 'get').mockReturnValue(false);
  const handAfter = (ms: number) => {
    gameClock.advance(ms);
    return at('n5.tracker.hand').visible;
  };
  quest(2, 1);
  expect([handAfter(20_000), handAfter(1000)]).toEqual([false, true]);
  covers.mockReturnValue(true);
  expect(handAfter(10)).toBe(false);
  covers.mockReturnValue(false);
  expect(handAfter(10)).toBe(true);
  quest(2, 2);
  expect(handAfter(10)).toBe(false);
});

test('the ring quest has its line in the main city, as long as one is taken', async () => {
  const ring = (id: number, num = 0, huanshu = 1) =>
    hear(new Msg.questhuanrenwu({ id, num, maxnum: 2, huanshu, zonghuanshu: 10, jl: [{ id: 2, num: 1 }] }));
  ring(0);
  expect(at('n5.ring').visible).toBe(false);
  ring(9);
  expect(at('n5.ring.name').text).toBe('送信(1/10)');
  ring(9, 2);
  const report = new Msg.questmianban({ type: 8, id: 9 });
  for (let i = 0; i < 2; i++) at('n5.ring.finish').click();
  expect([sent, opened]).toEqual([[report], []]);
  refuse();
  at('n5.ring.finish').click();
  expect(sent).toEqual([report, report]);
  ring(9, 0, 2);
  await pass(100);
  expect(opened).toEqual(['Dialogtongyonghuode']);
});

test('a double tap upgrades one building, though the next is on offer at once', () => {
  SceneMgr.Instance.curSceneName = 'InnerScene';
  const offer = (buildId: number) =>
    model(DataOffice).refreshCanLevelUpData(new Msg.oneKeyUpgradeBuild({ buildId, str: '' }));
  const tap = () => at('n5.upgrade.go').click();
  offer(1);
  tap();
  offer(2);
  tap();
  expect(sent).toMatchObject([{ type: 1 }]);
  plainClock.advance(1000);
  tap();
  expect(sent).toMatchObject([{ type: 1 }, { type: 2 }]);
});

test('what an errand has brought is kept for the way home when it ended in a fight', () => {
  SceneMgr.Instance.curSceneName = 'BattleScene';
  dialogs.hideDialog('DialogMain');
  const jl = [{ id: 2, num: 300 }];
  hear(new Msg.npcjl_ret({ jl }));
  expect(model(DataRewardCache).items).toMatchObject(jl);
});
