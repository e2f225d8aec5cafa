import { sep } from 'node:path';

/** What went wrong, and the line of the project where it did. */
export function inOneLine(error: unknown): string {
  if (!(error instanceof Error)) return String(error);
  const own = (error.stack ?? '')
    .split('\n')
    .find((line) => line.includes(process.cwd()) && !line.includes('node_modules'));
  const place = own?.replace(/^\s*at /, '').replace(process.cwd() + sep, '');
  return place ? `${error.message} (${place})` : error.message;
}
