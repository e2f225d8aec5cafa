import { beginningOf, type Files, type Job } from '../jobs';

type Maker<Given extends unknown[]> = (address: string, ...given: Given) => Promise<Files>;

/**
 * Called by the address of its first file. A function of that module makes it, from the address and from what else it is
 * given, which has to be plain data. Files that have other names than the first are told, too.
 */
export const job = <Given extends unknown[]>(
  addresses: string | [string, ...string[]],
  module: string,
  make: Maker<Given>,
  ...given: Given
): Job => {
  const all = [addresses].flat();
  return {
    id: `art/${all[0]}`,
    addresses: all.map(beginningOf),
    sources: [`content/art/${module}.ts`],
    given,
    make: () => make(all[0], ...given),
  };
};
