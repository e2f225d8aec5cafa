import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { startServer } from '../main';
import { nextTuesday } from './testGame';

export type TestServer = Awaited<ReturnType<typeof startServer>> & { restart(): Promise<TestServer> };

/** A server of a test's own, on a free port, whose accounts go with it. */
export async function openServer(known?: string): Promise<TestServer> {
  const dataDir = known ?? (await mkdtemp(join(tmpdir(), 'server-')));
  const server = await startServer({ port: 0, dataDir, isTest: true });
  if (!known) server.clock.advance(nextTuesday(server.clock.now()) - server.clock.now());
  return {
    ...server,
    /** With the accounts as they were saved. */
    async restart() {
      await server.close();
      return openServer(dataDir);
    },
    async close() {
      await server.close();
      await rm(dataDir, { recursive: true });
    },
  };
}
