import { type AddressInfo, createServer } from 'node:net';
import { availableParallelism } from 'node:os';
import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import { browserArgs, browserEnv, findBrowser } from './tools/browser.ts';

const program = await findBrowser();
const launchOptions = { executablePath: program, args: browserArgs, env: browserEnv(program) };

// vite.config.ts passes what the client asks of the game's server on to this port.
process.env.GAME_PORT = String(await freePort());

/** Only a test that hangs takes so long, also on a busy machine. */
const patience = { testTimeout: 200_000, hookTimeout: 200_000 };

const longPlay = 'tests/longPlay.test.ts';

export default defineConfig({
  test: {
    globalSetup: 'tests/standIn.ts',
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
          include: ['{server,content,tools}/**/*.test.ts'],
        },
      },
      {
        test: {
          name: 'journeys',
          // After all others: each plays a whole game, which keeps about one core busy.
          sequence: { groupOrder: 1 },
          maxWorkers: availableParallelism(),
          environment: 'node',
          include: ['tests/**/*.test.ts'],
          exclude: [longPlay],
          globalSetup: 'tests/site.ts',
          testTimeout: 400_000,
          hookTimeout: 200_000,
          expect: { poll: { timeout: 90_000 } },
        },
      },
      {
        test: {
          name: 'long play',
          // Alone: a busy machine shows in the memory that it measures. What really grows does so every time.
          sequence: { groupOrder: 2 },
          retry: 2,
          environment: 'node',
          include: [longPlay],
          globalSetup: 'tests/site.ts',
          testTimeout: 400_000,
          hookTimeout: 200_000,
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
