/**
 * Runs a tool, `node tools/run.mjs play`, and installs the packages before if needed. It uses none itself, so it works on a
 * fresh clone.
 */
import { spawnSync } from 'node:child_process';
import { accessSync, constants, existsSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

process.chdir(fileURLToPath(new URL('..', import.meta.url)));
checkMachine();
if (!isInstalled()) install();
const { register } = await import('tsx/esm/api');
register();
await import(`./${process.argv[2]}.ts`);

function checkMachine() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  const fits = (major === 20 && minor >= 19) || (major === 22 && minor >= 12) || major > 22;
  if (!fits) giveUp(`Node.js 20.19 or newer, or 22.12 or newer, is needed; this is ${process.versions.node}.`);
  for (const folder of ['.', 'node_modules', 'out'].filter((path) => existsSync(path))) {
    try {
      accessSync(folder, constants.W_OK);
    } catch {
      giveUp(`No right to write to the folder "${folder}" of ${process.cwd()}, where packages and content have to go.`);
    }
  }
}

/** Compares the lock file with npm's own record of what it has installed. */
function isInstalled() {
  const record = 'node_modules/.package-lock.json';
  if (!existsSync(record)) return false;
  const { packages: present } = JSON.parse(readFileSync(record, 'utf8'));
  const { packages: wanted } = JSON.parse(readFileSync('package-lock.json', 'utf8'));
  return Object.entries(wanted).every(([path, { version, optional }]) => {
    return path === '' || (path in present ? present[path].version === version : optional);
  });
}

function install() {
  console.log('Installing packages …');
  const shell = process.platform === 'win32';
  const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund'], { stdio: 'inherit', shell });
  if (status !== 0) giveUp('The packages could not be installed; npm says why above.');
}

function giveUp(sentence) {
  console.error(sentence);
  process.exit(1);
}
