import { tableList } from '../../src/data/tableList';
import { writePack } from '../../src/engine/pack';
import type { Job } from '../jobs';
import { sourcesOf } from '../ui/build/sources';
import { danglingIds } from './check';
import { guidedPackages } from './guided';
import { tables } from './tables';

const sources = ['content/tables', 'content/art', 'content/maps/plans.ts', 'src/constants', 'src/data/tableList.ts'];

export default function jobs(): Job[] {
  const screens = guidedPackages().flatMap(sourcesOf);
  return [
    { id: 'tables', sources, make: writeTables },
    { id: 'tables/guide', sources: [...new Set([...sources, ...screens, 'src/app/screens.ts'])], make: checkGuide },
  ];
}

/** Makes nothing. It reads the screens, so it is loaded only when there is something to check. */
async function checkGuide() {
  const { lostSteps } = await import('./guideCheck');
  const lost = lostSteps();
  if (lost.length > 0) throw new Error(lost.join('\n'));
  return {};
}

function writeTables() {
  const lost = danglingIds();
  if (lost.length > 0) throw new Error(lost.join('\n'));
  const known: Record<string, object> = tables;
  const files = Object.entries(tableList).map(([field, [file]]) => [file, Buffer.from(JSON.stringify(known[field] ?? {}))]);
  // In one piece too: the start asks for all of them at once.
  return { ...Object.fromEntries(files), 'packs/tables.pack': writePack(Object.fromEntries(files)) };
}
