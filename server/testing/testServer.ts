import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { startServer } from '../main';
import { nextTuesday } from './testGame';

export type TestServer = Awaited<ReturnType<typeof startServer>> & { restart(): Promise<TestServer> };

/** A server for one test, on a free port. `close` deletes its accounts. */
export async function openServer(known?: string): Promise<TestServer> {
  const dataDir = known ?? (await mkdtemp(join(tmpdir(), 'server-')));
  const server = await startServer({ port: 0, dataDir, isTest: true, from: nextTuesday() });
  return {
    ...server,
    /** Starts it again with the saved accounts. */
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
