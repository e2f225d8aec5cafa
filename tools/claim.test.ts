import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { expect, test } from 'vitest';
import { claim } from './claim';

test('a folder belongs to one process, until that ends or is killed', async () => {
  const folder = `out/claimed-${process.pid}`;
  const script = `import { claim } from './tools/claim.ts';
    console.log(await claim('${folder}'));
    setInterval(() => {}, 1000);`;
  const other = spawn(process.execPath, ['--import', 'tsx', '--input-type', 'module', '-e', script]);
  const [said] = await once(other.stdout, 'data');
  expect(String(said).trim()).toBe('true');
  expect(await claim(folder)).toBe(false);
  other.kill('SIGKILL');
  await once(other, 'exit');
  expect(await claim(folder)).toBe(true);
});
