/** Builds the stand-in world: `npm run content`, or only some rooms: `npm run content art ui`. */
import { fileURLToPath } from 'node:url';
import { assemble } from './assembling';
import { isMade, planJobs } from './plan';
import { Workshop } from './workshop';

/** Gives the ids of jobs that failed, and rooms that could not even list theirs. What they made before stays in use. */
export async function buildContent(only: string[] = []): Promise<string[]> {
  const plan = await planJobs();
  const isWanted = ({ room }: { room: string }) => only.length === 0 || only.includes(room);
  const workshop = new Workshop(plan.jobs.filter((job) => isWanted(job) && !isMade(job)));
  await workshop.finish();
  for (const [room, { made, seconds }] of workshop.results) {
    console.log(`content: ${room}: ${made} made with ${seconds.toFixed(1)} s of computing`);
  }
  await assemble(plan);
  const failed = [...plan.broken, ...workshop.failed];
  if (failed.length > 0) console.error(`content: ${failed.length} failed`);
  return failed;
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const failed = await buildContent(process.argv.slice(2));
  process.exitCode = failed.length > 0 ? 1 : 0;
}
