import { skyStairs } from '../../art/pictures/skyStairs';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';
import { die, magicDie } from './dice';

export const pictures = (): Named[] => [
  ...[1, 2, 3, 4, 5, 6].map((pips): Named => [`icon${pips}`, die(pips)]),
  ['magic', magicDie],
  ['stairs', painting(560, 250, skyStairs, 1.5)],
];
