import { fork } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { join, relative, sep } from 'node:path';
import type { Plugin } from 'vite';
import type { Built } from '../content/build';

/**
 * Development only: builds the content again when one of its sources changes, and then loads the page anew. Also tells the
 * gallery what there is.
 */
export function liveContent(): Plugin {
  return {
    name: 'live-content',
    apply: (_config, { command }) => command === 'serve' && !process.env.VITEST,
    configureServer(server) {
      const rebuild = oneAtATime(async () => {
        const { changed } = await build();
        if (changed.length > 0) server.ws.send({ type: 'full-reload' });
      });
      server.middlewares.use('/content-index.json', (_request, answer) => {
        answer.setHeader('Content-Type', 'application/json').end(JSON.stringify(listFiles(server.config.publicDir)));
      });
      server.watcher.on('all', (_event, path) => {
        if (isSource(relative(server.config.root, path))) rebuild();
      });
    },
  };
}

function isSource(path: string) {
  return /^(content|proto)$/.test(path.split(sep)[0]) && !path.endsWith('.test.ts');
}

function listFiles(publicDir: string) {
  const root = join(publicDir, 'resources');
  const entries = readdirSync(root, { recursive: true, withFileTypes: true }).filter((entry) => entry.isFile());
  const addresses = entries.map(({ parentPath, name }) => relative(root, join(parentPath, name)).replaceAll(sep, '/'));
  return addresses.sort(new Intl.Collator('en', { numeric: true }).compare);
}

/** In a process of its own, since modules once read are not read again. */
function build() {
  return new Promise<Built>((done) => {
    let built: Built = { changed: [], failed: [] };
    const process = fork('content/build.ts', { execArgv: ['--import', 'tsx'] });
    process.on('message', (message: Built) => {
      built = message;
    });
    process.on('exit', () => done(built));
  });
}

/** Calls that come while the work is running lead to one more run after it. */
function oneAtATime(work: () => Promise<void>) {
  let running = false;
  let again = false;
  return async () => {
    again = true;
    if (running) return;
    running = true;
    while (again) {
      again = false;
      await work();
    }
    running = false;
  };
}
