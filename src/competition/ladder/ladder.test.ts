/*
 * Runs the ladder's real screens, data handlers and news against messages that the tests feed in
 * with hear, while sent shows what went out. The data handlers and three of the screens are
 * registered once for all tests; the preview and its handler join in their own test. Dialogs are
 * destroyed before each test and the models are cleared after it, so neither a screen nor a
 * pending challenge leaks into the next one.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { LadderNews, LadderRequest } from '../../constants/ladder';
import { handlers } from '../../data/ladder/handlers';
import { DataQianren } from '../../data/ladder/ladder';
import { GameDBCfg } from '../../data/tables';
import { gameClock } from '../../engine/clock';
import { DataMgr, model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { hear, registerHandlers, registerScreen, sent } from '../../framework/testScreens';
import { Msg } from '../../net/messages';
import { loadPackage } from '../../ui/packages';
import { handlers as rewardHandlers } from '../handlers';
import { Dialogbyulantips } from './boxPreview';
import { Dialogqianrendi } from './dialog';
import { DialogPKqianzou } from './prelude';
import { Dialogjunxiatisheng } from './promotion';

const { Instance: dialogs } = DialogMgr;

beforeAll(async () => {
  await GameDBCfg.Instance.initAllCfg(0);
  await loadPackage('res/ui/Common');
  registerHandlers(handlers);
  registerScreen('Dialogqianrendi', 'Qianrenzhidi.Dialogqianrendi', Dialogqianrendi);
  registerScreen('DialogPKqianzou', 'Qianrenzhidi.DialogPKqianzou', DialogPKqianzou);
  registerScreen('Dialogjunxiatisheng', 'Qianrenzhidi.Dialogjunxiatisheng', Dialogjunxiatisheng);
});
beforeEach(() => dialogs.destroyAll());
afterEach(() => DataMgr.Instance.clear());

const people = (...names: string[]) => names.map((enemyName) => ({ enemyName, enemyJob: 1, enemySex: 1 }));

/**
 * Opens the ladder and returns functions for the names and the time, so that they are read anew at
 * each check.
 */
async function open() {
  await dialogs.showDialog('Dialogqianrendi');
  const screen = dialogs.getDlg('Dialogqianrendi') as Dialogqianrendi;
  const names = () =>
    ([1, 2, 3, 4, 5] as const).map((place) => screen.getControl(`rival${place}`).getChild('name').text);
  return { screen, names, time: () => screen.getControlByPath('waiting.time').text };
}

test('five rivals are shown, and the time until the next try runs down', async () => {
  const { screen, names, time } = await open();
  // Two rivals more than there are rows, and 65 seconds, which read as 00:01:05.
  hear(new Msg.QRZopenRet({ enemyTab: people('a', 'b', 'c', 'd', 'e', 'f', 'g'), secNum: 65 }));
  expect(names()).toEqual(['a', 'b', 'c', 'd', 'e']);
  expect(time()).toBe('00:01:05');
  gameClock.advance(1000);
  expect(time()).toBe('00:01:04');
  // Runs far past the 64 seconds that are left, to show that the time stops at zero.
  gameClock.advance(100_000);
  expect(time()).toBe('00:00:00');
  // This shorter list has no waiting time. It refreshes the first three rows, and 'd' and 'e' stay
  // from the list before.
  hear(new Msg.QRZopenRet({ enemyTab: people('x', 'y', 'z') }));
  expect(names()).toEqual(['x', 'y', 'z', 'd', 'e']);
  expect(screen.getControl('waiting').visible).toBe(false);
});

test('a challenge goes out when the two have met, also if the screen is closed, but never for another hero', async () => {
  const challenges = () => sent.filter((one) => one instanceof Msg.QRZopen && one.type === LadderRequest.challenge);
  const tap = async () => {
    const { screen } = await open();
    hear(new Msg.QRZopenRet({ enemyTab: people('a', 'b', 'c', 'd') }));
    screen.getControl('rival4').getChild('challenge').click();
    // The second click must not count, as the prelude is already open.
    screen.getControl('rival4').getChild('challenge').click();
    screen.close();
  };
  await tap();
  // The prelude lasts 2000 ms: nothing may go out at 1900, and the challenge must be out at 2100.
  gameClock.advance(1900);
  expect(challenges()).toEqual([]);
  gameClock.advance(200);
  // The fourth row has index 3, and its challenge carries the number counted from 1.
  expect(challenges()).toMatchObject([{ lv: 4 }]);
  await tap();
  // Clearing the models, as for a change of hero, must drop the waiting challenge. The one counted
  // below is from the first round.
  DataMgr.Instance.clear();
  gameClock.advance(3000);
  expect(challenges()).toHaveLength(1);
});

test('what the box will hold is shown above the ladder, and nowhere else', async () => {
  const name = 'Dialogbyulantips';
  registerScreen(name, `Qianrenzhidi.${name}`, Dialogbyulantips);
  registerHandlers(rewardHandlers);
  const preview = () => hear(new Msg.QRZlibaoRet({ type: LadderNews.preview }));
  const opened = vi.spyOn(dialogs, 'showDialog');
  preview();
  // The ladder is not open yet, so the preview is dropped.
  expect(opened).not.toHaveBeenCalled();
  await open();
  preview();
  // Opening the ladder goes through the same spy, so only the last call tells about the preview.
  expect(opened.mock.lastCall![0]).toBe(name);
  opened.mockRestore();
});

test('a promotion is celebrated once, when the ladder is next seen', async () => {
  // The news comes while no ladder is open, so it has to wait in the model.
  hear(new Msg.QRZsj({ lv: 3 }));
  await open();
  await vi.waitFor(() => expect(dialogs.dialogVisiable('Dialogjunxiatisheng')).toBe(true));
  // Just past the 2000 ms for which the badge is shown.
  gameClock.advance(2100);
  expect(dialogs.dialogVisiable('Dialogjunxiatisheng')).toBe(false);
  expect(model(DataQianren).getshengjiData()).toBeUndefined();
});
