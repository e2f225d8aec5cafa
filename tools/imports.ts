/** Holds the rooms of `src/` to their order: imports go downwards, and no files need each other in a circle. */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join, posix } from 'node:path';

/** From the top of the house to its ground. Rooms of one floor may use each other. */
const floors = [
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
];
const drawing = ['engine', 'ui'];

interface Import {
  from: string;
  to: string;
  /** Gone at run time, so it closes no circle. */
  typeOnly: boolean;
}

const files = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .map((path) => posix.join('src', ...path.split(/[\\/]/)))
  .filter((path) => /\.ts$/.test(path) && !/\.(test|bench|d)\.ts$/.test(path));
const imports = files.flatMap(importsOf);
const problems = [...imports.flatMap(checkDirection), ...circles()];
for (const problem of problems) console.error(problem);
console.log(`imports: ${files.length} files, ${problems.length} problems`);
process.exitCode = problems.length > 0 ? 1 : 0;

function importsOf(from: string): Import[] {
  const statements = readFileSync(from, 'utf8').matchAll(/^(?:import|export)\s(?:([^;'"]*?)\sfrom\s)?'([^']+)'/gm);
  return [...statements].map(([, names = '', target]) => ({
    from,
    to: target.startsWith('.') ? fileOf(posix.join(dirname(from), target)) : target,
    typeOnly: names.startsWith('type ') || /^\{(\s*type\s[^,}]+,?)+\s*\}$/.test(names),
  }));
}

function fileOf(path: string) {
  return (
    [path, `${path}.ts`, join(path, 'index.ts')].find(
      (candidate) => /\.\w+$/.test(candidate) && existsSync(candidate),
    ) ?? path
  );
}

function checkDirection({ from, to }: Import): string[] {
  const room = roomOf(from);
  if (to === 'pixi.js' || to.startsWith('pixi.js/')) {
    return drawing.includes(room) || room === 'gallery'
      ? []
      : [`${from}: only ${drawing.join(' and ')} may draw with ${to}`];
  }
  if (/^(server|content|tools|tests)\//.test(to)) return [`${from}: the client may not import ${to}`];
  if (!to.startsWith('src/')) return [];
  const [own, other] = [floorOf(from), floorOf(to)];
  if (own < 0) return [`${from}: its room has no floor in tools/imports.ts`];
  return other < own ? [`${from}: imports upwards from ${to}`] : [];
}

function roomOf(path: string) {
  return path.split('/')[1];
}

function floorOf(path: string) {
  return floors.findIndex((floor) => floor.includes(roomOf(path)));
}

/** One line for each circle that a walk through the files comes upon. */
function circles(): string[] {
  const needs = new Map(files.map((file) => [file, [] as string[]]));
  for (const { from, to, typeOnly } of imports) if (!typeOnly) needs.get(from)!.push(to);
  const found: string[] = [];
  const done = new Set<string>();
  const way: string[] = [];
  const visit = (file: string) => {
    const start = way.indexOf(file);
    if (start >= 0) found.push(`circle: ${[...way.slice(start), file].join(' → ')}`);
    if (start >= 0 || done.has(file)) return;
    way.push(file);
    for (const needed of needs.get(file) ?? []) visit(needed);
    way.pop();
    done.add(file);
  };
  files.forEach(visit);
  return found;
}
