import { tableList } from '../../src/data/tableList';
import { writePack } from '../../src/engine/pack';
import type { Job } from '../jobs';
import { danglingIds } from './check';
import { tables } from './tables';

export default function jobs(): Job[] {
  return [{ id: 'tables', sources: ['content/tables/jobs.ts'], make: writeTables }];
}

function writeTables() {
  const lost = danglingIds();
  if (lost.length > 0) throw new Error(lost.join('\n'));
  const known: Record<string, object> = tables;
  const files = Object.entries(tableList).map(([field, [file]]) => [file, Buffer.from(JSON.stringify(known[field] ?? {}))]);
  // In one piece too: the start asks for all of them at once.
  return { ...Object.fromEntries(files), 'packs/tables.pack': writePack(Object.fromEntries(files)) };
}
