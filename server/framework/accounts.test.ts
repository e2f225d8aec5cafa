/*
 * Checks what is left of accounts on disk after a killed process, an unfinished save, a failed
 * write and broken files. Each test works in a temporary folder of its own and opens the accounts
 * there once more, so that what it finds comes from the files and not from memory. Where a crash
 * is needed, a child process does the saving.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { readFileSync } from 'node:fs';
import { mkdir, mkdtemp, readdir, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { Accounts } from './accounts';

/** Saves an account over and over, large enough to be caught in the middle, and tells which state is safe. */
const saveForever = (folder: string) => `
  import { Accounts } from ${JSON.stringify(new URL('./accounts.ts', import.meta.url).href)};
  const accounts = await Accounts.open(${JSON.stringify(folder)});
  const account = accounts.find('anna') ?? accounts.add('anna');
  account.role ??= { oid: '0', name: 'x'.repeat(3_000_000), shares: {} };
  for (;;) {
    account.role.oid = String(Number(account.role.oid) + 1);
    await accounts.save(account);
    process.send(Number(account.role.oid));
  }
`;

test('a crash in the middle of a write keeps the last state that was safe', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'accounts-'));
  // All rounds use one folder, so each child goes on from the state that the former one left.
  for (let crash = 0; crash < 4; crash++) {
    const program = ['--import', 'tsx', '--input-type=module', '--eval', saveForever(folder)];
    const server = spawn(process.execPath, program, { stdio: ['ignore', 'inherit', 'inherit', 'ipc'] });
    let safe = 0;
    server.on('message', (state: number) => {
      safe = state;
    });
    await once(server, 'message');
    // The kill comes about 20, 27, 34 and 41 ms after the first confirmed save, to hit different
    // moments of a write.
    await new Promise((done) => setTimeout(done, 20 + crash * 7));
    server.kill('SIGKILL');
    await once(server, 'exit');

    const role = (await Accounts.open(folder)).find('anna')?.role;
    // The disk may be ahead of `safe`, as a save can be finished before its message is sent. With
    // 7 reported, 8 is fine, but 6 would be a lost save.
    expect(Number(role?.oid)).toBeGreaterThanOrEqual(safe);
    expect(role?.name).toHaveLength(3_000_000);
  }
  await rm(folder, { recursive: true });
});

test('what is still to be written is safe once the accounts have settled', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'accounts-'));
  const accounts = await Accounts.open(folder);
  // Not awaited, so the save is still in `waiting` when `settle` collects it.
  void accounts.save(accounts.add('anna'));
  await accounts.settle();
  expect((await Accounts.open(folder)).find('anna')).toBeDefined();
  await rm(folder, { recursive: true });
});

test('after a write that failed, accounts are saved again', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'accounts-'));
  const accounts = await Accounts.open(folder);
  const obstacle = join(folder, 'last-role.new');
  await mkdir(obstacle);
  // Starts a write of `last-role`, which the obstacle makes fail. `nextRoleId` swallows that
  // error; it comes out of `save`, which waits for the counter before it writes the account.
  accounts.nextRoleId();
  const account = accounts.add('anna');
  await expect(accounts.save(account)).rejects.toThrow();
  await rm(obstacle, { recursive: true });
  await accounts.save(account);
  expect((await Accounts.open(folder)).find('anna')).toBeDefined();
  await rm(folder, { recursive: true });
});

test('a broken account is set aside, and the id of its hero is not given again', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'accounts-'));
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const accounts = await Accounts.open(folder);
  const ids: string[] = [];
  for (const name of ['anna', 'bert', 'dora']) {
    const account = accounts.add(name);
    account.role = { oid: accounts.nextRoleId(), name, job: 1, sex: 1, lv: 1, created: 0, shares: {} };
    ids.push(account.role.oid);
    await accounts.save(account);
  }
  const files = (await readdir(folder)).filter((name) => name.endsWith('.json'));
  const fileOf = (name: string) => files.find((file) => readFileSync(join(folder, file), 'utf8').includes(name))!;
  const broken = [fileOf('bert'), fileOf('dora')];
  await writeFile(join(folder, broken[0]), '{"id":"ber');
  // Valid JSON, but without `shares`, and its oid no longer tells which id was given.
  await writeFile(join(folder, broken[1]), '{"id":"dora","role":{"oid":"1"}}');

  const again = await Accounts.open(folder);
  expect(ids.map((_, i) => again.find(['anna', 'bert', 'dora'][i])?.role?.name)).toEqual([
    'anna',
    undefined,
    undefined,
  ]);
  for (const file of broken) expect(warn.mock.calls.join()).toContain(file);
  // The heroes got 100001 to 100003. Going by anna's file alone, the next id would be 100002,
  // which was bert's; `last-role` makes it 100004.
  expect(ids).not.toContain(again.nextRoleId());
  // Also waits for the write that `nextRoleId` has just begun, so that it isn't still running when
  // the folder is removed.
  await again.save(again.add('carl'));
  await rm(folder, { recursive: true });
});
