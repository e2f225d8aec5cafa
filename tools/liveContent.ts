/*
 * Keeps one forked process for building, asks it again when a source changes, and reloads the page
 * if the result names changed files. Builds never overlap: changes that arrive during one are
 * gathered into a single further round.
 */
import { type ChildProcess, fork } from 'node:child_process';
import { relative, sep } from 'node:path';
import type { Plugin } from 'vite';
import type { Built } from '../content/build';

/** Builds the content again when one of its sources changes, and then loads the page anew. */
export function liveContent(): Plugin {
  let builder: ChildProcess | undefined;
  let running = false;
  let waiting = false;

  async function rebuild(reload: () => void) {
    waiting = true;
    // The loop that is running sees `waiting` and goes round once more, whether one change came
    // meanwhile or five.
    if (running) return;
    running = true;
    while (waiting) {
      waiting = false;
      const { changed } = await build();
      if (changed.length > 0) reload();
    }
    running = false;
  }

  function build() {
    if (builder?.connected) builder.send('again');
    else builder = fork('content/build.ts', { execArgv: ['--import', 'tsx'] });
    const current = builder!;
    return new Promise<Built>((done) => {
      current.once('message', (built: Built) => done(built));
      // When `end` kills the process during a build, no message comes. Without this the loop would
      // wait forever, and `running` would block all later builds.
      current.once('exit', () => done({ changed: [], failed: [] }));
    });
  }

  function end() {
    builder?.kill();
    builder = undefined;
  }

  return {
    name: 'live-content',
    configureServer(server) {
      const reload = () => server.ws.send({ type: 'full-reload' });
      server.watcher.on('all', (_event, path) => {
        const source = relative(server.config.root, path);
        if (!isSource(source)) return;
        // A process reads its modules only once.
        if (source.endsWith('.ts')) end();
        void rebuild(reload);
      });
      void rebuild(reload);
    },
    closeBundle: end,
  };
}

function isSource(path: string) {
  return /^(content|proto)$/.test(path.split(sep)[0]) && !path.endsWith('.test.ts');
}
