import { monster } from '../build/figures';
import type { Named } from '../build/fromLists';

export const pictures = (): Named[] => ['slime', 'greenSlime', 'bat'].map((art): Named => [art, monster(art)]);
