import type { Clip } from '../build/drawings';
import { idleFrames, monster } from '../build/figures';
import type { Named, NamedClip } from '../build/fromLists';

export const pictures = (): Named[] => ['slime', 'greenSlime', 'bat'].map((art): Named => [art, monster(art)]);

const beforeLamp: Clip = { width: 480, height: 220, bleed: 0, frames: 8, fps: 7 };

export const clips = (): NamedClip[] => [['fox', beforeLamp, idleFrames('mistFox', beforeLamp, 0.84, 'left')]];
