/*
 * Pins down what the formatting and direction helpers of `GameCommonFunc` return, and the drawing
 * order it gives to nodes.
 */
import { expect, test } from 'vitest';
import { Dir, MoveDir } from '../constants/figures';
import { Node } from '../engine/node';
import { GameCommonFunc } from './game';

test('numbers and names as the player reads them', () => {
  const { getChatChannelName, getEquipPosName, getJobName, getQualityColorStr, getShowNumber } = GameCommonFunc;
  const numbers = [-50000, 9999, 10000, 10050, 11250, 12345, 123456789];
  // 10050 is a half that plain `toFixed` would lose, since 1.005 is stored slightly too small; the
  // helper gives 1.01. Negative numbers are not shortened.
  expect(numbers.map(getShowNumber)).toEqual([
    ...['-50000', '9999', '1.00万', '1.01万', '1.13万', '1.23万', '12345.68万'],
  ]);
  // The names come in the order of the job table, not in that of the digits in the text.
  expect(['', '99', '312'].map(getJobName)).toEqual(['', '', '剑士|射手|法师']);
  expect([5, 6, 9].map(getEquipPosName)).toEqual(['戒指', '饰品', '未知']);
  expect([getChatChannelName(1), getChatChannelName(5)]).toEqual(['世界', '未知']);
  expect([5, 7].map(getQualityColorStr)).toEqual(['#f49111', '#ffffff']);
});

test.each([
  [0, 0, 'up'],
  [0, 5, 'down'],
  [10, 0, 'right'],
  [-10, 0, 'left'],
  [10, -1, 'right'],
  [10, 10, 'rightDown'],
  [-10, -10, 'leftUp'],
  [-1, 9, 'down'],
  [9, -8, 'rightUp'],
] as [number, number, keyof typeof MoveDir][])('the way by %i, %i leads %s', (x, y, direction) => {
  // Starting at 3, 4 and not at zero shows that the difference counts. The sectors part at 22.5
  // and 67.5 degrees: 9, -8 lies at about 42, hence a slanting way.
  expect(GameCommonFunc.getDirByPos({ x: 3, y: 4 }, { x: 3 + x, y: 4 + y })).toBe(MoveDir[direction]);
});

test('a direction has its step, its opposite and its side', () => {
  const { getDirByMoveDir, getDirName, getOppositeDir, getVector2ByDir } = GameCommonFunc;
  expect(getVector2ByDir(MoveDir.rightUp, 100)).toEqual({ x: 70.71, y: -70.71 });
  expect([getDirName(MoveDir.rightDown), getOppositeDir(MoveDir.up)]).toEqual(['_youxia', MoveDir.down]);
  expect([getDirByMoveDir(MoveDir.up), getDirByMoveDir(MoveDir.down)]).toEqual([Dir.Right, Dir.Left]);
  // Zero has no row in the table, so the fallbacks answer.
  const none = 0 as MoveDir;
  expect([getVector2ByDir(none, 9), getDirName(none), getOppositeDir(none)]).toEqual([{ x: 0, y: 0 }, '', none]);
});

test('whoever stands lower is drawn over the others, equals as they were', () => {
  const map = new Node();
  // Two nodes share y 10, which shows whether ties keep their order.
  const actors = [30, 10, 20, 10].map((y) => Object.assign(map.addChild(new Node()), { y }));
  GameCommonFunc.sortActorLayerByY(map);
  expect(map.children).toEqual([actors[1], actors[3], actors[2], actors[0]]);
});
