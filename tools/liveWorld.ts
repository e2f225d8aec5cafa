import { type ChildProcess, fork } from 'node:child_process';
import { relative, resolve, sep } from 'node:path';
import type { Plugin, ViteDevServer } from 'vite';
import type { Built } from '../content/build';
import { inOneLine } from '../content/problem';
import type { StandIn } from './standIn';

/** An editor writes several files at once, and Vite first has to forget what they were. */
const pause = 50;
const messages = 'types/messages.js';
const nothing: string[] = [];

/** Builds the content, or starts the server, again when one of their sources changes, and then loads the page anew. */
export function liveWorld(standIn: StandIn): Plugin {
  let builder: ChildProcess | undefined;
  let running = false;
  const due = { content: true, server: false };

  async function follow(vite: ViteDevServer) {
    if (running) return;
    running = true;
    let isNew = false;
    while (due.content || due.server) {
      await new Promise((done) => setTimeout(done, pause));
      const { content, server } = due;
      Object.assign(due, { content: false, server: false });
      const [changed, restarted] = await Promise.all([content ? build() : nothing, server && restart()]);
      if (changed.includes(messages)) {
        // It lies among the results, which Vite does not watch.
        vite.watcher.emit('change', resolve('out', messages));
        due.server = true;
      }
      isNew ||= restarted || changed.length > 0;
    }
    running = false;
    if (isNew) vite.ws.send({ type: 'full-reload' });
  }

  async function build() {
    if (builder?.connected) builder.send('again');
    else builder = fork('content/build.ts', { execArgv: ['--import', 'tsx'] });
    const current = builder!;
    const { changed } = await new Promise<Built>((done) => {
      current.once('message', (built: Built) => done(built));
      current.once('exit', () => done({ changed: [], failed: [] }));
    });
    return changed;
  }

  async function restart() {
    try {
      await standIn.start();
      return true;
    } catch (error) {
      // Read while it was still being written, it is read again.
      if (!due.server) console.error(`server: ${inOneLine(error)}`);
      return false;
    }
  }

  function end() {
    builder?.kill();
    builder = undefined;
  }

  return {
    name: 'live-world',
    configureServer(vite) {
      vite.watcher.on('all', (_event, path) => {
        const source = relative(vite.config.root, path);
        if (isContent(source)) {
          // A process reads its modules only once.
          if (source.endsWith('.ts')) end();
          due.content = true;
        }
        if (standIn.isMadeOf(path)) due.server = true;
        void follow(vite);
      });
      void follow(vite);
    },
    closeBundle: end,
  };
}

function isContent(path: string) {
  return /^(content|proto)$/.test(path.split(sep)[0]) && !path.endsWith('.test.ts');
}
