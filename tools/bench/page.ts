/**
 * How to write a bench: a file `src/<room>/<what>.bench.ts`, run by `npm run bench [part of its path]`.
 *
 *     import { bench } from '../../tools/bench/page';
 *
 *     const world = await buildWorld(); // whatever the rounds need
 *     bench('a frame with 60 walkers', { limit: 1.5, bytes: 500, ours: () => world.frame(), bare: () => sprites.frame() });
 *
 * Both functions are called alternately, many times. `ours` may take at most `limit` times as long as `bare`, and allocate at
 * most `bytes` more per call. Nothing is drawn, so only the time of the script counts.
 */
interface Comparison {
  limit: number;
  bytes?: number;
  ours(): void;
  bare(): void;
}

interface Repetition {
  /** After `more` rounds there may be at most `limit` times as much memory in use as after the `first` rounds. */
  limit: number;
  first: number;
  more: number;
  /** One round, which must leave everything as it was before. */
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
    /** Exists because of a flag of the browser. */
    gc(): void;
  }
  interface Performance {
    memory: { usedJSHeapSize: number };
  }
}

/** Drawing in software would take far more time than the script. */
const drawNothing = () => {};
Object.assign(WebGL2RenderingContext.prototype, { drawElements: drawNothing, drawArrays: drawNothing });

/** Calls until pictures are uploaded and the code is compiled. */
const warmUp = 500;
const rounds = 60;
const shortestRound = 4;
const files = import.meta.glob<unknown>('/src/**/*.bench.ts');
const registered: (() => Promise<Measured[]>)[] = [];

export function bench(name: string, comparison: Comparison): void {
  registered.push(() => measure(name, comparison));
}

/** Checks that rounds free all memory and textures. Put it into a separate file, `<what>.growth.bench.ts`. */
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

/** Returns how many calls a round needs to be measurable. */
function callsInARound(run: () => void): number {
  let calls = 1;
  while (timeOf(run, calls) < shortestRound) calls *= 2;
  return calls;
}

/** Measures both in turn. Pauses between rounds, so that pending promises can resolve. */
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
    // Several times, as some memory is freed only after a while.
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
