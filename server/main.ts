import { createServer, type IncomingMessage, type RequestListener } from 'node:http';
import type { AddressInfo } from 'node:net';
import { WebSocketServer } from 'ws';
import { Control } from './app/control';
import debug from './app/debug';
import { features } from './app/features';
import { Accounts } from './framework/accounts';
import { Clock } from './framework/clock';
import { Game } from './framework/game';
import { seededRandom } from './framework/random';
import { Store } from './framework/store';
import { makeHero, Session, type Wanted } from './login/login';
import { Publisher } from './login/publisher';
import { Connection } from './net/connection';
import { isOwn } from './net/isOwn';
import { Network } from './net/network';
import { Cashier } from './shop/payment';

interface Options {
  /** 0 for a free one. */
  port: number;
  /** Where the accounts are kept. */
  dataDir: string;
  /** The same seed gives the same random numbers. */
  seed?: number;
  /** When its time begins, unless the accounts know a later one. */
  from?: number;
  /** Lets pages use `Control`, and players ask for any things. */
  isTest?: boolean;
}

const longestRequest = 64 * 1024;

/** The game's server and the publisher's services, for this machine only. */
export async function startServer({ port, dataDir, seed = 1, from = 0, isTest = false }: Options) {
  const accounts = await Accounts.open(dataDir);
  const store = await Store.open(dataDir);
  const clock = new Clock(Math.max(accounts.latest, from));
  accounts.now = () => clock.now();
  const random = seededRandom(seed);
  const network = new Network(clock, random);
  const game = new Game(clock, random);
  game.roles = () => accounts.roles();
  game.keep = (role) => {
    const owner = accounts.ownerOf((other) => other === role);
    if (owner) accounts.save(owner).catch((error) => console.error('An account could not be saved', error));
  };
  game.world = store.shares;
  game.keepWorld = () => {
    store.save().catch((error) => console.error('The world could not be saved', error));
  };
  const publisher = new Publisher(clock, new Cashier(game, accounts));
  try {
    for (const feature of features) feature(game);
  } catch (error) {
    // What the others have begun would go on, and overwrite what the next server saves.
    clock.stop();
    throw error;
  }
  if (isTest) debug(game);
  const services = { game, publisher, accounts };

  const clients = new Map<Connection, Promise<void>>();
  const control = new Control(clock, network, game, clients);
  const http = createServer(answerPages(publisher, isTest ? control : undefined));
  await new Promise<void>((done, fail) => http.once('error', fail).listen(port, '127.0.0.1', done));
  const sockets = new WebSocketServer({
    server: http,
    maxPayload: longestRequest,
    verifyClient: ({ req }: { req: IncomingMessage }) => isOwn(req),
  });
  sockets.on('connection', (socket) => {
    const connection = new Connection(socket, network, (message) => session.answer(message));
    const session = new Session(services, connection);
    const ended = connection.ended.then(() => session.end()).finally(() => clients.delete(connection));
    clients.set(connection, ended);
  });

  return {
    port: (http.address() as AddressInfo).port,
    clock,
    control,
    players: game.players,
    makeHero: (account: string, wanted?: Wanted) => makeHero(services, account, wanted),
    /** Resolves when everything is saved. */
    async close() {
      // Nobody can come in while the others leave.
      const closed = new Promise((done) => http.close(done));
      sockets.close();
      control.do('drop');
      await Promise.all(clients.values());
      clock.stop();
      await Promise.all([store.save(), accounts.settle()]);
      http.closeAllConnections();
      await closed;
    },
  };
}

/** Addresses are "/publisher/getNotices.php?…". They are never logged, as some contain a token. */
function answerPages(publisher: Publisher, control?: Control): RequestListener {
  return async (request, response) => {
    if (!isOwn(request)) {
      response.writeHead(403).end();
      return;
    }
    const { url = '', headers } = request;
    const [path, query = ''] = url.split('?');
    const [, , service, order] = path.split('/');
    const isOrder = service === 'control' && control?.do(order, Number(query));
    try {
      const answer = isOrder ? {} : await publisher.answer(service, new URLSearchParams(query), headers.host ?? '');
      response.writeHead(answer ? 200 : 404, { 'content-type': 'application/json; charset=utf-8' });
      response.end(JSON.stringify(answer));
    } catch (error) {
      console.error(error);
      response.writeHead(500).end();
    }
  };
}
