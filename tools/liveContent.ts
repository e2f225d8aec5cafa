import { fork } from 'node:child_process';
import { relative, sep } from 'node:path';
import type { Plugin } from 'vite';
import type { Built } from '../content/build';

/** Builds the content again when one of its sources changes, and then loads the page anew. */
export function liveContent(): Plugin {
  return {
    name: 'live-content',
    configureServer(server) {
      const rebuild = oneAtATime(async () => {
        const { changed } = await build();
        if (changed.length > 0) server.ws.send({ type: 'full-reload' });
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
