/** `npm test`: runs the quick check, all builds and all tests. The last lines list what has failed. */
import { readFileSync, rmSync } from 'node:fs';
import { check, failed, passed, quickCheck, run, tellResults, tsx } from './steps';

const results = 'out/tests.json';

await quickCheck();
await check('content', [...tsx, 'content/build.ts']);
/**
 * Comes after the content, which the build needs. A failure doesn't end the check, but decides
 * which tests run.
 */
const isBuilt = await check('production build', ['node_modules/vite/bin/vite.js', 'build', '--logLevel', 'warn']);
await runTests(isBuilt);
tellResults();

/** Leaves out the journeys if the build has failed, as they play the built client. */
async function runTests(isBuilt: boolean) {
  // Otherwise a run that breaks off early would be judged by the results of the last one.
  rmSync(results, { force: true });
  const reporters = ['--reporter=default', '--reporter=json', `--outputFile.json=${results}`];
  const projects = isBuilt ? [] : ['--project=client', '--project=node'];
  const args = ['node_modules/vitest/vitest.mjs', 'run', ...reporters, ...projects];
  const { code, output, seconds } = await run(args, { BUILT_CLIENT: '1', NO_COLOR: '1' });
  console.log(`\n── tests (${seconds} s)\n${output.trim()}\n`);
  // `failed` may already hold earlier steps, so only what is added from here on counts as named by
  // the tests.
  const before = failed.length;
  for (const { name, status, assertionResults } of readResults()) {
    // Cuts off the working folder and the slash: in `/work`, `/work/tests/a.ts` becomes
    // `tests/a.ts`.
    const file = name.slice(process.cwd().length + 1);
    for (const test of assertionResults) {
      if (test.status === 'passed') passed.push(test.fullName);
      if (test.status === 'failed') failed.push(`${file}: ${test.fullName}`);
    }
    // A file can fail without a failed test, for example if an import throws. Then the file itself
    // is listed.
    if (status === 'failed' && !assertionResults.some((test) => test.status === 'failed')) failed.push(file);
  }
  // Catches a run that failed without naming anything, such as one that wrote no results.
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
