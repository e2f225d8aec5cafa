import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { startServer } from '../main';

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

/** Far from midnight and from the week's end, whenever the tests run. */
function nextTuesday(now: number): number {
  const morning = new Date(now);
  morning.setDate(morning.getDate() + 7 - ((morning.getDay() + 5) % 7));
  return morning.setHours(9, 0, 0, 0);
}
