import type { Planned } from './plan';

/** Asked for in place of an address: everything that players see until they have made a hero, or everything there is. */
export const beginning = 'the beginning';
export const everything = 'everything';

const screens = (...names: string[]) => names.map((name) => `res/ui/${name}.`);

/** What code imports and the server reads: the messages, and where one can walk on each map. */
export const isGround = (address: string) => /^(types\/messages\.|map\/(\d+)\/\2[._])/.test(address);

/**
 * How the addresses begin of all that a page asks for until the hero is made. What takes longest comes first.
 * `tests/login.test.ts` watches one.
 */
const firstSight = [
  ...screens('ICON', 'Common'),
  ...['res/fonts/', 'res/sound/login.', 'res/sound/tap.'],
  ...screens('Main', 'Guide', 'Chuangjue'),
  ...['res/login/', 'res/atlas/Update.', 'packs/', 'version.', 'fileconfig.'],
  ...screens('first', 'Loding', 'Login', 'tanchuang', 'Alert', 'DuahuakuangLoding'),
];

export const isAtFirstSight = (address: string) => firstSight.some((start) => address.startsWith(start));

/** The story that follows consists of pictures and fights. Crowds and maps come last, and take longest. */
const order = [...firstSight, 'res/ui/', 'sprites/', 'Anim/', 'res/Skillicon/', 'actor/guaiwu/', 'actor/'];

/** As a newcomer meets it. What counts as much comes by chance, so that two builds at once share the work. */
export function inOrder(jobs: readonly Planned[]): Planned[] {
  const ranked = jobs.map((job) => ({ job, rank: rankOf(job), chance: Math.random() }));
  return ranked.sort((a, b) => a.rank - b.rank || a.chance - b.chance).map(({ job }) => job);
}

function rankOf({ addresses }: Planned): number {
  if (addresses.some(isGround)) return -1;
  const rank = order.findIndex((start) => addresses.some((address) => address.startsWith(start)));
  return rank < 0 ? order.length : rank;
}
