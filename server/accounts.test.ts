/*
 * Kills a process while it saves an account again and again, then opens the folder afresh to see
 * what survived. The child reports a number only after its save has returned, so the parent knows
 * which state must be there. All rounds share one folder, so each child goes on from what the last
 * one left.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { Accounts } from './accounts';

/** Saves an account over and over, large enough to be caught in the middle, and tells which state is safe. */
const saveForever = (folder: string) => `
  import { Accounts } from ${JSON.stringify(new URL('./accounts.ts', import.meta.url).href)};
  const accounts = await Accounts.open(${JSON.stringify(folder)});
  const account = accounts.find('anna') ?? accounts.add('anna');
  account.role ??= { oid: '0', name: 'x'.repeat(3_000_000) };
  for (;;) {
    account.role.oid = String(Number(account.role.oid) + 1);
    await accounts.save(account);
    process.send(Number(account.role.oid));
  }
`;

test('a crash in the middle of a write keeps the last state that was safe', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'accounts-'));
  for (let crash = 0; crash < 4; crash++) {
    const program = ['--import', 'tsx', '--input-type=module', '--eval', saveForever(folder)];
    const server = spawn(process.execPath, program, { stdio: ['ignore', 'inherit', 'inherit', 'ipc'] });
    let safe = 0;
    server.on('message', (state: number) => {
      safe = state;
    });
    await once(server, 'message');
    // Waits 20, 27, 34 and 41 ms, so that the kills fall at different moments of a write.
    await new Promise((done) => setTimeout(done, 20 + crash * 7));
    server.kill('SIGKILL');
    await once(server, 'exit');

    const role = (await Accounts.open(folder)).find('anna')?.role;
    // The file may be newer than the last report, but never older.
    expect(Number(role?.oid)).toBeGreaterThanOrEqual(safe);
    expect(role?.name).toHaveLength(3_000_000);
  }
  await rm(folder, { recursive: true });
}, 60_000);
