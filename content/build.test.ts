/*
 * Runs the real builder and the live artist as child processes inside a temporary project, and
 * judges them by their output, exit code, messages and files. The helpers write small rooms of
 * jobs, start a build and read back the results. All tests share that one project and depend on
 * their order: the first leaves two rooms that fail, so later builds are judged by single messages
 * or files and not by their exit code.
 */
import { fork, spawnSync } from 'node:child_process';
import { on, once } from 'node:events';
import { existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join, resolve } from 'node:path';
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest';
import type { Answer, Question } from './live';
import { everything } from './order';

/** A project with rooms of its own. */
const project = mkdtempSync(join(tmpdir(), 'content-'));

beforeAll(() => {
  // The children run with the project as their folder and must find tsx from there. A junction
  // needs no special rights on Windows; other systems ignore the type.
  symlinkSync(resolve('node_modules'), join(project, 'node_modules'), 'junction');
  write('package.json', '{ "type": "module" }');
  write('package-lock.json', '{}');
});

// Painters whose artist has just ended still lay down their last piece.
afterAll(() => rmSync(project, { recursive: true, maxRetries: 10 }));

function write(path: string, text: string) {
  mkdirSync(dirname(join(project, path)), { recursive: true });
  writeFileSync(join(project, path), text);
}

/** A room with one job for each file, made by the expression. */
function writeRoom(room: string, files: Record<string, string>) {
  // The text goes into the job as code, not as a string: '"one"' makes a file with the word one,
  // while 'missing.name' throws only when the job is made.
  const jobs = Object.entries(files).map(
    ([file, text]) =>
      `{ id: '${room}/${file}', addresses: ['${file}'], sources: ['content/${room}/jobs.ts'], make: async () => ({ '${file}': ${text} }) }`,
  );
  write(`content/${room}/jobs.ts`, `export default () => [${jobs.join()}];`);
}

function build() {
  // Resolved against the folder of the test run, so the builder comes from the real sources though
  // it works on the temporary project.
  const args = ['--import', 'tsx', resolve('content/build.ts')];
  return spawnSync(process.execPath, args, { cwd: project, encoding: 'utf8' });
}

function read(address: string) {
  const path = join(project, 'out/public/resources', address);
  // A missing file gives undefined, so one toEqual can check contents and absence together.
  return existsSync(path) ? readFileSync(path, 'utf8') : undefined;
}

test('what fails keeps its last result, and all else is built', () => {
  writeRoom('hills', { 'map/a.txt': '"one"', 'map/b.txt': '"one"', 'map/old.txt': '"one"' });
  writeRoom('rivers', { 'river.txt': '"one"' });
  expect(build().status).toBe(0);
  expect(['map/a.txt', 'map/b.txt', 'map/old.txt', 'river.txt'].map(read)).toEqual(['one', 'one', 'one', 'one']);

  // Three cases at once: a.txt is made anew, b.txt fails while being made, and old.txt is no
  // longer listed, so its file has to go.
  writeRoom('hills', { 'map/a.txt': '"two"', 'map/b.txt': 'missing.name' });
  // A syntax error, so this room cannot even list its jobs, and its earlier file must survive.
  write('content/rivers/jobs.ts', 'export default () => [');
  const { status, stderr } = build();
  expect(status).toBe(1);
  expect(stderr).toMatch(/^content: hills\/map\/b.txt failed: missing is not defined.*$/m);
  expect(stderr).toMatch(/^content: rivers failed: /m);
  expect(['map/a.txt', 'map/b.txt', 'map/old.txt', 'river.txt'].map(read)).toEqual(['two', 'one', undefined, 'one']);
});

test('a mistake in a file that many jobs share is told once, with its place', () => {
  // Two jobs load the broken file only while they are made, and the room fields loads it while
  // listing its jobs. That makes three encounters with one mistake, which may appear in the
  // messages only once.
  const broken = `(await import('../sky/broken.ts')).color`;
  writeRoom('seas', { 'north.txt': broken, 'south.txt': broken });
  write('content/fields/jobs.ts', `import '../sky/broken.ts';`);
  write('content/sky/broken.ts', 'export const color = ;');
  expect(build().stderr.match(/content.sky.broken\.ts:1:\d+/g)).toHaveLength(1);
  // Removed so that the broken import does not trouble the builds of later tests.
  for (const room of ['seas', 'fields']) rmSync(join(project, 'content', room), { recursive: true });
});

