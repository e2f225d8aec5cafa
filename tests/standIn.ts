import { existsSync } from 'node:fs';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/** A stand-in server of this run's own, without accounts, where the client's page looks for the game. */
export default async function startStandIn() {
  if (!existsSync('server/main.ts')) return;
  const { startServer } = await import('../server/main');
  const dataDir = await mkdtemp(join(tmpdir(), 'stand-in-'));
  const server = await startServer({ port: Number(process.env.GAME_PORT), dataDir, isTest: true });
  return async () => {
    await server.close();
    await rm(dataDir, { recursive: true, force: true });
  };
}
