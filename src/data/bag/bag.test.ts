/*
 * Feeds item lists and gained pieces through the message handlers and checks what the bag, the
 * player and the offers of better equipment make of them. The models are shared by all the tests,
 * so each test first sends the lists that it relies on. Item rows come from a small table that is
 * set anew before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { model } from '../../framework/data';
import { Log } from '../../framework/log';
import { Msg } from '../../net/messages';
import { DataPlayer } from '../player/player';
import { GameDBCfg } from '../tables';
import { DataBag } from './bag';
import { DataBetterEquip } from './betterEquip';
import { BagCMD } from './commands';

const bag = model(DataBag);
const player = model(DataPlayer);
/**
 * A Job of 99 in a row stands for a piece that the hero, whose job is 1 here, can't wear.
 */
const equipment = (position: number, NeedLevel: number, Job = '1') => ({ Type: 3, position, NeedLevel, Job });

beforeEach(() => {
  vi.spyOn(Log, 'error').mockImplementation(() => {});
  Object.assign(GameDBCfg.Instance, {
    itemJson: {
      5: { Type: 2, Transform: 1 },
      9: { Type: 2 },
      ...{ 120: equipment(5, 20), 130: equipment(5, 30), 220: equipment(2, 20), 330: equipment(5, 30, '99') },
    },
  });
});

/** Items as [place, id, number]. */
function tell(leixing: number, ...items: [pos: number, id: number, num?: number][]) {
  // An item's oid joins the list's kind and the place, so "2-5" is the piece worn in slot 5.
  const itemtab = items.map(([pos, id, num = 1]) => ({ pos, id, num, oid: `${leixing}-${pos}` }));
  BagCMD.huoqusuoyouwupinRet(new Msg.huoqusuoyouwupinRet({ leixing, baoguonum: 42, itemtab }));
}

test('look-ups go in the order of the last list', () => {
  // Id 7 has no row, so it counts for no type. Type 2 sums to 2 + 1 + 5 = 8, and id 9 alone to 7.
  tell(1, [3, 9, 2], [1, 5], [2, 9, 5], [4, 7]);
  const places = (items: Msg.itemdb[]) => items.map(({ pos }) => pos);
  expect([bag.getItemByBaseId(9)?.pos, bag.getItemKeyByBaseId(9), bag.getItemKeyByBaseId(8)]).toEqual([3, 3, -1]);
  expect([bag.getItemNumByBaseId(9), bag.getItemNumByType(2)]).toEqual([7, 8]);
  expect([places(bag.getBagItemsByType(2)), places(bag.getBagItemsByType(2, false))]).toEqual([
    [1, 3, 2],
    [3, 2, 1],
  ]);
  expect(places(bag.getCanTransitionItems())).toEqual([1]);
});

test('worn items are known to the player and the bag, and change in place', () => {
  const heard: string[] = [];
  bag.event.addListener(DataBag.refreshBag, () => heard.push('bag'), heard);
  player.event.addListener(DataPlayer.refreshEquip, () => heard.push('worn'), heard);
  tell(2, [1, 220], [5, 120]);
  // A list of worn items fires only the player's event, as the bag stores its copy silently.
  expect(heard).toEqual(['worn']);
  expect(bag.getItemByOid('2-5')?.id).toBe(120);
  const washed = new Msg.itemdb({ oid: '2-5', id: 120, pos: 5, qhlv: 3 });
  player.updateBodyEquips(washed);
  bag.updateBodyEquips(washed);
  // An oid that is worn nowhere must not add an entry, so the size stays 2.
  player.updateBodyEquips(new Msg.itemdb({ oid: 'elsewhere' }));
  expect([player.equips.get(5), bag.getItemByOid('2-5'), player.equips.size]).toEqual([washed, washed, 2]);
});

test.each([
  ['an empty slot', 130, [[5, 130]], 6],
  [
    'the weaker of two rings',
    130,
    [
      [5, 130],
      [6, 120],
    ],
    6,
  ],
  [
    'the first of two equal rings',
    130,
    [
      [5, 120],
      [6, 120],
    ],
    5,
  ],
  [
    'nothing that is as good',
    130,
    [
      [5, 130],
      [6, 130],
    ],
    undefined,
  ],
  [
    'a slot whose item is unknown',
    130,
    [
      [5, 7],
      [6, 120],
    ],
    6,
  ],
  ['a helmet', 220, [], 2],
  ['what a pet wears', 330, [], undefined],
] as [string, number, [number, number][], number | undefined][])(
  'a gained piece may replace %s',
  (_, id, worn, slot) => {
    // The spy outlives a row of the table, so calls from earlier rows are cleared.
    const propose = vi.spyOn(model(DataBetterEquip), 'addToEqiup').mockClear();
    Object.assign(player, { lv: 30, job: 1 });
    tell(2, ...worn);
    const gained = new Msg.zhuangbeitianjia({ db: { id, oid: 'new' } });
    BagCMD.zhuangbeitianjia(gained);
    expect(propose.mock.calls.map(([{ position }]) => position)).toEqual(slot ? [slot] : []);

    // Level 19 is below what both 130 and 220 need. The calls aren't cleared here, so the count
    // must stay as it was.
    player.lv = 19;
    BagCMD.zhuangbeitianjia(gained);
    expect(propose).toHaveBeenCalledTimes(slot ? 1 : 0);
  },
);
