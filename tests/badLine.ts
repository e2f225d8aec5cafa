import { createServer, request, type ServerResponse } from 'node:http';
import { type AddressInfo, connect, type Socket } from 'node:net';
import { pipeline } from 'node:stream/promises';

export type Loss = 'breaks off' | 'hangs' | 'is gone' | undefined;

const isGame = /^\/(game|publisher)\b/;

/**
 * A line between a page and the client's own address. `lose` says what becomes of the first request for each path; the
 * next one always comes through. With a `gamePort` the game and its services are those of the server there.
 */
export async function openBadLine(client: string, lose: (path: string) => Loss = () => undefined, gamePort?: number) {
  const asked = new Set<string>();
  const games = new Set<Socket>();
  let longestDelay = 0;
  let isFree = Promise.resolve();
  const delay = () => new Promise((done) => setTimeout(done, Math.random() * longestDelay));
  const hostOf = (path: string) => (gamePort && isGame.test(path) ? `http://127.0.0.1:${gamePort}` : client);
  const whenFree = async function* (bytes: AsyncIterable<Buffer>) {
    for await (const piece of bytes) {
      await isFree;
      yield piece;
    }
  };

  const host = createServer(async ({ url = '/', method, headers }, response) => {
    const path = url.split('?')[0];
    const loss = asked.has(path) ? undefined : lose(path);
    asked.add(path);
    if (loss === 'breaks off') breakOff(response);
    if (loss === 'is gone') response.writeHead(404).end();
    if (loss) return;
    await delay();
    await isFree;
    const onward = request(new URL(url, hostOf(path)), { method, headers }, (answer) => {
      // Their names change with their content.
      if (path.startsWith('/assets/')) answer.headers['cache-control'] = 'max-age=31536000, immutable';
      response.writeHead(answer.statusCode!, answer.headers);
      answer.pipe(response);
    });
    onward.on('error', () => response.destroy()).end();
  });

  host.on('upgrade', async ({ url = '/', rawHeaders }, page: Socket, head: Buffer) => {
    page.on('error', () => {});
    // Vite loads the page anew after its own connection was lost.
    if (isGame.test(url)) games.add(page);
    await delay();
    const server = connect(Number(new URL(hostOf(url)).port), '127.0.0.1');
    const lines = rawHeaders.flatMap((name, i) => (i % 2 === 0 ? `${name}: ${rawHeaders[i + 1]}` : []));
    server.write(`GET ${url} HTTP/1.1\r\n${lines.join('\r\n')}\r\n\r\n`);
    server.write(head);
    server.on('error', () => {}).on('close', () => page.destroy());
    page.on('close', () => server.destroy() && games.delete(page));
    if (page.destroyed) server.destroy();
    for (const [from, to] of [
      [page, server],
      [server, page],
    ]) {
      pipeline(from, whenFree, to).catch(() => to.destroy());
    }
  });

  await new Promise<void>((done) => host.listen(0, '127.0.0.1', done));
  const cut = () => {
    for (const game of games) game.destroy();
  };
  return {
    address: `http://127.0.0.1:${(host.address() as AddressInfo).port}/`,
    /** The paths of all files and services that the page has asked for. */
    asked,
    /** From now on each request takes up to that many milliseconds longer. */
    slowDown(ms: number) {
      longestDelay = ms;
    },
    /** For so long nothing comes through, and then all of it. */
    hang(ms: number) {
      isFree = new Promise((done) => setTimeout(done, ms));
    },
    /** Ends the connections to the game. */
    cut,
    close() {
      cut();
      host.closeAllConnections();
      return new Promise((done) => host.close(done));
    },
  };
}

/** In the middle of the answer: browsers themselves ask again when nothing has come yet. */
function breakOff(response: ServerResponse) {
  response.writeHead(200, { 'content-length': 2 });
  response.write('x', () => response.destroy());
}
