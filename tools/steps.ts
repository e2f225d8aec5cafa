/*
 * Runs Node programs as child processes, notes under its name whether each check passed, and ends
 * the process with a summary. The results gather in two lists shared by the whole module, so
 * `tellResults` belongs after the last awaited check.
 */
import { spawn } from 'node:child_process';

export const passed: string[] = [];
export const failed: string[] = [];
export const tsx = ['--import', 'tsx'];

/** Checks types, markup, lint and imports at the same time. */
export async function quickCheck() {
  const types = async () => {
    // Generates the types that the next step needs. It also fails if rows of tables don't fit together.
    await check('messages, tables and the types of screens', [...tsx, 'content/build.ts', 'proto', 'tables', 'ui']);
    await check('types', ['node_modules/typescript/bin/tsc', '--noEmit', '--pretty', 'false', '-p', '.']);
  };
  await Promise.all([
    types(),
    check('markup', [...tsx, 'content/ui/check.ts']),
    check('lint and format', ['node_modules/@biomejs/biome/bin/biome', 'check', '--error-on-warnings', '.']),
    check('imports', [...tsx, 'tools/imports.ts']),
  ]);
}

/**
 * Resolves to false when the program fails instead of rejecting, so `quickCheck` lets its other
 * checks finish. The output is printed in one piece, which keeps checks that run at the same time
 * apart.
 */
export async function check(name: string, args: string[]) {
  const { code, output, seconds } = await run(args);
  console.log(`\n── ${name}: ${code === 0 ? 'ok' : 'FAILED'} (${seconds} s)\n${output.trim()}`);
  (code === 0 ? passed : failed).push(name);
  return code === 0;
}

export function tellResults(): never {
  for (const name of failed) console.log(`failed: ${name}`);
  console.log(`${passed.length} passed, ${failed.length} failed`);
  process.exit(failed.length > 0 ? 1 : 0);
}

export function run(args: string[], env = {}) {
  return new Promise<{ code: number; output: string; seconds: string }>((done) => {
    const started = Date.now();
    const child = spawn(process.execPath, args, { env: { ...process.env, ...env }, stdio: ['ignore', 'pipe', 'pipe'] });
    // Joined before decoding, as a chunk may end in the middle of a character.
    const chunks: Buffer[] = [];
    child.stdout.on('data', (chunk) => chunks.push(chunk));
    child.stderr.on('data', (chunk) => chunks.push(chunk));
    // Unlike `exit`, `close` waits for both pipes to end. A child killed by a signal has the code
    // null, which counts as 1.
    child.on('close', (code) => {
      const seconds = ((Date.now() - started) / 1000).toFixed(1);
      done({ code: code ?? 1, output: Buffer.concat(chunks).toString(), seconds });
    });
  });
}
