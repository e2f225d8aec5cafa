/*
 * Plays through the maze screen without a server. Requests are caught before sending and their
 * types collected in `asked`, answers are handed in with `tell`, and time passes only through
 * `pass`. Each test starts with fresh dialogs, the same hero and the automatic run switched off,
 * so the order of the tests does not matter to them.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { DialogAlert } from '../../common/alert';
import { DataMaze } from '../../data/modes/maze';
import { DataPlayer } from '../../data/player/player';
import { GameDBCfg } from '../../data/tables';
import { gameClock, plainClock } from '../../engine/clock';
import { model } from '../../framework/data';
import { DialogMgr } from '../../framework/dialogs';
import { hear, refuse, registerScreen } from '../../framework/testScreens';
import { NetEngine } from '../../net/engine';
import { Msg } from '../../net/messages';
import { loadPackage } from '../../ui/packages';
import { DialogMaze } from './dialog';

const { Instance: dialogs } = DialogMgr;
const asked: number[] = [];
// The replacement sends nothing, and other messages than the maze's requests are not recorded.
vi.spyOn(NetEngine.Instance, 'sendMsg').mockImplementation((message) => {
  if (message instanceof Msg.dixiamigongmianban) asked.push(message.type);
});

beforeAll(async () => {
  await GameDBCfg.Instance.initAllCfg(0);
  await loadPackage('res/ui/Common');
  await loadPackage('res/ui/tanchuang');
  registerScreen('DialogMaze', 'dixiamigong.Dialogdixiamigong', DialogMaze);
  registerScreen('DialogAlert', 'Alert.DialogAlert', DialogAlert);
});

beforeEach(async () => {
  dialogs.destroyAll();
  enter('anna');
  model(DataMaze).isAutoFight = false;
  await open();
});

const enter = (oid: string) => model(DataPlayer).enterRole({ name: oid, job: 1, sex: 1, oid });
const maze = () => dialogs.getDlg('DialogMaze') as DialogMaze;
const pass = (ms: number) => {
  // Moves both clocks in steps of 100 ms, so timers that are set by an effect's end or by another
  // timer can still come due within the same call.
  for (let gone = 0; gone < ms; gone += 100) for (const clock of [plainClock, gameClock]) clock.advance(100);
};

async function open(result?: Partial<Msg.dixiamigongtiaozhanjieshu>) {
  await dialogs.showDialog('DialogMaze', undefined, result && { result: new Msg.dixiamigongtiaozhanjieshu(result) });
  // Forgets the requests that the screen makes on opening, so that the tests see only what
  // follows.
  asked.length = 0;
}

function tell(run: Partial<Msg.dixiamigongmianbanDB>, shangcinandu = 1) {
  // The first run has four floors behind it unless told otherwise, the second none. The third
  // difficulty has no run.
  const sj = [
    { nandu: 1, maxcnegshu: 30, cengshu: 4, ...run },
    { nandu: 2, cengshu: 0, maxcnegshu: 30 },
  ];
  hear(new Msg.dixiamigongmianbanRet({ sj, shangcinandu }));
}

// Last difficulty 2 selects the untouched second run, hence floor 1. With 0 there is no last one
// and the first run is taken: 4 passed, so floor 5. At 30 of 30 the run is complete.
test.each([
  [{}, 2, { n47: '当前层数:1', n49: '1/1' }],
  [{}, 0, { n47: '当前层数:5', n49: '1/1' }],
  [{ cengshu: 30, chongzhi: 1 }, 1, { n47: '已通关', n49: '0/1' }],
])('of the run %o after difficulty %i the screen tells %o', (run, last, texts) => {
  tell(run, last);
  for (const [name, text] of Object.entries(texts)) expect(maze().getControl(name as 'n47').text).toBe(text);
});

test('the first answer chooses the difficulty, and later ones leave that to the player', () => {
  tell({}, 2);
  maze().getControl('n19').click();
  // The answer names difficulty 2 again, yet the first stays selected, and its 5 passed floors
  // show as floor 6.
  tell({ cengshu: 5 }, 2);
  expect([maze().getControl('n47').text, maze().getControl('n19').selected]).toEqual(['当前层数:6', true]);
});

test('the first floor is begun once, with double experience or without', async () => {
  tell({ cengshu: 0 });
  // One answer leads to request 7, the double start; the other two lead to the plain start, 2.
  for (const [answer, kind] of [
    ['n8', 7],
    ['n9', 2],
    ['n6', 2],
  ] as const) {
    maze().getControlByPath('n43.n7').click();
    await vi.waitUntil(() => dialogs.dialogVisiable('DialogAlert'));
    dialogs.getDlg('DialogAlert')!.getControl(answer)!.click();
    pass(3000);
    // Compares and empties the list at once, so a second request in the same round would fail the
    // test and none is carried into the next.
    expect(asked.splice(0)).toEqual([kind]);
    refuse();
    pass(1000);
    // After a refusal the cover has to be gone, or the next round could not tap the button.
    expect(maze().getControl('n46').visible).toBe(false);
  }
});

test('floor follows floor by itself until one is lost, the screen is closed, or another hero comes', async () => {
  const goesOn = async (guanka: number, meanwhile = () => {}) => {
    dialogs.destroyAll();
    await open({ guanka });
    tell({});
    meanwhile();
    // Covers the five seconds before the next floor and the starting effect that precedes the
    // request.
    pass(8000);
    return asked.splice(0).includes(2);
  };
  const wish = model(DataMaze);
  expect(await goesOn(1)).toBe(false);
  wish.isAutoFight = true;
  expect(await goesOn(1)).toBe(true);
  // Hiding the screen stops the timer but leaves the wish, unlike the tap on n1 further down.
  expect(await goesOn(1, () => maze().hide())).toBe(false);
  expect(wish.isAutoFight).toBe(true);
  expect(await goesOn(2)).toBe(false);
  expect(wish.isAutoFight).toBe(false);
  wish.isAutoFight = true;
  expect(await goesOn(1, () => maze().getControl('n1').click())).toBe(false);
  wish.isAutoFight = true;
  // The wish is on when another hero enters, and it must not carry over to that hero.
  enter('ben');
  expect(await goesOn(1)).toBe(false);
});

test('the next floor waits until the server has told which one it is, and none follows the last', async () => {
  dialogs.destroyAll();
  model(DataMaze).isAutoFight = true;
  await open({ guanka: 1 });
  pass(8000);
  // The pause is long over, but without the runs the screen only keeps looking again.
  expect(asked).toEqual([]);
  tell({ cengshu: 30 });
  pass(3000);
  // On a completed run one request still goes out, and the wish is switched off right after it.
  expect([asked, model(DataMaze).isAutoFight]).toEqual([[2], false]);
});