test('a job that makes other files than it says fails, since nobody would wait for them', () => {
  writeRoom('caves', { 'cave.txt': '"one"' });
  // Only the list of addresses has a bracket right before the name, so the job now promises
  // hole.txt and still makes cave.txt.
  write(
    'content/caves/jobs.ts',
    readFileSync(join(project, 'content/caves/jobs.ts'), 'utf8').replace("['cave", "['hole"),
  );
  expect(build().stderr).toMatch(/^content: caves\/cave.txt failed: .*cave.txt/m);
  rmSync(join(project, 'content/caves'), { recursive: true });
});

test('a job is done again when anything changes that it imports, however far away, and only then', () => {
  writeRoom('lakes', { 'lake.txt': 'color' });
  const jobs = readFileSync(join(project, 'content/lakes/jobs.ts'), 'utf8');
  // The chain runs from jobs.ts over paint.ts to colors.ts in another room, while deep.ts is
  // reached by a type import alone.
  write('content/lakes/jobs.ts', `import { color } from './paint';\n${jobs}`);
  write('content/lakes/paint.ts', `import type { Deep } from './deep';\nexport { color } from '../sky/colors';`);
  write('content/lakes/deep.ts', 'export type Deep = 1;');
  write('content/sky/colors.ts', `export const color = 'blue';`);
  build();
  write('content/lakes/deep.ts', 'export type Deep = 2;');
  // The builder prints a line for a room only when it has made something there, so silence means
  // that a changed type caused no work.
  expect(build().stdout).not.toContain('lakes');
  write('content/sky/colors.ts', `export const color = 'grey';`);
  build();
  expect(read('lake.txt')).toBe('grey');
});

test('while the world is drawn, whatever is asked for comes first, also after its sources have changed', async () => {
  write('content/sky/color.txt', 'blue');
  // 200 jobs of at least 200 ms each come to 40 seconds of waiting in all, enough for the asked
  // ones to overtake the rest. The colour is read after the wait, when the job is made.
  write(
    'content/sky/jobs.ts',
    `import { readFileSync } from 'node:fs';
    const make = async (address) => {
      await new Promise((done) => setTimeout(done, 200));
      return { [address]: readFileSync('content/sky/color.txt') };
    };
    const addresses = Array.from({ length: 200 }, (_, i) => 'star/' + i + '.txt');
    export default () => addresses.map((address) => (
      { id: address, addresses: [address], sources: ['content/sky'], make: () => make(address) }
    ));`,
  );
  const artist = fork(resolve('content/live.ts'), { cwd: project, execArgv: ['--import', 'tsx'], silent: true });
  // Nobody reads these pipes, and a full one could stall the artist, so the output is drained.
  for (const output of [artist.stdout, artist.stderr]) output!.resume();
  // Its workers write to its output, too, so that it closes when they all have ended.
  const ended = once(artist, 'close');
  // Waits for the end, so that nothing is still writing when the project is deleted.
  onTestFinished(async () => {
    artist.kill();
    await ended;
  });
  async function find(address: string) {
    // Listens before it asks, so no answer can slip by. Each call has its own listener and skips
    // answers to the others.
    const answers = on(artist, 'message') as AsyncIterable<[Answer]>;
    artist.send({ address } satisfies Question);
    for await (const [{ address: found, file }] of answers) {
      if (found === address) return file ? readFileSync(join(project, file), 'utf8') : 'nothing';
    }
    return 'no answer';
  }

  let isWhole = false;
  // Not awaited: it only notes when the whole world is done, while the single questions go on.
  void find(everything).then(() => (isWhole = true));
  // No job makes star/none.txt; it must get an answer without a file instead of waiting forever.
  const asked = ['star/7.txt', 'star/150.txt', 'star/none.txt'];
  expect(await Promise.all(asked.map(find))).toEqual(['blue', 'blue', 'nothing']);
  write('content/sky/color.txt', 'grey');
  artist.send({} satisfies Question);
  expect(await Promise.all(asked.map(find))).toEqual(['grey', 'grey', 'nothing']);
  // Had the whole world been finished by now, the answers above would not show that they came
  // first.
  expect(isWhole).toBe(false);
});
