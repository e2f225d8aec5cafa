import { afterEach, beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { getFile, getText } from './http';

let fetched: MockInstance<typeof fetch>;

beforeEach(() => {
  vi.useFakeTimers();
  fetched = vi.spyOn(window, 'fetch');
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const say = (status: number) => async () => new Response('yes', { status });
const refuse = () => Promise.reject(new TypeError('Failed to fetch'));
const hang: typeof fetch = (_, { signal } = {}) =>
  new Promise((_, fail) => signal?.addEventListener('abort', () => fail(signal.reason)));
/** Begins an answer, and then nothing more comes. */
const stall: typeof fetch = async (_, { signal } = {}) =>
  new Response(
    new ReadableStream({
      start(body) {
        body.enqueue(new Uint8Array(1));
        signal?.addEventListener('abort', () => body.error(signal.reason));
      },
    }),
  );

const buttons = () => [...document.querySelectorAll<HTMLButtonElement>('.notice button')];

test.each([
  ['fails', refuse, 1],
  ['hangs', hang, 9],
  ['stalls', stall, 9],
  ['meets a busy server', say(503), 1],
])('a file whose request %s once is asked for again', async (_, trouble, seconds) => {
  fetched.mockImplementationOnce(trouble).mockImplementation(say(200));
  const file = getFile('a');
  await vi.advanceTimersByTimeAsync(seconds * 1000);
  expect(new TextDecoder().decode(await file)).toBe('yes');
});

test('a service is asked once, even if it takes half a minute, fails or never answers', async () => {
  fetched.mockImplementation(async () => {
    await new Promise((done) => setTimeout(done, 29_000));
    return say(200)();
  });
  const text = getText('a?token=1');
  await vi.advanceTimersByTimeAsync(29_000);
  expect(await text).toBe('yes');
  expect(fetched).toHaveBeenCalledTimes(1);

  for (const trouble of [refuse, hang]) {
    fetched.mockReset().mockImplementation(trouble);
    const failed = expect(getText('a?token=1')).rejects.toThrow(/^No answer$/);
    await vi.advanceTimersByTimeAsync(30_000);
    await failed;
    expect(fetched).toHaveBeenCalledTimes(1);
  }
});

test('a file that is still being made is waited for, however long that takes', async () => {
  fetched.mockImplementation(async () => new Response(null, { status: 202 }));
  const file = getFile('a');
  await vi.advanceTimersByTimeAsync(60_000);
  expect(buttons()).toEqual([]);
  fetched.mockImplementation(say(200));
  await vi.advanceTimersByTimeAsync(1000);
  expect(await file).toHaveLength(3);
});

test('what the server does not have is asked for once', async () => {
  fetched.mockImplementation(say(404));
  await expect(getFile('a')).rejects.toThrow();
  expect(fetched).toHaveBeenCalledTimes(1);
});

test('a file that stays away is told to the player, who may ask again or go on without it', async () => {
  fetched.mockImplementation(refuse);
  const first = getFile('a');
  const second = getFile('b').catch(() => 'gone');
  await vi.advanceTimersByTimeAsync(2000);
  expect(buttons()).toHaveLength(2);

  fetched.mockImplementation((url) => (url === 'a' ? say(200)() : refuse()));
  buttons()[0].click();
  expect(await first).toHaveLength(3);
  await vi.advanceTimersByTimeAsync(2000);
  buttons()[1].click();
  expect(await second).toBe('gone');
  expect(buttons()).toEqual([]);
});

test('both buttons count at once, also during a try that hears nothing', async () => {
  fetched.mockImplementation(hang);
  const first = getFile('a');
  const second = getFile('b').catch(() => 'gone');
  await vi.advanceTimersByTimeAsync(27_000);
  const tries = fetched.mock.calls.length;
  fetched.mockImplementation((url, options) => (url === 'a' ? say(200)() : hang(url, options)));
  buttons()[0].click();
  expect(await first).toHaveLength(3);
  expect(fetched).toHaveBeenCalledTimes(tries + 2);
  buttons()[1].click();
  expect(await second).toBe('gone');
});
