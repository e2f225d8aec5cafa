/*
 * End-to-end tests that talk to a running game server over real sockets and HTTP on the loopback
 * address. A fresh server is opened before each test and closed after it. Clients send protocol
 * messages, and the tests then read the answers, the client's `heard` list or the server's
 * `players`. `ask` waits for an answer and so fixes the order of events, while `tell` returns at
 * once. `server.control.do` lets a test steer the running server from outside.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { ChatChannel } from '../../src/constants/chat';
import { ItemId } from '../../src/constants/items';
import { MapId } from '../../src/constants/maps';
import { Msg } from '../../src/net/messages';
import { Clock } from '../framework/clock';
import { Game } from '../framework/game';
import { TestClient } from './testClient';
import { openServer, type TestServer } from './testServer';

/**
 * Tests that restart the server must store the new one here, as `afterEach` closes whatever this
 * holds.
 */
let server: TestServer;

beforeEach(async () => {
  server = await openServer();
});
afterEach(() => server.close());

const hero = { name: '小满', job: 2, sex: 2 };

/**
 * A connection that has only exchanged the greeting. The token test needs it, because `logIn`
 * would go on to send a password.
 */
async function greeted() {
  const client = new TestClient(server.port);
  await client.greet();
  return client;
}

/**
 * Hands back `ret` instead of throwing, so that refused logins can be checked too. '1' means
 * success. `logIn` sends the greeting itself.
 */
async function byPassword(account: string, password = 'secret') {
  const client = new TestClient(server.port);
  const { ret, jiaose } = await client.logIn(account, password);
  return { client, ret, jiaose };
}

/**
 * The answer's `account`, `token` and `now` belong together: a login has to send all three back
 * unchanged.
 */
async function publishersKey(user: string) {
  const address = `http://127.0.0.1:${server.port}/publisher/checklogin_0.php?vore_userid=${user}&vore_token=x`;
  return (await (await fetch(address)).json()).data as { account: string; token: string; now: number };
}

test('a newcomer makes a hero, and finds him as he left him', async () => {
  server.control.do('cut', 1);
  const { client, jiaose } = await byPassword('anna');
  expect(jiaose).toEqual([]);
  const { oid } = await client.ask(new Msg.createPlayer(hero), Msg.createPlayerRet);
  await client.ask(new Msg.gameready({ wanjiahao: 1 }), Msg.gamereadyRet);
  // Skips the answers to the greeting, the login and the hero's creation, so that `told[0]` is the
  // first message after `gameready`.
  const told = client.heard.map(({ $type }) => $type.name).slice(3);
  expect(told[0]).toBe('yindaowanchengRet');
  expect(told).toEqual(
    expect.arrayContaining(['playshangxian', 'playwaiguan', 'shuxingbao', 'goldgaibian', 'expgaibian']),
  );

  const bag = client.heard.find((message) => message instanceof Msg.huoqusuoyouwupinRet)!;
  const gold = bag.itemtab.find(({ id }) => id === ItemId.goldBag)!;
  // Uses up the whole stack. That is why the request for one more piece, two steps below, must end
  // in a refusal.
  await client.ask(new Msg.shiyongwuping({ oid: gold.oid, num: gold.num }), Msg.huoquwupindb);
  const money = client.heard.findLast((message) => message instanceof Msg.goldgaibian);
  await client.ask(new Msg.shiyongwuping({ oid: gold.oid, num: 1 }), Msg.cuowutishi);

  // The new server listens on a free port of its own, so clients of the old one are useless from
  // here on.
  server = await server.restart();
  const again = await byPassword('anna');
  expect(again.jiaose).toMatchObject([{ ...hero, oid }]);
  await again.client.ask(new Msg.gameready({ wanjiahao: 1 }), Msg.gamereadyRet);
  // Compares by content: the gold announced after the restart must equal the last amount announced
  // before it.
  expect(again.client.heard).toContainEqual(money);
});

test("the publisher's key opens its own account and no other", async () => {
  const { account, token, now } = await publishersKey('anna');
  // Opens a new connection for each attempt, so no attempt can profit from an earlier login.
  const logIn = async (name: string, time: number) => {
    const request = new Msg.tokenCheckLogin({ account: name, token, now: String(time) });
    return (await (await greeted()).ask(request, Msg.CheckLoginRet)).ret;
  };
  expect(await logIn(account, now)).toBe('1');
  expect(await logIn('berta', now)).not.toBe('1');
  // One millisecond more is enough for a refusal, so the time can't be altered without spoiling
  // the token.
  expect(await logIn(account, now + 1)).not.toBe('1');
  // 25 hours are 90,000,000 ms. The very request that succeeded above must fail after them, so a
  // token doesn't last for good.
  server.control.do('advance', 25 * 60 * 60 * 1000);
  expect(await logIn(account, now)).not.toBe('1');
});

