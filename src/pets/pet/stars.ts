import type { Loader } from '../../ui/loader';

/** Lights the first `level` stars. */
export function light(stars: readonly Loader[], level: number) {
  for (const [i, star] of stars.entries()) star.url = `ui://yingling/${i < level ? 'wjx' : 'wjx1'}`;
}
