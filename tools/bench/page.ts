/**
 * How to write a bench: a file `src/<room>/<what>.bench.ts`, run by `npm run bench [part of its path]`.
 *
 *     import { bench } from '../../tools/bench/page';
 *
 *     const world = await buildWorld(); // whatever the rounds need
 *     bench('a frame with 60 walkers', { limit: 1.5, bytes: 500, ours: () => world.frame(), bare: () => sprites.frame() });
 *
 * Both are called by turns, many times. `limit` is how many times as long as the bare one ours may take, `bytes` how much
 * more memory a call may allocate. Only the script's time counts: nothing is drawn.
 */
interface Comparison {
  limit: number;
  bytes?: number;
  ours(): void;
  bare(): void;
}

interface Repetition {
  /** How many times as much as after the first rounds there may be in the end. */
  limit: number;
  first: number;
  more: number;
  /** One round; afterwards all is as before. */
  round(): Promise<void>;
}

export interface Measured {
  name: string;
  measured: number;
  limit: number;
}

declare global {
  interface Window {
    benchFiles: string[];
    runBenches(path: string): Promise<Measured[]>;
    /** There because the browser is started so. */
    gc(): void;
  }
  interface Performance {
    memory: { usedJSHeapSize: number };
  }
}

/** Drawing is done in software here, and would hide what the script costs. */
const drawNothing = () => {};
Object.assign(WebGL2RenderingContext.prototype, { drawElements: drawNothing, drawArrays: drawNothing });

/** Until pictures are uploaded and the code runs at its full speed. */
const warmUp = 500;
const rounds = 60;
const shortestRound = 4;
const files = import.meta.glob<unknown>('/src/**/*.bench.ts');
const registered: (() => Promise<Measured[]>)[] = [];

export function bench(name: string, comparison: Comparison): void {
  registered.push(() => measure(name, comparison));
}

/** What is not given back: memory, and textures on the graphics card. In a file of its own, `<what>.growth.bench.ts`. */
export function growth(name: string, repetition: Repetition): void {
  registered.push(() => measureGrowth(name, repetition));
}

window.benchFiles = Object.keys(files);
window.runBenches = async (path) => {
  await files[path]();
  const results: Measured[] = [];
  for (const run of registered) results.push(...(await run()));
  return results;
};

async function measure(name: string, { limit, bytes, ours, bare }: Comparison): Promise<Measured[]> {
  for (let i = 0; i < warmUp; i++) {
    ours();
    bare();
  }
  const calls = callsInARound(bare);
  const times = await alternate(ours, bare, (run) => timeOf(run, calls));
  const results = [{ name: `${name}: time`, measured: times.ours / times.bare, limit }];
  if (bytes === undefined) return results;
  const memory = await alternate(ours, bare, (run) => memoryOf(run, calls));
  return [...results, { name: `${name}: bytes more`, measured: memory.ours - memory.bare, limit: bytes }];
}

/** Enough for the clock to tell them apart. */
function callsInARound(run: () => void): number {
  let calls = 1;
  while (timeOf(run, calls) < shortestRound) calls *= 2;
  return calls;
}

/** Between two rounds goes on what waits for a moment or a file, such as a walker for the end of his way. */
async function alternate(ours: () => void, bare: () => void, take: (run: () => void) => number) {
  const taken: number[][] = [];
  for (let i = 0; i < rounds; i++) {
    await new Promise((done) => setTimeout(done));
    taken.push([take(ours), take(bare)]);
  }
  return { ours: median(taken.map(([first]) => first)), bare: median(taken.map(([, second]) => second)) };
}

function timeOf(run: () => void, calls: number): number {
  const start = performance.now();
  for (let i = 0; i < calls; i++) run();
  return performance.now() - start;
}

function memoryOf(run: () => void, calls: number): number {
  window.gc();
  const before = performance.memory.usedJSHeapSize;
  for (let i = 0; i < calls; i++) run();
  return (performance.memory.usedJSHeapSize - before) / calls;
}

function median(values: number[]): number {
  return values.sort((a, b) => a - b)[values.length >> 1];
}

const textures = new Set<WebGLTexture>();
const { createTexture, deleteTexture } = WebGL2RenderingContext.prototype;
Object.assign(WebGL2RenderingContext.prototype, {
  createTexture(this: WebGL2RenderingContext) {
    const texture = createTexture.call(this);
    textures.add(texture);
    return texture;
  },
  deleteTexture(this: WebGL2RenderingContext, texture: WebGLTexture) {
    textures.delete(texture);
    deleteTexture.call(this, texture);
  },
});

async function measureGrowth(name: string, { limit, first, more, round }: Repetition): Promise<Measured[]> {
  const take = async (times: number) => {
    for (let i = 0; i < times; i++) await round();
    // Some of it is given back only after a moment.
    for (let i = 0; i < 5; i++) {
      window.gc();
      await new Promise((done) => setTimeout(done, 100));
    }
    return { heap: performance.memory.usedJSHeapSize, textures: textures.size };
  };
  const before = await take(first);
  const after = await take(more);
  return [
    { name: `${name}: heap`, measured: after.heap / before.heap, limit },
    { name: `${name}: textures`, measured: after.textures / before.textures, limit },
  ];
}
