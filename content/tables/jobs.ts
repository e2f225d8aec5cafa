import { tableList } from '../../src/data/tableList';
import { writePack } from '../../src/engine/pack';
import type { Job } from '../jobs';
import { danglingIds } from './check';
import { tables } from './tables';

/** All in one piece: the start asks for all of them at once. */
const pack = 'packs/tables.pack';

export default function jobs(): Job[] {
  const addresses = [pack, ...Object.values(tableList).map(([file]) => file)];
  return [{ id: 'tables', addresses, sources: ['content/tables/jobs.ts'], make: writeTables }];
}

function writeTables() {
  const lost = danglingIds();
  if (lost.length > 0) throw new Error(lost.join('\n'));
  const known: Record<string, object> = tables;
  const files = Object.entries(tableList).map(([field, [file]]) => [file, Buffer.from(JSON.stringify(known[field] ?? {}))]);
  return { ...Object.fromEntries(files), [pack]: writePack(Object.fromEntries(files)) };
}
