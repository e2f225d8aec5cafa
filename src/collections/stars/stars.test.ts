/*
 * Drives the star screens through their controls, feeds them server messages with `hear`, and
 * checks both what they show and what they put into `sent`. Most controls are addressed by the
 * names they have in the UI package, and the star rows come from the real tables. Each test starts
 * with all dialogs destroyed and an empty `DataAstrolog`, then opens the one screen that it is
 * about.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { DataAstrolog } from '../../data/collections/astrolog';
import { handlers } from '../../data/collections/handlers';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { control, hear, registerHandlers, registerScreen, sent, tips } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { loadPackage } from '../../ui/packages';
import { DialogStarBag } from './bag';
import { DialogStarEat } from './devour';
import { DialogAstrolog } from './drawing';
import { DialogStarExChange } from './exchange';
import { DialogStarTips } from './tips';

const dialogs = DialogMgr.Instance;
registerScreen('DialogStarEat', 'Zhanxing.Dialogxingyuntunshi', DialogStarEat);
registerScreen('DialogAstrolog', 'Zhanxing.DiaglogZhanxing', DialogAstrolog);
registerScreen('DialogStarExChange', 'Zhanxing.Dialogzhanxingduihua', DialogStarExChange);
registerScreen('DialogStarBag', 'Zhanxing.Dialogxingyun', DialogStarBag);
registerScreen('DialogStarTips', 'Zhanxing.Dialogxingyuntips', DialogStarTips);
registerHandlers(handlers);
/**
 * The spy still calls the real `showDialog`, so screens do open; it only records the arguments.
 */
const opened = vi.spyOn(dialogs, 'showDialog');

beforeAll(async () => {
  await loadPackage('res/ui/Common');
  // The screens look up names, levels and qualities by star id, so the tables must be there before
  // any test runs.
  await GameDBCfg.Instance.initAllCfg(0);
});
beforeEach(() => {
  dialogs.destroyAll();
  model(DataAstrolog).clear();
});

const [ember, bell, mill] = [1, 10, 5];
/**
 * `tsjy` counts towards the experience that the star gives as food, and `sd: 1` makes it locked.
 */
const star = (oid: number, id: number, more: object = {}) => ({ oid, id, exp: 0, tsjy: 10, sd: 0, ...more });
const bagOf = (...bg: object[]) => new Msg.zhanxingxingyunmianban({ bg, baoguonum: 10, baoguomaxnum: 12 });

// Runs twice with the same two replies in either order; both runs must end in the same state.
test.each(['its place', 'the bag'])(
  'food goes in the order chosen, and whoever ate is followed when %s is told first',
  async (first) => {
    const fed = star(103, mill);
    hear(bagOf(star(101, ember), star(102, ember, { exp: 5 }), fed, star(104, bell, { sd: 1 }), star(105, ember)));
    model(DataAstrolog).currentEatingStar = new Msg.zhanxingxinghunDB(fed);
    await dialogs.showDialog('DialogStarEat');
    const inside = (path: string) => control('DialogStarEat', path);
    const tap = (cell: number) => inside('n80').clickItem(cell);
    // Cells 0 and 1 are chosen, cell 2 is the eating star itself and changes nothing, and cell 3
    // is locked and gives the tip. The second tap on 0 takes it back and the third adds it at the
    // end, hence 102 before 101. Cells 9 and 11 hold no star.
    for (const cell of [0, 1, 2, 3, 0, 0, 9, 11]) tap(cell);
    expect(tips).toEqual(['已锁定不可选中']);
    // Star 101 gives 10, and star 102 gives 10 plus its own 5.
    expect(inside('n102').text).toBe('可获得经验：25');
    inside('n96').click();
    expect(inside('n96').enabled).toBe(false);
    expect(sent).toMatchObject([{ type: 17, ida: 103, lianxutunshi: [102, 101] }]);

    // The cells have moved up: another star lies where the fed one was.
    const replies = [
      new Msg.zhanxingtunshihouweizhi({ weizhi: 1 }),
      bagOf(star(1, 200 + mill), star(103, bell), star(105, ember)),
    ];
    for (const reply of first === 'its place' ? replies : replies.reverse()) hear(reply);
    expect([inside('n101').text, inside('n102').text]).toEqual(['LV.2', '可获得经验：0']);
    inside('n83').click();
    inside('n96').click();
    // The eating star is left out of its own food, and the bell, which is no longer locked, is
    // included.
    expect(sent.at(-1)).toMatchObject({ ida: 1, lianxutunshi: [103, 105] });
  },
);

