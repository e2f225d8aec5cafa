/*
 * Taps the same point three times for each case and checks that the second tap, which comes
 * quickly after the first, does nothing, while the third, a second later, does something. The
 * page's dialogs and messages are wrapped, so that the second and third tap are noted instead of
 * carried out. Its plain clock is nearly stopped between the steps, so the time between two taps
 * depends on the test and not on how fast the machine is. The wrapping is done once, before the
 * first case, and every case ends with the windows cleared and the clock running.
 */
import { expect, test } from 'vitest';
import { goddessKinds } from '../content/tables/goddesses';
import { shardOfGoddess } from '../content/tables/goddessGoods';
import { buildingType } from '../src/constants/buildings';
import { Currency, ItemId } from '../src/constants/items';
import type { Clock } from '../src/engine/clock';
import type { DialogMgr } from '../src/framework/dialogs';
import type { EventSystem } from '../src/framework/events';
import type { NetEngine } from '../src/net/engine';
import { clear } from './doors/doors';
import { begin, player, server, share } from './journey';

declare const GF: {
  DialogMgr: typeof DialogMgr;
  EventSystem: typeof EventSystem;
  NetEngine: typeof NetEngine;
  plainClock: Clock;
};
/**
 * While undefined, the page behaves as usual; while an array, it collects what taps would do.
 */
declare const deeds: string[] | undefined;
/**
 * While stands is true, the plain clock moves by 1 ms a call.
 */
declare const time: { stands: boolean };

type Spot = Parameters<typeof player.find>;

/** What is tapped twice, and what the first tap has brought under the finger by the second. */
interface Case {
  /** Without it the screen of the first tap is shown. */
  open?: () => Promise<unknown>;
  /** Tapped before. */
  by?: Spot[];
  tapped: Spot;
  /**
   * Waited for after the first tap, so the second can't come before the screen has changed.
   */
  brings: Spot;
  /** ms between the two. */
  pause?: number;
}

/**
 * The data goes from the test into the page, so it can't hold functions.
 */
const show = (name: string, data?: object) =>
  player.page.evaluate(
    ([name, data]) => void GF.DialogMgr.Instance.showDialog(name as string, undefined, data),
    [name, data],
  );
/** One question after the other, in the same window. */
const askTwice = () =>
  player.page.evaluate(() => {
    // Written again inside the page, because the callbacks have to live there. Agreeing to the
    // first question shows the second, and agreeing to that one opens DialogBag.
    const show = (name: string, data?: object) => void GF.DialogMgr.Instance.showDialog(name, undefined, data);
    const next = { alertContent: '再花300钻石？', callBack: () => show('DialogBag') };
    show('DialogAlert', { alertContent: '烤饼干？', callBack: () => show('DialogAlert', next) });
  });
const hurry = () => show('DialogBuildSpeedUp', { remainTime: 1000, buildType: buildingType.office });

const [companions, pets, goddesses] = ['DialogGuaiGuaiMain', 'DialogYingLingMian', 'DialogNvShen'];
const [sky, workshop, road] = ['DialogAstrolog', 'DialogMagicFactroy', 'DialogResourcesTransport'];
const onMain = (path: string): Spot => ['DialogMain', path];
const settings: Spot = ['DialogPlayerInfo', 'settings'];
const agree: Spot = ['DialogAlert', 'n8'];
/**
 * Places count from 0: oven(2, ...) is the third.
 */
const oven = (place: number, path: string): Spot => [companions, `n53[${place}].${path}`, 'PanelGuaiGuaiFeeding'];
const bench = (path: string): Spot => [pets, path, 'PanelEquipOp'];
const souls = 'Comzhuangbeishengezhihun';
const growth = 'PanelNvShenLvUp';
const [goddess, earring, sofa] = [3, 5607, 10001];

/**
 * The name of a case stands in the faults. Without open, the dialog shown first is that of the
 * first spot in by, or else of the tapped one.
 */
const cases: Record<string, Case> = {
  'out of the hall': { tapped: ['DialogOffice', 'n16'], brings: onMain('n10.n22.n2') },
  'a building': { tapped: ['DialogOffice', 'n45[0].n5'], brings: onMain('n10.n23.n9') },
  'out of the speeding up': { open: hurry, tapped: ['DialogBuildSpeedUp', 'n7'], brings: onMain('n10.n22.n4') },
  'out of the tavern': { tapped: ['DialogPub', 'n2'], brings: onMain('n10.n22.n2') },
  'out of the laboratory': { tapped: ['DialogShiYanShi', 'n2'], brings: onMain('n10.n22.n3') },
  'to other laboratories': { tapped: ['DialogShiYanShi', 'n7'], brings: ['DialogShiYanShiRob', 'n30'] },
  'out of the home': { tapped: ['DialogHome', 'n9'], brings: settings },
  'out of the farm': { tapped: ['DialogFarm', 'n61'], brings: settings },
  'a present of a cat': { tapped: ['DialogCatHome', 'n62'], brings: ['DialogCatHome', 'n20'] },
  'tea for two': { by: [[workshop, 'n23']], tapped: [workshop, 'n21'], brings: [workshop, 'n21'] },
  'a third oven': { by: [[companions, 'n4'], oven(2, 'n8')], tapped: agree, brings: oven(3, 'n8') },
  'cookies at once': { by: [[companions, 'n4'], oven(0, 'n7.n7.n0')], tapped: agree, brings: oven(1, 'n7.n7.n1') },
  'a socket': {
    by: [[pets, 'n15'], bench('n28'), bench(`${souls}.n40[0]`), bench(`${souls}.n64.n7`)],
    tapped: agree,
    brings: bench(`${souls}.n65.n7`),
  },
  'the next question': { open: askTwice, tapped: agree, brings: agree },
  'a goddess': {
    by: [[goddesses, `n14[${goddess}]`]],
    tapped: [goddesses, 'n8.n1', growth],
    brings: [goddesses, 'n9.n22', growth],
  },
  'a mount': { tapped: ['DialogMount', 'n5'], brings: ['DialogMount', 'n29'] },
  'a fashion': { tapped: ['DialogShiZhuang', 'n7[0].n4'], brings: ['DialogShiZhuang', 'n7[0].n3'] },
  'stars by themselves': { tapped: [sky, 'n62'], brings: [sky, 'n63[0]'] },
  'a car': { by: [[road, 'call.choose']], tapped: ['DialogRefreshCar', 'choice.start'], brings: [road, 'cars[0]'] },
  'the way to the town': { tapped: onMain('n14.n0'), brings: onMain('n12.n0'), pause: 800 },
};

