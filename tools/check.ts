/** `npm test`: everything that has to hold. The last lines name what does not. */
import { spawn } from 'node:child_process';
import { readFileSync, rmSync } from 'node:fs';

const results = 'out/tests.json';
const passed: string[] = [];
const failed: string[] = [];

const tsx = ['--import', 'tsx'];
await check('content', [...tsx, 'content/build.ts']);
const [isBuilt] = await Promise.all([
  check('production build', ['node_modules/vite/bin/vite.js', 'build', '--logLevel', 'warn']),
  check('types', ['node_modules/typescript/bin/tsc', '--noEmit', '--pretty', 'false', '-p', '.']),
  check('lint and format', ['node_modules/@biomejs/biome/bin/biome', 'check', '--error-on-warnings', '.']),
  check('imports', [...tsx, 'tools/imports.ts']),
]);
await runTests(isBuilt);

for (const name of failed) console.log(`failed: ${name}`);
console.log(`${passed.length} passed, ${failed.length} failed`);
process.exit(failed.length > 0 ? 1 : 0);

async function check(name: string, args: string[]) {
  const { code, output, seconds } = await run(args);
  console.log(`\n── ${name}: ${code === 0 ? 'ok' : 'FAILED'} (${seconds} s)\n${output.trim()}`);
  (code === 0 ? passed : failed).push(name);
  return code === 0;
}

/** The journeys play the built client, so they wait for a build that works. */
async function runTests(isBuilt: boolean) {
  rmSync(results, { force: true });
  const reporters = ['--reporter=default', '--reporter=json', `--outputFile.json=${results}`];
  const projects = isBuilt ? [] : ['--project=client', '--project=node'];
  const args = ['node_modules/vitest/vitest.mjs', 'run', '--silent=passed-only', ...reporters, ...projects];
  const { code, output, seconds } = await run(args, { BUILT_CLIENT: '1', NO_COLOR: '1' });
  console.log(`\n── tests (${seconds} s)\n${output.trim()}\n`);
  const before = failed.length;
  for (const { name, status, assertionResults } of readResults()) {
    const file = name.slice(process.cwd().length + 1);
    for (const test of assertionResults) {
      if (test.status === 'passed') passed.push(test.fullName);
      if (test.status === 'failed') failed.push(`${file}: ${test.fullName}`);
    }
    if (status === 'failed' && !assertionResults.some((test) => test.status === 'failed')) failed.push(file);
  }
  if (code !== 0 && failed.length === before) failed.push('tests: see above');
}

interface TestFile {
  name: string;
  status: string;
  assertionResults: { fullName: string; status: string }[];
}

function readResults(): TestFile[] {
  try {
    return JSON.parse(readFileSync(results, 'utf8')).testResults;
  } catch {
    return [];
  }
}

function run(args: string[], env = {}) {
  return new Promise<{ code: number; output: string; seconds: string }>((done) => {
    const started = Date.now();
    const child = spawn(process.execPath, args, { env: { ...process.env, ...env }, stdio: ['ignore', 'pipe', 'pipe'] });
    const chunks: Buffer[] = [];
    child.stdout.on('data', (chunk) => chunks.push(chunk));
    child.stderr.on('data', (chunk) => chunks.push(chunk));
    child.on('close', (code) => {
      const seconds = ((Date.now() - started) / 1000).toFixed(1);
      done({ code: code ?? 1, output: Buffer.concat(chunks).toString(), seconds });
    });
  });
}
