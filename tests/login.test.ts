/*
 * Takes newcomers and returning players through login while the server stops, falls silent or cuts
 * them off. Each test has a server and a data directory of its own, and the server may be
 * restarted in the middle. The page talks to a relay whose port stays the same, and which looks up
 * the server's current port for each connection. Messages that float by are collected in the page
 * by noteTips and used up by isTold.
 */
import { mkdtemp, rm } from 'node:fs/promises';
import { type AddressInfo, connect, createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pipeline } from 'node:stream';
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { isAtFirstSight } from '../content/order';
import { startServer } from '../server/main';
import type { Clock } from '../src/engine/clock';
import type { DialogMgr } from '../src/framework/dialogs';
import type { TipsManager } from '../src/framework/tips';
import type { NetEngine } from '../src/net/engine';
import type { Component } from '../src/ui/component';
import type { List } from '../src/ui/list';
import { playOn } from './ownLine';
import { beAPhone } from './phone';
import { Player } from './player';

declare const GF: {
  NetEngine: typeof NetEngine;
  plainClock: Clock;
  DialogMgr: typeof DialogMgr;
  TipsManager: typeof TipsManager;
  gameClock: Clock;
};

const seconds = 1000;
let dataDir: string;
let server: Awaited<ReturnType<typeof startServer>>;
let player: Player;

/**
 * Port 0 lets the system choose a free one. The directory stays the same within a test, so a
 * restarted server finds what the former one saved there.
 */
const startGame = async () => {
  server = await startServer({ port: 0, dataDir, isTest: true });
};

/** Where the page finds the server, which gets another port each time it starts. */
const line = createServer((page) => pipeline(page, connect(server.port, '127.0.0.1'), page, () => {}));
beforeAll(() => new Promise<void>((done) => line.listen(0, '127.0.0.1', done)));
afterAll(() => void line.close());

beforeEach(async () => {
  dataDir = await mkdtemp(join(tmpdir(), 'login-'));
  await startGame();
});
// The order matters: the page leaves before its server goes, and the directory is removed once no
// server uses it.
afterEach(async () => {
  await player.leave();
  await server.close();
  await rm(dataDir, { recursive: true });
});

/** Tips float by too fast for a busy machine, so they are written down. */
function noteTips() {
  const tips: string[] = [];
  const { Instance } = GF.TipsManager;
  // The former method is kept and called with its own Instance, so the tips still appear on the
  // screen.
  const { addTips } = Instance;
  Instance.addTips = (text) => {
    tips.push(String(text).trim());
    addTips.call(Instance, text);
  };
  Object.assign(globalThis, { tips });
}

const isTold = (tip: string) =>
  player.until(
    `the tip ${tip}`,
    (tip) => {
      const { tips } = globalThis as unknown as { tips: string[] };
      // Finding the tip empties the whole list, so a later wait for the same words needs a new
      // tip. The number of removed tips is at least 1 here, which ends the wait.
      return tips.includes(tip) && tips.splice(0).length;
    },
    tip,
  );

/**
 * The preparations run one after the other before the page opens. noteTips comes after that,
 * because it needs the game's own objects, and it is lost when the page reloads.
 */
async function open(...preparations: ((page: Page) => Promise<void>)[]) {
  player = await Player.open('', async (page) => {
    await playOn(page, (line.address() as AddressInfo).port);
    for (const prepare of preparations) await prepare(page);
  });
  await player.page.evaluate(noteTips);
}

async function createHero(name: string) {
  await player.write('DialogCreate', 'name', name);
  await player.tap('DialogCreate', 'create');
}

async function loseConnection() {
  server.control.do('drop');
  await player.tap('DialogAlert', 'n8');
}

test('a newcomer finds the server down, then silent, loses the connection while he makes his hero, and still comes in', async () => {
  await open();
  await server.close();
  await player.logIn('anna');
  await isTold('连接服务器失败');

  await startGame();
  // The answer is put off far beyond the 20 seconds that the page's clock is moved on below, so
  // the page gives up without the test having to wait.
  server.control.do('delay', 1000 * seconds);
  await player.tap('DialogLogin', 'btnLogin');
  // Time may be moved on only once the connection stands, or the silence after it would not be
  // what is tested.
  await player.until('a connection', () => GF.NetEngine.Instance.connected, undefined);
  await player.page.evaluate((ms) => GF.plainClock.advance(ms), 20 * seconds);
  await isTold('服务器没有回应，请重试');
  server.control.do('delay', 0);

  await player.tap('DialogLogin', 'btnLogin');
  await player.sees('DialogCreate');
  await loseConnection();
  await player.logIn('anna');
  await createHero('小满');
  await player.sees('DialogGuidePlot');
  expect(player.problems).toEqual([]);
});

