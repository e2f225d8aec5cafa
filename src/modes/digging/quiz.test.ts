import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { quiz } from '../../../content/tables/digging';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import { CommonFunc } from '../../framework/common';
import { DialogMgr } from '../../framework/dialogs';
import { registerScreen, sent } from '../../framework/testScreens';
import { loadPackage } from '../../ui/packages';
import { Dialogdati } from './quiz';

const draw = vi.spyOn(CommonFunc, 'randomInt');
const dialogs = DialogMgr.Instance;
let box: Dialogdati;

beforeAll(async () => {
  await GameDBCfg.Instance.initAllCfg(0);
  await loadPackage('res/ui/Common');
  registerScreen('Dialogdati', 'wabao.Dialogdati', Dialogdati);
});
beforeEach(async () => {
  let drawn = 0;
  draw.mockImplementation(() => (drawn++ % 6) + 1);
  await dialogs.showDialog('Dialogdati');
  box = dialogs.getDlg('Dialogdati') as Dialogdati;
});
afterEach(() => dialogs.destroyDialog('Dialogdati'));

/** The number of the question that the box asks. */
const asks = () => Object.values(quiz).findIndex(({ content }) => content === box.getControl('n4').text) + 1;
const answer = (isRight: boolean) => {
  const right = quiz[asks()].correctanwser - 1;
  box.getControl('n10').controls[isRight ? right : (right + 1) % 4].click();
};
const comment = () => box.getControl('n5').visible && box.getControl('n5').text;

test('each wrong answer brings its own next question after two seconds', () => {
  answer(false);
  expect(comment()).toBe('回答错误，两秒后继续下一题');
  gameClock.advance(1500);
  answer(false);
  gameClock.advance(500);
  expect([asks(), comment()]).toEqual([2, false]);
  gameClock.advance(1500);
  expect([asks(), sent.length]).toEqual([3, 0]);
});

test('a right answer asks for the reward, and stands', () => {
  answer(true);
  gameClock.advance(2500);
  expect([asks(), comment(), sent.length]).toEqual([1, '回答正确，两秒后获得奖励', 1]);
});

test('each question has its own right answer', () => {
  const formerlyRight = quiz[asks()].correctanwser - 1;
  answer(false);
  gameClock.advance(2000);
  expect(quiz[asks()].correctanwser - 1).not.toBe(formerlyRight);
  box.getControl('n10').controls[formerlyRight].click();
  expect([comment(), sent.length]).toEqual(['回答错误，两秒后继续下一题', 0]);
  gameClock.advance(2000);
  answer(true);
  expect(sent.length).toBe(1);
});

test('a box that is gone asks nothing any more', () => {
  answer(false);
  const before = draw.mock.calls.length;
  dialogs.destroyDialog('Dialogdati');
  gameClock.advance(2500);
  expect(draw).toHaveBeenCalledTimes(before);
});
