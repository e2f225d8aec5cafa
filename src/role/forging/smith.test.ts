/*
 * Plays the forge's first tab through its controls: taps go in, `sent` shows the requests, and
 * `hear` brings the answers. Each test opens the dialog anew with two pieces, a stone and a jewel
 * in the bag. Many steps depend on order, since an answer may arrive after the piece or the bench
 * has changed.
 */
import { beforeEach, expect, test } from 'vitest';
import { DataBag } from '../../data/bag/bag';
import { DataMoney } from '../../data/player/money';
import { GameDBCfg } from '../../data/tables';
import { model } from '../../framework/data';
import { Msg } from '../../net/messages';
import { carry, filled, hear, openForge, sent, tips } from './fixtures';

const sword = {
  id: 31,
  oid: 'sword',
  num: 1,
  qhlv: 1,
  baoshi: [5, 0, -1, -1],
  xilian: [{ sxid: 1, sxnum: 4, sxlv: 1 }],
};
/**
 * The middle attribute has `sxid` 0, which matters for the locks.
 */
const axe = { ...sword, id: 32, oid: 'axe', qhlv: 3, xilian: [{ sxid: 1 }, { sxid: 0 }, { sxid: 1 }] };
const clover = { id: 101, oid: 'clover', num: 2 };
const ruby = { id: 5, oid: 'ruby', num: 1 };
/**
 * Rows 31 and 32 keep the fixture's level 10, just enough for the wash bench.
 */
const kinds = {
  5: { Type: 9, SonType: 101 },
  31: { Type: 3 },
  32: { Type: 3 },
  33: { Type: 3, NeedLevel: 9 },
  101: { Type: 5, SonType: 101 },
};

let control: Awaited<ReturnType<typeof openForge>>;
const cells = (grid: string) => filled(control(grid));
beforeEach(async () => {
  Object.assign(GameDBCfg.Instance, { purifyJson: { 1: { Name: '力量', Value: '' } } });
  control = await openForge(0, kinds, sword, axe, clover, ruby);
});

test('a stone lies beside a piece, and a preview of the former piece is not shown for the next', () => {
  control('materials').clickItem(0);
  expect(sent).toEqual([]);
  control('equips').clickItem(0);
  control('materials').clickItem(0);
  control('equips').clickItem(1);
  // Type 2 asks for a preview. The clover stays when the axe takes the sword's place.
  expect(sent.at(-1)).toMatchObject({ type: 2, itemid: 'axe', ewaiitemid: 'clover' });
  // The axe's cell and the clover's are empty while they lie on the bench.
  expect([cells('equips'), cells('materials')]).toEqual([1, 0]);
  const preview = (jilv: number) => hear(new Msg.qianghuafangru({ qhsx: 5, xiaohao: 100, jilv }));
  // The first two answers belong to the sword, without and with the clover, so the chance stays
  // unknown. The third is the axe's, and 120 is shown as 100%.
  preview(50);
  preview(60);
  expect(control('Panlqianghua.costs.chance').text).toBe('--');
  preview(120);
  expect(control('Panlqianghua.costs.chance').text).toBe('100%');

  sent.length = 0;
  control('Panlqianghua.forge').click();
  control('Panlqianghua.forge').click();
  // The second tap falls into the wait for the answer and sends nothing.
  expect(sent).toMatchObject([{ type: 1, itemid: 'axe', ewaiitemid: 'clover' }]);
  // The stone was the last one: the chance is asked for anew.
  carry(sword, axe);
  expect(sent.at(-1)).toMatchObject({ type: 2, ewaiitemid: '0' });
  hear(new Msg.qianghuaRet({ chenggong: 1, itemtab: { ...axe, qhlv: 4 } }));
  expect(control('Panlqianghua.equip.n9').text).toBe('+4');
});

test('a success shows with its answer, and nobody pays for a chance that is not shown yet', () => {
  const waits = () => control('Panlqianghua').waits;
  const preview = new Msg.qianghuafangru({ qhsx: 9, jilv: 50 });
  control('equips').clickItem(0);
  hear(preview);
  expect(waits()).toBe(false);
  control('materials').clickItem(0);
  // The stone changes the chance, so the bench waits for a new preview.
  expect(waits()).toBe(true);
  hear(preview);
  control('Panlqianghua.forge').click();
  expect(waits()).toBe(true);
  hear(new Msg.qianghuaRet({ chenggong: 0, itemtab: sword }));
  // The answer ends the wait, but `chenggong` 0 shows no success.
  expect([waits(), control('Panlqianghua.success').visible]).toEqual([false, false]);
  tips.mockClear();
  // The axe isn't on the bench, yet its failure is still told.
  hear(new Msg.qianghuaRet({ chenggong: 0, itemtab: axe }));
  expect(tips, 'of a piece that lay here before').toHaveBeenCalledWith('强化失败');
  control('Panlqianghua.forge').click();
  hear(new Msg.qianghuaRet({ chenggong: 1, itemtab: { ...sword, qhlv: 2 } }));
  expect(control('Panlqianghua.success').visible).toBe(true);
});

