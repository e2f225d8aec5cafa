import { companionsGathered, companionsSize } from '../../art/pictures/gatherings';
import type { Named } from '../build/fromLists';
import { painting } from '../build/painted';

export const pictures = (): Named[] => [
  ['gathered', painting(companionsSize.width, companionsSize.height, companionsGathered, 1.5)],
];
