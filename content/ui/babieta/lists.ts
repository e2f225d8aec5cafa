import { guardPicture } from '../../art/copies';
import { towerGuards } from '../../tables/copies';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

export const pictures = (): Named[] =>
  [...new Set(towerGuards)].map((art): Named => [`boss_${art}`, painting(150, 160, () => guardPicture(art), 1.5)]);
