import { companions } from '../../art/catalogue';
import { idleClip, idleFrames } from '../build/figures';
import type { NamedClip } from '../build/fromLists';

const trialClip = { ...idleClip, width: 260, height: 260 };

export const clips = (): NamedClip[] =>
  companions.map(({ art }, i) => [`Movie${i + 1}`, trialClip, idleFrames(art, trialClip, 1.25)]);