test('a star that was drawn falls into its cell, and is there at once when the next answer comes', async () => {
  await dialogs.showDialog('DialogAstrolog');
  // A cell has alpha 0 from the start of a fall until its meteor arrives, so the alphas tell which
  // stars are still falling.
  const cells = () => control('DialogAstrolog', 'n63').controls.map(({ alpha }: { alpha: number }) => alpha);
  const onStage = () => dialogs.getDlg('DialogAstrolog')!.root!.controls.length;
  const tell = (...drawn: object[]) => hear(new Msg.zhanxingmianbanRet({ lsbg: drawn }));
  const [first, second, third] = [star(1, ember), star(2, bell), star(3, mill)];
  const before = onStage();
  tell(first);
  // The first answer after opening lets nothing fall: its star is visible at once.
  expect(cells()).toEqual([1]);
  tell(first, second);
  expect(cells()).toEqual([1, 0]);
  tell(first, second, third);
  // The new answer ends the fall of the second star, and only the third is still on its way.
  expect(cells()).toEqual([1, 1, 0]);
  // A fall takes 340 for the flight and 160 for the landing, together 500, plus 60 for each star
  // dropped before it. A total of 1000 is enough for it to end and for the meteor to leave the
  // stage.
  for (let at = 0; at < 1000; at += 50) gameClock.advance(50);
  expect([cells(), onStage()]).toEqual([[1, 1, 1], before]);
});

test('what acts on all drawn stars waits until the player has seen them', async () => {
  await dialogs.showDialog('DialogAstrolog');
  const tap = (...names: string[]) => {
    for (const name of names) control('DialogAstrolog', name).click();
  };
  const types = () => sent.map(({ type }) => type);
  const [draw, sell, eat, pickUp, drawByItself] = ['n45', 'n58', 'n59', 'n60', 'n62'];
  const answer = () => hear(new Msg.zhanxingmianbanRet());
  // Answers the request of type 0 that opening the screen has sent, before the first tap.
  answer();
  tap(drawByItself, draw, drawByItself, sell, eat, pickUp);
  expect(types()).toEqual([0, 9, 2, 8]);
  // One answer for each of the three requests that the taps led to.
  for (let i = 0; i < 3; i++) answer();
  tap(drawByItself);
  expect(types()).toEqual([0, 9, 2, 8, 9]);
});

test('no star takes the place of the one that the player takes off', async () => {
  await dialogs.showDialog('DialogStarBag');
  const inBag = (name: string) => control('DialogStarBag', name);
  const isTold = () => dialogs.dialogVisiable('DialogStarTips');
  const bag = (worn: number) =>
    hear(new Msg.zhanxingxingyunmianban({ ...bagOf(star(101, 9999)), zbbaoguonum: 8, zbbg: [star(1, worn)] }));
  bag(bell);
  // The only star in the bag has an id without a table row, so tapping it opens no tips.
  inBag('n80').clickItem(0);
  expect(isTold()).toBe(false);
  inBag('n69').click();
  await vi.waitUntil(isTold);
  control('DialogStarTips', 'n44').clickItem(0);
  expect(sent.at(-1)).toMatchObject({ type: 11, ida: 1 });
  // The request to take the star off is still unanswered, so neither tap opens the tips or sends
  // anything.
  inBag('n69').click();
  inBag('n35').click();
  expect([isTold(), sent.at(-1).type]).toEqual([false, 11]);
  // The answer puts another star into the worn place, and tapping there works again.
  bag(mill);
  inBag('n69').click();
  await vi.waitUntil(isTold);
});

test('the finest are offered first, and a page that is gone by now is not shown', async () => {
  const offers = (...ids: number[]) =>
    hear(new Msg.zhanxingjifenduihuanRet({ jifen: 99, sj: ids.map((id) => ({ id, oid: id + 500, jifen: 8 })) }));
  await dialogs.showDialog('DialogStarExChange');
  const inside = (path: string) => control('DialogStarExChange', path);
  const seen = () => [inside('n14').text, inside('n10').numItems, inside('n11').enabled, inside('n12').enabled];
  const buy = (row: number) => inside('n10').controls[row].getChild('n4').click();
  // Seven offers make two pages of six and one. Star 40 comes first, and 9999, which has no row,
  // comes last and is alone on the second page.
  offers(9999, 1, 2, 3, 4, 5, 40);
  expect(seen()).toEqual(['1/2', 6, false, true]);
  buy(0);
  const alert = opened.mock.lastCall![2] as { callBack(): void };
  expect(sent).toHaveLength(1);
  alert.callBack();
  // Confirming twice sends two equal requests, because `exchangeStar` doesn't hold back a repeated
  // one.
  alert.callBack();
  const wish = { type: 13, ida: 540, idb: 1 };
  expect(sent.slice(1)).toMatchObject([wish, wish]);

  inside('n12').click();
  expect(seen()).toEqual(['2/2', 1, true, false]);
  opened.mockClear();
  buy(0);
  expect(opened).not.toHaveBeenCalled();
  // The second page no longer exists with two offers, so the list falls back to the first.
  offers(1, 2);
  expect(seen()).toEqual(['1/1', 2, false, false]);
  buy(0);
  expect(opened.mock.lastCall![0]).toBe('DialogExChangeStar');
  offers();
  expect(seen()).toEqual(['1/0', 0, false, false]);
});
