import { troops } from '../../art/catalogue';
import { idleClip, idleFrames, troopHead } from '../build/figures';
import type { Named, NamedClip } from '../build/fromLists';

export const pictures = (): Named[] => troops.map(({ id, art }): Named => [String(id), troopHead(art)]);

export const clips = (): NamedClip[] => troops.map(({ id, art }) => [`${id}_idle`, idleClip, idleFrames(art)]);
