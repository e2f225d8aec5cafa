// biome-ignore-all format: one weapon a line
import type { Weapon } from '../human/look';
import type { JobName } from '../human/people';
import { bow, type Origin, staff, sword } from './forms';

type Line = readonly [name: string, origin: Origin, color: string, glow: string];

/** What each calling may find again from the old days, in the order in which its wielder grows. */
export const ancientNames: Record<JobName, readonly Line[]> = {
  zhanshi: [
    ['断岳', 'mountain', '#b8b0a4', '#8fe06a'],
    ['霜月', 'moon', '#c8f0ff', '#5ab4ff'],
    ['龙牙', 'dragon', '#e4d8f4', '#b45aff'],
    ['曜日', 'sun', '#fff0b8', '#ff8a2a'],
  ],
  sheshou: [
    ['鹿鸣', 'mountain', '#a8784a', '#8fe06a'],
    ['弦月', 'moon', '#8aa8e0', '#8fe8ff'],
    ['龙脊', 'dragon', '#6a4a9a', '#d07aff'],
    ['金乌', 'sun', '#d8923a', '#ff7a3a'],
  ],
  fashi: [
    ['古木之心', 'mountain', '#8a6a48', '#a8f07a'],
    ['揽月', 'moon', '#7a8ac8', '#8fe0ff'],
    ['龙瞳', 'dragon', '#6a4a8a', '#ff5a8a'],
    ['烛日', 'sun', '#c8823a', '#ffb43a'],
  ],
};

/**
 * One entry for each calling, so all weapons of a calling share a form and a size, and only origin
 * and colours tell them apart.
 */
const kinds = {
  zhanshi: { kind: 'sword', form: sword, size: 1.22 },
  sheshou: { kind: 'bow', form: bow, size: 1 },
  fashi: { kind: 'staff', form: staff, size: 1 },
} as const;

/**
 * The index counts from 0 in the calling's list, and one past its end throws when the line is
 * taken apart. For fashi and 1 it finds the moon's line and gives a staff of size 1. The origin
 * goes into the forge function, since the weapon itself has no field for it.
 */
export function ancientWeapon(job: JobName, index: number): Weapon {
  const [, origin, color, glow] = ancientNames[job][index];
  const { kind, form, size } = kinds[job];
  return { kind, size, color, glow, forge: (ink, at) => form(ink, at, { color, glow }, origin) };
}
