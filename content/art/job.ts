import type { Files, Job } from '../jobs';

export const job = (id: string, sources: string[], make: () => Promise<Files>): Job => ({
  id: `art/${id}`,
  sources,
  make,
});

/** What every animation depends on. */
export const basics = ['draw', 'ink', 'raster', 'atlas', 'sheets'].map((name) => `content/art/${name}.ts`);
