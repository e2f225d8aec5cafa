/*
 * Lists the build jobs of the screens: one for each package, then the first pictures, the guide
 * and the fonts. Each job says which addresses it fills, which sources it depends on and how it is
 * made. The making happens later in the functions below, which load their builders when called.
 */
import type { Job } from '../jobs';
import { guidedPackages } from './build/guided';
import { type Characters, charactersFile, firstPackages, readInventory, takeInventory } from './build/inventory';
import { packageNames, sourcesOf } from './build/sources';

/**
 * Takes the inventory before listing anything; the fonts job names charactersFile among its
 * sources and reads it when it is made.
 */
export default function jobs(): Job[] {
  takeInventory();
  const packages = packageNames().map((name) => ({
    id: `ui/${name}`,
    addresses: [
      ...['txt', 'samples.txt', 'atlas', 'webp'].map((ending) => `res/ui/${name}.${ending}`),
      `types/ui/${name}.d.ts`,
    ],
    sources: sourcesOf(name),
    make: () => buildScreens(name),
  }));
  // These addresses end in a dot, so they are beginnings of names, where a package lists its files
  // in full.
  const first = {
    id: 'ui/first',
    addresses: ['res/ui/Common.first.', 'res/ui/ICON.first.', 'res/ui/first.'],
    sources: ['content/ui/build/first.ts', ...firstPackages.flatMap(sourcesOf)],
    make: buildFirst,
  };
  return [
    ...packages,
    first,
    {
      id: 'ui/guide',
      addresses: [],
      sources: ['content/ui/build/guideCheck.ts', ...guidedPackages().flatMap(sourcesOf)],
      make: checkGuide,
    },
    {
      id: 'ui/fonts',
      addresses: ['res/fonts/'],
      sources: ['content/ui/build/fonts.ts', charactersFile],
      make: buildFonts,
    },
  ];
}

// The builders are read only when there is something to build, so that a run without changes takes no time.

async function buildScreens(name: string) {
  const { Library } = await import('./build/library');
  const { buildPackage } = await import('./build/package');
  const library = new Library();
  const files = await buildPackage(name, library);
  // Mistakes in the markup are only printed: the files are returned all the same, while a lost
  // step in checkGuide stops its job.
  for (const problem of library.problems.list) console.warn(problem);
  return files;
}

async function buildFirst() {
  const { Library } = await import('./build/library');
  const { buildFirstPictures } = await import('./build/first');
  return buildFirstPictures(new Library());
}

/** Makes nothing, but fails when the guide would lead nowhere. */
async function checkGuide() {
  const { lostSteps } = await import('./build/guideCheck');
  const lost = lostSteps();
  // All lost steps go into one error, a line for each.
  if (lost.length > 0) throw new Error(lost.join('\n'));
  return {};
}

async function buildFonts() {
  const { cutFonts } = await import('./build/fonts');
  return cutFonts(readInventory<Characters>(charactersFile));
}
