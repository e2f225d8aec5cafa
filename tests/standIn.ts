import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { startServer } from '../server/main';

/** A stand-in server of this run's own, without accounts, where the client's page looks for the game. */
export default async function startStandIn() {
  const dataDir = await mkdtemp(join(tmpdir(), 'stand-in-'));
  const server = await startServer({ port: Number(process.env.GAME_PORT), dataDir, isTest: true });
  return async () => {
    await server.close();
    await rm(dataDir, { recursive: true, force: true });
  };
}
