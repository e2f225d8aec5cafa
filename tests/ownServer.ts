import type { Page, WebSocketRoute } from 'playwright-core';
import { WebSocket } from 'ws';
import type { Role } from '../server/framework/accounts';
import type { Wanted } from '../server/login/login';
import { openServer } from '../server/testing/testServer';

/** A stand-in server for a journey alone, which may push its clock ahead and drop its players. */
export async function startOwnServer() {
  const server = await openServer();
  let role: Role;
  return {
    ...server,
    /** To be called before the page opens. */
    serve: (page: Page) => page.routeWebSocket(/\/game$/, (client) => connect(client, server.port)),
    /** An account with a hero, so that a journey need not begin with his making. */
    async makeHero(account: string, wanted?: Wanted) {
      role = await server.makeHero(account, wanted);
      return role;
    },
    /** What a feature of the server keeps about that hero. */
    share: (feature: string) => role.shares[feature] as Record<string, number>,
  };
}

function connect(client: WebSocketRoute, port: number) {
  const line = new WebSocket(`ws://127.0.0.1:${port}/game`);
  const open = new Promise((done) => line.once('open', done));
  client.onMessage(async (message) => {
    await open;
    line.send(message);
  });
  client.onClose(() => line.close());
  line.on('message', (message: Buffer) => client.send(message));
  line.on('close', () => client.close());
}
