import { execFileSync } from 'node:child_process';
import { createReadStream, createWriteStream, existsSync } from 'node:fs';
import { mkdir, readFile, rename, rm } from 'node:fs/promises';
import { dirname, join, resolve } from 'node:path';
import { pipeline } from 'node:stream/promises';
import { fileURLToPath } from 'node:url';
import { createBrotliDecompress } from 'node:zlib';
import { chromium, type Page } from 'playwright-core';
import { extract } from 'tar-fs';

const pack = dirname(dirname(dirname(fileURLToPath(import.meta.resolve('@sparticuz/chromium')))));

/** Draws in software, so that pictures are the same on every machine. */
export const browserArgs = [
  '--use-angle=swiftshader',
  '--enable-unsafe-swiftshader',
  '--ignore-gpu-blocklist',
  '--autoplay-policy=no-user-gesture-required',
];

/** Turns the browser's compilers off, whose machine code would count as memory of the page. */
export const interpretOnly = '--no-opt --no-maglev --no-sparkplug';

const installed = {
  linux: ['/usr/bin/chromium', '/usr/bin/google-chrome'],
  win32: ['Google/Chrome/Application/chrome.exe', 'Microsoft/Edge/Application/msedge.exe'].flatMap((path) =>
    [process.env.PROGRAMFILES, process.env['PROGRAMFILES(X86)'], process.env.LOCALAPPDATA].map((base) =>
      join(base ?? 'C:/Program Files', path),
    ),
  ),
  darwin: [
    '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
    '/Applications/Microsoft Edge.app/Contents/MacOS/Microsoft Edge',
  ],
} as Record<string, string[]>;

export async function launchBrowser(flags: string[] = []) {
  const program = await findBrowser();
  return chromium.launch({ executablePath: program, args: [...browserArgs, ...flags], env: browserEnv(program) });
}

/** Opens the game that `npm start` keeps running. */
export async function openRunningGame(page: Page, url: string) {
  try {
    await page.goto(url);
  } catch (error) {
    if (!String(error).includes('ERR_CONNECTION_REFUSED')) throw error;
    console.error(`Nothing answers at ${new URL(url).origin}: run \`npm start\` first. PORT names its port.`);
    process.exit(1);
  }
}

/**
 * Finds the browser for tests, benches and screenshots: the one in BROWSER_PATH, on Linux with an x64 processor the one that
 * comes with the project's packages, elsewhere an installed Chrome, Chromium or Edge.
 */
export async function findBrowser(): Promise<string> {
  if (process.env.BROWSER_PATH) return process.env.BROWSER_PATH;
  if (process.platform === 'linux' && process.arch === 'x64') return unpack();
  const found = (installed[process.platform] ?? []).find(existsSync);
  if (!found) throw new Error('No Chrome or Edge found. Install one, or name a browser in BROWSER_PATH.');
  return found;
}

/** Unpacks to another folder and renames that at the end, so that a second or an aborted start does no harm. */
async function unpack() {
  const { version } = JSON.parse(await readFile(join(pack, 'package.json'), 'utf8')) as { version: string };
  const home = resolve('out/browser', version);
  const program = join(home, 'chromium');
  if (existsSync(program)) return program;

  const part = `${home}.${process.pid}`;
  await mkdir(part, { recursive: true });
  await Promise.all([
    pipeline(
      createReadStream(join(pack, 'bin/chromium.br')),
      createBrotliDecompress(),
      createWriteStream(join(part, 'chromium'), { mode: 0o755 }),
    ),
    untar('swiftshader.tar.br', part),
    untar('al2023.tar.br', part),
  ]);
  try {
    await rename(part, home);
  } catch (error) {
    if (!existsSync(program)) throw error;
    await rm(part, { recursive: true, force: true });
  }
  return program;
}

function untar(name: string, folder: string) {
  return pipeline(createReadStream(join(pack, 'bin', name)), createBrotliDecompress(), extract(folder));
}

/**
 * Sets two variables that the browser would set itself while other threads read them, which sometimes crashes it. Adds the
 * libraries that came with it if the system lacks some of them.
 */
export function browserEnv(program: string): Record<string, string> {
  const env: Record<string, string | undefined> = {
    ...process.env,
    FC_FONTATIONS: '1',
    DBUS_SESSION_BUS_ADDRESS: 'disabled:',
  };
  const libraries = join(dirname(program), 'lib');
  if (existsSync(libraries) && lacksLibraries(program)) {
    env.LD_LIBRARY_PATH = [libraries, env.LD_LIBRARY_PATH].filter(Boolean).join(':');
  }
  return env as Record<string, string>;
}

function lacksLibraries(program: string) {
  try {
    return execFileSync('ldd', [program], { encoding: 'utf8' }).includes('not found');
  } catch {
    return true;
  }
}
