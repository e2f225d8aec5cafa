import type { Loader } from '../../ui/loader';

/** The last place that each crest is for, the champion's first. */
const crests = [1, 3, 10, 20];

/** The crest that goes with a place in the arena. */
export function showCrest(loader: Loader, place: number): void {
  const better = crests.findIndex((last) => place <= last);
  loader.url = `ui://JJCDanren/crest_${(better < 0 ? crests.length : better) + 1}`;
}
