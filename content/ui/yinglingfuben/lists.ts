/*
 * Names idle clips for the first three kinds of pets, each shown by the first pet of its kind.
 */
import { petKinds } from '../../art/pets';
import { idleClip, idleFrames } from '../build/figures';
import type { NamedClip } from '../build/fromLists';

/**
 * The size must come after the spread to replace the one in idleClip.
 */
const trialClip = { ...idleClip, width: 260, height: 260 };

export const clips = (): NamedClip[] =>
  petKinds.slice(0, 3).map(([{ art }], i) => [`Movie${i + 1}`, trialClip, idleFrames(art, trialClip, 1.25)]);
