import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { importsOf } from './imports';
import type { Job } from './jobs';

const hashes = new Map<string, string>();
const needs = new Map<string, string[]>();

/** Changes when anything does that the job's result depends on. */
export function jobKey({ id, sources, given = null }: Job) {
  const hash = createHash('sha256').update(id).update(JSON.stringify(given)).update(hashOf('package-lock.json'));
  for (const file of withImports(sources)) hash.update(hashOf(file));
  return hash.digest('hex').slice(0, 32);
}

/** They may have changed since the last build. */
export function forgetSources() {
  hashes.clear();
  needs.clear();
}

/** Each once, and in the same order for the same sources. */
function withImports(sources: readonly string[]): Set<string> {
  const all = new Set(sources);
  // A set that grows while it is walked through is walked through to its end.
  for (const file of all) for (const needed of neededBy(file)) all.add(needed);
  return all;
}

function neededBy(file: string): string[] {
  let needed = needs.get(file);
  if (!needed) {
    const imports = file.endsWith('.ts') ? importsOf(file) : [];
    // Packages are told apart by the lock file, and generated files by what they are made from.
    needed = imports
      .filter(({ to, kind }) => kind !== 'type' && /^(content|src)\//.test(to) && existsSync(to))
      .map(({ to }) => to);
    needs.set(file, needed);
  }
  return needed;
}

function hashOf(path: string): string {
  let hash = hashes.get(path);
  if (hash) return hash;
  const sum = createHash('sha256').update(path);
  if (statSync(path).isDirectory()) {
    for (const name of readdirSync(path).sort()) if (!name.endsWith('.test.ts')) sum.update(hashOf(join(path, name)));
  } else {
    sum.update(readFileSync(path));
  }
  hash = sum.digest('hex');
  hashes.set(path, hash);
  return hash;
}
