/**
 * Taps at random with a hero of level 66, on a connection that breaks now and then: `npx tsx tools/restless.ts 30 7` for 30
 * minutes with seed 7. It writes each step to `out/restless/7.log`, and prints all faults and the memory used. Several can run
 * at once with different seeds. With a third argument, `steady`, the browser's compilers are off, so that only the game itself
 * makes memory grow.
 */
import { createWriteStream, mkdirSync } from 'node:fs';
import { createServer, preview } from 'vite';
import { Restless } from '../tests/restless';
import { interpretOnly } from './browser';

const [minutes, seed] = [Number(process.argv[2] ?? 30), Number(process.argv[3] ?? 1)];
const flags = process.argv[4] === 'steady' ? [`--js-flags=${interpretOnly}`] : [];
const quarters = 4;

mkdirSync('out/restless', { recursive: true });
const log = createWriteStream(`out/restless/${seed}.log`);
const tell = (line: string) => {
  log.write(`${new Date().toISOString().slice(11, 19)} ${line}\n`);
  if (/^(FAULT|memory)/.test(line)) console.log(line);
};

const client = process.env.BUILT_CLIENT
  ? await preview({ preview: { port: 0 } })
  : await (await createServer({ server: { port: 0, hmr: false, watch: null } })).listen();
const restless = await Restless.open(client.resolvedUrls!.local[0], seed, tell, flags);
for (const level of ['error', 'warn'] as const) {
  console[level] = (...words: unknown[]) => {
    restless.complain('server', words.map((word) => (word instanceof Error ? word.stack : String(word))).join(' '));
  };
}

for (let quarter = 1; quarter <= quarters; quarter++) {
  await restless.play((minutes * 60) / quarters);
  tell(`memory after ${quarter}/${quarters}: ${JSON.stringify(await restless.measure())}`);
}
console.log(`${restless.faults.length} faults in ${minutes} minutes with seed ${seed}`);
await restless.leave();
await client.close();
log.end();
process.exit(restless.faults.length > 0 ? 1 : 0);
