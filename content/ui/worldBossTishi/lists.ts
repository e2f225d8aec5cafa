/*
 * Names two pictures of three beasts each, one for bosses that can be killed and one for
 * invincible ones.
 */
import { together } from '../../art/copies';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

export const pictures = (): Named[] => [
  ['killable', painting(302, 200, () => together('sandKing', 'moonFox', 'fireBeast'))],
  ['invincible', painting(302, 200, () => together('slimeKing', 'skyStag', 'lavaGolem'))],
];
