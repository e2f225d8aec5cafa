import { existsSync, readFileSync, renameSync } from 'node:fs';

const rooms = ['art', 'maps', 'sound', 'update'];

interface Planned {
  room: string;
  id: string;
  key: string;
}

/**
 * Keys once followed lists instead of imports. What was drawn under such a key is taken over, since drawing all of it anew
 * takes a machine many minutes. To be deleted with its call when every clone has been built once.
 */
export function adoptFormer(jobs: readonly Planned[], cache: string, record: string, formerRecord: string): void {
  if (existsSync(record) || !existsSync(formerRecord)) return;
  const former: Record<string, Planned> = JSON.parse(readFileSync(formerRecord, 'utf8'));
  for (const { room, id, key } of jobs) {
    const old = rooms.includes(room) && former[id] && `${cache}/${former[id].key}`;
    if (old && existsSync(old) && !existsSync(`${cache}/${key}`)) renameSync(old, `${cache}/${key}`);
  }
}
