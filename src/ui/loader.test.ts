/*
 * Checks how a loader control swaps and fits its content, with picture files made by the fixtures
 * and one real package. Files arrive asynchronously, so the tests set `url`, poll with
 * `vi.waitFor`, and then look at the children or bounds of the control's node.
 */
import { expect, test, vi } from 'vitest';
import { giveFiles, squares } from '../engine/fixtures';
import { loader } from '../engine/loader';
import type { Picture } from '../engine/picture';
import { createChild } from './build';
import type { Loader } from './loader';
import { loadPackage } from './packages';

test('a picture that comes late never covers the one asked for after it', async () => {
  let arrive = () => {};
  const slow = new Promise<void>((done) => {
    arrive = done;
  });
  // Taken before the spy replaces `load`; calling `loader.load` inside the mock would call the
  // mock again.
  const load = loader.load.bind(loader);
  vi.spyOn(loader, 'load').mockImplementation(async (address, options) => {
    if (address === 'slow.png') await slow;
    return load(address, options) as never;
  });
  await giveFiles({ 'slow.png': await squares('#ff0000', '#ff0000'), 'quick.png': await squares('#0000ff') });
  const picture = createChild({ type: 'loader', box: [0, 0, 20, 20] }) as Loader;
  const shown = () => picture.node.children.map((child) => (child as Picture).src);

  picture.url = 'slow.png';
  picture.url = 'quick.png';
  // The quick file must be there before the slow one is released, or the late arrival wouldn't be
  // tested.
  await vi.waitFor(() => expect(loader.get('quick.png')).toBeDefined());
  arrive();
  await vi.waitFor(() => expect(loader.get('slow.png')).toBeDefined());
  expect(shown()).toEqual(['quick.png']);

  picture.url = 'ui://Nowhere/nothing';
  expect(shown()).toEqual([]);
});

test('a grey picture fills its place, whatever was shown there before', async () => {
  await giveFiles({ 'small.png': await squares('#ff0000'), 'large.png': await squares('#00ff00', '#0000ff') });
  const picture = createChild({ type: 'loader', box: [0, 0, 20, 20] }) as Loader;
  const width = () => (picture.node.children[0] as Picture).width;
  picture.url = 'small.png';
  await vi.waitFor(() => expect(width()).toBe(20));
  picture.grayed = true;
  // While grey, a new file is arranged once before it has loaded, so the size of the old content
  // must be forgotten by then.
  picture.url = 'large.png';
  await vi.waitFor(() => expect(width()).toBe(20));
});

test('a picture that covers its place is cut off at its edges', async () => {
  await giveFiles({ 'wide.png': await squares('#ff0000', '#00ff00', '#0000ff') });
  const picture = createChild({ type: 'loader', box: [0, 0, 20, 20], fit: 'cover', url: 'wide.png' }) as Loader;
  const shown = () => picture.node.children[0] as Picture;
  await vi.waitFor(() => expect(shown().width).toBeGreaterThan(0));
  // A picture three times as wide as high would measure 60 by 20 at this scale, so only its middle
  // 20 are shown.
  expect([shown().x, shown().y, shown().width, shown().height]).toEqual([0, 0, 20, 20]);
  picture.setSize(40, 20);
  expect([shown().width, shown().height]).toEqual([40, 20]);
});

test('a picture of a package covers its place, too', async () => {
  await loadPackage('res/ui/Common');
  const picture = createChild({
    type: 'loader',
    box: [0, 0, 300, 20],
    fit: 'cover',
    url: 'ui://Common/pzk_1',
  }) as Loader;
  // At least, not exactly: package pictures are painted whole and may stick out.
  expect(picture.node.getLocalBounds().width).toBeGreaterThanOrEqual(300);
});
