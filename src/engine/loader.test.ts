import { afterEach, beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { FrameAnimation } from './animation';
import { giveFiles, squares } from './fixtures';
import { loader } from './loader';
import { Picture } from './picture';

let fetched: MockInstance<typeof fetch>;
let told: MockInstance<typeof console.error>;

beforeEach(() => {
  fetched = vi.spyOn(window, 'fetch');
  told = vi.spyOn(console, 'error').mockImplementation(() => {});
});

afterEach(() => vi.restoreAllMocks());

const answer =
  (body: string, status = 200) =>
  async () =>
    new Response(body, { status });

test('one fetch serves all who ask at a time, and whoever asks later', async () => {
  fetched.mockImplementation(answer('{"size":3}'));
  const [one, other] = await Promise.all([loader.load('a.json'), loader.load('a.json')]);
  expect(one).toEqual({ size: 3 });
  expect([other, await loader.load('a.json'), loader.get('a.json')]).toEqual([one, one, one]);
  expect(fetched).toHaveBeenCalledTimes(1);
});

test.each([
  ['missing', 'missing.png?token=1', answer('', 404)],
  ['broken', 'broken.png?token=1', answer('no picture')],
])('a file that is %s gives nothing and is told once, without its query', async (_, address, reply) => {
  fetched.mockImplementation(reply);
  expect([await loader.load(address), await loader.load(address)]).toEqual([undefined, undefined]);
  expect(told).toHaveBeenCalledTimes(1);
  expect(told.mock.calls[0][0]).not.toContain('token');
});

test('a group tells its progress only for what it has to load', async () => {
  fetched.mockImplementation(answer('1'));
  const progress = vi.fn();
  await loader.loadGroup(['g1.json', 'g2.json'], progress);
  await loader.loadGroup(['g1.json', 'g2.json'], progress);
  expect(progress.mock.calls).toEqual([[0.5], [1]]);
});

test('a sweep frees the pictures that nobody shows, and nothing else', async () => {
  const picture = await squares('red', 'blue');
  const frames = [{ filename: 'a_00001.png', x: 0, y: 0, w: 10, h: 10 }];
  await giveFiles({
    'shown.png': picture,
    'idle.png': picture,
    'table.json': {},
    'figure.atlas': { image: 'figure.png', scale: 1, frames },
    'figure.png': picture,
    'figure.json': { interval: 50, atlas: ['figure.atlas'], clips: [{ clip: 'a', loop: true, frames: 1, pre: 'a' }] },
  });
  const shown = new Picture('shown.png');
  const figure = new FrameAnimation();
  await Promise.all([loader.loadGroup(['shown.png', 'idle.png', 'table.json']), figure.load('figure.json')]);

  const kept = () => ['shown.png', 'idle.png', 'table.json', 'figure.atlas'].filter((address) => loader.get(address));
  loader.sweep();
  expect(kept()).toEqual(['shown.png', 'table.json', 'figure.atlas']);
  shown.destroy();
  figure.destroy();
  loader.sweep();
  expect(kept()).toEqual(['table.json']);
});
