import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import type { Job } from './jobs';

const known = new Map<string, string>();

/** Changes when anything does that the job's result depends on. */
export function jobKey({ id, sources }: Job) {
  const hash = createHash('sha256').update(id).update(hashOf('package-lock.json'));
  for (const source of sources) hash.update(hashOf(source));
  return hash.digest('hex').slice(0, 32);
}

/** They may have changed since the last build. */
export function forgetSources() {
  known.clear();
}

function hashOf(path: string): string {
  let hash = known.get(path);
  if (hash) return hash;
  const sum = createHash('sha256').update(path);
  if (statSync(path).isDirectory()) {
    for (const name of readdirSync(path).sort()) if (!name.endsWith('.test.ts')) sum.update(hashOf(join(path, name)));
  } else {
    sum.update(readFileSync(path));
  }
  hash = sum.digest('hex');
  known.set(path, hash);
  return hash;
}
