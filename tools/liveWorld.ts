import { readFile } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { relative, resolve, sep } from 'node:path';
import { setTimeout as later } from 'node:timers/promises';
import type { Plugin, ViteDevServer } from 'vite';
import { everything } from '../content/order';
import { inOneLine } from '../content/problem';
import type { Drawing } from './drawing';
import type { StandIn } from './standIn';

/** Milliseconds in which an editor writes the rest of its files, and Vite drops the old ones from its cache. */
const settleTime = 50;
/** A file that takes longer is still to be drawn. */
const findTimeout = 30;
const notYet = Symbol();
/** The generated types of messages, which client and server import. */
export const messages = 'types/messages.js';
const nothing: string[] = [];

/**
 * Serves the content as soon as it is drawn. When sources change, it draws the content again or restarts the server, and
 * reloads the page if that has used anything that is different now.
 */
export function liveWorld(drawing: Drawing, standIn: StandIn): Plugin {
  /** All addresses that were requested, with the files that were served. */
  const given = new Map<string, string | undefined>();
  let running = false;
  const due = { content: false, server: false };

  async function give(address: string) {
    // Keeps the last version of content that can no longer be drawn.
    const file = (await drawing.find(address)) ?? given.get(address);
    given.set(address, file);
    return file;
  }

  async function serve({ url, headers }: IncomingMessage, answer: ServerResponse) {
    const address = decodeURI(url!.slice(1).split('?')[0]);
    // The game itself repeats requests that are answered with 202. Those of the browser have to wait.
    const isPatient = headers['sec-fetch-dest'] !== 'empty';
    const file = await (isPatient ? give(address) : Promise.race([give(address), later(findTimeout, notYet)]));
    const type = address.match(/\.(html|css)$/)?.[1];
    if (type) answer.setHeader('Content-Type', `text/${type}`);
    if (file === notYet) answer.writeHead(202).end();
    else if (file) answer.end(await readFile(file));
    else answer.writeHead(404).end();
  }

  async function follow(vite: ViteDevServer) {
    if (running) return;
    running = true;
    let isNew = false;
    while (due.content || due.server) {
      await later(settleTime);
      const { content, server } = due;
      Object.assign(due, { content: false, server: false });
      const [changed, restarted] = await Promise.all([content ? findChanged() : nothing, server && restart()]);
      if (changed.includes(messages)) {
        // Vite doesn't watch the folder of results.
        vite.watcher.emit('change', resolve('out', messages));
        due.server = true;
      }
      isNew ||= restarted || changed.length > 0;
    }
    running = false;
    if (isNew) vite.ws.send({ type: 'full-reload' });
  }

  async function findChanged() {
    const before = [...given];
    const now = await Promise.all(before.map(([address]) => give(address)));
    return before.filter(([, file], i) => file !== now[i]).map(([address]) => address);
  }

  async function restart() {
    try {
      await standIn.start();
      return true;
    } catch (error) {
      // If another change is due, the file was probably read while being written.
      if (!due.server) console.error(`server: ${inOneLine(error)}`);
      return false;
    }
  }

  return {
    name: 'live-world',
    enforce: 'pre',
    configureServer(vite) {
      void give(messages);
      vite.middlewares.use('/resources', (request, answer, next) => {
        drawing.isPlayed = true;
        serve(request, answer).catch(next);
      });
      // The gallery lists everything.
      vite.middlewares.use('/content-index.json', (_request, _answer, next) =>
        drawing.find(everything).then(() => next()),
      );
      vite.watcher.on('all', (_event, path) => {
        const source = relative(vite.config.root, path);
        if (isContent(source)) {
          drawing.renew(source.endsWith('.ts'));
          due.content = true;
        }
        if (standIn.isMadeOf(path)) due.server = true;
        void follow(vite);
      });
    },
    closeBundle: () => drawing.end(),
  };
}

function isContent(path: string) {
  return /^(content|proto)$/.test(path.split(sep)[0]) && !path.endsWith('.test.ts');
}
