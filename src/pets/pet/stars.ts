import type { Loader } from '../../ui/loader';

/** As many of them as it has; the others stay dark. */
export function light(stars: readonly Loader[], level: number) {
  for (const [i, star] of stars.entries()) star.url = `ui://yingling/${i < level ? 'wjx' : 'wjx1'}`;
}