test('what is done is kept when another bench is open by then', () => {
  control('equips').clickItem(0);
  control('jewels').click();
  // Changing the bench puts the sword back, so both pieces can be picked.
  expect(cells('equips')).toBe(2);
  hear(new Msg.qianghuaRet({ chenggong: 1, itemtab: { ...sword, qhlv: 2 } }));
  // The bag learns of the new level from the action registered in the fixtures, not from the
  // bench.
  expect(model(DataBag).getItemByOid('sword')?.qhlv).toBe(2);
  expect(control('Panlxiangqian.equip.n9').text).toBe('');
});

test('a jewel waits in the first empty socket and goes in once', () => {
  control('jewels').click();
  control('materials').clickItem(0);
  expect(tips).toHaveBeenCalledWith('请选择装备');
  control('equips').clickItem(0);
  control('materials').clickItem(0);
  expect(cells('materials')).toBe(0);
  control('Panlxiangqian.insert').click();
  control('Panlxiangqian.insert').click();
  // Place 2 is the first 0 in the sword's `baoshi`. The second tap sends nothing.
  expect(sent).toEqual([{ id: 'sword', weihziid: 2, baoshiid: 'ruby', typeb: 2 }]);
  hear(new Msg.baoshiRet({ itemtab: { ...sword, baoshi: [5, 5, -1, -1] } }));
  expect(control('Panlxiangqian.insert').enabled).toBe(false);
  // No bag refresh was played, so the ruby can still be tapped, but no socket holds 0 any more.
  control('materials').clickItem(0);
  expect(tips).toHaveBeenLastCalledWith('没有可镶嵌的孔位');
});

test('locks belong to one piece, and no wash is paid before its price is there', () => {
  model(DataMoney).diamond = 100;
  control('wash').click();
  control('equips').clickItem(1);
  const lock = (row: number) => control('Panlxilian.now').controls[row].getChild('lock').click();
  lock(1);
  lock(2);
  // Row 1 has `sxid` 0 and stays unlocked; row 2 gives the 1 in third place.
  expect(sent.at(-1)).toMatchObject({ type: 0, id: 'axe', sd: [0, 0, 1] });
  control('Panlxilian.wash').click();
  control('equips').clickItem(0);
  // The sword has one attribute, so one unlocked place is sent and nothing of the axe's locks.
  expect(sent.at(-1)).toMatchObject({ type: 0, id: 'sword', sd: [0] });
  const price = new Msg.xilianfangrufanhui({ xhid: 101, xhnum: 1 });
  // Requests made for the axe are answered before the sword's, so several prices are played in,
  // each after a tap that comes too early.
  for (let i = 0; i < 3; i++) {
    control('Panlxilian.wash').click();
    hear(price);
  }
  control('Panlxilian.wash').click();
  control('Panlxilian.wash').click();
  expect(sent.at(-1)).toMatchObject({ type: 1, id: 'sword', sd: [0] });
  // Counted over the whole test, which also covers the early taps.
  expect(sent.filter((message) => 'type' in message && message.type === 1)).toHaveLength(1);
  expect(control('Panlxilian').parent.waits, 'no other piece takes its place').toBe(true);
  hear(new Msg.xilianitemtihuanRet({ xilian: [{ sxid: 1, sxnum: 8, sxlv: 2 }] }));
  expect(control('Panlxilian.replace').enabled).toBe(true);
  control('equips').clickItem(1);
  expect(control('Panlxilian.replace').enabled).toBe(false);
  // This result arrives while the axe lies there, and it must not become replaceable.
  hear(new Msg.xilianitemtihuanRet({ xilian: [{ sxid: 1, sxnum: 8, sxlv: 2 }] }));
  expect(control('Panlxilian.replace').enabled, "another piece's").toBe(false);

  control('Panlxilian.autoBuy').click();
  control('Panlxilian.ownFirst').click();
  const choices = () => ['autoBuy', 'ownFirst'].map((name) => control(`Panlxilian.${name}`).selected);
  control('equips').clickItem(0);
  // The choices outlast a change of piece, but taking the piece off sets them back.
  expect(choices()).toEqual([true, false]);
  control('Panlxilian.equip').click();
  expect(choices()).toEqual([false, true]);
});
