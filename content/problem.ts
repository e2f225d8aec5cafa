import { sep } from 'node:path';

const told = new Set<string>();

/** A mistake in a file that many share fails them all, and is told once. */
export function tellProblem(victim: string, problem: string): void {
  if (!told.has(problem)) console.error(`content: ${victim} failed: ${problem}`);
  told.add(problem);
}

/** The next build tells all that it meets. */
export function forgetProblems(): void {
  told.clear();
}

/** What went wrong, and the line of the project where it did. */
export function inOneLine(error: unknown): string {
  if (!(error instanceof Error)) return String(error);
  const { message, stack = '' } = error;
  const home = process.cwd() + sep;
  // The compiler names the place itself, below a line that only counts the mistakes.
  const named = message.split('\n').find((line) => line.includes(home));
  const own = stack
    .replace(message, '')
    .split('\n')
    .find((line) => line.includes(home) && !line.includes('node_modules'));
  const place = own?.split(home)[1].replace(/\)$/, '');
  return (named ?? message).replaceAll(home, '') + (place ? ` (${place})` : '');
}
