import type { Files, Job } from '../jobs';

type Maker<Given extends unknown[]> = (...given: Given) => Promise<Files>;

/** Made by a function of that module from what it is given, which has to be plain data. */
export const job = <Given extends unknown[]>(id: string, module: string, make: Maker<Given>, ...given: Given): Job => ({
  id: `art/${id}`,
  sources: [`content/art/${module}.ts`],
  given,
  make: () => make(...given),
});
