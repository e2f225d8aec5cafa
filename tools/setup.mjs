/** What has to be there before anything else runs; so this file, and whoever starts with it, needs no package. */
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { accessSync, constants, existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const windows = process.platform === 'win32';
const installed = 'node_modules/.installed';
process.chdir(fileURLToPath(new URL('..', import.meta.url)));

/** Checks the machine and installs the packages of the lock file, unless they are there. */
export function setUp() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  const fits = (major === 20 && minor >= 19) || (major === 22 && minor >= 12) || major > 22;
  if (!fits) giveUp(`Node.js 20.19 or 22.12 or newer is needed; this is ${process.versions.node}.`);
  try {
    accessSync('.', constants.W_OK);
    if (existsSync('out')) accessSync('out', constants.W_OK);
  } catch {
    giveUp(`No right to write to ${process.cwd()}; the packages and the content have to go there.`);
  }
  install();
}

function install() {
  const lock = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');
  if (existsSync(installed) && readFileSync(installed, 'utf8') === lock) return;
  console.log('Installing packages …');
  const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund'], { stdio: 'inherit', shell: windows });
  if (status !== 0) giveUp('The packages could not be installed; npm says why above.');
  writeFileSync(installed, lock);
}

/** Starts a TypeScript file of the project. */
export function run(file, args = [], options = {}) {
  return spawn(process.execPath, ['--import', 'tsx', file, ...args], { stdio: 'inherit', ...options });
}

/** The program that a package brings along. */
export function programOf(name) {
  const { bin } = JSON.parse(readFileSync(join('node_modules', name, 'package.json'), 'utf8'));
  return join('node_modules', name, typeof bin === 'string' ? bin : bin[name.split('/').pop()]);
}

export function ended(child) {
  return new Promise((done) => child.on('exit', (code) => done(code ?? 1)));
}

export function giveUp(sentence) {
  console.error(sentence);
  process.exit(1);
}
