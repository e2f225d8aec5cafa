import { existsSync, renameSync } from 'node:fs';

const rooms = ['art', 'maps', 'sound', 'update'];

interface Planned {
  room: string;
  id: string;
  key: string;
}

/**
 * The drawing code was rearranged, and keys follow its imports now, but it draws what it drew before. The results are taken
 * over, since to draw all of it anew takes a machine many minutes. To be deleted, with the names of the former records,
 * when every clone has been built once.
 */
export function adoptFormer(jobs: readonly Planned[], cache: string, former: Record<string, { key: string }>): void {
  for (const { room, id, key } of jobs) {
    const old = rooms.includes(room) && former[id] && `${cache}/${former[id].key}`;
    if (old && existsSync(old) && !existsSync(`${cache}/${key}`)) renameSync(old, `${cache}/${key}`);
  }
}
