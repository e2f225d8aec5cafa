import type { Job } from '../jobs';
import { iconPackage, packageNames, sourcesOf } from './build/sources';

export default function jobs(): Job[] {
  const packages = [...packageNames(), iconPackage].map((name) => ({
    id: `ui/${name}`,
    sources: sourcesOf(name),
    make: () => build(name),
  }));
  return [...packages, { id: 'ui/fonts', sources: textSources, make: buildFonts }];
}

/** Where the game's own texts stand. */
const textSources = ['content/ui', 'content/tables', 'src', 'server'];

async function buildFonts() {
  const { cutFonts } = await import('./build/fonts');
  return cutFonts(textSources);
}

/** Reads the builder only when there is something to build, so that a run without changes takes no time. */
async function build(name: string) {
  const { Library } = await import('./build/library');
  const { buildPackage } = await import('./build/package');
  const library = new Library();
  const files = await buildPackage(name, library);
  for (const problem of library.problems.list) console.warn(problem);
  return files;
}