/** The page can note what a tap would open or ask for, and its plain time can stand still while a busy machine gets on. */
function prepare() {
  Object.assign(globalThis, { deeds: undefined, time: { stands: false } });
  const [dialogs, net] = [GF.DialogMgr.Instance, GF.NetEngine.Instance];
  const { showDialog } = dialogs;
  // Replaces the method on this one instance and calls the old one with its owner as this. While
  // deeds are collected, the window's name is noted and nothing opens.
  dialogs.showDialog = async (name, ...rest) => {
    if (deeds) deeds.push(name);
    else await showDialog.call(dialogs, name, ...rest);
  };
  const { sendMsg } = net;
  net.sendMsg = (message) => {
    // The heartbeat goes on by itself.
    if (deeds && message.$type.name !== 'gamepulse') deeds.push(message.$type.name);
    else sendMsg.call(net, message);
  };
  // Panels inside an open window don't pass through showDialog, so they are noted by their event.
  GF.EventSystem.Instance.UIEvent.addListener('onDialogOpen', () => deeds?.push('a panel'), time);
  const { advance } = GF.plainClock;
  // Not quite 0 while it stands, so that what waits for the clock still gets on: ten calls make 10
  // ms, however long they took.
  GF.plainClock.advance = (ms) => advance.call(GF.plainClock, time.stands ? 1 : ms);
}

/**
 * The button stays down for 30 ms, as with a finger.
 */
const tap = ({ x, y }: { x: number; y: number }) => player.page.mouse.click(x, y, { delay: 30 });

/** What a tap would lead to. */
async function tryTap(place: { x: number; y: number }): Promise<string[]> {
  await player.page.evaluate(() => void Object.assign(globalThis, { deeds: [] }));
  await tap(place);
  return player.page.evaluate(() => {
    // Read and switched off in one go, so nothing can be noted or lost in between.
    const done = deeds!;
    Object.assign(globalThis, { deeds: undefined });
    return done;
  });
}

const passTime = (ms: number) =>
  player.page.evaluate((ms) => {
    // The wrapped advance looks at this flag, so it has to be off for the full ms to pass, and on
    // again afterwards.
    time.stands = false;
    GF.plainClock.advance(ms);
    time.stands = true;
  }, ms);

test('the second of two quick taps does nothing where the first has changed what lies under the finger', async () => {
  await begin({
    lv: 66,
    things: [
      { id: shardOfGoddess(goddess), num: goddessKinds[goddess].shards },
      ...[earring, ItemId.drill, ItemId.milk, ItemId.melon, ItemId.wheat].map((id) => ({ id, num: 30 })),
      ...[Currency.gold, Currency.diamond, Currency.wood, Currency.stone].map((id) => ({ id, num: 1e6 })),
    ],
    shares: { catHouse: { corners: { 1: { thing: sofa, catAt: 0 } } } },
  });
  const readyAt = server.clock.now() + 600_000;
  // Two ovens, so that the third is still to be had. Both are ready ten minutes from now, which
  // leaves something to hasten.
  share<{ ovens: object[] }>('companions').ovens = [1, 2].map(() => ({ lv: 1, readyAt }));
  // Once for all cases: a second call would wrap what is wrapped already.
  await player.page.evaluate(prepare);
  const faults: string[] = [];
  for (const [what, { by = [], tapped, brings, pause = 100, ...way }] of Object.entries(cases)) {
    await (way.open ?? (() => show((by[0] ?? tapped)[0])))();
    // Tapped while the clock still runs freely, as these taps only prepare the case.
    for (const spot of by) await player.tap(...spot);
    // The point is kept for all three taps, whatever lies there later.
    const place = await player.find(...tapped);
    // Puts a second between the preparing taps and the first one that counts, so that this one
    // isn't taken for a quick second.
    await passTime(1000);
    await tap(place);
    await player.find(...brings);
    // 100 ms unless the case says otherwise; the way to the town waits 800.
    await passTime(pause);
    const second = await tryTap(place);
    await passTime(1000);
    // By now more than 1000 ms have passed since the first tap. Something has to happen, which
    // shows that the second tap met a live control and not an empty spot.
    const third = await tryTap(place);
    if (second.length > 0) faults.push(`${what}: the second tap leads to ${second}`);
    if (third.length === 0) faults.push(`${what}: the third tap does nothing`);
    await player.page.evaluate(clear);
    // Otherwise the next case would open its windows with the clock almost still.
    await player.page.evaluate(() => void Object.assign(time, { stands: false }));
  }
  expect(faults).toEqual([]);
});
