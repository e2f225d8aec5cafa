/** Tells every mistake in the markup: `npx tsx content/ui/check.ts`, or only of some packages. */
import { Library } from './build/library';

const library = new Library();
for (const name of process.argv.length > 2 ? process.argv.slice(2) : library.names) library.compileAll(name);
for (const problem of library.problems.list) console.log(problem);
process.exitCode = library.problems.list.length > 0 ? 1 : 0;
