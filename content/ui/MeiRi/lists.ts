import { dayPicture } from '../../art/copies';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

export const pictures = (): Named[] =>
  [1, 2, 3, 4, 5, 6, 7].map((day): Named => [`icon_${day}`, painting(300, 210, () => dayPicture(day))]);