test('all that a page asks for until the hero is made is drawn before a first `npm start` tells the address', async () => {
  const asked = new Set<string>();
  await open(async (page) => {
    // An address ending in /resources/res/login/hero_3_2.json?v=1 is noted as
    // res/login/hero_3_2.json. One without /resources/ is noted as version.json.
    page.on('request', (request) => asked.add(request.url().split('/resources/')[1]?.split('?')[0] ?? 'version.json'));
  });
  await player.logIn('anna');
  for (const job of ['job2', 'job3']) await player.tap('DialogCreate', job);
  await player.tap('DialogCreate', 'random');
  expect([...asked].filter((address) => !isAtFirstSight(address))).toEqual([]);
  // An empty set would pass the check above, so one picture file that the taps must have called
  // for is named.
  expect(asked).toContain('res/login/hero_3_2.json');
});

test('after a lost connection a wrong password is refused, and another account makes a hero of another name', async () => {
  await open();
  await player.logIn('anna');
  await createHero('小满');
  await player.sees('DialogGuidePlot');
  await loseConnection();

  await player.logIn('anna', 'wrong');
  await isTold('账号或密码错误');
  await player.logIn('bert');
  await createHero('小满');
  await isTold('这个名字已经有人用了，掷骰子换一个吧');
  await createHero('小寒');
  await player.sees('DialogGuidePlot');
  // Anna's connection is gone and her name stays taken, yet bert's hero is the only one in the
  // game.
  expect([...server.players.values()].map(({ role }) => role.name)).toEqual(['小寒']);
  expect(player.problems).toEqual([]);
});

const screen = 'DialogThirdLogin';

test('the publisher leads over notices, servers and consent into the game, whatever is down on the way', async () => {
  await server.close();
  let refusal: Promise<unknown> | undefined;
  await open(beAPhone('mia'), async (page) => {
    // The wait is set up before the page opens, as the request may fail before open returns. It is
    // awaited further down.
    refusal = page.waitForEvent('requestfailed', (request) => request.url().includes('checklogin'));
  });
  await refusal;
  await player.page.evaluate((ms) => GF.gameClock.advance(ms), 10 * seconds);
  await startGame();
  await player.tap(screen, 'retry');
  await isTold('登录平台成功');

  await server.close();
  // The notice stays open when the list of servers cannot be had, so the same button serves for
  // the second try.
  await player.tap(screen, 'notice.close');
  await isTold('获取服务器列表失败，请重试');
  await startGame();
  await player.tap(screen, 'notice.close');

  await player.tap(screen, 'panel.enter');
  // Entering without consent is refused first, so that the tick in the box is shown to make the
  // difference.
  await isTold('请同意用户协议和隐私政策');
  await player.tap(screen, 'panel.consent.box');
  await player.tap(screen, 'panel.change');
  await tapServer('微风');
  await server.close();
  await player.tap(screen, 'panel.enter');
  await isTold('连接服务器失败');
  await startGame();
  await player.tap(screen, 'panel.enter');
  // The publisher's key died with the former server.
  await isTold('登录失败,请重新登录');
  // A new key means going through the notice again, but the consent and the chosen server are not
  // asked for a second time.
  await player.tap(screen, 'retry');
  await player.tap(screen, 'notice.close');
  await player.tap(screen, 'panel.enter');
  await createHero('小满');
  await player.sees('DialogGuidePlot');
  expect(await reports()).toEqual([['createRole', '小满', '1', '微风']]);

  // The reload starts the phone's record afresh, so the second report holds selectRole alone.
  await player.page.reload();
  // The taps that follow look into GF, which is missing until the game's code has run again.
  await player.page.waitForFunction(() => 'GF' in globalThis);
  await player.tap(screen, 'notice.close');
  await player.tap(screen, 'panel.enter');
  await player.sees('DialogGuidePlot');
  expect(await reports()).toEqual([['selectRole', '小满', '1', '微风']]);
  expect(player.problems).toEqual([]);
});

/** What the phone was told about the hero. */
async function reports() {
  const told = await player.page.evaluate(() => (globalThis as unknown as { told: [string, string][] }).told);
  return told.map(([method, text]) => {
    const { roleName, lv, serverName } = JSON.parse(text);
    return [method, roleName, lv, serverName];
  });
}

async function tapServer(name: string) {
  const { x, y } = await player.until(
    `the server ${name}`,
    ([screen, name]) => {
      // The screen's name comes in as an argument, since code in the page cannot see this module's
      // constants.
      const list = GF.DialogMgr.Instance.getElemenmt(screen, undefined, 'selector.servers') as List;
      // While the list has no such row the result is undefined, and the search is repeated.
      const row = list.controls.find((row) => (row as Component<'denglu.ServerRow'>).getChild('name').text === name);
      return row?.localToStage(row.width / 2, row.height / 2);
    },
    [screen, name],
  );
  await player.tapAt({ x, y });
}
