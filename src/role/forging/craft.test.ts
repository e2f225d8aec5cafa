/*
 * Plays through three tabs of the forge, from the tap to the server's answer: making by recipe,
 * converting, and taking apart. Each test gives openForge the tab, the kinds of item and what lies
 * in the bag, with recipes put into GameDBCfg beforehand where needed. It then taps controls by
 * name and plays the server through hear. Outgoing messages gather in sent, which some tests empty
 * just before the tap they are about.
 */
import { expect, test, vi } from 'vitest';
import { GameEventType } from '../../constants/events';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { plainClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { raise } from '../../framework/events';
import { NetEngine } from '../../net/engine';
import { Msg } from '../../net/messages';
import { carry, filled, hear, openForge, sent, tips } from './fixtures';

/**
 * A recipe that needs nothing. The tests spread it and set only what matters to them: Type 1 is
 * listed with equipment, 2 with props and 3 with jewels.
 */
const recipe = { Type: 2, NeedLevel: 1, Material1: 0, Count1: 0, Material2: 0, Count2: 0, Count3: 0, Count4: 0 };
const [ore, salt] = [7, 8];

test('a recipe costs what was quoted for it, however late, and is made once a tap', async () => {
  Object.assign(GameDBCfg.Instance, {
    compose: {
      1: { ...recipe, ID: 1, NewMaterial: 21, Material1: ore, Count1: 5, Material2: salt, Count2: 2 },
      2: { ...recipe, ID: 2, NewMaterial: 22, Material1: ore, Count1: 20 },
    },
  });
  // The ore lies in two stacks that must be added up: 7 + 5 = 12, enough for two at 5 each. The
  // salt would do for four, so the ore sets the limit. The large recipe needs 20 and can't be
  // made.
  const things = [
    { id: ore, num: 7 },
    { id: ore, num: 5 },
    { id: salt, num: 9 },
  ];
  const control = await openForge(1, { [ore]: {}, [salt]: {}, 21: { name: '盐矿' }, 22: { name: '大矿' } }, ...things);
  expect(control('quantity.more').enabled).toBe(false);
  control('props').click();
  const titles = () => control('recipes').controls.map((row: { title: string }) => row.title);
  expect(titles()).toEqual(['盐矿(2)', '大矿']);
  control('filter').click();
  expect(titles()).toEqual(['盐矿(2)']);
  // The filter goes off again so that the large recipe is back in row 1 for the tap below.
  control('filter').click();

  const called = vi.spyOn(NetEngine.Instance, 'callOut');
  control('recipes').clickItem(1);
  // Nine seconds pass without an answer, so the price of the first choice is still open when the
  // second is made.
  plainClock.advance(9000);
  control('recipes').clickItem(0);
  // The first and third calls name the large and the small recipe. The call between them isn't
  // needed here.
  const [large, , salty] = called.mock.calls.map(([id]) => new Msg.qianduanshujuquRet({ id }));
  hear(large);
  hear(new Msg.hechengmianban({ goldnum: 999, xh: [{ id: ore, num: 20 }] }));
  // The price of 999 belongs to the large recipe, while the small one is chosen and still has no
  // price. The gold must stay at 0.
  expect(control('gold').text).toBe('0');
  hear(salty);
  hear(
    new Msg.hechengmianban({
      goldnum: 30,
      xh: [
        { id: ore, num: 5 },
        { id: salt, num: 2 },
      ],
    }),
  );
  control('quantity.max').click();
  // Two pieces cost 2 * 30 = 60 gold and 2 * 5 = 10 of the 12 ore.
  expect([control('gold').text, control('material1.n8').text]).toEqual(['60', '12/10']);
  expect(control('quantity.more').enabled).toBe(false);
  sent.length = 0;
  control('deal.make').click();
  control('deal.make').click();
  // The second tap falls while the answer is awaited and must send nothing.
  expect(sent).toEqual([{ type: 1, id: 21, num: 2 }]);
});

test.each([
  ['props', 0, '1'],
  ['jewels', 1, '4'],
] as const)('after making %s the number is right for the next', async (kind, row, count) => {
  const made = { ...recipe, ID: 1, NewMaterial: 21, Material1: ore, Count1: 5 };
  Object.assign(GameDBCfg.Instance, { compose: { 1: made, 2: { ...made, ID: 2, Type: 3 } } });
  const control = await openForge(1, { [ore]: {}, 21: { Attack: 5 } }, { id: ore, num: 20 });
  control(kind).click();
  control('recipes').clickItem(0);
  // With jewels the first tap opens the heading and this one takes the recipe below it. With props
  // there is no heading, and both taps hit the recipe.
  control('recipes').clickItem(row);
  control('quantity.max').click();
  expect(control('deal').waits, 'for the price').toBe(true);
  // No echo is played here, so the price must go to the chosen recipe.
  hear(new Msg.hechengmianban({ goldnum: 30 }));
  expect(control('deal').waits).toBe(false);
  control('deal.make').click();
  expect(sent.at(-1)).toMatchObject({ type: 1, id: 21, num: 4 });
  expect(control('product').parent.waits, 'nothing else is celebrated').toBe(true);
  raise(GameEventType.composeSuccessRet, new Msg.hechengRet());
  // Twenty ore at 5 each made the maximum 4. Props start again at 1, while jewels keep the 4.
  expect(control('quantity.count').text).toBe(count);
});

test('who has lost materials since he chose how many is told so, and led back to the most', async () => {
  const made = { ...recipe, ID: 1, NewMaterial: 21, Material1: ore, Count1: 5 };
  Object.assign(GameDBCfg.Instance, { compose: { 1: made } });
  const control = await openForge(1, { [ore]: {}, 21: { name: '盐矿' } }, { id: ore, num: 20 });
  control('props').click();
  control('recipes').clickItem(0);
  control('quantity.max').click();
  carry({ id: ore, num: 10 });
  // Ten ore allow only 2, yet the 4 stays and the button remains usable, so that the next tap can
  // explain the change.
  expect([control('quantity.count').text, control('quantity.more').enabled]).toEqual(['4', true]);
  control('quantity.more').click();
  expect(tips).toHaveBeenLastCalledWith('已到达最大数量');
  expect([control('quantity.count').text, control('quantity.more').enabled]).toEqual(['2', false]);
});

test('equipment stands under its level, for each calling that can wear it', async () => {
  const piece = (ID: number, NeedLevel: number) => ({ ...recipe, Type: 1, ID, NeedLevel, NewMaterial: ID });
  Object.assign(GameDBCfg.Instance, { compose: { 1: piece(1, 20), 2: piece(2, 10), 3: piece(3, 10) } });
  model(DataPlayer).job = 2;
  const control = await openForge(1, { 1: { Job: '12' }, 2: { Job: '2' }, 3: { Job: '1' } });
  const titles = control('recipes').controls.map((row: { title: string }) => row.title);
  // Recipe 1 counts although its Job is 12, since that names callings 1 and 2. Recipe 3 is for
  // calling 1 alone and is missing. The lower level comes first, whatever the order of the
  // recipes, and rows without a title are dropped.
  expect(titles.filter(Boolean)).toEqual(['10级装备', '20级装备']);
});

test('of the makeable ones, a heading lists at each opening what has become makeable since', async () => {
  // The short sword takes 5 ore and the long one 10, so the bag decides which of them can be made.
  const sword = (ID: number) => ({ ...recipe, Type: 1, ID, NewMaterial: ID, Material1: ore, Count1: 5 * ID });
  Object.assign(GameDBCfg.Instance, { compose: { 1: sword(1), 2: sword(2) } });
  model(DataPlayer).job = 1;
  const kinds = { [ore]: {}, 1: { name: '短剑' }, 2: { name: '长剑' } };
  const control = await openForge(1, kinds, { id: ore, num: 5 });
  const titles = () => control('recipes').controls.map(({ title }: { title: string }) => title);
  const tapHeading = () => control('recipes').clickItem(0);
  control('filter').click();
  tapHeading();
  expect(titles()).toEqual(['1级装备(1)', '短剑(1)']);
  carry({ id: ore, num: 10 });
  // With 10 ore the heading counts 2 short swords and 1 long one, 3 in all. The open rows stay as
  // they were, so nothing shifts under the player's finger.
  expect(titles()).toEqual(['1级装备(3)', '短剑(2)']);
  // The first tap closes the heading and the second opens it again, which lists the long sword
  // too.
  tapHeading();
  tapHeading();
  expect(titles()).toEqual(['1级装备(3)', '短剑(2)', '长剑(1)']);
});

test('a target belongs to the source for which it was chosen', async () => {
  const [ruby, opal] = [
    { id: 5, oid: 'ruby', num: 3 },
    { id: 6, oid: 'opal' },
  ];
  const control = await openForge(
    2,
    { 5: { Transform: 1 }, 6: { Transform: 1 } },
    ruby,
    { ...ruby, oid: 'more', num: 2 },
    opal,
  );
  const offer = (id: number) =>
    hear(
      new Msg.zhuanhuanmianban({
        jbnum: 100,
        zh: [
          { id: 5, num: 2, biaoqian: 1 },
          { id, num: 2, biaoqian: 2 },
        ],
      }),
    );
  control('items').clickItem(0);
  offer(6);
  // The first entry of the offer is the source itself. It is no target, so row 0 is the item with
  // the tag 2.
  control('targets').clickItem(0);
  expect(control('convert').enabled).toBe(true);
  control('items').clickItem(2);
  expect([control('convert').enabled, filled(control('items'))]).toEqual([false, 2]);
  control('items').clickItem(0);
  offer(6);
  // Requests for opal and for the ruby are both open. The first answer is out of date and must not
  // fill the list, while the second one does.
  expect(control('targets').numItems).toBe(0);
  offer(6);
  control('targets').clickItem(0);
  control('quantity.max').click();
  // The maximum spans both stacks of the same kind: 3 + 2 = 5, at 100 gold each.
  expect([control('gold').text, control('held').text]).toEqual(['500', '5/5']);
  sent.length = 0;
  control('convert').click();
  control('convert').click();
  expect(sent).toEqual([{ type: 1, id: 'ruby', biaoqian: 2, zhnum: 5 }]);
});

test('ten pieces come apart at once, and what is put in meanwhile stays', async () => {
  const pieces = Array.from({ length: 19 }, (_, i) => ({ id: 31, oid: `${i}` }));
  // Item kind 9 is of the type that the grid puts first, so "old" takes cell 0 and the piece with
  // oid n takes cell n + 1.
  const control = await openForge(3, { 31: { Type: 3 }, 9: { Type: 18 } }, ...pieces, { id: 9, oid: 'old', num: 4 });
  expect([control('equips').numItems, control('moreEquips').visible]).toEqual([24, true]);
  // Ten taps fill the slots. The eleventh finds none free and brings the tip without changing what
  // was sent.
  for (let i = 0; i < 11; i++) control('equips').clickItem(i);
  expect(tips).toHaveBeenCalledWith('没有空闲的分解槽位');
  expect(sent.at(-1).sj).toHaveLength(10);
  expect(sent.at(-1).sj[0]).toEqual({ id: 'old', num: 4 });
  // This empties the slot that held cell 3, so nine pieces are sent and the tenth must survive.
  control('pending').clickItem(3);
  control('decompose').click();
  control('decompose').click();
  expect(sent.filter(({ type }) => type === 1)).toHaveLength(1);
  // Cell 12 holds the piece "11". It goes into the emptied slot while the answer is still awaited.
  control('equips').clickItem(12);
  const gone = sent.find(({ type }) => type === 1).sj.map(({ id }: { id: string }) => id);
  carry(...pieces.filter(({ oid }) => !gone.includes(oid)));
  hear(new Msg.fenjieRet());
  expect(sent.at(-1)).toEqual({ type: 0, sj: [{ id: '11', num: 1 }] });
  const left = () =>
    control('equips').controls.flatMap(({ touchable }: { touchable: boolean }, i: number) => (touchable ? [i] : []));
  // Cell 3 has its piece back, 10 and 11 were never sent, and 12 is waiting in a slot. The cells
  // of the lost pieces stay empty without the others moving up.
  expect(left().slice(0, 4), 'each in its place').toEqual([3, 10, 11, 13]);
  control('decompose').click();
  hear(new Msg.fenjieRet());
  // The bag still lists the piece here. The answer alone must be enough to take it out of the
  // grid.
  expect([control('decompose').enabled, left().includes(12)], 'before the bag tells').toEqual([false, false]);
});
