import { type AddressInfo, createServer } from 'node:net';
import { availableParallelism } from 'node:os';
import { basename } from 'node:path';
import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import { BaseSequencer } from 'vitest/node';
import { browserArgs, browserEnv, findBrowser } from './tools/browser.ts';

const program = await findBrowser();
const launchOptions = { executablePath: program, args: browserArgs, env: browserEnv(program) };

// vite.config.ts passes what the client asks of the game's server on to this port.
process.env.GAME_PORT = String(await freePort());

/** Only a test that hangs takes so long, also on a busy machine. */
const patience = { testTimeout: 200_000, hookTimeout: 200_000, expect: { poll: { timeout: 90_000 } } };

/** Those that take more than a minute, the longest first: none of them should run on alone when all others are done. */
const longest = [
  ...['tour', 'newcomer', 'newcomerCutOff', 'restless', 'longPlay', 'firstUses', 'digging', 'play', 'companions'],
  ...['adventures', 'arena', 'tasks', 'badLine', 'errands', 'npcs', 'fight', 'city', 'campaign', 'growth'],
  ...['loadout', 'guild', 'town'],
];

type Files = Parameters<BaseSequencer['sort']>[0];

class LongestFirst extends BaseSequencer {
  override async sort(files: Files) {
    const rank = ({ project, moduleId }: Files[number]) => {
      const place = longest.indexOf(basename(moduleId, '.test.ts'));
      return 100 * project.config.sequence.groupOrder + (place < 0 ? longest.length : place);
    };
    return (await super.sort(files)).sort((a, b) => rank(a) - rank(b));
  }
}

export default defineConfig({
  test: {
    globalSetup: 'tests/standIn.ts',
    silent: 'passed-only',
    sequence: { sequencer: LongestFirst },
    projects: [
      {
        extends: './vite.config.ts',
        optimizeDeps: { include: ['pixi.js', 'protobufjs/light.js'] },
        test: {
          ...patience,
          name: 'client',
          include: ['src/**/*.test.ts'],
          setupFiles: 'tests/page.ts',
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            provider: playwright({ launchOptions }),
            instances: [{ browser: 'chromium', viewport: { width: 1136, height: 640 } }],
          },
        },
      },
      {
        test: {
          ...patience,
          name: 'node',
          environment: 'node',
          // What a file of them imports, the next one has already.
          isolate: false,
          include: ['{server,content,tools}/**/*.test.ts'],
        },
      },
      {
        test: {
          ...patience,
          name: 'journeys',
          // After all others: each plays a whole game, which keeps about one core busy.
          sequence: { groupOrder: 1 },
          maxWorkers: availableParallelism(),
          environment: 'node',
          isolate: false,
          include: ['tests/**/*.test.ts'],
          globalSetup: 'tests/site.ts',
          testTimeout: 400_000,
        },
      },
    ],
  },
});

function freePort() {
  return new Promise<number>((done) => {
    const probe = createServer().listen(0, '127.0.0.1', () => {
      const { port } = probe.address() as AddressInfo;
      probe.close(() => done(port));
    });
  });
}
