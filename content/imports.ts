import { existsSync, readFileSync } from 'node:fs';
import { dirname, join, posix } from 'node:path';

export interface Import {
  from: string;
  /** A file of the project by its path, or a package. */
  to: string;
  /** A type is gone at run time, and what is loaded later closes no circle. */
  kind: 'needed' | 'type' | 'later';
}

const statement = /^(?:import|export)\s(?:([^;'"]*?)\sfrom\s)?'([^']+)'/gm;
const call = /(?<!typeof )\bimport\('([^']+)'\)/g;

export function importsOf(from: string): Import[] {
  const text = readFileSync(from, 'utf8');
  const find = (target: string) => (target.startsWith('.') ? fileOf(posix.join(dirname(from), target)) : target);
  return [
    ...[...text.matchAll(statement)].map(([, names = '', target]): Import => {
      const isType = names.startsWith('type ') || /^\{(\s*type\s[^,}]+,?)+\s*\}$/.test(names);
      return { from, to: find(target), kind: isType ? 'type' : 'needed' };
    }),
    ...[...text.matchAll(call)].map(([, target]): Import => ({ from, to: find(target), kind: 'later' })),
  ];
}

function fileOf(path: string) {
  return (
    [path, `${path}.ts`, join(path, 'index.ts')].find(
      (candidate) => /\.\w+$/.test(candidate) && existsSync(candidate),
    ) ?? path
  );
}
