/*
 * Starts a second Node process that claims a folder and stays alive, then checks from this one
 * that the claim survives a rename of the folder above and falls once that process is killed.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { rename, rm } from 'node:fs/promises';
import { afterAll, expect, test } from 'vitest';
import { claim } from './claim';

const place = `out/claimed-${process.pid}`;
afterAll(() => rm(`${place}-moved`, { recursive: true }));

test('a folder belongs to one process, until that ends or is killed, also where its project has been moved to', async () => {
  const script = `import { claim } from './tools/claim.ts';
    console.log(await claim('${place}/accounts'));
    setInterval(() => {}, 1000);`;
  const other = spawn(process.execPath, ['--import', 'tsx', '--input-type', 'module', '-e', script]);
  const [said] = await once(other.stdout, 'data');
  expect(String(said).trim()).toBe('true');
  await rename(place, `${place}-moved`);
  const folder = `${place}-moved/accounts`;
  expect(await claim(folder)).toBe(false);
  other.kill('SIGKILL');
  // Without this wait the killed process might still answer, and both claims below would return
  // false.
  await once(other, 'exit');
  // Both find the mark of the one that was killed.
  expect((await Promise.all([claim(folder), claim(folder)])).sort()).toEqual([false, true]);
});
