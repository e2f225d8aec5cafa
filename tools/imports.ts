/** Checks that imports go only downwards between the rooms, and that no files import each other in a circle. */
import { readdirSync } from 'node:fs';
import { posix } from 'node:path';
import { type Import, importsOf } from '../content/imports';

/** The floors of each top folder, from top to bottom. Rooms on the same floor may import each other. */
const buildings: Record<string, string[][]> = {
  src: [
    ['main.ts', 'boot.ts', 'gallery'],
    ['app'],
    [
      ...['login', 'main', 'battle', 'mainCity', 'modes', 'troops', 'role', 'pets', 'innerCity', 'quests', 'social'],
      ...['collections', 'competition', 'shop'],
    ],
    ['guide'],
    ['actors'],
    ['common'],
    ['data'],
    ['shell'],
    ['net', 'framework'],
    ['ui'],
    ['engine'],
    ['constants'],
  ],
  server: [
    ['testing'],
    ['main.ts'],
    ['app'],
    [
      ...['login', 'main', 'mainCity', 'modes', 'troops', 'role', 'pets', 'innerCity', 'quests', 'social'],
      ...['collections', 'competition', 'shop'],
    ],
    ['guide'],
    ['battle'],
    ['data'],
    ['framework', 'net'],
  ],
  content: [
    ['build.ts', 'live.ts'],
    ['workshop.ts', 'worker.ts', 'assembling.ts', 'order.ts', 'plan.ts', 'progress.ts'],
    ['ui', 'update'],
    ['tables', 'art', 'maps', 'sound', 'proto'],
    ['jobs.ts', 'sources.ts', 'imports.ts', 'problem.ts', 'replaceFile.ts'],
  ],
};
/** What each may use of the others; the client gets what it needs of them from the build. */
const neighbours: Record<string, string[]> = { src: [], server: ['content', 'src'], content: ['src'] };
/**
 * The rooms of `src` that may import pixi.js. The gallery may as well, but the message doesn't
 * mention it.
 */
const drawing = ['engine', 'ui'];

const files = Object.keys(buildings).flatMap(filesIn);
const imports = files.flatMap(importsOf);
const problems = [...imports.flatMap(checkDirection), ...circles()];
for (const problem of problems) console.error(problem);
console.log(`imports: ${files.length} files, ${problems.length} problems`);
// Setting the code instead of calling `process.exit` lets the output above be written completely.
process.exitCode = problems.length > 0 ? 1 : 0;

function filesIn(building: string): string[] {
  // Paths are split at both kinds of slash and joined with `/`, so that they match the tables
  // above on Windows too. Tests, benchmarks and declarations are left out.
  return readdirSync(building, { recursive: true, encoding: 'utf8' })
    .map((path) => posix.join(building, ...path.split(/[\\/]/)))
    .filter((path) => /\.ts$/.test(path) && !/\.(test|bench|d)\.ts$/.test(path));
}

/**
 * Returns a list with one problem or none, so that `flatMap` drops the imports that are fine.
 */
function checkDirection({ from, to }: Import): string[] {
  const [building, room] = from.split('/');
  if (to === 'pixi.js' || to.startsWith('pixi.js/')) {
    const mayDraw = building === 'src' && (drawing.includes(room) || room === 'gallery');
    return mayDraw ? [] : [`${from}: only ${drawing.join(' and ')} may draw with ${to}`];
  }
  const [other] = to.split('/');
  // Anything else is a package or a module of Node. `tools` and `tests` pass this line, but no
  // building has them as neighbours, so importing them is reported.
  if (!/^(src|server|content|tools|tests)$/.test(other)) return [];
  if (other !== building)
    return neighbours[building].includes(other) ? [] : [`${from}: ${building}/ may not import ${to}`];
  // Floors count from 0 at the top. In `server`, `app` is 2 and `data` is 6, so `app` may import
  // `data`, but not the other way round. Equal floors are fine.
  const [own, aim] = [floorOf(from), floorOf(to)];
  if (own < 0) return [`${from}: its room has no floor in tools/imports.ts`];
  // A target without a floor has -1, which is less than any floor, so it is reported here as well.
  return aim < own ? [`${from}: imports upwards from ${to}`] : [];
}

function floorOf(path: string) {
  const [building, room] = path.split('/');
  // A file directly in the building counts as a room by its name, such as `main.ts`.
  return buildings[building].findIndex((floor) => floor.includes(room));
}

/** Describes each circle of imports in a line. */
function circles(): string[] {
  const needs = new Map(files.map((file) => [file, [] as string[]]));
  // Imports of another kind are checked for direction only and can't close a circle.
  for (const { from, to, kind } of imports) if (kind === 'needed') needs.get(from)!.push(to);
  const found: string[] = [];
  const done = new Set<string>();
  const way: string[] = [];
  // Goes down through the imports, with `way` holding the files from the start to the current one.
  // If a imports b, b imports c and c imports b, then `way` is a, b, c when b comes again at index
  // 1, and the line reads `b → c → b`.
  const visit = (file: string) => {
    const start = way.indexOf(file);
    if (start >= 0) found.push(`circle: ${[...way.slice(start), file].join(' → ')}`);
    // Stops at a file on the way, as it would go round endlessly, and at finished ones, whose
    // imports have been followed already.
    if (start >= 0 || done.has(file)) return;
    way.push(file);
    for (const needed of needs.get(file) ?? []) visit(needed);
    way.pop();
    done.add(file);
  };
  // Starts from every file, since no single one needs to reach all others.
  files.forEach(visit);
  return found;
}
