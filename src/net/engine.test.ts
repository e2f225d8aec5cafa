import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { plainClock } from '../engine/clock';
import { NetEngine } from './engine';
import { Msg } from './messages';

const engine = NetEngine.Instance;
const address = `ws://${location.host}/game`;
const told: string[] = [];

beforeEach(() => {
  told.length = 0;
  for (const event of [NetEngine.SOCKET_ERROR, NetEngine.SOCKET_CLOSE]) {
    engine.NetEvent.addListener(event, () => told.push(event), told);
  }
});
afterEach(() => {
  engine.close();
  engine.NetEvent.removeAllListener();
});

/** Gives an order to the stand-in server. */
const order = (what: string) => fetch(`/publisher/control/${what}`);
const settle = () => new Promise((done) => setTimeout(done, 100));

test.each([
  ['where nobody listens', 'ws://127.0.0.1:1/'],
  ['where nobody answers', `ws://${location.host}/silence`],
  ['that is none', 'ws://'],
])('a connection to an address %s fails once', async (_, nowhere) => {
  const connected = engine.connectByURLAsync(nowhere);
  await settle();
  plainClock.advance(15_000);
  expect(await connected).toBe(false);
  await settle();
  expect(told).toEqual([NetEngine.SOCKET_ERROR]);
});

test.each(['drop', 'sendNonsense'])('a connection that the server breaks is lost once: %s', async (how) => {
  expect(await engine.connectByURLAsync(address)).toBe(true);
  await order(how);
  await vi.waitFor(() => {
    plainClock.advance(16);
    expect(engine.connected).toBe(false);
  });
  await settle();
  expect(told.filter((event) => event === NetEngine.SOCKET_CLOSE)).toHaveLength(1);
});

test('the heart beats while a connection is open, and only then', async () => {
  const answers = vi.fn();
  engine.dispatcher.registerAction('PreLoginRet', answers, answers);
  // The server says nothing to a heartbeat, so another message takes its place.
  engine.registerHeatBeat(new Msg.PreLogin());
  const beat = () => plainClock.advance(10_000);
  const hears = (count: number) =>
    vi.waitFor(() => {
      plainClock.advance(16);
      expect(answers).toHaveBeenCalledTimes(count);
    });

  await engine.connectByURLAsync(address);
  await engine.connectByURLAsync(address);
  beat();
  await hears(1);
  beat();
  await hears(2);
  engine.close();
  beat();
  await settle();
  await hears(2);
  expect(told).toEqual([]);
  engine.dispatcher.unregisterAction('PreLoginRet', answers);
});

test('whoever waits for a message hears it once, until he no longer wants to', () => {
  const { dispatcher } = engine;
  const [first, second] = [vi.fn(), vi.fn()];
  vi.spyOn(console, 'log').mockImplementation(() => {});
  first.mockImplementationOnce(() => {
    throw new Error('A broken screen');
  });
  vi.spyOn(window, 'reportError').mockReturnValueOnce();
  for (const screen of [first, first, second]) dispatcher.registerAction('gamereadyRet', screen, screen);
  dispatcher.dispatch(new Msg.gamereadyRet());
  expect([first, second].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);

  dispatcher.unregisterAction('gamereadyRet', first);
  dispatcher.dispatch(new Msg.gamereadyRet());
  expect([first, second].map(({ mock }) => mock.calls.length)).toEqual([1, 2]);
  dispatcher.unregisterAction('gamereadyRet');
});
