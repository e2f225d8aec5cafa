/*
 * Checks that shared world state survives reopening its folder, and that an unreadable file is
 * moved aside while the world starts anew. Each openWorld call reads the folder again, so what it
 * returns has been through the disk.
 */
import { mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { Clock } from './clock';
import { Game } from './game';
import { seededRandom } from './random';
import { shareOfWorld } from './shares';
import { Store } from './store';

const towers = shareOfWorld('towers', () => ({ built: 0, names: [] as string[] }));

async function openWorld(folder: string) {
  const store = await Store.open(folder);
  const game = new Game(new Clock(), seededRandom(1));
  game.world = store.shares;
  return { store, towers: towers(game) };
}

test('what belongs to the whole world outlasts the server; a broken file is set aside', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'world-'));
  const first = await openWorld(folder);
  first.towers.built = 1;
  // Not awaited, so the next change falls between two saves. This one begins in a later promise
  // callback, so the second call gets the same pending promise, and the text written includes the
  // name.
  void first.store.save();
  first.towers.names.push('钟楼');
  await first.store.save();
  expect((await openWorld(folder)).towers).toEqual({ built: 1, names: ['钟楼'] });

  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  await writeFile(join(folder, 'world'), '{"towers":');
  expect((await openWorld(folder)).towers).toEqual({ built: 0, names: [] });
  expect(warn.mock.calls.join()).toContain('world');
  expect(await readFile(join(folder, 'world.broken'), 'utf8')).toBe('{"towers":');
  await rm(folder, { recursive: true });
});
