/*
 * Tests the queue of announcements and the functions that open by days. Dialogs are replaced by a
 * spy and time is moved by hand, so the order and the delay can be checked exactly.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { gameClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { pass } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { DataPlayer } from '../player/player';
import { GameDBCfg } from '../tables';
import { DataFunctionOpen } from './functions';

const show = vi.spyOn(DialogMgr.Instance, 'showDialog').mockResolvedValue();
/**
 * Lists the id for an announcement and the dialog's name for anything else.
 */
const shown = () => show.mock.calls.map(([name, , id]) => (name === 'DialogNewFuncAni' ? id : name));
let functions: DataFunctionOpen;

beforeEach(() => {
  show.mockClear();
  functions = new DataFunctionOpen();
  Object.assign(GameDBCfg.Instance, { funcOpenJson: { 9005: {}, 9006: {}, 10001: {} } });
});

test('new functions are announced one after the other, each once the last is closed', () => {
  // "0" stands for no function and queues nothing.
  functions.newFuntionOpen('0');
  functions.newFuntionOpen('9005|9006');
  expect(shown()).toEqual([9005]);
  // Acts as the player closing the first announcement, which starts a wait of 500 ms. At 499 the
  // second isn't shown, yet `isAnnouncing` already holds.
  functions.checkIsHaveNewFunc();
  gameClock.advance(499);
  expect([shown(), functions.isAnnouncing]).toEqual([[9005], true]);
  gameClock.advance(1);
  functions.checkIsHaveNewFunc();
  gameClock.advance(500);
  expect(shown()).toEqual([9005, 9006]);
});

test('both sign-ins open themselves instead of their announcement, and of all behind it', async () => {
  model(DataPlayer).monthSignInState = 1;
  // Opening the sign-ins empties the queue, so 9005 is dropped.
  functions.newFuntionOpen('10001|9005');
  await pass(5000);
  expect(shown()).toEqual(['DialogMonthSignIn', 'DialogWeekSignIn']);
});

test('a function that opens by days is announced when it changes, not at the login', () => {
  const tell = (flag: number) => {
    functions.setFuncOpenByDaysData(
      new Msg.gongNengYuGaoRet({
        itemArr: [
          { id: 2, flag },
          { id: 3, flag },
        ],
      }),
    );
  };
  // With no earlier list to compare, nothing is announced.
  tell(0);
  expect(shown()).toEqual([]);
  tell(1);
  // The repeat finds flag 1 already stored and stays silent. Function 3 opens too, but isn't among
  // those announced.
  tell(1);
  expect(shown()).toEqual([2]);
  expect([functions.getFuncOpenByDayIsOpen(3), functions.getFuncOpenByDayIsOpen(4)]).toEqual([true, false]);
});

test('the next function by days is that of tomorrow, else the last', () => {
  const rows = [3, 5, 7].map((OpenDay) => ({ OpenDay }));
  Object.assign(GameDBCfg.Instance, { funcOpenByDayJson: rows });
  // Unknown days match no row and give the last, 7; day 4 looks up 5; day 7 looks up 8, finds none
  // and gives 7.
  const next = [undefined, 4, 7].map((days) => {
    functions.createRoleDays = days;
    return functions.getNextFuncOpenByDays()?.OpenDay;
  });
  expect(next).toEqual([7, 5, 7]);
});