test('a wrong password and a taken name are refused', async () => {
  const anna = await byPassword('anna');
  expect((await byPassword('anna', 'wrong')).ret).not.toBe('1');
  expect((await anna.client.ask(new Msg.createPlayer(hero), Msg.createPlayerRet)).ret).toBe('1');
  const { client } = await byPassword('berta');
  // Berta's account is new and has no hero; only the name, which Anna's hero already bears, stands
  // in the way.
  expect((await client.ask(new Msg.createPlayer(hero), Msg.createPlayerRet)).ret).not.toBe('1');
  // The refusal's text comes directly before `createPlayerRet`, which is the last message heard,
  // hence the last but one.
  expect(client.heard.at(-2)).toBeInstanceOf(Msg.cuowutishi);
});

test('whoever is thrown out by a second login is heard no more', async () => {
  const former = await TestClient.enter(server);
  // Keeps the player object of the first login. The poll below compares by identity, so a new
  // object for the same hero doesn't count as the old one.
  const [player] = server.players.values();
  const present = new TestClient(server.port);
  await present.logIn('anna');
  // The former line stays open for a moment yet.
  server.control.do('delay', 200);
  present.tell(new Msg.gameready());
  // Waits until the server has let go of the first player. Only then does the old line speak,
  // which is the case to be tested.
  await expect.poll(() => [...server.players.values()]).not.toContain(player);
  former.tell(new Msg.liaotianfasong({ type: ChatChannel.worldChat, text: '还在吗' }));
  await present.ask(new Msg.mapmove({ mapid: MapId.mainCity }), Msg.mapmoveRet);
  const lines = present.heard.filter((message) => message instanceof Msg.liaotianfasongRET);
  expect(lines.map(({ text }) => text)).not.toContain('还在吗');
});

test('of twenty thousand lines at once only a few are said', async () => {
  const { client } = await byPassword('anna');
  await client.ask(new Msg.createPlayer(hero), Msg.createPlayerRet);
  await client.ask(new Msg.gameready({ wanjiahao: 1 }), Msg.gamereadyRet);
  // Sends without waiting, so the lines pile up at the server. The number makes each text
  // different.
  for (let i = 0; i < 20_000; i++) client.tell(new Msg.liaotianfasong({ type: ChatChannel.worldChat, text: `${i}?` }));
  // Answered after the last line.
  await client.ask(new Msg.mapmove({ mapid: MapId.mainCity }), Msg.mapmoveRet);
  // Fewer than 100 of 20,000 means that less than half a percent may come through.
  expect(client.heard.filter((message) => message instanceof Msg.liaotianfasongRET).length).toBeLessThan(100);
});

test("the machine's clock may be set back and forth", async () => {
  // The spy passes calls through until it gets a value, so `start` is still the real time.
  const told = vi.spyOn(Date, 'now');
  const clock = new Clock();
  const start = clock.now();
  for (const hours of [-1, 1]) {
    told.mockReturnValue(start + hours * 60 * 60 * 1000);
    // With the machine an hour ahead, a clock that followed it would be 3,600,000 ms past `start`,
    // far over the limit of 1000.
    expect(clock.now() - start).toBeLessThan(1000);
  }
  told.mockReturnValue(start - 60 * 60 * 1000);
  // A clock that is given a starting time must not begin before it, even though the machine now
  // shows an hour less.
  expect(new Clock(start).now()).toBeGreaterThanOrEqual(start);
  told.mockRestore();
});

test('pages from elsewhere get no answer', async () => {
  const address = `127.0.0.1:${server.port}`;
  // Resolves in both cases, since a refused handshake arrives as an `error` event. A promise
  // settles only once, so later events change nothing.
  const open = (headers: Record<string, string>) =>
    new Promise((done) => {
      const socket = new WebSocket(`ws://${address}/game`, { headers });
      socket.on('open', () => done('open')).on('error', () => done('refused'));
    });
  expect(await open({ origin: 'http://localhost:5173' })).toBe('open');
  expect(await open({ origin: 'https://elsewhere.example' })).toBe('refused');
  // Sends no origin at all: a foreign host name alone is enough for a refusal.
  expect(await open({ host: 'elsewhere.example' })).toBe('refused');
  const strangers: Record<string, string>[] = [
    { origin: 'https://elsewhere.example' },
    { 'sec-fetch-site': 'cross-site' },
  ];
  for (const headers of strangers) {
    expect((await fetch(`http://${address}/publisher/getNotices.php`, { headers })).status).toBe(403);
  }
});

test("the server ends and saves all heroes, whoever comes in last and whatever a feature's farewell does", async () => {
  await TestClient.enter(server);
  const [player] = server.players.values();
  // Changes the level only in the server's memory. It can reach the next server only by being
  // saved when this one ends.
  player.role.lv = 7;
  // Only the first call throws; later ones run the real method again.
  vi.spyOn(Game.prototype, 'leave').mockImplementationOnce(() => {
    throw new Error('A mistake');
  });
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  // Deliberately not awaited yet, so that the next connection comes in while the server is
  // closing.
  const restarted = server.restart();
  // Without a listener, the `error` event of a refused connection would be thrown and fail the
  // test.
  const late = new WebSocket(`ws://127.0.0.1:${server.port}/game`).on('error', () => {});
  server = await restarted;
  late.terminate();
  // The mistake in `leave` must be logged once, and nothing else may be.
  expect(log).toHaveBeenCalledOnce();
  expect((await byPassword('anna')).jiaose).toMatchObject([{ lv: 7 }]);
  vi.restoreAllMocks();
});
