/*
 * Drives the farm and ranch screens through whole exchanges with a scripted server. A test shows a
 * dialog, plays a server message with `tellFarm` or `tellRanch`, clicks controls by their path,
 * and then checks the last request in `sent` or what the controls show. The two helpers build the
 * same messages the screens listen for, so a test decides when an answer arrives and what it says.
 * Much of what is checked is timing: which controls wait between a request and its answer.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { FarmRequest, RanchRequest } from '../../constants/home';
import { DataBag } from '../../data/bag/bag';
import { DataFarm } from '../../data/innerCity/home';
import { DataMoney } from '../../data/player/money';
import { GameDBCfg } from '../../data/tables';
import { DataMgr, model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { control, echo, hear, registerScreen, sent } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { loadPackage } from '../../ui/packages';
import { DialogFarm } from './farm';
import { DialogRanch } from './ranch';

const [farm, ranch] = ['DialogFarm', 'DialogRanch'];

beforeAll(async () => {
  await GameDBCfg.Instance.initAllCfg(0);
  await loadPackage('res/ui/Common');
  registerScreen(farm, 'nongchang.DialogNongchang', DialogFarm);
  registerScreen(ranch, 'muchang.DialogMuchang', DialogRanch);
});

// Dialogs and data models live in singletons that outlast a test, so both are emptied here. `sent`
// is not emptied at this point; the soil test, which counts entries, can do so because no other
// test here asks for `raiseLand`.
beforeEach(() => {
  DialogMgr.Instance.destroyAll();
  DataMgr.Instance.clear();
});

const [growing, wheatSeed] = [
  { zuowu: 40102, chenshoucd: 600 },
  { id: 4010, num: 3, pos: 1, oid: '7' },
];
/**
 * Plots are numbered from 1 in the order given. `tellFarm({}, growing)` tells of plot 1 without a
 * crop and of plot 2 with crop 40102 and 600 seconds to go.
 */
const tellFarm = (...td: object[]) =>
  hear(new Msg.nongchangmianbanRet({ td: td.map((plot, i) => ({ weizhi: i + 1, ...plot })) }));
/**
 * Fed and not yet due, with no wants: a tap on this animal therefore opens the business bubble,
 * not the one for care.
 */
const pig = { zuowu: 4513, shifouweiyang: 1, chenshoucd: 600 };
const tellRanch = (...td: object[]) =>
  hear(new Msg.muchangmianbandakai({ td: td.map((pen, i) => ({ weizhi: i + 1, ...pen })) }));

/** The first pen, and its two bubbles. */
const pen = () => control(ranch, 'n399').controls[0];
/**
 * The care bubble comes first, then business: `[false, true]` means that only the business bubble
 * is open.
 */
const bubbles = () => ['n6', 'n1'].map((name) => pen().getChild(name).visible);

test('what has been cleared or sold takes no taps until the server has told what is there now', async () => {
  await DialogMgr.Instance.showDialog(farm);
  tellFarm(growing, growing);
  control(farm, 'n9').click();
  // The second button of a plot's menu is the one that clears it; the first speeds it up.
  control(farm, 'n8.n14').controls[1].click();
  expect(sent.at(-1)).toMatchObject({ leixing: FarmRequest.remove, tidiid: 1 });
  // The plot that was asked about waits, while its neighbour stays open to taps.
  expect(['n8', 'n6'].map((plot) => control(farm, plot).waits)).toEqual([true, false]);
  tellFarm({}, growing);
  expect(control(farm, 'n8').waits).toBe(false);

  await DialogMgr.Instance.showDialog(ranch);
  tellRanch(pig);
  pen().getChild('n3').click();
  pen().getChildByPath('n1.n10.n1').click();
  expect(sent.at(-1)).toMatchObject({ leixing: RanchRequest.sell, tidi: 1 });
  expect(pen().waits).toBe(true);
  // The server has refused.
  echo();
  expect(pen().waits).toBe(false);
});

test('a farm that is opened anew takes no taps while it may still show what was cleared', async () => {
  await DialogMgr.Instance.showDialog(farm);
  tellFarm(growing, growing);
  // Both plots are cleared before any answer comes, and closing the screen must not make it forget
  // that.
  for (const plot of ['n8', 'n6']) control(farm, `${plot}.n14`).controls[1].click();
  DialogMgr.Instance.destroyDialog(farm);
  await DialogMgr.Instance.showDialog(farm);
  // Plot 2 still grows in this message, so it can't be the answer to the second removal, and the
  // plot has to go on waiting.
  tellFarm({}, growing);
  expect(control(farm, 'n6').waits).toBe(true);
  for (let i = 0; i < 2; i++) tellFarm({}, {});
  expect(control(farm, 'n6').waits).toBe(false);
});

test('the bag of seeds shows what was bought, also if it comes late, and sowing ends when the player ends it', async () => {
  const fill = (...itemtab: object[]) => model(DataBag).refreshBagData(new Msg.huoqusuoyouwupinRet({ itemtab }));
  await DialogMgr.Instance.showDialog(farm);
  tellFarm({}, {}, {});
  control(farm, 'n42').click();
  const seeds = () => control(farm, 'n4', 'PanelFarmBag');
  expect(seeds().numItems).toBe(0);
  fill(wheatSeed);
  expect(seeds().numItems).toBe(1);
  seeds().clickItem(0);
  // The bag is empty from here on, yet the tap on plot 2 must still sow the seed chosen before,
  // with oid '7'.
  fill();
  tellFarm(growing, {}, {});
  control(farm, 'n7').click();
  expect(sent.at(-1)).toMatchObject({ leixing: FarmRequest.plant, tidiid: 2, zhiwuid: wheatSeed.oid });
  control(farm, 'n62').click();
  expect(control(farm, 'n62').visible).toBe(false);
});

test('better soil costs what the player has read, also after he has left the farm and come back', async () => {
  model(DataMoney).diamond = 5000;
  // Returns how many `raiseLand` requests have gone out so far, not how many this call caused.
  const raise = async () => {
    await DialogMgr.Instance.showDialog(farm);
    control(farm, 'n58').click();
    control(farm, 'n28', 'PanelFarmLvUp').click();
    return sent.filter(({ leixing }) => leixing === FarmRequest.raiseLand).length;
  };
  model(DataFarm).info = new Msg.nongchangmianbanRet({ upbaoshi: 100 });
  expect(await raise()).toBe(0);
  tellFarm();
  expect(await raise()).toBe(0);
  tellFarm();
  // This click and the one in the last `raise` may cause one request between them, as the final
  // count is 1.
  control(farm, 'n28', 'PanelFarmLvUp').click();
  DialogMgr.Instance.destroyDialog(farm);
  expect(await raise()).toBe(1);
});

test("news leave an animal's menu open, unless there is something to take from it", async () => {
  await DialogMgr.Instance.showDialog(ranch);
  tellRanch(pig);
  pen().getChild('n3').click();
  // The same pig is told again beside a second one. The first pen is set anew, but its open menu
  // has to survive that.
  tellRanch(pig, pig);
  expect(bubbles()).toEqual([false, true]);
  // With 0 seconds left the fed pig has something to give, so care opens by itself and pushes
  // business away.
  tellRanch({ ...pig, chenshoucd: 0 });
  expect(bubbles()).toEqual([true, false]);
});
