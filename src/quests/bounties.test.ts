import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { GameCommonFunc } from '../common/game';
import { GameEventType } from '../constants/events';
import { BountyRequest, BountyState } from '../constants/quests';
import { handlers } from '../data/quests/handlers';
import { GameDBCfg } from '../data/tables';
import { DialogMgr } from '../framework/dialogs';
import { EventSystem } from '../framework/events';
import { control, hear, registerHandlers, registerScreen, sent } from '../framework/testScreens';
import { Msg } from '../net/messages';
import { loadPackage } from '../ui/packages';
import { DialogReward } from './bounties';

const dialogs = DialogMgr.Instance;
const board = 'DialogReward';
const films = vi.fn();
// Every question is answered with yes.
vi.spyOn(GameCommonFunc, 'showDialogdanxuanAlert').mockImplementation(({ callBack }) => callBack?.());

beforeAll(async () => {
  registerHandlers(handlers);
  await loadPackage('res/ui/Common');
  await GameDBCfg.Instance.initAllCfg(0);
  registerScreen(board, 'xuanshang.DIalogxuanshang', DialogReward);
  EventSystem.Instance.GameEvent.addListener(GameEventType.rewardFinishMovie, films, films);
});
beforeEach(async () => {
  dialogs.destroyAll();
  await dialogs.showDialog(board);
  films.mockClear();
});

const { open, taken, claimed } = BountyState;
const tell = (...states: BountyState[]) =>
  hear(
    new Msg.xuanshangmianbanRet({
      zuigao: 5,
      sj: states.map((zhuangtai, i) => ({ id: i + 1, weizhi: i + 1, zhuangtai, tiaojiannum: 1 })),
    }),
  );
const [dealAnew, finishAll, take, finish] = ['n15', 'n13', 'n14', 'n13'];
const note = (at: number) => control(board, 'n9').controls[at];

test('while a new deal is under way, nothing is taken or dealt', () => {
  tell(open, open);
  sent.length = 0;
  control(board, dealAnew).click();
  const waits = () => ['n9', dealAnew, finishAll].map((name) => control(board, name).waits);
  expect([sent, waits()]).toEqual([[new Msg.xuanshang({ type: BountyRequest.dealAnew })], [true, true, true]]);
  tell(open, open);
  expect(waits()).toEqual([false, false, false]);
  note(1).getChild(take).click();
  expect([sent.at(-1), note(0).waits, note(1).waits]).toEqual([
    new Msg.xuanshang({ type: BountyRequest.take, weizhi: 2 }),
    false,
    true,
  ]);
});

test('one bounty that is finished is celebrated when it counts, all at once are not', () => {
  tell(taken, open);
  note(0).getChild(finish).click();
  tell(taken, open);
  expect(films).not.toHaveBeenCalled();
  tell(claimed, open);
  expect(films).toHaveBeenCalledOnce();
  control(board, finishAll).click();
  tell(claimed, claimed);
  expect(films).toHaveBeenCalledOnce();
});
